/*
 * Plays a guide row by row, or a story line by line. OnShow takes a request, or without one
 * resumes the guide that a hide has interrupted. RefreshUI starts a row and PlayStep runs it; a
 * press, a met condition, a line read or a flight's end leads to EndStep, which goes to the next
 * row or to GotoNextStep. A routine remembers the step number it began with and gives up once
 * curStepNum differs. curStepNum at 0 during the hide tells OnHide that the guide is over, not
 * interrupted.
 */
#include "home/guide/guide_panel.h"
#include "camp/build_panels.h"
#include "camp/tutorial_gates.h"
#include "config/json_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/world/raycast_manager.h"
#include "engine/world/tag_manager.h"
#include "game/game_scene_manager.h"
#include "home/guide/guide_endings.h"
#include "home/guide/guide_finger.h"
#include "home/guide/guide_step.h"
#include "home/guide/guide_talk.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "map/buildings/click_build_id.h"
#include "map/world/capter_camera_set.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GuidePanel, UIBase, bgBtn, skinBtn, talkNode, finger)

namespace {

const vector<const BeginnerGuidance_Data*>* RowsOf(int guide)
{
	const auto& guides = JsonManager::Get().chapterGuideDic;
	const auto found = guides.find(guide);
	return found == guides.end() ? nullptr : &found->second;
}

const Plot_Data* Line(const string& story, int index)
{
	const auto& stories = JsonManager::Get().plotDic;
	const auto found = stories.find(story);
	// Null for an unknown story and past its last line alike; ReadOn takes both as the end. The
	// index must not be negative.
	return found == stories.end() || index >= int(found->second.size()) ? nullptr : found->second[size_t(index)];
}

string_view PanelOf(const GuideStep& step) { return string_view(step.control).substr(0, step.control.find('/')); }

// It opens when it isn't open already, with the record that it had. What lies over the page makes way for its buttons.
void OpenPanelOf(const GuideStep& step)
{
	const string_view panel = PanelOf(step);
	// KeepControlOpen calls this frame after frame, so it does nothing once the control can be
	// found.
	if(panel.empty() || FindControl(step.control)) return;
	if(UIMgr::IsShowing(panel))
	{
		// The panel is open but the control isn't found: for a page at the bottom level, views and
		// dialogs may lie over it, so they are closed. Other panels are left as they are.
		if(UIMgr::Find(panel)->uiLevel == UILevel::Bottom)
			for(const UILevel level : {UILevel::View, UILevel::Dialog}) UIMgr::HideUILevel(level);
		return;
	}
	if(step.building > 0)
		GlobeFunction::ClickBuild(step.building);
	else if(const UIBase* const last = UIMgr::Find(panel))
		UIMgr::Show(panel, last->LastData());
	else
		UIMgr::Show(panel, {});
}

void Act(const GuideStep& step)
{
	// The order is a ranking: a step's own press replaces everything else, and the building is
	// clicked only when no control was found.
	if(step.press) return step.press();
	if(step.anywhere) return; // it was only to be read
	const auto button = step.Button();
	if(Object* const control = button ? button() : FindControl(step.control)) return PressControl(*control);
	if(step.building > 0) GlobeFunction::ClickBuild(step.building);
}

// Whoever is told to open a building may tap it anywhere, not only within the ring.
bool IsBuildingTapped(const GuideStep& step)
{
	const RaycastManager* const rays = RaycastManager::Instance();
	if(step.building <= 0 || !step.control.empty() || !rays || Touches().empty()) return false;
	const Object* const hit = rays->HitAt(Touches().front().position);
	if(!hit || hit->tag != TagManager::GetTag(TagType::Build)) return false;
	const ClickBuildID* const click = hit->Get<ClickBuildID>();
	return click && click->BuildID == step.building;
}

// The newcomer's way through the first chapter, as it is reported: a mark for each step that he has behind him.
void Report(int step)
{
	static constexpr std::pair<int, int> marks[]{{1002, 1}, {1006, 2}, {2002, 3}, {2003, 4}, {3001, 5}, {4001, 6},
	    {4004, 7}, {4005, 8}, {5002, 9}, {5003, 10}, {5004, 11}, {6001, 12}, {7001, 13}, {7002, 14}, {7003, 15},
	    {8003, 17}, {10001, 18}, {11001, 20}, {11002, 21}, {11003, 22}, {12002, 23}, {12003, 24}, {13001, 25},
	    {14001, 26}, {14002, 27}};
	// Steps without a mark are not reported. Step 1002, the second row of guide 1, gives mark 1,
	// and only in chapter 1.
	const auto* const found = std::ranges::find(marks, step, &std::pair<int, int>::first);
	if(found != std::end(marks) && PlayerDataManager::GetCurChapterID() == 1)
		NoskLogManager::Instance().LogGuide(found->second);
}

// The player cannot move the map, and no other guide begins.
void HoldCamera(bool isHeld)
{
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(!camera) return;
	camera->CameraStopMove(!isHeld);
	isHeld ? camera->StopNewbieCheck() : camera->OpenNewbieCheck();
}

}

