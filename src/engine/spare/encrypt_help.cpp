/*
 * Makes strings of random bytes and gives the MD5 of a file's content as lowercase hex.
 */
#include "engine/spare/encrypt_help.h"
#include "host/device/device.h"
#include <openssl/evp.h>
#include <random>

namespace TessaryEngine {

string EncryptHelp::GetRandomByte()
{
	std::random_device source;
	string bytes(std::uniform_int_distribution<size_t>(30, 59)(source), 0);
	for(char& byte : bytes) byte = char(source());
	return bytes;
}

string EncryptHelp::GetMD5HashFromFile(const string& fileName)
{
	const optional<string> content = Files::Read(fileName);
	unsigned char digest[EVP_MAX_MD_SIZE];
	unsigned length = 0;
	if(!content || !EVP_Digest(content->data(), content->size(), digest, &length, EVP_md5(), nullptr)) return {};
	string text;
	// Each byte gives two digits, the high half first: 0x3f is 3 and 15 and becomes "3f".
	for(unsigned i = 0; i < length; ++i)
		for(const int half : {digest[i] >> 4, digest[i] & 15}) text += "0123456789abcdef"[half];
	return text;
}

}
