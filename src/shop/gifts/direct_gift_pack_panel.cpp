/*
 * Shows gift packs as a strip of cards, each as wide as the panel. ScrollClick and the panel move
 * the same contentRect: during a drag the strip follows the finger and Frame keeps off; afterwards
 * Settle picks a card, SetPos turns it into targetPosX, and Frame glides there. InitContent has to
 * fill giftPackList first, since choosing and placing a card both need at least one.
 */
#include "shop/gifts/direct_gift_pack_panel.h"
#include "config/gift_tables.h"
#include "config/json_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/gift_moments.h"
#include "game/gift_triggers.h"
#include "game/globe_function.h"
#include "game/panels/shop.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"
#include "rules/shop/gift_packs.h"
#include "shop/gifts/gift_pack.h"

namespace TessaryGame {

// --- Dragging ---------------------------------------------------------------------

HOST_COMPONENT(ScrollClick, contentRect)

void ScrollClick::Dragged(const Touch& touch)
{
	isDrag = true;
	// Only sideways movement counts.
	contentRect->SetPosition(contentRect->Position() + vec3(touch.moved.x, 0, 0));
}

void ScrollClick::DragEnded(const Touch&)
{
	isDrag = false;
	if(dragEnd) dragEnd();
}

// --- The carousel -----------------------------------------------------------------

HOST_COMPONENT_OF(DirectGiftPackPanel, UIBase, scrollClick, contentRect, tabsTrans, leftBtn, rightBtn)
HOST_COMPONENT_OF(ActivityGiftPackPanel, DirectGiftPackPanel)

void DirectGiftPackPanel::OnInit()
{
	// Goes through the card in view and not straight to Close; the card's way back is the onClose
	// set in InitContent.
	maskBtn->onPress = [this] { giftPackList[size_t(curPosIndex)]->CloseCard(); };
	leftBtn->onPress = [this] { SetPos(curPosIndex - 1, true); };
	rightBtn->onPress = [this] { SetPos(curPosIndex + 1, true); };
	scrollClick->dragEnd = [this] { Settle(); };
}

// A short stroke of the thumb is enough for the next card.
void DirectGiftPackPanel::Settle()
{
	constexpr float enough = 160; // canvas units
	// Positive when the strip was pulled left, towards the next card. With cards 1080 wide, a pull
	// of 100 stays below the 160 and springs back, 200 gives 40 / 1080, rounded up to one card,
	// and 1300 gives two.
	const float way = targetPosX - contentRect->Position().x;
	const int cards = int(std::ceil(std::max(std::abs(way) - enough, 0.f) / gridWeight));
	SetPos(curPosIndex + (way > 0 ? cards : -cards), true);
}

void DirectGiftPackPanel::OnShow(UIDataBase*)
{
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(false);
	ShownGiftPacks().isFirstShowDirectGiftPack = true;
	InitContent();
	// An empty list must not get any further, as GetMaxOrderID would have no card to read.
	if(giftPackList.empty()) return Close();
	const auto* const data = Data<DirectGiftPackPanelData>();
	// A negative openId asks for no special pack, and the one with the highest Order is shown. A
	// pack that is asked for but not on offer leads to the first card.
	const int id = data && data->openId >= 0 ? data->openId : GetMaxOrderID();
	const auto card = std::ranges::find(giftPackList, id, [](const Ref<GiftPack>& pack) { return pack->ID; });
	SetPos(card == giftPackList.end() ? 0 : int(card - giftPackList.begin()), false);
}

// A hero who has no building here cannot offer help: his pack goes.
void DirectGiftPackPanel::InitContent()
{
	DirectGiftPackData& packs = PlayerDataManager::payGiftPackData().directGiftPackData;
	for(const int id : packs.OffersHere())
	{
		const int hero = DirectGiftPack_Manage::GetDataByID(id)->HeroId;
		if(hero && !JsonManager::Get().heroBuildDic.contains(hero)) packs.RemoveGiftPackInfo(id, false);
	}
	// Asked a second time, because the loop above may have removed packs. A pack with HeroId 0
	// belongs to no hero and stays.
	const vector<int> offers = packs.OffersHere();
	GlobeFunction::GiftsAreSeen(offers);
	// The list is built anew with each showing, or the cards of the last one would be counted
	// again.
	giftPackList.clear();
	FillRows(*contentRect, int(offers.size()), [&](Object& card, int index) {
		GiftPack& pack = *card.Get<GiftPack>();
		pack.Init(offers[size_t(index)]);
		pack.onClose = [this] { Close(); };
		giftPackList.push_back(&pack);
	});
	FillRows(*tabsTrans, int(offers.size()), [](Object&, int) {});
	Spread();
}

// Each card has the whole width, so that its neighbours are out of sight.
void DirectGiftPackPanel::Spread()
{
	gridWeight = object.GetRect()->Size().x;
	for(const Ref<GiftPack>& pack : giftPackList)
		pack->object.GetRect()->SetSize({gridWeight, pack->object.GetRect()->Size().y});
}

void DirectGiftPackPanel::Resized()
{
	Spread();
	// The target depends on the width of a card, so it is worked out again, and the strip jumps
	// there without gliding.
	if(!giftPackList.empty()) SetPos(curPosIndex, false);
}

int DirectGiftPackPanel::GetMaxOrderID() const
{
	const auto order = [](const Ref<GiftPack>& pack) { return DirectGiftPack_Manage::GetDataByID(pack->ID)->Order; };
	// Among packs with the same Order the first in the list wins.
	return (*std::ranges::max_element(giftPackList, {}, order))->ID;
}

void DirectGiftPackPanel::SetPos(int index, bool isMove)
{
	const int last = int(giftPackList.size()) - 1;
	// Arrows and long strokes may ask for a card beyond the ends: with three cards, index 3
	// becomes 2.
	curPosIndex = std::clamp(index, 0, last);
	// The strip moves left as the index grows: card 2 at a width of 1080 lies at -2160.
	targetPosX = -gridWeight * float(curPosIndex);
	if(!isMove) contentRect->SetPosition({targetPosX, contentRect->Position().y, 0});
	// Child 0 is the template, so the tab of card i is child i + 1, and its own first child marks
	// the card in view.
	for(int i = 0; i <= last; ++i) tabsTrans->Child(i + 1)->Child(0)->Show(i == curPosIndex);
	tabsTrans->Show(last > 0);
	leftBtn->object.Show(curPosIndex > 0);
	rightBtn->object.Show(curPosIndex < last);
}

void DirectGiftPackPanel::Frame(float)
{
	constexpr float near = 10;
	if(scrollClick->isDrag) return;
	vec3 place = contentRect->Position();
	// Half of the remaining way goes with each frame: from 1080 to 540, 270 and so on. After seven
	// frames about 8 are left, which is near enough to jump; halving alone would drag on.
	place.x += (targetPosX - place.x) * 0.5f;
	if(std::abs(place.x - targetPosX) <= near) place.x = targetPosX;
	contentRect->SetPosition(place);
}

void DirectGiftPackPanel::Close() { UIMgr::Hide(object.name); }

void DirectGiftPackPanel::OnHide()
{
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(true);
	const auto* const data = Data<DirectGiftPackPanelData>();
	// Only a panel that was opened for a certain pack gives notice of closing.
	if(data && data->openId > 0) Offers::Notice(Moment::PackCloses, data->openId);
}

}
