/*
 * Runs the two cards around a change of chapter. The summary shows days, people and prize, and its
 * button closes it and starts the closing animation. The other card presents the new chapter; its
 * button clears the view, waits a second and then opens the chapter's guide if it has one. That
 * card hides the world's clouds while it is open, and both its button and its closing bring them
 * back.
 */
#include "camp/chapters/chapter_cards.h"
#include "camp/chapter_end.h"
#include "config/app_const.h"
#include "config/item_tables.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/home.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "map/world/cloud_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ChapterSummaryPanel, UIBase, btnGoto, chapterName, chapterImg, loadImages, censusTexts)
HOST_COMPONENT_OF(
    ChapterSwitchingPanel, UIBase, skeleton, clouds, mid, lands, chapterMs, BtnchangeChapter, rewardImg, placeImg)

namespace {

string Gain(const string& text) { return "<color=gain>" + text + "</color>"; }

Picture PrizeOf(const Chapter_Data& chapter) { return ItemIcon(chapter.ClearResources); }

Picture PlaceOf(int chapter)
{
	return AssetManager::Instance().LoadTexture("chaptericcon", "chapter_icon_" + std::to_string(chapter));
}

void ShowSky()
{
	if(CloudManager* const sky = FindFirst<CloudManager>()) sky->object.Show();
}

}

// --- Summary --------------------------------------------------------------------------

void ChapterSummaryPanel::OnInit()
{
	btnGoto->onPress = [this] { GoToCallback(); };
}

void ChapterSummaryPanel::OnShow(UIDataBase*)
{
	// Without data the card is about the current chapter.
	const auto* const data = Data<ChapterSummaryData>();
	const int id = data ? data->chapterId : PlayerDataManager::GetCurChapterID();
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(id);
	// The lists are used by position: time and prize for the pictures; days, people and thanks for
	// the texts. With fewer entries the card is left unfilled.
	if(!chapter || loadImages.size() < 2 || censusTexts.size() < 3) return;
	AssetManager& assets = AssetManager::Instance();
	const string name = LanguageManager::GetTranstion(chapter->ChapterName);
	const Item_Data* const prize = Item_Manage::GetDataByID(chapter->ClearResources);
	const TimeManager* const time = TimeManager::Instance();
	loadImages[0]->picture = assets.LoadTexture("icon", "img_time");
	loadImages[1]->picture = PrizeOf(*chapter);
	chapterName->Set(name);
	chapterImg->picture = PlaceOf(id);
	btnGoto->object.Find<Text>()->Set(
	    Words(id == AppConst::MaxChapter ? "chapter_end.celebrate" : "general.on_we_go")); // the last camp stays
	censusTexts[0]->Set(Words("chapter_end.days", Gain(std::to_string(time ? time->GetChapterDayNum() : 0))));
	censusTexts[1]->Set(
	    Words("chapter_end.people", Gain(std::to_string(PlayerDataManager::GetCurChapter().addAllPeople))));
	censusTexts[2]->Set(
	    Words("chapter_end.thanks", Gain(prize ? LanguageManager::GetTranstion(prize->Name) : ""), name));
}

void ChapterSummaryPanel::GoToCallback()
{
	// The card closes before the animation begins, which puts a mask over the screen and moves
	// everybody to their places.
	UIMgr::HideUI<ChapterSummaryPanel>();
	if(PlayerDataManager::GetCurChapterID() == 1) NoskLogManager::Instance().ChapterStart(2);
	GlobeFunction::ChapterOverAnim();
}

// Lets go of the group from which PlaceOf took the picture.
void ChapterSummaryPanel::OnHide() { AssetManager::Instance().UnloadAsset("chaptericcon", false, false); }

// --- A new chapter --------------------------------------------------------------------

void ChapterSwitchingPanel::OnInit()
{
	BtnchangeChapter->onPress = [this] { ChapterCallback(); };
}

void ChapterSwitchingPanel::OnShow(UIDataBase*)
{
	// These four lines undo what ChapterCallback did to the card, so that it can be shown again.
	skeleton->Reset();
	clouds->Show();
	mid->Show();
	BtnchangeChapter->usable = true;
	const int id = Data<ChapterChangeData>() ? Data<ChapterChangeData>()->curChapterID : 0;
	const Chapter_Data *const chapter = Chapter_Manage::GetDataByID(id),
	                          *const last = Chapter_Manage::GetDataByID(id - 1);
	// Both rows are needed: for chapter 3 the card shows the name and place of 3, but the prize
	// for finishing 2. Without data the id is 0. If either row is missing, the card logs it and
	// returns before it hides the sky.
	if(!chapter || !last) return Log(Level::Error, "chapterData == " + std::to_string(id));
	chapterMs->Set(LanguageManager::GetTranstion(chapter->ChapterName));
	rewardImg->picture = PrizeOf(*last);
	placeImg->picture = PlaceOf(id);
	ShowLand(id);
	if(CloudManager* const sky = CloudManager::Instance()) sky->object.Hide();
}

// As the map of the road has it. The haze, too, has something of its colour.
void ChapterSwitchingPanel::ShowLand(int chapter)
{
	constexpr vec4 grey(.73f, .77f, .76f, 1);
	// Chapters count from 1 and children from 0, so chapter 3 shows child 2 and hides the others.
	for(int i = 0; i < lands->ChildCount(); ++i) lands->Child(i)->Show(i == chapter - 1);
	const Object* const land = lands->Child(chapter - 1);
	if(!land) return;
	// The haze takes 60 percent of the land's colour, and the light parts go another 22 percent
	// towards white. A land with red .33 gives .73 * .4 + .33 * .6 = .49 for the haze, and .49 *
	// .78 + .22 = about .60 for the light.
	const vec4 haze = glm::mix(grey, land->Find<Image>()->colour, .6f), light = glm::mix(haze, vec4(1), .22f);
	for(Image* const part : skeleton->object.FindAll<Image>())
		part->colour = part->object.Parent()->name == "light" ? light : haze;
}

void ChapterSwitchingPanel::ChapterCallback()
{
	// Switched off at once, so that a second press during the wait does not start BeginChapter
	// twice.
	BtnchangeChapter->usable = false;
	skeleton->Play("idle");
	clouds->Hide();
	mid->Hide();
	ShowSky();
	After(1, [this] { BeginChapter(); });
	if(PlayerDataManager::GetCurChapterID() == 2) NoskLogManager::Instance().ChapterStart(5);
}

void ChapterSwitchingPanel::BeginChapter()
{
	if(!UIMgr::GetShowUI<ChapterSwitchingPanel>()) return; // the player is elsewhere by now
	UIMgr::HideUI<ChapterSwitchingPanel>();
	const int guide = PlayerDataManager::GetCurChapter().curNewbieID;
	// A chapter whose current step has no entry here simply begins without a guide.
	if(!JsonManager::Get().chapterGuideDic.contains(guide)) return;
	if(PlayerDataManager::GetCurChapterID() == 2) NoskLogManager::Instance().ChapterStart(6);
	UIMgr::ShowPanel<GuidePanel>(GuidePanelData(guide));
}

// Brings the sky back also when the card is closed without a press on its button.
void ChapterSwitchingPanel::OnHide() { ShowSky(); }

}
