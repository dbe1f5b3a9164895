#pragma once
#include <array>

// The tuning values of the Night Range.
namespace TessaryGame::AppConst {

constexpr int GodGunsMonsterMaxCount = 40; // most monsters alive at once in the GodGuns mode
constexpr int GodGunsMaxLv = 1050; // last GodGuns stage with a table row
constexpr double GodGunsMonsterModulus = 0.5; // per stage beyond 1050
constexpr double GodGunsEliteModulus = 0.5; // same for elite monsters
constexpr double GodGunsBossModulus = 0.5; // same for bosses
constexpr int GodGunsHeroMaxLevel = 19; // highest level of the GodGuns hero within a run
// seconds into a GodGuns run at which each spawn phase begins
constexpr std::array<int, 5> GameTimeCreateMonster{0, 15, 50, 100, 150};
// monsters spawned per wave in each phase
constexpr std::array<int, 5> GameCreateMonsterCount{1, 1, 1, 1, 1};
// seconds between waves in each phase
constexpr std::array<double, 5> GameCreateMonsterInterval{
    0.800000011920929, 0.4000000059604645, 0.20000000298023224, 0.10000000149011612, 0.20000000298023224};
constexpr double GodGunsOffineGold = 20; // per stage beyond 1050
constexpr double GodGunsOffineScore = 20; // same for offline score
constexpr int GodGunsBigExp = 4; // experience of a big experience drop
constexpr int GodGunsLittleExp = 2; // experience of a little experience drop
constexpr int GodGunsDropBigExp = 1; // percent chance that a killed monster drops a big experience drop
// upper bound (percent) of the roll that gives a little drop when no big drop fell
constexpr int GodGunsDropLittleExp = 5;
constexpr double GodGunsClearGold = 50; // per stage beyond 1050
constexpr double GodGunsClearScore = 50; // same for score

}
