/*
 * Moves walkers over the ground mesh. A Walker's orders lay a path in its Walk, and StepWalkers
 * moves the walkers in Navigation's list along theirs each frame. One that is not solid follows
 * its path exactly and may step a little beside it; a solid one only tells the crowd which way it
 * wants to go, and takes the place the crowd gives it. A push goes before both, and the way is
 * looked for again after it.
 */
#include "host/files/fields.h"
#include "host/ground/navigation_state.h"
#include "host/host.h"
#include "host/steps.h"

namespace host {

HOST_COMPONENT(Walker, speed, radius, solid, yields, turns)

static constexpr float TurnSpeed = 720; // degrees a second
static constexpr float Replan = .5f; // seconds after which a solid walker looks for its way again, since others push it

struct Walker::Walk
{
	vec3 goal{0}, at{0};
	vector<vec3> path;
	size_t next = 0; // where it heads
	float left = 0, beyond = 0; // the whole way, and the part after the next point
	float yaw = 0;
	bool turning = false;

	vec3 beside{0}; // where it is, seen from its path

	vec3 push{0};
	float pushed = 0; // seconds left

	int member = -1; // in the crowd
	bool standing = true;
	float sinceFound = 0;

	bool Walks() const { return next < path.size(); }

	vec3 Across() const // its way, to the left
	{
		const vec3 way = Walks() ? path[next] - at : vec3(0);
		const float length = glm::length(vec2(way.x, way.z));
		// To the left on the ground: heading along z, way (0, 0, 2) gives (-1, 0, 0). A way
		// straight up or down has no left, so x stands in.
		return length > .01f ? vec3(-way.z, 0, way.x) / length : vec3(1, 0, 0);
	}

	void End()
	{
		path.clear();
		next = 0;
		left = 0;
	}

	// Yaw 0 looks along z and 90 along x. A next point straight above or below gives no direction,
	// so the old yaw stays.
	void Head()
	{
		const vec3 way = path[next] - at;
		if(way.x * way.x + way.z * way.z < 1e-6f) return;
		yaw = glm::degrees(std::atan2(way.x, way.z));
		turning = true;
	}

	// The path needs at least one point, its start. Legs of 3, 4 and 5 give left 12 and beyond 9;
	// each Pass takes the new leg off beyond.
	void Begin(vector<vec3> found)
	{
		path = std::move(found);
		at = path[0];
		next = 1;
		left = 0;
		beside = vec3(0);
		sinceFound = 0;
		for(size_t i = 1; i < path.size(); ++i) left += glm::distance(path[i - 1], path[i]);
		// A path of a single point ends here too, so path[1] exists below.
		if(left < .001f) return End();
		beyond = left - glm::distance(at, path[1]);
		Head();
	}

	// The next point is reached.
	void Pass()
	{
		if(++next == path.size()) return End();
		beyond = std::max(0.f, beyond - glm::distance(path[next - 1], path[next]));
		Head();
	}

	// What is left of the distance after a point goes into the next leg: with .5 to go and a point
	// .2 away, .3 is walked beyond it, so corners cost no time.
	void Advance(float distance)
	{
		while(Walks())
		{
			const vec3 way = path[next] - at;
			const float length = glm::length(way);
			if(length > distance)
			{
				at += way * (distance / length);
				left = length - distance + beyond;
				return;
			}
			at = path[next];
			distance -= length;
			Pass();
		}
	}

