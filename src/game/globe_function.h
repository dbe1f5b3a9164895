#pragma once
// The operations that every part of the game uses, by topic. Include a single topic where that is enough.
#include "engine/singleton.h"
#include "game/gift_triggers.h"
#include "game/hero_icons.h"
#include "game/number_text.h"
#include "game/rewards.h"
#include "rules/camp/build_status.h"
#include "rules/hero_lookup.h"
#include "rules/tutorial.h"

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
