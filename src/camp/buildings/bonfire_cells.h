#pragma once
#include "camp/buildings/build_mid.h"
#include "game/ui/btn_switch.h"

namespace TessaryGame {

struct Radarcar_Data;

// The radar car's row for its present level, or one that is so many levels ahead.
const Radarcar_Data* GetRadarcar(int buildId, int ahead = 0);

// What the radar car burns each minute, and how strong it is.
class BonfireMid : public BuildMidState
{
public:
	void Created() override;
	void OnUpdateUI() override;
	void Fields(FieldList&) override;

private:
	void UpdateNodeChild(int defenceLevel);
	Ref<Object> iconObj, icon1; // a mark for each level, or one with the number
	Ref<Text> iconnum;
	Ref<Button> shieldsBtn;
};

void ExplainShields(Button&); // when it is pressed

// Switches one mode of the radar car's defence: the small one, or the large one on top of it.
class BonfireCell : public Component
{
public:
	void OnInit(int id, int buildId); // 0: the small mode, 1: the large one
	void OnUpdateUI(); // after a change that came from elsewhere
	void ClickSwitch() { btnSwitch->OnSwitchCallback(); }
	Object& Switch() const { return btnSwitch->object; }

	void Created() override;
	void Fields(FieldList&) override;

private:
	bool CheckIsTouch() const;
	void TellShortage(int fuel) const;
	void ChangeMode();
	int id = 0, buildId = 0;
	Ref<Image> startIcon;
	Ref<BtnSwitch> btnSwitch;
	Ref<Text> upMsText;
	Ref<Button> tipsBtn;
};

}
