/*
 * Plays the game from a text of words. The text is split at white space once, and one position
 * moves through the words: Run calls Step until they are used up or a move fails, and Step takes a
 * move and then the words that it needs. Names lead to live objects through FindShown, for taps as
 * well as for waiting. The functions for the notice and the tutorial need no Script; they press
 * what the same search finds.
 */
#include "start/script.h"
#include "engine/panels/find_shown.h"
#include "engine/panels/ui_mgr.h"
#include "home/guide/guide_panel.h"
#include "host/basics/log.h"
#include "host/objects/scene.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include <cstdio>
#include <ranges>
#include <sstream>

using namespace host;

Script::Script(string_view text)
{
	std::istringstream stream{string(text)};
	for(string word; stream >> word;) words.push_back(word);
}

// Past the end this gives an empty word and the position stays, so a number that is left out at
// the end reads as 0.
string Script::Next() { return at < words.size() ? words[at++] : string(); }

float Script::Number() { return std::strtof(Next().c_str(), nullptr); }

bool Script::Fault(const string& what)
{
	// The position has already moved past the words that were read, so the number is that of the
	// last word taken, counted from one.
	std::fprintf(stderr, "script, word %zu: %s\n", at, what.c_str());
	return false;
}

bool Script::Run(Host& host)
{
	while(at < words.size())
		if(!Step(host)) return false;
	return true;
}

namespace {

Object* ShownAmong(span<Object* const> objects, string_view name, string_view rest)
{
	// Later siblings come first, and children before the object itself. If the direct path below a
	// match doesn't show, FindShownBelow tries the rest of it; after that the search goes on to
	// others of the same name.
	for(Object* const object : std::views::reverse(objects))
	{
		if(!object->IsLive()) continue;
		if(Object* const found = ShownAmong(object->Children(), name, rest)) return found;
		if(object->name != name) continue;
		Object* const target = rest.empty() ? object : object->Child(rest);
		if(target && target->IsLive()) return target;
		if(Object* const found = TessaryEngine::FindShownBelow(*object, rest)) return found;
	}
	return nullptr;
}

void Print(const Object& object, int depth)
{
	if(!object.IsLive()) return;
	std::printf("%*s%s%s\n", depth * 2, "", object.name.c_str(), object.Get<Button>() ? " (button)" : "");
	for(const Object* child : object.Children()) Print(*child, depth + 1);
}

// Digits, dots and minus signs make a coordinate; any other character makes the word a name.
bool IsNumber(const string& word) { return !word.empty() && word.find_first_not_of("0123456789.-") == string::npos; }

}

Object* FindShown(string_view path)
{
	// "notice/Yes_Btn" becomes the name "notice" and the rest "Yes_Btn". Without a slash the rest
	// is empty, and the object itself is meant.
	const size_t slash = path.find('/');
	const string_view rest = slash == string_view::npos ? "" : path.substr(slash + 1);
	return ShownAmong(Roots(), path.substr(0, slash), rest);
}

void AcceptNotice(Host& host)
{
	constexpr float fullBar = .7f; // an old player is in his camp by then
	host.RunUntil([] { return !ActiveScene().empty() && ActiveScene() != "Loading"; }, fullBar);
	if(Object* const yes = FindShown("notice/Yes_Btn")) host.Tap(*yes);
}

bool PressAsTold(Host& host)
{
	// The order decides when several show: the first one found is pressed, and no other in the
	// same call.
	for(const char* const part : {"GuidePanel/clickBtn", "GuidePanel/talkBgButton", "GuidePanel/tipsNode"})
		if(Object* const wanted = FindShown(part)) return host.Tap(*wanted), true;
	return false;
}

// Each step is looked at for a moment, so that its picture shows everything.
bool Script::FollowGuide(Host& host, float goal, const string& folder)
{
	constexpr float look = 1.2f, between = .3f, longest = 900;
	// A goal above 1000 is a step, anything else a time: 8004 is awaited for at most 900 seconds,
	// while 60 follows the tutorial for 60 seconds.
	const int wanted = goal > 1000 ? int(goal) : 0;
	const auto now = [] {
		const auto* const guide = TessaryEngine::UIMgr::GetUI<TessaryGame::GuidePanel>();
		return guide && guide->object.IsLive() ? guide->Step() : 0;
	};
	int seen = 0;
	for(const double end = host::Time::RealNow() + (wanted ? longest : goal); host::Time::RealNow() < end;)
	{
		const int step = now();
		if(wanted && step == wanted) return true;
		if(!folder.empty() && step > 0 && step != seen)
		{
			host.RunFor(look);
			// The tutorial may have moved on during the look; the new step then gets its own.
			if(step != now()) continue;
			host.SavePicture(folder + "/" + std::to_string(seen = step) + ".png");
		}
		PressAsTold(host);
		host.RunFor(between);
	}
	// When the time is up, that is the expected end of a timed run, but a fault if a step was
	// wanted.
	return !wanted || Fault("the tutorial does not come to step " + std::to_string(wanted));
}

bool Script::Step(Host& host)
{
	const string move = Next();
	if(move == "wait")
		host.RunFor(Number());
	else if(move == "until")
	{
		const string name = Next();
		if(!host.RunUntil([&] { return FindShown(name) != nullptr; }, 30)) return Fault(name + " does not show");
	}
	else if(move == "tap")
	{
		const string target = Next();
		Object* const element = IsNumber(target) ? nullptr : FindShown(target);
		if(IsNumber(target))
			host.Tap(vec2(std::strtof(target.c_str(), nullptr), Number()));
		else if(element)
			host.Tap(*element);
		else
			return Fault("nothing to tap is called " + target);
	}
	else if(move == "drag")
	{
		// Read into names first, because each Number takes a word: declarations run from left to
		// right, while the arguments of a call need not.
		const float x = Number(), y = Number(), toX = Number(), toY = Number();
		host.Drag({x, y}, {toX, toY}, Number());
	}
	else if(move == "back")
		host.Press(Key::Back);
	else if(move == "away")
	{
		host.SetFocus(false);
		host.PassTime(Number());
		host.SetFocus(true);
	}
	else if(move == "open")
		TessaryEngine::UIMgr::Show(Next(), {});
	else if(move == "save")
	{
		if(!host.SavePicture(Next())) return Fault("no picture saved");
	}
	else if(move == "guided")
	{
		const float goal = Number();
		// Only a word with a slash is taken as the folder; without one it is the next move.
		const bool hasFolder = at < words.size() && words[at].find('/') != string::npos;
		if(!FollowGuide(host, goal, hasFolder ? Next() : "")) return false;
	}
	else if(move == "list")
		for(const Object* root : Roots()) Print(*root, 0);
	else
		return Fault("nobody knows how to " + move);
	return true;
}
