/*
 * Puts the words of its record on the panel's text, and announces the command viewBtn, which shows
 * it with a sample.
 */
#include "game/ui/ui_view.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(UIView, UIBase, a_Text)

void UIView::OnShow(UIDataBase*)
{
	if(const auto* const mPanelData = Data<UIViewData>()) a_Text->Set(mPanelData->words);
}

namespace {

const Announced view{
    {.commands = {{"viewBtn", [] { UIMgr::ShowPanel<UIView>(UIViewData("A new panel begins like this.")); }}}}};

}

}
