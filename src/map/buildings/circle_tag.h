#pragma once
#include "map/buildings/map_tag.h"

namespace TessaryGame {

// A ring that fills up over the map.
class CircleTag : public MapTag
{
public:
	Ref<Image> proImg;
	Ref<Object> showObj;

	void ShowWorkingPro(float pro) { proImg->fill = pro; }
	void ShowOrHide(bool isShow) { showObj->Show(isShow); }

	void Fields(FieldList&) override;
};

}
