#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

// An arrow that shows for some seconds and hops to draw the eye.
class PointingArrow : public Component
{
public:
	void Hop();
	void Hide();
	void Fields(FieldList&) override;

private:
	optional<vec3> rest;
};

}
