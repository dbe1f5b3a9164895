/*
 * Shows one of a building's two upgrade tracks, work or design, and carries out its steps.
 * TrackStep turns the rows of both tables into one shape, so the rest of the code seldom has to
 * ask which track it has. OnUpdateData redraws the whole cell from the current step, and UpdateUI
 * refreshes just the price and the button. A press leads through OnUpgraderCallback to Step, which
 * celebrates a leap, has the BuildManager raise the track, raises BuildUpEvent and redraws. The
 * visible state feeds back into the logic: Step reads the leap's sign, and UpdateUI reads whether
 * the top-level text is shown.
 */
#include "camp/buildings/build_up_cell.h"
#include "camp/buildings/bonfire_tips.h"
#include "camp/buildings/build_mid.h"
#include "camp/buildings/shortage.h"
#include "camp/people_status.h"
#include "config/activity_chapter.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/find_shown.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "game/amount_text.h"
#include "game/gift_moments.h"
#include "game/number_text.h"
#include "game/panels/heroes.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/camp/build_up_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_offers.h"
#include "rules/tasks/task_events.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildUpCell, buildMax, buildMin, outputLImg, outputRImg, lvText, nameText, outputText, outputLoadText,
    buildMinTip, rightMs, upgradeTxt, upgradeBtn, tipsNode, outputNode, upNode, activityLoadObj, imgGlow, lvLoad)

namespace {

const buildWorkUpgrade* Groups(BuildTrack track, int buildId)
{
	const buildUpManager& manager = buildUpManager::Instance();
	return track == BuildTrack::Work ? manager.GetBuildWorkUpgrade(buildId) : manager.GetDecoratioUpgrade(buildId);
}

string StockAgainst(const BuildCost& cost)
{
	return AgainstPrice(PlayerDataManager::GetItemNum(cost.itemID), cost.itemNum);
}

}

// --- Steps ------------------------------------------------------------------------

optional<TrackStep> TrackStep::Read(BuildTrack track, int row)
{
	if(track == BuildTrack::Work)
	{
		const auto* const work = BuildWorkUpgradeChapter_Manage::GetDataByID(row);
		if(!work) return {};
		// The level is the last three digits of the row id: 12034 is level 34.
		return TrackStep{work->ID, work->ID % 1000, work->WorkDes, work->WorkUpgradeType, work->WorkUpgradeTypeNum,
		    work->WorkLvRate, work->RateShow, work->WorkIcon, "workicon"};
	}
	const auto* const design = BuildDecoratioChapter_Manage::GetDataByID(row);
	if(!design) return {};
	return TrackStep{design->ID, design->ID % 1000, design->DecorationDes, design->DecoratioUpgradeType,
	    design->DecoratioUpgradeTypeNum, design->WorkLvRate, design->RateShow, design->DecoratioIcon, "decoratioicon"};
}

optional<TrackStep> TrackStep::Now(BuildTrack track, int buildId)
{
	return Read(track,
	    track == BuildTrack::Work ? PlayerDataManager::GetBuildWorkAreaId(buildId)
	                              : PlayerDataManager::GetBuildDesignAreaId(buildId));
}

// --- Showing ----------------------------------------------------------------------

void BuildUpCell::Created()
{
	upgradeBtn->onPress = [this] { OnUpgraderCallback(); };
	// A limited task may change the costs or gains, so its event redraws the cell.
	Keep(Module<TaskEvents>().LimitedTaskEvent.Listen([this](LimitedTaskEnum, int, int) { OnUpdateData(); }));
}

void BuildUpCell::OnInit(int buildId, BuildTrack of)
{
	// Stays true just when the cell is given the same building and track again. Otherwise the next
	// ShowLeap sets the bar at once instead of sliding it from another building's value. The old
	// values must be compared before they are overwritten below.
	isInit = m_buildId == buildId && track == of && isInit;
	m_buildId = buildId;
	track = of;
	OnUpdateData();
}

