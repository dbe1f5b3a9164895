/*
 * Keeps solid walkers apart with a Detour crowd, which the first Add makes. Callers give a member
 * a wanted velocity with Head or pin it in place with Stand; Step then moves them together, and At
 * reads where they came to. Since the crowd is made in Add, no call that names a member may come
 * before it.
 */
#include "host/ground/crowd.h"

namespace host {

static constexpr int MaxMembers = 256;
static constexpr float MaxRadius = 2;

int Crowd::Add(vec3 at, float radius)
{
	if(!crowd)
	{
		crowd.reset(dtAllocCrowd());
		crowd->init(MaxMembers, MaxRadius, &mesh);
		// New members use set 0, as their zeroed params name it, so that is the set to change.
		dtObstacleAvoidanceParams avoidance = *crowd->getObstacleAvoidanceParams(0);
		avoidance.adaptiveDivs = 5;
		avoidance.adaptiveRings = 2;
		avoidance.adaptiveDepth = 1;
		crowd->setObstacleAvoidanceParams(0, &avoidance);
	}
	dtCrowdAgentParams params{};
	params.radius = radius;
	params.height = 1.2f;
	params.maxAcceleration = 1000;
	params.maxSpeed = 1000; // the heading says how fast
	params.collisionQueryRange = radius * 8;
	params.pathOptimizationRange = radius * 30;
	params.updateFlags = DT_CROWD_OBSTACLE_AVOIDANCE;
	const int member = crowd->addAgent(&at.x, &params);
	if(member >= 0) ++count;
	return member;
}

void Crowd::Remove(int member)
{
	crowd->removeAgent(member);
	--count;
}

// Members outside the ground's rules are not moved, but others go around them.
void Crowd::Stand(int member, vec3 at)
{
	dtCrowdAgent& agent = *crowd->getEditableAgent(member);
	agent.state = DT_CROWDAGENT_STATE_INVALID;
	dtVcopy(agent.npos, &at.x);
	dtVset(agent.vel, 0, 0, 0);
	dtVset(agent.dvel, 0, 0, 0);
}

void Crowd::Head(int member, vec3 velocity)
{
	// The limit follows the wanted speed, but stays above zero for a member told to wait.
	crowd->getEditableAgent(member)->params.maxSpeed = std::max(glm::length(velocity), .01f);
	crowd->requestMoveVelocity(member, &velocity.x);
}

void Crowd::Step(float dt)
{
	if(count > 0) crowd->update(dt, nullptr);
}

vec3 Crowd::At(int member) const
{
	const float* at = crowd->getAgent(member)->npos;
	return {at[0], at[1], at[2]};
}

}
