#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HangUPInfo;

// A stage on the road.
class CheckPointItem : public Component
{
public:
	enum CheckPointStateType
	{
		none = -1, // there is no such stage
		now,
		pass,
		nopass
	};

	void Init(int ID);
	void Refresh();
	void ClickPoint() const;
	void GotoFight(bool haveGuide) const;
	CheckPointStateType State() const { return checkPointStateType; }
	void Fields(FieldList&) override;

private:
	int checkPointID = 0;
	CheckPointStateType checkPointStateType = none;
	Ref<Text> textCheckPointCount;
	Ref<Button> checkPointClick;
	vector<Ref<Object>> checkPointStateIcons; // three states, and the same for stages with a boss
};

// Twenty stages.
class CheckPointItemPlane : public Component
{
public:
	static constexpr int stages = 20;
	void Init(int index);
	void Show(); // as the player's progress is now
	CheckPointItem* Item(size_t index) const { return checkPointItems.at(index).Get(); }
	void Fields(FieldList&) override;

private:
	vector<Ref<CheckPointItem>> checkPointItems;
	Ref<Object> selectCheckPointEffect; // the wagon, which waits at the stage to fight now
	Tween sequence;
};

// The road along all stages, and the courage that piles up meanwhile. Only the planes near the view exist.
class CheckPointUI : public UIBase
{
public:
	CheckPointItem* GetNextPoint() const; // the stage to fight now, none when it is out of view

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Resized() override { ScrollToNow(); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ScrollToNow() const;
	void PlacePlanes();
	CheckPointItemPlane* TakePlane(int index) const;
	void RefreshCounter();
	void ShowInfo(bool isShown);
	Ref<Button> backBtn, backChapterBtn, medalBtn, openHangUPInfo, closeHangUPInfo;
	Ref<Object> heckPointContent, hangUPTimeObj, redpoint, topimge1, topimge2, endimge;
	Ref<Text> hangUPTimeText, buyMedalTxt;
	Ref<HangUPInfo> hangUPInfo;
	vector<Ref<CheckPointItemPlane>> checkPointItemPlanes; // by place, most of them empty
};

}
