/*
 * Runs the player's main screen over the camp. OnInit wires the buttons and listeners, OnShow
 * clears what is left of the last showing, and Frame then reads the camp's numbers anew and writes
 * them into texts and bars. A slower beat of one second asks the other areas about their buttons,
 * locks and dots. Which buttons show follows from the chapter, a running story and a guide, which
 * ShowButtons weighs together. News wait in a queue that one routine, PlayTips, tells one after
 * the other.
 */
#include "home/home_page_panel.h"
#include "camp/build_panels.h"
#include "camp/people_status.h"
#include "config/app_const.h"
#include "config/haze_const.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "engine/area.h"
#include "engine/game_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "home/guide/guide_panel.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/buildings/build_manager.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/worker_save_base.h"
#include "rules/day_events.h"
#include "rules/features.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/scene_data_manager.h"
#include "rules/screen_events.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/time_manager.h"
#include "survivors/wasteland/waste_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(HomePagePanel, UIBase, diamondText, woodText, woodTimeText, pmText, satisfactionNumTxt, sleepTimeText,
    workDesTxt, populationText, workerNumText, woodImg, pmAniProgress, satisfactionProgress, sleepLoad, workIcon,
    populationLoad, satisfactionObj, workerTip, workerTip2, goldBtn, pmBtn, clockPlate, sleepBtn, fuelBtn,
    populationBtn, taskBtn, statisticsBtn, mapBtn, setUpBtn, heroBtn, heroUnlockTipBtn, shopBtn, scienceBtn, taskQuan,
    taskTip, leftBottom, Bottom, rightBottom, rightUp, guideTaskPos, guideHeroPos, taskNumText, survivorNode,
    survivorTips, survivorText)

namespace {

PlayerData& Player() { return PlayerDataManager::g_playerData(); }
ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

}

// --- Buttons ----------------------------------------------------------------------

vector<HomePagePanel::Entry> HomePagePanel::Entries() const
{
	return {{taskBtn, "ChapterTaskPanel"}, {statisticsBtn, "StatisticsPanel"}, {setUpBtn, "SettingPanel"},
	    {sleepBtn, "TimePanel"}, {clockPlate, "TimePanel"}, {populationBtn, "WorkerManagerPanel"},
	    {heroBtn, "HeroCardPanel"}, {shopBtn, "ShopPanel"}, {pmBtn, "PoisonHighPanel"}, {scienceBtn, "SciencePanel"}};
}

void HomePagePanel::WireButtons()
{
	// The name is copied into the handler because the entries go away with this loop, long before
	// anybody presses.
	for(const Entry& entry : Entries()) entry.button->onPress = [panel = entry.panel] { UIMgr::Show(panel, {}); };
	goldBtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(true)); };
	fuelBtn->onPress = [] { GlobeFunction::ClickBuild(Lampwagon); };
	heroUnlockTipBtn->onPress = [] { UICommonPopup::Show(Words("general.heroes_join_later")); };
	// The question is asked at the press, not here, so the button leads to the fights as soon as
	// they are open.
	mapBtn->onPress = [] { UIMgr::Show(IsOpen(Feature::Fights) ? "CheckPointUI" : "ChapterMapPanel", {}); };
}

// --- Buttons of other areas ---------------------------------------------------------

void HomePagePanel::WireAreas()
{
	for(const GameArea& area : Areas())
		for(const GameArea::HomeEntry& entry : area.home)
		{
			Object* const button = object.FindBelow(entry.button);
			// A missing button is only logged, and the others are still wired. An entry without
			// `press` leaves the button's handler as it was.
			if(!button) Log(Level::Error, "the home page has no " + string(entry.button));
			if(button && entry.press) button->Get<Button>()->onPress = entry.press;
		}
	// The beat follows the real clock, so it does not depend on the game's time. The fuel's
	// balance is worked out here once a second and kept in `isFuelFalling` for UpdateWood, which
	// runs each frame.
	Every(
	    0, 1,
	    [this] {
		    ShowAreas();
		    const int fuel = BurningFuel().item;
		    isFuelFalling =
		        PlayerDataManager::ItemProduct(fuel, false, false) < PlayerDataManager::ItemConsumeNum(fuel);
	    },
	    Clock::Real);
}