// --- Requests -------------------------------------------------------------------------

void GuidePanel::OnInit()
{
	bgBtn->onPress = [this] { ClickBg(); };
	skinBtn->onPress = [this] { ClickSkinBtn(); };
	talkNode->onNext = [this] { ReadOn(); };
}

void GuidePanel::OnShow(UIDataBase*)
{
	HoldCamera(true);
	// A hide can stop Press halfway with this still true, and then the resumed guide would ignore
	// presses.
	isPressed = false;
	const GuidePanelData* const request = Data<GuidePanelData>();
	if(!request)
	{
		ShownGuide() = newbieID; // it was interrupted by a fight, and what waited for something there is over
		// Step numbers are made of the guide and the row counted from 1: guide 12 at curIndex 2 is
		// step 12003. newbieID and curIndex still hold their values from before the hide.
		const auto step = [this] { return FindGuideStep(newbieID * 1000 + curIndex + 1); };
		while(step() && step()->comes) ++curIndex;
		return Row(curIndex) ? RefreshUI() : CloseGuide();
	}
	myAction = request->myAction;
	plotKey = std::to_string(request->plotType) + "_" + std::to_string(request->plotObject);
	if(request->newbieID > 0) return BeginGuide(request->newbieID);
	// A story is told by newbieID 0. With curStepNum at 0 as well, a routine left from a guide
	// finds its number outdated.
	ShownGuide() = newbieID = curStepNum = 0;
	curIndex = -1;
	pointing = nullptr;
	finger->Hide();
	finger->Say("");
	ReadOn();
}

void GuidePanel::OnHide()
{
	StopRoutines();
	HoldCamera(false);
	pointing = nullptr;
	hides.clear();
	ShownGuide() = 0;
	// Emptied before the call, so that it runs once, even if it leads back to this panel. It also
	// runs when the guide is merely interrupted.
	if(const Action then = std::exchange(myAction, {})) then();
	if(newbieID > 0 && curStepNum == 0) AfterGuide(newbieID);
}

void GuidePanel::CloseGuide()
{
	constexpr float oneMoreTap = .6f;
	// Asked before the hide, while the talk may still be on the screen.
	const bool hasSpoken = talkNode->object.IsShown();
	curStepNum = 0;
	UIMgr::HideUI<GuidePanel>();
	Object* const map = hasSpoken ? FindControl("HomePagePanel/mapBtn") : nullptr;
	if(map) Arrives(*map->Parent(), oneMoreTap); // it comes to light where he was tapping
}

// --- Steps ----------------------------------------------------------------------------

const BeginnerGuidance_Data* GuidePanel::Row(int index) const
{
	const auto* const rows = RowsOf(newbieID);
	return rows && index >= 0 && index < int(rows->size()) ? (*rows)[size_t(index)] : nullptr;
}

void GuidePanel::BeginGuide(int id)
{
	ShownGuide() = newbieID = id;
	curIndex = 0;
	// newbieID is set already and CloseGuide puts curStepNum to 0, so OnHide calls AfterGuide for
	// a guide that is past or has no rows too. Its endings therefore have to bear being run again.
	if(!RowsOf(id) || GlobeFunction::IsPast(id)) return CloseGuide();
	const auto& repairs = JsonManager::Get().guideRepair;
	MapManager* const map = MapManager::Instance();
	if(const auto repair = repairs.find(id); map && repair != repairs.end()) map->ShowCampRepair(repair->second);
	RefreshUI();
}

void GuidePanel::RefreshUI()
{
	// The new number comes first: from here on, routines of the former step see that it is over.
	// Row(curIndex) must exist, as it is used below without a test.
	curStepNum = newbieID * 1000 + curIndex + 1;
	Log("...curStepNum............" + std::to_string(curStepNum));
	pointing = nullptr;
	isPressed = false;
	finger->Hide();
	ShowWords(*Row(curIndex));
	Run([this, number = curStepNum] { return PlayStep(number); });
}

