#pragma once
#include "engine/singleton.h"

namespace TessaryEngine {

// Answers how the screen compares with the design of 1080 x 1920. The host's canvas does the fitting: screens taller
// than the design keep its width, all others its height.
class AutoMachCanvasScaler : public Singleton<AutoMachCanvasScaler>
{
public:
	vec2 BaseResolution{1080, 1920};

	void Init() { SetScaler(); }
	void SetScaler();
	float GetHeightScale() const;
	float GetUIScale() const; // how much smaller effects have to be on tall screens
	float GetHeightValue() const; // the canvas's height

	void Fields(FieldList&) override;

private:
	float useMatchNum = 0; // 1: fits the height, 0: the width
};

}