	void Turn(Object& object, float dt)
	{
		if(!turning) return;
		// The remainder picks the shorter way round: from -170 to 170 it is -20, not 340. At 1/60
		// s a step turns at most 12 degrees, so this takes two steps.
		const float now = object.WorldAngles().y, rest = std::remainder(yaw - now, 360.f), most = TurnSpeed * dt;
		turning = std::abs(rest) > most;
		object.SetWorldAngles({0, now + std::clamp(rest, -most, most), 0});
	}
};

Walker::Walker() : walk(std::make_unique<Walk>()) {}
Walker::~Walker() = default;

void Walker::Shown() { Module<Navigation>().Join(*this); }

void Walker::Hidden()
{
	Stop();
	walk->pushed = 0;
	Module<Navigation>().Leave(*this);
}

void Walker::GoTo(vec3 goal)
{
	if(!enabled || !object.IsLive()) return;
	Module<Navigation>().Join(*this);
	walk->goal = goal;
	FindWay();
}

void Walker::GoStraight(vec3 place)
{
	if(!enabled || !object.IsLive()) return;
	Module<Navigation>().Join(*this);
	// The goal is kept here as well, since a later FindWay starts from it.
	walk->goal = place;
	walk->Begin({object.WorldPosition(), place});
}

void Walker::FindWay() { walk->Begin(Module<Navigation>().Mesh().FindPath(object.WorldPosition(), walk->goal)); }

void Walker::Stop() { walk->End(); }

float Walker::Left() const { return enabled ? walk->left : 0; }

bool Walker::OnGround() const
{
	const vec3 at = object.WorldPosition();
	const GroundMesh::Spot spot = Module<Navigation>().Mesh().Nearest(at);
	const vec3 gap = glm::abs(spot.point - at);
	return spot.polygon && gap.x < .05f && gap.z < .05f && gap.y < .5f;
}

void Walker::Step(vec3 offset)
{
	const vec3 from = object.WorldPosition();
	walk->at = Module<Navigation>().Mesh().Slide(from, from + offset);
	object.SetWorldPosition(walk->at);
	// The old path began somewhere else, so it no longer fits.
	if(walk->Walks()) FindWay();
}

// A new push replaces the one before; they do not add up.
void Walker::Push(vec3 velocity, float seconds)
{
	if(!enabled || !object.IsLive()) return;
	walk->push = velocity;
	walk->pushed = seconds;
}

void Navigation::Join(Walker& walker)
{
	if(std::ranges::find(walkers, &walker) == walkers.end()) walkers.push_back(&walker);
}

void Navigation::Leave(Walker& walker)
{
	std::erase(walkers, &walker);
	// The number is cleared as it is handed over, so no member is removed twice.
	if(walker.walk->member >= 0) crowd.Remove(std::exchange(walker.walk->member, -1));
}

void Navigation::StepWalkers(float dt)
{
	bool anySolid = false;
	for(Walker* walker : walkers)
	{
		Walker::Walk& walk = *walker->walk;
		if(!walker->enabled)
		{
			walk.End();
			walk.pushed = 0;
		}
		// One that has stopped being solid still counts while it is a member, because StepSolid is
		// what takes it out of the crowd.
		anySolid |= walker->solid || walk.member >= 0;
		if(walk.pushed > 0)
		{
			const vec3 from = walker->object.WorldPosition();
			// The last step covers only the time that remains of the push.
			walk.at = mesh.Slide(from, from + walk.push * std::min(dt, walk.pushed));
			walker->object.SetWorldPosition(walk.at);
			walk.pushed -= dt;
			if(walk.pushed <= 0 && walk.Walks()) walker->FindWay();
		}
		else if(walk.Walks() && !walker->solid)
		{
			if(walker->turns) walk.Turn(walker->object, dt);
			walk.Advance(walker->speed * dt);
			if(walker->yields) Yield(*walker, dt);
			walker->object.SetWorldPosition(walk.at + walk.beside);
		}
	}
	if(anySolid) StepSolid(dt);
}

// The sum of the pushes from yielding walkers nearby, stronger the closer they are: at a distance
// of .15 one adds .3.
vec3 Navigation::AwayFromOthers(const Walker& walker) const
{
	constexpr float room = .45f, floor = 1;
	const vec3 here = walker.object.WorldPosition();
	vec3 away(0);
	bool isFirst = false; // of two on the same spot one goes left and one right, as seen by the one who joined first
	for(const Walker* const other : walkers)
	{
		isFirst |= other == &walker;
		if(other == &walker || !other->yields) continue;
		const vec3 gap = here - other->object.WorldPosition();
		const float distance = glm::length(vec2(gap.x, gap.z));
		if(distance >= room || std::abs(gap.y) > floor) continue;
		// On the same spot both use the direction of the one earlier in the list, with opposite
		// signs, so they part.
		const vec3 side = distance > .01f ? vec3(gap.x, 0, gap.z) / distance
		                                  : (isFirst ? walker : *other).walk->Across() * (isFirst ? 1.f : -1.f);
		away += side * (room - distance);
	}
	return away;
}

// Its path stays as it is. Beside it, it keeps to the ground.
void Navigation::Yield(Walker& walker, float dt)
{
	constexpr float speed = 1, most = .5f;
	Walker::Walk& walk = *walker.walk;
	vec3 wanted = AwayFromOthers(walker);
	// The gaps were measured from the place beside the path, so the push adds to that offset. With
	// nobody near, wanted is zero and the walker drifts back.
	if(wanted != vec3(0)) wanted += walk.beside;
	if(const float far = glm::length(wanted); far > most) wanted *= most / far;
	if(wanted != vec3(0)) wanted = mesh.Slide(walk.at, walk.at + wanted) - walk.at;
	const vec3 rest = wanted - walk.beside;
	const float step = speed * dt, length = glm::length(rest);
	walk.beside = length > step ? walk.beside + rest * (step / length) : wanted;
}

// All wishes must be in before crowd.Step; the second loop then reads the new places.
void Navigation::StepSolid(float dt)
{
	for(Walker* walker : walkers)
	{
		Walker::Walk& walk = *walker->walk;
		const bool solid = walker->solid && walker->enabled, walks = solid && walk.Walks() && walk.pushed <= 0;
		// One that sets off again may have been placed elsewhere since.
		if(walk.member >= 0 && (!solid || (walks && walk.standing))) crowd.Remove(std::exchange(walk.member, -1));
		if(solid && walk.member < 0) walk.member = crowd.Add(walker->object.WorldPosition(), walker->radius);
		walk.standing = !walks;
		if(walk.member < 0) continue;
		if(!walks)
		{
			crowd.Stand(walk.member, walker->object.WorldPosition());
			continue;
		}
		walk.sinceFound += dt;
		// FindWay sets sinceFound back to 0 and may end the walk, hence the test after it.
		if(walk.sinceFound > Replan) walker->FindWay();
		if(!walk.Walks()) continue;
		const vec3 way = walk.path[walk.next] - walk.at;
		const float length = glm::length(way);
		// Slower near the point, so as not to overshoot: .01 away at 1/60 s gives a speed of .6.
		crowd.Head(walk.member, length < 1e-4f ? vec3(0) : way * (std::min(walker->speed, length / dt) / length));
	}
	crowd.Step(dt);
	for(Walker* walker : walkers)
	{
		Walker::Walk& walk = *walker->walk;
		if(walk.member < 0 || walk.standing || !walk.Walks()) continue;
		walk.at = crowd.At(walk.member);
		const float length = glm::distance(walk.at, walk.path[walk.next]);
		walk.left = length + walk.beyond;
		// The crowd may keep a walker off the exact point, so near is enough, and corners are
		// taken more loosely than the end.
		if(length < (walk.next + 1 == walk.path.size() ? .05f : .25f)) walk.Pass();
		if(walker->turns) walk.Turn(walker->object, dt);
		walker->object.SetWorldPosition(walk.at);
	}
}

void StepWalkers(float dt)
{
	Navigation& navigation = Module<Navigation>();
	navigation.StepGround();
	// A pause has dt 0, by which StepSolid would divide.
	if(dt > 0) navigation.StepWalkers(dt);
}

}
