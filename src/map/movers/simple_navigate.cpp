/*
 * Moves an object in straight lines along a list of points, at a set speed or at one worked out
 * from a time. The public calls fill the path through SetPath; Frame then steps towards the point
 * at m_curIndex, turns the object and goes on to the next point. At m_endIndex it begins again or
 * calls Stop, which runs the callback. Subclasses change the space and the turning through Place,
 * SetPlace and Turn.
 */
#include "map/movers/simple_navigate.h"
#include "host/basics/log.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SimpleNavigate, MoveSpeed, RotationSpeed, StopDistanc, EnableRotation, IsLoop)

using enum SimpleNavigateMoveModel;

namespace {

vec3 Missing(string_view what)
{
	Log(Level::Error, what);
	return vec3(0);
}

constexpr string_view NoPath = "请先使用 SetPath() 去设置路径点！", Outside = "下标越界！";

}

// --- The path -----------------------------------------------------------------------

void SimpleNavigate::SetPath(vector<vec3> points)
{
	m_pointList = std::move(points);
	m_curIndex = 0;
	m_endIndex = int(m_pointList.size()) - 1;
	simpleNavigateMoveModel = MoveBySpeed;
	m_isMoving = true;
}

void SimpleNavigate::MoveToPointListByTime(vector<vec3> pointList, float time)
{
	// Measured before the list is moved away: a way of 10 in 4 seconds gives a speed of 2.5.
	m_moveByTime_Speed = GetTotalDistanc(pointList) / time;
	SetPath(std::move(pointList));
	// Set after SetPath, which puts the model back to MoveBySpeed.
	simpleNavigateMoveModel = MoveByTime;
}

void SimpleNavigate::ResetMoveByTimeSpeed(float time)
{
	m_moveByTime_Speed = glm::distance(Place(), GetTargetPoint()) / time;
}

void SimpleNavigate::MoveToIndex(int index)
{
	m_isMoving = true;
	m_endIndex = index;
}

vec3 SimpleNavigate::GetTargetPoint() const { return m_pointList.empty() ? Missing(NoPath) : m_pointList.back(); }

vec3 SimpleNavigate::GetCurIndexPostion(int index) const
{
	return index < 0 || index >= int(m_pointList.size()) ? Missing(Outside) : m_pointList[size_t(index)];
}

float SimpleNavigate::GetTotalDistanc(const vector<vec3>& pointList) const
{
	float distance = 0;
	vec3 from = Place();
	// exchange hands out the previous point and stores this one, so each leg is measured once, the
	// first from where the object stands.
	for(const vec3 point : pointList) distance += glm::distance(std::exchange(from, point), point);
	return distance;
}

vec3 SimpleNavigate::GetNextPoint()
{
	const int count = int(m_pointList.size());
	if(count == 0) return Missing(NoPath);
	// An index beyond the set end leads back to the first point.
	if(m_curIndex < count) return m_pointList[size_t(m_endIndex != -1 && m_curIndex > m_endIndex ? 0 : m_curIndex)];
	if(!IsLoop)
	{
		m_isMoving = false;
		return m_pointList.back();
	}
	m_curIndex = 0;
	return m_pointList.front();
}

vec3 SimpleNavigate::GetDesiredVelocity()
{
	constexpr float there = .00001f;
	const vec3 way = GetNextPoint() - Place();
	// Normalizing a way of no length would give NaN.
	return glm::length(way) > there ? glm::normalize(way) : vec3(0);
}

void SimpleNavigate::Stop()
{
	// Halts before the callback, so that a path begun in the callback keeps moving.
	Halt();
	if(callback) callback();
}

// --- Every frame --------------------------------------------------------------------

void SimpleNavigate::Frame(float dt)
{
	if(!m_isMoving) return;
	const vec3 next = GetNextPoint(), way = next - Place();
	const float left = glm::length(way);
	const float step = (simpleNavigateMoveModel == MoveByTime ? m_moveByTime_Speed : MoveSpeed) * dt;
	// Never goes past the point: with 2 left and a step of .5 it covers a quarter of the way. The
	// first case also keeps a left of 0 out of the division.
	SetPlace(left <= step ? next : Place() + way * (step / left));
	const vec3 ahead = next - Place();
	const bool isThere = glm::length(ahead) < 1e-5f;
	if(EnableRotation) Turn(isThere ? vec3(0) : ahead, std::clamp(dt * RotationSpeed, 0.f, 1.f));
	// left is from before this step, so a point reached in one long step counts from the next
	// frame on.
	if(left >= StopDistanc) return;
	if(m_curIndex != m_endIndex)
		++m_curIndex;
	else if(IsLoop)
		m_curIndex = 0;
	else
		Stop();
}

void SimpleNavigate::Turn(vec3 way, float share)
{
	const vec3 blend = glm::mix(object.Forward(), way, share);
	// Halfway between two opposite directions the blend is 0, which is no direction to face; the
	// old one stays.
	if(way != vec3(0) && blend != vec3(0)) object.SetForward(blend);
}

}
