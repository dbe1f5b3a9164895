#pragma once
// Settings of the build: give your own with -DSETTINGS_KEY=... when you configure it. A new key makes what players
// have stored under the old one unreadable.
#include <string_view>

#ifndef SETTINGS_KEY
#define SETTINGS_KEY "lampwagon-lights-the-ridge-again"
#endif

namespace TessaryEngine {

inline constexpr std::string_view MD5Key = SETTINGS_KEY;
static_assert(MD5Key.size() == 32, "the key has 32 characters");

}
