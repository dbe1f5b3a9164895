/*
 * Passes values to and from the host's settings, each under the enciphered form of its key. The
 * templates in the header choose the overload by type and encipher what is not plain.
 */
#include "engine/saves/localize_data.h"
#include "engine/saves/encrypt_help.h"
#include "host/device/device.h"

namespace TessaryEngine {

// The same key must give the same name every time, or an entry could not be found again. ECB mode
// ensures this, as it uses no random start value.
string CLocalizeData::StoreKey(string_view key) { return CEncryptString::Encrypt("Magic_" + string(key)); }

string CLocalizeData::Encrypt(string_view text) { return CEncryptString::Encrypt(text); }
string CLocalizeData::Decrypt(string_view text) { return CEncryptString::Decrypt(text); }

void CLocalizeData::Store(string_view key, float value) { Settings::Set(StoreKey(key), value); }
void CLocalizeData::Store(string_view key, int value) { Settings::Set(StoreKey(key), value); }
// Kept as 0 or 1 through the overload for int, which also enciphers the name.
void CLocalizeData::Store(string_view key, bool value) { Store(key, int(value)); }
void CLocalizeData::Store(string_view key, const string& value) { Settings::Set(StoreKey(key), value); }

float CLocalizeData::Fetch(string_view key, float fallback) { return Settings::Get(StoreKey(key), fallback); }
int CLocalizeData::Fetch(string_view key, int fallback) { return Settings::Get(StoreKey(key), fallback); }
// Only a stored 1 reads as true.
bool CLocalizeData::Fetch(string_view key, bool fallback) { return Fetch(key, int(fallback)) == 1; }
string CLocalizeData::Fetch(string_view key, const string& fallback)
{
	return Settings::Get(StoreKey(key), fallback.c_str());
}

}
