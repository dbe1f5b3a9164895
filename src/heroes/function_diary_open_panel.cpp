/*
 * Announces the diaries with a row of sample rewards, and leads on to DiaryPanel, which opens
 * without a record and so picks the current diary.
 */
#include "heroes/function_diary_open_panel.h"
#include "config/app_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/widgets.h"
#include "heroes/diary_panel.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(FunctionDiaryOpenPanel, UIBase, openDiaryButton, itemImg, itemTxt, diaryName)

void FunctionDiaryOpenPanel::OnInit()
{
	openDiaryButton->onPress = [] {
		UIMgr::HideUI<FunctionDiaryOpenPanel>();
		UIMgr::ShowPanel<DiaryPanel>();
	};
}

void FunctionDiaryOpenPanel::OnShow(UIDataBase*)
{
	// The shorter of the two lists sets the limit. The texts and counts use the same index, so
	// they must reach at least as far.
	for(size_t i = 0; i < std::min(itemImg.size(), AppConst::DiaryNeePlyeritem.size()); ++i)
	{
		itemImg[i]->picture = BigRewardIcon(AppConst::DiaryNeePlyeritem[i]);
		itemTxt[i]->Set(std::to_string(AppConst::DiaryNeePlyeritemCount[i]));
	}
	diaryName->Set(Words("new_diary.title"));
}

}
