#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include "rules/tasks/task_row.h"
#include "rules/tasks/task_tracker.h"

namespace TessaryGame {

// The tasks of a side mode. Each mode derives its own panel, which names the tasks and knows the way to them.
class ModeTaskPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override { Refresh(); }
	void Refresh() override;
	void Fields(FieldList&) override;

protected:
	virtual TaskTracker& Tasks() const = 0;
	virtual void Go(const TaskRow&) {}
	virtual void Give(const TaskRow& task); // its reward

private:
	virtual bool Claim(int task); // whether this press claimed it
	Ref<Object> m_itemContent;
};

}
