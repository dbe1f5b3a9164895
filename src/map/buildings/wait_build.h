#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

// The sign on a place where something can be built next: it shows what that makes and lights up while the player can
// pay for it.
class WaitBuild : public Component
{
public:
	Ref<Object> lightObj, kindTrans, hammer;

	void Init(int buildID);
	void SetLightShow(bool isShow) { lightObj->Show(isShow); }

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowKind(int buildType);
	string kinds; // models by type of building: "2:bunk 3:logs"
	int buildID = 0;
};

}
