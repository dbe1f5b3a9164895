#pragma once
#include "map/buildings/map_tag.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

// The icon above a building's roof: how far its construction or level-up is, or what it needs most. It looks again once
// a second, and at once when its building says so.
class BuildTypeTag : public MapTag
{
public:
	Ref<Object> building, radNoNode, notEnough;
	Ref<Image> proImg, typeImg, itemImg;
	Ref<Text> timeTxt, radTimeTxt;
	int buildID = 0;

	void IsShow(); // looks what there is to show
	void SetActive(bool show); // with the roofs; progress shows without them too

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool ShowProgress(); // whether it is under construction or rising
	void ShowFuelTime();

	bool isShow = false, isRoofOn = true;
	float sinceLook = 0;
};

}
