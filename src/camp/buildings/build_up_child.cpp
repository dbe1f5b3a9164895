/*
 * Lets the player pay for a building's next level and shorten the work once it runs.
 * BuildUpChild::OnUpdate takes the building's id and shows either the costs or the timer. A tap on
 * the costs goes through BeginConstruction to Upgrade, and Refuses judges the answer. The timer
 * looks at the building each frame and, when it is no longer busy, closes the panel through its
 * callback. Both read levels and times afresh by the id, so that has to be set first.
 */
#include "camp/buildings/build_up_child.h"
#include "camp/buildings/bonfire_tips.h"
#include "camp/buildings/build_up_cell.h"
#include "camp/buildings/building_queue_panel.h"
#include "camp/buildings/shortage.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_save_base.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildSoonUpCell, loadUpImage, btnExpedite, btnExpediteRollUP, loadTime, expediteGold, expediteRollUp)
HOST_COMPONENT(BuildUpChild, btnUpgrade, btnClose, iconNumObj, upgradeNode, lvTipText, gainTxt, timeNum, mUpgradeLoad)

namespace {

// Rows are keyed by building times 1000 plus level: building 12 at level 3 reads row 12003, and
// with ahead = 1 row 12004. Without a record the result is null, so callers test it.
const BuildLevelChapter_Data* LevelRow(int buildId, int ahead = 0)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildId);
	return build ? BuildLevelChapter_Manage::GetDataByID(buildId * 1000 + build->buildLv + ahead) : nullptr;
}

// A first construction counts as well as a level-up. True also means that the record exists, on
// which UpdateUpLoad relies.
bool IsBusy(int buildId)
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildId);
	return build && (build->isUpIng || !build->isBuildOk);
}

double SecondsLeft(const BuildSaveBase& build)
{
	return std::max(0., (build.buildingTime - TimeHelp::GetNowTime()).TotalSeconds());
}

}

void ShowNeed(Text& text, const optional<BuildNeed>& need)
{
	text.object.Show(need.has_value());
	if(need) text.Set(Words("research.must_reach_level", Coloured(BuildingName(need->id), false), need->level));
}

void BeginConstruction(const vector<BuildCost>& costs, Action begin)
{
	// Looked at before the costs, so a full queue spares the player the question about fuel.
	if(GlobeFunction::getIsBuildAndBuildUp().size() >= Construction::Builders())
		return UIMgr::ShowPanel<BuildingQueuePanel>();
	vector<int> items;
	vector<double> amounts;
	for(const BuildCost& cost : costs)
	{
		items.push_back(cost.itemID);
		amounts.push_back(cost.itemNum);
	}
	// The popup takes begin with it, so the work may start later or not at all. Callers must not
	// act as if it had begun.
	if(GlobeFunction::CheckRadItem(items, amounts))
		UIMgr::ShowPanel<RadNoTimeTips>(RadNoTimeTipsPanelData(std::move(begin)));
	else
		begin();
}

// True means that the caller has to stop. Only Short brings a message; other refusals stay silent.
bool Refuses(Construction::Answer answer)
{
	if(answer == Construction::Answer::Short) UICommonPopup::Show(Words("general.cannot_pay"));
	return answer != Construction::Answer::Done;
}

// --- Timer ------------------------------------------------------------------------

void BuildSoonUpCell::Created()
{
	btnExpedite->onPress = [this] { Pay(Construction::Haste::Glints); };
	WhyNot::Tell(*btnExpedite, [] { UICommonPopup::Show(Words("general.not_enough_glints")); });
	btnExpediteRollUP->onPress = [this] { Pay(Construction::Haste::Whistles); };
	WhyNot::Tell(*btnExpediteRollUP, [this] { BonfireTips::ShowItem(Item::Whistles, btnExpediteRollUP->object); });
}

void BuildSoonUpCell::OnInit(int id)
{
	buildId = id;
	btnExpediteRollUP->object.Show(IsOpen(Feature::Whistles));
	if(IsBusy(buildId)) UpdateUpLoad();
}

bool BuildSoonUpCell::IsBuildUpIng() const { return IsBusy(buildId); }

void BuildSoonUpCell::Pay(Construction::Haste how)
{
	// Paid first: with any answer but Done the timer runs on as before.
	if(Construction::PayHaste(buildId, how) != Construction::Answer::Done) return;
	BuildManager::Instance()->BuildUpGradeSpeed(buildId, how == Construction::Haste::Whistles);
	// Whoever goes on tapping when the building is finished does not mean the shop, which comes to light there.
	UIBase* const home = UIMgr::Find(NameOf<HomePagePanel>());
	Object* const shop = home && !IsBusy(buildId) ? home->object.FindBelow("shopBtn") : nullptr;
	if(shop) AwaitsPause(*shop->Parent());
}

