#pragma once
#include "rules/free_goods.h"
#include "rules/godguns/save_data.h"
#include "rules/slots.h"

namespace TessaryGame {

struct GunGodSupply_Data;

// What the Night Range gives beside its hunts. All of it is the player's at once, whatever is still to be shown.

PointsTrack RangePoints();

// What the range has earned while nobody was there. Some minutes don't count, nor does all beyond the longest time.
struct RangeAbsence
{
	int offlineTime = 0, longest = 0; // seconds
	OrderedMap<int, double> itemDic;
};
optional<RangeAbsence> PayRangeAbsence();

// The drum of luck. It costs tokens, three times as many for three times the prize.
struct RangeSpin
{
	array<int, 3> symbols{};
	RewardInfo reward;
};
int SpinPrice(int bet);
optional<RangeSpin> SpinDrum(int bet); // none: too few tokens

// The shop.
FreeGoods RangeGoods(const GunGodSupply_Data& row);
bool HasFreeRangeTokens(); // at this moment
RewardInfo GoodsOf(const GunGodSupply_Data& row); // tokens, or gold for so many minutes
bool PayGoods(const GunGodSupply_Data& row); // in glints

// Weapons.
enum UnlockType // how the player comes by one
{
	ForGlints = 1,
	AtStage,
	ForGold,
	InPack
};
bool UpgradeWeapon(); // all of them, with gold
bool IsPackWeaponSold(); // it serves until the event ends, so nobody can buy it afterwards
bool BuyWeapon(int weaponID); // with what it costs
void UnlockReachedWeapons(); // those that come with a stage

}
