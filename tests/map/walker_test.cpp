// Walks on the map: one thing is asked at a time, the newest.
#include "host/drawing/drawing.h"
#include "host/ground/navigation.h"
#include "host/host.h"
#include "map/movers/navigate_move.h"
#include "tests/rules/camp.h"
#include <glm/gtc/matrix_transform.hpp>

using namespace host;
using namespace TessaryGame;

struct WalkerTest : testing::Test
{
	Camp camp;
	NavigateMove* somebody = nullptr;
	int arrivals = 0;
	// Shared by all walks that are to be counted, so a test sees from one number whether an order
	// was fulfilled, dropped or fulfilled twice.
	Action arrive = [this] { ++arrivals; };

	void SetUp() override
	{
		Object& meadow = New("meadow");
		Shape floor;
		// Stretches the shape to 20 by 20 units, so that all targets, at most 3 units away, lie
		// well on the meadow.
		floor.place = glm::scale(mat4(1), vec3(20, .1f, 20));
		meadow.Add<Shapes>().list.push_back(floor);
		meadow.Add<Ground>();
		somebody = &New("somebody").Add<NavigateMove>();
		somebody->SetSpeed(MoveSpeed_Enum::MS_walk);
	}
	vec3 At() const { return somebody->object.Position(); }
};

TEST_F(WalkerTest, ArrivesOnceAfterTheLastPoint)
{
	somebody->MoveToTarget({{2, 0, 0}, {2, 0, 2}, {0, 0, 2}}, arrive);
	camp.host.RunFor(3);
	// The way has three legs of 2 units. After 3 seconds he is on the second one, where x stays 2;
	// the straight way to (0, 0, 2) would have kept x at 0.
	EXPECT_NEAR(At().x, 2, .2) << "by the corners, not straight";
	EXPECT_EQ(arrivals, 0);
	camp.host.RunFor(4);
	EXPECT_EQ(arrivals, 1);
	// His own height is put into the target, so only the distance on the ground counts.
	EXPECT_NEAR(glm::distance(At(), vec3(0, At().y, 2)), 0, .15);
	EXPECT_FALSE(somebody->IsMoving());
}

TEST_F(WalkerTest, NewOrdersReplaceOldOnes)
{
	somebody->MoveToTarget({3, 0, 0}, arrive);
	camp.host.RunFor(1);
	somebody->StopMove();
	const vec3 stopped = At();
	camp.host.RunFor(4);
	// Four more seconds would have been enough to get there: a stopped walk neither goes on nor
	// reports an arrival.
	EXPECT_EQ(At(), stopped);
	EXPECT_EQ(arrivals, 0);

	// An arrival may begin the next walk.
	somebody->MoveToTarget({2, 0, 0}, [this] { somebody->MoveToTarget({0, 0, 0}, arrive); });
	camp.host.RunFor(5);
	// Only the inner walk counts its arrival, so 1 means that an order given from within an
	// arrival was kept and carried out.
	EXPECT_EQ(arrivals, 1);
	EXPECT_NEAR(At().x, 0, .15);

	somebody->MoveToTarget({2, 0, 0}, arrive);
	// Hiding drops the walk and showing does not bring it back, so the count stays where it was.
	somebody->object.Hide();
	somebody->object.Show();
	camp.host.RunFor(3);
	EXPECT_EQ(arrivals, 1) << "who was hidden has forgotten it";
}

TEST_F(WalkerTest, SpeedsComeFromOneTable)
{
	const Walker& feet = *somebody->object.Get<Walker>();
	// The last pair is a number outside the table, which gets the same 5 as types 5 and 6.
	const std::pair<int, float> speeds[]{{0, .8f}, {1, 1}, {2, 2.5f}, {3, .9f}, {4, 1.5f}, {5, 5}, {6, 5}, {-1, 5}};
	for(const auto& [type, speed] : speeds)
	{
		somebody->SetSpeed(MoveSpeed_Enum(type));
		EXPECT_FLOAT_EQ(feet.speed, speed) << type;
	}
}
