/*
 * Runs the digging field of the season pass, where tickets uncover cells in rings and the tickets
 * used open a line of chests. OpenCircle lets the pass decide the whole dig at once; PlayDig then
 * shows it step by step, hands over the prizes and moves on to the next field when this one is
 * finished. isOpenGrid keeps a second dig from starting while the first is shown. The chests and
 * numbers are redrawn by Refresh, the cells by ShowField. Two further windows list prizes and
 * chances, and turn the particles of the field off while they are open.
 */
#include "events/season/treasure_view.h"
#include "config/season_tables.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/gift_moments.h"
#include "game/number_text.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/events/war_order.h"
#include "rules/item_events.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/screen_events.h"

namespace TessaryGame {

HOST_COMPONENT(TicketsTreasureItem, btnOpenTicketsItemBox, chest, txtTicketsCount)
HOST_COMPONENT(VidudodIdadeUI, grid, rings, cores, circleRewardContent, scrollView, ticketsTreasureContent, chestItems,
    particlesArr, particlesContent, ticketsItemBoxTips, circleRewardTxt, ticketstxt, useTicketsCountTxt,
    ticketsProgress, zc, btnOpenCircle, btnRewardPlane, btnHelpPlane, btnTickets, btnOpenTicketsTreasureChest,
    btnCloseTicketsBox)
HOST_COMPONENT_OF(VidudodIdadeCoreRewardPlane, UIBase, circleRewardListContent, btnClose, btnCloseBG)
HOST_COMPONENT_OF(VidudodIdadeHelpPanel, UIBase, circleRewardContent, btnClose, btnCloseBG)

namespace {

WarOrderData& Pass() { return PlayerDataManager::warOrderData(); }
// Needs vidudodIdadeData to be set. OnShow, Refresh and the ticket listener test for it before
// they come here.
VidudodIdadeData& Field() { return *Pass().vidudodIdadeData; }

}

// --- Chests -------------------------------------------------------------------------

void TicketsTreasureItem::Show(int id)
{
	const bool isOpen = Field().ticketsTreasureDic.Has(id), isReady = Field().CanOpenChest(id);
	// The lid springs open only if this item has shown the same chest shut before. An item that is
	// new, or now stands for another chest, goes straight to the still picture.
	const bool isNew = std::exchange(shown, id) != id, hasOpened = isOpen && !std::exchange(wasOpen, isOpen) && !isNew;
	txtTicketsCount->Set(std::to_string(VidudodIdadeTicketsTreasure_Manage::GetDataByID(id)->Tickets));
	// Ends the repeating idle of an earlier Show, which would otherwise play on over a chest that
	// has since been opened.
	StopTimers();
	if(isReady)
		Every(0, 10, [this] { chest->Restart(), chest->Play("idle"); });
	else
		chest->Play(hasOpened ? "open" : isOpen ? "open_stop" : "idle_stop");
}

void VidudodIdadeUI::ShowChests()
{
	constexpr float apart = 200, lid = 76;
	const vector<VidudodIdadeTicketsTreasure_Data>& rows = VidudodIdadeTicketsTreasure_Manage::DataArray();
	// The content is as wide as the chests need, and places are measured from its middle. Five
	// chests make 1000, with chests at -300, -100, 100, 300 and 500, so the last stands at the
	// right end of the bar.
	const float width = apart * float(rows.size());
	ticketsTreasureContent->GetRect()->SetSize({width, ticketsTreasureContent->GetRect()->Size().y});
	const int next = Field().NextChest();
	Object& open = btnOpenTicketsTreasureChest->object;
	// There is one button to open for all chests. It shows only when the next chest is ready, and
	// the loop below sets it above that chest once the chest has its place.
	open.Show(Field().CanOpenChest(next));
	FillRows(*chestItems, int(rows.size()), [&](Object& item, int index) {
		const int id = rows[size_t(index)].ID;
		TicketsTreasureItem* const chest = item.Get<TicketsTreasureItem>();
		item.SetPosition({apart * float(index + 1) - width / 2, 0, 0});
		if(id == next) open.SetPosition(item.Position() + vec3(0, lid, 0));
		chest->Show(id);
		chest->btnOpenTicketsItemBox->onPress = [this, id, &item] { PressChest(id, item); };
	});
	float fill = 0;
	for(size_t i = 0; i < rows.size(); ++i)
	{
		const int from = i == 0 ? 0 : rows[i - 1].Tickets;
		// Each chest has an equal share of the bar, however many tickets lie between them. With
		// chests at 10, 30 and 60 and 20 tickets used, the shares are 1, 0.5 and 0, and the bar is
		// half full. The rows must rise in Tickets, or the division has no sense.
		fill += std::clamp(float(Field().useTickets - from) / float(rows[i].Tickets - from), 0.f, 1.f);
	}
	ticketsProgress->fill = fill / float(rows.size());
	if(open.IsShown()) scrollView->Bring(open);
}

// The first chest that is ready opens, whichever of them is pressed.
void VidudodIdadeUI::PressChest(int id, Object& chest)
{
	// A chest that is not ready only tells what it holds. Nothing is opened or redrawn.
	if(!Field().CanOpenChest(id)) return ShowChestTip(id, chest);
	GlobeFunction::OpenReward(Field().OpenChest(Field().NextChest()), OpenType::DataAndView);
	Refresh();
}

namespace {

// The bubble of a chest at the edge stands beside it; its pointer stays on the chest.
void KeepOnScreen(Object& tip)
{
	constexpr float layWidth = 512;
	Object& bubble = *tip.FindBelow("bubble");
	Object& pointer = *bubble.Child("pointer");
	// layWidth is half the width of the layout, and reach is how far the middle of the bubble may
	// go. A bubble 400 wide reaches 312: for a chest at 500 it moves 188 to the left and the
	// pointer 188 back to the right.
	const float chest = tip.Position().x, reach = layWidth - bubble.GetRect()->Size().x / 2;
	const float aside = std::clamp(chest, -reach, reach) - chest;
	bubble.SetPosition({aside, bubble.Position().y, 0});
	pointer.SetPosition({-aside, pointer.Position().y, 0});
}

}

void VidudodIdadeUI::ShowChestTip(int id, Object& chest)
{
	const VidudodIdadeTicketsTreasure_Data& row = *VidudodIdadeTicketsTreasure_Manage::GetDataByID(id);
	ticketsItemBoxTips->Show();
	// Must come before KeepOnScreen, which reads the position that results from it.
	ticketsItemBoxTips->SetWorldPosition(chest.WorldPosition());
	KeepOnScreen(*ticketsItemBoxTips);
	FillRows(*ticketsItemBoxTips->FindBelow("items"), int(row.Box.size()), [&](Object& cell, int index) {
		ShowBigReward(cell, {row.Box[size_t(index)], double(row.RewarNum[size_t(index)])});
	});
}

// --- The field ------------------------------------------------------------------------

Object& VidudodIdadeUI::CellOf(const VidudodIdadeData::Cell& cell) const
{
	// Rings count from 1, places within a ring from 0.
	return *rings[size_t(cell.ring) - 1]->Child(cell.place);
}

// A small field has larger cells.
void VidudodIdadeUI::ShowField()
{
	constexpr array widths{2.f, 1.45f, 1.f}; // by rings
	const vector<int>& used = Field().Row()->Circle;
	// The highest ring in use picks the scale: 2 for one ring, 1.45 for two, 1 for three. Circle
	// must name at least one ring, and none above the third.
	grid->SetScale(vec3(widths[size_t(std::ranges::max(used)) - 1]));
	for(size_t i = 0; i < rings.size(); ++i)
	{
		const VidudodIdadeData::Ring& ring = Field().rings[i];
		const bool isUsed = Contains(used, int(i) + 1);
		for(int place = 0; place < rings[i]->ChildCount(); ++place)
		{
			Object& cell = *rings[i]->Child(place);
			// Cells of unused rings are hidden as well as those already dug.
			cell.Show(isUsed && !ring.open.Has(place));
			// A cell dug earlier may still stand in its open pose, so the clip is put back before
			// idle plays.
			cell.Find<Clips>()->Reset();
			cell.Find<Clips>()->Play("idle", Loop::Once);
		}
		// The core shows until its own cell is open, and stands 30 above that cell.
		cores[i]->Show(isUsed && !ring.open.Has(ring.core));
		cores[i]->SetPosition(rings[i]->Child(ring.core)->Position() + vec3(0, 30, 0));
	}
}

void VidudodIdadeUI::ShowNumbers()
{
	const double tickets = PlayerDataManager::GetItemNum(VidudodIdadeData::Ticket);
	ticketstxt->Set(GlobeFunction::NumberExtension(tickets, 2) + "/" + std::to_string(Field().Row()->Tickets));
	useTicketsCountTxt->Set(std::to_string(Field().useTickets));
}

void VidudodIdadeUI::Refresh()
{
	// Without season data, or without a row for the present field, the view stays as it was.
	if(!Pass().vidudodIdadeData || !Field().Row()) return;
	const VidudodIdadeCheck_Data& row = *Field().Row();
	circleRewardTxt->Set(Words("pass.ring", Field().UIcheckID));
	FillRows(*circleRewardContent, int(row.CircleReward1.size()), [&](Object& cell, int index) {
		ShowBigReward(cell, {row.CircleReward1[size_t(index)], double(row.CircleRewardCount1[size_t(index)])});
	});
	ShowNumbers();
	ShowChests();
}

void VidudodIdadeUI::Created()
{
	btnOpenCircle->onPress = [this] { OpenCircle(); };
	btnRewardPlane->onPress = [] { UIMgr::ShowPanel<VidudodIdadeCoreRewardPlane>(); };
	btnHelpPlane->onPress = [] { UIMgr::ShowPanel<VidudodIdadeHelpPanel>(); };
	btnTickets->onPress = [] { Offers::Notice(Moment::TicketsShort); };
	btnOpenTicketsTreasureChest->onPress = [this] {
		PressChest(Field().NextChest(), *btnOpenTicketsTreasureChest->object.Parent());
	};
	btnCloseTicketsBox->onPress = [this] { ticketsItemBoxTips->Hide(); };
	Keep(Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Listen([this](bool show) { ShowParticles(show); }));
	// Tickets can change while the view is open, so the numbers follow each change. Other items
	// are ignored.
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int item, double) {
		if(item == VidudodIdadeData::Ticket && Pass().vidudodIdadeData) ShowNumbers();
	}));
}

