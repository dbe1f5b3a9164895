// Walking as a share of a frame, and what a new path and a new building cost.
#include "host/basics/random.h"
#include "host/drawing/drawing.h"
#include "host/ground/navigation.h"
#include "host/host.h"
#include "host/steps.h"
#include <benchmark/benchmark.h>
#include <glm/gtc/matrix_transform.hpp>

using namespace host;

namespace {

// The host comes first among the members, so it exists before the constructor makes any object and
// is destroyed after the lists that point to them.
struct Camp
{
	Host host;
	vector<Walker*> walkers;
	vector<Object*> huts;

	explicit Camp(bool solid = false)
	{
		// The same seed for each Camp: solid and other walkers get the same huts and start from
		// the same spots.
		Random::Seed(1);
		Add({0, -1, 0}, {120, 1, 120}, false);
		for(int i = 0; i < 60; ++i) huts.push_back(&Add(Spot(), {Random::Float(2, 7), 3, Random::Float(2, 7)}, true));
		for(int i = 0; i < 60; ++i)
		{
			Object& object = New("walker");
			object.SetPosition(Spot());
			walkers.push_back(&object.Add<Walker>());
			walkers.back()->solid = solid;
		}
		Send();
		host.Frame();
	}

	static vec3 Spot() { return {Random::Float(-55, 55), 0, Random::Float(-55, 55)}; }

	static Object& Add(vec3 at, vec3 size, bool blocked)
	{
		Object& object = New("ground");
		object.SetPosition(at);
		object.Add<Shapes>().list = {{Form::Box, glm::scale(mat4(1), size)}};
		object.Add<Ground>().blocked = blocked;
		return object;
	}

	// Gives a new target only to those with no way left, so walkers on their way keep their path.
	void Send()
	{
		for(Walker* walker : walkers)
			if(walker->Left() == 0) walker->GoTo(Spot());
	}
};

void Walk(benchmark::State& state, bool solid)
{
	Camp camp(solid);
	for(auto _ : state)
	{
		// Called directly and not through host.Frame(), so the time is that of walking and of new
		// paths for those who arrive.
		StepWalkers(Time::frame);
		camp.Send();
	}
}

void Walk60(benchmark::State& state) { Walk(state, false); }
void Walk60Solid(benchmark::State& state) { Walk(state, true); }

void FindPath(benchmark::State& state)
{
	Camp camp;
	// No step is taken in between, so each search starts from the same spot.
	for(auto _ : state) camp.walkers[0]->GoTo(Camp::Spot());
}

void BuildHut(benchmark::State& state)
{
	Camp camp;
	// With nobody on the way, the time is that of the changed ground and not of walking.
	for(Walker* walker : camp.walkers) walker->Stop();
	size_t next = 0;
	for(auto _ : state)
	{
		// Goes round the 60 huts, hiding each in the first round and showing it in the next.
		Object& hut = *camp.huts[next++ % camp.huts.size()];
		hut.Show(!hut.IsShown());
		// No time passes, but the walkers' step meets the changed ground while still being timed.
		StepWalkers(0);
	}
}

}

BENCHMARK(Walk60)->Unit(benchmark::kMicrosecond);
BENCHMARK(Walk60Solid)->Unit(benchmark::kMicrosecond);
BENCHMARK(FindPath)->Unit(benchmark::kMicrosecond);
BENCHMARK(BuildHut)->Unit(benchmark::kMicrosecond);
