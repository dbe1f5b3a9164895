/*
 * Plays a camp's buildings from what the screen shows: which button to press next in an open
 * panel, and how many people each workshop gets. Read takes in the task's text and has to come
 * before Opened, which uses what it found; after Opened, NextIn is asked again and again until it
 * returns nothing. Along the way Miss adds up in wanted how badly each item is lacking and keeps
 * in saved what the first task needs. PlacePeople turns both into a distribution of workers and
 * then halves the weights, so old shortages fade.
 */
#include "tests/player/steward.h"
#include "host/basics/datetime.h"
#include "host/ui/ui.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

constexpr const char *meals = "icon_1", *greens = "icon_2";
bool IsFood(const std::string& item) { return item == meals || item == greens; }

// Where something can be begun, where it says what that costs, and how much it is worth to the camp.
constexpr struct Site
{
	// The panel is compared with the beginning of the open panel's name, costs is appended to that
	// full name, and button is compared with the end of the buttons' names.
	const char *panel, *costs, *button;
	double weight;
	bool isRaised = false; // it stands already
} sites[]{{"BuildPanel", "/consumeGroup", "/putBtn", 5}, {"BonfirePanel", "/consumeGroup", "/UpgradeBtn", 4},
    {"BuildUp", "/iconNumObj", "/btnUpgrade", 2, true}};

// The result points into the vector, so the caller has to keep that vector while using it.
const Thing* Named(const std::vector<Thing>& buttons, const std::string& name)
{
	const auto found = std::ranges::find_if(buttons, [&](const Thing& button) { return button.name.ends_with(name); });
	return found == buttons.end() ? nullptr : &*found;
}

bool CanPay(const std::vector<Price>& prices) { return std::ranges::all_of(prices, &Price::CanPay); }

}

// --- Buildings ------------------------------------------------------------------------

void Steward::Opened(bool byTask)
{
	// Buttons pressed in the last panel may be pressed again in this one.
	tried.clear();
	isForTask = byTask;
	product = Learn();
	level = std::atoi(WordsOf("lvText").c_str() + 4); // "Lv. 3"
	levels[WordsOf("buildName")] = level;
	if(byTask && isCollecting)
	{
		collected = product;
		toCollect.insert(product);
		// Added at each opening. Left alone, 50 is still 0.78 after six distributions and passes
		// the .5 that ShareOut asks for; the seventh leaves 0.39, and the item drops out.
		wanted[product] += 50; // with what it is made from, and a better workshop
	}
	if(byTask && crew) crewed = IconOf("buildIcon");
}

// A workshop's panel shows what it makes, and behind an arrow what it makes it from.
std::string Steward::Learn()
{
	const auto isGoods = [](const std::string& icon) { return icon.starts_with("icon_"); };
	const std::vector<std::string> all = IconsOf("midObj"), from = IconsOf("midObj/workLayout");
	// The first goods picture in the whole panel counts as the product, so it has to stand before
	// the ingredients. A panel without one gives an empty product.
	const auto product = std::ranges::find_if(all, isGoods);
	if(product == all.end()) return {};
	for(const std::string& icon : from)
		if(isGoods(icon) && icon != *product) uses[*product].insert(icon);
	return *product;
}

// What the first task needs is only spent on it, but for small change, and on those who make more of it.
bool Steward::MaySpend(const std::vector<Price>& prices) const
{
	// Say the task needs 120, and there are 130. A price of 20 would leave 110, and 20 is not
	// below 120 / 30 = 4, so it is refused. If the building makes that very item, the limit is 120
	// / 4 = 30, and the price is accepted.
	const auto own = wanted.find(product);
	const bool areHungry = IsFood(product) && own != wanted.end() && own->second > 1;
	return ComesFirst() || areHungry || std::ranges::all_of(prices, [&](const Price& price) {
		const auto task = saved.find(price.item);
		const double worth = price.item == product ? 4 : 30;
		return task == saved.end() || price.have - price.need >= task->second || price.need < task->second / worth;
	});
}

void Steward::Miss(const std::vector<Price>& prices, double weight)
{
	for(const Price& price : prices)
	{
		if(price.CanPay()) continue;
		// Each call adds again, so a price that is met often weighs more.
		wanted[price.item] += isForTask ? weight * 10 : weight;
		// The largest single price is kept, not the sum, so looking at the same price twice
		// doesn't raise what is saved.
		if(ComesFirst()) saved[price.item] = std::max(saved[price.item], price.need);
	}
}

// Ticks are 1e7 to the second, so nothing is begun for three minutes. If the task's own building
// was refused, waitsForBuilders holds the others back until NewVisit, even when those minutes are
// over.
void Steward::BuildersAreBusy()
{
	constexpr int64_t wait = int64_t(3 * 60 * 1e7);
	waitsForBuilders = waitsForBuilders || isForTask;
	buildersFree = DateTime::Now().ticks + wait;
}

