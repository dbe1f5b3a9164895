/*
 * Fills the card of one chapter and passes on the wish to go there. Show opens it with its data,
 * from which OnShow takes the texts, the picture and the state of the button before it places the
 * bubble at its target. The button closes the card and raises ChapterMapEvent; the drive is left
 * to the listener.
 */
#include "camp/chapters/chapter_map_tips.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/bubble.h"
#include "host/files/fields.h"
#include "rules/camp/camp_events.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(
    ChapterMapTips, UIBase, tipText, tipName, chapterIcon, tipObj, tipsDown, CommonPopupCanvasGroup, joinBtn)

void ChapterMapTips::Show(int id, Object& target, bool isMid)
{
	auto* const card = UIMgr::OpenUIAndReturnThis<ChapterMapTips>(ChapterMapTipsData(id, target, isMid));
	if(card && card->CommonPopupCanvasGroup) card->CommonPopupCanvasGroup->alpha = 1;
}

void ChapterMapTips::OnInit()
{
	joinBtn->onPress = [this] { joinCallback(); };
	CloseAtNextPress(*this, tipObj.Get());
}

void ChapterMapTips::OnShow(UIDataBase*)
{
	const auto* const data = Data<ChapterMapTipsData>();
	const Chapter_Data* const chapter = data ? Chapter_Manage::GetDataByID(data->id) : nullptr;
	if(!chapter || !data->targetG) return;
	object.SetIndex(-1);
	tipText->SetAlign(data->isMid ? Align::Centre : Align::Left);
	tipName->Set(LanguageManager::GetTranstion(chapter->ChapterName));
	tipText->Set(LanguageManager::GetTranstion(chapter->ChapterDes));
	chapterIcon->picture =
	    AssetManager::Instance().LoadTexture("chaptericcon", "chapter_icon_" + std::to_string(data->id));
	UpdateBtnStart();
	PlaceBubble(*tipObj, *tipsDown, *data->targetG, tipObj->Child(0)->GetRect()->Size().y);
}

// The camp goes on to the furthest chapter, or back by one.
void ChapterMapTips::UpdateBtnStart()
{
	const int id = Data<ChapterMapTipsData>()->id;
	const bool isHere = id == PlayerDataManager::GetCurChapterID();
	for(int i = 0; i < joinBtn->object.ChildCount(); ++i) joinBtn->object.Child(i)->Show(i == (isHere ? 0 : 1));
	// With 5 as the furthest chapter the button shows for 4, 5 and 6, while 3 can only be read
	// about.
	joinBtn->object.Parent()->Show(id >= PlayerDataManager::GetMaxChapterID() - 1);
}

void ChapterMapTips::joinCallback()
{
	// Taken before the card is hidden, as the id belongs to the card's data.
	const int id = Data<ChapterMapTipsData>()->id;
	UIMgr::HideUI<ChapterMapTips>();
	// In the camp's own chapter the button does no more than close the card.
	if(id != PlayerDataManager::GetCurChapterID()) Module<CampEvents>().ChapterMapEvent.Raise(id);
}

void ChapterMapTips::OnHide() { AssetManager::Instance().UnloadAsset("chaptericcon", false, false); }

}
