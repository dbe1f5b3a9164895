/*
 * Declares a panel with a text, two heads and a button, which takes its content from data when
 * shown.
 */
#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// People who were rescued introduce themselves.
class SurvivorComePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Close();

	Ref<Button> okBtn;
	Ref<Text> desTxt;
	Ref<Image> heroHead_1, heroHead_2;
};

}
