#pragma once
#include "engine/base.h"
#include "host/drawing.h"
#include "host/input.h"

namespace TessaryEngine {

// Knows the cameras of the scene. It stands in every scene that shows a world.
class CarmerManager : public Component
{
public:
	float initCamera = 10; // size of the chapter's view at the start; UI that follows the world has scale 1 then
	Ref<Object> initCameraPos;

	static CarmerManager* Instance(); // none between scenes
	Camera* MainCamera() const { return host::MainCamera(); }
	Object* MainCameraTrans() const;
	Object* UICameraTrans() const;
	Camera* UICamera() const;
	TouchCamera* TouchCamer() const;

	void Created() override;
	void Fields(FieldList&) override;
};

}
