#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct Time_Data;

// A period of the day on the dial: its part of the ring, the line at its end, and the sign of what people do.
class TimeLoad : public Component
{
public:
	void SetLoad(const Time_Data& row);
	void ShowTime(float hour); // stands out while it is the current one
	void Fields(FieldList&) override;

private:
	float startTime = 0, endTime = 0;
	Ref<Image> loadImg, icon;
	Ref<Object> line;
};

// The game clock as a dial of one day, with midnight on top.
class TimePanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Frame(float) override { UpdateTime(); }
	void Fields(FieldList&) override;

private:
	void UpdateTime();
	Ref<Object> fanLeaf, pointer, sun, moon;
	Ref<Text> timeText, workText;
};

}
