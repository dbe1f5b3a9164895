/*
 * Picks what the home page's button offers and carries that offer through its panel to the reward.
 * Frame counts down and calls ShowAd, where GetAdType takes the first kind that is off cooldown
 * and has something to offer. OpenOffer copies that choice and fixes its gains, since the button's
 * own fields may change; GrantOffer then pays from the copy, and CloseOffer lets the countdowns
 * run again. A kind's cooldown starts when its button runs out, its film is paid for or its panel
 * closes.
 */
#include "rules/services/ad_offers.h"
#include "config/activity_tables.h"
#include "config/ads_const.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "host/basics/numbers.h"
#include "host/objects/scene.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/features.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/scene_data_manager.h"
#include "rules/services/ad_data.h"

namespace TessaryGame {

// --- What the player lacks ------------------------------------------------------------

namespace {

int MissingFuel()
{
	constexpr float seconds = 180;
	const Fuel fuel = BurningFuel();
	// Fuel counts as lacking when less than three minutes' worth is left: at 2 a second, below
	// 360.
	return PlayerDataManager::GetItemNum(fuel.item) < seconds * fuel.eachSecond ? fuel.item : 0;
}

int MissingIngredient()
{
	constexpr int few = 2;
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	const int canteen = PlayerDataManager::GetBuildIDByType(B_Canteen);
	const int hungry = chapter.toolPeople - ToInt(PlayerDataManager::GetItemNum(Item::Meals));
	// With 20 people and 5 meals, 15 are hungry; if GetBuildEnoughNum gives 13, the remaining 2
	// are ignored, while 12 leaves 3 and goes on.
	if(hungry <= 0 || !chapter.IsHaveBuild(canteen) || hungry - GlobeFunction::GetBuildEnoughNum(canteen) <= few)
		return 0;
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(canteen);
	return row && !row->ConsumeResources.empty() ? row->ConsumeResources.front() : 0;
}

int FirstMissing(const vector<BuildCost>& costs)
{
	for(const BuildCost& cost : costs)
		if(cost.itemID != Item::DreamDrawing && PlayerDataManager::GetItemNum(cost.itemID) < cost.itemNum)
			return cost.itemID;
	return 0;
}

// For the newest building that waits for something.
int MissingMaterial()
{
	vector<int> buildings;
	// Inserting at the front turns the dictionary's order round, so its last building is looked at
	// first.
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(const auto* const row = BuildChapter_Manage::GetDataByID(id); row && row->Specbuild != 1)
			buildings.insert(buildings.begin(), id);
	for(const int id : buildings)
	{
		const bool waits = BuildRules::IsCanUp(BuildTrack::Level, id) == UpGrade_Enum::U_NoResource;
		const BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(id);
		// Work upgrades are checked only when the level is not short of resources, and only below
		// their maximum.
		const int missing = waits ? FirstMissing(BuildRules::UpCosts(BuildTrack::Level, id))
		    : build.workLv < BuildRules::MaxLv(BuildTrack::Work, build)
		    ? FirstMissing(BuildRules::UpCosts(BuildTrack::Work, id))
		    : 0;
		if(missing != 0) return missing;
	}
	return 0;
}

int HeroItemMinutes()
{
	if(!PlayerDataManager::IsActivity()) return Item::CourageMinutes;
	const auto* const activity = ActiveGameData_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	return activity ? activity->UpHeroItem + 1000 : 0;
}

}

int AdDataManager::IntervalCondition(int type)
{
	switch(type)
	{
	case Fuel: return MissingFuel();
	case Meals: return MissingIngredient();
	case Materials: return MissingMaterial();
	case HeroItem: return HeroItemMinutes();
	case DoubleTime: return Item::Glints;
	default: return 0;
	}
}

int AdDataManager::GetAdType()
{
	if(ChapterOfScene(ActiveScene()) == 0 || PlayerDataManager::IsHaveNewbie(true)) return None;
	vector<int> kinds{Fuel, Meals, Materials};
	if(IsOpen(Feature::Heroes)) kinds.push_back(HeroItem);
	// Under a poison cloud double time is tried first, otherwise it is the last resort after the
	// goods.
	kinds.insert(PlayerDataManager::GetCurChapter().poisonCloud ? kinds.begin() : kinds.end(), DoubleTime);
	for(const int kind : kinds)
	{
		const int item = IsReady(kind) ? IntervalCondition(kind) : 0;
		// Gains below one whole unit are not worth a button. Double time is exempt because GainsOf
		// returns an empty gain for it.
		if(item == 0 || (kind != DoubleTime && GainsOf(kind, item).given.rewardNum < 1)) continue;
		itemId = item;
		return kind;
	}
	return None;
}

// --- The button -----------------------------------------------------------------------

void AdDataManager::Init()
{
	constexpr float delay = 10;
	HideAd();
	adIntervalId = None; // a film of the last panel's offer may still end
	adIntervalTimeList = {};
	isTime = isGiftUp = true;
	giftCD = 300;
	startDelay = delay;
}

void AdDataManager::ShowAd()
{
	adIntervalId = GetAdType();
	const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(adIntervalId);
	// Without a row the button stays hidden, and Frame tries again next time.
	if(!row) return;
	IsShowAdBtn = true;
	intervalCountDown = float(row->BtnShowTime);
}

void AdDataManager::HideAd()
{
	constexpr float shrinks = 0.5f;
	if(std::exchange(IsShowAdBtn, false)) hideLock = shrinks;
	intervalCountDown = 0;
}

void AdDataManager::SetIntervalCD(int type)
{
	if(const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(type))
		adIntervalTimeList[size_t(type) - 1] = float(IsNoAds() ? row->IntervalNoAdsCd : row->IntervalCd);
}

void AdDataManager::Frame(float dt)
{
	// The gift's clock runs before the returns below, so it goes on while films are off or a panel
	// is open.
	giftCD = std::max(0.f, giftCD - dt);
	isGiftUp = isGiftUp || giftCD <= 0;
	if(AppConst::IsOpenAdVersion != 1) return;
	if(!isTime) return;
	startDelay -= dt;
	hideLock -= dt;
	if(startDelay > 0) return;
	for(float& cooldown : adIntervalTimeList) cooldown -= dt;
	intervalCountDown -= dt;
	if(intervalCountDown > 0) return;
	// The expired kind must go on cooldown before ShowAd, or GetAdType could choose it again.
	// HideAd sets hideLock to 0.5, so the next offer waits half a second; with no button showing,
	// the countdown stays spent and ShowAd is tried each frame until something is found.
	if(IsShowAdBtn) SetIntervalCD(adIntervalId);
	HideAd();
	if(hideLock <= 0) ShowAd();
}

// --- The panel --------------------------------------------------------------------------

void AdDataManager::OpenOffer()
{
	showItemId = itemId;
	showAdIntervalId = adIntervalId;
	gains = GainsOf(showAdIntervalId, showItemId);
	isTime = false;
}

void AdDataManager::CloseOffer()
{
	SetIntervalCD(showAdIntervalId);
	HideAd();
	isTime = true;
}

AdDataManager::Gain AdDataManager::GainsOf(int kind, int itemID)
{
	constexpr int welcome = 3000; // courage is worth the film even for a weak player
	const IntervalAds_Data* const row = IntervalAds_Manage::GetDataByID(kind);
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	if(!row || !item) return {};
	if(kind == DoubleTime) return {}; // it gives time
	const double minutes = IsNoAds() ? row->ObtainNoAdsNum : row->ObtainNum;
	const RewardInfo base = item->ResourceType > 0
	    ? RewardInfo(item->ResourceType, GlobeFunction::GetItemNum(itemID, minutes).rewardNum)
	    : RewardInfo(itemID, GlobeFunction::GetItemMinPro(itemID) * minutes);
	// A research value of 20 makes luck 1.2, which raises only what is given, not what is shown.
	const double luck = 1 + PlayerDataManager::scienceSaveData().GetScienceItemAddValue(ScienceItemType::lucky) / 100;
	Gain gain{base, {base.rewardId, base.rewardNum * luck}};
	if(itemID == Item::CourageMinutes)
	{
		gain.shown.rewardNum += welcome;
		// The welcome is added after luck and rounding: a base of 1000 with luck 1.2 shows 4000
		// and gives 1200 + 3000 = 4200.
		gain.given.rewardNum = Round(gain.given.rewardNum, 0) + welcome;
	}
	return gain;
}

RewardInfo AdDataManager::GrantOffer()
{
	SetIntervalCD(showAdIntervalId);
	if(showAdIntervalId == DoubleTime) PlayerDataManager::adData().SetDoubleTime();
	// For double time this is an empty reward, as the effect was set above.
	return gains.given;
}

bool AdDataManager::TakeGiftTurn()
{
	if(!std::exchange(isGiftUp, false)) return false;
	giftCD = 300;
	return true;
}

}
