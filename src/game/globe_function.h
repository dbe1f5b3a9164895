#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

namespace GlobeFunction {

bool IsHaveUI(); // whether a panel or the tutorial hides the map

}

// Lives as long as the game and runs what no panel and no scene outlives.
class GlobeObject : public Singleton<GlobeObject>
{
public:
	void Created() override;
	void Quit() override;
	void Fields(FieldList&) override;
};

}
