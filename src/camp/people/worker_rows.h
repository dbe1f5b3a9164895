#pragma once
#include "camp/buildings/build_up_staff_cell.h"
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// How many people have nothing to do, cannot work, and work.
class WorkerCounts : public Component
{
public:
	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	Ref<Text> freeText, unableText, workText;
	Ref<Button> infoBtn;
};

// A building in a list of them: its level, what it makes, and what people call themselves there.
class BuildingRow : public Component
{
public:
	virtual void InitItem(int buildId);
	int BuildID() const { return m_buildId; }
	void Fields(FieldList&) override;

private:
	int m_buildId = 0;
	Ref<Image> buildIcon, outputIcon;
	Ref<Text> nameText, lvText;
};

// Who works there, with the buttons that send somebody or call somebody off.
class WorkerInfoItem : public BuildingRow
{
public:
	void InitItem(int buildId) override;
	void Frame(float) override;
	BuildUpStaffCell& Staff() const { return *staff; }
	void Fields(FieldList&) override;

private:
	Ref<BuildUpStaffCell> staff;
	Ref<Text> countText;
};

// Whether people stay there at night.
class EmergencyItem : public BuildingRow
{
public:
	void InitItem(int buildId) override;
	void Fields(FieldList&) override;

private:
	Ref<BuildAllWorkCell> overtime;
};

}
