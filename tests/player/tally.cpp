/*
 * Adds up prizes by event from the popups on the screen. Enter names the event, Look finds a popup
 * it hasn't seen yet, and Count books its prizes twice: in won, which stays, and in news, which
 * News empties. Note and Add keep words about the event's progress, which the reports put beside
 * the prizes.
 */
#include "tests/player/tally.h"
#include "game/names.h"
#include "game/number_text.h"
#include "host/ui/ui.h"
#include "start/script.h"
#include "tests/player/eyes.h"

using namespace host;

namespace player {

namespace {

// Where prizes stand, each with its picture and its amount.
constexpr const char* shows[]{"m_littleRewardContent", "ShopPopSummaryPanel/itemsGb", "m_bigRewardNode"};

// The diary calls things as the game does. Their pictures end with their number.
std::string NameOf(const std::string& picture)
{
	if(picture.find("heroicon") != std::string::npos) return "hero cards";
	// "icon_13" gives 13. Without an underscore, npos + 1 wraps to 0 and the number is read from
	// the start of the name.
	const std::string name = TessaryGame::ItemName(std::atoi(picture.c_str() + picture.rfind('_') + 1));
	return name.empty() ? picture : name;
}

}

void Tally::Look()
{
	const Object* show = nullptr;
	// If several are shown, the last in the list wins; one without children counts as not there.
	for(const char* const name : shows)
		if(const Object* const shown = FindShown(name); shown && shown->ChildCount() > 0) show = shown;
	Object* const first = show ? show->Child(0) : nullptr;
	if(last.Get() == first) return;
	// Remembered even when no event is entered, so that a popup seen outside isn't counted after
	// Enter. When nothing is shown it becomes null, ready for the next popup.
	last = first;
	if(!show || current.empty()) return;
	// This node is a single prize itself, while the others hold one in each child.
	if(show->name == "m_bigRewardNode") return Count(*show);
	for(const Object* const prize : show->Children())
		if(prize->IsLive()) Count(*prize);
}

// The picture of a prize is the one that stands for a thing, not its frame.
void Tally::Count(const Object& prize)
{
	std::string picture;
	for(const Image* const image : prize.FindAll<Image>(true))
		if(image->picture && image->picture.Name().find("icon") != std::string::npos) picture = image->picture.Name();
	for(auto* const sums : {&won, &news})
	{
		Prize& sum = (*sums)[current][NameOf(picture)];
		++sum.times;
		sum.amount += AmountIn(WordsOn(prize));
	}
}

void Tally::Note(const std::string& what, const std::string& state)
{
	// An empty text, as from a label that isn't there, doesn't wipe out the last word.
	if(!state.empty()) states[current][what] = state;
}

void Tally::Add(const std::string& what, const std::string& state)
{
	std::string& all = states[current][what];
	all += (all.empty() ? "" : ", ") + state;
}

int Tally::Won(const std::string& event) const
{
	int times = 0;
	if(const auto prizes = won.find(event); prizes != won.end())
		for(const auto& [name, prize] : prizes->second) times += prize.times;
	return times;
}

std::string Tally::List(const Prizes& prizes)
{
	std::string list;
	for(const auto& [name, prize] : prizes)
		list += (list.empty() ? "" : ", ") + TessaryGame::GlobeFunction::NumberExtension(prize.amount, 1) + " " + name;
	return list;
}

std::string Tally::Summary() const
{
	// Gathered by event from both maps, so an event with only states or only prizes is listed too.
	std::map<std::string, std::string> lines;
	for(const auto& [event, reached] : states)
		for(const auto& [what, state] : reached) lines[event] += "\n    " + what + ": " + state;
	for(const auto& [event, prizes] : won) lines[event] += "\n    won: " + List(prizes);
	std::string summary;
	for(const auto& [event, line] : lines) summary += "  " + event + line + "\n";
	return summary;
}

std::string Tally::Steps() const
{
	std::string list;
	// The event's name is cut before " is over": "Yard is over" with steps 7 becomes "Yard 7".
	for(const auto& [event, reached] : states)
		if(const size_t name = event.find(" is over"); name != std::string::npos && reached.contains("steps"))
			list += (list.empty() ? "" : "; ") + event.substr(0, name) + " " + reached.at("steps");
	return list;
}

std::vector<std::string> Tally::News()
{
	std::vector<std::string> lines;
	// The exchange empties news at once, so the next call reports only what has come since.
	for(const auto& [event, prizes] : std::exchange(news, {}))
	{
		const auto steps = states[event].find("steps");
		lines.push_back(event + (steps == states[event].end() ? "" : ", steps " + steps->second) + ": " + List(prizes));
	}
	return lines;
}

}