// There are few builders: first they go where something is made that is missing everywhere, later to what lies behind.
bool Steward::IsShort() const
{
	constexpr int64_t first = int64_t(90 * 1e7);
	constexpr double share = 4;
	const bool needsBeds = FindShown("midObj/staffText") && FindShown("midObj/lockGB"); // everything needs people
	if(needsBeds) return true;
	int sum = 0;
	for(const auto& [building, reached] : levels) sum += reached;
	// Compares with the average level without dividing: with levels 2, 4 and 6 the sum is 12, so a
	// building at 4 passes (4 * 3 = 12) and one at 5 doesn't (15).
	if(DateTime::Now().ticks > visitBegan + first && level * int(levels.size()) <= sum) return true;
	double most = 0;
	for(const auto& [item, weight] : wanted) most = std::max(most, weight);
	const auto own = wanted.find(product);
	// A quarter of the greatest need is enough: if the worst weight is 20, a product at 5 still
	// counts as short.
	return own != wanted.end() && own->second >= most / share;
}

// Has to run before Read takes in the next task: Read empties collected, and the finished product
// would then stay in toCollect.
void Steward::NewTask()
{
	saved.clear();
	toCollect.erase(collected);
}

void Steward::NewVisit()
{
	visitBegan = DateTime::Now().ticks;
	waitsForBuilders = false;
	buildersFree = 0;
	toCollect.clear();
}

std::optional<Thing> Steward::NextIn(const std::string& panel)
{
	const std::vector<Thing> buttons = Buttons();
	const bool mayBuild = DateTime::Now().ticks > buildersFree && (isForTask || !waitsForBuilders);
	const bool mayRaise = mayBuild && (isForTask || IsShort());
	const auto take = [&](const std::string& name) { // once while the panel is open
		// A name is marked as tried only if its button is there, so one that appears later can
		// still be taken.
		const Thing* const button = Named(buttons, name);
		return button && tried.insert(name).second ? std::optional(*button) : std::nullopt;
	};
	for(const Site& site : sites)
	{
		const std::vector<Price> costs =
		    panel.starts_with(site.panel) ? PricesOf(panel + site.costs) : std::vector<Price>();
		// Needed because CanPay says yes to an empty list.
		if(costs.empty()) continue;
		// Comes before the checks, so that what can't be paid or begun now still counts as
		// lacking.
		Miss(costs, site.weight);
		if(!CanPay(costs) || !MaySpend(costs) || !(site.isRaised ? mayRaise : mayBuild)) continue;
		if(const auto begin = take(site.button)) return begin;
	}
	if(panel == "RepairPanel")
	{
		Miss(PricesOf("RepairPanel/nodeLayer"), 3);
		// Not marked as tried, so it is offered at each call while it is there. The caller has to
		// limit the presses.
		if(const Thing* const bring = Named(buttons, "/repairBtn")) return *bring;
		return take("/lookBtn");
	}
	if(panel == "BonfirePanel")
	{
		const std::optional<Thing> brighter = MoreLight();
		return brighter ? brighter : take("/btnUpgrade");
	}
	if(const auto back = take("/btnClose")) return back; // of the sheet with the costs
	for(const Thing& button : buttons)
		if(button.name.ends_with("/upgradeBtn"))
		{
			Miss(button.prices, 1);
			if(button.isInviting && MaySpend(button.prices)) return button;
		}
	const Thing* const rise = Named(buttons, "/btnUp");
	return rise && rise->isInviting && mayRaise ? take("/btnUp") : std::nullopt;
}

// Bad air makes people ill and cross, and nothing is made: the lamp burns as bright as it can.
std::optional<Thing> Steward::MoreLight()
{
	for(const char* const mode : {"BonfirePanel/btnSwitch", "BonfirePanel/btnSwitch:2"})
	{
		const Object* const lever = FindShown(mode);
		const Switch* const state = lever ? lever->Find<Switch>() : nullptr;
		const bool isLocked = lever && lever->FindBelow("lockImg")->IsShown();
		// The name goes into tried last, so a switch that is still locked can be taken once it
		// opens.
		if(state && !isLocked && !state->On() && tried.insert(mode).second) return Thing{mode, "", MiddleOf(*lever)};
	}
	return {};
}

bool Steward::Knows(const std::string& panel)
{
	return panel == "RepairPanel" ||
	    std::ranges::any_of(sites, [&](const Site& site) { return panel.starts_with(site.panel); });
}

// --- People ---------------------------------------------------------------------------

void Steward::Read(const std::string& task, bool isFirst)
{
	isFirstTask = isFirst;
	// sscanf leaves crew alone when the text doesn't match, so the old number has to go first.
	// "Send 3 to work" makes it 3.
	crew = 0;
	crewed.clear();
	collected.clear();
	isCollecting = task.starts_with("Collect");
	std::sscanf(task.c_str(), "Send %d to work", &crew);
}

// One row of the workers' panel: people is who works there now, given is who should, and Move
// presses the difference.
struct Steward::Workshop
{
	Object* row;
	std::string building, product; // their icons
	int people, places; // open ones
	int given = 0;
};

