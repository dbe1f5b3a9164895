// People find their way and arrive, whatever is built around them.
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/ground/navigation.h"
#include "host/host.h"
#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>
#include <gtest/gtest.h>

using namespace host;

namespace {

// The size goes into the place of the shape; the object itself stays unscaled. Floors lie at y -1
// with a height of 1 and walkers go at y 0, so the point given is the middle of the underside.
Ground& Add(vec3 middle, vec3 size, bool blocked = false)
{
	Object& object = New(blocked ? "wall" : "floor");
	object.SetPosition(middle);
	object.Add<Shapes>().list = {{Form::Box, glm::scale(mat4(1), size)}};
	Ground& ground = object.Add<Ground>();
	ground.blocked = blocked;
	return ground;
}

Walker& AddWalker(vec3 at, float speed = 5)
{
	Object& object = New("walker");
	object.SetPosition(at);
	Walker& walker = object.Add<Walker>();
	walker.speed = speed;
	return walker;
}

struct NavigationTest : testing::Test
{
	Host host;

	// Walks until all have arrived; returns the seconds that took.
	float Arrive(const vector<Walker*>& walkers, float atMost = 60)
	{
		const double begin = Time::Now();
		// atMost ends the wait for a walker that does not get there. Arrive checks nothing itself,
		// so the tests look at the place or at Left afterwards.
		host.RunUntil(
		    [&] { return std::ranges::all_of(walkers, [](Walker* walker) { return walker->Left() == 0; }); }, atMost);
		return float(Time::Now() - begin);
	}
};

void ExpectNear(vec3 a, vec3 b, float tolerance = .05f)
{
	EXPECT_LT(glm::distance(a, b), tolerance)
	    << a.x << " " << a.y << " " << a.z << " is not " << b.x << " " << b.y << " " << b.z;
}

}

TEST_F(NavigationTest, WalksAroundWallsAcrossTilesAtItsSpeed)
{
	Add({0, -1, 0}, {100, 1, 100});
	Add({0, 0, 0}, {1, 2, 30}, true);
	Walker& walker = AddWalker({-10, 0, 0});
	walker.GoTo({10, 0, 0});
	// The wall ends 15 to either side, so the shortest way has two legs of sqrt(100 + 225) =
	// 18.03, together 36.06. The tolerance of 1.5 leaves room for the thickness of the wall and
	// the distance kept from it.
	const float around = 2 * std::sqrt(10.f * 10 + 15 * 15);
	EXPECT_NEAR(walker.Left(), around, 1.5f) << "right in the next line";
	const float left = walker.Left();
	host.RunFor(.5f);
	EXPECT_NEAR(walker.Left(), left - 2.5f, .01f);
	EXPECT_NEAR(Arrive({&walker}) + .5f, left / 5, .05f);
	ExpectNear(walker.object.WorldPosition(), {10, 0, 0});
	// The last leg leads from the end of the wall to the goal, 10 in x for 15 in z, a direction of
	// about .55 in x: the walker faces where it goes.
	EXPECT_GT(walker.object.Forward().x, .5f);
	walker.GoTo({45, 0, -45});
	Arrive({&walker});
	ExpectNear(walker.object.WorldPosition(), {45, 0, -45});
}

TEST_F(NavigationTest, WhoYieldsWalksBesideOthersAndArrivesInTime)
{
	Add({0, -1, 0}, {60, 1, 60});
	Walker &first = AddWalker({-20, 0, 0}), &second = AddWalker({-20, 0, 0}), &third = AddWalker({20, 0, 0});
	for(Walker* const walker : {&first, &second, &third})
	{
		walker->yields = true;
		walker->GoTo(walker->object.WorldPosition() * -1.f);
	}
	// The first two begin at distance 0, so they get a second to part before the nearest distance
	// is taken.
	host.RunFor(1);
	float nearest = 1;
	while(first.Left() > 0)
	{
		host.Frame();
		nearest = std::min(nearest, glm::distance(first.object.WorldPosition(), second.object.WorldPosition()));
	}
	EXPECT_GT(nearest, .3f) << first.object.WorldPosition().x << " " << second.object.WorldPosition().x;
	// A way of 40 at speed 5 takes 8 seconds, and the clock began at 0 with this host.
	EXPECT_NEAR(Time::Now(), 8, .1) << "nobody is held up";
	ExpectNear(third.object.WorldPosition(), {-20, 0, 0}, .5f);
}

