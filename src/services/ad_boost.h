#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The entry of the standing boost on the home page, with the time that is left of it and of the double time.
class AdBoostItem : public Component
{
public:
	void Created() override;
	void Fields(FieldList&) override;

private:
	void Refresh();
	Ref<Button> adResidentBtn;
	Ref<Object> adResidentObj, intervalAdDoubleObj;
	Ref<Text> adResidentTimeTxt, intervalAdDoubleTxt;
};

}
