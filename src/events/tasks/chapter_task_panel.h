#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/events.h"
#include "game/ui/ui_effects.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The tasks of the chapter, and the Lampwagon on its way to the prize of the current stage. When all of them are done
// its button leads to the next chapter.
class ChapterTaskPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void ShowTasks();
	void UpdateStage(bool isImageRun);
	void UpdateRewardInfo();
	void ShowNext();
	void ClickNextTaskBtn();

	Ref<Button> nextBtn, nextBtnDark, stageRewardBtn, rewardInfo;
	Ref<Text> stageTxt, progressTxt, infoNameTxt, infoDesTxt, infoNumTxt;
	Ref<ImageFill> stageFill;
	Ref<Image> stageRewardIcon, infoIcon;
	Ref<Object> progressMark, stateNode, taskNode, allDone, redtip;
};

}
