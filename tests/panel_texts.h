#pragma once
// Finds the texts of a panel that are cut, leave the surface they stand on or run into another one:
//
//	EXPECT_EQ(PanelTexts::Faults(*game.Find("BuildPanel")), "");
//	PanelTexts::Check(game, "BuildPanel"); // opened in every language
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/ui/text_shape.h"
#include "host/ui/ui.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

namespace PanelTexts {

using namespace host;

struct Area
{
	vec2 low, high;
};

// Where an element is on the panel, in the panel's own units.
inline Area AreaOf(const Object& element, const Object& panel)
{
	const Rect& whole = *panel.GetRect();
	const array<vec3, 4> frame = whole.WorldCorners(), corners = element.GetRect()->WorldCorners();
	const vec2 unit = (vec2(frame[2]) - vec2(frame[0])) / whole.Size();
	return {(vec2(corners[0]) - vec2(frame[0])) / unit, (vec2(corners[2]) - vec2(frame[0])) / unit};
}

inline Area LettersOf(const Text& text, const Object& panel)
{
	const Area room = AreaOf(text.object, panel);
	const vec2 size = text.Shape().size;
	const vec2 low = room.low + (room.high - room.low - size) * vec2(Share(text.GetAlign()), .5f);
	return {low, low + size};
}

inline bool IsCut(const Text& text)
{
	const vec2 room = text.object.GetRect()->Size(), size = text.Shape().size;
	return size.x > room.x + 3 || size.y > room.y + 8;
}

inline bool IsWithin(const Area& inner, const Area& outer)
{
	return inner.low.x >= outer.low.x - 3 && inner.high.x <= outer.high.x + 3;
}

inline bool Meet(const Area& a, const Area& b)
{
	const vec2 common = glm::min(a.high, b.high) - glm::max(a.low, b.low);
	return common.x > 2 && common.y > 12;
}

// Names under a button hang over its edges on purpose.
inline bool LeavesItsSurface(const Text& text, const Area& letters, const Object& panel)
{
	const Object* surface = text.object.Parent();
	while(surface && !surface->Get<Image>()) surface = surface->Parent();
	return surface && text.object.name != "label" && !IsWithin(letters, AreaOf(*surface, panel));
}

// The part that the windows of scrolls leave of it.
inline Area InView(Area area, const Object& element, const Object& panel)
{
	for(const Object* at = element.Parent(); at && at != &panel; at = at->Parent())
	{
		if(!at->Get<Scroll>()) continue;
		const Area window = AreaOf(*at, panel);
		area = {glm::max(area.low, window.low), glm::min(area.high, window.high)};
	}
	return area;
}

inline bool RunsUnder(const Text& text, const Area& letters, const Button& button, const Object& panel)
{
	const Image* const face = button.object.Get<Image>();
	if(!face || !face->picture) return false;
	for(const Object* at = &text.object; at; at = at->Parent())
		if(at == &button.object) return false;
	const Area room = InView(AreaOf(button.object, panel), button.object, panel);
	return Meet(letters, room) && !IsWithin(letters, room);
}

// What a scroll's window cuts off is seen whole once it is there.
inline bool IsInView(const Text& text, const Area& letters, const Object& panel)
{
	for(const Object* at = text.object.Parent(); at && at != &panel; at = at->Parent())
	{
		if(!at->Get<Scroll>()) continue;
		const Area window = AreaOf(*at, panel);
		if(letters.low.y < window.low.y || letters.high.y > window.high.y || !IsWithin(letters, window)) return false;
	}
	return true;
}

inline string Faults(const Object& panel)
{
	string faults;
	vector<std::pair<Area, string>> all;
	const vector<Button*> buttons = panel.FindAll<Button>(true);
	for(const Text* const text : panel.FindAll<Text>(true))
	{
		const string& words = text->Get();
		const Area letters = LettersOf(*text, panel);
		if(words.empty() || letters.high.y < 0) continue; // below the screen: a card that has not slid in yet
		if(!IsInView(*text, letters, panel)) continue;
		if(IsCut(*text)) faults += "\n  cut: " + words;
		if(LeavesItsSurface(*text, letters, panel)) faults += "\n  leaves its place: " + words;
		for(const auto& [other, otherWords] : all)
			if(Meet(letters, other)) faults += "\n  meet: " + words + " / " + otherWords;
		for(const Button* const button : buttons)
			if(RunsUnder(*text, letters, *button, panel))
				faults += "\n  runs under " + button->object.name + ": " + words;
		all.emplace_back(letters, words);
	}
	return faults;
}

constexpr const char* Languages[]{"CN", "EN", "FR", "DE", "JP", "KR", "ES", "PT", "TC"};

// Opens a panel, or a window in one, in every language: all words have room. Its pictures are saved.
inline void Check(Game& game, const string& path, const std::function<void()>& open)
{
	using namespace TessaryEngine;
	const string panel = path.substr(0, path.find('/'));
	for(const char* const language : Languages)
	{
		LanguageManager::LoadLanguage(language);
		open();
		game.Wait(1);
		const Object* const shown = game.Find(path);
		ASSERT_TRUE(shown) << path;
		EXPECT_EQ(Faults(*shown), "") << path << " in " << language;
		game.Save(path.substr(path.find('/') + 1) + "_" + language + ".png");
		UIMgr::Hide(panel);
		game.Wait(.6f);
	}
}
inline void Check(Game& game, const string& panel, const TessaryEngine::PanelData& data = {})
{
	Check(game, panel, [&] { TessaryEngine::UIMgr::Show(panel, data); });
}

}
