#pragma once
// Spare: nothing in the game uses these yet.
#include "engine/base.h"

namespace host {
class Clips;
}

namespace TessaryGame::GlobeFunction {

vec3 GetUIPosBySceenPos(); // where the pointer is, in the world units of the UI
Routine IEnumeratorFun(Action myAction); // one frame later
void ResetAni(Clips& ani, const string& name); // stands still in the clip's first picture
void ClearChild(Object& trans);
int GetLoginDay(); // days since the first start

}
