/*
 * Makes a round through the timed events, the shop and the diary, and claims what can be had
 * there. TakePart runs the sections one after another; they open their panels from HomePagePanel,
 * which is why it goes back there between them. What they bring is booked in hand.tally under the
 * heading last given to Enter, and the news goes to the caller's writer at the end. The first
 * complaint, or the end of the chapter, breaks the round off.
 */
#include "tests/player/reveller.h"
#include "host/basics/datetime.h"
#include "host/ui/ui.h"

using namespace host;

namespace player {

namespace {

// In ticks of 100 ns, 10,000,000 to the second. An hour is 36,000,000,000 of them, too many for 32
// bits, hence the LL.
constexpr int64_t hour = 3600LL * 10'000'000;

// Something beside the button shines: it can be taken.
Hand::Test Shines(const char* light)
{
	// The light is sought below the button's parent, so it may be the button's sibling. A missing
	// light counts as dark.
	return [light](const Object& button) {
		const Object* const shown = button.Parent()->FindBelow(light);
		return shown && shown->IsLive();
	};
}

}

bool Reveller::TakePart(const Write& write)
{
	// The five hours run from the end of the last round, also of one that was broken off. With
	// last still 0 the first call passes.
	if(DateTime::Now().ticks - last < 5 * hour) return false;
	if(game.Find("ActivityEndRewardsPanel")) TakeLastPrizes();
	hand.BackTo();
	for(const auto join : {&Reveller::OpenBoxes, &Reveller::FillTheDiary, &Reveller::CelebrateSevenDays,
	        &Reveller::FollowThePass, &Reveller::MeetTheChallenge, &Reveller::PassTrials, &Reveller::PlaySideMode})
	{
		(this->*join)();
		// An earlier complaint is kept, as it names the first cause. When the chapter is over,
		// there need be no way back home, and that is no complaint.
		if(complaint.empty() && !hand.BackTo() && !IsChapterOver()) complaint = "no way out of " + FrontPanel();
		if(!complaint.empty() || IsChapterOver()) break;
	}
	last = DateTime::Now().ticks;
	for(const std::string& news : hand.tally.News()) write(news);
	return true;
}

// --- At home --------------------------------------------------------------------------

void Reveller::CelebrateSevenDays()
{
	hand.tally.Enter("The seven days");
	if(!hand.Open("HomePagePanel/celebrationBtn", "SevenDayPanel")) return;
	const Object* const days = game.Find("SevenDayPanel/dayBtns");
	for(int day = 0; days && day < days->ChildCount(); ++day)
	{
		hand.Press(*days->Child(day));
		hand.PressAll("SevenDayPanel/tasks", "rewardBtn");
	}
	hand.PressAll("SevenDayPanel/track", "rewardBtn", Shines("waitsObj"));
	if(game.Find("SevenDayPanel/maxReachObj")) hand.Press("SevenDayPanel/maxRewardBtn");
	hand.tally.Note("points", WordsOf("SevenDayPanel/scoreTxt"));
	hand.tally.Note("time left", WordsOf("SevenDayPanel/timeTxt"));
}

void Reveller::FollowThePass()
{
	hand.tally.Enter("The season pass");
	if(!hand.Open("HomePagePanel/warOrderBtn", "WarOrderPanel")) return;
	const Object* const tabs = game.Find("WarOrderPanel/tabs");
	if(!tabs) return;
	enum
	{
		// These are the child indices below WarOrderPanel/tabs, so their order has to match the
		// tabs on the screen.
		Field,
		Rewards,
		Tasks
	};
	hand.Press(*tabs->Child(Tasks));
	hand.PressAll("WarOrderPanel/taskList", "m_receiveBtn");
	hand.Press(*tabs->Child(Rewards));
	// Single rewards are tried only when the button for all of them cannot be pressed, and then
	// just those whose getAniObj is lit.
	if(!hand.Press("WarOrderPanel/getAllRewardsBtn"))
		hand.PressAll("WarOrderPanel/tracks", "getBtn", Shines("getAniObj"));
	hand.Wait(2);
	hand.BackTo("WarOrderPanel");
	hand.tally.Note("level", WordsOf("WarOrderPanel/levelTxt"));
	hand.Press(*tabs->Child(Field));
	DigForTreasure();
}

void Reveller::DigForTreasure()
{
	constexpr int most = 30;
	constexpr float digs = 7;
	// Ends as soon as Pay fails; the limit keeps the round finite, with at most 30 × 7 = 210 of
	// waiting.
	for(int i = 0; i < most && hand.Pay("WarOrderPanel/btnOpenCircle"); ++i)
	{
		hand.Wait(digs);
		hand.BackTo("WarOrderPanel");
	}
	hand.PressAll("WarOrderPanel/vidudodIdadeUI", "btnOpenTicketsTreasureChest");
	hand.tally.Note("field", WordsOf("WarOrderPanel/circleRewardTxt"));
	hand.tally.Note("dug with tickets", WordsOf("WarOrderPanel/useTicketsCountTxt"));
}

void Reveller::MeetTheChallenge()
{
	hand.tally.Enter("The time challenge");
	if(!hand.Open("HomePagePanel/timeChallengeBtn", "TimeChallengePanel")) return;
	const Object* const tabs = game.Find("TimeChallengePanel/tabs");
	for(int tab = 1; tabs && tab >= 0; --tab) // first what brings scrolls, then what they buy
	{
		hand.Press(*tabs->Child(tab));
		hand.PressAll("TimeChallengePanel/pages", "btnReceive");
	}
	hand.tally.Note("time left", WordsOf("TimeChallengePanel/timeTxt"));
}

void Reveller::PassTrials()
{
	hand.tally.Enter("The hero trials");
	if(hand.Open("HomePagePanel/heroTrialBtn", "HeroChallengeTaskPanel"))
		hand.PressAll("HeroChallengeTaskPanel", "m_receiveBtn");
}

// The free ones, and those with heroes for glints as long as enough are left for research and hurry.
void Reveller::OpenBoxes()
{
	constexpr double reserve = 300;
	const auto isFree = [](const Object& button) {
		const Object* const dot = button.Parent()->FindBelow("redPoint");
		return dot && dot->IsLive();
	};
	const auto isPayable = [](const Object& button) {
		const Object* const price = button.Parent()->FindBelow("price");
		// What is left must be more than the reserve: with 800 glints a box for 500 stays shut,
		// since 300 are left; with 801 it is opened.
		return price->IsLive() && AmountIn(WordsOf("ShopPanel/diamondtxt")) - AmountIn(WordsOn(*price)) > reserve;
	};
	hand.tally.Enter("The shop's boxes");
	if(!hand.Open("HomePagePanel/shopBtn", "ShopPanel")) return;
	// Each turn looks for a box afresh, because opening one changes which are free or payable. The
	// loop ends when none is wanted, a press fails or the shop is not reached again.
	while(OpenBox("ShopPanel", isFree)) {}
	while(OpenBox("ShopPanel/supplyBoxTab", isPayable)) {}
}

bool Reveller::OpenBox(const std::string& shelf, const Hand::Test& isWanted)
{
	Object* const box = hand.Find(shelf, "btnBotton", isWanted);
	if(!box || !hand.Press(*box) || !hand.Press("btnTouch")) return false;
	hand.Wait(4);
	return hand.BackTo("ShopPanel");
}

void Reveller::FillTheDiary()
{
	hand.tally.Enter("The diary");
	if(!hand.Open("HomePagePanel/diarybtn", "DiaryPanel")) return;
	const Object* const pages = game.Find("DiaryPanel");
	// All ways are gathered before the first press, since pressing opens other panels. They are
	// held as Ref, so that one whose button is gone by its turn can be passed over.
	std::vector<Ref<Object>> ways;
	for(Button* const button : pages->FindAll<Button>(true))
		if(button->object.name == "openPagePanelbtn") ways.emplace_back(button->object);
	for(const Ref<Object>& way : ways)
	{
		if(!way || !hand.Press(*way)) continue;
		hand.Press("DiaryPagePanel/receivebtn");
		hand.BackTo("DiaryPanel");
	}
}

void Reveller::TakeLastPrizes()
{
	hand.tally.Enter(WordsOf("ActivityEndRewardsPanel/titleTxt") + " is over");
	// Place, steps and picture have to be taken before getBtn is pressed, while the panel still
	// shows them.
	hand.tally.Add("place", WordsOf("ActivityEndRewardsPanel/rankNumTxt"));
	hand.tally.Add("steps", WordsOf("ActivityEndRewardsPanel/rewardPorgressText"));
	game.Save("over_" + WordsOf("ActivityEndRewardsPanel/titleTxt") + ".png");
	hand.Press("ActivityEndRewardsPanel/getBtn");
	hand.Wait(3);
	hand.BackTo();
	hand.tally.Enter("");
}

// --- Away -----------------------------------------------------------------------------

void Reveller::PlaySideMode()
{
	constexpr struct
	{
		const char *name, *button, *entrance, *screen;
	} modes[]{{"The Night Range", "godGunsbtn", "GodGunActivityPanel", "GodGunsMainUI"},
	    {"The Parcel Yard", "logisticbtn", "ActivityEntrancePanel", "LogisticMainUI"},
	    {"The Toy Works", "toyFactorybtn", "ActivityEntrancePanel", "LogisticMainUI"}};
	// Only the first mode whose entrance opens is played; the return at the end of the loop's body
	// leaves the others out. A mode that does not open is passed over without complaint.
	for(const auto& mode : modes)
	{
		hand.tally.Enter(mode.name);
		if(!hand.Open("HomePagePanel/" + std::string(mode.button), mode.entrance)) continue;
		hand.BackTo(mode.entrance); // somebody may have told him about it
		hand.tally.Note("time left", WordsOf(std::string(mode.entrance) + "/timeTxt"));
		hand.Press(std::string(mode.entrance) + "/enterBtn");
		if(!hand.WaitFor(mode.screen, 60)) return void(complaint = "no way into " + std::string(mode.name));
		hand.Wait(2);
		hand.BackTo();
		// One side is made a std::string so that the letters are compared, not the pointers. The
		// two other modes share LogisticMainUI and both go to the yardhand.
		if(mode.screen == std::string("GodGunsMainUI"))
			hunter.Play(minutesAway);
		else
			yardhand.Play(minutesAway);
		hand.Press(std::string(mode.screen) + "/homeBtn");
		hand.Press("okBtn"); // to the question whether he is sure
		if(!hand.WaitFor("HomePagePanel", 60)) complaint = "no way home from " + std::string(mode.name);
		hand.tally.Enter(""); // what the camp has made meanwhile is no prize
		if(hand.WaitFor("ActivityEndRewardsPanel", 2)) TakeLastPrizes();
		return;
	}
	hand.tally.Enter("");
}

}