void BuildUpCell::OnUpdateData()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(m_buildId);
	const optional<TrackStep> step = TrackStep::Now(track, m_buildId);
	// Without saved data or a step the cell keeps its last look.
	if(!build || !step) return;
	// The maximum depends on the saved building, so a track can be full for now and open again
	// when the building rises.
	const bool isMax = BuildRules::MaxLv(track, *build) <= step->level;
	lvText->Set(Words("general.level", step->level));
	nameText->Set(LanguageManager::GetTranstion(step->name));
	buildMax->picture = AssetManager::Instance().LoadTexture(step->iconSet, step->icon);
	outputNode->Show(!isMax);
	upNode->Show(!isMax);
	upgradeTxt->object.Show(!isMax);
	rightMs->object.Show(isMax);
	if(isMax)
	{
		// UpdateUI returns early at the maximum, so the disabled look has to be set here.
		upgradeBtn->object.Get<Image>()->picture = StylePicture("rowDisabled");
		// Building 12 at level 4 looks for row 12005. If there is one, the text names the level
		// that lets the track go on; if not, the track is at its end.
		const auto* const next = BuildLevelChapter_Manage::GetDataByID(m_buildId * 1000 + build->buildLv + 1);
		rightMs->Set(next ? Words("building.from_level", next->BuildLevel) : Words("general.max"));
	}
	ShowGain(*step);
	ShowLeap(*step, isMax);
	// Has to follow ShowLeap, which may show the tipsNode that this hides again.
	ShowMultiplied(*step);
	UpdateUI();
}

void BuildUpCell::ShowGain(const TrackStep& step)
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(m_buildId);
	constexpr int Time = 3, Rest = 1, Production = 2, RestItem = 2003;
	const char* const sign = row.BuildType == B_guardtower ? "img_speed" : "img_treatment";
	// Time and rest have their own pictures whatever the building makes. Next comes the output
	// item, and the sign serves buildings without one.
	outputLImg->picture = step.type == Time ? AssetManager::Instance().LoadTexture("icon", "img_time")
	    : step.type == Rest                 ? ItemIcon(RestItem)
	    : row.OutputResources               ? ItemIcon(row.OutputResources)
	                                        : AssetManager::Instance().LoadTexture("icon", sign);

	const bool isShare = row.BuildType == B_guardtower || row.BuildType == B_medical;
	const bool isMade = step.type == Production && !isShare; // by each of them, like the output above
	// A gain of 0.5 with 3 workers shows 1.5. With nobody at work it counts as for one, so the
	// step doesn't seem to give nothing.
	const int makers = isMade ? std::max(GlobeFunction::CountWell(m_buildId), 1) : 1;
	const double gain = Round(buildDataHandle::Instance().GetStepGain(track, m_buildId) * makers, 2);
	const string number = isShare ? Percent(Numeral(gain)) : GlobeFunction::NumberExtension(gain, 2);
	const string unit = step.type == Time && !isShare ? AfterNumber("general.seconds") : "";
	// Steps of the time type shorten the work, hence the minus.
	outputText->Set((step.type == Time ? "-" : "+") + number + unit);
}

// The bar fills up to the next level that gives much more at once.
void BuildUpCell::ShowLeap(const TrackStep& step, bool isMax)
{
	const buildWorkUpgrade* const groups = Groups(track, m_buildId);
	if(!groups) return;
	// The number kept for a group is the row id of the step that completes it; Step compares
	// against the same number.
	const optional<TrackStep> last = TrackStep::Read(track, groups->GetBuildRateNum(step.group));
	tipsNode->Show(!isMax && last && groups->GetBuildRateShow(step.ID, step.group));
	if(last)
	{
		const double ratio = track == BuildTrack::Work ? buildUpManager::GetWorkUpgradeTypeNumRatio(last->ID)
		                                               : buildUpManager::GetDecoratioUpgradeTypeNumRatio(last->ID);
		// A rateShow of 2 means the product's picture; other values take the icon of the step
		// itself.
		buildMin->picture = last->rateShow == 2 ? ItemIcon(BuildChapter_Manage::GetDataByID(m_buildId)->OutputResources)
		                                        : AssetManager::Instance().LoadTexture(last->iconSet, last->icon);
		// A ratio of 1 or less leaves the text empty, and Step takes an empty text as no leap to
		// celebrate.
		buildMinTip->Set(ratio > 1 ? Times(Round(ratio, 1)) : "");
	}
	// The levels still to go, times the share of one level, are taken from a full bar: 3 levels at
	// 0.1 each leave 0.7.
	const float fill =
	    isMax ? 1 : 1 - groups->GetWorkLvToLoadLv(step.ID, step.group) * groups->GetBuildRateOffset(step.group);
	// The exchange stands first so that isInit is set even at the maximum. The first drawing jumps
	// to its value; later ones slide there in 0.2 seconds.
	if(std::exchange(isInit, true) && !isMax)
		lvLoad->SetfillAmount(fill, 0.2f);
	else
		lvLoad->InitfillAmount(fill);
}

