// Every place that offers a film gives what it shows, once, and only when the film was watched.
#include "config/ad_tables.h"
#include "config/items.h"
#include "config/local_json_data_loader.h"
#include "config/shop_tables.h"
#include "config/stage_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/panels/services.h"
#include "game/panels/shop.h"
#include "host/device/kits.h"
#include "map/world/map_manager.h"
#include "modes/shared/token_offers.h"
#include "rules/camp/chapter_base.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_data.h"
#include "rules/services/ad_offers.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_data.h"
#include "tests/harness.h"
#include "tests/panel_texts.h"
#include <gtest/gtest.h>
#include <thread>

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

using Item::Badges, Item::Courage, Item::CourageMinutes, Item::Glints, Item::Insight;

// Presses the film buttons as a player would and checks what arrives, first with a fake service
// whose ending can be chosen, then with one that reports late, twice, in another order or not at
// all. A test opens a panel, lets the film run and compares the saved amount before and after.
// Panels open and films end only while time passes, so the waits belong to the sequence. In the
// second half one list of places goes through every manner of service, so a new place needs only
// an entry there.
struct FilmPanels : testing::Test
{
	Game game;

	void SetUp() override
	{
		game.StartIn(3);
		game.Wait(1);
	}
	// The cast to a reference throws if the game runs with another service, so a wrong setup can't
	// go unnoticed.
	static FakeAds& Service() { return dynamic_cast<FakeAds&>(*OutsideKits().ads); }

	// Presses the button with each ending of the film, the good one last.
	void Watch(const string& button, const std::function<double()>& gained)
	{
		for(const auto outcome : {FakeAds::CloseEarly, FakeAds::Fail, FakeAds::Finish})
		{
			// Checked before each film, so the second and third round prove that the early end and
			// the failure gave nothing. Only after the last one may there be a gain.
			EXPECT_EQ(gained(), 0) << button;
			// Set before the tap, because the film that the tap starts takes its ending from here.
			Service().outcome = outcome;
			game.Tap(button);
			game.Wait(1);
		}
		EXPECT_GT(gained(), 0) << button;
	}
};

}

TEST_F(FilmPanels, TheWindowGivesGlintsAndRests)
{
	const double before = Data::GetItemNum(Glints);
	game.Tap("HomePagePanel/bgbtn");
	game.Wait(.6f);
	Watch("AdWindowPanel/watchbtn", [&] { return Data::GetItemNum(Glints) - before; });
	game.Wait(4);
	EXPECT_EQ(Data::GetItemNum(Glints), before + 20);
	EXPECT_FALSE(game.Find("HomePagePanel/bgbtn"));
	// The offer rests for four hours, and the ten seconds more make sure that they are over.
	game.Leave(4 * 3600 + 10);
	game.Wait(3);
	EXPECT_TRUE(Data::adData().HasWindowOffer());
}

TEST_F(FilmPanels, TheBackKeyLeavesTheFilmAndNotThePanelUnderIt)
{
	const double before = Data::GetItemNum(Glints);
	game.Tap("HomePagePanel/bgbtn");
	game.Wait(.6f);
	game.Tap("AdWindowPanel/watchbtn");
	game.Wait(1);
	ASSERT_TRUE(game.Find("fakeAd"));
	// The first press may close only the film. The panel has to survive it and goes with the
	// second, and nothing is paid for a film that was left.
	game->Press(Key::Back);
	game.Wait(1);
	EXPECT_FALSE(game.Find("fakeAd"));
	EXPECT_TRUE(game.Find("AdWindowPanel"));
	game->Press(Key::Back);
	game.Wait(1);
	EXPECT_FALSE(game.Find("AdWindowPanel"));
	EXPECT_EQ(Data::GetItemNum(Glints), before);
}

TEST_F(FilmPanels, TheBoostClimbsAStepAFilm)
{
	game.Tap("HomePagePanel/adResidentBtn");
	game.Wait(.6f);
	// The step of the boost serves as the gain: it stays at 0 until a film is watched to its end.
	Watch("AdResidentPanel/openAdbtn", [] { return double(Data::adData().adResidentIndex); });
	game.Wait(1.5f); // he sees what it has brought
	game.Tap("HomePagePanel/adResidentBtn");
	game.Wait(.6f);
	EXPECT_FALSE(game.Find("AdResidentPanel/openAdbtn")) << "the next film needs a while";
	// Just past the minute and a half for which the button stays away.
	game.Wait(91);
	game.Tap("AdResidentPanel/openAdbtn");
	game.Wait(.1f);
	// He leaves a moment after the tap and opens the panel again. Whatever the first visit still
	// had to close must not shut the second one.
	game->Press(Key::Back);
	game.Wait(.4f);
	game.Tap("HomePagePanel/adResidentBtn");
	game.Wait(1.5f);
	EXPECT_TRUE(game.Find("AdResidentPanel")) << "who comes back to look may stay";
}

