/*
 * Tells the engine what the camp adds to the common screens: what a tap on a building does, which
 * alarm buttons stand on the home page, and where a tutorial finger can point. All of it hangs in
 * one constant table of functions. For an alarm, one function says whether it shows, one what it
 * tells and one what a press opens. They keep no state and read the current chapter at each call.
 */
#include "engine/area.h"
#include "camp/build_panels.h"
#include "camp/buildings/bonfire_cells.h"
#include "camp/people/worker_manager_panel.h"
#include "camp/task_way.h"
#include "camp/tutorial_gates.h"
#include "config/haze_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/panels/camp.h"
#include "map/buildings/click_build_id.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

void OpenBuilding(Object& building)
{
	// A tapped object without a ClickBuildID is passed over silently.
	if(const ClickBuildID* const click = building.Get<ClickBuildID>()) GlobeFunction::ClickBuild(click->BuildID);
}

// Of a workshop that stands empty.
Object* AddButton()
{
	// The panel may exist without being shown, so both are asked; otherwise there is no button to
	// point at and the answer is null.
	const WorkerManagerPanel* const panel = UIMgr::GetUI<WorkerManagerPanel>();
	return panel && UIMgr::GetShowUI<WorkerManagerPanel>() ? panel->SetPanel().ShowAddButton() : nullptr;
}

// --- Alarms on the home page --------------------------------------------------------

string With(const string& words, int secondsLeft) { return words + "\n" + SpanText(secondsLeft); }

bool IsStrike() { return PlayerDataManager::GetCurChapter().isStrike; }

string TellStrike()
{
	const DateTime end = PlayerDataManager::GetCurChapter().strikeTime;
	return With(Words("state.on_strike"), TimeHelp::SecondsUntil(end));
}

// Before the first great cloud there is a warning.
bool IsCloud()
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// Chapters below RampantHaze never show this alarm, whatever their flags say.
	if(PlayerDataManager::GetCurChapterID() < AppConst::RampantHaze) return false;
	return chapter.poisonCloud ||
	    (!chapter.newbieDic.Has(int(GuideID_Enum::GE_PoisonCloud)) && GlobeFunction::GetPoisonCloudGuide());
}

string TellCloud()
{
	// The same counter goes under both texts, so the words alone tell whether the cloud is coming
	// or here. The cast drops the fraction: 59.9 is told as 59.
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	return With(chapter.poisonCloud ? Words("general.soot_cloud_is_here") : Words("soot_cloud.coming"),
	    int(chapter.poisonOpenTime));
}

}

const Announced camp{{.taps = {{TagType::Build, OpenBuilding}},
    .home = {{.button = "strikeBtn",
                 .shows = IsStrike,
                 .press = [] { UIMgr::ShowPanel<StrikePanel>(); },
                 .tells = TellStrike},
        {.button = "poisonTipsBtn",
            .shows = IsCloud,
            .press = [] { UIMgr::ShowPanel<PoisonCloudPanel>(); },
            .tells = TellCloud},
        {.button = "lampOutBtn",
            .shows = IsLampOut,
            .press = GoToLamp,
            .tells = [] { return Words("news.lamp_out"); }}},
    .fingers = {{1026005, AddButton}}}};

}
