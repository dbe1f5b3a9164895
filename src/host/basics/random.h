#pragma once
#include "host/base.h"

namespace host {

// The one shared source of chance, alike on every machine for the same seed. Each of the first three takes one draw.
struct Random
{
	static int Int(int from, int below); // without `below`; `from` when there is nothing between
	static int IntTo(int from, int to); // with `to`
	static float Float(float from, float to);
	static vec3 InBall(); // radius 1
	static void Seed(uint64_t seed);

	template<class T>
	static void Shuffle(vector<T>& list)
	{
		for(int i = int(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Int(0, i + 1)]);
	}
};

}