void VidudodIdadeUI::OnShow()
{
	if(!Pass().vidudodIdadeData) return;
	// The field may be finished but not yet left, as when PlayDig did not get to its end. It moves
	// on before ShowField draws it.
	if(Field().IsPassCheckPoint()) Field().NextCheckPoint();
	// A dig whose show broke off would otherwise leave the button dead.
	isOpenGrid = false;
	ticketsItemBoxTips->Hide();
	ShowField();
	Refresh();
	ShowParticles(true);
}

// --- A dig ------------------------------------------------------------------------------

void VidudodIdadeUI::OpenCircle()
{
	if(isOpenGrid) return;
	if(!Field().CanDig())
	{
		Offers::Notice(Moment::TicketsShort);
		return;
	}
	// The result is settled here, before anything moves. The first find is the cell that is
	// struck, and the others spread from it.
	vector<Find> finds = Pass().Dig();
	// An empty dig returns before the lock is set, so the button still works.
	if(finds.empty()) return;
	isOpenGrid = true;
	// Shows the tickets used and the chests at once. The cells are left alone, since only
	// ShowField and the flying spades change those.
	Refresh();
	Run([this, finds = std::move(finds)] { return PlayDig(finds); });
}

// A spade flies to the cell and digs.
void VidudodIdadeUI::Uncover(Object& cell, vec3 from, float after, float flight)
{
	// The cell is held as a Ref because it may be gone when the delay or the flight is over, so it
	// is tested again at both moments.
	After(after, [this, from, flight, cell = Ref<Object>(cell)] {
		Object* const trail = ShowEffect("fx_ui_digtrail", from);
		if(!trail || !cell) return;
		To(*trail, property::WorldPosition, cell->WorldPosition(), flight)
		    .Eased(Ease::QuadInOut)
		    .Done([this, trail, cell] {
			    // The trail goes back to the pool as soon as it lands, whether or not the cell is
			    // still there.
			    UIPoolManager::Instance().DespawnOne(*trail);
			    if(cell) Strike(*cell);
		    });
	});
}

