/*
 * Puts a hand on the object that one task event hands over and hides it at the other; it starts
 * hidden, before either is listened to.
 */
#include "home/task_finger.h"
#include "game/ui/pointing_hand.h"
#include "host/files/fields.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(TaskFingerPanel, taskFinger)

void TaskFingerPanel::Created()
{
	HideTaskFinger();
	Keep(Module<TaskEvents>().taskFingerShow.Listen([this](Object& target) { ShowTaskFinger(target); }));
	Keep(Module<TaskEvents>().taskFingerClose.Listen([this] { HideTaskFinger(); }));
}

void TaskFingerPanel::ShowTaskFinger(const Object& target) { PointingHand::Show(*taskFinger, target); }

}
