#pragma once
// Spare: nothing in the game reads these yet.
#include <array>

namespace TessaryGame::AppConst {

// Needs of survivors.
constexpr int MinHunger = 0, MinSleep = 0;

// Illness and haze.
constexpr int IllNum = 30;
constexpr int RescueMedicalTask = 2021;
constexpr std::array<int, 2> OfflineIllnessTime{4, 8};
constexpr std::array<int, 2> CureRateInterval{-15, 15};
constexpr std::array<double, 2> ToxicChange{60, 90};

// Fights and events.
constexpr int Victorycheer = 1;
constexpr int BattlePassOpentime2 = 3;
constexpr std::array<int, 4> DiaryNeePlyeritemType{2, 1, 2, 2}; // 2 for a box
constexpr std::array<int, 5> HonorRank{50, 30, 10, 5, 1};

// Films.
constexpr int WatchItemTime = 15;
constexpr std::array<double, 2> FreeWatchCD{3, 5};
constexpr std::array<int, 7> ChapterWatchTime{5, 6, 8, 10, 12, 1, 1};
constexpr std::array<int, 7> ChapterResources{500, 500, 500, 500, 500, 0, 0};
constexpr int TechnologyDayTime = 15;

}
