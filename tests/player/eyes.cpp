#include "tests/player/eyes.h"
#include "host/device.h"
#include "host/drawing.h"
#include "host/physics.h"
#include "host/rect.h"
#include "host/ui.h"
#include "start/script.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

constexpr const char* layers[]{
    "TipsTrans", "GuideTrans", "FrontTrans", "DialogTrans", "ViewTrans"}; // the first is in front

vec2 MiddleOf(const Object& element)
{
	const auto corners = element.GetRect()->WorldCorners();
	return vec2((corners[0] + corners[2]) / 2.f) * 100.f + ScreenSize() / 2.f;
}

bool IsOnScreen(vec2 point)
{
	const vec2 size = ScreenSize();
	return point.x > 4 && point.y > 4 && point.x < size.x - 4 && point.y < size.y - 4;
}

bool IsPartOf(const Object* part, const Object& whole)
{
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
		if(Object* const panel = layer.Child(i); panel->IsLive() && panel->name != "HomePagePanel") return panel;
	return nullptr;
}

Object* Front()
{
	for(const char* const name : layers)
		if(Object* const layer = FindShown(name))
			if(Object* const panel = ShownOn(*layer))
				if(panel->Find<Button>()) return panel;
	return nullptr;
}

bool Invites(const Button& button)
{
	const Image* const face = button.object.Get<Image>();
	const string look = face && face->picture ? face->picture.Name() : string();
	for(const char* const bright : {"main", "yes", "squareMain", "rowMain", "rowYes"})
		if(look.starts_with(bright)) return true;
	for(const Image* const mark : button.object.FindAll<Image>(true)) // something waits behind it
		if(mark->picture && mark->picture.Name().starts_with("dot")) return true;
	return false;
}

}

std::string WordsOn(const Object& element)
{
	std::string words;
	for(const Text* const text : element.FindAll<Text>(true))
		if(!text->Get().empty()) words += (words.empty() ? "" : " ") + text->Get();
	return words;
}

std::string WordsOf(std::string_view path)
{
	const Object* const element = FindShown(path);
	return element ? WordsOn(*element) : std::string();
}

std::string FrontPanel()
{
	const Object* const panel = Front();
	return panel ? panel->name : std::string();
}

static void AddButtons(std::vector<Thing>& things, const Object* panel, bool invites)
{
	if(!panel) return;
	for(const Button* const button : panel->FindAll<Button>(true))
	{
		const vec2 at = MiddleOf(button->object);
		if(!button->usable || !IsOnScreen(at) || !IsFree(button->object, at)) continue;
		things.push_back(
		    {panel->name + "/" + button->object.name, WordsOn(button->object), at, invites || Invites(*button)});
	}
}

std::vector<Thing> Buttons()
{
	std::vector<Thing> things;
	const Object* const panel = Front();
	AddButtons(things, panel ? panel : FindShown("HomePagePanel"), false);
	if(!panel) AddButtons(things, FindShown("WorldToScreenTrans"), true); // what hangs over places
	return things;
}

std::vector<Thing> Places()
{
	std::vector<Thing> things;
	const Camera* const camera = MainCamera();
	if(!camera) return things;
	const auto look = [&](const Object& object) {
		const Collider* const body = object.Get<Collider>();
		if(!body || body->trigger) return;
		const vec2 at(camera->ToScreen(object.ToWorld(body->centre)));
		if(!IsOnScreen(at) || !ElementsAt(at).empty()) return;
		const vector<Hit> hits = Cast(camera->ScreenRay(at));
		if(!hits.empty() && hits.front().object == &object)
			things.push_back({object.tag + " " + std::to_string(object.Index()) + " " + object.name, "", at});
	};
	for(const Object* const root : Roots()) root->Visit(look, true);
	return things;
}

}
