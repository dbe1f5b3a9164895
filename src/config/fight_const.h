#pragma once
#include <array>

// The tuning values of heroes and of their fights.
namespace TessaryGame::AppConst {

// multipliers of a fighting hero's attack, defence and maximum health for camp bonus 1
constexpr std::array<double, 3> CampAddType3{1.100000023841858, 1.100000023841858, 1.100000023841858};
// same for camp bonus 2
constexpr std::array<double, 3> CampAddType3Add2{1.149999976158142, 1.149999976158142, 1.149999976158142};
// same for camp bonus 3
constexpr std::array<double, 3> CampAddType4{1.1799999475479126, 1.149999976158142, 1.1799999475479126};
// same for camp bonus 4
constexpr std::array<double, 3> CampAddType5{1.2000000476837158, 1.2000000476837158, 1.2000000476837158};
// below this check point the fight-win screen offers only the next-check-point button
constexpr int AutoNextLevel = 1015;
constexpr int MaxFightLevel = 1500; // highest check point id (the first is 1001)
// double fight speed unlocks when the highest won check point + 1 reaches 1005
constexpr int DoubleSpeedFight = 1005;
constexpr int HeroLevelMax = 180; // highest hero level
constexpr int HeroStarMax = 15; // highest hero star
// scale of hero and monster models in fights and in the GodGuns mode
constexpr double ModelScale = 1.2000000476837158;
// hours of idle (hang-up) fight rewards before privilege and research extensions
constexpr int HangupTime = 2;
// hero levels that unlock the second and third skill steps (the first is level 1)
constexpr std::array<int, 2> HeroSkillLv{15, 25};

}