std::vector<Steward::Workshop> Steward::Workshops() const
{
	std::vector<Workshop> workshops;
	for(Object* const row : Lines("WorkerManagerPanel/rows"))
	{
		const auto icon = [&](const char* name) { return row->FindBelow(name)->Get<Image>()->picture.Name(); };
		const Object* const count = row->FindBelow("countText");
		int people = 0, places = 0;
		std::sscanf(WordsOn(*count).c_str(), "%d/%d", &people, &places);
		// Locked places are part of the total: "3/5" with two parts named lockGB means 3 people
		// and 3 open places.
		row->Visit([&](const Object& part) { places -= part.name == "lockGB"; }, true);
		workshops.push_back({row, icon("buildIcon"), icon("outputIcon"), people, places});
	}
	return workshops;
}

// Serves needs in order of urgency until nobody is left, so moving a step changes who goes
// without. It only fills in given; nothing is pressed here.
void Steward::ShareOut(std::vector<Workshop>& workshops, int people) const
{
	const auto give = [&](const std::string& what, int most) { // a product or a workshop, empty: anything
		for(Workshop& workshop : workshops)
		{
			if(!what.empty() && workshop.product != what && workshop.building != what) continue;
			// The limit is for the workshop's total, not for this call: with a limit of 4, 3
			// places, 1 given and 5 people left, 2 more go there. Where more were given already,
			// the result is 0.
			const int more = std::clamp(std::min(most, workshop.places) - workshop.given, 0, people);
			workshop.given += more;
			people -= more;
		}
	};
	// An empty name would match every workshop, hence the check.
	if(!crewed.empty()) give(crewed, crew);
	constexpr int guests = 8; // of each cook
	// Counted after the task's crew is taken off: 20 people make 1 + 20 / 8 = 3 for each kind of
	// food, and 2 for wood.
	const int each = 1 + people / guests;
	for(const std::string& need : {std::string(meals), std::string(greens)}) give(need, each);
	give(IconOf("woodImg"), each > 2 ? 2 : 1);
	const auto make = [&](const std::string& item, int most) { // with what it is made from
		give(item, most);
		if(const auto made = uses.find(item); made != uses.end())
			for(const std::string& from : made->second) give(from, most);
	};
	if(!collected.empty()) give(collected, 4);
	for(const auto& [item, amount] : saved)
		if(wanted.contains(item) && wanted.at(item) > .5) make(item, 2);
	for(const std::string& item : toCollect) give(item, 2);
	std::vector<std::pair<double, std::string>> order;
	// Weights are negated so that sorting puts the most wanted first.
	for(const auto& [item, weight] : wanted)
		if(weight > .5) order.emplace_back(-weight, item);
	std::ranges::sort(order);
	// The limit rises by rounds, so every item on the list has its turn at one worker before any
	// gets a second here.
	for(const int most : {1, 2, 4})
		for(const auto& [weight, item] : order)
			if(!UsesUpWhatIsSaved(item)) make(item, most);
	for(const int most : {1, 2, 4})
		for(const Workshop& workshop : std::vector(workshops))
			if(!UsesUpWhatIsSaved(workshop.product)) give(workshop.building, most);
}

// True for a product that isn't saved for itself but is made from something that is.
bool Steward::UsesUpWhatIsSaved(const std::string& product) const
{
	const auto made = uses.find(product);
	return made != uses.end() && !saved.contains(product) &&
	    std::ranges::any_of(made->second, [&](const std::string& from) { return saved.contains(from); });
}

// A negative count presses nothing, so PlacePeople can pass either difference without comparing.
// It also stops at the first press that fails.
void Steward::Move(const Workshop& workshop, const char* button, int count)
{
	for(int i = 0; i < count && hand.Press(*workshop.row->FindBelow(button)); ++i) {}
}

// The stocks tell whether there are meals for everybody, and what it takes to cook and to keep the lamp alight.
void Steward::TakeStock()
{
	constexpr double urgent = 20;
	if(!hand.Open("HomePagePanel/statisticsBtn", "StatisticsPanel")) return;
	for(const char* const need : {"foodNeed", "mealNeed", "fuelNeed"})
		if(FindShown("StatisticsPanel/" + std::string(need) + "/warning"))
			wanted[IconOf("StatisticsPanel/" + std::string(need) + "/icon")] += urgent;
	hand.Press("StatisticsPanel/closeBtn");
}

bool Steward::PlacePeople()
{
	// Comes first because its warnings have to be in wanted before anybody is shared out.
	TakeStock();
	if(!hand.Open("populationBtn", "WorkerManagerPanel/rows")) return false;
	std::vector<Workshop> workshops = Workshops();
	// Those at work are added to the free ones, so the whole camp is shared out anew.
	int people = std::atoi(WordsOf("WorkerManagerPanel/freeText").c_str());
	for(const Workshop& workshop : workshops) people += workshop.people;
	ShareOut(workshops, people);
	// Taking away comes before adding, because only people who are free can be placed.
	for(const Workshop& workshop : workshops) Move(workshop, "btnMinus", workshop.people - workshop.given);
	for(const Workshop& workshop : workshops) Move(workshop, "btnAdd", workshop.given - workshop.people);
	for(auto& [item, weight] : wanted) weight /= 2;
	return hand.Press("WorkerManagerPanel/closeBtn");
}

}