void BuildUpCell::ShowMultiplied(const TrackStep& step)
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(m_buildId);
	// Designs with a multiplier show how much their products are multiplied, in place of the bar
	// and the leap's sign.
	const bool multiplies = track == BuildTrack::Design && row.DecorationMultiplier != 0;
	activityLoadObj->Show(multiplies);
	lvLoad->object.Show(!multiplies);
	if(!multiplies) return;
	tipsNode->Hide();
	const array products{row.OutputResources, row.ExtraProId};
	// The second cell is for the extra product and appears only if there is one.
	FillRows(*activityLoadObj, row.ExtraProNum > 0 ? 2 : 1, [&](Object& cell, int index) {
		cell.Get<BuildIconNum>()->ShowItem(products[size_t(index)], Times(step.value));
	});
}

// Stocks change all the time.
void BuildUpCell::UpdateUI()
{
	// The text at the right is shown at the maximum, where there is no price to show. OnUpdateData
	// must therefore have set it before this runs.
	if(rightMs->object.IsShown()) return;
	const vector<BuildCost> costs = BuildRules::UpCosts(track, m_buildId); // none: this step is free
	outputRImg->object.Show(!costs.empty());
	if(costs.empty())
		outputLoadText->Set(Words("boxes.free"));
	else
	{
		// The cell has room for one price, so the first cost stands for the step.
		const BuildCost& cost = costs.front();
		ShowItemIcon(*outputRImg, cost.itemID);
		outputLoadText->Set(StockAgainst(cost));
	}
	const UpGrade_Enum answer = BuildRules::IsCanUp(track, m_buildId);
	upgradeBtn->object.Get<Image>()->picture =
	    StylePicture(answer == UpGrade_Enum::U_CanUp ? "rowMain" : "rowDisabled");
	// Just a lack of materials changes the words. Other refusals keep the usual text on the
	// disabled picture.
	upgradeTxt->Set(answer == UpGrade_Enum::U_NoResource ? Words("building.not_enough") : Words("building.upgrade"));
}

void BuildUpCell::ShowBtnGlow()
{
	const bool canUp = BuildRules::IsCanUp(track, m_buildId) == UpGrade_Enum::U_CanUp;
	imgGlow->object.Show(canUp);
	if(canUp) imgGlow->OnInit();
}

// --- A step -----------------------------------------------------------------------

void BuildUpCell::OnUpgraderCallback()
{
	// The button changes its picture but stays pressable, so this has to sort out the refusals and
	// explain them.
	const UpGrade_Enum answer = BuildRules::IsCanUp(track, m_buildId);
	if(answer == UpGrade_Enum::U_NoResource) return ExplainShortage();
	if(answer == UpGrade_Enum::U_LvMax)
	{
		const BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(m_buildId);
		// Tells a track that waits for the building's next level from one that is finished.
		const bool hasNext = BuildLevelChapter_Manage::GetDataByID(m_buildId * 1000 + build.buildLv + 1);
		return BonfireTips::Show(
		    Words(hasNext ? "building.building_first" : "building.fully_built"), upgradeBtn->object, true);
	}
	if(answer != UpGrade_Enum::U_CanUp) return;
	const vector<BuildCost> costs = BuildRules::UpCosts(track, m_buildId);
	// When CheckRadItem says so, a popup comes first and the step is left to its callback.
	if(!costs.empty() && GlobeFunction::CheckRadItem(costs.front().itemID, costs.front().itemNum))
		UIMgr::ShowPanel<RadNoTimeTips>(RadNoTimeTipsPanelData([this] { Step(); }));
	else
		Step();
}

