/*
 * Makes an arrow hop from its remembered resting place, so a hop cut short midway never shifts
 * where the next one starts.
 */
#include "map/world/pointing_arrow.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"

namespace TessaryGame {

HOST_COMPONENT(PointingArrow)

void PointingArrow::Hop()
{
	constexpr float seconds = 3;
	if(!rest) rest = object.Position();
	KillTweens(object);
	object.SetPosition(*rest);
	object.Show();
	Punch(object, {0, 20, 0}, seconds, 3).Done([this] { object.Hide(); });
}

void PointingArrow::Hide()
{
	KillTweens(object);
	object.Hide();
}

}
