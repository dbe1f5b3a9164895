/*
 * Turns the 64 bits of each draw into integers, floats and points. One Source, kept as a module of
 * the host, serves all callers, so with a given seed the results depend on the number and order of
 * draws.
 */
#include "host/basics/random.h"
#include "host/host.h"
#include <bit>
#include <random>

namespace host {

namespace {

// A xoshiro256** generator, started by splitmix64.
class Source
{
public:
	Source()
	{
		const auto seed = Host::Current().GetOptions().seed;
		// The factor 2^32 + 1 repeats the 32 bits of the device in both halves of the seed.
		Start(seed ? *seed : std::random_device()() * 0x100000001ull);
	}

	void Start(uint64_t seed)
	{
		for(uint64_t& part : state)
		{
			// The seed itself moves on for each part while only the copy is mixed, so the four
			// parts differ.
			uint64_t mixed = seed += 0x9e3779b97f4a7c15;
			mixed = (mixed ^ mixed >> 30) * 0xbf58476d1ce4e5b9;
			mixed = (mixed ^ mixed >> 27) * 0x94d049bb133111eb;
			part = mixed ^ mixed >> 31;
		}
	}

	uint64_t Draw()
	{
		const uint64_t drawn = std::rotl(state[1] * 5, 7) * 9, shifted = state[1] << 17;
		state[2] ^= state[0];
		state[3] ^= state[1];
		state[1] ^= state[2];
		state[0] ^= state[3];
		state[2] ^= shifted;
		state[3] = std::rotl(state[3], 45);
		return drawn;
	}

private:
	array<uint64_t, 4> state;
};

}

int Random::Int(int from, int below)
{
	// Drawn before the check, so that an empty range uses up a draw too and later results do not
	// shift.
	const uint64_t drawn = Module<Source>().Draw() >> 32;
	if(below <= from) return from;
	const uint64_t count = uint64_t(int64_t(below) - from);
	// Scales 32 bits to the range without division: half of 2^32 with a count of 6 gives 3.
	return int(from + int64_t(drawn * count >> 32));
}

int Random::IntTo(int from, int to)
{
	const uint64_t drawn = Module<Source>().Draw() >> 32;
	if(to <= from) return from;
	const uint64_t count = uint64_t(int64_t(to) - from) + 1;
	return int(from + int64_t(drawn * count >> 32));
}

float Random::Float(float from, float to)
{
	// Dividing by the largest 24-bit number lets both ends occur.
	const double part = double(Module<Source>().Draw() >> 40) / double((1 << 24) - 1);
	return float(from + (double(to) - from) * part);
}

vec3 Random::InBall()
{
	// Points of the cube outside the ball are thrown away, so the number of draws varies, three
	// per try.
	for(;;)
	{
		const float x = Float(-1, 1), y = Float(-1, 1), z = Float(-1, 1);
		if(x * x + y * y + z * z <= 1) return {x, y, z};
	}
}

void Random::Seed(uint64_t seed) { Module<Source>().Start(seed); }

}
