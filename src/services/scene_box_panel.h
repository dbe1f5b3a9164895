#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/services.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct SceneADBox;

// What is in a box on the map: more of it for a film, and from some boxes a smaller share without one.
class ScenceADBoxPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	const SceneADBox* Box() const; // none once it has left the map
	Ref<Text> titleTxt, desTxt, rewardNumTxt, btnTxt;
	Ref<Image> boxIcon, rewardIcon, adIcon;
	Ref<Button> rewardBtn, noADBtn;
};

}