TEST_F(NavigationTest, EveryWalkArrives)
{
	// The floor ends 15 from the middle, the wall 2, and the island begins at x 25. A goal out of
	// reach is replaced by a place near it that can be reached, a little off the edge: 14.8 on the
	// floor, 2.3 beside the wall.
	Add({0, -1, 0}, {30, 1, 30});
	Add({0, 0, 0}, {4, 2, 4}, true);
	Add({30, -1, 0}, {10, 1, 10}); // an island
	const struct
	{
		const char* what;
		vec3 from, goal, end;
	} cases[] = {{"goal beyond the edge", {0, 0, -5}, {0, 0, -40}, {0, 0, -14.8f}},
	    {"goal in a wall", {-9, 0, 0}, {-1.5f, 0, 0}, {-2.3f, 0, 0}},
	    {"start off the ground", {0, 0, -30}, {5, 0, -10}, {5, 0, -10}},
	    {"goal on an island", {10, 0, 0}, {30, 0, 0}, {14.8f, 0, 0}},
	    {"goal above the ground", {8, 0, 0}, {8, 3, 8}, {8, 0, 8}}, {"already there", {8, 0, 0}, {8, 0, 0}, {8, 0, 0}}};
	for(const auto& one : cases)
	{
		SCOPED_TRACE(one.what);
		Walker& walker = AddWalker(one.from, 20);
		walker.GoTo(one.goal);
		Arrive({&walker});
		EXPECT_EQ(walker.Left(), 0);
		ExpectNear(walker.object.WorldPosition(), one.end, .45f);
	}
}

TEST_F(NavigationTest, WithoutGroundItWalksStraight)
{
	Walker& walker = AddWalker({0, 0, 0});
	EXPECT_FALSE(walker.OnGround());
	walker.GoTo({3, 0, 4});
	EXPECT_EQ(walker.Left(), 5);
	Arrive({&walker});
	ExpectNear(walker.object.WorldPosition(), {3, 0, 4});
}

TEST_F(NavigationTest, TheGroundFollowsWhatIsBuilt)
{
	Add({0, -1, 0}, {60, 1, 20});
	Walker& walker = AddWalker({-20, 0, 0});
	walker.GoTo({20, 0, 0});
	EXPECT_NEAR(walker.Left(), 40, .1f);
	host.Frame();
	Ground& wall = Add({5, 0, 4}, {1, 2, 14}, true); // leaves a gap at the lower edge
	host.RunFor(.1f);
	// The wall covers z -3 to 11, so the way has to bend by 3 through the gap. That adds about .5
	// to the straight rest, enough to tell it from a walk that ignores the wall.
	EXPECT_GT(walker.Left(), 20 - walker.object.WorldPosition().x + .3f) << "a walk goes around what is new";
	Arrive({&walker});
	ExpectNear(walker.object.WorldPosition(), {20, 0, 0});
	wall.object.Hide();
	walker.GoTo({-20, 0, 0});
	// No frame runs after the wall is hidden, so GoTo has to notice the change itself.
	EXPECT_NEAR(walker.Left(), 40, .1f);
	wall.object.Show();
	wall.object.SetPosition({5, 0, 100});
	host.RunFor(.05f);
	walker.GoTo({-20, 0, 0});
	// In .05 seconds the walker has gone about .25, which leaves 39.75 on the straight line.
	// Around the old place of the wall it would be about 40.2.
	EXPECT_LT(walker.Left(), 40) << "the wall has gone elsewhere";
}

