#include "home/task_finger.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "rules/globe_events.h"

namespace TessaryGame {

HOST_COMPONENT(TaskFingerPanel, taskFinger)

void TaskFingerPanel::Created()
{
	HideTaskFinger();
	Keep(GlobeFunction::Events().taskFingerShow.Listen([this](Object& target) { ShowTaskFinger(target); }));
	Keep(GlobeFunction::Events().taskFingerClose.Listen([this] { HideTaskFinger(); }));
}

void TaskFingerPanel::ShowTaskFinger(const Object& target)
{
	taskFinger->Show();
	taskFinger->SetWorldPosition(MiddleOf(target));
}

}
