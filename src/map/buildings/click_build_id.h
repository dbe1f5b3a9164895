#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

// Tells which building, piece of the wasteland or box a tap on this object means.
struct ClickBuildID : Component
{
	int BuildID = 0;

	void Fields(FieldList&) override;
};

}