TEST_F(FilmPanels, TheBoostTellsWhatItBringsAlsoWithTheCardAgainstFilms)
{
	Data::adData().LevelUPADResident();
	for(const bool hasCard : {false, true})
	{
		if(hasCard) Data::shopMedalData().BuyMedalDay(ShopMedalData::NoAds, 7, {7});
		// Read after the card was bought, since the card may change the factor and the panel has
		// to show the new one.
		const double factor = Data::adData().AdResidentWorkEff();
		UIMgr::ShowPanel<AdResidentPanel>();
		game.Wait(1);
		const host::Object& panel = *game.Find("AdResidentPanel");
		EXPECT_EQ(panel.FindBelow("showEfftxt")->Child(0)->Get<Text>()->Get(), Times(factor));
		const string now = panel.FindBelow("adResidentShowEffTxt")->Get<Text>()->Get();
		// The factor appears as a percentage within a sentence: 1.5 must show up as 150.
		EXPECT_NE(now.find(std::to_string(int(std::round(100 * factor)))), string::npos) << now;
		UIMgr::HideUI<AdResidentPanel>();
		game.Wait(1);
	}
}

TEST_F(FilmPanels, TheSmallButtonOffersWhatIsMissing)
{
	ASSERT_TRUE(game.WaitFor("HomePagePanel/adBtn", 12));
	game.Wait(.6f);
	const int item = AdDataManager::Instance().itemId;
	ASSERT_GT(item, 0);
	game.Tap("HomePagePanel/adBtn");
	game.Wait(.6f);
	// Noted before the film, so that the gain is measured by what was promised on the panel.
	const RewardInfo offered = AdDataManager::Instance().Gains().given;
	const double before = Data::GetItemNum(offered.rewardId);
	// Counts whole offers, because the camp goes on producing meanwhile. With 50 offered, 3 more
	// from work give .07 and count as 0, while the film's 50 give 1. The .01 forgives rounding.
	Watch("AdIntervalPanel/adBtn",
	    [&] { return std::floor((Data::GetItemNum(offered.rewardId) - before) / offered.rewardNum + .01); });
	game.Wait(1);
	EXPECT_FALSE(game.Find("AdIntervalPanel"));
}

TEST_F(FilmPanels, TheSmallButtonGivesWhatItPromisedThoughTheDoubleTimeEndsDuringTheFilm)
{
	ASSERT_TRUE(game.WaitFor("HomePagePanel/adBtn", 12));
	game.Wait(.6f);
	AdDataManager& offers = AdDataManager::Instance();
	// Ends two seconds from now: the panel opens while the doubling holds, and the wait of three
	// seconds passes its end.
	Data::adData().adDoubleTime = TimeHelp::GetNowTime().AddSeconds(2);
	game.Tap("HomePagePanel/adBtn");
	const double promised = offers.Gains().given.rewardNum;
	ASSERT_GT(promised, 0);
	game.Wait(3);
	ASSERT_FALSE(Data::adData().IsShowDoubleTime());
	// The amount is fixed by what the panel said and not worked out again when the film is over.
	EXPECT_EQ(offers.GrantOffer().rewardNum, promised);
}

TEST_F(FilmPanels, TheSmallButtonPromisesCourageOnlyWhereItGivesSome)
{
	for(const int activity : {1002, 1003})
	{
		LocalJsonDataLoader::LoadAlso(activity, {"IntervalAds"});
		const IntervalAds_Data& forHeroes = *IntervalAds_Manage::GetDataByID(AdDataManager::HeroItem);
		EXPECT_EQ(LanguageManager::GetTranstion(forHeroes.Des).find("courage"), string::npos) << activity;
	}
}

TEST_F(FilmPanels, TheScienceBoxPaysThreeTimesForAFilm)
{
	constexpr int Science = 2;
	MapManager& map = *MapManager::Instance();
	// First the box is taken by hand, for what it holds, then the next one with a film, for three
	// times that.
	for(const bool hasFilm : {false, true})
	{
		// Boxes turn up on the map by themselves, so the wait is long, and the second round waits
		// for a new one.
		ASSERT_TRUE(game.WaitFor([&] { return map.sceneADBoxDic.Has(Science); }, 400));
		const double holds = map.sceneADBoxDic.Find(Science)->rewardNum, before = Data::GetItemNum(Insight);
		UIMgr::ShowPanel<ScenceADBoxPanel>(ScenceADBoxPanelData(Science));
		game.Wait(.6f);
		Service().outcome = FakeAds::Finish;
		game.Tap(hasFilm ? "ScenceADBoxPanel/rewardBtn" : "ScenceADBoxPanel/noADBtn");
		game.Wait(1);
		EXPECT_EQ(Data::GetItemNum(Insight), before + holds * (hasFilm ? 3 : 1));
		EXPECT_FALSE(map.sceneADBoxDic.Has(Science));
	}
}

