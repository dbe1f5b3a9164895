/*
 * Follows offers through the states kept in the player's data: absent, 1 once the need has arisen,
 * 2 when the offer is due to be shown, 3 when it has been seen. The first test drives them with
 * GiftOpenCheck and GiftIsNew and reads the dictionary after each stretch. The second asks about
 * days and moves the clock of the camp's host.
 */
#include "game/gift_triggers.h"
#include "rules/player_data.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(GiftTriggers, GoFromNeedToOffer)
{
	enum
	{
		SwitchedOff = 1005,
		Once = 1010,
		Daily = 1013,
		EachBuilding = 2004
	};
	Camp camp(2);
	auto& states = Camp::Data::g_playerData().giftOpenDic;
	// A missing key reads as 0, so an offer that was never opened needs no entry.
	const auto state = [&](int key) {
		const int* const found = states.Find(key);
		return found ? *found : 0;
	};
	GlobeFunction::GiftOpenCheck(SwitchedOff);
	// An offer cannot become due before its need has arisen, so this call must not make an entry.
	GlobeFunction::GiftIsNew(Once);
	EXPECT_TRUE(states.Empty());

	GlobeFunction::GiftOpenCheck(Once);
	// An offer for one building has a key of its own, the gift times 1000 plus the building: 2004
	// and 10 give 2004010. Thus 11 can move on while 10 stays.
	GlobeFunction::GiftOpenCheck(EachBuilding, 10);
	GlobeFunction::GiftOpenCheck(EachBuilding, 11);
	GlobeFunction::GiftIsNew(Once);
	GlobeFunction::GiftIsNew(EachBuilding, 11);
	EXPECT_EQ(state(Once), 2);
	EXPECT_EQ(state(2004010), 1);
	EXPECT_EQ(state(2004011), 2);
	GlobeFunction::GiftIsOpenUI(Once, false);
	EXPECT_EQ(state(Once), 2) << "no panel has opened: the offer stays due";

	states.Set(Once, 3);
	states.Set(Daily, 3);
	GlobeFunction::GiftOpenCheck(Once);
	GlobeFunction::GiftOpenCheck(Daily);
	EXPECT_EQ(state(Once), 3) << "seen for good";
	EXPECT_EQ(state(Daily), 1) << "offered again";

	Camp::Data::g_playerData().maxChapterID = 3;
	GlobeFunction::GiftOpenCheck(1014);
	EXPECT_EQ(state(1014), 0) << "not in a chapter of the past";
}

TEST(GiftTriggers, OnceADay)
{
	Camp camp;
	// The question also marks the day as used, which is why it is answered with no an hour later.
	// Each gift has its own mark: 1016 is still free.
	EXPECT_TRUE(GlobeFunction::GiftIsNextDay(1013));
	camp.host.PassTime(3600);
	EXPECT_FALSE(GlobeFunction::GiftIsNextDay(1013));
	EXPECT_TRUE(GlobeFunction::GiftIsNextDay(1016));
	camp.host.PassTime(86400);
	EXPECT_TRUE(GlobeFunction::GiftIsNextDay(1013));
}
