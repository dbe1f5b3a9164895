#include "start/script.h"
#include "engine/ui_mgr.h"
#include "host/log.h"
#include "host/rect.h"
#include "host/ui.h"
#include <cstdio>
#include <ranges>
#include <sstream>

using namespace host;

Script::Script(string_view text)
{
	std::istringstream stream{string(text)};
	for(string word; stream >> word;) words.push_back(word);
}

string Script::Next() { return at < words.size() ? words[at++] : string(); }

float Script::Number() { return std::strtof(Next().c_str(), nullptr); }

bool Script::Fault(const string& what)
{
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
	for(Object* const object : std::views::reverse(objects))
	{
		if(!object->IsLive()) continue;
		if(Object* const found = ShownAmong(object->Children(), name, rest)) return found;
		if(object->name != name) continue;
		Object* const target = rest.empty() ? object : object->Child(rest);
		Object* const found = target ? target : object->FindBelow(rest);
		if(found && found->IsLive()) return found;
	}
	return nullptr;
}

void Print(const Object& object, int depth)
{
	if(!object.IsLive()) return;
	std::printf("%*s%s%s\n", depth * 2, "", object.name.c_str(), object.Get<Button>() ? " (button)" : "");
	for(const Object* child : object.Children()) Print(*child, depth + 1);
}

bool IsNumber(const string& word) { return !word.empty() && word.find_first_not_of("0123456789.-") == string::npos; }

}

Object* FindShown(string_view path)
{
	const size_t slash = path.find('/');
	const string_view rest = slash == string_view::npos ? "" : path.substr(slash + 1);
	return ShownAmong(Roots(), path.substr(0, slash), rest);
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
	else if(move == "list")
		for(const Object* root : Roots()) Print(*root, 0);
	else
		return Fault("nobody knows how to " + move);
	return true;
}
