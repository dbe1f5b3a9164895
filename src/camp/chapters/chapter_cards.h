#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace host {
class Clips;
}

namespace TessaryGame {

struct ChapterSummaryData : UIDataBase
{
	int chapterId;

	explicit ChapterSummaryData(int chapterId) : chapterId(chapterId) {}
};

// Looks back on a chapter that is done: its days, its people and its prize. Its button leads to the celebration.
class ChapterSummaryPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void GoToCallback();
	Ref<Button> btnGoto;
	Ref<Text> chapterName;
	Ref<Image> chapterImg;
	vector<Ref<Image>> loadImages; // time, the prize
	vector<Ref<Text>> censusTexts; // days, people, the prize
};

// Haze lies over a place that the camp reaches for the first time. The button parts it, and the chapter begins.
class ChapterSwitchingPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void ChapterCallback();
	void BeginChapter();
	void ShowLand(int chapter);
	Ref<Clips> skeleton;
	Ref<Object> clouds, mid, lands;
	Ref<Text> chapterMs;
	Ref<Button> BtnchangeChapter;
	Ref<Image> rewardImg, placeImg;
};

}
