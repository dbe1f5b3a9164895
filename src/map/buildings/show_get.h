#pragma once
#include "map/buildings/map_tag.h"

namespace TessaryGame {

// Shows what was gained over a point of the map.
class ShowGet : public MapTag
{
public:
	Ref<Object> showGetTrans; // the part that rises
	Ref<Image> rewardIcon;
	Ref<Text> rewardTxt;

	void OnInit(int itemID, double itemNum, vec3 pos);
	void Fields(FieldList&) override;
};

}
