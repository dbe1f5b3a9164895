/*
 * Sets the fill and the marker's horizontal anchors to the same share.
 */
#include "engine/panels/load_bar.h"

namespace TessaryEngine {

void SetLoadRate(host::Image& bar, host::Object& marker, float rate)
{
	bar.fill = rate;
	host::Rect& place = *marker.GetRect();
	place.SetAnchors({rate, place.From().y}, {rate, place.To().y});
}

}