void GuidePanel::ShowWords(const BeginnerGuidance_Data& row)
{
	const Plot_Data* const line = row.GuidePlot > 0 ? Plot_Manage::GetDataByID(row.GuidePlot) : nullptr;
	Say(line, true);
	// A spoken line goes before a tip, and a tip of a single character counts as none.
	finger->Say(!line && row.Tips.size() > 1 ? LanguageManager::GetTranstion(row.Tips) : "");
}

Routine GuidePanel::PlayStep(int number)
{
	const BeginnerGuidance_Data& row = *Row(curIndex);
	const GuideStep* const step = FindGuideStep(number);
	if(row.CameraMove > 0)
	{
		// The table counts marks from 1 and FlyTo from 0, so CameraMove 1 flies to mark 0. Such a
		// row ends with the flight, and a step defined for it isn't played.
		co_await Stage::FlyTo(newbieID, row.CameraMove - 1, float(row.MoveTime));
		co_return EndStep(number);
	}
	if(!step) co_return;
	if(step->scene) co_await step->scene(*this);
	// The scene may have taken a while, and the player may have skipped the step meanwhile.
	if(number != curStepNum) co_return;
	const bool isWaiting = step->HasHand() || !step->rings.empty();
	// If the condition is met already, no hand is shown and the wait below ends the step.
	if(isWaiting && !(step->done && step->done())) Point(*step);
	if(!step->done)
	{
		// Without a condition the step ends by itself only if there is nothing to press, look at
		// or read. Otherwise a press or the talk ends it.
		if(!isWaiting && row.GuidePlot <= 0) EndStep(number);
		co_return;
	}
	// While a press is under way the condition doesn't count, so that Press can close its panel
	// first and end the step itself.
	const auto isDone = [this, step, number] { return number != curStepNum || (!isPressed && step->done()); };
	co_await Until(isDone);
	EndStep(number);
}

void GuidePanel::EndStep(int number)
{
	// Press and PlayStep may both end the same step. The first call moves on from 12002 to 12003,
	// and the second, still with 12002, does nothing. In a story there are no steps to end.
	if(number != curStepNum || newbieID == 0) return;
	Report(number);
	++curIndex;
	Row(curIndex) ? RefreshUI() : GotoNextStep();
}

void GuidePanel::GotoNextStep()
{
	enum GuideType
	{
		EventGuide = 2,
		ClosesOnly
	};
	const BeginnerGuidance_Data& first = *Row(0);
	ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// Cleared before any of the ways out, so that a late EndStep with the old number is ignored.
	curStepNum = 0;
	// This type closes without CompleteNewbie and without touching the chapter's curNewbieID.
	if(first.GuideType == ClosesOnly) return CloseGuide();
	if(first.GuideType == EventGuide)
	{
		chapter.CompleteNewbie(newbieID);
		return CloseGuide();
	}
	BetweenGuides(newbieID);
	chapter.curNewbieID = first.NextGuideID;
	// When no rows exist for the next id the line is over. newbieID still names the guide just
	// played, and AfterGuide gets that one.
	if(RowsOf(chapter.curNewbieID)) return BeginGuide(chapter.curNewbieID);
	CloseGuide();
}

// --- The hand -------------------------------------------------------------------------

void GuidePanel::Point(const GuideStep& step)
{
	// The step is kept by address here and in the press callback, so it must stay where it is for
	// as long as it may be pointed at.
	pointing = &step;
	OpenPanelOf(step);
	if(!step.rings.empty()) return finger->ShowRings(step.rings);
	finger->onPress = [this, &step] {
		if(!isPressed) Run([this, &step] { return Press(step); });
	};
	if(const auto button = step.Button()) return finger->PointAt(GuideFinger::On(button));
	if(!step.control.empty()) return finger->PointAt(GuideFinger::On(step.control));
	const auto place = step.place ? step.place : [building = step.building]() -> optional<vec3> {
		const BuildManager* const builds = BuildManager::Instance();
		const vec3* const place = builds ? builds->buildPosDic.Find(building) : nullptr;
		return place ? optional(*place) : std::nullopt;
	};
	// The camera is moved once, at the start; after that the hand follows the place on the screen.
	if(const optional<vec3> point = place()) Stage::BringIntoView(*point);
	finger->PointAt(GuideFinger::OnMap(place));
}

