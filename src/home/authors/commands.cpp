// What the developer panel can do to a chapter and its player. Every press acts at once and is saved with the game.
#include "config/building_tables.h"
#include "config/gift_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/json_manager.h"
#include "config/science_tables.h"
#include "engine/area.h"
#include "engine/assets/asset_manager.h"
#include "engine/game_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/saves/game_path.h"
#include "fight/fight_use_skill.h"
#include "game/game_scene_manager.h"
#include "game/jump_fight.h"
#include "game/panels/shop.h"
#include "game/ui/free_camera_controller.h"
#include "home/authors/debug_manager.h"
#include "home/guide/guide_panel.h"
#include "home/home_page_panel.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/events/seven_days.h"
#include "rules/events/war_order.h"
#include "rules/godguns/save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/item_events.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/scene_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/shop_data.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tasks/task_events.h"
#include "rules/time_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame { namespace {

using Data = PlayerDataManager;
constexpr int AfterTutorial = 15;

ChapterBase& Chapter() { return Data::GetCurChapter(); }
// Dereferences the panel at once, so it may be called only while the panel exists, as it does when
// one of its rows runs a command.
DebugManager& Panel() { return *UIMgr::GetUI<DebugManager>(); }

// --- Tutorial and tasks ---------------------------------------------------------------

void CloseGuides()
{
	Chapter().curNewbieID = AfterTutorial;
	if(GuidePanel* const guide = UIMgr::GetUI<GuidePanel>(); guide && guide->object.IsLive()) guide->CloseGuide();
}

void openButton()
{
	for(const auto& [guide, rows] : JsonManager::Get().chapterGuideDic) Chapter().CompleteNewbie(guide);
	// Comes after the loop, so that AfterTutorial replaces whatever completing the guides left as
	// the current one.
	CloseGuides();
	if(HomePagePanel* const home = UIMgr::GetUI<HomePagePanel>()) home->ShowAllButton();
}

// Unlike openButton, this marks no guide as completed: it only moves the chapter past the current
// one, and it shows the single button of the tasks instead of all.
void guideButton()
{
	CloseGuides();
	if(HomePagePanel* const home = UIMgr::GetUI<HomePagePanel>()) home->ShowNew(FunctionOpen_Enum::FO_task);
	Data::AddItemNum(Item::Glints, 10000);
}

void guideGotoButton()
{
	const optional<double> guide = Panel().ItemID();
	if(!guide || !JsonManager::Get().chapterGuideDic.contains(int(*guide))) return;
	// A guide below 1000 becomes the current one, while the others are marked as completed: 12 is
	// written to curNewbieID, 1003 goes to CompleteNewbie. The panel opens on that guide either
	// way.
	if(*guide < 1000)
		Chapter().curNewbieID = int(*guide);
	else
		Chapter().CompleteNewbie(int(*guide));
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(int(*guide)));
}

void comTaskbtn()
{
	ChapterTaskDataManager::Instance()->CompleteAllTaskByCurChapter();
	Module<TaskEvents>().RemoveTaskItem.Raise(0);
}

// --- Items ----------------------------------------------------------------------------

void itemButton()
{
	const optional<double> item = Panel().ItemID(), amount = Panel().Amount();
	if(!item || !amount) return;
	Data::AddItemNum(int(*item), *amount);
	// The event carries whole numbers: an amount of 2.5 is added as 2.5 but reported as 2.
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::CollectItem, int(*item), int(*amount));
}

// Gives 1e12 of each item up to 7000 and 1e200 of those from 7001 to 10000, leaving out the IDs
// 2001 to 2999 and items with a ResourceType above 0. So 2000 and 3000 get 1e12, 2500 gets
// nothing, and 7001 gets 1e200, far more than a 64-bit integer can hold.
void addAllButton()
{
	constexpr int firstOfModes = 7001, last = 10000, firstIcon = 2001, lastIcon = 2999;
	for(const Item_Data& item : Item_Manage::DataArray())
	{
		const bool isIcon = item.ID >= firstIcon && item.ID <= lastIcon;
		if(item.ID > last || isIcon || item.ResourceType > 0) continue;
		Data::AddItemNum(item.ID, item.ID < firstOfModes ? 1e12 : 1e200);
	}
}

