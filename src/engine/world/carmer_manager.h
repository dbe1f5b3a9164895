#pragma once
#include "engine/singleton.h"
#include "host/device/input.h"
#include "host/drawing/drawing.h"

namespace TessaryEngine {

// Knows the cameras of the scene. It stands in every scene that shows a world, there is none between them.
class CarmerManager : public Singleton<CarmerManager>
{
public:
	float initCamera = 10; // size of the chapter's view at the start; UI that follows the world has scale 1 then
	Ref<Object> initCameraPos;

	Camera* MainCamera() const { return host::MainCamera(); }
	Object* MainCameraTrans() const;
	Object* UICameraTrans() const;
	Camera* UICamera() const;
	TouchCamera* TouchCamer() const;

	void Created() override;
	void Fields(FieldList&) override;
};

}
