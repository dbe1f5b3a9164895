#include "map/movers/local_navigate.h"
#include "host/fields.h"
#include "host/log.h"
#include "map/world/beam_camera_manager.h"

namespace TessaryGame {

HOST_COMPONENT(LocalNavigate, MoveSpeed, EnableRotation, RotationSpeed, IsLoop, StopDistanc)

void LocalNavigate::Begin(vector<vec3> points, SimpleNavigateMoveModel model)
{
	m_pointList = std::move(points);
	simpleNavigateMoveModel = model;
	m_curIndex = 0;
	m_endIndex = int(m_pointList.size()) - 1;
	m_isMoving = true;
}

void LocalNavigate::MoveToPointListByTime(vector<vec3> points, float time)
{
	if(points.empty()) return;
	m_moveByTime_Speed = GetTotalDistanc(points) / time;
	Begin(std::move(points), SimpleNavigateMoveModel::MoveByTime);
}

float LocalNavigate::GetTotalDistanc(const vector<vec3>& points) const
{
	float length = 0;
	vec3 from = object.Position();
	for(const vec3& point : points) length += glm::distance(std::exchange(from, point), point);
	return length;
}

void LocalNavigate::ResetMoveByTimeSpeed(float time)
{
	m_moveByTime_Speed = glm::distance(object.Position(), GetTargetPoint()) / time;
}

vec3 LocalNavigate::GetTargetPoint() const
{
	if(!m_pointList.empty()) return m_pointList.back();
	Log(Level::Error, "请先使用 SetPath() 去设置路径点！");
	return vec3(0);
}

vec3 LocalNavigate::GetNextPoint()
{
	const int count = int(m_pointList.size());
	if(count < 1) return GetTargetPoint();
	if(m_curIndex < count) return m_pointList[size_t(m_endIndex != -1 && m_endIndex < m_curIndex ? 0 : m_curIndex)];
	if(IsLoop) return m_pointList[size_t(m_curIndex = 0)];
	m_isMoving = false;
	return m_pointList.back();
}

vec3 LocalNavigate::GetCurIndexPostion(int index) const
{
	if(index >= 0 && index < int(m_pointList.size())) return m_pointList[size_t(index)];
	Log(Level::Error, "下标越界！");
	return vec3(0);
}

vec3 LocalNavigate::GetDesiredVelocity()
{
	const vec3 way = GetNextPoint() - object.Position();
	return glm::length(way) > 1e-5f ? glm::normalize(way) : vec3(0);
}

void LocalNavigate::MoveToIndex(int index)
{
	m_isMoving = true;
	m_endIndex = index;
}

void LocalNavigate::Stop()
{
	Halt();
	if(callback) callback();
}

// --- Every frame ----------------------------------------------------------------------

void LocalNavigate::Frame(float dt)
{
	if(!m_isMoving) return;
	const bool isTimed = simpleNavigateMoveModel == SimpleNavigateMoveModel::MoveByTime;
	m_nextPoint = GetNextPoint();
	const vec3 way = m_nextPoint - object.Position();
	const float left = glm::length(way), step = (isTimed ? m_moveByTime_Speed : MoveSpeed) * dt;
	object.SetPosition(left <= step ? m_nextPoint : object.Position() + way * (step / left));
	if(EnableRotation) Turn(dt);
	if(isTimed)
	{
		constexpr float leaning = 20;
		object.SetScale({object.Up().x > 0 ? -1 : 1, 1, 1});
		if(BeamCameraManager* const camera = BeamCameraManager::Instance())
			camera->SetRadarcarRotation(object.Up().y > 0 ? 0 : leaning);
	}
	if(left < StopDistanc) Arrive();
}

void LocalNavigate::Turn(float dt)
{
	const vec3 ahead = m_nextPoint - object.Position();
	if(glm::dot(ahead, ahead) < 1e-10f) return;
	const float share = std::clamp(dt * RotationSpeed, 0.f, 1.f);
	if(simpleNavigateMoveModel == SimpleNavigateMoveModel::MoveBySpeed)
		object.SetForward(glm::mix(object.Forward(), ahead, share));
	else
		object.SetUp(m_curIndex == 1 ? ahead : glm::mix(object.Up(), ahead, share));
}

void LocalNavigate::Arrive()
{
	if(m_curIndex != m_endIndex)
		++m_curIndex;
	else if(IsLoop)
		m_curIndex = 0;
	else
		Stop();
}

}
