#pragma once
#include <array>

// The tuning values of ads and of the boxes that offer them.
namespace TessaryGame::AppConst {

constexpr std::array<double, 2> WatchCD{2, 4};
constexpr int WatchDiamond = 20;
constexpr int IsOpenAdVersion = 1; // 1 turns ads on
// seconds of the cooldown of the standing ad boost's ad button after an ad is watched
constexpr int AdResidentTime = 90;
constexpr int TechnologyBoxAdNum = 3;

}
