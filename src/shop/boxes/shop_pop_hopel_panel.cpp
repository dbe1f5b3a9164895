/*
 * Plays an opened box as a sequence of finds. Showing the panel starts the routine Reveal, which
 * lists the finds and then, for each one, waits for a tap, fills a hidden card and lets the
 * skeleton open; the skeleton calls back when the card may be seen. The buttons don't drive the
 * routine directly but set `tapped`, which NextTap watches. At the end, on skipping, or without
 * data, control goes to ShowSummary, which passes the same data on.
 */
#include "shop/boxes/shop_pop_hopel_panel.h"
#include "config/item_tables.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/box_summary.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/shop_hero_cell.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/time.h"
#include "rules/screen_events.h"
#include "shop/boxes/reveal_cards.h"
#include "shop/boxes/shop_box_skeleton.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ShopPopHopelPanel, UIBase, BtnTouch, btnSkip, diaryBoxNode, boxNode, count, rewardNumTxt, boxItem,
    heroCell, tipsTxt, whyTxt)

void ShopPopHopelPanel::OnInit()
{
	BtnTouch->onPress = [this] { tapped = true; };
	// The hero cell takes taps of its own, and they have to count like those beside it.
	heroCell->onHeroCallback = [this] { tapped = true; };
	btnSkip->onPress = [this] { ShowSummary(); };
}

void ShopPopHopelPanel::OnShow(UIDataBase*)
{
	// OnHide raises the same event with true, so each showing has to be followed by a hiding.
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(false);
	const auto* const data = Data<ShopPopSummaryData>();
	if(!data) return ShowSummary();
	whyTxt->Set(data->box.why);
	boxItem->OnHide();
	heroCell->SetActive(false);
	// The routine reads the box by reference up to its last tap, so the panel's data must stay in
	// place while it runs.
	Run([this, &box = data->box] { return Reveal(box); });
}

// A new hero who was there several times presents himself each time.
vector<ShopPopHopelPanel::Find> ShopPopHopelPanel::Finds(const OpenedBox& box)
{
	// Fragments come first, then items, then heroes. A new hero with a count of 3 makes three
	// finds of one each, while a known hero with 3 cards makes a single find with count 3.
	// Fragments carry the ID and number from before the opening.
	vector<Find> finds;
	for(const DiaryBoxInfo& info : box.diaryBoxInfoList)
		finds.push_back({Find::Fragment, info.beforeId, info.beforeNum, {}});
	for(const OpenedBox::Item& item : box.items) finds.push_back({Find::Item, item.id, 1, item});
	for(const auto& [hero, count] : box.heroDic)
		if(Contains(box.newHeroList, hero))
			finds.insert(finds.end(), size_t(count), {Find::NewHero, hero, 1, {}});
		else
			finds.push_back({Find::Cards, hero, count, {}});
	return finds;
}

Routine ShopPopHopelPanel::Reveal(const OpenedBox& box)
{
	const vector<Find> finds = Finds(box);
	rewardNumTxt->Set(std::to_string(finds.size()));
	ShopBoxSkeleton& skeleton = box.IsDiary() ? *diaryBoxNode : *boxNode;
	diaryBoxNode->object.Show(box.IsDiary());
	boxNode->object.Show(!box.IsDiary());
	tipsTxt->Hide();
	count->Hide();
	co_await skeleton.PlayEnter(box.icon);
	tipsTxt->Show();
	count->Show();
	for(size_t i = 0; i < finds.size(); ++i)
	{
		// The wait comes before each find, the first included, so the box lands and then stands
		// closed until the tap.
		co_await NextTap();
		tipsTxt->Hide();
		// The same two cells serve all finds. The last one has to disappear before Prepare fills
		// them again, or the new content would show before the light.
		heroCell->SetActive(false);
		boxItem->OnHide();
		Prepare(finds[i]);
		// Counts finds and not cards: with four finds it shows 3 after the first tap and 0 with
		// the last.
		rewardNumTxt->Set(std::to_string(finds.size() - i - 1));
		if(box.IsDiary())
			skeleton.SetDiarySkin(Item_Manage::GetDataByID(finds[i].id)->DiaryFragment);
		else
			skeleton.SetStray();
		// The callback keeps its own copy of the find. The loop goes on only when the light is
		// gone.
		co_await skeleton.PlayOpen(i == 0, [this, find = finds[i]] { Present(find); });
	}
	co_await NextTap();
	ShowSummary();
}

Routine ShopPopHopelPanel::NextTap()
{
	constexpr double patience = 9; // with the opening before it, ten seconds
	// Cleared at the start of each wait, so a tap during the opening does not use up the next
	// find. A wait that begins at second 100 ends by itself at second 109.
	tapped = false;
	const double until = Time::Now() + patience;
	co_await Until([=, this] { return tapped || Time::Now() >= until; });
}

void ShopPopHopelPanel::Prepare(const Find& find)
{
	const bool isHero = find.kind == Find::Cards || find.kind == Find::NewHero;
	if(isHero) Log("itemId = " + std::to_string(find.id));
	isHero ? MusicManager::PlayOver("boxRewardHero", 2) : MusicManager::PlayMusicEff("boxRewardItem");
	switch(find.kind)
	{
	case Find::Item: return boxItem->OnInitItem(find.item);
	case Find::Cards: return boxItem->OnInitCard(find.id, find.count);
	case Find::NewHero: return heroCell->OnInit(find.id);
	case Find::Fragment: return boxItem->OnInitDiary(find.id, find.count);
	}
}

void ShopPopHopelPanel::Present(const Find& find)
{
	// Shows the cell that Prepare has filled. The two must agree: new heroes have heroCell,
	// everything else boxItem.
	if(find.kind == Find::NewHero)
		heroCell->SetActive(true);
	else
		boxItem->OnShow();
}

void ShopPopHopelPanel::ShowSummary()
{
	// The data is asked for after hiding, and OnHide reads it too, so hiding must leave it in
	// place.
	UIMgr::HideUI<ShopPopHopelPanel>();
	if(const auto* const data = Data<ShopPopSummaryData>()) UIMgr::ShowPanel<ShopPopSummaryPanel>(*data);
}

void ShopPopHopelPanel::OnHide()
{
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(true);
	if(const auto* const data = Data<ShopPopSummaryData>())
		ReleaseHeroPictures("type03heroicon", data->box.newHeroList);
}

}
