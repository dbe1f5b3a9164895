/*
 * Joins the configuration tables of the game, whose row types are spread over many headers, into
 * one list that a loader can walk without knowing any row type. An entry pairs a table's name with
 * the Parse function of its Manage type and two flags. Nothing is read or parsed here: whoever
 * walks the list passes a text to parse, checks that the returned action is not empty, and runs it
 * to set the rows. From then on the game finds them through DataArray and GetDataByID of the same
 * Manage type, so the list itself is not needed for lookups.
 */
#include "config/table_list.h"
#include "config/activity_tables.h"
#include "config/ad_tables.h"
#include "config/building_tables.h"
#include "config/diary_tables.h"
#include "config/gift_tables.h"
#include "config/godguns_hero_tables.h"
#include "config/godguns_shop_tables.h"
#include "config/godguns_stage_tables.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "config/logistic_hero_tables.h"
#include "config/logistic_rank_tables.h"
#include "config/logistic_shop_tables.h"
#include "config/map_tables.h"
#include "config/science_tables.h"
#include "config/season_tables.h"
#include "config/shop_tables.h"
#include "config/skill_tables.h"
#include "config/stage_tables.h"
#include "config/survivor_tables.h"
#include "config/tutorial_tables.h"

namespace TessaryGame {

// Hands out the entries in the order in which they are written below, which is neither
// alphabetical nor grouped by header, so keep it in mind when moving a line. The differing row
// types meet here because Parse has the same signature for each of them and a plain function
// pointer can hold it. Parsing and setting are two steps: parse returns an action, or an empty one
// with the error text filled in, and the rows stay as they were until that action runs. A caller
// can therefore learn that a text is at fault before it replaces anything.
span<const TableText> TablesInLoadOrder()
{
	// The values stand in the order name, perId, parse, camp, so the two flags are easily mixed
	// up: the one before Parse says that each chapter or activity has its own text, the one after
	// it that saves depend on the rows. They are independent. Time has both, Item is shared by all
	// chapters yet bound to the saves, Task differs by chapter without being bound, and Talk has
	// neither. Where the last value is left out, camp keeps its default of false. A new table
	// whose rows a camp's save follows must therefore spell out the final true.
	static const TableText tables[]{
	    {"buff", false, buff_Manage::Parse},
	    {"SevenDayInfo", false, SevenDayInfo_Manage::Parse},
	    {"SevenDayChallenge", false, SevenDayChallenge_Manage::Parse},
	    {"CloudUnlock", true, CloudUnlock_Manage::Parse},
	    {"storehouse", false, storehouse_Manage::Parse},
	    {"TransportPort", true, TransportPort_Manage::Parse},
	    {"Task", true, Task_Manage::Parse},
	    {"TaskProgress", true, TaskProgress_Manage::Parse},
	    {"Repair", true, Repair_Manage::Parse},
	    {"Plot", false, Plot_Manage::Parse},
	    {"Box", false, Box_Manage::Parse},
	    {"LimitedGift", false, LimitedGift_Manage::Parse},
	    {"Medal", false, Medal_Manage::Parse},
	    {"SupplyCrate", false, SupplyCrate_Manage::Parse},
	    {"Diamond", false, Diamond_Manage::Parse},
	    {"MultipleChoice", false, MultipleChoice_Manage::Parse},
	    {"MultipleChoiceReward1001", false, MultipleChoiceReward1001_Manage::Parse},
	    {"MultipleChoiceReward1002", false, MultipleChoiceReward1002_Manage::Parse},
	    {"MultipleChoiceReward1003", false, MultipleChoiceReward1003_Manage::Parse},
	    {"MaterialBox", true, MaterialBox_Manage::Parse},
	    {"AdResident", true, AdResident_Manage::Parse},
	    {"IntervalAds", true, IntervalAds_Manage::Parse},
	    {"BuildWorkUpgradeChapter", true, BuildWorkUpgradeChapter_Manage::Parse, true},
	    {"BuildLevelChapter", true, BuildLevelChapter_Manage::Parse, true},
	    {"BuildChapter", true, BuildChapter_Manage::Parse, true},
	    {"BuildDecoratioChapter", true, BuildDecoratioChapter_Manage::Parse, true},
	    {"ModelMonsterInfo", false, ModelMonsterInfo_Manage::Parse},
	    {"CheckPoint", false, CheckPoint_Manage::Parse},
	    {"MonsterNormalSkillInfo", false, MonsterNormalSkillInfo_Manage::Parse},
	    {"MonsterBigSkillInfo", false, MonsterBigSkillInfo_Manage::Parse},
	    {"CheckPointMonsterInfo", false, CheckPointMonsterInfo_Manage::Parse},
	    {"MonsterBuff", false, MonsterBuff_Manage::Parse},
	    {"VidudodIdadeCheck", false, VidudodIdadeCheck_Manage::Parse},
	    {"VidudodIdadeTicketsTreasure", false, VidudodIdadeTicketsTreasure_Manage::Parse},
	    {"WarOrderReward", false, WarOrderReward_Manage::Parse},
	    {"WarOrder", false, WarOrder_Manage::Parse},
	    {"VidudodIdadeWarOrderTask", false, VidudodIdadeWarOrderTask_Manage::Parse},
	    {"ExploreCheckPoint", false, ExploreCheckPoint_Manage::Parse},
	    {"ExploreMonsterInfo", false, ExploreMonsterInfo_Manage::Parse},
	    {"BeginnerGuidance", false, BeginnerGuidance_Manage::Parse},
	    {"DiaryData", false, DiaryData_Manage::Parse},
	    {"DiaryOpen", false, DiaryOpen_Manage::Parse},
	    {"DiaryPageData", false, DiaryPageData_Manage::Parse},
	    {"DiaryExchange", false, DiaryExchange_Manage::Parse},
	    {"DiaryFragmentData", false, DiaryFragmentData_Manage::Parse},
	    {"Time", true, Time_Manage::Parse, true},
	    {"AiName", false, AiName_Manage::Parse},
	    {"GodGunsCheckPoint", false, GodGunsCheckPoint_Manage::Parse},
	    {"GodGunsHeroExp", false, GodGunsHeroExp_Manage::Parse},
	    {"Talent", false, Talent_Manage::Parse},
	    {"TalentUP", false, TalentUP_Manage::Parse},
	    {"GodGunsModelMonsterInfo", false, GodGunsModelMonsterInfo_Manage::Parse},
	    {"GodGunsMonsterNormalSkillInfo", false, GodGunsMonsterNormalSkillInfo_Manage::Parse},
	    {"GodGunsMonsterBigSkillInfo", false, GodGunsMonsterBigSkillInfo_Manage::Parse},
	    {"GodGunsMonsterMonsterBuff", false, GodGunsMonsterMonsterBuff_Manage::Parse},
	    {"GodGunsWeapons", false, GodGunsWeapons_Manage::Parse},
	    {"GodGunsWeaponsInfo", false, GodGunsWeaponsInfo_Manage::Parse},
	    {"GodGunsSkill", false, GodGunsSkill_Manage::Parse},
	    {"GodGunsWeaponsLevel", false, GodGunsWeaponsLevel_Manage::Parse},
	    {"GodGunsWeaponsGold", false, GodGunsWeaponsGold_Manage::Parse},
	    {"GodGunsHeroBuff", false, GodGunsHeroBuff_Manage::Parse},
	    {"GunGodIntegral", false, GunGodIntegral_Manage::Parse},
	    {"Slot", false, Slot_Manage::Parse},
	    {"SlotLogisticsBase", false, SlotLogisticsBase_Manage::Parse},
	    {"Talk", false, Talk_Manage::Parse},
	    {"ActivityPayBonus", false, ActivityPayBonus_Manage::Parse},
	    {"GodGunTask", false, GodGunTask_Manage::Parse},
	    {"ActivityTask", true, ActivityTask_Manage::Parse},
	    {"ActivityMedal", false, ActivityMedal_Manage::Parse},
	    {"GunGodSupply", false, GunGodSupply_Manage::Parse},
	    {"ActivityDiamond", false, ActivityDiamond_Manage::Parse},
	    {"ActivityShop", true, ActivityShop_Manage::Parse},
	    {"PiggyBank", false, PiggyBank_Manage::Parse},
	    {"PackContest", true, PackContest_Manage::Parse},
	    {"PackContestRank", true, PackContestRank_Manage::Parse},
	    {"ActivitySkillinfo", true, ActivitySkillinfo_Manage::Parse},
	    {"ActivitySkillLevel", true, ActivitySkillLevel_Manage::Parse},
	    {"StartRankScore", true, StartRankScore_Manage::Parse},
	    {"RankReward", true, RankReward_Manage::Parse},
	    {"ActiveGameData", false, ActiveGameData_Manage::Parse},
	    {"ActiveGameOpen1", false, ActiveGameOpen1_Manage::Parse},
	    {"ActiveGameOpen2", false, ActiveGameOpen2_Manage::Parse},
	    {"ActiveGameOpen3", false, ActiveGameOpen3_Manage::Parse},
	    {"GameConsole", true, GameConsole_Manage::Parse},
	    {"PointsRewards", true, PointsRewards_Manage::Parse},
	    {"Slots", true, Slots_Manage::Parse},
	    {"ActivityHeroInfo", true, ActivityHeroInfo_Manage::Parse},
	    {"ActivityHeroUp", true, ActivityHeroUp_Manage::Parse},
	    {"Flytohigh", true, Flytohigh_Manage::Parse},
	    {"ActivityHomepage1002", false, ActivityHomepage1002_Manage::Parse},
	    {"ActivityHomepage1003", false, ActivityHomepage1003_Manage::Parse},
	    {"ChapterIll", true, ChapterIll_Manage::Parse},
	    {"DirectGiftPack", false, DirectGiftPack_Manage::Parse},
	    {"Artifact", false, Artifact_Manage::Parse},
	    {"ScienceTypeInfoData", false, ScienceTypeInfoData_Manage::Parse},
	    {"ScienceItemInfoData", false, ScienceItemInfoData_Manage::Parse},
	    {"ScienceItemLevelData", false, ScienceItemLevelData_Manage::Parse},
	    {"Chapter", false, Chapter_Manage::Parse, true},
	    {"AccumulateGiftPack", false, AccumulateGiftPack_Manage::Parse},
	    {"AstralAccumulateReward", false, AstralAccumulateReward_Manage::Parse},
	    {"Strike", false, Strike_Manage::Parse},
	    {"HeroChallenge", false, HeroChallenge_Manage::Parse},
	    {"HeroInfo", false, HeroInfo_Manage::Parse},
	    {"HeroSkin", false, HeroSkin_Manage::Parse},
	    {"HeroLevel", false, HeroLevel_Manage::Parse},
	    {"HeroStar", false, HeroStar_Manage::Parse},
	    {"HeroNormalSkillInfo", false, HeroNormalSkillInfo_Manage::Parse},
	    {"HeroBigSkillInfo", false, HeroBigSkillInfo_Manage::Parse},
	    {"HeroLevelExp", false, HeroLevelExp_Manage::Parse},
	    {"HeroBuff", false, HeroBuff_Manage::Parse},
	    {"FightEffect", false, FightEffect_Manage::Parse},
	    {"HeroArchiveReward", false, HeroArchiveReward_Manage::Parse},
	    {"Item", false, Item_Manage::Parse, true},
	    {"LimitedChallengeTask", true, LimitedChallengeTask_Manage::Parse},
	    {"ExchangeStore", true, ExchangeStore_Manage::Parse},
	    {"WasteChapter", true, WasteChapter_Manage::Parse},
	    {"RadarCarSkin", false, RadarCarSkin_Manage::Parse},
	    {"Radarcar", true, Radarcar_Manage::Parse},
	    {"MistUnlock", true, MistUnlock_Manage::Parse},
	    {"EncounterGiftReward", false, EncounterGiftReward_Manage::Parse},
	};
	// The span points into the array and copies nothing, which is sound because the array is
	// static and outlives the call; a local array would leave the caller with dangling entries.
	// Its length comes from the array's type, so a new line above needs no count to be adjusted.
	// Naming a Parse above also makes the linker ask for its definition: a row type whose source
	// file does not make its table fails the build instead of failing at start-up. The entries are
	// const, so callers can walk but not change them.
	return tables;
}

}