void BuildSoonUpCell::UpdateUpLoad()
{
	const BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(buildId);
	const double left = SecondsLeft(build), whole = build.WholeTime();
	loadTime->Set(SpanUntil(build.buildingTime));
	// With 600 seconds in all and 150 left the bar stands at 0.75. A whole time of 0 counts as
	// full, which also avoids dividing by it.
	loadUpImage->fill = whole > 0 ? float(1 - left / whole) : 1;
	const int glints = Construction::Price(buildId, Construction::Haste::Glints);
	const int whistles = Construction::Price(buildId, Construction::Haste::Whistles);
	const double stock = PlayerDataManager::GetItemNum(Item::Whistles);
	expediteGold->Set(std::to_string(glints));
	expediteRollUp->Set(GlobeFunction::NumberExtension(stock, 1) + "/" + std::to_string(whistles));
	btnExpedite->usable = PlayerDataManager::GetItemNum(Item::Glints) >= glints;
	btnExpediteRollUP->usable = stock >= whistles;
}

void BuildSoonUpCell::Frame(float)
{
	// The callback comes on each frame that finds the building idle, not just once, so it has to
	// bear repeats.
	if(IsBusy(buildId))
		UpdateUpLoad();
	else if(callback)
		callback();
}

// --- Level-up ---------------------------------------------------------------------

bool BuildUpChild::isBuildUpShow(int buildId)
{
	// A cost list that is empty or starts below 1 offers no level-up; the test for empty has to
	// come before the first entry is read.
	const BuildLevelChapter_Data* const row = LevelRow(buildId);
	return row && !row->UpgradeResources.empty() && row->UpgradeResources[0] >= 1 &&
	    BuildManager::Instance()->IsCanUpLv(buildId) == UpGrade_Enum::U_CanUp;
}

void BuildUpChild::Created()
{
	// The resting place has to be noted before the card is moved away: a card 400 high starts 500
	// below it, and Slide brings it back to upPos.
	upPos = object.Position();
	object.SetPosition(upPos - vec3(0, object.GetRect()->Size().y + 100, 0));
	btnClose->onPress = [this] { OnHide(); };
	btnUpgrade->onPress = [this] { OnUpgradeCallback(); };
	WhyNot::Tell(*btnUpgrade,
	    [this] { TellWhyNot(BuildRules::UpCosts(BuildTrack::Level, buildId), BuildRules::LevelWaitsFor(buildId)); });
	mUpgradeLoad->callback = [this] {
		if(closePanel) closePanel();
	};
}

// Whoever changes his mind while it slides turns it around.
void BuildUpChild::Slide(bool in)
{
	// The flag turns when the slide starts, so it tells where the card is heading. Both goals are
	// reckoned from upPos, not from the present place, so turning midway cannot shift the card.
	if(isUpShow == in) return;
	isUpShow = in;
	const vec3 down(0, object.GetRect()->Size().y + 100, 0);
	To(object, property::Position, in ? upPos : upPos - down, 0.2f);
}

void BuildUpChild::OnUpdate(int id)
{
	buildId = id;
	const BuildLevelChapter_Data* const row = LevelRow(id);
	const bool isThere = row && !row->UpgradeResources.empty() && row->UpgradeResources[0] > 0;
	object.Show(isThere);
	if(!isThere) return;
	const bool isBusy = IsBusy(id);
	upgradeNode->Show(!isBusy);
	mUpgradeLoad->object.Show(isBusy);
	// Given the id even when idle, so that the timer never goes on looking at the building shown
	// before.
	mUpgradeLoad->OnInit(id);
	timeNum->OnInitTime(row->UpgradeTime, true);
	ShowCosts();
	UpdateLvTips();
}

void BuildUpChild::ShowCosts()
{
	btnUpgrade->usable = BuildManager::Instance()->IsCanUpLv(buildId) == UpGrade_Enum::U_CanUp;
	const vector<BuildCost> costs = BuildRules::UpCosts(BuildTrack::Level, buildId);
	FillRows(*iconNumObj, int(costs.size()), [&](Object& cell, int index) {
		const BuildCost& cost = costs[size_t(index)];
		cell.Get<BuildIconNum>()->OnInitNum(cost.itemID, cost.itemNum);
	});
}

void BuildUpChild::Frame(float)
{
	// Stocks can change while the card is open, so button and costs are redone each frame, except
	// under the timer.
	if(isUpShow && upgradeNode->IsShown()) ShowCosts();
}

// Names the building that has to rise first. When there is none, the line is free for what the player gets.
void BuildUpChild::UpdateLvTips()
{
	// ShowNeed shows or hides its line and the next statement reads that, so the order matters.
	ShowNeed(*lvTipText, BuildRules::LevelWaitsFor(buildId));
	gainTxt->Set(lvTipText->object.IsShown() ? "" : Gain());
}

// A better building lets its work rise further.
string BuildUpChild::Gain() const
{
	const BuildLevelChapter_Data* const next = LevelRow(buildId, 1);
	const optional<TrackStep> work = TrackStep::Now(BuildTrack::Work, buildId);
	if(!next || !work) return {};
	return Words("building.level_brings", LanguageManager::GetTranstion(work->name), next->WorkMaxLv);
}

void BuildUpChild::OnUpgradeCallback()
{
	BeginConstruction(BuildRules::UpCosts(BuildTrack::Level, buildId), [this] { Upgrade(); });
}

void BuildUpChild::Upgrade()
{
	// Asked only now, since stocks may have changed while the question was open. On success the
	// card turns to the timer before the panel is told to close.
	if(Refuses(BuildManager::Instance()->BuildUpGrade(buildId))) return;
	OnUpdate(buildId);
	if(closePanel) closePanel();
}

}
