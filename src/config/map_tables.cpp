/*
 * Binds the rows for chapters, the radar car, the wasteland and the periods of the day to their
 * columns and instantiates Manage for each.
 */
#include "config/map_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

// The first argument is pasted into the type name and the others name members: Chapter gives
// Chapter_Data, which also has a column Chapter. The Parse made here fills a fresh table, and the
// action it returns replaces the known one only when the hash of the text differs.
MAKE_TABLE(CloudUnlock, ID, UnlockType, GuideId, BuildId, BuildLv, ObstacleId, Index)
MAKE_TABLE(Repair, ID, ItemId, ItemNum, Name, BuildIcon, RepairType, RepairTypeId)
MAKE_TABLE(MaterialBox, ID, BeiZhu, ChestType, ChestCD, ChestNoAdsCD, ChestWeight, EffTime, Title1, Title2, Des1, Des2,
    BoxAdsNum, BoxNoAdsNum)
MAKE_TABLE(Time, TimeID, BehaviorType, StartTime, EndTime)
MAKE_TABLE(Chapter, ID, Chapter, IsActivity, InitialResources, InitialNum, KitchenConsume, CanteenId, ChapterName,
    ChapterDes, ChapterClearDes, UnlimitedResources, StartTime, ClearResources, Treatment, BasicCure, SurvivorCome)
MAKE_TABLE(WasteChapter, ID, Type, Model, RewardID, RewardNum, Direction, Layer, UnLock, CheckID, PosArr, CamSize,
    unlockNum, Lookto, Area, repairlock)
MAKE_TABLE(RadarCarSkin, RadarSkinId, Beizhu, RadarSkinName, RadarSkinDes, RadarSkinFunc, RadarSkinIcon)
MAKE_TABLE(Radarcar, ID, RadarcarLv, ConsumeId, DefenseLv, ConsumeMinNum, ConsumeMaxNum, DaytimeHaze,
    DaytimeHazeDefenseMin, DaytimeHazeDefenseMax, NightHaze, NightHazeDefenseMin, NightHazeDefenseMax,
    RampantDaytimeHaze, RampantDaytimeHazeDefenseMin, RampantDaytimeHazeDefenseMax, RampantNightHaze,
    RampantNightHazeDefenseMin, RampantNightHazeDefenseMax, DaySurvivor, NightSurvivor, IllNum)
MAKE_TABLE(MistUnlock, ID, UnlockType, BuildId, BuildLv, Plot, ObstacleId, Repair)

}
