#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Tells that there are diaries now, and what they may bring.
class FunctionDiaryOpenPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> openDiaryButton;
	vector<Ref<Image>> itemImg;
	vector<Ref<Text>> itemTxt;
	Ref<Text> diaryName;
};

}
