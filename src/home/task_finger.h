#pragma once
#include "host/basics/event.h"
#include "host/objects/object.h"

namespace TessaryGame {

using namespace host;

// A hand that points at something on the home page until the next press, without any tutorial.
class TaskFingerPanel : public Component
{
public:
	void ShowTaskFinger(const Object& target);
	void HideTaskFinger() { taskFinger->Hide(); }

	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> taskFinger;
};

}
