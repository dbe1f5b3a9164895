/*
 * Lays out the diaries on boards, with a locked place after the last, and keeps the mark,
 * animation and countdown of the running one current. OnShow gives the books their diaries through
 * Init, which ends in Refresh; Frame refreshes them again only when the running diary changes. A
 * book hides the shelf before it opens its diary.
 */
#include "heroes/diary_book_shelf_panel.h"
#include "config/diary_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/widgets.h"
#include "heroes/diary_panel.h"
#include "host/files/fields.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(
    DiaryBookItem, lockObj, unlockObj, nowDiary, icon, diaryName, fragmentCount, timetxt, openDiaryBtn, bookAni)
HOST_COMPONENT_OF(DiaryBookShelfPanel, UIBase, bookitemlists)

// --- Books ------------------------------------------------------------------------

void DiaryBookItem::Init(int diaryid)
{
	diaryID = diaryid;
	lockObj->Show(diaryID == none);
	unlockObj->Show(diaryID != none);
	if(diaryID == none) return;
	// The row is used without a check, so the id must be in the table.
	const DiaryData_Data& row = *DiaryData_Manage::GetDataByID(diaryID);
	icon->picture = AssetManager::Instance().LoadTexture("diary", row.Icon);
	diaryName->Set(LanguageManager::GetTranstion(row.Name));
	openDiaryBtn->onPress = [diaryid] {
		UIMgr::HideUI<DiaryBookShelfPanel>();
		UIMgr::ShowPanel<DiaryPanel>(DiaryUIData(diaryid));
	};
	Refresh();
}

void DiaryBookItem::Refresh()
{
	// The shelf refreshes its books without asking which have a diary; a place without one has
	// nothing to count.
	if(diaryID == none) return;
	fragmentCount->Set(std::to_string(DiaryManage::GetOwnTotalFragmentCountByDiaryID(diaryID)) + "/" +
	    std::to_string(DiaryManage::GetTotalFragmentCountByDiaryID(diaryID)));
	const DiaryManageData& album = PlayerDataManager::diaryManageData();
	const bool isNow = album.GetDiaryType(diaryID) == DiaryType::Now;
	nowDiary->Show(isNow);
	if(!isNow) return bookAni->Reset();
	bookAni->Play("idle", Loop::Always);
	timetxt->Until(album.playTime);
}

// --- The shelf --------------------------------------------------------------------

void DiaryBookShelfPanel::OnShow(UIDataBase*)
{
	constexpr int onBoard = 2;
	const auto& diaries = DiaryData_Manage::DataArray();
	const int books = int(diaries.size()) + 1;
	// Rounds up: 4 diaries and the extra place make 5 books, so (5 + 1) / 2 gives 3 boards. On the
	// last board, number 4 becomes the locked place and number 5 is hidden.
	FillRows(*bookitemlists, (books + onBoard - 1) / onBoard, [&](Object& board, int index) {
		int number = index * onBoard;
		for(DiaryBookItem* const book : board.FindAll<DiaryBookItem>())
		{
			book->object.Show(number < books);
			if(number < books) book->Init(number < books - 1 ? diaries[size_t(number)].ID : DiaryBookItem::none);
			++number;
		}
	});
}

// One diary follows the other, also while somebody looks at them.
void DiaryBookShelfPanel::Frame(float)
{
	const DiaryManageData& album = PlayerDataManager::diaryManageData();
	// An album at its end counts as 0, so the last diary's book is refreshed too when it stops
	// running.
	const int now = album.isEnd ? 0 : album.nowDiaryID;
	if(std::exchange(running, now) == now) return;
	for(DiaryBookItem* const book : bookitemlists->FindAll<DiaryBookItem>()) book->Refresh();
}

}
