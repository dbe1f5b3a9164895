/*
 * Announces the heroes' part of the game in one record: work at the start and in every frame,
 * buttons at home, red dots and a tutorial target. The small functions before it answer its
 * questions from the player's data, and open panels or say why they stay closed. Diary and trials
 * ask for their feature in the locked test and again on the press, so both must name the same one.
 */
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/saves/records.h"
#include "engine/texts/language_manager.h"
#include "game/ui/common_popups.h"
#include "heroes/diary_panel.h"
#include "heroes/hero_challenge_panel.h"
#include "heroes/honor_archive_panel.h"
#include "heroes/science_panel.h"
#include "rules/features.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_challenges.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

// --- The book of heroes and the diary -------------------------------------------------

bool HasArchive() { return !PlayerDataManager::IsHaveNewbie(false) && IsOpen(Feature::Archive); }

// Either source is enough for the one dot on honorArchiveBtn.
bool ArchiveWaits()
{
	const HeroArchiveData& archive = PlayerDataManager::heroArchiveData();
	return archive.BookWaits() || archive.HonorWaits();
}

// Asks whether the diary is in sight, not whether it is open, so the button can show while
// OpenDiary still answers with a message.
bool HasDiary() { return IsInSight(Feature::Diary) && !PlayerDataManager::IsActivity(); }

void OpenDiary()
{
	if(!IsOpen(Feature::Diary)) return UICommonPopup::Show(Words("diary.opens_later"));
	UIMgr::ShowPanel<DiaryPanel>();
}

// --- Trials ---------------------------------------------------------------------------

void OpenTrials()
{
	if(!IsOpen(Feature::Trials)) // the work of the Oil Press opens them
		return UICommonPopup::Show(Words("later.hero_trials", Words("tracks.work_7"), TrialsFrom));
	UIMgr::ShowPanel<HeroChallengeTaskPanel>();
}

bool TrialWaits()
{
	const HeroChallengeTaskManger* const trials = HeroChallengeTaskManger::Instance();
	// Without an instance nothing waits, and a completed task gives no dot until the trials are
	// open.
	return trials && trials->getCompleteTaskNoGet() && IsOpen(Feature::Trials);
}

// --- Research -------------------------------------------------------------------------

// It ends whether or not anybody looks.
void EndResearch()
{
	const bool isShown = UIMgr::GetShowUI<SciencePanel>();
	// The update stands first because it must run in every frame: behind isShown, research would
	// end only with the panel in view.
	if(PlayerDataManager::scienceSaveData().UpdateLevelTimeByUP() && isShown) UIMgr::GetUI<SciencePanel>()->Refresh();
}

// --- Tutorial -------------------------------------------------------------------------

Object* FirstResearch()
{
	// GetUI is asked only after GetShowUI has said yes, so a hidden panel gives the tutorial no
	// target.
	const SciencePanel* const panel = UIMgr::GetShowUI<SciencePanel>() ? UIMgr::GetUI<SciencePanel>() : nullptr;
	return panel ? panel->GuideControl() : nullptr;
}

}

const Announced heroes{{.gameStarts = [] { PlayerDataManager::diaryManageData().Settle(); },
    .everyFrame =
        [] {
	        PlayerDataManager::diaryManageData().Update();
	        EndResearch();
        },
    .home = {{.button = "honorArchiveBtn", .shows = HasArchive, .press = [] { UIMgr::ShowPanel<HonorArchivePanel>(); }},
        {.button = "diarybtn", .shows = HasDiary, .press = OpenDiary, .locked = [] { return !IsOpen(Feature::Diary); }},
        {.button = "heroTrialBtn",
            .shows = HeroChallengeTaskManger::AreHeld,
            .press = OpenTrials,
            .locked = [] { return !IsOpen(Feature::Trials); }}},
    .redDots = {{"scienceBtn", [] { return PlayerDataManager::scienceSaveData().IsCanLevelUP(); }},
        {"honorArchiveBtn", ArchiveWaits},
        {"diarybtn", [] { return IsOpen(Feature::Diary) && DiaryManage::AnythingWaits(); }},
        {"heroTrialBtn", TrialWaits}},
    .fingers = {{1027004, FirstResearch}}}};

}
