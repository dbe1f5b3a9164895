#pragma once
// The operations that every part of the game uses, by topic. Include a single topic where that is enough.
#include "engine/singleton.h"
#include "game/build_panels.h"
#include "game/build_status.h"
#include "game/chapter_end.h"
#include "game/gift_triggers.h"
#include "game/globe_events.h"
#include "game/hero_lookup.h"
#include "game/number_text.h"
#include "game/offline_income.h"
#include "game/reward.h"
#include "game/tutorial_gates.h"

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
	void Quit() override;
	void Fields(FieldList&) override;
};

}
