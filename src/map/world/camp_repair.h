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
	void TakeTaps(Object& ruin); // below the button: a tap there means the same
	void Open() const;
	void RefreshUI(); // shows it when its time has come and nobody has repaired it yet
	void ShowFinger(); // something else waits for this repair
	void Fields(FieldList&) override;

private:
	vec3 place{0}; // of the button
	Ref<Button> button;
	Ref<PointingArrow> arrow;
};

}
