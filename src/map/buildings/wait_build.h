#pragma once
#include "host/object.h"
#include "map/record/build_rules.h"

namespace TessaryGame {

using namespace host;

// The sign on a place where something can be built next. It lights up while the player can pay for that.
class WaitBuild : public Component
{
public:
	Ref<Object> lightObj;

	void Init(int buildID);
	void SetLightShow(bool isShow) { lightObj->Show(isShow); }

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	vector<BuildCost> costs;
};

}
