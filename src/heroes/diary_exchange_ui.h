#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class DiaryExchangeUI;
class GameTopPlane;

void ShowWhatItIs(int reward, Object& beside); // what a box holds, or what a thing is good for

// An offer of the diary's shop.
class DiaryExchangeItem : public Component
{
public:
	void Init(int diaryExchangeid, int diaryid, DiaryExchangeUI& window);

	void Fields(FieldList&) override;

private:
	Ref<Image> itemIcon, boxIcon;
	Ref<Text> exchangetxt, scoringTxt;
	Ref<Object> exchangetxtobj;
	Ref<Button> boxbtn, exchangebtn;
};

// The shop inside a diary. What fragments bring that the player has twice is spent here.
class DiaryExchangeUI : public Component
{
public:
	void Init(int diaryid); // opens it
	void Refresh();

	void Created() override;
	void Fields(FieldList&) override;

private:
	int diaryID = 0;
	Ref<Button> closeBtn, closeBG;
	Ref<Object> diaryExchangeItems;
	Ref<GameTopPlane> gameTopPlane;
};

}
