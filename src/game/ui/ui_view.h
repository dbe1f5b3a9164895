#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The smallest panel. A new one begins as a copy of these two files and of assets/panels/common/UIView.xml.
struct UIViewData : UIDataBase
{
	string words;

	explicit UIViewData(string words) : words(std::move(words)) {}
};

class UIView : public UIBase
{
public:
	void OnShow(UIDataBase*) override; // each time, with its record
	void Fields(FieldList&) override;

private:
	Ref<Text> a_Text; // called like the element in the layout
};

}
