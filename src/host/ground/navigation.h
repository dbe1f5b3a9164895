#pragma once
#include "host/objects/object.h"

namespace host {

// The shapes below it are floor to walk on, or an obstacle. The ground follows when it or its shapes are shown, hidden
// or, once it rests, moved: at once for whoever looks for a way, some frames later for those who walk already.
struct Ground : Component
{
	bool blocked = false;

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;
};

// Walks over the ground. The path is found at once and every walk arrives: a start or goal off the ground moves to the
// nearest point on it, an unreachable goal to the nearest reachable one. Only while walking or pushed does a walker
// move its object.
class Walker : public Component
{
public:
	float speed = 1, radius = .2f;
	bool solid = false; // keeps apart from other solid walkers, which may hold it up
	bool yields = false; // steps aside for others that do, and loses no time by it
	bool turns = true; // looks where it goes

	void GoTo(vec3 goal);
	void GoStraight(vec3 place); // whatever lies between: from a bed, for instance
	void Stop();
	float Left() const; // the distance along the path, 0 when it has arrived
	bool OnGround() const;
	void Step(vec3 offset); // moves and stays on the ground
	void Push(vec3 velocity, float seconds); // without turning; a walk goes on afterwards

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;

	struct Walk;
	Walker();
	~Walker() override;

private:
	friend class Navigation;
	void FindWay();
	std::unique_ptr<Walk> walk;
};

}
