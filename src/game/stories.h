#pragma once
#include "engine/panels/ui_mgr.h"

namespace TessaryGame {

// For routines that go on when the player has closed something.
template<class Panel>
Routine ShowAndWait(PanelData data = {})
{
	UIMgr::ShowPanel<Panel>(std::move(data));
	const auto isClosed = [] { return !UIMgr::GetShowUI<Panel>(); };
	co_await Until(isClosed);
}

bool HasStory(int type, int object); // type: a chapter, or 1001 for strikes
Routine PlayStory(int type, int object); // over at once when there is none
Routine PlayGuide(int guide);

}
