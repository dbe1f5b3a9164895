#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class DiaryPagePanel;

struct DiaryPageUIData : UIDataBase
{
	int diaryPageID;

	explicit DiaryPageUIData(int diaryPageID) : diaryPageID(diaryPageID) {}
};

// A fragment in its place on the page. Those that the player has are lit with a tap.
class FragmentItemData : public Component
{
public:
	Ref<DiaryPagePanel> diaryPagePanel;

	void Init(int fragmentid);
	void Refresh();
	void LightExchange();

	void Created() override;
	void Fields(FieldList&) override;

private:
	int fragmentID = 0;
	Ref<Image> start, lightIcon, fragmentIcon;
	Ref<Object> label;
	Ref<Text> destxt;
	Ref<Button> fragmentButton;
	Tween flicker, dScale;
};

// A page of a diary: its fragments, what they tell when all are lit, and the reward for that.
class DiaryPagePanel : public UIBase
{
public:
	bool isUseWildCard = false; // the next missing fragment that is tapped takes a wild card
	bool isExchangeIng = false; // a fragment is being lit; nothing else can be pressed

	void Refresh() override;
	int WildCard() const; // item of this diary

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Receive();
	int diaryPageID = 0;
	Ref<Text> diaryPageName, instructionstxt, fragmentCount, rewardNumtxt, CrewardNumtxt, wildCardNumTxt;
	Ref<Button> closeBtn, receivebtn, receiveItembtn, noReceiveItembtn, wildCardbtn;
	Ref<Image> fragmentProgress, rewardItem, CrewardItem, wildCardIcon;
	Ref<Object> instructionsobj, rewardobj, completeRewardobj, completereceiveobj;
	vector<Ref<FragmentItemData>> fragmentItemDatas;
};

}
