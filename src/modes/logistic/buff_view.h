#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Presents a bonus and the time that is left of it. What waits for its turn opens when this closes.
class LogisticBuffView : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	int buffType = 0;
	Ref<Image> icon;
	Ref<Text> titleTxt, timeTxt, discountTxt, desTxt;
};

}