void VidudodIdadeUI::Strike(Object& cell)
{
	Clips& clips = *cell.Find<Clips>();
	ShowEffect("fx_ui_dighit", cell.WorldPosition());
	clips.Play("open", Loop::Once, [&clips] { clips.Play("again"); });
}

Object* VidudodIdadeUI::ShowEffect(const char* name, vec3 place)
{
	Object* const effect = UIPoolManager::Instance().LoadGameobjFromPool(name, PoolPolicy::Much);
	// Without an effect Uncover gives up both flight and strike; PlayDig still hides the cell at
	// the end.
	if(!effect) return nullptr;
	// An object from the pool may keep the parent and scale of its last use, so both are set
	// again. The place comes last, since it is a world position and must hold under the new
	// parent.
	effect->SetParent(particlesContent.Get());
	effect->SetScale(vec3(1));
	effect->SetWorldPosition(place);
	return effect;
}

// Takes the finds by value, because a routine goes on after its caller has returned and needs its
// own copy across the waits.
Routine VidudodIdadeUI::PlayDig(vector<Find> finds)
{
	constexpr float firstFlight = .5f, flight = .3f, between = .2f, pause = 2;
	Object& hit = CellOf(finds.front().cell);
	Uncover(hit, btnOpenCircle->object.WorldPosition(), 0, firstFlight);
	// With three finds the first spade lands at 0.5 seconds, the others leave at 0.7 and 0.9 and
	// land at 1.0 and 1.2. The rewards open at 3.1, after 0.5 and then 3 * 0.2 + 2.
	for(size_t i = 1; i < finds.size(); ++i)
		Uncover(CellOf(finds[i].cell), hit.WorldPosition(), firstFlight + between * float(i), flight);
	co_await Seconds(firstFlight);
	const int ring = finds.front().cell.ring - 1;
	// Waits for the first spade to land, so the core does not vanish before its cell is struck.
	cores[size_t(ring)]->Show(!Field().rings[size_t(ring)].open.Has(Field().rings[size_t(ring)].core));
	co_await Seconds(between * float(finds.size()) + pause);
	// The prizes come from what the player has unclaimed, not from finds, which serve only the
	// show.
	GlobeFunction::OpenReward(PlayerDataManager::g_playerData().TakeUnclaimed(), OpenType::DataAndView);
	// Asked once and kept, because the field may move on during the waits. The last dig of a field
	// holds the lock until the next field is drawn.
	const bool isLast = Field().IsPassCheckPoint();
	if(!isLast) isOpenGrid = false; // whoever has more tickets goes on while the holes close
	co_await Seconds(pause);
	for(const Find& find : finds) CellOf(find.cell).Hide();
	if(!isLast) co_return;
	zc->Play();
	co_await Seconds(1);
	// OnShow may have moved on already, and a second step would skip a field.
	if(Field().IsPassCheckPoint()) Field().NextCheckPoint(); // unless he has looked elsewhere meanwhile
	// The new cells are drawn before the lock is lifted, so the next dig meets the field it
	// belongs to.
	ShowField();
	isOpenGrid = false;
	Refresh();
}

