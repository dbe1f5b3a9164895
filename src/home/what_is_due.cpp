#include "home/what_is_due.h"
#include "camp/chapters/skin_panels.h"
#include "camp/tutorial_gates.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/chapter_over.h"
#include "game/gift_moments.h"
#include "game/gift_triggers.h"
#include "game/globe_function.h"
#include "game/panels/home.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/events/seven_days.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/tutorial.h"
#include "survivors/wasteland/waste_manager.h"
#include <deque>
#include <map>

namespace TessaryGame {

namespace {

// Something that comes and goes, and for how many seconds it has been over.
class Lately
{
public:
	void Renew() { end = Time::Now(); }
	double OverFor() const { return Time::Now() - end; }

private:
	double end = 0;
};

// Offers that a scene begins with, one at a time.
struct SceneOffers
{
	std::deque<Action> waiting;
	Lately others; // anything else that shows by itself
	Lately told; // a find, a prize or a story
};

// Whoever has ordered something sees it begin, and end when that is soon. Nobody loses the map out of his hand. But a
// lesson does not wait for ever for somebody who is always busy.
struct NextLesson
{
	static constexpr double aLook = 4, patience = 30;
	Lately busy; // with a panel, with the map, or with what rises before his eyes
	Lately watched; // that, or new land that comes out of the mist
	std::map<GuideID_Enum, double> dueSince; // for the first time: meals are over before the patience is

	bool IsTime(GuideID_Enum lesson)
	{
		const double since = dueSince.try_emplace(lesson, Time::Now()).first->second;
		return Touches().empty() && (busy.OverFor() > aLook || Time::Now() - since > patience);
	}

	static bool SomethingRises()
	{
		const auto rises = [](const auto& one) {
			const BuildSaveBase* const build = one.second ? one.second->buildSaveBase() : nullptr;
			return build && (!build->isBuildOk || build->isUpIng) &&
			    (build->buildingTime - TimeHelp::GetNowTime()).TotalSeconds() < patience &&
			    CapterCameraSet::Instance()->ObjIsInCamera(one.second->object);
		};
		const MapManager* const map = MapManager::Instance();
		if(map && map->IsRepairing()) return true;
		const BuildManager* const builds = BuildManager::Instance();
		return builds && CapterCameraSet::Instance() && std::ranges::any_of(builds->buildDic, rises);
	}
};

void StartGuide(GuideID_Enum guide)
{
	PlayerDataManager::GetCurChapter().BeginLesson(int(guide));
	if(WasteManager* const waste = WasteManager::Instance()) waste->ShowOpenLand(); // some of it waits for a guide
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(guide)));
	if(guide != GuideID_Enum::GE_HeroUp) return;
	constexpr int enough = 2000; // the guide spends it, and waits until it is spent
	const double missing = enough - PlayerDataManager::GetItemNum(Item::Courage);
	if(missing > 0) PlayerDataManager::AddItemNum(Item::Courage, missing);
}

// What was earned and never taken comes to the player when nothing else happens. Tells whether some of it waits: as
// long as it does, nobody wants to sell him anything.
bool GiveUnclaimed(bool isTime)
{
	PlayerData& player = PlayerDataManager::g_playerData();
	if(PlayerDataManager::IsActivity()) return false;
	const bool waits = !player.unclaimed.Empty();
	if(isTime && waits)
		GlobeFunction::OpenReward(player.TakeUnclaimed(), OpenType::DataAndView, {}, Words("boxes.kept"));
	else if(const int look = isTime ? PlayerDataManager::sevenDaySaveData().LookIsOwed() : 0)
		UIMgr::ShowPanel<GetRaderSkinPanel>(GetRaderSkinPanelData(look));
	return waits;
}

// One of the offers that wait since the start, since the others have buttons, or whatever gift has become due since.
// None comes between the player's hand and his map.
void OfferGifts()
{
	constexpr double aLook = 10; // at his camp, before anybody wants to sell him something
	constexpr double aPause = 2; // of his hands
	const NextLesson& next = Module<NextLesson>();
	if(Offers::AreHeldBack() || next.busy.OverFor() < aPause || next.watched.OverFor() < NextLesson::aLook) return;
	const MapManager* const map = MapManager::Instance();
	const bool isStrike = PlayerDataManager::GetCurChapter().isStrike;
	if(isStrike || IsLampOut() || (map && map->IsAirBad())) return; // he has to help first
	const bool hasBegun = PlayerDataManager::GetCurChapter().taskRewardNum > 0 || PlayerDataManager::IsActivity();
	auto& [waiting, others, told] = Module<SceneOffers>();
	const bool isTime = hasBegun && others.OverFor() > aLook;
	while(isTime && !waiting.empty() && !GlobeFunction::IsHaveUI())
	{
		const Action show = std::move(waiting.front());
		waiting.pop_front();
		show();
	}
	if(!GlobeFunction::IsHaveUI()) Offers::ShowDue();
	if(GlobeFunction::IsHaveUI()) waiting.clear();
}

