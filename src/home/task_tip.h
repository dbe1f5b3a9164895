#pragma once
#include "host/ui/ui.h"

namespace TessaryGame {

using namespace host;

// One line on the home page that tells what to do next, and leads there. When it is done the same line pays for it.
class TaskTip : public Component
{
public:
	void Created() override;
	void Shown() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	int ChooseTask() const; // what can be claimed comes first; 0: none
	int m_taskId = 0;
	float sinceLook = 0;
	Ref<Object> awaitsGift, uncompletedObj, completedObj;
	Ref<Button> uncompletedBtn, completedBtn;
	Ref<Text> unDesTxt, unprogressTxt, desTxt, progressTxt;
	Ref<Image> unprogress;
};

}
