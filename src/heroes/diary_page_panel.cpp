/*
 * Shows one diary page and lets its fragments be lit and its reward be taken. OnShow reads the
 * page's table row and gives each cell in use its fragment ID; Refresh then redraws counts, reward
 * parts and visible cells from DiaryManage. Cells and page share two flags kept on the page:
 * isUseWildCard arms the next missing fragment, and isExchangeIng blocks presses from the lighting
 * of a fragment until its pulse ends in the page's Refresh. The stored state changes before the
 * pulse starts, so the animation only delays the redraw.
 */
#include "heroes/diary_page_panel.h"
#include "config/diary_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "heroes/diary_exchange_ui.h"
#include "heroes/diary_panel.h"
#include "host/files/fields.h"
#include "rules/heroes/diary_data.h"
#include "rules/heroes/diary_manage.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

HOST_COMPONENT(FragmentItemData, start, lightIcon, fragmentIcon, label, destxt, fragmentButton)
HOST_COMPONENT_OF(DiaryPagePanel, UIBase, diaryPageName, instructionstxt, fragmentCount, rewardNumtxt, CrewardNumtxt,
    wildCardNumTxt, closeBtn, receivebtn, receiveItembtn, noReceiveItembtn, wildCardbtn, fragmentProgress, rewardItem,
    CrewardItem, wildCardIcon, instructionsobj, rewardobj, completeRewardobj, completereceiveobj, fragmentItemDatas)

using State = DiaryManage::FragmentState;

// --- Fragments --------------------------------------------------------------------

void FragmentItemData::Created()
{
	fragmentButton->onPress = [this] { LightExchange(); };
}

void FragmentItemData::Init(int fragmentid)
{
	fragmentID = fragmentid;
	const DiaryFragmentData_Data& row = *DiaryFragmentData_Manage::GetDataByID(fragmentID);
	fragmentIcon->picture = AssetManager::Instance().LoadTexture("fragment", row.Icon);
}

void FragmentItemData::Refresh()
{
	const State state = DiaryManage::GetDiaryFragmentState(fragmentID);
	// A missing fragment reacts only while the page has a wild card armed, so arming one must be
	// followed by a redraw of the cells.
	const bool takesCard = state == State::Missing && diaryPagePanel->isUseWildCard;
	const bool calls = state == State::Owned || takesCard; // for a tap
	const string stars = std::to_string(DiaryFragmentData_Manage::GetDataByID(fragmentID)->Star);
	// Both animations are stopped before anything is redrawn. A pulse cut short can leave the cell
	// larger than normal, so its scale is put back as well.
	flicker.Kill();
	dScale.Kill();
	object.SetScale(vec3(1));
	start->object.Show(state != State::Lit);
	// The name joins a prefix and the star number: with Star 3 a cell that answers a tap loads
	// "lds3", any other "ds3".
	start->picture = AssetManager::Instance().LoadTexture("diary", (calls ? "lds" : "ds") + stars);
	fragmentIcon->object.Show(state != State::Missing || takesCard);
	label->Show(calls);
	destxt->Set(Words(takesCard ? "diary.use_wild_card" : "diary.light_it"));
	lightIcon->object.Show(calls);
	if(!calls) return;
	// A flicker killed halfway leaves the icon half transparent, so it starts again from full.
	lightIcon->colour.a = 1;
	flicker = Swing(*this, lightIcon->object, property::Alpha, 0.f, 1.f, .5f);
}

// It is lit at once; the pulse only shows it, and the page follows when the pulse has ended.
void FragmentItemData::LightExchange()
{
	DiaryPagePanel& page = *diaryPagePanel;
	if(page.isExchangeIng) return;
	const State state = DiaryManage::GetDiaryFragmentState(fragmentID);
	// An owned fragment is lit without a card even while one is armed, and the flag then stays
	// set. If UseWildCard returns false, the function ends with the card still armed and no pulse.
	if(state == State::Owned)
		DiaryManage::LightIngFragment(fragmentID);
	else if(!page.isUseWildCard || !DiaryManage::UseWildCard(fragmentID))
		return;
	else
		page.isUseWildCard = false;
	flicker.Kill();
	// This blocks the whole page, not just this cell. It is released in the page's Refresh, which
	// the last step of the sequence calls.
	page.isExchangeIng = true;
	dScale = Sequence(*this)
	             .Then(To(object, property::Scale, vec3(1.03f, 1.03f, 1), 0.2f).Eased(Ease::Linear))
	             .Then(To(object, property::Scale, vec3(1), 0.2f).Eased(Ease::Linear))
	             .Repeat(3)
	             .Done([&page] { page.Refresh(); });
}

// --- The page ---------------------------------------------------------------------

