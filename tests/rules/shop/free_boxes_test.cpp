/*
 * Leads one pack through its round on the camp's clock: a free box, one for a film, then a rest
 * that ends four hours after the free one.
 */
#include "rules/spare/shop.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(FreeBoxes, OpenFreeThenForAFilmThenRest)
{
	Camp camp(4);
	BoxSaveData pack;
	EXPECT_TRUE(pack.CheckFreeOpenbox() && !pack.CheckWatchOpenbox());
	pack.SetFreeData(4);
	EXPECT_FALSE(pack.CheckRed());
	EXPECT_TRUE(pack.CheckWatchOpenbox());
	EXPECT_EQ(GetCountdownTime(pack), "04:00:00");
	camp.host.PassTime(4 * 3600 - 60);
	pack.CheckNoWatchOut();
	EXPECT_EQ(GetCountdownTime(pack), "01:00");
	EXPECT_FALSE(pack.CheckFreeOpenbox());
	// Sixty seconds were left, so this passes the end by one.
	camp.host.PassTime(61);
	pack.CheckNoWatchOut();
	EXPECT_TRUE(pack.CheckFreeOpenbox());
	pack.SetFreeData(4);
	pack.SetWatchData(4);
	EXPECT_FALSE(pack.CheckWatchOpenbox()) << "a film that was not watched is no second one";
}
