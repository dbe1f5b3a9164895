#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class DiaryExchangeUI;

struct DiaryUIData : UIDataBase
{
	int diaryID;

	explicit DiaryUIData(int diaryID) : diaryID(diaryID) {}
};

// A page as it stands in the album.
class DiaryPageItem : public Component
{
public:
	void Init(int diaryPageid);
	void Refresh();

	void Fields(FieldList&) override;

private:
	int diaryPageID = 0;
	Ref<Text> diaryPageName, fragmentCount, rewarNumtxt, loghtFragmentCount;
	Ref<Object> lockImage, noLightObj, gou, red;
	Ref<Image> unLockImage, fragmentProgress, rewarItem;
	Ref<Button> openPagePanelbtn;
};

// A diary: its pages, how much of it was found, and a box for having found most of it. Opened without a record it is
// the current one.
class DiaryPanel : public UIBase
{
public:
	void Refresh() override;
	void OpenBox1();

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Routine OpenBook();
	int diaryID = 0;
	Ref<Button> bookShelfBtn, exchangeBtn, shopBtn, box1btn;
	Ref<Text> diaryTitletxt, fragmentCount, progresstxt1, progresstxt2, box1Numtxt;
	Ref<Image> box1Icon, illustration, fragmentProgress;
	vector<Ref<DiaryPageItem>> diaryPageList;
	Ref<Object> progressImg1, progressImg2, Mid, box1obj, box1Red, receivebox1, openEffect;
	Ref<DiaryExchangeUI> exchangeUI;
	Ref<Clips> bookAni, coverAni;
};

}
