#include "game/ui/ui_view.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(UIView, UIBase, close_btn, a_Text)

void UIView::OnInit()
{
	close_btn->onPress = [] { UIMgr::HideUI<UIView>(); };
}

void UIView::OnShow(UIDataBase*)
{
	if(const auto* const mPanelData = Data<UIViewData>()) a_Text->Set(mPanelData->words);
}

namespace {

const Announced view{
    {.commands = {{"viewBtn", [] { UIMgr::ShowPanel<UIView>(UIViewData("A new panel begins like this.")); }}}}};

}

}