void OpenSevenDays()
{
	constexpr int chapter = 3, copperPit = 16;
	constexpr double aLook = 3; // at the finished pit; offers come later
	SevenDaySaveData& days = PlayerDataManager::sevenDaySaveData();
	if(days.isOpen || PlayerDataManager::GetCurChapterID() != chapter) return;
	if(!PlayerDataManager::GetCurChapter().IsHaveBuild(copperPit)) return;
	const BuildSaveBase& pit = *PlayerDataManager::GetBuildDataByID(copperPit);
	const double finished = (TimeHelp::GetNowTime() - pit.buildingTime).TotalSeconds(); // ago
	if(finished >= 0 && finished < aLook) return;
	days.OpenActivity();
	UIMgr::ShowPanel<FunctionOpenPanel>(FunctionOpenPanelData(FunctionOpen_Enum::FO_sevenDay));
}

}

optional<GuideID_Enum> DueGuide(bool checkUI)
{
	using enum GuideID_Enum;
	static constexpr GuideID_Enum guides[]{GE_OpenBigRad, GE_WokerState, GE_Time, GE_CloseBigRad, GE_Mist1, GE_Repair,
	    GE_Cloud2, GE_SaveSurvivor, GE_Chapter2Mist1, GE_Chapter2Mist4, GE_SuvivorDeath, GE_WorkManageAddPeople,
	    GE_Chapter3Mist1, GE_HeroUp, GE_Fight, GE_DoctorCure, GE_PoisonHigh, GE_PoisonCloud, GE_Chapter4Mist1,
	    GE_Chapter4Mist4, GE_Chapter5Mist1, GE_Chapter5Mist3};
	const auto* const due = std::ranges::find_if(
	    guides, [&](GuideID_Enum guide) { return GlobeFunction::IsCanShowNewbie(guide, checkUI); });
	return due == std::end(guides) ? optional<GuideID_Enum>() : *due;
}

void CollectOffers(const string& scene)
{
	if(ChapterOfScene(scene) == 0) return;
	GlobeFunction::GiftsHaveButtons();
	PayGiftPackData& gifts = PlayerDataManager::payGiftPackData();
	Module<SceneOffers>().others.Renew();
	Module<SceneOffers>().waiting = {[&gifts] {
		                                 if(gifts.IsShowEncounter()) UIMgr::ShowPanel<EncounterGiftPackPanel>();
	                                 },
	    [&gifts] {
		    if(gifts.IsShowDirectGiftPack()) UIMgr::ShowPanel<DirectGiftPackPanel>();
	    },
	    [&gifts] {
		    if(gifts.IsShowMultipleChoiceGiftPack()) UIMgr::ShowPanel<MultipleChoicePanel>();
	    },
	    [&gifts] {
		    if(gifts.IsShowAstralAccumulateGiftPack()) UIMgr::ShowPanel<AstralAccumulatePanel>();
	    }};
}

void ShowWhatIsDue()
{
	constexpr double breath = 2; // between a story or a find and what comes next
	auto& [waiting, others, told] = Module<SceneOffers>();
	const Lately before = others;
	others.Renew(); // unless nothing else shows, see below
	NextLesson& next = Module<NextLesson>();
	const WasteManager* const waste = WasteManager::Instance();
	const bool rises = NextLesson::SomethingRises();
	if(GlobeFunction::IsHaveUI() || !Touches().empty() || rises) next.busy.Renew();
	if(rises || (waste && waste->IsLiftingMist())) next.watched.Renew();
	const bool isFinding = GlobeFunction::IsRewardShown() || (waste && waste->isCleaning);
	if(isFinding || UIMgr::GetShowUI<GuidePanel>()) told.Renew();
	if(isFinding) return;
	const CapterCameraSet* const camera = CapterCameraSet::Instance();
	const bool isTold = told.OverFor() > breath;
	const bool mayTeach = isTold && HasGuides() && camera && camera->ChecksNewbie();
	const optional<GuideID_Enum> lesson = mayTeach ? DueGuide(true) : std::nullopt;
	if(lesson && next.IsTime(*lesson)) StartGuide(*lesson);
	if(lesson || GlobeFunction::IsHaveUI()) return;
	if(isTold) GlobeFunction::SayThatLandIsDone();
	others = before;
	const bool isCalm = std::min({next.busy.OverFor(), next.watched.OverFor(), others.OverFor()}) > NextLesson::aLook;
	OpenSevenDays();
	if(!GlobeFunction::IsHaveUI() && !GiveUnclaimed(isCalm)) OfferGifts();
}

}