void deleteAllButton()
{
	// Items lie in two stores, the chapter's and the player's. Both are emptied before the event,
	// so that its listeners find the new state.
	Chapter().ItemDic.Clear();
	Data::g_playerData().ItemDic.Clear();
	Module<ItemEvents>().ConsumeDiamondEvent.Raise();
}

// --- The camp -------------------------------------------------------------------------

void buildAll()
{
	// Without a manager nothing is built. Rows that already have build data are skipped, so the
	// buildings that stand are not created twice.
	BuildManager* const builds = BuildManager::Instance();
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(builds && !Data::GetBuildDataByID(row.ID)) builds->CreateNewBuild(row.ID);
}

// Takes one worker for each press, the last in the dictionary: with 5 workers the index is 4. The
// check for an empty dictionary keeps the index from becoming -1.
void deathpeople()
{
	constexpr int starved = 2;
	WorkerManager* const people = WorkerManager::Instance();
	if(people && !people->m_workerDic.Empty())
		people->Death(people->m_workerDic.At(people->m_workerDic.Size() - 1).first, starved);
}

void illBtn()
{
	if(WorkerManager* const people = WorkerManager::Instance()) people->SetWorkerSick();
}

// The period is a template argument, so that each instance is a function without parameters and
// fits into the table of commands below.
template<int period>
void GoTo()
{
	if(TimeManager* const time = TimeManager::Instance()) time->TextSetBehavior(period);
}

template<int halves>
void ChangeSpeed()
{
	constexpr float step = .5f;
	float& speed = SceneDataManager::Instance()->moveSpeed;
	// Moves in steps of 0.5 and never below 0.5: one step up from 1 gives 1.5, and one step down
	// from 0.5 would give 0 but stays at 0.5.
	speed = std::max(speed + halves * step, step);
}

// --- Heroes, fights, research ---------------------------------------------------------

void openScienceButton()
{
	// Writes the records straight into the save, without going through Research, so no price is
	// asked. Each record names just its ID and level; the other fields take their defaults.
	constexpr int level = 10;
	for(const ScienceItemInfoData_Data& row : ScienceItemInfoData_Manage::DataArray())
		Data::scienceSaveData().scienceDic[row.ScienceTypeID].Set(row.ID, {.ID = row.ID, .level = level});
}

// Has nothing to do with sleep: it raises the promotion event for five heroes with level 20, and
// does not change the heroes themselves.
void goSleep1Button()
{
	constexpr int level = 20;
	for(const int hero : {1001, 1002, 1003, 1004, 1005})
		Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::PromoteHero, hero, level);
}

void goSleep2Button()
{
	Module<TaskEvents>().LimitedTaskEvent.Raise(LimitedTaskEnum::VictoryInBattle, 0, 0);
	Data::sevenDaySaveData().AddSevenDayTaskByType(ChapterTaskType::battleSuccess, 1);
}

void ggbtn()
{
	// Can lower the checkpoint as well as raise it. With no number in the field nothing changes.
	if(const optional<double> stage = Panel().Amount()) Data::godGunsSaveData().maxCheckPointID = int(*stage);
}

// With a number, the ranking shows how it stands so many minutes after its opening. Without one it returns to the
// present.
void ActiveRankTestBtn()
{
	ActiveRankData& ranking = Data::logisticsBaseData().activeRankData;
	if(const optional<double> minutes = Panel().Amount())
		ranking.SetTestTime(int(*minutes));
	else
		ranking.isTest = !ranking.isTest;
	LogisticBaseManager::Instance().RefreshRankViewEvent.Raise();
}

void ResetRankBtn()
{
	Data::logisticsBaseData().activeRankData.ResetRank();
	LogisticBaseManager::Instance().RefreshRankViewEvent.Raise();
}

// --- Offers ---------------------------------------------------------------------------

void addMainDirectGiftPackBtn()
{
	// Only rows with ActivityId 0 and an ID below this are added: 1999 is taken, 2000 is not. The
	// panel opens last, when the packs are in place.
	constexpr int firstOfActivities = 2000;
	PayGiftPackData& packs = Data::payGiftPackData();
	for(const DirectGiftPack_Data& row : DirectGiftPack_Manage::DataArray())
		if(row.ActivityId == 0 && row.ID < firstOfActivities) packs.directGiftPackData.AddGiftPackInfo(row.ID);
	packs.InitMultipleChoice();
	packs.InitastralAccumulate();
	packs.InitAccumulate();
	packs.InitEncounter();
	UIMgr::ShowPanel<AccumulatePanel>();
}

