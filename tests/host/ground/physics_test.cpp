// Volumes that notice each other, and rays that find them.
#include "host/files/fields.h"
#include "host/ground/physics.h"
#include "host/host.h"
#include "host/objects/time.h"
#include <gtest/gtest.h>

using namespace host;

namespace {

Collider& Add(const char* name, Collider::Shape shape, vec3 at, vec3 size = vec3(1), vec3 angles = vec3(0))
{
	Object& object = New(name);
	object.SetPosition(at);
	object.SetAngles(angles);
	Collider& collider = object.Add<Collider>();
	collider.shape = shape;
	collider.size = size;
	return collider;
}

// Sits on the object of a trigger and writes down, by name, whom it is told of. When deadly, it
// destroys the other object while the contact is still being told.
struct Ear : Component
{
	vector<string> heard;
	bool deadly = false;
	void Contact(Collider& other) override
	{
		heard.push_back(other.object.name);
		if(deadly) Destroy(other.object);
	}
};

}

TEST(Physics, VolumesMeetAsTheyLook)
{
	using enum Collider::Shape;
	// The unit triggers reach .5 along x. A box turned by 45 degrees reaches .707, so from 1.1 its
	// corner comes in to .39. A box at .9 on both axes has its nearest corner at (.4, .4), which
	// is .57 from the origin: inside the box, but outside the ball of radius .5.
	const struct
	{
		Collider::Shape shape;
		vec3 at, size, angles;
		bool box, ball, capsule; // whether a trigger of that shape at the origin notices it
	} cases[] = {{Box, {.9f, 0, 0}, vec3(1), {}, true, true, true},
	    {Box, {1.1f, 0, 0}, vec3(1), {}, false, false, false},
	    {Box, {1.1f, 0, 0}, vec3(1), {0, 45, 0}, true, true, true}, // its corner reaches in
	    {Box, {.9f, 0, .9f}, vec3(1), {}, true, false, false}, // only corners meet
	    {Ball, {.9f, 0, 0}, vec3(1), {}, true, true, true}, {Ball, {.8f, 0, .8f}, vec3(1), {}, true, false, false},
	    {Ball, {0, 1.2f, 0}, vec3(1), {}, false, false, true}, // the capsule is 2 high
	    {Capsule, {0, 1.8f, 0}, {1, 3, 1}, {}, true, true, true},
	    {Capsule, {0, 2.6f, 0}, {1, 3, 1}, {}, false, false, false},
	    {Capsule, {1.8f, 0, 0}, {1, 3, 1}, {0, 0, 90}, true, true, true},
	    {Capsule, {1.8f, 0, 0}, {1, 3, 1}, {}, false, false, false}};
	for(const auto& one : cases)
	{
		const int index = int(&one - cases);
		const std::tuple<Collider::Shape, vec3, bool> triggers[] = {
		    {Box, vec3(1), one.box}, {Ball, vec3(1), one.ball}, {Capsule, {1, 2, 1}, one.capsule}};
		for(const auto& [shape, size, meets] : triggers)
		{
			Host host;
			Collider& trigger = Add("trigger", shape, {0, 0, 0}, size);
			trigger.trigger = true;
			Ear& ear = trigger.object.Add<Ear>();
			Add("other", one.shape, one.at, one.size, one.angles);
			host.Frame();
			EXPECT_EQ(!ear.heard.empty(), meets) << "case " << index << ", trigger shape " << shape;
		}
	}
}

TEST(Physics, TriggersTellEveryFrameWhileTimePasses)
{
	Host host;
	Collider& trigger = Add("trigger", Collider::Ball, {0, 0, 0}, vec3(4));
	trigger.trigger = true;
	Ear& ear = trigger.object.Add<Ear>();
	Add("other trigger", Collider::Box, {0, 0, 0}).trigger = true;
	Collider& a = Add("a", Collider::Box, {1, 0, 0});
	Add("b", Collider::Box, {-1, 0, 0});
	Add("hidden", Collider::Box, {0, 0, 0}).object.Hide();
	// A second collider on the trigger's own object, which must not be heard either.
	trigger.object.Add<Collider>();
	host.RunFor(2 / 60.f);
	// Two frames give two rounds, each in the order in which a and b were added. The other trigger
	// and the hidden box are left out.
	EXPECT_EQ(std::exchange(ear.heard, {}), vector<string>({"a", "b", "a", "b"}));
	Time::SetScale(0);
	host.Frame();
	EXPECT_TRUE(ear.heard.empty());
	Time::SetScale(1);
	a.object.SetPosition({9, 0, 0});
	ear.deadly = true;
	host.RunFor(2 / 60.f);
	// b is destroyed at its first contact, so the second frame has nothing to tell; a is out of
	// reach at 9.
	EXPECT_EQ(ear.heard, vector<string>{"b"});
}

TEST(Physics, RaysHitTheNearestFirst)
{
	Host host;
	Add("ball", Collider::Ball, {0, 0, 9}, vec3(2));
	Add("box", Collider::Box, {0, 0, 5}, {1, 1, 2}, {0, 90, 0});
	Add("post", Collider::Capsule, {.9f, 0, 3}, {2, 6, 2});
	Add("trigger", Collider::Box, {0, 0, 1}).trigger = true;
	Add("hidden", Collider::Box, {0, 0, 1}).object.Hide();
	Add("beside", Collider::Ball, {1.1f, 5, 7}, vec3(2));
	Add("behind", Collider::Box, {0, 0, -3});
	// The direction is 5 long, yet distances count in units of the world. The ball is found
	// although its middle at 9 is past the limit of 8.5, because its front is at 8.
	const vector<Hit> hits = Cast({{0, 0, 0}, {0, 0, 5}}, 8.5f);
	ASSERT_EQ(hits.size(), 3u);
	EXPECT_EQ(hits[0].object->name, "post");
	// The ray passes .9 beside the axis of the post. With a radius of 1 the surface is sqrt(1 -
	// .81) = .436 before the middle, so the hit is at 2.564.
	EXPECT_NEAR(hits[0].distance, 3 - std::sqrt(1 - .81f), .001f);
	EXPECT_EQ(hits[1].object->name, "box");
	EXPECT_NEAR(hits[1].point.z, 4.5f, .001f);
	EXPECT_EQ(hits[2].object->name, "ball");
	EXPECT_NEAR(hits[2].distance, 8, .001f);
	EXPECT_EQ(Cast({{0, 0, 0}, {0, 0, 1}}, 7).size(), 2u);
}
