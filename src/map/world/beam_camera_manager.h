#pragma once
#include "engine/singleton.h"
#include "host/drawing/drawing.h"

namespace TessaryEngine {

// A small camera of its own that shows the radar car on the chapter map.
class BeamCameraManager : public Singleton<BeamCameraManager>
{
public:
	static constexpr int targetSize = 128; // pixels of the picture that the camera draws

	Ref<Camera> BeamCamera;
	Ref<Object> lightGb; // the car's lamp, lit at night
	Ref<Object> radarcarObj;

	void BeamCameraEventCallback(int id) { SetEnabledStart(id); }
	void SetEnabledStart(int id); // -1 switches the camera off
	void SetRadarcarRotation(float rotationZ);

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;
};

}