TEST_F(FilmPanels, WhatRunsHidesNoAlarm)
{
	ChapterBase& chapter = Data::GetCurChapter();
	// Everything that has a sign in the bottom bar is started together, because only then do the
	// signs compete for room.
	Data::adData().LevelUPADResident();
	Data::adData().SetDoubleTime();
	chapter.poisonOpenTime = 1;
	chapter.OpenStrike();
	ASSERT_TRUE(game.WaitFor("HomePagePanel/poisonTipsBtn"));
	game.Wait(1);
	EXPECT_EQ(PanelTexts::Faults(*game.Find("HomePagePanel/bottomBar")), "");
}

TEST_F(FilmPanels, WhoBuysTheCardSeesNoFilmSignAnyMore)
{
	AdDataManager& offers = AdDataManager::Instance();
	// The offer is forced instead of awaited, so its kind is known and the button appears soon.
	offers.adIntervalId = AdDataManager::DoubleTime;
	offers.IsShowAdBtn = true;
	ASSERT_TRUE(game.WaitFor("HomePagePanel/adBtn"));
	EXPECT_TRUE(game.Find("HomePagePanel/filmSign"));
	BuyCard(*Medal_Manage::GetDataByID(ShopMedalData::NoAds), 0);
	game.Wait(1.5f);
	// The offer itself remains for owners of the card and only the sign of the film goes.
	ASSERT_TRUE(game.Find("HomePagePanel/adBtn"));
	EXPECT_FALSE(game.Find("HomePagePanel/filmSign"));
}

// --- Every place, with every kind of service ------------------------------------------

namespace {

// Services differ in when and how they tell what has happened.
struct OddAds : Ads
{
	// How the notices of a film reach the game. Loading always works, and the manner changes when,
	// how often, in which order or from where the news comes.
	enum Manner
	{
		Usual,
		Late,
		Twice,
		Silent, // about every other film
		OtherOrder, // the end comes before the news that the film was watched
		OwnThread
	};
	Manner manner = Usual;
	int films = 0;

	void Start(Action done) override { done(); }
	void Load(const string&) override { Tell({AdNotice::Loaded}); }
	bool Ready(const string&) override { return isReady; }
	void Show(const string&) override
	{
		// A film is used up by showing it, so the next needs a Load first.
		isReady = false;
		// Counted before the manner is looked at, so films tells the number of shows for all
		// manners. Silent drops the 1st, 3rd, 5th without any notice, not even that they ended.
		if(++films % 2 == 1 && manner == Silent) return;
		Tell({AdNotice::Displayed});
		Tell({manner == OtherOrder ? AdNotice::Hidden : AdNotice::RewardEarned});
		Tell({manner == OtherOrder ? AdNotice::RewardEarned : AdNotice::Hidden});
	}
	// Passes on the notices that are due. Nothing is told unless somebody calls this, which is
	// what Wait of FilmPlaces does between its steps.
	void Step() // once in a while
	{
		// Assigning to a thread that is still joinable would end the program, so the one before is
		// awaited first.
		if(speaker.joinable()) speaker.join();
		// What is due is taken out before anybody is told, because a listener may load or show at
		// once and so add to the queue.
		vector<AdNotice> now;
		while(!waiting.empty() && waiting.front().first <= Time::RealNow())
		{
			now.push_back(waiting.front().second);
			waiting.erase(waiting.begin());
		}
		// The notices are captured by value: on its own thread the lambda may still run when this
		// function has returned.
		const auto speak = [this, now] {
			for(const AdNotice& notice : now) notices.Raise(notice);
		};
		if(manner == OwnThread)
			speaker = std::thread(speak);
		else
			speak();
	}
	~OddAds() override
	{
		// Destroying a joinable thread ends the program as well.
		if(speaker.joinable()) speaker.join();
	}

private:
	void Tell(AdNotice notice)
	{
		// The film is ready at once, even if the news of it comes a second later or twice.
		if(notice.kind == AdNotice::Loaded) isReady = true;
		for(int i = 0; i < (manner == Twice ? 2 : 1); ++i)
			waiting.emplace_back(Time::RealNow() + (manner == Late ? 1 : 0), notice);
	}
	bool isReady = false;
	// The time at which a notice is due, and the notice. New ones go to the end, so those of one
	// manner lie in the order of their time and the search can stop at the first that is not due.
	vector<std::pair<double, AdNotice>> waiting;
	std::thread speaker;
};

struct FilmPlaces : testing::Test
{
	static constexpr int FreeBox = 100001;
	struct Place
	{
		const char* name;
		Action open;
		const char* button;
		// Tells how much of the reward is there. It may be an amount, a counter or the end of a
		// running time, as long as a gain makes it larger.
		function<double()> has;
	};
	// Stands before game, because members are made in this order and the game takes the service in
	// its options.
	std::shared_ptr<OddAds> service = std::make_shared<OddAds>();
	Game game{With(service)};
	int tokens = 0;