void addActiveGiftPackBtn()
{
	// The chapter's ID serves as the activity's ID too, so in a chapter that is no activity the
	// press does nothing.
	const int activity = Data::GetCurChapterID();
	if(!Data::IsActivity(activity)) return;
	for(const DirectGiftPack_Data& row : DirectGiftPack_Manage::DataArray())
		if(row.ActivityId == activity) Data::payGiftPackData().directGiftPackData.AddGiftPackInfo(row.ID);
	UIMgr::ShowPanel<ActivtyBuffGift>(ActivtyBuffGiftViewData(activity));
}

// --- The view -------------------------------------------------------------------------

void languageButton()
{
	constexpr int chinese = 1, english = 2;
	int& language = Data::g_playerData().gameLauguage;
	// Any value other than chinese turns into chinese. The reload follows the write, so that the
	// game comes up again with the new choice.
	language = language == chinese ? english : chinese;
	GameSceneManager::Instance()->ReloadGame();
}

void freePerspectiveBtn()
{
	Camera* const camera = MainCamera();
	Object* const made = camera ? AssetManager::Instance().LoadGameobj("FreeCamera") : nullptr;
	if(!made) return;
	// Hands the made object to the panel, which takes it as its child and destroys it in
	// BringBack, so it need not be freed here.
	Panel().HidePanels(made);
	made->Find<FreeCameraController>()->Init(camera->object);
}

// The F1 key and debugBtn are both tied to IsAuthoring. The panel lists the commands in the order
// given here and labels each with its name, so a new one needs only a line in this table. Go by
// the function, not the name: strikeButton just sets satisfaction to 0.
const Announced authors{{.gameStarts =
                             [] {
	                             if(GameManager::IsAuthoring()) UIPanelManager::Instance()->object.Add<AuthorsKey>();
                             },
    .home = {{.button = "debugBtn",
        .shows = [] { return GameManager::IsAuthoring(); },
        .press = [] { UIMgr::ShowPanel<DebugManager>(); }}},
    .commands = {
        {"openButton", openButton},
        {"guideButton", guideButton},
        {"guideGotoButton", guideGotoButton},
        {"comTaskbtn", comTaskbtn},
        {"itemButton", itemButton},
        {"addAllButton", addAllButton},
        {"deleteAllButton", deleteAllButton},
        {"buildAll", buildAll},
        {"strikeButton", [] { Chapter().satisfaction = 0; }},
        {"strikeEndButton", [] { Chapter().CloseStrike(); }},
        {"deathpeople", deathpeople},
        {"illBtn", illBtn},
        {"goSleepButton", GoTo<1>},
        {"goWorkButton", GoTo<2>},
        {"goEatButton", GoTo<3>},
        {"addSpeedBtn", ChangeSpeed<1>},
        {"subSpeedBtn", ChangeSpeed<-1>},
        {"openScienceButton", openScienceButton},
        {"goSleep1Button", goSleep1Button},
        {"goSleep2Button", goSleep2Button},
        {"addWarOrderExpBtn", [] { Data::warOrderData().AddExp(30); }},
        {"ggbtn", ggbtn},
        {"ActiveRankTestBtn", ActiveRankTestBtn},
        {"ResetRankBtn", ResetRankBtn},
        {"fightSkipButton", [] { FightUseSkill::isFightSkipButton() = true; }},
        {"godGunsButton", [] { JumpFight::JumpFightScene(FightSceneType::godGuns, 1001); }},
        {"ClearAdResident", [] { Data::adData().ClearAdResident(); }},
        {"addMainDirectGiftPackBtn", addMainDirectGiftPackBtn},
        {"addActiveGiftPackBtn", addActiveGiftPackBtn},
        {"clearFreeBoxTimeButton", [] { Data::shopData().openSaveBox.ResetTime(); }},
        {"languageButton", languageButton},
        {"changeBtn1", [] { GameSceneManager::Instance()->ReloadGame(); }},
        {"openDbButton", [] { OpenFolder(GamePath::PlayerDataSavePath()); }},
        {"fpsButton", [] { Panel().SwitchFps(); }},
        {"logViewBtn", [] { Panel().SwitchLog(); }},
        {"uibtn", [] { Panel().HidePanels(nullptr); }},
        {"freePerspectiveBtn", freePerspectiveBtn},
    }}};

}}
