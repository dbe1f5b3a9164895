/*
 * Lets an empty Picture answer too, with no name and size zero.
 */
#include "host/ui/picture_data.h"

namespace host {

const string& Picture::Name() const
{
	static const string none;
	return data ? data->name : none;
}

vec2 Picture::Size() const { return data ? data->size : vec2(0); }

}