Routine GuidePanel::Press(const GuideStep& step)
{
	constexpr float seen = .2f; // what the press has changed
	const int number = curStepNum;
	isPressed = true;
	// The hide stops this routine, so the index has to move before the act. The next OnShow
	// without a request then goes on with the following row.
	if(step.leaves) ++curIndex; // this panel closes while it acts
	Act(step);
	isPressed = false;
	// A step that stays can be pressed again until its condition is met, so stays needs a done to
	// ask.
	if(step.leaves || (step.stays && !step.done())) co_return;
	isPressed = true;
	finger->Hide();
	if(!step.closes.empty())
	{
		co_await Seconds(seen);
		UIMgr::Hide(step.closes);
	}
	isPressed = false;
	EndStep(number);
}

// Somebody has closed the panel with what is to be pressed: it opens again. What cannot be shown is left out, so that
// nobody is stuck.
void GuidePanel::KeepControlOpen(const GuideStep& step)
{
	constexpr float patience = .7f, longest = 5;
	const float missing = finger->Missing();
	if(missing < patience || isPressed || step.comes) return;
	if(missing < longest) return OpenPanelOf(step);
	// After 5 s the first loss of a step goes back to an earlier one with a hand. Say 5003 is
	// lost: lostStep becomes 5003 and 5002 may play again. If 5003 is then lost once more, it is
	// not sent back again: with a condition its panel is still tried, without one the step is
	// ended.
	if(std::exchange(lostStep, step.step) != step.step && GoBack()) return;
	if(step.done) return OpenPanelOf(step);
	Log(Level::Warning, "tutorial step " + std::to_string(step.step) + ": there is no " + step.control);
	EndStep(step.step);
}

bool GuidePanel::GoBack()
{
	for(int i = curIndex - 1; i >= 0; --i)
		if(const GuideStep* const before = FindGuideStep(newbieID * 1000 + i + 1); before && before->HasHand())
		{
			curIndex = i;
			RefreshUI();
			return true;
		}
	return false;
}

void GuidePanel::Frame(float)
{
	// The control was found after all, so a later loss of the same step may go back again.
	if(pointing && pointing->step == lostStep && finger->IsShown()) lostStep = 0;
	if(pointing) KeepControlOpen(*pointing);
}

// --- Words ----------------------------------------------------------------------------

// Something is to be seen, and somebody will speak of it before anything can be pressed.
bool GuidePanel::SpeaksNext() const
{
	for(int i = curIndex; const BeginnerGuidance_Data* const row = Row(i); ++i)
	{
		if(row->GuidePlot > 0) return true;
		const GuideStep* const step = FindGuideStep(newbieID * 1000 + i + 1);
		if(step && (step->HasHand() || !step->rings.empty())) return false;
	}
	return false;
}

// Whoever speaks stands where the page has its lower buttons, with the skip button beside him.
void GuidePanel::Say(const Plot_Data* line, bool isFirst)
{
	// Also set in silence when speech comes before the next thing to press, so that the lower part
	// of the page doesn't return for a moment between two speakers.
	hides = line || SpeaksNext() ? "bottom" : "";
	UIPanelManager::Instance()->MakeRoom();
	skinBtn->object.Show(line && line->IsCanStep == 1);
	if(!line) return talkNode->Hide();
	talkNode->Say(*line, isFirst);
	vec3 place = skinBtn->object.Position();
	// The sign is set afresh from the absolute value, so repeated calls don't flip it: from 300 or
	// -300, avatar 1 gives 300 and others -300.
	place.x = line->Avatar == 1 ? std::abs(place.x) : -std::abs(place.x);
	skinBtn->object.SetPosition(place);
}

// The dialogue was read to its end.
void GuidePanel::ReadOn()
{
	if(newbieID > 0) return GotoNext();
	const Plot_Data* const line = Line(plotKey, ++curIndex);
	if(!line) return CloseGuide();
	Say(line, curIndex == 0);
}

// Over everything that is only said, to the next thing to see or to do.
void GuidePanel::ClickSkinBtn()
{
	talkNode->StopPrintText();
	if(newbieID == 0) return CloseGuide();
	// The current row is left in any case, then further spoken rows, along with their scenes and
	// flights. From row 0 of two spoken rows and one with a hand, this lands on row 2.
	do ++curIndex;
	while(Row(curIndex) && Row(curIndex)->GuidePlot > 0);
	Row(curIndex) ? RefreshUI() : GotoNextStep();
}

void GuidePanel::ClickBg()
{
	if(!pointing || isPressed) return;
	if(pointing->anywhere || (finger->IsShown() && IsBuildingTapped(*pointing)))
	{
		Run([this] { return Press(*pointing); });
		return;
	}
	// An offer may be declined: a tap elsewhere closes its panel and ends the step without Act.
	if(!pointing->isOffer || !finger->IsShown()) return;
	UIMgr::Hide(pointing->closes);
	EndStep(curStepNum);
}

}
