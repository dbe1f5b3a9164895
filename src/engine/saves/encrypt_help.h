#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// Byte-level ciphers and digests. None of them guards a secret: they keep small settings from being edited by hand.
struct EncryptHelp
{
	// AES in ECB mode with PKCS#7 padding; the key's bytes are its text. Deciphering what was not enciphered with this
	// key gives an empty result.
	static string AES_Encrypt(string_view array, string_view key);
	static string AES_Decrypt(string_view array, string_view key);
	static void SimpleEncypt(string& targetData, int Key); // a second application restores the data
	static string GetRandomByte(); // 30 to 59 random bytes
	static string GetMD5HashFromFile(const string& fileName); // empty when it cannot be read
};

// Texts as Base64 of their cipher.
struct CEncryptString
{
	static string Encrypt(string_view sourceStr);
	static string Decrypt(string_view sourceStr);
};

}
