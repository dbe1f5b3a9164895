/*
 * Leads one running game through its panels and judges each as it stands. Look opens a page, hands
 * it to LookAt for measuring and saving, leaves it by the back key through GoBack and then hides
 * what is left, so that the next page starts from a bare screen. The checkers at the top return
 * one line for each finding, so an empty string is a pass and a failure lists them all. Start or
 * StartLoading has to run first: they set the language and the part that leads the names of
 * pictures.
 */
#include "tests/panels/album.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "host/drawing/gl.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "map/buildings/build_base.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data.h"
#include "survivors/workers/worker_manager.h"
#include "tests/frame_watch.h"
#include "tests/panel_texts.h"
#include "tests/panels/legible.h"
#include "tests/player/eyes.h"
#include <regex>

using namespace TessaryGame;

namespace {

string FromOutside(const char* name, const char* usual)
{
	const char* const value = std::getenv(name);
	// An unset variable comes back as null, which must not become a string; one that is set but
	// empty wins over the usual value.
	return value ? value : usual;
}

// Half the pixels are enough to measure.
host::Options AlbumOptions()
{
	host::Options options;
	options.drawing = true;
	// What does not match keeps the default of Options: "720" alone sets the width and leaves the
	// height.
	std::sscanf(FromOutside("GAME_SIZE", "540x960").c_str(), "%dx%d", &options.pixels.x, &options.pixels.y);
	return options;
}

// As if the player had chosen it in the settings.
void Speak()
{
	const string wanted = FromOutside("GAME_LANGUAGE", "EN");
	int& language = PlayerDataManager::g_playerData().gameLauguage;
	// Each number goes through the reference into the player's data, and the loop relies on
	// GetPlayerLauguage following it. A code that no number gives ends at 9 without an error.
	for(language = 1; LanguageManager::GetPlayerLauguage() != wanted && language < 9;) ++language;
	LanguageManager::InitLanguage();
}

// Numbers that were written without engine/texts/numerals.h are English everywhere.
string EnglishNumbers(const host::Object& panel)
{
	if(Numeral(.5) == "0.5") return {};
	// "1.5" is found, while "1.2.3" is not, because no match may touch a further digit or point.
	const string number = R"((^|[^\d.])\d+\.\d+(?![\d.]))"; // no version
	// Where percents are not written as "5%", a digit with the sign right behind it is a finding
	// too.
	const std::regex english(Percent("5") == "5%" ? number : number + R"(|\d%)");
	string found;
	for(const host::Text* const text : panel.FindAll<host::Text>(true))
		if(std::regex_search(text->Get(), english)) found += "\n  " + text->object.name + ": " + text->Get();
	return found;
}

// Goods of the Parcel Yard in the Toy Works, or the other way round.
string StrangeGoods(const host::Object& panel)
{
	string found;
	if(!PlayerDataManager::IsActivity()) return found;
	for(const host::Image* const image : panel.FindAll<host::Image>(true))
		for(const Item_Data& item : Item_Manage::DataArray())
			if(item.ClearItem > 0 && item.ClearItem != PlayerDataManager::GetCurChapterID() && image->picture &&
			    string_view(image->picture.Name()).ends_with(item.Icon))
				found += "\n  " + image->object.name + ": " + item.Icon;
	return found;
}

// Buttons that click under a finger, but nobody listens to them. Slots only click.
string DeadButtons(const host::Object& panel)
{
	string found;
	for(const host::Button* const button : panel.FindAll<host::Button>(true))
	{
		const host::Image* const face = button->object.Get<host::Image>();
		// Buttons without a picture of their own count as slots, so they are let through even
		// without a listener.
		const bool isSlot = !face || !face->picture || face->picture.Name() == "slot";
		const bool clicks = button->usable && !button->sound.empty() && player::IsInReach(button->object);
		if(clicks && !isSlot && !button->onPress) found += "\n  " + button->object.name;
	}
	return found;
}

}

Album::Album() : game(AlbumOptions()) {}

