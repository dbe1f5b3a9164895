// A busy camp: what a frame costs without drawing. It may take a tenth of the 16.7 ms.
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/ground/navigation.h"
#include "host/host.h"
#include "host/objects/time.h"
#include "host/objects/tween.h"
#include <benchmark/benchmark.h>
#include <glm/gtc/matrix_transform.hpp>

using namespace host;

namespace {

// Turns its object by 30 degrees a second, so its place changes in each frame.
struct Busy : Component
{
	float turned = 0;
	void Frame(float dt) override
	{
		turned += dt * 30;
		object.SetAngles({0, turned, 0});
	}
};

struct Idle : Component
{
};

// A new random wait in each round keeps the routines from all waking in the same frame.
Routine Wait()
{
	while(true) co_await Seconds(Random::Float(.05f, .5f));
}

// Within 55 of the middle, which stays inside the 120 wide floor.
vec3 Spot() { return {Random::Float(-55, 55), 0, Random::Float(-55, 55)}; }

// Objects in groups of ten, as models are.
vector<Object*> Fill(int count)
{
	vector<Object*> objects;
	Object* group = nullptr;
	for(int i = 0; i < count; ++i)
	{
		// Object 0 has no parent and becomes the group, 1 to 9 go under it, and 10 opens the next
		// one.
		Object& object = New("object", i % 10 ? group : nullptr);
		if(i % 10 == 0) group = &object;
		object.SetPosition(Spot());
		object.Add<Idle>();
		objects.push_back(&object);
	}
	return objects;
}

vector<Walker*> AddWalkers(int count)
{
	Object& floor = New("floor");
	floor.SetPosition({0, -1, 0});
	floor.Add<Shapes>().list = {{Form::Box, glm::scale(mat4(1), vec3(120, 1, 120))}};
	floor.Add<Ground>();
	vector<Walker*> walkers;
	for(int i = 0; i < count; ++i) walkers.push_back(&New("walker").Add<Walker>());
	return walkers;
}

void BusyFrame(benchmark::State& state)
{
	Options options;
	options.seed = 1;
	Host host(options);
	const vector<Object*> objects = Fill(2000);
	// Every seventh of 2000 makes 286 turning objects, some of them groups whose children turn
	// along.
	for(size_t i = 0; i < objects.size(); i += 7) objects[i]->Add<Busy>();
	const vector<Walker*> walkers = AddWalkers(60);
	for(size_t i = 0; i < 100; ++i)
	{
		// i * 20 + 1 and + 2 are never the head of a group, so a tween moves one object and not
		// ten. Repeating forever keeps the load even, however many frames are measured.
		To(*objects[i * 20 + 1], property::Position, Spot(), 2).Repeat(Forever);
		objects[i * 20 + 2]->Get<Idle>()->Run(Wait);
	}
	const vec3 place = objects[1]->Position();
	for(auto _ : state)
	{
		// Whoever has arrived is sent on at once, so new paths are part of the measured time.
		for(Walker* walker : walkers)
			if(walker->Left() == 0) walker->GoTo(Spot());
		host.Frame();
	}
	// Object 0 turns, object 1 has a tween and walker 0 has a target. Should one of them stand
	// still, the figure would be that of an idle camp.
	const bool moved = objects[0]->Angles().y != 0 && objects[1]->Position() != place && walkers[0]->Left() > 0;
	if(!moved) state.SkipWithError("nothing moves");
}

}

BENCHMARK(BusyFrame)->Unit(benchmark::kMicrosecond);