void BuildUpCell::Step()
{
	// Read before the upgrade, because OnUpdateData below redraws the sign for the step after.
	const bool leads = tipsNode->IsShown() && !buildMinTip->Get().empty();
	const Object* const leap = leads ? tipsNode.Get() : nullptr;
	const optional<TrackStep> now = TrackStep::Now(track, m_buildId);
	const buildWorkUpgrade* const groups = Groups(track, m_buildId);
	// True when the coming step completes the group: at 12019 with 12020 as the group's number. It
	// must run before the upgrade, so that AwaitLeap keeps the old output.
	if(leap && now && groups && groups->GetBuildRateNum(now->group) == now->ID + 1) Celebrate(*leap);
	if(track == BuildTrack::Work)
		BuildManager::Instance()->BuildUpWork(m_buildId);
	else
		BuildManager::Instance()->BuildUpDesign(m_buildId);
	// Read again, since the upgrade has moved the track on; listeners get the new row id, or 0
	// without a step.
	const optional<TrackStep> step = TrackStep::Now(track, m_buildId);
	Module<CampEvents>().BuildUpEvent.Raise(m_buildId, step ? step->ID : 0);
	OnUpdateData();
}

// The step that makes the leap: its sign grows and flies to what the building makes, and whoever works there cheers.
void BuildUpCell::Celebrate(const Object& sign)
{
	UIBase* const panel = UIMgr::Find("BuildUpPanel");
	const Object* const product = panel ? FindShownBelow(panel->object, "product") : nullptr;
	// Without a visible product there is nowhere to fly to, so the celebration is dropped while
	// Step still carries on.
	if(!product) return;
	// A copy flies, so the original is free to be redrawn at once. It hangs below the panel, hence
	// the world position is set anew.
	Object& leap = Copy(sign, &panel->object);
	leap.SetWorldPosition(sign.WorldPosition());
	MusicManager::PlayMusicEff("reward");
	constexpr float grow = .3f, stand = .25f, fly = .3f;
	constexpr vec3 besideButton(-120, 20, 0);
	// The output starts to count after 0.3 + 0.25 + 0.3 = 0.85 seconds, just as the sign lands.
	if(BuildUpOutputMid* const output = panel->object.Find<BuildUpOutputMid>()) output->AwaitLeap(grow + stand + fly);
	Sequence(*panel)
	    .Then(To(leap, property::Scale, vec3(2.6f), grow).Eased(Ease::BackOut))
	    .With(To(leap, property::Position, leap.Position() + besideButton, grow))
	    .Wait(stand)
	    .Then(To(leap, property::WorldPosition, MiddleOf(*product), fly).Eased(Ease::QuadIn))
	    .With(To(leap, property::Scale, vec3(1), fly))
	    .Done([leap = Ref<Object>(leap), product = Ref<Object>(const_cast<Object&>(*product))] {
		    // Both references are tested, as the objects may be gone by the time the flight ends.
		    if(leap) Destroy(*leap);
		    MusicManager::PlayMusicEff("kept");
		    if(!product) return;
		    product->SetScale(vec3(1.4f));
		    To(*product, property::Scale, vec3(1), .3f);
	    });
	const WorkerManager* const people = WorkerManager::Instance();
	// Ids without a worker in the scene are passed over, and so is the whole list when there is no
	// WorkerManager.
	for(const int id : PlayerDataManager::GetBuildDataByID(m_buildId)->workPeopleList)
		if(Worker* const worker = people ? people->GetWorker(id) : nullptr) worker->Rejoice();
}

// Now and then a gift pack helps out. Otherwise the player hears where there is more. Who has held the button until
// nothing was left knows why it stops, and only sees what is short.
void BuildUpCell::ExplainShortage()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const vector<BuildCost> costs = BuildRules::UpCosts(track, m_buildId);
	if(upgradeBtn->HasPressed()) return TellWhyNot(costs, {});
	// A true answer means an offer has taken over, so no second explanation follows.
	if(Offers::Notice(Moment::MaterialsShort)) return;
	// The first chapter, activity chapters and an empty cost list get the plain explanation
	// instead of GetMoreView, which needs an item and an amount.
	if(chapter > 1 && !IsActivityChapter(chapter) && !costs.empty())
		UIMgr::ShowPanel<GetMoreView>(GetMoreData(costs.front().itemID, costs.front().itemNum));
	else
		TellWhyNot(costs, {});
}

}