	static Options With(std::shared_ptr<Ads> ads)
	{
		Options options;
		options.kits.ads = std::move(ads);
		return options;
	}
	void SetUp() override
	{
		game.StartIn(3);
		Wait(1);
	}
	// Waits in tenths of a second and lets the service speak in between. game.Wait by itself would
	// leave all notices in the queue.
	void Wait(float seconds)
	{
		constexpr float step = .1f;
		for(float waited = 0; waited < seconds; waited += step)
		{
			service->Step();
			game.Wait(step);
		}
	}
	static function<double()> Count(int item)
	{
		// The item is captured by value, since the function outlives this call.
		return [item] { return Data::GetItemNum(item); };
	}

	static Place SmallOffer(const char* name, int kind)
	{
		const auto open = [kind] {
			// Sets the offer directly instead of waiting for its turn. The item matters for the
			// kind that gives courage by the minute, and its gain can be counted for the other
			// kinds too.
			AdDataManager::Instance().adIntervalId = kind;
			AdDataManager::Instance().itemId = CourageMinutes;
			UIMgr::ShowPanel<AdIntervalPanel>();
		};
		const bool isTime = kind == AdDataManager::DoubleTime;
		// Double time gives no item, so the later end of it counts as the gain.
		return {name, open, "AdIntervalPanel/adBtn",
		    isTime ? [] { return double(Data::adData().adDoubleTime.ticks); } : Count(Courage)};
	}
	static Place MapBox(const char* name, int id)
	{
		const auto open = [id] {
			SceneADBox box;
			box.boxID = id;
			box.rewardID = Glints;
			box.rewardNum = 7;
			// Set anew at each opening, because a box that was taken is gone from the map.
			MapManager::Instance()->sceneADBoxDic.Set(id, box);
			UIMgr::ShowPanel<ScenceADBoxPanel>(ScenceADBoxPanelData(id));
		};
		return {name, open, "ScenceADBoxPanel/rewardBtn", Count(Glints)};
	}
	vector<Place> Places()
	{
		const auto openBox = [] {
			// Makes the box free again, or it could be opened only in the first of the many
			// rounds.
			Data::shopData().openSaveBox.SetFreeData(4);
			UIMgr::Show("ShopPopBoxPanel", ShopPopBoxData(FreeBox));
		};
		const auto openTokens = [this] {
			TokenGoods goods;
			// The goods of this shop are only a counter here: film is true for a take by film and
			// adds 1, otherwise nothing is added.
			goods.take = [this](bool film) { tokens += film; };
			UIMgr::ShowPanel<TokenBuyPanel>(TokenBuyData(goods, GodGunShopBuyType::AD));
		};
		const auto openBoost = [this] {
			// Longer than the boost needs between two films, so its button is there on each visit.
			game->PassTime(100);
			UIMgr::ShowPanel<AdResidentPanel>();
		};
		const auto openIdle = [this] {
			CheckPointSaveData& stages = Data::checkPointSaveData();
			stages.maxCheckPoint = 1001;
			// As if he had last collected an hour ago, so there is income of 60 minutes to be
			// doubled.
			stages.hangUPTime = TimeHelp::GetNowTime().AddHours(-1).ticks;
			UIMgr::Show("CheckPointUI", {});
			// The income has a panel of its own, opened from this one, which has to be there
			// first.
			Wait(.6f);
			game.Tap("CheckPointUI/openHangUPInfo");
		};
		return {{"window", [] { UIMgr::ShowPanel<AdWindowPanel>(AdRewardData(Glints, 20)); }, "AdWindowPanel/watchbtn",
		            Count(Glints)},
		    {"shop box", openBox, "ShopPopBoxPanel/btnTouch", Count(Badges)},
		    {"side mode's shop", openTokens, "TokenBuyPanel/adBtn", [this] { return double(tokens); }},
		    {"boost", openBoost, "AdResidentPanel/openAdbtn",
		        [] { return double(Data::adData().endADResidentTime.ticks); }},
		    SmallOffer("fuel", AdDataManager::Fuel), SmallOffer("meals", AdDataManager::Meals),
		    SmallOffer("materials", AdDataManager::Materials), SmallOffer("courage", AdDataManager::HeroItem),
		    SmallOffer("double time", AdDataManager::DoubleTime), MapBox("goods", 1), MapBox("notes", 2),
		    MapBox("surprise", 3), {"idle income", openIdle, "CheckPointUI/adDoubleGetHangUPExp", Count(Courage)}};
	}
	void Press(const Place& place)
	{
		place.open();
		Wait(.6f);
		game.Save(string("film, ") + place.name + ".png");
		game.Tap(place.button);
	}
};

}

