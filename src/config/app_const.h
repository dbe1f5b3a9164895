#pragma once
#include <array>
#include <cstdint>
#include <string_view>

// The tuning values that stand in no table. Those of one subject have a file of their own beside this one.
namespace TessaryGame::AppConst {

// The day, by the game's clock.
constexpr std::string_view AtDark = "19:00"; // night begins
constexpr std::string_view AtDawn = "5:00"; // day begins
constexpr int MaxChapter = 5; // the last one

// Needs of survivors: 100 is well fed and well rested.
constexpr int MaxHunger = 100;
constexpr int MaxSleep = 100;
constexpr int Hunger = 20, Sleep = 20; // below, somebody is hungry or tired
constexpr int InitialHunger = 30, InitialSleep = 50; // of who has just come
constexpr double HungerReduction = 20, HungerSleep = 60; // seconds in which a point of food or of rest is used up
constexpr int ReduceWorkingEfficiency = 50; // percent that work takes longer, for hunger and again for tiredness
constexpr int EatTime = 15; // seconds of a meal
constexpr std::array<int, 2> KitchenAddHunger{30, 20}; // what a meal gives: in the first two chapters, and later
constexpr int TreatmentTime = 10; // seconds for which a doctor tends one patient
constexpr int AddintervalAfterDeath = 45; // seconds until somebody takes the place of the dead
constexpr double LeaveWait = 10; // seconds before a hero on the map walks on
// The same in the camps of activities.
constexpr int Event2InitialHunger = 100, Event2InitialSleep = 100;
constexpr double Event2HungerReduction = 120, Event2HungerSleep = 6000;

// Seconds between the words of somebody who idles, works or is ill.
constexpr int IdleSurvivorsTalk = 20, WorkSurvivorsTalk = 30, IllSurvivorsTalk = 15;

// Satisfaction of a camp, and strikes.
constexpr double Satisfaction = 30; // at its fullest
constexpr int Escape = 2, Die = 1; // lost with everybody who runs away or dies
constexpr int StrikeTime = 5; // minutes
constexpr int NegotiationsTimes = 4; // talks in a row
constexpr int NegotiationsRestore = 30; // seconds until one of them can be held again

// Buildings.
constexpr std::array<int, 2> CompleteImmediately{20, 1}; // so many seconds of what is left, for so many glints
constexpr int BuildingScroll = 3; // minutes that whistles take off
constexpr int CostMedalNum = 1; // whistles for that
constexpr std::array<int, 1> BulidProvide{2}; // types that give places to live, and no goods
constexpr int ShowRoofCameraSize = 18; // roofs show from this height of the view on
constexpr int BuildingRebound = 17; // height of the view at a building

// Research.
constexpr int64_t TechnologyOutput = 10; // insight in a minute
constexpr double CompleteTechnology = 30; // seconds of what is left, for a glint

// Absences.
constexpr int ExitGame = 5; // minutes after which the game begins anew and pays for them
constexpr int OfflineBenefits = 2; // hours that are paid; cards and research add some

// Boxes and gift packs.
constexpr int FreeBoxProbability = 5; // percent for a rare hero in a common box
constexpr std::array<int, 5> GiftCloseArr{1005, 1006, 1008, 1009, 1015}; // packs that are never offered by themselves

// Events.
constexpr int LimitedChallengeTime = 3; // days of a chapter's challenge
constexpr int SevenDayTime = 10; // days of the seven-day event
constexpr std::array<int, 4> BattlePassOpentime1{
    1001, 14, 3, 1001}; // first season pass, its days, days of rest, the next
// A hundredth of this is the highest of 100 draws with which a turned cell of the treasure field hits its middle.
constexpr int WarOrderBoxProbability = 1;
// What the notice of the new diary shows: things and amounts.
constexpr std::array<int, 4> DiaryNeePlyeritem{100003, 1004, 100027, 100028};
constexpr std::array<int, 4> DiaryNeePlyeritemCount{5, 100, 3, 1};

// Side modes.
constexpr int SlotConsumption = 5; // coins for a spin at the lowest bet
constexpr std::array<double, 7> TransportUnitPrice{10, 900, 8100, 8100000, 1200000000, 269999996928,
    26999999430656}; // what a truck brings for each parcel, by storeroom
constexpr int TruckLoadingTime = 5; // seconds
constexpr int Event2TruckTimeInterval = 5; // seconds until a truck that has left is back

}