// The beams of a lamp, for instance, hang below what stands on the ground.
TEST_F(NavigationTest, LightIsNoObstacle)
{
	Add({0, -1, 0}, {60, 1, 60});
	Shape beam{Form::Cone, glm::scale(mat4(1), vec3(4, 2, 40))};
	beam.look.light = true;
	Add({0, 0, 0}, {1, 2, 1}, true).object.Get<Shapes>()->list.push_back(beam);
	Walker& walker = AddWalker({-10, 0, 8});
	walker.GoTo({10, 0, 8});
	EXPECT_NEAR(walker.Left(), 20, .01f);
}

TEST_F(NavigationTest, AWalkTakesAShorterWayThatOpensFarFromIt)
{
	Add({0, -1, 0}, {60, 1, 40});
	Add({0, 0, -1}, {1, 2, 34}, true); // leaves a gap at both ends
	// The wall leaves z -20 to -18 open, and the gate fills that. The other gap begins at z 16, so
	// the way is about 2 * sqrt(20 * 20 + 35 * 35) = 81.
	Ground& gate = Add({0, 0, -19}, {1, 2, 4}, true);
	Walker& walker = AddWalker({-20, 0, -19});
	walker.GoTo({20, 0, -19});
	EXPECT_GT(walker.Left(), 70);
	host.Frame();
	gate.object.Hide();
	host.RunFor(.1f);
	// The walk under way has to be planned again by itself: there is no second GoTo.
	EXPECT_NEAR(walker.Left(), 40, 1);
}

TEST_F(NavigationTest, FollowsSlopesAndBridges)
{
	Add({0, -1, 0}, {20, 1, 20});
	Ground& ramp = Add({20, 0, 0}, {20, 4, 6}); // a wedge falls from its back to its front
	ramp.object.Get<Shapes>()->list[0].form = Form::Wedge;
	// The sizes given to Add are replaced here, because the wedge slopes along its own z. Turned
	// by 90 degrees, its length of 20 lies along x, from 10 to 30.
	ramp.object.Get<Shapes>()->list[0].place = glm::scale(mat4(1), vec3(6, 4, 20));
	ramp.object.SetAngles({0, -90, 0});
	Walker& walker = AddWalker({0, 0, 0});
	walker.GoTo({29, 4, 0});
	while(walker.Left() > 0)
	{
		host.Frame();
		const vec3 at = walker.object.WorldPosition();
		// The ramp climbs 4 over a length of 20, hence (x - 10) / 5: at x 20 the height is 2.
		// Before x 10 the floor at 0 counts.
		ASSERT_NEAR(at.y, std::max(0.f, (at.x - 10) / 5), .15f) << at.x;
	}
	EXPECT_NEAR(walker.object.WorldPosition().x, 29, .3f);
}

TEST_F(NavigationTest, ACrowdOfSixtyArrives)
{
	Add({0, -1, 0}, {90, 1, 90});
	Random::Seed(3);
	for(int i = 0; i < 40; ++i)
		Add({Random::Float(-40, 40), 0, Random::Float(-40, 40)}, {Random::Float(1, 6), 2, Random::Float(1, 6)}, true);
	vector<Walker*> walkers;
	for(int i = 0; i < 60; ++i)
		walkers.push_back(&AddWalker({Random::Float(-44, 44), 0, Random::Float(-44, 44)}, Random::Float(2, 8)));
	for(int round = 0; round < 3; ++round)
	{
		// The floor ends at 45, so a goal may lie outside it or in a block, and the walk still has
		// to end on the ground.
		for(Walker* walker : walkers) walker->GoTo({Random::Float(-60, 60), 0, Random::Float(-60, 60)});
		Arrive(walkers, 120);
		for(Walker* walker : walkers)
		{
			EXPECT_EQ(walker->Left(), 0);
			EXPECT_TRUE(walker->OnGround());
		}
	}
}

