#pragma once
#include "map/buildings/map_tag.h"

namespace TessaryGame {

class PointingArrow;

// The button over something in the camp that can be repaired. It comes when the player has come across the place.
class CampRepair : public MapTag
{
public:
	int repairID = 0;

	void OnInit(int id);
	void RefreshUI(); // shows it when its time has come and nobody has repaired it yet
	void ShowFinger(); // something else waits for this repair
	void Fields(FieldList&) override;

private:
	Ref<Button> button;
	Ref<PointingArrow> arrow;
};

}