void HomePagePanel::ShowAreas()
{
	// This reads `leftBottom`, so whoever shows or hides that bar must do it before calling here,
	// as ShowButtons does.
	rightUp->Show(leftBottom->IsShown() && PlayerDataManager::GetCurChapterID() == Player().maxChapterID);
	const auto partOf = [this](string_view button, string_view part) {
		Object* const found = object.FindBelow(button);
		return found && !part.empty() ? found->FindBelow(part) : found;
	};
	std::unordered_map<Object*, bool> dots; // several areas may have news behind one button
	for(const GameArea& area : Areas())
	{
		for(const GameArea::HomeEntry& entry : area.home)
		{
			// Without a condition an entry counts as shown, and its button's visibility is left
			// alone. When a condition says no, the words and the lock are skipped too.
			const bool shows = !entry.shows || entry.shows();
			if(Object* const button = partOf(entry.button, ""); button && entry.shows) button->Show(shows);
			if(!shows) continue;
			if(Object* const words = partOf(entry.button, "tells"); words && entry.tells)
				words->Get<Text>()->Set(entry.tells());
			if(Object* const lock = partOf(entry.button, "lock"); lock && entry.locked) lock->Show(entry.locked());
		}
		for(const GameArea::RedDot& news : area.redDots)
			if(Object* const dot = partOf(news.entry, "red")) dots[dot] |= news.waits();
	}
	// The dots are set only after all areas have spoken. If each set its own at once, an area
	// without news would put out a dot that another had just lit.
	for(const auto& [dot, isShown] : dots) dot->Show(isShown);
}

// How many tasks can be claimed. When all are, a dot leads to the next chapter until somebody has looked.
void HomePagePanel::ShowTaskBadge()
{
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	if(!tasks || PlayerDataManager::IsActivity()) return taskTip->Hide();
	const int complete = tasks->getComTaskNum();
	const bool canGoOn = PlayerDataManager::GetCurChapterID() < AppConst::MaxChapter && !tasks->redTipIsShow;
	taskTip->Show(tasks->IsAllTaskCom() ? canGoOn : complete > 0);
	// With 3 tasks to claim the badge says "3". With none it says "!", which is seen only when all
	// tasks are done and the next chapter is still to be looked at.
	taskNumText->Set(complete > 0 ? std::to_string(complete) : "!");
}

Object* HomePagePanel::PlaceOf(FunctionOpen_Enum what) const
{
	using enum FunctionOpen_Enum;
	switch(what)
	{
	case FO_task: return guideTaskPos.Get();
	case FO_hero: return guideHeroPos.Get();
	case FO_heroChallenge: return object.FindBelow("heroTrialBtn");
	case FO_sevenDay: return object.FindBelow("celebrationBtn");
	}
	return nullptr;
}

void HomePagePanel::ShowNew(FunctionOpen_Enum what)
{
	if(what == FunctionOpen_Enum::FO_task)
	{
		// ShowButtons hides both the bar and the button while a story is told, so both must be
		// brought back here.
		rightBottom->Show();
		taskBtn->object.Show();
	}
	else if(what == FunctionOpen_Enum::FO_hero)
	{
		heroBtn->object.Show();
		SetHeroBtnState(true);
	}
	else
		ShowAreas();
}

// --- What shows when ------------------------------------------------------------------

void HomePagePanel::SetHeroBtnState(bool isEnable)
{
	heroBtn->usable = isEnable;
	heroBtn->object.Get<Image>()->grey = !isEnable;
	heroUnlockTipBtn->object.Show(!isEnable);
}

void HomePagePanel::ShowAllButton()
{
	for(const Ref<Button>& button : {taskBtn, shopBtn, heroBtn, mapBtn}) button->object.Show();
	SetHeroBtnState(true);
}

