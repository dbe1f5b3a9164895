#pragma once
// The tutorial: what others need of it until src/home has it.

namespace TessaryGame {

// Nobody shows guides yet, so those that a chapter begins with count as done.
inline constexpr bool hasGuides = false;

}
