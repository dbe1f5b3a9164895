#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "game/ui/arrivals.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"
#include <deque>

namespace TessaryGame {

// The screen over every chapter's map: the state of the camp at the top, the ways to all panels at the sides and below.
// It lives as long as the app and shows what the owners of the state say.
class HomePagePanel : public UIBase
{
public:
	void SetHeroBtnState(bool isEnable);
	void ShowAllButton();
	void ShowButtons(); // those that the player knows by now
	void BottomMoveUp();
	Object* PlaceOf(FunctionOpen_Enum what) const; // where something new flies to; none: it has no place yet
	void ShowNew(FunctionOpen_Enum what);

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	// A button that opens a panel of its own.
	struct Entry
	{
		const Ref<Button>& button;
		string_view panel;
	};
	vector<Entry> Entries() const;
	void WireButtons();
	void WireAreas();
	void ShowAreas(); // what they say about their buttons
	void ShowTaskBadge();
	void ShowTips(const string& text);
	Routine PlayTips();
	bool CoversNews() const;

	void HideTop(bool isHidden);
	void EndFilm();
	void UpdateTopNum(float dt);
	void UpdateSleep();
	void UpdateSleepIcon(int period);
	void UpdateWood(float dt);
	void Receive(int item);
	void updateWorkerTip();
	void UpdateSatisfaction();
	void ShowHaze(float haze);
	void UpdatePmNum(float to);
	void StepTaskRing(float dt);

	// The camp's state.
	Ref<Text> diamondText, woodText, woodTimeText, pmText, satisfactionNumTxt, sleepTimeText, workDesTxt,
	    populationText, workerNumText;
	Ref<Image> woodImg, pmAniProgress, satisfactionProgress, sleepLoad, workIcon, populationLoad;
	Ref<Object> satisfactionObj, workerTip, workerTip2;
	// The ways to panels.
	Ref<Button> clockPlate, fuelBtn, goldBtn, pmBtn, sleepBtn, populationBtn, taskBtn, statisticsBtn, mapBtn, setUpBtn,
	    heroBtn, heroUnlockTipBtn, shopBtn, scienceBtn;
	Ref<Object> taskQuan, taskTip, leftBottom, Bottom, rightBottom, rightUp, guideTaskPos, guideHeroPos;
	Ref<Text> taskNumText;
	// News that slide in from the side.
	Ref<Object> survivorNode, survivorTips;
	Ref<Text> survivorText;

	std::deque<string> showTipsList;
	Arrivals::Counter glints, fuel;
	Tween hazeChange;
	float checkCD = 0, shownHaze = 0;
	bool tipsIsShow = false, isFuelFalling = false;
	bool isFilm = false; // a chapter opens, and there was nothing to press yet
};

}
