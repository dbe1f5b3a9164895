#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A chain of trials: the task that is next, and a star for each that was done.
class HeroChallengeTaskItem : public Component
{
public:
	Action onClaimed;

	void InitItem(int taskId);

	void Fields(FieldList&) override;

private:
	void OnReceiveBtnClick(int taskId);
	static void GoTo(int taskId);
	Ref<Image> m_taskIcon;
	Ref<Text> m_taskDes, m_stageText;
	Ref<Button> m_receiveBtn, m_gotoBtn;
	Ref<Object> typeBG1, typeBG2, starlist1, starlist2, OKimg, reward;
};

class HeroChallengeTaskPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override { Refresh(); }
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> list;
};

}