void Album::StartLoading(string name)
{
	part = std::move(name);
	game.hasNotice = true;
	game.StartLoading();
	ASSERT_TRUE(game.WaitFor("notice/Yes_Btn"));
	Speak();
	game.Wait(.5f);
}

void Album::Start(int chapter, string name)
{
	part = std::move(name);
	game.StartIn(chapter, R"("warOrderOpen":true,"ItemDic":{"1001":2350,"9001":20})");
	Speak();
	game.Wait(2);
	for(const int hero : {1001, 1002, 1003, 1004, 1005, 1006, 1007})
		Data::heroSaveData().heroDic[hero].Create(hero, 2, 24);
}

void Album::FillCamp()
{
	BuildManager& builds = *BuildManager::Instance();
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		if(!Data::GetCurChapter().IsHaveBuild(row.ID)) builds.CreateNewBuild(row.ID);
		builds.BuildUpGradeSpeed(row.ID, 0);
		Data::GetBuildDataByID(row.ID)->isOpened = true;
		builds.GetBuild(row.ID)->ShowOrHideRoof(true);
	}
	// People come before jobs, since each working building takes one who is still free.
	WorkerManager& people = *WorkerManager::Instance();
	for(int i = 0; i < 12; ++i) people.AddNewSurvivor(0);
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(row.IsWork == 1) people.AddWorkerToBuild(row.ID, people.GetOneFreeWorkerId());
	Data::AddItemNum(BurningFuel().item, 2400);
	game.Wait(2);
}

void Album::Open(const string& panel, PanelData data)
{
	UIMgr::Show(panel, std::move(data));
	game.Wait(1);
}

void Album::Tap(const string& path)
{
	game.Tap(path);
	game.Wait(1);
}

void Album::Look(const vector<Page>& all)
{
	for(const Page& page : all)
	{
		// Without a function the whole path is opened as a name, so a page with a state word or a
		// window in its path needs its own.
		page.open ? page.open(*this) : Open(page.panel);
		LookAt(page.panel);
		GoBack(page.panel.substr(0, page.panel.find_first_of(" /")));
		UIMgr::HideAllUI(false);
		game.Wait(.8f);
		UIMgr::HideAllUI(false); // what waited for its turn
		game.Wait(.4f);
	}
}

// The back key leads out of every panel that has a way out, window by window.
void Album::GoBack(const string& panel)
{
	constexpr int most = 12; // things in a box
	const UIBase* const ui = UIMgr::Find(panel);
	if(!ui || !ui->BackButton() || ui->uiLevel == UILevel::Bottom) return;
	// One press may close just an inner window, hence the repeated presses until the panel itself
	// is gone.
	for(int i = 0; i < most && game.Find(panel); ++i)
	{
		game->Press(host::Key::Back);
		game.Wait(.6f);
	}
	EXPECT_FALSE(game.Find(panel)) << "the back key does not close " << panel;
}

void Album::LookAt(const string& name)
{
	const string panel = name.substr(0, name.find(' '));
	// The fourth page of "3 heroes", "HeroCardInfo/skillInfo", becomes "3 heroes 13 skillInfo", as
	// pages starts at 10. Without a slash, npos + 1 is 0 and the whole name stays.
	const string picture = part + " " + std::to_string(pages++) + " " + name.substr(name.find('/') + 1);
	const host::Object* const shown = game.Find(panel);
	ASSERT_TRUE(shown) << picture;
	if(FrameWatch::IsAsked()) return; // then nothing is drawn
	game.Save(picture + ".png");
	// LastPicture tells of the latest drawing, so one is made right before its calls are counted.
	host::Draw();
	EXPECT_LT(host::LastPicture().calls, 150) << picture << ": more hold a phone up";
	EXPECT_EQ(PanelTexts::Faults(*shown), "") << picture;
	EXPECT_EQ(Legible::Faults(*shown), "") << picture;
	EXPECT_EQ(EnglishNumbers(*shown), "") << picture;
	EXPECT_EQ(StrangeGoods(*shown), "") << picture;
	EXPECT_EQ(DeadButtons(*shown), "") << picture << ": a press does nothing";
}
