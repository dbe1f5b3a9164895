#pragma once
#include "map/buildings/map_tag.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

// The icon above a building's roof: how far its construction or level-up is, or what it needs most.
class BuildTypeTag : public MapTag
{
public:
	Ref<Object> building, radNoNode, notEnough;
	Ref<Image> proImg, typeImg, itemImg;
	Ref<Text> timeTxt, radTimeTxt;
	int buildID = 0;

	void IsShow(); // looks again what there is to show
	void SetActive(bool show);
	void ShowItemNotEnough(int itemID); // a worker waits for this item
	void RemoveItemNotEnough();

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void HideParts();
	void SetUp(bool isUp); // pops when something comes up
	bool ShowProgress();
	bool FuelIsShort(); // and shows for how long it lasts

	bool isShow = false;
	BuildShowType_Enum getType = BuildShowType_Enum::BT_No;
};

}
