#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct WorkerSaveBase;

// One who is ill: with what, how long it still takes, and his chances.
class EtiologyCell : public Component
{
public:
	void OnUpdateUI(const WorkerSaveBase& patient);
	void Fields(FieldList&) override;

private:
	Ref<Text> nameMs, cureMs, timeMs, treatMs, etiologyMs, treatCountMs;
	Ref<Image> loadImg;
	Ref<Object> care, notInBed;
};

// Everybody who is ill.
class PatientListPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void UpdateData();
	Routine UpdateCellData();

	Ref<Object> scroll, vGrop, noPatieent;
};

// Nobody is.
class PatientNoPanel : public UIBase
{
public:
	void Fields(FieldList&) override;
};

}