void HomePagePanel::ShowButtons()
{
	const bool isOld = PlayerDataManager::GetCurChapterID() < Player().maxChapterID; // a chapter that is played again
	const bool isOpening = PlayerDataManager::IsHaveNewbie(false); // a story is told, and no button answers
	const SceneDataManager* const scene = SceneDataManager::Instance();
	const bool isGuided = scene && scene->isHaveGuide;

	taskBtn->object.Show(!isOld && !isOpening);
	shopBtn->object.Show(!isOld);
	heroBtn->object.Show(!isOld);
	mapBtn->object.Show();
	scienceBtn->object.Show(IsOpen(Feature::Research) && !isOpening);
	SetHeroBtnState(!isOld && !isGuided && IsOpen(Feature::Heroes));
	for(const Ref<Object>& bar : {Bottom, rightBottom}) bar->Show(!isOpening && !isGuided);
	leftBottom->Show(!isOpening);
	ShowAreas();
}

// --- Opening and every frame ------------------------------------------------------

void HomePagePanel::OnInit()
{
	WireButtons();
	Keep(Module<DayEvents>().ChangeTimeType.Listen([this](int, int next) { UpdateSleepIcon(next); }));
	Keep(Module<CampEvents>().HazeChangeEvent.Listen([this](float, float to) { UpdatePmNum(to); }));
	Keep(Module<CampEvents>().ClickWasteEvent.Listen([this] {
		taskQuan->Hide();
		checkCD = 0;
	}));
	Keep(Module<ScreenEvents>().HomeTips.Listen([this](const string& text) { ShowTips(text); }));
	Keep(Arrivals::Landed().Listen([this](int item) { Receive(item); }));
	taskQuan->Hide();
	WireAreas();
}

void HomePagePanel::OnShow(UIDataBase*)
{
	survivorNode->Hide();
	showTipsList.clear();
	tipsIsShow = false;
	// UpdateTopNum writes the true haze only when no change is running. One left over from the
	// last showing would hold it back, so it ends before that call.
	hazeChange.Kill();
	glints.Reset();
	fuel.Reset();
	UpdateTopNum(0);
	if(const TimeManager* const time = TimeManager::Instance()) UpdateSleepIcon(time->behaviorType);
	satisfactionObj->Show(IsOpen(Feature::Strikes));
	ShowButtons();
	HideTop(PlayerDataManager::IsHaveNewbie(false));
}

void HomePagePanel::HideTop(bool isHidden)
{
	isFilm = isHidden;
	Group& top = *topBar->Get<Group>();
	top.input = !isHidden;
	// Going out is immediate, so the fade of .4 seconds is seen only on the way back. Input
	// changes at once in both directions.
	if(isHidden) top.alpha = 0;
	To(*topBar, property::Alpha, isHidden ? 0.f : 1.f, .4f);
}

// The opening of a chapter has the whole picture, until the player is to do something.
void HomePagePanel::EndFilm()
{
	const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
	if(!PlayerDataManager::IsHaveNewbie(false) || (guide && guide->IsPointing())) HideTop(false);
}

// The first chapter's opening brings the buttons one by one.
void HomePagePanel::Refresh()
{
	// ShowButtons would set them all by its own rules and undo what ShowNew has brought so far.
	if(!PlayerDataManager::IsHaveNewbie(true)) ShowButtons();
}

void HomePagePanel::Frame(float dt)
{
	if(isFilm) EndFilm();
	UpdateTopNum(dt);
	ShowTaskBadge();
	StepTaskRing(dt);
	constexpr int HeroBox = 100028;
	if(GameManager::IsAuthoring() && KeyDown(Key::A)) GlobeFunction::OpenReward({{HeroBox, 5.}}, OpenType::DataAndView);
}

// --- The camp's state -------------------------------------------------------------

void HomePagePanel::UpdateTopNum(float dt)
{
	const MapManager* const map = MapManager::Instance();
	// While the haze changes, that change writes the number itself. Writing the true value here as
	// well would make it jump between the two.
	if(!hazeChange.Running()) ShowHaze(map ? float(map->hazeValue) : 0);
	UpdateSleep();
	diamondText->Set(GlobeFunction::NumberExtension(std::floor(glints.Step(Item::Glints, dt)), 2));
	UpdateWood(dt);
	updateWorkerTip();
	UpdateSatisfaction();
}

void HomePagePanel::UpdateSleep()
{
	const TimeManager* const time = TimeManager::Instance();
	if(!time) return;
	sleepTimeText->Set(time->timeStr);
	sleepLoad->fill = time->localBehaviorLoading();
}

