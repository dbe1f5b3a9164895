#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// Byte-level ciphers and digests. None of them guards a secret: they keep small settings from being edited by hand.
namespace EncryptHelp {

// AES in ECB mode with PKCS#7 padding; the key's bytes are its text. Deciphering what was not enciphered with this key
// gives an empty result.
string AES_Encrypt(string_view array, string_view key);
string AES_Decrypt(string_view array, string_view key);
void SimpleEncypt(string& targetData, int Key); // a second application restores the data

}

// Texts as Base64 of their cipher.
struct CEncryptString
{
	static string Encrypt(string_view sourceStr);
	static string Decrypt(string_view sourceStr);
};

}