// --- Help -------------------------------------------------------------------------------

void VidudodIdadeCoreRewardPlane::OnInit()
{
	btnClose->onPress = btnCloseBG->onPress = [] { UIMgr::HideUI<VidudodIdadeCoreRewardPlane>(); };
}

void VidudodIdadeCoreRewardPlane::OnShow(UIDataBase*)
{
	const vector<VidudodIdadeCheck_Data>& rows = VidudodIdadeCheck_Manage::DataArray();
	// One block for each field, with a list of prizes inside it. The titles number the fields by
	// their place in the table, so its order matters.
	FillRows(*circleRewardListContent, int(rows.size()), [&](Object& field, int index) {
		const VidudodIdadeCheck_Data& row = rows[size_t(index)];
		field.FindBelow("title")->Get<Text>()->Set(Words("pass.ring", index + 1));
		FillRows(*field.FindBelow("prizes"), int(row.CircleReward1.size()), [&](Object& cell, int i) {
			ShowBigReward(cell, {row.CircleReward1[size_t(i)], double(row.CircleRewardCount1[size_t(i)])});
		});
	});
	// Turns off the particles of the field below; OnHide must turn them on again, or the field
	// stays without them.
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(false);
}

void VidudodIdadeCoreRewardPlane::OnHide() { Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(true); }

void VidudodIdadeHelpPanel::OnInit()
{
	btnClose->onPress = btnCloseBG->onPress = [] { UIMgr::HideUI<VidudodIdadeHelpPanel>(); };
}

void VidudodIdadeHelpPanel::OnShow(UIDataBase*)
{
	vector<VidudodIdadeData::Chance> chances;
	// The chances of all rings go into one flat list, ring by ring from 1, because FillRows counts
	// its cells through with a single index.
	for(int ring = 1; ring <= int(Field().rings.size()); ++ring)
		for(const VidudodIdadeData::Chance& chance : Field().Chances(ring)) chances.push_back(chance);
	FillRows(*circleRewardContent, int(chances.size()), [&](Object& cell, int index) {
		const auto& [reward, percent] = chances[size_t(index)];
		ShowReward(cell, reward);
		cell.FindBelow("chance")->Get<Text>()->Set(Percent(GlobeFunction::NumberExtension(percent, 2)));
	});
	Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(false);
}

// The counterpart to the end of OnShow: the particles return when the window goes.
void VidudodIdadeHelpPanel::OnHide() { Module<ScreenEvents>().VidudodIdadeUIEffectEvent.Raise(true); }

}
