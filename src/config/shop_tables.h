#pragma once
#include "config/table.h"

namespace TessaryGame {

// Boxes, diamond packs, privilege cards and supply crates.

enum class BoxType
{
	OrdinaryChest = 1,
	RareChest,
	LuxuryChest,
	Card,
	DiaryBox
};

// One row per box.
struct Box_Data
{
	int ID = 0; // box id (above 100000)
	int UseType = 0; // who its heroes are; of a diary box: the diary
	int BoxType = 0; // box kind, a value of BoxType
	string BeiZhu; // designer's remark
	string BoxItemIcon; // box's icon wherever it stands among rewards
	string BoxIcon; // sprite name in bundle "taskicon"
	vector<int> BoxName;
	int BoxDiamond = 0; // price in diamonds (item 1001)
	int BoxAdsCd = 0; // cool-down handed to the shop's box record after an ad opening
	int BoxAdCd = 0; // cool-down handed to the shop's box record after a free opening
	vector<int> BoxReward; // item rewards
	vector<int> BoxRewardNum; // item rewards
	vector<int> BoxHeroReward; // hero draws of a common or activity box
	vector<int> BoxHeroType; // common box
	vector<int> BoxHeroNum; // common box
	vector<int> BoxDiaryType; // diary box, draw i
	vector<int> BoxDiaryNum; // diary box, draw i

	bool Is(TessaryGame::BoxType kind) const { return BoxType == int(kind); }
	void Fields(host::FieldList&);
};
using Box_Manage = Manage<Box_Data>;

// One row per privilege card.
struct Medal_Data
{
	int ID = 0;
	vector<int> MedalName;
	vector<int> MedalDes;
	vector<int> MedalTime; // duration in days
	vector<double> MedalPrice; // for each duration
	int MedalType = 0; // card kind, a value of MedalType
	int MedalDiamond = 0; // diamonds granted at once when the diamond card is bought
	vector<int> MedalDiamondDes;
	int MedalDiamondDaily = 0; // diamonds the diamond card lets the player claim once a day while it runs
	vector<int> MedalDiamondDailyDes;
	int IsFreeAd = 0;
	vector<int> IsFreeAdDes;
	int ExtraOfflineBenefits = 0;
	int BuildingQueue = 0; // stored with the camp-manager card at purchase (element 1 of its saved list)
	int FightSpeed = 0; // stored with the camp-manager card at purchase (element 2 of its saved list)
	vector<int> ExtraOfflineBenefitsDes;
	vector<int> BuildingQueueDes;
	vector<int> FightSpeedDes;

	void Fields(host::FieldList&);
};
using Medal_Manage = Manage<Medal_Data>;

// One row per supply crate.
struct SupplyCrate_Data
{
	int ID = 0; // crate id
	int SupplyTime = 0; // minutes of production the crate pays
	int ItemId = 0; // item that is the crate

	void Fields(host::FieldList&);
};
using SupplyCrate_Manage = Manage<SupplyCrate_Data>;

// One row per diamond pack.
struct Diamond_Data
{
	int ID = 0; // pack id, 500001 to 500006
	int DiamondNum = 0; // diamonds (item 1001) granted per purchase
	int FirstExtra = 0; // extra diamonds on the first purchase of this pack
	int ExtraDiamond = 0; // extra diamonds of every later purchase through the shop cell
	double DiamondPrice = 0;
	string DiamondIcon; // sprite name in bundle "shop"

	void Fields(host::FieldList&);
};
using Diamond_Manage = Manage<Diamond_Data>;

}
