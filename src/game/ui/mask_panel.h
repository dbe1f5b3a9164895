#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct MaskPanelData : UIDataBase
{
};

// Covers the screen and takes every touch while something runs. Its black may be anything from clear to opaque.
class MaskPanel : public UIBase
{
public:
	void OnShow(UIDataBase* data) override;
	void ShowBlack(float alpha) { SetAlpha(*bgImg, alpha); }
	static void SetAlpha(Image& image, float alpha) { image.colour.a = alpha; }
	void Fields(FieldList&) override;

private:
	MaskPanelData* mPanelData = nullptr;
	Ref<Image> bgImg;
};

// A spinner: its picture turns as long as it shows.
class LoadingPanel : public UIBase
{
public:
	void OnInit() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	int angle = 0;
	Ref<Object> img; // else the first child
};

}