TEST_F(FilmPlaces, GiveOnceWhateverTheServiceDoesAndSpareWhoHasTheCard)
{
	for(const auto manner :
	    {OddAds::Usual, OddAds::Late, OddAds::Twice, OddAds::Silent, OddAds::OtherOrder, OddAds::OwnThread})
	{
		service->manner = manner;
		for(const Place& place : Places())
		{
			const double before = place.has();
			// A silent service loses every other film, so a place may need a second try. The loop
			// ends with the first gain, and four tries without one are a failure.
			for(int attempt = 0; attempt < 4 && place.has() == before; ++attempt)
			{
				Press(place);
				Wait(2.5f);
			}
			const double after = place.has();
			EXPECT_GT(after, before) << place.name << ", service " << manner;
			// Another second for notices that come late or twice. If one of them paid again, the
			// amount would differ from the one just read.
			Wait(1);
			EXPECT_EQ(place.has(), after) << place.name << ", service " << manner;
			UIMgr::HideAllUI(false);
		}
	}
	// The news takes a second here, so the player has left before he hears that the film was
	// watched.
	service->manner = OddAds::Late;
	for(const bool changesLanguage : {false, true}) // then all panels are made anew
		for(const Place& place : Places())
		{
			constexpr int english = 2, german = 4;
			Press(place);
			// Read after the tap and still without the reward, because no notice has been due yet.
			const double before = place.has();
			int& language = Data::g_playerData().gameLauguage;
			// Switches between the two, so each place really meets a change and none finds the
			// language it had already.
			if(changesLanguage) language = language == german ? english : german;
			game.Leave(400);
			Wait(9);
			EXPECT_GT(place.has(), before) << place.name << ", for a player who was away when it ended";
			UIMgr::HideAllUI(false);
		}
	Data::shopMedalData().BuyMedalDay(ShopMedalData::NoAds, 30, {30});
	const int films = service->films;
	for(const Place& place : Places())
	{
		const double before = place.has();
		Press(place);
		// The service isn't called here at all, and a tenth of a second has to do: with the card
		// the reward comes from the tap itself.
		game.Wait(.1f);
		EXPECT_GT(place.has(), before) << place.name << " with the card";
		UIMgr::HideAllUI(false);
	}
	EXPECT_EQ(service->films, films) << "nobody with the card sees a film";
}

TEST_F(FilmPlaces, NothingIsTakenByHandWhileItsFilmBegins)
{
	const Place notes = MapBox("notes", 2), idle = Places().back();
	service->manner = OddAds::Late;
	const struct
	{
		// References to the two places above, which live until the test ends.
		const Place& place;
		string byHand;
		// What the film pays: three times the 7 in the box, and twice the income of 60 minutes at
		// HookCount for each.
		double amount;
	} cases[]{{notes, "ScenceADBoxPanel/noADBtn", 3 * 7},
	    {idle, "CheckPointUI/adGetHangUPExp", 2 * 60 * double(CheckPoint_Manage::GetDataByID(1001)->HookCount)}};
	for(const auto& [place, byHand, amount] : cases)
	{
		Press(place);
		const double before = place.has();
		// Together with the wait below this stays under the second that the service needs, so both
		// further taps fall into the time when the film has begun and nothing is paid yet.
		Wait(.2f);
		game.Tap(place.button);
		Wait(.1f);
		EXPECT_FALSE(game.Find("UICommonPopup")) << "it comes";
		game.Tap(byHand);
		Wait(2.5f);
		// Exactly the film's share. If the tap by hand had worked too, the box would have given 21
		// + 7 = 28.
		EXPECT_EQ(place.has(), before + amount) << place.name;
		UIMgr::HideAllUI(false);
	}
}
