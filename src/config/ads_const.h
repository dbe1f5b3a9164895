#pragma once
#include <array>

// The tuning values of ads and of the boxes that offer them.
namespace TessaryGame::AppConst {

constexpr std::array<double, 2> WatchCD{2, 4};
constexpr int WatchDiamond = 20;
constexpr int WatchItemTime = 15;
constexpr std::array<double, 2> FreeWatchCD{3, 5};
constexpr std::array<int, 7> ChapterWatchTime{5, 6, 8, 10, 12, 1, 1};
constexpr std::array<int, 7> ChapterResources{500, 500, 500, 500, 500, 0, 0};
constexpr int TechnologyDayTime = 15;
constexpr int IsOpenAdVersion = 1; // 1 turns ads on
// seconds of the cooldown of the standing ad boost's ad button after an ad is watched
constexpr int AdResidentTime = 90;
constexpr int TechnologyBoxAdNum = 3;

}
