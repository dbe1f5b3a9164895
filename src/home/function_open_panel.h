#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "game/ui/ui_effects.h"

namespace TessaryGame {

// Something new on the home page: its picture shines before the camp, then flies to its place.
class FunctionOpenPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void ShowUI();
	void Arrive();
	Ref<Object> takeNode, heroNode, heroChallengeNode, sevenDayNode;
	Ref<ParticleStoppedCom> particleStoppedCom;
	Ref<Object> moveObj; // the picture of what is new
	FunctionOpen_Enum openType{};
};

}
