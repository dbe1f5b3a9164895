#include "engine/panels/load_bar.h"

namespace TessaryEngine {

void SetLoadRate(host::Image& bar, host::Object& marker, float rate)
{
	constexpr float markerOffset = -55;
	bar.fill = rate;
	const float distance = marker.Parent()->GetRect()->Size().x;
	const host::vec3 place = marker.Position();
	marker.SetPosition({distance * (rate - 0.5f) + markerOffset, place.y, place.z});
}

}
