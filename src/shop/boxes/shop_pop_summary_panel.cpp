/*
 * Fills a grid with the contents of a box, cell by cell, while a row of boxes may open alongside.
 * Two strands run at once: the callback of the skeleton list raises `open`, the part of the boxes
 * that is open, from 0 to 1, and the routine LayOut waits until that part covers its next cell.
 * Without a row `open` is 1 from the start and only the pauses set the pace.
 */
#include "shop/boxes/shop_pop_summary_panel.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/box_summary.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/screen_events.h"
#include "shop/boxes/reward_cells.h"
#include "shop/boxes/shop_box_skeleton.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ShopPopSummaryPanel, UIBase, itemsGb, diaryGb, btnGive, skeletonList)

void ShopPopSummaryPanel::OnInit()
{
	btnGive->onPress = [] { UIMgr::HideUI<ShopPopSummaryPanel>(); };
}

void ShopPopSummaryPanel::OnShow(UIDataBase*)
{
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(false);
	const auto* const data = Data<ShopPopSummaryData>();
	// The player can't leave by this button before LayOut has placed the last cell and shows it
	// again.
	btnGive->object.Hide();
	if(!data) return;
	// Has to come before the routine starts, since it resets `open`. A 1 left over from an earlier
	// showing would let the cells run ahead of the boxes.
	OpenRow(*data);
	Run([this, &box = data->box] { return LayOut(box); });
}

void ShopPopSummaryPanel::OpenRow(const ShopPopSummaryData& data)
{
	const int boxes = data.inRow;
	open = boxes == 0;
	skeletonList->object.Show(boxes > 0);
	if(boxes == 0) return;
	// The list reports back step by step: once it has landed it is told to open, and each thing
	// that comes out adds its share. With 5 boxes that is 0.2 each; the limit keeps rounding from
	// going past 1.
	skeletonList->OnInit(data.box.icon, boxes, [this, boxes](int report) {
		if(report == ShopBoxSkeletonList::Landed) skeletonList->PlayAminit();
		if(report == ShopBoxSkeletonList::ThingIsOut) open = std::min(open + 1. / boxes, 1.);
		if(!skeletonList->GetPlayEnd()) skeletonList->object.Hide();
	});
	skeletonList->PlayAminitOpen();
}

// The places are there from the beginning, so nothing moves when the next one is filled.
Routine ShopPopSummaryPanel::LayOut(const OpenedBox& box)
{
	Object& grid = box.IsDiary() ? *diaryGb : *itemsGb;
	itemsGb->Show(!box.IsDiary());
	diaryGb->Show(box.IsDiary());
	const int items = int(box.items.size());
	const int count = int(box.diaryBoxInfoList.size() + box.heroDic.Size()) + items;
	// Every cell is made at once but fully transparent, and keeps its place in the grid until its
	// turn.
	FillRows(grid, count, [](Object& cell, int) { property::Alpha.set(cell, 0); });
	co_await Seconds(0.5f);
	for(int i = 0; i < count; ++i)
	{
		co_await Seconds(0.2f);
		// With 12 cells and 5 boxes, the first box brings `open` to 0.2, and 2.4 rounds to 2, so
		// cells 0 and 1 may appear. At 1 all twelve may.
		co_await Until([=, this] { return i < std::round(count * open); });
		MusicManager::PlayOften("kept");
		// Child 0 is the template, so cell i is child i + 1.
		Object& cell = *grid.Child(i + 1);
		if(box.IsDiary())
		{
			cell.Get<ShopDiaryCell>()->OnInitDiaryCell(box.diaryBoxInfoList[size_t(i)]);
			continue;
		}
		ShopItemCell& shown = *cell.Get<ShopItemCell>();
		if(i < items)
			shown.OnInit(box.items[size_t(i)].id, box.items[size_t(i)].amount);
		else
		{
			// Heroes follow the items. With 3 items, i = 3 is the first entry of heroDic.
			const auto& [hero, cards] = box.heroDic.At(size_t(i - items));
			Log("itemId = " + std::to_string(hero) + "  itemValue = " + std::to_string(cards));
			shown.OnInitQualityCard(hero, cards);
		}
		shown.ShowAni();
	}
	skeletonList->object.Hide();
	btnGive->object.Show();
}

void ShopPopSummaryPanel::OnHide()
{
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(true);
	const auto* const data = Data<ShopPopSummaryData>();
	if(!data) return;
	// All heroes of the box have had a card here, new or not, so the pictures of all of them are
	// released.
	vector<int> heroes;
	for(const auto& [hero, count] : data->box.heroDic) heroes.push_back(hero);
	ReleaseHeroPictures("type02heroicon", heroes);
}

}
