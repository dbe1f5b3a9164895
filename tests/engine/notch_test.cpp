// Phones have a camera in the upper edge of their screen.
#include "engine/ui_panel_manager.h"
#include "host/ui.h"
#include "tests/harness.h"
#include <filesystem>
#include <gtest/gtest.h>

using namespace TessaryEngine;

namespace {

constexpr float notch = 100, tallest = 400; // larger buttons are backdrops that close a panel

// World y counts from the middle of the screen, a hundred pixels to the unit. On a screen 1920
// high a corner at 8.6 gives 960 - 860 = 100, which just clears the notch.
float TopOf(const Object& element) { return ScreenSize().y / 2 - element.GetRect()->WorldCorners()[2].y * 100; }

}

TEST(NotchTest, HidesNothingThatIsReadOrPressed)
{
	Options options;
	// Set before the game is made from these options.
	options.safeArea.high.y = notch;
	Game game(options);
	game.Start();
	int panels = 0;
	for(const auto& file : std::filesystem::recursive_directory_iterator("assets/panels"))
	{
		const string name = file.path().stem().string();
		if(file.is_directory() || name.ends_with(".clips")) continue;
		const Asset<Object> original = Load<Object>(name, name);
		const UIBase* const settings = original ? original->Get<UIBase>() : nullptr;
		if(!settings) continue;
		++panels;
		Object& hidden = New("hidden", UIPanelManager::Instance()->GetPanelParen(settings->uiLevel));
		hidden.GetRect()->Stretch();
		// Hidden before the panel is copied into it, so the copy is laid out in its layer but does
		// not come to life.
		hidden.Hide();
		Copy(*original, &hidden).Visit([&](const Object& part) {
			// Pictures may reach under the camera; only what is read or pressed counts.
			if(!part.Get<Text>() && !part.Get<Button>()) return;
			const bool isBackdrop = part.GetRect()->Size().y > tallest;
			EXPECT_TRUE(isBackdrop || TopOf(part) >= notch) << name << ": " << part.name;
		});
		Destroy(hidden);
	}
	// Without this the test would also pass if the folder were empty or no file could be loaded.
	EXPECT_GT(panels, 100);
}

TEST(NotchTest, WhatLiesBehindAPanelReachesTheEdge)
{
	Options options;
	options.safeArea.high.y = notch;
	Game game(options);
	game.Start();
	UIPanelManager::Instance()->ShowUI("HeroCardPanel", {});
	game.Wait(.5f);
	// The background must come within a pixel of the edge, while the card below keeps clear of the
	// notch.
	EXPECT_NEAR(TopOf(*game.Find("HeroCardPanel/UIBackGround")), 0, 1);
	EXPECT_GT(TopOf(*game.Find("HeroCardPanel/card")), notch);
}
