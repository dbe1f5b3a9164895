/*
 * Shows a diary as an album of pages with its overall progress and a box reward. OnShow settles
 * which diary is meant, fills the page items and the box, calls Refresh and then starts the
 * opening animation. Refresh redraws everything that depends on progress, and runs again after the
 * box is taken or when DiaryPagePanel changes something. Each page item keeps its own page ID and
 * opens DiaryPagePanel with it.
 */
#include "heroes/diary_panel.h"
#include "config/diary_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/reward_grant.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "heroes/diary_book_shelf_panel.h"
#include "heroes/diary_exchange_ui.h"
#include "heroes/diary_page_panel.h"
#include "host/files/fields.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(DiaryPageItem, red, diaryPageName, fragmentCount, rewarNumtxt, loghtFragmentCount, lockImage, noLightObj,
    gou, unLockImage, fragmentProgress, rewarItem, openPagePanelbtn)
HOST_COMPONENT_OF(DiaryPanel, UIBase, box1Red, bookShelfBtn, exchangeBtn, shopBtn, box1btn, diaryTitletxt,
    fragmentCount, progresstxt1, progresstxt2, box1Numtxt, box1Icon, illustration, fragmentProgress, diaryPageList,
    progressImg1, progressImg2, Mid, box1obj, receivebox1, openEffect, exchangeUI, bookAni, coverAni)

namespace {

string Of(int part, int whole) { return std::to_string(part) + "/" + std::to_string(whole); }
Picture Drawing(const string& name) { return AssetManager::Instance().LoadTexture("diary", name); }

}

// --- Pages ------------------------------------------------------------------------

void DiaryPageItem::Init(int diaryPageid)
{
	diaryPageID = diaryPageid;
	const DiaryPageData_Data& row = *DiaryPageData_Manage::GetDataByID(diaryPageID);
	diaryPageName->Set(Words("diary.page", diaryPageID % 100));
	unLockImage->picture = Drawing(row.DiaryPageIcon);
	rewarNumtxt->Set(std::to_string(row.RewardNum));
	rewarItem->picture = BigRewardIcon(row.RewardId);
	// The ID is captured by value, and a later Init replaces the handler, so a press opens the
	// page that the item was last filled with.
	openPagePanelbtn->onPress = [diaryPageid] { UIMgr::ShowPanel<DiaryPagePanel>(DiaryPageUIData(diaryPageid)); };
}

void DiaryPageItem::Refresh()
{
	const int count = DiaryPageData_Manage::GetDataByID(diaryPageID)->FragmentCount;
	const int lit = DiaryManage::GetOwnTotalLightFragmentCountByDiaryPageID(diaryPageID);
	// This number is asked for separately and isn't count minus lit. With 6 fragments, 4 lit and 1
	// unlit, the item shows "4/6" and a mark with 1.
	const int unlit = DiaryManage::GetOwnTotalNoLightFragmentCountByDiaryPageID(diaryPageID);
	loghtFragmentCount->Set(Of(lit, count));
	fragmentProgress->fill = float(lit) / float(count);
	noLightObj->Show(unlit != 0);
	fragmentCount->Set(std::to_string(unlit));
	// The two pictures have opposite conditions, so exactly one of them is visible.
	lockImage->Show(lit < count);
	unLockImage->object.Show(lit >= count);
	gou->Show(DiaryManage::IsReceiveRewardByDiaryPageID(diaryPageID));
	red->Show(DiaryManage::IsCanReceiveRewardByDiaryPageID(diaryPageID));
}

// --- The album --------------------------------------------------------------------

void DiaryPanel::OnInit()
{
	bookShelfBtn->onPress = [] { UIMgr::ShowPanel<DiaryBookShelfPanel>(); };
	// The diary is read when the button is pressed, so the handler set once here follows later
	// changes of diaryID.
	exchangeBtn->onPress = [this] { exchangeUI->Init(diaryID); };
	HasWindow(exchangeUI->object, *exchangeUI->object.FindBelow("closeBtn")->Get<Button>());
	shopBtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Diary)); };
	box1btn->onPress = [this] { OpenBox1(); };
}

void DiaryPanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<DiaryUIData>();
	// A record with ID 0 counts as no record, and both fall back on the player's current diary.
	diaryID = data && data->diaryID ? data->diaryID : PlayerDataManager::diaryManageData().nowDiaryID;
	const DiaryData_Data* const row = DiaryData_Manage::GetDataByID(diaryID);
	if(!row) return;
	diaryTitletxt->Set(LanguageManager::GetTranstion(row->Name));
	illustration->picture = Drawing(row->Illustration);
	for(int i = 0; i < int(diaryPageList.size()); ++i)
	{
		diaryPageList[size_t(i)]->object.Show(i < row->PageCount);
		// Page IDs are built from the diary ID and a two-digit position from 1: diary 3 has pages
		// 301, 302 and so on. DiaryPagePanel takes them apart the same way.
		if(i < row->PageCount) diaryPageList[size_t(i)]->Init(diaryID * 100 + i + 1);
	}
	box1obj->Show(row->FragmentBox2 == 0);
	box1Icon->picture = BigRewardIcon(row->FragmentBox1);
	box1Numtxt->Set(std::to_string(row->RewardNum1));
	// The exchange window may still be open from an earlier showing.
	exchangeUI->object.Hide();
	Refresh();
	// An OpenBook left from a previous showing would otherwise go on and reveal Mid in the middle
	// of the new animation.
	StopRoutines();
	Run([this] { return OpenBook(); });
}

Routine DiaryPanel::OpenBook()
{
	// The contents are already filled but stay hidden while the book opens: the effect appears
	// after 0.2 seconds and Mid after 1.7 in all.
	Mid->Hide();
	openEffect->Hide();
	coverAni->SetSkin("book_" + std::to_string(diaryID));
	for(const Ref<Clips>& part : {bookAni, coverAni}) part->Play("open", Loop::Once);
	co_await Seconds(0.2f);
	openEffect->Show();
	co_await Seconds(1.5f);
	Mid->Show();
}

void DiaryPanel::Refresh()
{
	const DiaryData_Data* const row = DiaryData_Manage::GetDataByID(diaryID);
	if(!row) return;
	const int total = DiaryManage::GetTotalFragmentCountByDiaryID(diaryID);
	const int owned = DiaryManage::GetOwnTotalFragmentCountByDiaryID(diaryID);
	fragmentCount->Set(Of(owned, total));
	fragmentProgress->fill = float(owned) / float(total);
	// The bar's width is the scale on which the marks below are placed.
	const float length = fragmentProgress->object.GetRect()->Size().x;
	// The first two members are references, so the widgets can be changed even though the loop
	// sees each entry as const.
	const struct
	{
		Object& mark;
		Text& label;
		int box, count;
	} marks[]{{*progressImg1, *progresstxt1, row->FragmentBox1, row->FragmentCount1},
	    {*progressImg2, *progresstxt2, row->FragmentBox2, row->FragmentCount2}};
	for(const auto& [mark, label, box, count] : marks)
	{
		// A box ID of 0 means that the diary has no such box, and its mark is hidden.
		mark.Show(box != 0);
		label.Set(std::to_string(count));
		// A mark stands where the bar will reach when its count is met: 30 of 40 fragments on a
		// bar 400 wide gives x = 300.
		mark.SetPosition(vec3(float(count) / float(total) * length, 0, 0));
	}
	const DiaryData* const diary = DiaryManage::GetDiaryData(diaryID);
	// A diary without stored data counts as not taken.
	const bool isTaken = diary && diary->rewardFragment1 == 1;
	receivebox1->Show(isTaken);
	box1Red->Show(DiaryManage::IsCanReceiveFragmentBox(diaryID));
	box1Numtxt->object.Show(!isTaken);
	for(const Ref<DiaryPageItem>& page : diaryPageList)
		if(page->object.IsShown()) page->Refresh();
}

void DiaryPanel::OpenBox1()
{
	const DiaryData* const diary = DiaryManage::GetDiaryData(diaryID);
	// A box already taken ignores the press. One that can't be taken yet shows a preview of its
	// contents, and only the remaining case pays out.
	if(diary && diary->rewardFragment1 == 1) return;
	if(!DiaryManage::IsCanReceiveFragmentBox(diaryID))
	{
		const int box = DiaryData_Manage::GetDataByID(diaryID)->FragmentBox1;
		return BoxRewardView::Preview(box1btn->object, box);
	}
	GlobeFunction::OpenReward(DiaryManage::ReceiveFragmentBox(diaryID), OpenType::DataAndView);
	// Redraws after the payout so that the box changes to its taken look and the red mark is
	// tested again.
	Refresh();
}

}
