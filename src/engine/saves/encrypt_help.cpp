/*
 * Enciphers and deciphers bytes with AES through OpenSSL, and turns ciphers into Base64 where they
 * are kept as text. Encrypting applies AES and then Base64, decrypting goes the other way with the
 * same key. A failing step throws nothing but yields an empty string.
 */
#include "engine/saves/encrypt_help.h"
#include "engine/saves/keys.h"
#include <openssl/evp.h>

namespace TessaryEngine {

namespace {

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

string Crypt(string_view data, string_view key, bool encrypt)
{
	// The key's length in bytes picks the variant. With any other length the kind stays null and
	// the result is empty.
	const EVP_CIPHER* kind = key.size() == 32 ? EVP_aes_256_ecb()
	    : key.size() == 24                    ? EVP_aes_192_ecb()
	    : key.size() == 16                    ? EVP_aes_128_ecb()
	                                          : nullptr;
	const Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
	const auto bytes = [](auto& text) { return reinterpret_cast<const unsigned char*>(text.data()); };
	// Padding adds 1 to 16 bytes, so this is always enough: 20 bytes become 32, and 32 become 48.
	string result(data.size() + 16, 0);
	auto* const out = reinterpret_cast<unsigned char*>(result.data());
	int length = 0, rest = 0;
	// Stops at the first step that fails. The final step writes behind the bytes of the update
	// and, when deciphering, checks the padding.
	const bool whole = kind && EVP_CipherInit_ex(cipher.get(), kind, nullptr, bytes(key), nullptr, encrypt) &&
	    EVP_CipherUpdate(cipher.get(), out, &length, bytes(data), int(data.size())) &&
	    EVP_CipherFinal_ex(cipher.get(), out + length, &rest);
	result.resize(whole ? size_t(length + rest) : 0);
	return result;
}

string ToBase64(string_view data)
{
	// Four characters for each started group of three bytes, and one more for the zero that
	// EVP_EncodeBlock appends: 16 bytes need 24 + 1.
	string text((data.size() + 2) / 3 * 4 + 1, 0);
	const int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
	    reinterpret_cast<const unsigned char*>(data.data()), int(data.size()));
	text.resize(size_t(length));
	return text;
}

string FromBase64(string_view text)
{
	if(text.empty() || text.size() % 4 != 0) return {};
	string data(text.size() / 4 * 3, 0);
	const int length = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(data.data()),
	    reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
	// EVP_DecodeBlock counts padding as zero bytes, which have to go: "QUI=" gives 3 bytes, of
	// which 2 are kept.
	const size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
	data.resize(length < 0 ? 0 : size_t(length) - padding);
	return data;
}

}

string EncryptHelp::AES_Encrypt(string_view array, string_view key) { return Crypt(array, key, true); }

string EncryptHelp::AES_Decrypt(string_view array, string_view key) { return Crypt(array, key, false); }

void EncryptHelp::SimpleEncypt(string& targetData, int Key)
{
	// Only the lowest byte of Key counts: 0x1FF acts like 0xFF.
	for(char& byte : targetData) byte = char(byte ^ char(Key));
}

string CEncryptString::Encrypt(string_view sourceStr) { return ToBase64(EncryptHelp::AES_Encrypt(sourceStr, MD5Key)); }

string CEncryptString::Decrypt(string_view sourceStr)
{
	return EncryptHelp::AES_Decrypt(FromBase64(sourceStr), MD5Key);
}

}
