/*
 * Reads from the scene what a person could see and touch, and hands it on as names, words, screen
 * positions and prices. Front picks the panel that matters by going through the layers, and
 * FrontPanel, WhatShows, Buttons and Silent start from it. An element is in reach when its middle
 * is on the screen and the frontmost element at that point belongs to it. Prices come from pairing
 * a text such as "12/40" with a picture beside it. No state is kept between calls, so an answer
 * holds only until the scene changes.
 */
#include "tests/player/eyes.h"
#include "game/ui/why_not.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/ground/physics.h"
#include "host/steps.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include "start/script.h"
#include <algorithm>
#include <cmath>

using namespace host;

namespace player {

namespace {

constexpr const char* layers[]{
    "TipsTrans", "GuideTrans", "FrontTrans", "DialogTrans", "ViewTrans"}; // the first is in front

// Leaves a margin of 4 at each edge: on a screen 1000 wide, x has to lie between 4 and 996, both
// excluded.
bool IsOnScreen(vec2 point)
{
	const vec2 size = ScreenSize();
	return point.x > 4 && point.y > 4 && point.x < size.x - 4 && point.y < size.y - 4;
}

bool IsPartOf(const Object* part, const Object& whole)
{
	// The walk begins with the part itself, so an element counts as part of itself. A press often
	// lands on a picture or text inside a button, and that has to count as the button.
	for(; part; part = part->Parent())
		if(part == &whole) return true;
	return false;
}

// Nothing that catches presses lies over it.
bool IsFree(const Object& element, vec2 point)
{
	const vector<Object*> under = ElementsAt(point);
	return !under.empty() && IsPartOf(under.front(), element);
}

// A panel that shows on a layer, the last one first.
Object* ShownOn(const Object& layer)
{
	for(int i = layer.ChildCount() - 1; i >= 0; --i)
		if(Object* const panel = layer.Child(i); panel->IsLive()) return panel;
	return nullptr;
}

Object* Front()
{
	// The first layer whose topmost live panel holds a button wins. A panel without one, such as a
	// passing message, doesn't count as in front, and the search goes on with the next layer.
	for(const char* const name : layers)
		if(Object* const layer = FindShown(name))
			if(Object* const panel = ShownOn(*layer))
				if(panel->Find<Button>()) return panel;
	return nullptr;
}

// "1.2K" as a number; `rest` begins behind it.
double ReadAmount(const char* words, const char*& rest)
{
	// The place in this list gives the power of 1000: "1.2K" is 1.2 * 1000 = 1200, and "3aa", at
	// index 8, is 3 * 1000^9. New units have to go in at their rank, and none may begin with an
	// earlier one, or the shorter would match first.
	constexpr std::string_view units[]{"K", "M", "B", "T", "q", "Q", "s", "S", "aa", "ab", "ac", "ad"};
	char* end = nullptr;
	double amount = std::strtod(words, &end);
	rest = end;
	// Without a number, `rest` stays at the beginning of the words. PricesOn tells by this that
	// nothing was read, which the 0 alone would not show.
	if(end == words) return 0;
	for(size_t unit = 0; unit < std::size(units); ++unit)
		if(std::string_view(rest).starts_with(units[unit]))
		{
			rest += units[unit].size();
			return amount * std::pow(1000., double(unit + 1));
		}
	return amount;
}

std::string WithoutColours(std::string_view text)
{
	std::string plain;
	bool isTag = false;
	for(const char letter : text)
	{
		// The order of these three tests drops both brackets: the tag is on before '<' is copied
		// and goes off only after '>' was passed over. "<color=red>12</color>/40" becomes "12/40".
		if(letter == '<') isTag = true;
		if(!isTag) plain += letter;
		if(letter == '>') isTag = false;
	}
	return plain;
}

// Goods before frames. Some stand in a group of their own, which gives them their size.
const Image* PictureBeside(const Object& element)
{
	const Image* frame = nullptr;
	for(Object* const other : element.Parent()->Children())
	{
		// A group with a single child and no picture of its own is looked through, and its child
		// is judged in its place.
		const Object& part = other->ChildCount() == 1 && !other->Get<Image>() ? *other->Child(0) : *other;
		const Image* const image = part.Get<Image>();
		if(!image || !part.IsLive() || !image->picture) continue;
		// An icon ends the search at once, wherever it stands among the siblings. Any other
		// picture is only remembered, the first of them, for when no icon turns up.
		if(image->picture.Name().starts_with("icon_")) return image;
		if(!frame) frame = image;
	}
	return frame;
}

// With what follows on the same line, as "12" and "/40".
std::string WholeNumber(const Text& text)
{
	// Only the very next sibling is joined on, and only if it shows and starts with a slash. Tags
	// go last, after that test, so the slash has to be the raw first letter.
	const Object* const next = text.object.Parent()->Child(text.object.Index() + 1);
	const Text* const rest = next && next->IsLive() ? next->Get<Text>() : nullptr;
	return WithoutColours(text.Get() + (rest && rest->Get().starts_with("/") ? rest->Get() : ""));
}

// He keeps his glints for what he means to buy.
bool CostsGlints(const Button& button)
{
	return std::ranges::any_of(button.object.FindAll<Image>(true),
	    [](const Image* part) { return part->picture && part->picture.Name() == "icon_1001"; });
}

bool Invites(const Button& button)
{
	// This comes first so that a bright face or a dot can't make a button inviting when it shows
	// that icon.
	if(CostsGlints(button)) return false;
	const Image* const face = button.object.Get<Image>();
	const string look = face && face->picture ? face->picture.Name() : string();
	for(const char* const bright : {"main", "yes", "squareMain", "rowMain", "rowYes"})
		if(look.starts_with(bright)) return true;
	for(const Image* const mark : button.object.FindAll<Image>(true)) // something waits behind it
		if(mark->picture && mark->picture.Name().starts_with("dot")) return true;
	return false;
}

}

// Only for elements that PointOf can place, since its result is used directly.
vec2 MiddleOf(const Object& element) { return *PointOf(element); }

bool IsInReach(const Object& element)
{
	const vec2 at = MiddleOf(element);
	return IsOnScreen(at) && IsFree(element, at);
}

// Gives one price for each text of the form "have/need" that has a picture beside it, or else
// beside its parent. "12" followed by "/40" is read as "12/40", giving 12 and 40. The "/40" is
// visited as a text too, but drops out because no number stands before its slash.
std::vector<Price> PricesOn(const Object& element)
{
	std::vector<Price> prices;
	for(const Text* const text : element.FindAll<Text>(true))
	{
		const std::string words = WholeNumber(*text);
		const Image* picture = PictureBeside(text->object);
		if(!picture) picture = PictureBeside(*text->object.Parent());
		const char *slash = nullptr, *end = nullptr;
		const double have = ReadAmount(words.c_str(), slash);
		if(!picture || *slash != '/' || slash == words.c_str()) continue;
		const double need = ReadAmount(slash + 1, end);
		// The second number has to be there and end the text: "12/40" counts, "12/" and "12/40
		// left" don't.
		if(*end == 0 && end != slash + 1) prices.push_back({picture->picture.Name(), have, need});
	}
	return prices;
}

std::vector<Price> PricesOf(std::string_view path)
{
	const Object* const element = FindShown(path);
	return element ? PricesOn(*element) : std::vector<Price>();
}

// Frames and backgrounds are in the list as well, and a picture used twice is there twice.
std::vector<std::string> IconsOf(std::string_view path)
{
	std::vector<std::string> icons;
	if(const Object* const element = FindShown(path))
		for(const Image* const image : element->FindAll<Image>(true))
			if(image->picture) icons.push_back(image->picture.Name());
	return icons;
}

std::string IconOf(std::string_view path)
{
	const std::vector<std::string> icons = IconsOf(path);
	return icons.empty() ? std::string() : icons.front();
}

std::vector<Object*> Lines(std::string_view list)
{
	// Nothing shown at this path, or no Scroll found on it, gives an empty list. Lines outside the
	// visible part are kept, so a caller has to bring them into reach before a tap.
	const Object* const element = FindShown(list);
	const Scroll* const scroll = element ? element->Find<Scroll>() : nullptr;
	std::vector<Object*> lines;
	if(scroll)
		for(Object* const line : scroll->content->Children())
			if(line->IsLive()) lines.push_back(line);
	return lines;
}

std::string WordsOn(const Object& element)
{
	std::string words;
	// Empty texts are left out so that they add no spaces of their own.
	for(const Text* const text : element.FindAll<Text>(true))
		if(!text->Get().empty()) words += (words.empty() ? "" : " ") + text->Get();
	return words;
}

std::string WordsOf(std::string_view path)
{
	const Object* const element = FindShown(path);
	return element ? WordsOn(*element) : std::string();
}

double AmountIn(const std::string& words)
{
	// Tags go first, since a colour such as "<#12ff00>" holds digits too. Reading starts at the
	// first digit, so a sign before it is lost: "+1.2K" gives 1200.
	const std::string plain = WithoutColours(words);
	const size_t begin = plain.find_first_of("0123456789");
	const char* rest = nullptr;
	return begin == std::string::npos ? 0 : ReadAmount(plain.c_str() + begin, rest);
}

std::string FrontPanel()
{
	// Hand::BackTo counts on the empty answer: called without a name, it goes on until no panel is
	// in front.
	const Object* const panel = Front();
	return panel ? panel->name : std::string();
}

bool IsChapterOver() { return FrontPanel() == "ChapterSummaryPanel"; }

std::string WhatShows()
{
	const Object* const panel = Front();
	if(!panel) return {};
	// The parts are strung together without separators, because the result is meant to be compared
	// with an earlier one and not to be read.
	std::string all = panel->name;
	for(const Text* const text : panel->FindAll<Text>(true))
		if(IsOnScreen(MiddleOf(text->object))) all += text->Get();
	for(const Image* const image : panel->FindAll<Image>(true))
		if(image->picture && IsOnScreen(MiddleOf(image->object))) all += image->picture.Name();
	for(const Switch* const lever : panel->FindAll<Switch>(true)) all += lever->On() ? '1' : '0';
	for(const Thing& button : Buttons()) all += button.name; // sheets slide in and out
	return all;
}

// Takes only usable buttons in reach. A null panel adds nothing, which lets Buttons pass on
// whatever it found.
static void AddButtons(std::vector<Thing>& things, const Object* panel, bool invites)
{
	if(!panel) return;
	for(const Button* const button : panel->FindAll<Button>(true))
	{
		const vec2 at = MiddleOf(button->object);
		if(!button->usable || !IsInReach(button->object)) continue;
		things.push_back({panel->name + "/" + button->object.name, WordsOn(button->object), at,
		    invites || Invites(*button), PricesOn(button->object)});
	}
}

std::vector<Thing> Buttons()
{
	std::vector<Thing> things;
	// A front panel hides all else from the list. Without one, the topmost panel of the bottom
	// layer is used, and then the buttons that hang over the map, which count as inviting whatever
	// their look.
	const Object *const panel = Front(), *const below = FindShown("BottomTrans");
	AddButtons(things, panel || !below ? panel : ShownOn(*below), false);
	if(!panel) AddButtons(things, FindShown("WorldToScreenTrans"), true); // what hangs over places
	return things;
}

// A button is listed when it is unusable, has a picture of its own, is in reach and carries no
// WhyNot. Those whose surroundings show a '/' are passed over.
std::vector<std::string> Silent()
{
	std::vector<std::string> silent;
	const Object* const panel = Front();
	for(const Button* const button : panel ? panel->FindAll<Button>(true) : vector<Button*>())
	{
		if(WordsOn(*button->object.Parent()).find('/') != std::string::npos) continue; // how much is missing says it
		const Image* const face = button->object.Get<Image>();
		if(!button->usable && !button->object.Get<TessaryGame::WhyNot>() && face && face->picture &&
		    IsInReach(button->object))
			silent.push_back(panel->name + "/" + button->object.name);
	}
	return silent;
}

std::vector<Thing> Places()
{
	std::vector<Thing> things;
	const Camera* const camera = MainCamera();
	if(!camera) return things;
	const auto look = [&](const Object& object) {
		const Collider* const body = object.Get<Collider>();
		// Only solid bodies count as places; triggers are passed over.
		if(!body || body->trigger) return;
		const vec2 at(camera->ToScreen(object.ToWorld(body->centre)));
		if(!IsOnScreen(at) || !ElementsAt(at).empty()) return;
		// The ray goes through the middle of the body, and the object itself has to be hit first.
		// One hidden behind another at that point is left out, even if its edges can be seen.
		const vector<Hit> hits = Cast(camera->ScreenRay(at));
		if(!hits.empty() && hits.front().object == &object)
			things.push_back({object.tag + " " + std::to_string(object.Index()) + " " + object.name, "", at});
	};
	for(const Object* const root : Roots()) root->Visit(look, true);
	return things;
}

}
