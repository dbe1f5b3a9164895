/*
 * Finds out whether a panel of the View or Guide level is showing, and wires the question's two
 * buttons: one flips isShowTip, the other passes it to the derived Leave.
 */
#include "modes/shared/home_question.h"
#include "engine/panels/ui_mgr.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_FIELDS_OF(HomeQuestion, UIBase, okBtn, noTipBtn, isTipObj)

bool IsPageCovered()
{
	const auto& panels = UIPanelManager::Instance()->GetShowingUIDic();
	return std::ranges::any_of(panels, [](const auto& showing) {
		const auto& [key, panel] = showing;
		return panel && (panel->uiLevel == UILevel::View || panel->uiLevel == UILevel::Guide);
	});
}

void HomeQuestion::OnInit()
{
	okBtn->onPress = [this] { Leave(isShowTip); };
	noTipBtn->onPress = [this] {
		isShowTip = !isShowTip;
		// The mark means "don't ask again", so it shows just when isShowTip is false.
		isTipObj->Show(!isShowTip);
	};
}

}
