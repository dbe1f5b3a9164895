#pragma once
#include <array>

// The tuning values of the haze and of soot clouds.
namespace TessaryGame::AppConst {

constexpr int FullHealthHaze = 10; // haze at or below which the survivors' health bar is full
constexpr int DangerousHealthHaze = 50; // haze from which health is dangerous
constexpr std::array<int, 2> DangerousHealthIllTime{90, 120};
constexpr int ZeroHealthHaze = 60; // haze at which health is zero
constexpr std::array<int, 2> ZeroHealthIllTime{30, 45}; // as DangerousHealthIllTime, at zero health
constexpr int RampantHaze = 3; // first chapter in which the poison cloud runs (regular chapters only)
constexpr std::array<int, 2> RampantHazeTime{5, 0}; // home-screen poison-cloud effect
// seconds of the chapter camera's smoke effect when haze rises
constexpr std::array<int, 2> RampantHazeTimeInterval{5, 40};
constexpr std::array<int, 2> RampantTime{3, 5}; // minutes a poison cloud lasts
constexpr std::array<int, 2> RampantTimeCD{8, 11}; // minutes until the next poison cloud
constexpr int RampantTimeStart = 6;
// poison-cloud stage thresholds (seconds left) of the 3-minute cloud
constexpr std::array<int, 3> RampantChange3{120, 70, 30};
constexpr std::array<int, 3> RampantChange5{220, 150, 80}; // same for the 5-minute cloud
constexpr int DayChange = 12; // by day, the haze level is 1 from hour 12 of the game clock on, else 0
constexpr std::array<int, 2> NightChange{22, 2}; // by night

}
