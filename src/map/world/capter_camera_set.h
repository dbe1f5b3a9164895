#pragma once
#include "engine/singleton.h"
#include "host/device/input.h"
#include "host/drawing/drawing.h"
#include "host/objects/tween.h"
#include <deque>

namespace TessaryGame {

// The camera of a chapter's scene: it flies to what the game wants to show, follows what moves, and turns day into
// night. Once a frame it also looks whether a guide or an offer is due.
class CapterCameraSet : public Singleton<CapterCameraSet>
{
public:
	Ref<TouchCamera> touchCamera;
	bool isStopUpdate = false; // the scene is being left

	// Flies there with this size of the view (0: as it is), in 0.5 s unless a time is given, and then calls
	// afterAction.
	void CameraMoveToPos(vec3 pos, float CamSize, Action afterAction = {}, float needTime = 0, float rotationX = 45);
	void CameraMoveToPos(
	    const vector<double>& posArr, float CamSize, Action afterAction = {}, float needTime = 0, float rotationX = 45);
	void CameraMoveToBuild(int buildId, Action afterAction = {}); // the player cannot move it until CameraRecover
	void CameraRecover();
	void CameraSetPos(vec3 pos, float CamSize);
	void CameraSetPos(const vector<double>& posArr, float CamSize);
	void CameraFollowObj(Object& trans);
	void StopFollow() { followTrans = nullptr; }
	void CameraStopMove(bool isStop); // true: the player can move it
	void SetInitCamera(); // from afar down to the camp
	void SetMaxSize();
	static float AsWide(float CamSize); // the size with which narrow screens see as much from side to side

	void OpenNewbieCheck() { isCheckNewbie = true; }
	void StopNewbieCheck() { isCheckNewbie = false; }
	bool ChecksNewbie() const { return isCheckNewbie; }
	void PlaySmoke(bool isPlay, bool isTime);
	void ChangeDayOrNight(bool isDayOrNight, bool isQuick);
	bool ObjIsInCamera(const Object& modelTransform) const;

	void Created() override;
	void Started() override;
	void Frame(float dt) override;
	void LateFrame(float dt) override; // follows
	void Fields(FieldList&) override;

private:
	void LookAtOpening();
	Object& View() const { return touchCamera->object; }
	Property<float> Size() const; // of the view
	bool IsThere(vec3 pos, float CamSize) const;
	bool SizeStays(float CamSize) const;
	void Fly(vec3 pos, float CamSize, Action afterAction, float needTime, float rotationX);
	void TurnLight(bool isQuick);
	void CheckSmoke();
	Routine SmokeBurst();
	Routine SmokePulse();

	Ref<Camera> lens;
	float curCamSize = 11.5f; // after a close-up
	vec3 recoverPos{0};
	bool isCloseUp = false; // of a building; a guide that ends in it has let the camera go already
	Ref<Object> followTrans;
	vec3 initCameraVec{0}, initFollowVec{0};
	bool isCheckNewbie = true, isCheckSmoke = true, isShowSmoke = false;
	Ref<Object> smokeTrans;
	Handle stopSmoke;
	float night = 0; // how dark it is, up to 1
	bool isDay = true;
	float turnsTo = -1; // what `night` is on its way to
};

}