void HomePagePanel::UpdateSleepIcon(int period)
{
	const Picture picture = PeriodIcon(period);
	// A period without a picture is logged, and the old icon and words stay. Periods count from 1,
	// so 2 picks "day.work" below.
	if(!picture) return Log("UpdateSleepIcon=>" + std::to_string(period));
	workIcon->picture = picture;
	constexpr const char* words[]{"day.sleep", "day.work", "day.meal"};
	workDesTxt->SetWords(words[period - 1]);
}

// Where a thing is kept jumps when it arrives.
void HomePagePanel::Receive(int item)
{
	constexpr float size = 1.25f, seconds = .3f;
	Object& place = item == Item::Glints ? goldBtn->object
	    : item == BurningFuel().item     ? *woodImg->object.Parent()
	                                     : statisticsBtn->object;
	place.SetScale(vec3(size));
	To(place, property::Scale, vec3(1), seconds);
}

// The Lampwagon's fuel, and how fast it burns.
void HomePagePanel::UpdateWood(float dt)
{
	const BuildSaveBase* const car = PlayerDataManager::GetBuildDataByID(Lampwagon);
	// Rows are keyed by building and level together, as number times 1000 plus level, so an
	// upgrade can change the fuel that is shown. Without the car or such a row, the old texts
	// stay.
	const Radarcar_Data* const row = car ? Radarcar_Manage::GetDataByID(Lampwagon * 1000 + car->buildLv) : nullptr;
	if(!row) return;
	ShowItemIcon(*woodImg, row->ConsumeId);
	woodText->Set(GlobeFunction::IsInfiniteItemId(row->ConsumeId)
	        ? Words("general.unlimited")
	        : GlobeFunction::NumberExtension(std::floor(fuel.Step(row->ConsumeId, dt)), 2));
	// The rate is turned from seconds to minutes: .05 a second shows as 3 a minute. At 0 the line
	// is hidden.
	const double burns = BurningFuel().eachSecond * 60;
	woodTimeText->object.Show(burns > 0);
	const string pace = GlobeFunction::StockNumber(std::round(burns)) + "/" + Words("general.minutes");
	woodTimeText->Set(isFuelFalling ? Coloured(pace, false) : pace);
}

void HomePagePanel::updateWorkerTip()
{
	const int people = Chapter().toolPeople, beds = buildDataHandle::Instance().peopleMax();
	// A building number above 0 means that the person has work. With 10 people of whom 4 have it,
	// the text is "4/10" and the bar stands at .4. With nobody in the camp the bar is set to 0 and
	// nothing is divided.
	const auto works =
	    std::ranges::count_if(Chapter().peopleDic, [](const auto& person) { return person.second.buildID > 0; });
	workerNumText->Set(std::to_string(people) + "/" + std::to_string(beds));
	populationText->Set(std::to_string(works) + "/" + std::to_string(people));
	populationLoad->fill = people ? float(works) / float(people) : 0;
	const bool isFree = GlobeFunction::FreeRed();
	workerTip->Show(isFree);
	workerTip2->Show(!isFree && GlobeFunction::SurvivorNoNormal());
}

void HomePagePanel::UpdateSatisfaction()
{
	if(!satisfactionObj->IsShown()) return;
	const double satisfaction = Chapter().GetSatisfaction();
	satisfactionNumTxt->Set(std::to_string(int(satisfaction)));
	satisfactionProgress->fill = float(satisfaction / AppConst::Satisfaction);
}

void HomePagePanel::ShowHaze(float haze)
{
	// The number is kept after the cut at 0, because UpdatePmNum starts its next change from it.
	shownHaze = std::max(haze, 0.f);
	pmAniProgress->fill = shownHaze / float(AppConst::ZeroHealthHaze);
	pmAniProgress->picture = StylePicture(shownHaze >= AppConst::DangerousHealthHaze ? "hazeFillBad" : "hazeFill");
	pmText->Set(std::to_string(int(shownHaze)));
}

// The number goes along while the lamp drives the haze away.
void HomePagePanel::UpdatePmNum(float to)
{
	constexpr float seconds = 2.6f;
	hazeChange.Kill();
	const auto haze = Custom<float>([this] { return shownHaze; }, [this](const float& haze) { ShowHaze(haze); });
	// The change starts from the number shown at this moment, so one that breaks into another goes
	// on from there without a jump.
	hazeChange = To(object, haze, std::max(to, 0.f), seconds).Eased(Ease::QuadInOut);
}

