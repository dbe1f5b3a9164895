/*
 * Plays the hunting event for a given time: prizes are taken first and last, and between them each
 * round buys weapons and then hunts once. In a hunt, one finger is held on the joystick, and
 * several times a second it is moved to where BestWay points, judged from the positions of hero
 * and monsters on the screen. Panels go through the Hand, while the stick is worked by direct
 * touches, so the finger has to be lifted before the Hand presses anything.
 */
#include "tests/player/hunter.h"
#include "host/basics/datetime.h"
#include "host/device/device.h"
#include "host/drawing/drawing.h"
#include "host/objects/scene.h"
#include "host/ui/ui.h"
#include <algorithm>

using namespace host;

namespace player {

namespace {

// Where things of this kind are on the screen.
std::vector<vec2> Seen(std::string_view tag)
{
	std::vector<vec2> places;
	// Without a camera nothing can be placed on the screen, and the list stays empty.
	const Camera* const camera = MainCamera();
	const auto look = [&](const Object& thing) {
		if(thing.tag == tag) places.emplace_back(camera->ToScreen(thing.WorldPosition()));
	};
	if(camera)
		for(const Object* const root : Roots()) root->Visit(look, true);
	return places;
}

// Of all ways the one that leads farthest from the Murks, as long as they can still be shot. Whom the arrow shows wants
// to be met all the same.
vec2 BestWay(vec2 self, const std::vector<vec2>& murks, const Object* arrow)
{
	constexpr int ways = 16;
	constexpr float step = 200, nearest = 40, shot = 420;
	const vec2 goal = arrow ? MiddleOf(*arrow) : self;
	const auto danger = [&](vec2 place) {
		float sum = 0, closest = 1e6f;
		for(const vec2 murk : murks)
		{
			// Nearer than 40 counts as 40, which also keeps the division away from zero. A Murk at
			// 100 adds 1, one at 200 only .25, and none adds more than 6.25.
			const float distance = std::max(glm::distance(place, murk), nearest);
			sum += 1e4f / (distance * distance);
			closest = std::min(closest, distance);
		}
		// Beyond 420 from the nearest Murk, each 100 adds 1, which draws him back into range. The
		// distance to the arrow adds 1 for each 250, so it pulls gently and gives way to a close
		// Murk.
		return sum + std::max(closest - shot, 0.f) / 100 + (arrow ? glm::distance(place, goal) / 250 : 0);
	};
	vec2 best(0);
	// Standing still is the measure to beat. If no way is strictly better, the result is zero, and
	// so it is with neither Murks nor arrow, when all places weigh the same.
	float least = danger(self);
	for(int i = 0; i < ways; ++i)
	{
		const float angle = 2 * glm::pi<float>() * float(i) / ways;
		const vec2 way(std::cos(angle), std::sin(angle));
		if(const float there = danger(self + way * step); there < least) least = there, best = way;
	}
	return best;
}

}

void Hunter::Play(double minutes)
{
	// One second is 1e7 ticks, so a minute is 600 million.
	const int64_t end = DateTime::Now().ticks + int64_t(minutes * 60 * 1e7);
	TakePrizes();
	// The clock is read only between rounds, so a hunt that began in time is played out past the
	// end.
	while(DateTime::Now().ticks < end)
	{
		Arm();
		Hunt();
	}
	TakePrizes();
	hand.tally.Note("stage", WordsOf("GodGunsMainUI/onHookLevelTxt"));
	hand.tally.Note("steps", WordsOf("GodGunsMainUI/rewardNumTxt"));
	hand.tally.Note("hunts won", std::to_string(wins) + "/" + std::to_string(hunts));
}

void Hunter::TakePrizes()
{
	if(hand.Open("GodGunsMainUI/taskBtn", "GunGodTaskPanel")) hand.PressAll("GunGodTaskPanel", "receiveBtn");
	// Called whether or not the panel opened, so that the next button is looked for with nothing
	// lying over it.
	hand.BackTo();
	if(hand.Open("GodGunsMainUI/rewardIconBtn", "IntegralRewardIPanel"))
		hand.PressAll("IntegralRewardIPanel", "getRewardBtn");
	hand.BackTo();
	if(hand.Open("GodGunsMainUI/shopBtn", "GodGunShopView")) hand.TakeFreeGoods("GodGunShopView");
	hand.BackTo();
	if(hand.Open("GodGunsMainUI/slotsBtn", "SlotView")) hand.Spin("SlotView");
	hand.BackTo();
}

// Gold is for levels and weapons, and the one that hits hardest comes along.
void Hunter::Arm()
{
	constexpr int levels = 60; // at most, each time
	hand.PressAll("weaponCardList", "unlockBtn");
	// The press itself is the condition: it fails once the button is missing, unusable or out of
	// reach.
	for(int i = 0; i < levels && hand.Press("weaponCardList/upgradeBtn"); ++i) {}
	const Object* const cards = game.Find("weaponCardList");
	Object* best = nullptr;
	double strongest = 0;
	for(const Text* const text : cards ? cards->FindAll<Text>(true) : vector<Text*>())
		if(const double attack = text->object.name == "atkTxt" ? AmountIn(text->Get()) : 0; attack > strongest)
		{
			// The card is two levels above its attack text, and both buttons are looked up from
			// there.
			Object* const card = text->object.Parent()->Parent();
			// A card whose upgrade button doesn't show is passed over, however hard it hits.
			if(!card->FindBelow("upgradeBtn")->IsLive()) continue;
			strongest = attack;
			best = card->FindBelow("weaponCardBtn");
		}
	if(best) hand.Press(*best);
}

// Nobody hunts all night.
void Hunter::GiveUp()
{
	if(hand.Open("GodGunsMainUI/pauseBtn", "GodGunsPause")) hand.Press("GodGunsPause/backbtn");
}

void Hunter::Hunt()
{
	constexpr float longest = 300, glance = .2f;
	// The pause keeps Play from going round without any time passing. Such a round isn't counted
	// as a hunt.
	if(!hand.Press("GodGunsMainUI/playBtn")) return hand.Wait(1);
	const Object* const stick = game.Find("GodGunsMainUI/joystick");
	const vec2 rest = stick ? MiddleOf(*stick) : vec2(0);
	const auto isOver = [&] { return game.Find("VictoryView") || game.Find("LoseView"); };
	bool isHeld = false;
	const auto let = [&] {
		// exchange clears the mark as it reads it, so each touch is lifted once, however often
		// this is called.
		if(std::exchange(isHeld, false)) game->TouchUp(1);
	};
	for(float time = 0; time < longest && !isOver(); time += glance)
	{
		if(game.Find("TalentSelectView"))
		{
			// The stick is let go before the press, and the next look without this panel puts the
			// finger down again.
			let();
			hand.Press("TalentSelectView/okBtn");
			continue;
		}
		const std::vector<vec2> self = Seen("FightHero"), murks = Seen("FightMonster");
		if(!std::exchange(isHeld, true)) game->TouchDown(1, rest);
		// The way has length 1 or 0, so the finger goes 140 from the middle of the stick, or back
		// to it to stand still. If the hero isn't seen, it stays where it was.
		if(!self.empty()) game->TouchMove(1, rest + BestWay(self.front(), murks, game.Find("MapItemPoint")) * 140.f);
		game.Wait(glance);
	}
	let();
	// Only reached without an end when the 300 seconds ran out. Such a hunt still counts among the
	// hunts, but not as won.
	if(!isOver()) GiveUp();
	++hunts;
	wins += game.Find("VictoryView") != nullptr;
	hand.Wait(2);
	for(const char* const onward : {"VictoryView/okBtn", "LoseView/okBtn"}) hand.Press(onward);
	hand.WaitFor("GodGunsMainUI/playBtn", 20);
	hand.Wait(1);
}

}
