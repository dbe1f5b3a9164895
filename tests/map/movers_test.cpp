// What moves along given points, and the Murks of the map.
#include "host/host.h"
#include "map/movers/monster_move.h"
#include "map/spare/simple_move.h"
#include "map/world/point_manager.h"
#include "tests/rules/camp.h"

using namespace host;
using namespace TessaryGame;

struct MoversTest : testing::Test
{
	Camp camp;
	SimpleMove* thing = nullptr;
	SimpleNavigate* way = nullptr;
	string arrivals;

	void SetUp() override
	{
		thing = &New("thing").Add<SimpleMove>();
		// Adding SimpleMove has also given the object a SimpleNavigate, which does the walking.
		way = thing->object.Get<SimpleNavigate>();
	}
	// Each arrival adds its letter, so the string shows both how many there were and in which
	// order.
	SimpleMove::Arrived Tell(char what)
	{
		return [this, what](SimpleMove&) { arrivals += what; };
	}
};

TEST_F(MoversTest, ThingsFollowTheirPointsAtASpeedOrInATime)
{
	// Ten units in all: after 1.5 seconds 7.5 are done, five along x and 2.5 along z, and after
	// two seconds it is there.
	thing->MoveToTarget(vector<vec3>{{5, 0, 0}, {5, 0, 5}}, Tell('a'));
	camp.host.RunFor(1.5f);
	EXPECT_NEAR(thing->object.Position().z, 2.5, .3) << "five units a second";
	camp.host.RunFor(1);
	EXPECT_EQ(arrivals, "a");
	EXPECT_EQ(thing->object.Position(), vec3(5, 0, 5));

	// Two units to the first point and four to the second, so the speed follows from the time: it
	// still moves after 3.8 seconds and stands after 4.3.
	thing->MoveToPointListByTime({{5, 0, 3}, {1, 0, 3}}, 4, Tell('b')); // six units
	camp.host.RunFor(3.8f);
	EXPECT_TRUE(way->IsMoving());
	camp.host.RunFor(.5f);
	EXPECT_EQ(arrivals, "ab");

	way->SetLoop(true);
	thing->MoveToTarget(vector<vec3>{{0, 0, 0}, {2, 0, 0}});
	camp.host.RunFor(20);
	EXPECT_TRUE(way->IsMoving()) << "round and round";
}

TEST_F(MoversTest, WhatWasQueuedRunsOneAFrameWhenItStands)
{
	// Fifty units take ten seconds, so nothing has arrived after one. StopMove makes it stand, and
	// what waits then runs in the order in which it was given.
	thing->MoveToTarget({50, 0, 0}, Tell('a'));
	thing->MoveToTarget({60, 0, 0}, Tell('b'));
	camp.host.RunFor(1);
	EXPECT_EQ(arrivals, "");
	thing->StopMove();
	camp.host.Frame();
	EXPECT_EQ(arrivals, "a");
	camp.host.Frame();
	EXPECT_EQ(arrivals, "ab");
}

TEST_F(MoversTest, MurksPaceAndSomeRunAfterTheLampwagon)
{
	PointManager& points = New("PointManager").Add<PointManager>();
	points.guideMonsterDic.Set(1, {{0, 0, 0}, {1, 0, 0}, {1, 0, 5}});
	// A Ref turns false when its object is destroyed, which the end of the test asks for; a plain
	// reference could not tell.
	const Ref<MonsterMove> murk = New("murk").Add<MonsterMove>();
	murk->OnInit(1);
	camp.host.RunFor(2.1f);
	EXPECT_EQ(murk->object.Position(), vec3(1, 0, 0));
	camp.host.RunFor(4);
	EXPECT_EQ(murk->object.Position(), vec3(0)) << "and back";
	murk->GotoRadacar();
	camp.host.RunFor(4);
	EXPECT_TRUE(murk);
	camp.host.RunFor(2);
	EXPECT_FALSE(murk) << "it is where the Lampwagon was";
}
