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
	void OnInit() override; // once
	void OnShow(UIDataBase*) override; // each time, with its record
	void Fields(FieldList&) override;

private:
	Ref<Button> close_btn; // the names of the elements in the layout
	Ref<Text> a_Text;
};

}
