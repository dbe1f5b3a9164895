/*
 * Lists, table by table, the fields of the building rows for the shared table macro, in the order
 * in which the row structs declare them. The constants ByArtifact and Cleared stay out of the
 * lists because they are markers and not columns.
 */
#include "config/building_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// An amount is split over two columns, so a mantissa of 1.5 with exponent 3 stands for 1500, and
// both must be listed. Level rows are keyed building id x 1000 + level: building 12 at level 3 is
// 12003, and a level of 1000 would run into the keys of building 13.
MAKE_TABLE(storehouse, ID, TruckPrice, TruckPriceZero, TransportLock, TransportLockZero, CorresItem, TransportMaxLevel,
    CorrSkillId)
MAKE_TABLE(TransportPort, ID, capacity, capacityZero, UpgradeCost, UpgradeCostZero)
MAKE_TABLE(BuildWorkUpgradeChapter, ID, BuildId, BeiZhu, WorkDes, WorkLevel, WorkUpgradeResources,
    WorkUpgradeResourcesNum, WorkUpgradeZoreNum, WorkUpgradeType, WorkUpgradeTypeNum, UiShowAdd, WorkLvRate, RateShow,
    WorkAreaNum, WorkAreaLv, WorkIcon)
MAKE_TABLE(BuildLevelChapter, ID, BuildId, BeiZhu, BuildLevel, AppearanceGrade, BuildType, UpgradeResources,
    ResourcesNum, ResourcesZeroNum, UpgradeTime, WorkMaxLv, DecorationMaxLv, UpgradeRestrictions, UpgradeRestrictionsLv)
MAKE_TABLE(BuildChapter, ID, ModelName, BeiZhu, Name, BuildDes, SurvivorName, BuildType, BuildMaxLv, HeroId,
    WorkHeroUnlock, Unlock, UnlockNum, UnlockZeroNum, UnlockTime, OutputResources, OutputTime, ConsumeResources,
    WorkResourcesNum, UpgradeRestrictions, UpgradeRestrictionsLv, DataStatistics, ConsumeBulid, EmergencyWork, IsWork,
    Multiplier, PosArr, CamSize, BuildIcon, smokeScale, createLightScale, BuildingNumber, ArtifactId, ArtifactCost,
    ExtraProId, ExtraProNum, DecorationMultiplier, Specbuild)
MAKE_TABLE(BuildDecoratioChapter, ID, BuildId, BeiZhu, DecorationDes, DecoratioLevel, DecoratioUpgradeResources,
    DecoratioResourcesNum, DecoratioZeroNum, DecoratioUpgradeType, DecoratioUpgradeTypeNum, UiShowAdd, WorkLvRate,
    RateShow, DecoratioAreaNum, DecoratioAreaLv, DecoratioIcon)

}
