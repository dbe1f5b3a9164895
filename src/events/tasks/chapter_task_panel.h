#pragma once
#include "engine/ui_base.h"
#include "game/panels/events.h"
#include "game/ui/ui_effects.h"
#include "host/ui.h"

namespace TessaryGame {

// One task of the list: what to do, how far it is, what it pays, and the way there or the claim.
class ChapterTaskItem : public Component
{
public:
	function<void(ChapterTaskItem&)> onClaimed;

	void InitItem(int taskId);
	int GetTaskId() const { return m_taskId; }
	void UpdateItem();

	void Created() override;
	void Frame(float) override { UpdateItem(); }
	void Fields(FieldList&) override;

private:
	void OnReceiveBtnClick();
	int m_taskId = 0;
	Ref<Image> taskIcon;
	Ref<Text> desTxt, progressTxt;
	Ref<Button> goBtn, receiveBtn;
	Ref<Object> bg, completeBg, addBadge, upBadge, reward;
};

// The tasks of the chapter, and the Lampwagon on its way to the prize of the current stage. When all of them are done
// its button leads to the next chapter.
class ChapterTaskPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnShowEnd() override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void ShowTasks();
	void UpdateStage(bool isImageRun);
	void UpdateRewardInfo();
	void ShowNext();
	void ClickNextTaskBtn();
	void Leave(ChapterTaskItem& row);

	Ref<Button> maskBtn, nextBtn, stageRewardBtn, rewardInfo;
	Ref<Text> stageTxt, progressTxt, infoNameTxt, infoDesTxt, infoNumTxt;
	Ref<ImageFill> stageFill;
	Ref<Image> stageRewardIcon, infoIcon;
	Ref<Object> progressMark, stateNode, taskNode, nextBtnDark, redtip;
};

}