TEST_F(NavigationTest, SolidWalkersKeepApart)
{
	Add({0, -1, 0}, {40, 1, 40});
	vector<Walker*> walkers;
	for(int i = 0; i < 20; ++i)
	{
		const float angle = float(i) / 20 * 2 * float(M_PI);
		walkers.push_back(&AddWalker(vec3(std::cos(angle), 0, std::sin(angle)) * 10.f, 3));
		walkers.back()->solid = true;
		walkers.back()->radius = .4f;
	}
	Walker& standing = AddWalker({0, 0, 0});
	standing.solid = true;
	standing.radius = .4f;
	walkers.push_back(&standing);
	// The standing walker is last in the list and gets no goal. The others go to the opposite
	// point of the circle, so their straight ways all lead through it.
	for(int i = 0; i < 20; ++i) walkers[i]->GoTo(-walkers[i]->object.WorldPosition());
	float closest = 100;
	host.RunUntil(
	    [&] {
		    // Measuring inside the condition covers the whole run and not just its end. With b < a
		    // each pair is taken once.
		    for(size_t a = 0; a < walkers.size(); ++a)
			    for(size_t b = 0; b < a; ++b)
				    closest = std::min(
				        closest, glm::distance(walkers[a]->object.WorldPosition(), walkers[b]->object.WorldPosition()));
		    return std::ranges::all_of(walkers, [](Walker* walker) { return walker->Left() == 0; });
	    },
	    30);
	// Two radii of .4 make .8; the bound lets them squeeze a little closer than that.
	EXPECT_GT(closest, .6f);
	ExpectNear(standing.object.WorldPosition(), {0, 0, 0}, .001f);
	for(Walker* walker : walkers) EXPECT_EQ(walker->Left(), 0);
}

TEST_F(NavigationTest, PushesStepsAndEndsOfWalks)
{
	Add({0, -1, 0}, {20, 1, 20});
	Add({5, 0, 0}, {1, 2, 20}, true);
	Walker& walker = AddWalker({0, 0, 0});
	walker.Step({10, 0, 0});
	EXPECT_NEAR(walker.object.WorldPosition().x, 4.3f, .3f) << "a wall holds it up";
	EXPECT_TRUE(walker.OnGround());
	// The vector is a speed: 10 for .3 seconds takes the walker from about 4.3 to 1.3. The walk
	// asked for meanwhile waits for the end of the push, so z stays 0 until then.
	walker.Push({-10, 0, 0}, .3f);
	walker.GoTo({0, 0, 8});
	host.RunFor(.3f);
	EXPECT_NEAR(walker.object.WorldPosition().x, 1.3f, .5f);
	EXPECT_NEAR(walker.object.WorldPosition().z, 0, .01f);
	Arrive({&walker});
	ExpectNear(walker.object.WorldPosition(), {0, 0, 8});

	const auto ends = [&](const char* how, const Action& end) {
		SCOPED_TRACE(how);
		walker.GoTo({0, 0, -8});
		host.RunFor(.2f);
		EXPECT_GT(walker.Left(), 0);
		end();
		EXPECT_EQ(walker.Left(), 0);
		const vec3 at = walker.object.WorldPosition();
		host.RunFor(.2f);
		// Enabling and showing it again must not bring the old walk back.
		walker.enabled = true;
		walker.object.Show();
		host.RunFor(.2f);
		EXPECT_EQ(walker.object.WorldPosition(), at);
	};
	ends("stopped", [&] { walker.Stop(); });
	ends("disabled", [&] { walker.enabled = false; });
	ends("hidden", [&] { walker.object.Hide(); });
	walker.GoTo({0, 0, 8});
	Time::SetScale(0);
	const float left = walker.Left();
	host.RunFor(.5f);
	EXPECT_EQ(walker.Left(), left) << "stands while time stands";
}
