#pragma once
#include <array>
#include <cstdint>
#include <string_view>

namespace TessaryGame {

// The tuning values that stand in no table.
struct AppConst
{
	static constexpr int ShowRoofCameraSize = 18;
	static constexpr std::string_view AtDark = "19:00"; // game time of day at which night begins
	static constexpr std::string_view AtDawn = "5:00"; // game time of day at which day begins
	static constexpr int MaxHunger = 100; // upper bound of a survivor's hunger value
	static constexpr int MinHunger = 0;
	static constexpr int Hunger = 20; // hunger value below which a survivor counts as hungry
	static constexpr int MaxSleep = 100; // upper bound of a survivor's sleep (tiredness) value
	static constexpr int MinSleep = 0;
	static constexpr int Sleep = 20; // sleep value below which a survivor counts as tired
	static constexpr int ReduceWorkingEfficiency = 50; // percent by which a hungry survivor's work time grows
	static constexpr double HungerReduction = 20;
	static constexpr double HungerSleep = 60;
	static constexpr double Satisfaction = 30; // chapter's full satisfaction
	static constexpr int Escape = 2; // satisfaction lost when a survivor runs away
	static constexpr int Die = 1; // satisfaction lost when a survivor dies
	static constexpr int InitialHunger = 30; // hunger value of a new survivor in a regular chapter
	static constexpr int InitialSleep = 50; // sleep value of a new survivor in a regular chapter
	// as HungerReduction, in activity chapters (ids above 1000)
	static constexpr double Event2HungerReduction = 120;
	static constexpr double Event2HungerSleep = 6000; // as HungerSleep, in activity chapters
	static constexpr int Event2InitialHunger = 100; // as InitialHunger, in activity chapters
	static constexpr int Event2InitialSleep = 100; // as InitialSleep, in activity chapters
	// gems to finish a running building upgrade at once
	static constexpr std::array<int, 2> CompleteImmediately{20, 1};
	static constexpr int BuildingScroll = 3; // minutes that one speed-up takes off a running building upgrade
	// multipliers of a fighting hero's attack, defence and maximum health for camp bonus 1
	static constexpr std::array<double, 3> CampAddType3{1.100000023841858, 1.100000023841858, 1.100000023841858};
	// same for camp bonus 2
	static constexpr std::array<double, 3> CampAddType3Add2{1.149999976158142, 1.149999976158142, 1.149999976158142};
	// same for camp bonus 3
	static constexpr std::array<double, 3> CampAddType4{1.1799999475479126, 1.149999976158142, 1.1799999475479126};
	// same for camp bonus 4
	static constexpr std::array<double, 3> CampAddType5{1.2000000476837158, 1.2000000476837158, 1.2000000476837158};
	static constexpr std::array<int, 2> KitchenAddHunger{30, 20}; // hunger a canteen meal restores
	// below this check point the fight-win screen offers only the next-check-point button
	static constexpr int AutoNextLevel = 1015;
	static constexpr int MaxFightLevel = 1500; // highest check point id (the first is 1001)
	// double fight speed unlocks when the highest won check point + 1 reaches 1005
	static constexpr int DoubleSpeedFight = 1005;
	static constexpr int HeroLevelMax = 180; // highest hero level
	static constexpr int HeroStarMax = 15; // highest hero star
	static constexpr int EatTime = 15; // seconds a survivor eats
	static constexpr int FullHealthHaze = 10; // haze at or below which the survivors' health bar is full
	static constexpr int DangerousHealthHaze = 50; // haze from which health is dangerous
	static constexpr std::array<int, 2> DangerousHealthIllTime{90, 120};
	static constexpr int ZeroHealthHaze = 60; // haze at which health is zero
	static constexpr std::array<int, 2> ZeroHealthIllTime{30, 45}; // as DangerousHealthIllTime, at zero health
	static constexpr int RampantHaze = 3; // first chapter in which the poison cloud runs (regular chapters only)
	static constexpr std::array<int, 2> RampantHazeTime{5, 0}; // home-screen poison-cloud effect
	// seconds of the chapter camera's smoke effect when haze rises
	static constexpr std::array<int, 2> RampantHazeTimeInterval{5, 40};
	// building types whose build panel labels the product line with language text
	static constexpr std::array<int, 1> BulidProvide{2};
	// scale of hero and monster models in fights and in the GodGuns mode
	static constexpr double ModelScale = 1.2000000476837158;
	static constexpr int LimitedChallengeTime = 3; // days a limited (time) challenge runs
	static constexpr int Victorycheer = 1;
	static constexpr std::array<double, 2> ToxicChange{60, 90};
	// minutes away from the app after which, on return, the game reloads and pays offline income
	static constexpr int ExitGame = 5;
	static constexpr int OfflineBenefits = 2; // hours of offline income before privilege and research extensions
	// hours of idle (hang-up) fight rewards before privilege and research extensions
	static constexpr int HangupTime = 2;
	static constexpr int TreatmentTime = 10; // seconds a doctor hero treats one patient
	static constexpr int CostMedalNum = 1; // number of item 1002 spent to speed up a building in the build queue
	static constexpr double LeaveWait = 10; // seconds a hero walker waits before leaving
	static constexpr std::array<int, 2> RampantTime{3, 5}; // minutes a poison cloud lasts
	static constexpr std::array<int, 2> RampantTimeCD{8, 11}; // minutes until the next poison cloud
	static constexpr int GodGunsMonsterMaxCount = 40; // most monsters alive at once in the GodGuns mode
	static constexpr int MaxChapter = 5; // last chapter
	static constexpr int StrikeTime = 5; // minutes a strike lasts
	static constexpr int NegotiationsTimes = 4; // negotiation attempts per strike
	static constexpr int NegotiationsRestore = 30; // seconds until one negotiation attempt comes back
	static constexpr std::array<double, 2> WatchCD{2, 4};
	static constexpr int WatchDiamond = 20;
	static constexpr int WatchItemTime = 15;
	// hero levels that unlock the second and third skill steps (the first is level 1)
	static constexpr std::array<int, 2> HeroSkillLv{15, 25};
	static constexpr int GodGunsMaxLv = 1050; // last GodGuns stage with a table row
	static constexpr double GodGunsMonsterModulus = 0.5; // per stage beyond 1050
	static constexpr double GodGunsEliteModulus = 0.5; // same for elite monsters
	static constexpr double GodGunsBossModulus = 0.5; // same for bosses
	static constexpr int GodGunsHeroMaxLevel = 19; // highest level of the GodGuns hero within a run
	// seconds into a GodGuns run at which each spawn phase begins
	static constexpr std::array<int, 5> GameTimeCreateMonster{0, 15, 50, 100, 150};
	// monsters spawned per wave in each phase
	static constexpr std::array<int, 5> GameCreateMonsterCount{1, 1, 1, 1, 1};
	// seconds between waves in each phase
	static constexpr std::array<double, 5> GameCreateMonsterInterval{
	    0.800000011920929, 0.4000000059604645, 0.20000000298023224, 0.10000000149011612, 0.20000000298023224};
	static constexpr double GodGunsOffineGold = 20; // per stage beyond 1050
	static constexpr double GodGunsOffineScore = 20; // same for offline score
	static constexpr int GodGunsBigExp = 4; // experience of a big experience drop
	static constexpr int GodGunsLittleExp = 2; // experience of a little experience drop
	static constexpr int GodGunsDropBigExp = 1; // percent chance that a killed monster drops a big experience drop
	// upper bound (percent) of the roll that gives a little drop when no big drop fell
	static constexpr int GodGunsDropLittleExp = 5;
	static constexpr std::array<int, 4> BattlePassOpentime1{1001, 14, 3, 1001}; // war order
	static constexpr int FreeBoxProbability = 5; // odds count that the draw of a common box starts from
	static constexpr int BattlePassOpentime2 = 3;
	static constexpr double GodGunsClearGold = 50; // per stage beyond 1050
	static constexpr double GodGunsClearScore = 50; // same for score
	static constexpr std::array<double, 2> FreeWatchCD{3, 5};
	static constexpr int64_t TechnologyOutput = 10; // base research output (item 1008) per time unit
	static constexpr double CompleteTechnology = 30; // seconds of research per gem when finishing research at once
	static constexpr std::array<int, 7> ChapterWatchTime{5, 6, 8, 10, 12, 1, 1};
	static constexpr std::array<int, 7> ChapterResources{500, 500, 500, 500, 500, 0, 0};
	static constexpr int TechnologyDayTime = 15;
	// chance value of the treasure-grid event's cell draw (read there)
	static constexpr int WarOrderBoxProbability = 1;
	static constexpr int IllNum = 30;
	static constexpr int BuildingRebound = 17; // camera orthographic size when the camera moves to a building
	static constexpr int AddintervalAfterDeath = 45; // seconds before a new survivor arrives after one died
	static constexpr int RescueMedicalTask = 2021;
	static constexpr std::array<int, 2> OfflineIllnessTime{4, 8};
	static constexpr std::array<int, 2> CureRateInterval{-15, 15};
	static constexpr int IdleSurvivorsTalk = 20; // seconds between speech bubbles of idle survivors
	static constexpr int WorkSurvivorsTalk = 30; // seconds between speech bubbles of working survivors
	static constexpr int IllSurvivorsTalk = 15; // seconds between speech bubbles of sick survivors
	static constexpr int IsOpenAdVersion = 1; // 1 turns ads on
	// seconds of the cooldown of the standing ad boost's ad button after an ad is watched
	static constexpr int AdResidentTime = 90;
	static constexpr int TechnologyBoxAdNum = 3;
	static constexpr std::array<int, 5> HonorRank{50, 30, 10, 5, 1};
	// event chapter
	static constexpr std::array<double, 7> TransportUnitPrice{
	    10, 900, 8100, 8100000, 1200000000, 269999996928, 26999999430656};
	static constexpr int Event2TruckTimeInterval = 5; // event chapter
	static constexpr int TruckLoadingTime = 5; // event chapter
	static constexpr int RampantTimeStart = 6;
	// poison-cloud stage thresholds (seconds left) of the 3-minute cloud
	static constexpr std::array<int, 3> RampantChange3{120, 70, 30};
	static constexpr std::array<int, 3> RampantChange5{220, 150, 80}; // same for the 5-minute cloud
	static constexpr int DayChange = 12; // by day, the haze level is 1 from hour 12 of the game clock on, else 0
	static constexpr std::array<int, 2> NightChange{22, 2}; // by night
	static constexpr int SevenDayTime = 10; // days the seven-day event stays open
	// four entries shown when the diary function opens
	static constexpr std::array<int, 4> DiaryNeePlyeritem{100003, 1004, 100027, 100028};
	static constexpr std::array<int, 4> DiaryNeePlyeritemCount{5, 100, 3, 1}; // their counts
	static constexpr std::array<int, 4> DiaryNeePlyeritemType{2, 1, 2, 2}; // their kinds
	// gift packs that never open on their own triggers
	static constexpr std::array<int, 5> GiftCloseArr{1005, 1006, 1008, 1009, 1015};
	static constexpr int SlotConsumption = 5;
};

}
