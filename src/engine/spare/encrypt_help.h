#pragma once
// Spare: nothing in the game uses these yet.
#include "engine/base.h"

namespace TessaryEngine::EncryptHelp {

string GetRandomByte(); // 30 to 59 random bytes
string GetMD5HashFromFile(const string& fileName); // empty when it cannot be read

}
