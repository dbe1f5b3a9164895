#pragma once
#include <array>
#include <cstdint>
#include <string_view>

// The tuning values that stand in no table. Those of one subject have a file of their own beside this one.
namespace TessaryGame::AppConst {

constexpr int ShowRoofCameraSize = 18;
constexpr std::string_view AtDark = "19:00"; // game time of day at which night begins
constexpr std::string_view AtDawn = "5:00"; // game time of day at which day begins
constexpr int MaxHunger = 100; // upper bound of a survivor's hunger value
constexpr int MinHunger = 0;
constexpr int Hunger = 20; // hunger value below which a survivor counts as hungry
constexpr int MaxSleep = 100; // upper bound of a survivor's sleep (tiredness) value
constexpr int MinSleep = 0;
constexpr int Sleep = 20; // sleep value below which a survivor counts as tired
constexpr int ReduceWorkingEfficiency = 50; // percent by which a hungry survivor's work time grows
constexpr double HungerReduction = 20;
constexpr double HungerSleep = 60;
constexpr double Satisfaction = 30; // chapter's full satisfaction
constexpr int Escape = 2; // satisfaction lost when a survivor runs away
constexpr int Die = 1; // satisfaction lost when a survivor dies
constexpr int InitialHunger = 30; // hunger value of a new survivor in a regular chapter
constexpr int InitialSleep = 50; // sleep value of a new survivor in a regular chapter
// as HungerReduction, in activity chapters (ids above 1000)
constexpr double Event2HungerReduction = 120;
constexpr double Event2HungerSleep = 6000; // as HungerSleep, in activity chapters
constexpr int Event2InitialHunger = 100; // as InitialHunger, in activity chapters
constexpr int Event2InitialSleep = 100; // as InitialSleep, in activity chapters
// gems to finish a running building upgrade at once
constexpr std::array<int, 2> CompleteImmediately{20, 1};
constexpr int BuildingScroll = 3; // minutes that one speed-up takes off a running building upgrade
constexpr std::array<int, 2> KitchenAddHunger{30, 20}; // hunger a canteen meal restores
constexpr int EatTime = 15; // seconds a survivor eats
// building types whose build panel labels the product line with language text
constexpr std::array<int, 1> BulidProvide{2};
constexpr int LimitedChallengeTime = 3; // days a limited (time) challenge runs
// minutes away from the app after which, on return, the game reloads and pays offline income
constexpr int ExitGame = 5;
constexpr int OfflineBenefits = 2; // hours of offline income before privilege and research extensions
constexpr int TreatmentTime = 10; // seconds a doctor hero treats one patient
constexpr int CostMedalNum = 1; // number of item 1002 spent to speed up a building in the build queue
constexpr double LeaveWait = 10; // seconds a hero walker waits before leaving
constexpr int MaxChapter = 5; // last chapter
constexpr int StrikeTime = 5; // minutes a strike lasts
constexpr int NegotiationsTimes = 4; // negotiation attempts per strike
constexpr int NegotiationsRestore = 30; // seconds until one negotiation attempt comes back
// first season pass, days that it runs, days of rest, next pass
constexpr std::array<int, 4> BattlePassOpentime1{1001, 14, 3, 1001};
constexpr int FreeBoxProbability = 5; // odds count that the draw of a common box starts from
constexpr int BattlePassOpentime2 = 3;
constexpr int64_t TechnologyOutput = 10; // base research output (item 1008) per time unit
constexpr double CompleteTechnology = 30; // seconds of research per gem when finishing research at once
// a hundredth of this is the highest of 100 draws with which a turned cell of the treasure field hits its middle
constexpr int WarOrderBoxProbability = 1;
constexpr int IllNum = 30;
constexpr int BuildingRebound = 17; // camera orthographic size when the camera moves to a building
constexpr int AddintervalAfterDeath = 45; // seconds before a new survivor arrives after one died
constexpr int RescueMedicalTask = 2021;
constexpr std::array<int, 2> OfflineIllnessTime{4, 8};
constexpr std::array<int, 2> CureRateInterval{-15, 15};
constexpr int IdleSurvivorsTalk = 20; // seconds between speech bubbles of idle survivors
constexpr int WorkSurvivorsTalk = 30; // seconds between speech bubbles of working survivors
constexpr int IllSurvivorsTalk = 15; // seconds between speech bubbles of sick survivors
constexpr std::array<int, 5> HonorRank{50, 30, 10, 5, 1};
// what a truck brings for each parcel, by storeroom
constexpr std::array<double, 7> TransportUnitPrice{10, 900, 8100, 8100000, 1200000000, 269999996928, 26999999430656};
constexpr int Event2TruckTimeInterval = 5; // seconds until a truck that has left is back
constexpr int TruckLoadingTime = 5; // seconds
constexpr int SevenDayTime = 10; // days the seven-day event stays open
// four entries shown when the diary function opens
constexpr std::array<int, 4> DiaryNeePlyeritem{100003, 1004, 100027, 100028};
constexpr std::array<int, 4> DiaryNeePlyeritemCount{5, 100, 3, 1}; // their counts
constexpr std::array<int, 4> DiaryNeePlyeritemType{2, 1, 2, 2}; // their kinds
// gift packs that never open on their own triggers
constexpr std::array<int, 5> GiftCloseArr{1005, 1006, 1008, 1009, 1015};
constexpr int SlotConsumption = 5;

}
