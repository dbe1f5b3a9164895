#pragma once
// Solid walkers: they keep apart while they walk, and those that stand are obstacles.

#include "host/base.h"
#include <recastnavigation/DetourCommon.h>
#include <recastnavigation/DetourCrowd.h>

namespace host {

class Crowd
{
public:
	explicit Crowd(dtNavMesh& mesh) : mesh(mesh) {}

	int Add(vec3 at, float radius); // -1: there are too many
	void Remove(int member);
	void Stand(int member, vec3 at);
	void Head(int member, vec3 velocity);
	void Step(float dt);
	vec3 At(int member) const;

private:
	struct Free
	{
		void operator()(dtCrowd* crowd) const { dtFreeCrowd(crowd); }
	};
	dtNavMesh& mesh;
	std::unique_ptr<dtCrowd, Free> crowd; // made for the first member
	int count = 0;
};

}
