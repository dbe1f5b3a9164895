/*
 * Sets its object's scale so that the product with the parent's scale stays between `least` and
 * `most`.
 */
#include "engine/world/legible.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(Legible, least, most)

void Legible::LateFrame(float)
{
	const Object* const layer = object.Parent();
	const float around = layer ? layer->Scale().x : 0;
	if(around <= 0) return;
	// With the default limits, a parent at 0.5 gives 0.9 / 0.5 = 1.8, and a parent at 1 gives 1.
	const vec3 scale(std::clamp(around, least, most) / around);
	if(object.Scale() != scale) object.SetScale(scale);
}

}