// After some seconds of calm a ring leads the eye to the tasks.
void HomePagePanel::StepTaskRing(float dt)
{
	constexpr float calm = 5;
	const bool mayShow = taskBtn->object.IsLive() && (Player().maxChapterID <= 2 || Chapter().taskRewardNum <= 9);
	const WasteManager* const waste = WasteManager::Instance();
	if(!mayShow || GlobeFunction::IsHaveUI() || (waste && waste->isCleaning))
	{
		// An interruption costs the whole wait: after 4 seconds of calm and then an open panel,
		// the full 5 are needed again.
		taskQuan->Hide();
		checkCD = 0;
		return;
	}
	// The order matters: while the ring shows, the `||` stops before any time is added, so the
	// count stays at 0 until the ring is hidden.
	if(taskQuan->IsShown() || (checkCD += dt) < calm) return;
	taskQuan->Show();
	checkCD = 0;
}

// --- Bars and news ----------------------------------------------------------------

void HomePagePanel::BottomMoveUp()
{
	Bottom->Show();
	Bottom->SetPosition({0, -500, 0});
	To(*Bottom, property::Position, vec3(0), 1);
}

// What happens elsewhere is no news at home.
void HomePagePanel::ShowTips(const string& text)
{
	if(!object.IsLive()) return;
	showTipsList.push_back(text);
	// One routine tells the whole queue. A text that comes while it runs is only added, and the
	// loop there finds it.
	if(!tipsIsShow) Run([this] { return PlayTips(); });
}

// Where news come, whoever speaks stands; pages, cards and sheets lie above them or dim them.
bool HomePagePanel::CoversNews() const
{
	const GuidePanel* const guide = UIMgr::GetUI<GuidePanel>();
	const auto covers = [](const auto& showing) {
		// Levels from View up to, but not including, Guide cover the news. The guide is asked
		// separately, as it is in the way only while it speaks.
		return showing.second && showing.second->uiLevel >= UILevel::View && showing.second->uiLevel < UILevel::Guide;
	};
	return (guide && guide->IsSpeaking()) || std::ranges::any_of(UIPanelManager::Instance()->GetShowingUIDic(), covers);
}

// They are told when nothing covers them, and one that was covered just once more.
Routine HomePagePanel::PlayTips()
{
	constexpr double readable = 1.7; // seconds
	constexpr float widest = 630; // up to the buttons on the other side
	tipsIsShow = true;
	const vec3 home(0), out(-survivorTips->GetRect()->Size().x - 200, 0, 0);
	bool comesAgain = false;
	while(!showTipsList.empty())
	{
		co_await Until([this] { return !CoversNews(); });
		survivorText->Set(showTipsList.front());
		// The box fits its text with 2 to spare, up to the limit: a text that wants 500 gets 502,
		// and one that wants 900 is held at 630.
		survivorText->object.GetRect()->SetSize({std::min(survivorText->Wanted().x + 2, widest), 0});
		survivorTips->SetPosition(out);
		survivorNode->Show();
		To(*survivorTips, property::Position, home, 0.25f).Eased(Ease::BackOut);
		const double until = Time::Now() + readable;
		co_await Until([=, this] { return CoversNews() || Time::Now() >= until; });
		const bool isCovered = CoversNews();
		// The first time a tip is covered this turns true, and the tip stays at the front of the
		// queue. Covered again, it turns false and the tip goes, so it cannot hold up the rest for
		// good. A tip told in full gives false as well, and the next one starts afresh.
		comesAgain = isCovered && !comesAgain;
		if(!comesAgain) showTipsList.pop_front();
		if(!isCovered)
		{
			To(*survivorTips, property::Position, out, 0.2f).Eased(Ease::QuadIn);
			// The wait is a little longer than the slide of .2 seconds, so the tip is out before
			// its node is hidden. A covered tip skips the slide and vanishes at once.
			co_await Seconds(0.25f);
		}
		survivorNode->Hide();
	}
	survivorTips->SetPosition(home);
	tipsIsShow = false;
}

}
