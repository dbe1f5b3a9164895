// What holds for every panel of the game.
#include "engine/panels/ui_panel_manager.h"
#include "host/ui/ui.h"
#include "tests/harness.h"
#include <filesystem>
#include <gtest/gtest.h>

using namespace TessaryEngine;

namespace {

constexpr float notch = 100; // the camera in the upper edge of a phone's screen

Options WithNotch()
{
	Options options;
	options.safeArea.high.y = notch;
	return options;
}

// The distance in pixels from the upper edge down to the element: half the screen's height less
// the corner's height above the middle, at a hundred pixels to the unit.
float TopOf(const Object& element) { return ScreenSize().y / 2 - element.GetRect()->WorldCorners()[2].y * 100; }

// Each stands in its place but runs no code.
void ForEachPanel(const function<void(const UIBase&)>& check)
{
	int panels = 0;
	for(const auto& file : std::filesystem::recursive_directory_iterator("assets/panels"))
	{
		const string name = file.path().stem().string();
		if(file.is_directory() || name.ends_with(".clips")) continue;
		const Asset<Object> original = Load<Object>(name, name);
		const UIBase* const settings = original ? original->Get<UIBase>() : nullptr;
		if(!settings) continue;
		// The parent depends on the panel's layer, since layers may leave different room at the
		// edges.
		Object& hidden = New("hidden", UIPanelManager::Instance()->GetPanelParen(settings->uiLevel));
		hidden.GetRect()->Stretch();
		hidden.Hide();
		// The copy lives only until Destroy below, so a check must not keep the reference.
		check(*Copy(*original, &hidden).Get<UIBase>());
		Destroy(hidden);
		++panels;
	}
	// Guards each test that uses this loop against passing because nothing was found.
	EXPECT_GT(panels, 100);
}

}

TEST(AllPanels, ShowNothingBehindThePhonesCamera)
{
	constexpr float tallest = 400; // larger buttons are backdrops that close a panel
	Game game(WithNotch());
	game.Start();
	ForEachPanel([](const UIBase& panel) {
		panel.object.Visit([&](const Object& part) {
			if(!part.Get<Text>() && !part.Get<Button>()) return;
			const bool isBackdrop = part.GetRect()->Size().y > tallest;
			EXPECT_TRUE(isBackdrop || TopOf(part) >= notch) << panel.object.name << ": " << part.name;
		});
	});
	UIPanelManager::Instance()->ShowUI("HeroCardPanel", {});
	game.Wait(.5f);
	const Object& wall = *game.Find("HeroCardPanel/UIBackGround")->Child(0);
	EXPECT_NEAR(TopOf(wall), 0, 1) << "what lies behind a panel reaches the edge";
	EXPECT_GT(TopOf(*game.Find("HeroCardPanel/card")), notch);

	// The options are handed out as const, hence the cast. The covered edge is changed before
	// Resize, so that the new size is laid out with it.
	const auto hold = [&](ivec2 pixels, float covered) { // on its side the camera is beside the picture
		const_cast<Options&>(game->GetOptions()).safeArea.high.y = covered;
		game->Resize(pixels);
		game.Wait(.5f);
	};
	// The panel is opened while nothing is covered and the screen lies on its side. Turning it
	// upright must then move its background to the new edge, though the panel is not opened again.
	hold({1920, 1080}, 0);
	UIPanelManager::Instance()->ShowUI("StatisticsPanel", {});
	hold({1080, 1920}, notch);
	EXPECT_NEAR(TopOf(*game.Find("StatisticsPanel/UIBackGround")), 0, 1) << "also when it was opened on its side";
}

TEST(AllPanels, CloseWithTheBackKeyWhereTheyHaveACross)
{
	Game game;
	game.Start();
	int crosses = 0;
	ForEachPanel([&](const UIBase& panel) {
		for(const Button* const button : panel.object.FindAll<Button>())
		{
			const Image* const face = button->object.Get<Image>();
			// A cross is known by its picture and not by the button's name, so oddly named buttons
			// are found too. Buttons without a picture are passed over.
			if(!face || face->picture.Name() != "close") continue;
			++crosses;
			EXPECT_TRUE(panel.closeButton) << panel.object.name << ": " << button->object.name;
		}
	});
	// If the picture were renamed, no cross would be found and the loop would check nothing; this
	// notices it.
	EXPECT_GT(crosses, 50);
}
