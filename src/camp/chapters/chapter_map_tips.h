#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct ChapterMapTipsData : UIDataBase
{
	int id; // chapter
	Ref<Object> targetG; // what the card points at
	bool isMid; // centred text

	ChapterMapTipsData(int id, Object& targetG, bool isMid) : id(id), targetG(targetG), isMid(isMid) {}
};

// The card of a chapter on the map: what one knows of the place, and the way there.
class ChapterMapTips : public UIBase
{
public:
	static void Show(int id, Object& target, bool isMid);

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void UpdateBtnStart();
	void joinCallback();

	Ref<Text> tipText, tipName;
	Ref<Image> chapterIcon;
	Ref<Object> tipObj, tipsDown;
	Ref<Group> CommonPopupCanvasGroup;
	Ref<Button> joinBtn; // children: its faces for the camp's own chapter and for another
};

}