int DiaryPagePanel::WildCard() const
{
	const DiaryData_Data* const diary = DiaryData_Manage::GetDataByID(DiaryOfPage(diaryPageID));
	// Without a row for the diary the item ID is 0.
	return diary ? diary->WildCard : 0;
}

void DiaryPagePanel::OnInit()
{
	// Wraps the page's buttons so that the flag is read at the moment of the press. The fragment
	// cells don't pass through here and test it themselves.
	const auto wire = [this](const Ref<Button>& button, Action act) {
		button->onPress = [this, act = std::move(act)] {
			if(!isExchangeIng) act();
		};
	};
	wire(closeBtn, [] { UIMgr::HideUI<DiaryPagePanel>(); });
	wire(receivebtn, [this] { Receive(); });
	wire(receiveItembtn, [this] { Receive(); });
	wire(noReceiveItembtn,
	    [this] { ShowWhatItIs(DiaryPageData_Manage::GetDataByID(diaryPageID)->RewardId, noReceiveItembtn->object); });
	// Arming spends nothing; the card goes when a missing fragment is tapped. The flag holds until
	// then or until the page is shown again.
	wire(wildCardbtn, [this] {
		isUseWildCard = true;
		Refresh();
	});
}

void DiaryPagePanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<DiaryPageUIData>();
	if(!data) return;
	isUseWildCard = false;
	diaryPageID = data->diaryPageID;
	const DiaryPageData_Data& row = *DiaryPageData_Manage::GetDataByID(diaryPageID);
	// The last two digits of a page ID are its number within the diary: 302 is shown as page 2.
	diaryPageName->Set(Words("diary.page", diaryPageID % 100));
	for(const Ref<Text>& text : {rewardNumtxt, CrewardNumtxt}) text->Set(std::to_string(row.RewardNum));
	for(const Ref<Image>& icon : {rewardItem, CrewardItem}) icon->picture = BigRewardIcon(row.RewardId);
	ShowItemIcon(*wildCardIcon, WildCard());
	for(int i = 0; i < int(fragmentItemDatas.size()); ++i)
	{
		FragmentItemData& cell = *fragmentItemDatas[size_t(i)];
		// Cells beyond the row's FragmentCount are hidden and keep their old ID, which is why
		// Refresh passes over hidden ones.
		cell.object.Show(i < row.FragmentCount);
		// Must be set before Refresh below, since a cell reads the wild card flag through it.
		cell.diaryPagePanel = this;
		// Fragment IDs extend the page ID by two digits, counted from 1: page 302 has 30201, 30202
		// and so on.
		if(i < row.FragmentCount) cell.Init(diaryPageID * 100 + i + 1);
	}
	instructionstxt->Set(LanguageManager::GetTranstion(row.Instructions));
	Refresh();
}

void DiaryPagePanel::Refresh()
{
	isExchangeIng = false; // the pulse ends with it
	const int count = DiaryPageData_Manage::GetDataByID(diaryPageID)->FragmentCount;
	const int lit = DiaryManage::GetOwnTotalLightFragmentCountByDiaryPageID(diaryPageID);
	const bool isFull = lit >= count, isTaken = DiaryManage::IsReceiveRewardByDiaryPageID(diaryPageID);
	fragmentCount->Set(std::to_string(lit) + "/" + std::to_string(count));
	// Both are cast first because integer division would give 0 until the page is full; 3 of 8
	// fills 0.375.
	fragmentProgress->fill = float(lit) / float(count);
	rewardobj->Show(!isFull);
	completeRewardobj->Show(isFull);
	receivebtn->object.Show(!isTaken);
	completereceiveobj->Show(isTaken);
	instructionsobj->Show(isFull);
	for(const Ref<FragmentItemData>& cell : fragmentItemDatas)
		if(cell->object.IsShown()) cell->Refresh();
	const double wildCards = PlayerDataManager::GetItemNum(WildCard());
	wildCardNumTxt->Set(GlobeFunction::NumberExtension(wildCards, 0));
	wildCardbtn->object.Show(wildCards > 0 && !DiaryManage::IsCompleteByDiaryPageID(diaryPageID));
	// The album shows the same counts, so it is brought up to date too, but only while it is on
	// show.
	if(DiaryPanel* const album = UIMgr::GetUI<DiaryPanel>(); album && UIMgr::GetShowUI<DiaryPanel>()) album->Refresh();
}

void DiaryPagePanel::Receive()
{
	const OrderedMap<int, double> rewards = DiaryManage::ReceiveRewardByDiaryPageID(diaryPageID);
	// An empty map means that nothing was paid out, so no reward view opens; the page is redrawn
	// either way.
	if(!rewards.Empty()) GlobeFunction::OpenReward(rewards, OpenType::DataAndView);
	Refresh();
}

}
