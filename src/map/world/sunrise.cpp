/*
 * Blends sun, haze, lamps, land and roofs between the look found at creation and that of a
 * morning, by one part from 0 to 1. Created chooses an end from the chapter's record; Rise goes on
 * from the current part.
 */
#include "map/world/sunrise.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(Sunrise, colour, strength, sky, hazeTint, land, roofs)

void Sunrise::Created()
{
	const Light& sun = *object.Get<Light>();
	// Read before SetRisen writes to the same places, or the old look would be lost.
	before = {sun.colour, sun.strength, WorldHaze().tint, WorldAmbient().leastLamps};
	const bool isOver = PlayerDataManager::GetCurChapter().newbieDic.Has(int(GuideID_Enum::GE_ChapterStory));
	SetRisen(isOver ? 1 : 0, WorldAmbient().night);
}

void Sunrise::SetRisen(float part, float night)
{
	risen = part;
	Light& sun = *object.Get<Light>();
	sun.colour = glm::mix(before.colour, colour, part);
	sun.strength = glm::mix(before.strength, strength, part);
	WorldHaze().tint = glm::mix(before.hazeTint, hazeTint, part);
	WorldAmbient().leastLamps = glm::mix(before.lamps, 0.f, part);
	WorldAmbient().clearSky = glm::mix(1.f, sky, part);
	TintPlace("land", {vec3(land), land.a * part});
	TintPlace("roof", {vec3(roofs), roofs.a * part});
	SetDaylight(night);
}

void Sunrise::Rise(float seconds)
{
	const float night = WorldAmbient().night;
	// Night fades along: from 0.8, a part of 0.25 leaves 0.6.
	const auto part = Custom<float>(
	    [this] { return risen; }, [=, this](const float& value) { SetRisen(value, night * (1 - value)); });
	To(object, part, 1, seconds);
}

}
