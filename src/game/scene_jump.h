#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The bar of the scene "JumpScene" on the way from one scene to the next. When it is full, the next scene loads.
class SceneJump : public Component
{
public:
	Ref<Image> loadImage;
	Ref<Object> anim; // travels along the bar
	Ref<Object> loadingbg, fightbg; // one of them shows

	void Shown() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	float curLoadedValue = 0; // percent
};

}
