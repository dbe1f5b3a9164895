#pragma once
#include "camp/buildings/building_cells.h"

namespace TessaryGame {

// The workplaces of a building, and the buttons that put somebody there or call somebody off.
class BuildUpStaffCell : public Component
{
public:
	void OnInit(int buildId);
	void OnAddCallback();
	void OnMinusCallback();
	void ShowBtnGlowAll();
	Button& AddButton() const { return *btnAdd; }
	Object* Place(int index) const { return workLayout->Child(index + 1); } // behind the template

	void Created() override;
	void Frame(float) override { UpdateWorkList(); }
	void Fields(FieldList&) override;

private:
	void UpdateWorkList();
	void TellNextPlace();
	int buildId = 0;
	size_t shownPlaces = 0;
	Ref<Button> btnMinus, btnAdd;
	Ref<Object> workLayout;
};

// The hero who leads the building: level and bonus, grey while the player does not have him or her.
class BuildUpHero : public Component
{
public:
	void OnInit(int buildId, int itemId); // itemId: the item that the bonus is about
	void Created() override;
	void Fields(FieldList&) override;

private:
	void ShowBonus(int itemId);
	void touchCallback();
	int mHeroId = 0, mBuildId = 0;
	Ref<Image> heroIcon, addImage;
	Ref<Text> lvNum, addNum, heroName, lockName;
	Ref<Object> unlockGB, lockGB;
	Ref<Button> touchBtn;
};

}
