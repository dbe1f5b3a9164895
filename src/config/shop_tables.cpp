/*
 * Makes the tables of boxes, privilege cards, supply crates and diamond packs from their column
 * lists.
 */
#include "config/shop_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// The column BoxType is an int member that hides the enum of the same name inside Box_Data, hence
// the qualified name in Is.
MAKE_TABLE(Box, ID, UseType, BoxType, BeiZhu, BoxItemIcon, BoxIcon, BoxName, BoxDiamond, BoxAdsCd, BoxAdCd, BoxReward,
    BoxRewardNum, BoxHeroReward, BoxHeroType, BoxHeroNum, BoxDiaryType, BoxDiaryNum)
MAKE_TABLE(Medal, ID, MedalName, MedalDes, MedalTime, MedalPrice, MedalType, MedalDiamond, MedalDiamondDes,
    MedalDiamondDaily, MedalDiamondDailyDes, IsFreeAd, IsFreeAdDes, ExtraOfflineBenefits, BuildingQueue, FightSpeed,
    ExtraOfflineBenefitsDes, BuildingQueueDes, FightSpeedDes)
MAKE_TABLE(SupplyCrate, ID, SupplyTime, ItemId)
MAKE_TABLE(Diamond, ID, DiamondNum, FirstExtra, ExtraDiamond, DiamondPrice, DiamondIcon)

}
