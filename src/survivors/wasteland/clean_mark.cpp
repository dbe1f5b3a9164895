#include "survivors/wasteland/clean_mark.h"
#include "host/files/fields.h"
#include "map/world/pointing_arrow.h"

namespace TessaryGame {

HOST_COMPONENT(CleanMark, button, CleanIcon, monster, HeroClean, survivor, arrow)
HOST_COMPONENT(HeroClean, button)
HOST_COMPONENT(WasteArrow, arrow)

void CleanMark::ShowOver(vec3 place, WasteType type)
{
	Attach(FollowParent_Enum::F_wasteTag, place);
	button->Renew(); // it may stand over a Murk now: nobody runs into a fight with the second of two taps
	object.Get<Group>()->input = true;
	CleanIcon->Show(type == WasteType::Ruin);
	monster->Show(type == WasteType::Monster);
	HeroClean->Show(type == WasteType::Hero);
	survivor->Show(type == WasteType::Survivor);
	arrow->Hide();
	object.Show();
	Pop();
}

void CleanMark::PointAt() { arrow->Hop(); }

void WasteArrow::PointAt(vec3 place)
{
	Attach(FollowParent_Enum::F_wasteTag, place);
	object.Show();
	arrow->Hop();
}

}
