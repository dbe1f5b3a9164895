// No text of a panel is cut, leaves the surface it stands on or runs into another one, whatever the language.
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "engine/language_manager.h"
#include "engine/ui_mgr.h"
#include "host/text_shape.h"
#include "host/ui.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_type.h"
#include "rules/player_data_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace host;
using namespace TessaryGame;

namespace {

struct Area
{
	vec2 low, high;
};

// Where an element is on the panel, in the panel's own units.
Area AreaOf(const Object& element, const Object& panel)
{
	const Rect& whole = *panel.GetRect();
	const array<vec3, 4> frame = whole.WorldCorners(), corners = element.GetRect()->WorldCorners();
	const vec2 unit = (vec2(frame[2]) - vec2(frame[0])) / whole.Size();
	return {(vec2(corners[0]) - vec2(frame[0])) / unit, (vec2(corners[2]) - vec2(frame[0])) / unit};
}

Area LettersOf(const Text& text, const Object& panel)
{
	const Area room = AreaOf(text.object, panel);
	const vec2 size = text.Shape().size;
	const vec2 low = room.low + (room.high - room.low - size) * vec2(Share(text.GetAlign()), .5f);
	return {low, low + size};
}

bool IsCut(const Text& text)
{
	const vec2 room = text.object.GetRect()->Size(), size = text.Shape().size;
	return size.x > room.x + 3 || size.y > room.y + 8;
}

bool IsWithin(const Area& inner, const Area& outer)
{
	return inner.low.x >= outer.low.x - 3 && inner.high.x <= outer.high.x + 3;
}

bool Meet(const Area& a, const Area& b)
{
	const vec2 common = glm::min(a.high, b.high) - glm::max(a.low, b.low);
	return common.x > 2 && common.y > 12;
}

// Names under a button hang over its edges on purpose.
bool LeavesItsSurface(const Text& text, const Area& letters, const Object& panel)
{
	const Object* surface = text.object.Parent();
	while(surface && !surface->Get<Image>()) surface = surface->Parent();
	return surface && text.object.name != "label" && !IsWithin(letters, AreaOf(*surface, panel));
}

bool RunsUnder(const Text& text, const Area& letters, const Button& button, const Object& panel)
{
	const Image* const face = button.object.Get<Image>();
	if(!face || !face->picture) return false;
	for(const Object* at = &text.object; at; at = at->Parent())
		if(at == &button.object) return false;
	const Area room = AreaOf(button.object, panel);
	return Meet(letters, room) && !IsWithin(letters, room);
}

string Faults(const Object& panel)
{
	string faults;
	vector<std::pair<Area, string>> all;
	const vector<Button*> buttons = panel.FindAll<Button>(true);
	for(const Text* const text : panel.FindAll<Text>(true))
	{
		const string& words = text->Get();
		const Area letters = LettersOf(*text, panel);
		if(words.empty() || letters.high.y < 0) continue; // below the screen: a card that has not slid in yet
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

struct PanelTextsTest : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.Start();
		game.Wait(1.2f);
	}

	void Check(const string& panel, const std::function<void()>& open, const string& part = {})
	{
		for(const char* const language : {"CN", "EN", "FR", "DE", "JP", "KR", "ES", "PT", "TC"})
		{
			LanguageManager::LoadLanguage(language);
			open();
			game.Wait(.6f);
			const Object* const shown = game.Find(panel + part);
			ASSERT_TRUE(shown) << panel;
			EXPECT_EQ(Faults(*shown), "") << panel << " in " << language;
			game.Tap(panel + "/closeBtn");
			game.Wait(.6f);
		}
	}
};

}

TEST_F(PanelTextsTest, OfEveryBuilding)
{
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		const int id = row.ID;
		const auto open = [id] { GlobeFunction::ClickBuild(id); };
		if(BuildManager::Instance()->waitDic.Has(id))
		{
			Check("BuildPanel", open);
			BuildManager::Instance()->CreateNewBuild(id);
			BuildManager::Instance()->BuildUpGradeSpeed(id, 0);
		}
		BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(id);
		if(!build) continue;
		Check(row.BuildType == B_Radarcar ? "BonfirePanel" : "BuildUpPanel", open);
		if(row.BuildType == B_Radarcar) continue;
		build->buildLv = 3;
		build->workLv = BuildRules::MaxLv(BuildTrack::Work, *build) - 1;
		build->designLv = BuildRules::MaxLv(BuildTrack::Design, *build);
		Check("BuildUpPanel", open);
	}
}

TEST_F(PanelTextsTest, OfALevelUp)
{
	constexpr int lampwagon = 1, bunkhouse = 2;
	Check("BonfirePanel", [&] {
		GlobeFunction::ClickBuild(lampwagon);
		game.Wait(.6f);
		game.Tap("BonfirePanel/btnUpgrade");
	});
	BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(bunkhouse);
	build.workLv = BuildRules::MaxLv(BuildTrack::Work, build);
	const auto openCard = [&] {
		GlobeFunction::ClickBuild(bunkhouse);
		game.Wait(.6f);
		game.Tap("BuildUpPanel/btnUp");
	};
	Check("BuildUpPanel", openCard, "/upChild"); // it covers the rest
}

TEST_F(PanelTextsTest, OfTheHomePage)
{
	for(const int building : {4, 5}) BuildManager::Instance()->CreateNewBuild(building);
	for(const char* const panel :
	    {"BuildingQueuePanel", "SettingPanel", "StatisticsPanel", "TimePanel", "WorkerManagerPanel"})
		Check(panel, [panel] { UIMgr::Show(panel, {}); });
}
