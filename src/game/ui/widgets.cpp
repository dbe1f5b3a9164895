/*
 * Turns item and box ids into icons and amounts, fills lists, and holds small components that keep
 * parts of a panel up to date. Ids from GlobeFunction::firstBox on are looked up as boxes, lower
 * ones as items. The components work on the object they sit on: Countdown writes its text, RedDot
 * shows or hides it, SnugCard resizes it. TabRow switches pages and then has the dots around it
 * ask again.
 */
#include "game/ui/widgets.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "rules/reward.h"

namespace TessaryGame {

// --- Items ------------------------------------------------------------------------

vec3 MiddleOf(const Object& element)
{
	const Rect* const rect = element.GetRect();
	if(!rect) return element.WorldPosition();
	const array<vec3, 4> corners = rect->WorldCorners();
	// Opposite corners, so this is the middle wherever the element's pivot lies.
	return (corners[0] + corners[2]) / 2.f;
}

Picture ItemIcon(int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	return item ? AssetManager::Instance().LoadTexture("icon", item->Icon) : Picture();
}

Picture BigItemIcon(int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	return item ? AssetManager::Instance().LoadTexture("bicon", "b_" + item->Icon) : Picture();
}

Picture BigRewardIcon(int rewardID)
{
	if(rewardID < GlobeFunction::firstBox) return BigItemIcon(rewardID);
	const Box_Data* const box = Box_Manage::GetDataByID(rewardID);
	return box ? AssetManager::Instance().LoadTexture("bicon", "b_" + box->BoxItemIcon) : Picture();
}

Picture PeriodIcon(int period)
{
	static constexpr const char* names[]{"img_sleep_2", "img_work_2", "img_eat_2"};
	const bool isKnown = period >= 1 && period <= 3;
	return isKnown ? AssetManager::Instance().LoadTexture("starticon", names[period - 1]) : Picture();
}

void ShowItemIcon(Image& image, int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	// Names are compared first, so repeated calls load nothing while the picture is right. An
	// unknown item leaves the old picture.
	if(item && (!image.picture || image.picture.Name() != item->Icon)) image.picture = ItemIcon(itemID);
}

string Coloured(string_view text, bool good)
{
	return (good ? "<color=gain>" : "<color=missing>") + string(text) + "</color>";
}

string HaveAndNeed(double have, double need)
{
	return Coloured(GlobeFunction::StockNumber(have, need), have >= need) + "/" + GlobeFunction::PriceNumber(need);
}

string AgainstPrice(double have, double price)
{
	// Having exactly the price is enough; the form with both colours is used for less only.
	return have < price ? HaveAndNeed(have, price) : GlobeFunction::StockOfPrice(have, price);
}

void ShowReward(Object& cell, const RewardInfo& reward)
{
	Image& icon = *cell.FindBelow("icon")->Get<Image>();
	Text& amount = *cell.FindBelow("numTxt")->Get<Text>();
	if(reward.rewardId >= GlobeFunction::firstBox)
	{
		const Box_Data* const box = Box_Manage::GetDataByID(reward.rewardId);
		icon.picture = box ? AssetManager::Instance().LoadTexture("icon", box->BoxItemIcon) : Picture();
		amount.Set(Times(reward.rewardNum));
		return;
	}
	ShowItemIcon(icon, reward.rewardId);
	amount.Set(AmountOf(reward));
}

void ShowBigReward(Object& cell, const RewardInfo& reward)
{
	ShowReward(cell, reward);
	// ShowReward has just put the small picture there, so this must come after it.
	cell.FindBelow("icon")->Get<Image>()->picture = BigRewardIcon(reward.rewardId);
}

void FillRows(Object& list, int count, const function<void(Object&, int)>& fill)
{
	Object* const original = list.Child(0);
	if(!original) return;
	original->Hide();
	// Runs over the old rows too: with 5 rows and a count of 3, rows 0 to 2 are filled and 3 and 4
	// hidden. Child 0 is the template, hence the offsets by one.
	for(int i = 0; i < std::max(count, list.ChildCount() - 1); ++i)
	{
		Object* row = list.Child(i + 1);
		if(!row) row = &Copy(*original, &list);
		if(i < count) fill(*row, i);
		row->Show(i < count);
	}
}

bool IsOn(const Touch& touch, const Object& element)
{
	for(const Object* hit : ElementsAt(touch.position))
		for(; hit; hit = hit->Parent())
			if(hit == &element) return true;
	return false;
}

// --- Time and marks ---------------------------------------------------------------

HOST_COMPONENT(Countdown, colons)

void Countdown::Until(DateTime moment)
{
	// An object that is not live keeps only the moment, and Shown starts the routine later.
	// Stopping the old routine first keeps two from writing the same text.
	end = moment;
	StopRoutines();
	if(object.IsLive()) Shown();
}

void Countdown::Shown()
{
	// No moment was set, so neither the text nor onEnd is touched.
	if(end == DateTime()) return;
	Run([this]() -> Routine {
		Tell();
		co_await NextFrame(); // a panel that opens anew first says what it counts now
		for(; TimeHelp::GetNowTime() < end; co_await Seconds(0.5f, Clock::Real)) Tell();
		Tell();
		// Taken out before the call, so that showing the panel again after the end does not run it
		// twice.
		if(const Action action = std::exchange(onEnd, nullptr)) action();
	});
}

void Countdown::Tell()
{
	const float left = float(std::max(0., (end - TimeHelp::GetNowTime()).TotalSeconds()));
	object.Get<Text>()->Set(colons ? TimeHelp::CoverNumberToTimerColon(left) : SpanText(left));
}

HOST_COMPONENT(RedDot)

void RedDot::Show(function<bool()> test)
{
	waits = std::move(test);
	Ask();
	// A later Show only swaps the test: the first timer goes on and asks the new one.
	if(std::exchange(asking, true)) return;
	const auto refresh = [this] { Ask(); };
	Every(0.5f, 0.5f, refresh, Clock::Real);
}

void RedDot::Ask()
{
	if(waits) object.Show(waits());
}

// --- Tabs and claims --------------------------------------------------------------

HOST_COMPONENT(TabRow, tabs, pages)

void TabRow::Created()
{
	for(size_t i = 0; i < tabs.size(); ++i)
		tabs[i]->onChange = [this, i](bool on) {
			if(on) return Choose(int(i));
			// Tapping the chosen tab turns it off, so it is put on again.
			if(int(i) == chosen) tabs[i]->Set(true);
		};
}

void TabRow::Choose(int index)
{
	// The choice changes before the switches do, because their onChange may come back here: the
	// new tab then finds itself chosen and returns, and the old one may go off.
	if(index == std::exchange(chosen, index)) return;
	for(size_t i = 0; i < tabs.size(); ++i) tabs[i]->Set(int(i) == index);
	for(size_t i = 0; i < pages.size(); ++i) pages[i]->Show(int(i) == index);
	if(onChange) onChange(index);
	for(RedDot* const dot : object.Parent()->FindAll<RedDot>()) dot->Ask(); // the page in view needs none on its tab
}

HOST_COMPONENT(SnugCard, pages)

void SnugCard::Shown()
{
	isFresh = true;
	// Measured once, since LateFrame changes the height later. It stays the upper limit.
	if(tallest > 0) return;
	tallest = object.GetRect()->Size().y;
	top = object.Position().y + tallest / 2;
}

// The first page in view decides. A scroll compares its window with its content, a list measures
// from its last visible row to the page's lower edge. The result is negative when the content
// needs more room than there is.
float SnugCard::Spare() const
{
	for(const Object* const page : pages->Children())
	{
		if(!page->IsShown()) continue;
		if(const Scroll* const scroll = page->Find<Scroll>(); scroll && scroll->content)
			return scroll->object.GetRect()->Size().y - scroll->content->GetRect()->Size().y;
		if(!page->Get<List>()) break;
		float lowest = 0;
		for(const Object* const row : page->Children())
			if(row->IsShown()) lowest = row->Position().y + row->GetRect()->LowCorner().y;
		return lowest - page->GetRect()->LowCorner().y;
	}
	// With nothing to measure, this makes LateFrame aim at the full height.
	return object.GetRect()->Size().y - tallest;
}

void SnugCard::LateFrame(float dt)
{
	constexpr float least = 560, quickness = 16;
	Rect& card = *object.GetRect();
	// A card of 900 with 200 to spare aims at 700; with -200 it would be 1100, cut to a tallest of
	// 1000. The inner min keeps the bounds in order for a card whose full height is below 560.
	const float now = card.Size().y, wanted = std::clamp(now - Spare(), std::min(least, tallest), tallest);
	// At 60 frames a second a step covers 16/60, about 27 percent, of the gap. A fresh card, or
	// one less than 1 away, gets there at once.
	const float part = std::exchange(isFresh, false) || std::abs(wanted - now) < 1 ? 1 : std::min(dt * quickness, 1.f);
	const float height = now + (wanted - now) * part;
	if(height == now) return;
	card.SetSize({card.Size().x, height});
	object.SetPosition({object.Position().x, top - height / 2, 0});
}

void ShowClaim(Button& button, ClaimState state)
{
	// Locked and Taken both stop the button; the label tells them apart.
	button.usable = state == ClaimState::Open;
	if(Text* const label = button.object.Find<Text>())
		label->Set(state == ClaimState::Taken ? Words("claim.claimed") : Words("claim.claim"));
}

}
