#pragma once
#include "map/buildings/map_tag.h"
#include "rules/camp/wasteland.h"

namespace TessaryGame {

class PointingArrow;

// Stands over the chosen piece of the wasteland. Pressing it is the same as tapping that piece again.
class CleanMark : public MapTag
{
public:
	void ShowOver(vec3 place, WasteType type);
	void PointAt(); // an arrow hops over it for some seconds
	void Hide() { object.Hide(); }

	Ref<Button> button;
	void Fields(FieldList&) override;

private:
	Ref<Object> CleanIcon, monster, HeroClean, survivor; // its faces
	Ref<PointingArrow> arrow;
};

// Over a hero who is still to be found. Pressing it is the same as tapping him.
struct HeroClean : MapTag
{
	Ref<Button> button;
	void Fields(FieldList&) override;
};

// Points at somebody who calls for help.
struct WasteArrow : MapTag
{
	Ref<PointingArrow> arrow;
	void PointAt(vec3 place);
	void Fields(FieldList&) override;
};

}
