#pragma once
#include "engine/singleton.h"

namespace host {
class Clips;
}

namespace TessaryGame {

namespace GlobeFunction {

bool IsHaveUI(); // whether a panel or the tutorial hides the map
vec3 GetUIPosBySceenPos(); // where the pointer is, in the world units of the UI
Routine IEnumeratorFun(Action myAction); // one frame later
void ResetAni(Clips& ani, const string& name); // stands still in the clip's first picture
void ClearChild(Object& trans);
int GetLoginDay(); // days since the first start

}

// Lives as long as the game and runs what all of these start.
class GlobeObject : public Singleton<GlobeObject>
{
public:
	void Created() override;
	void Quit() override;
	void Fields(FieldList&) override;
};

}
