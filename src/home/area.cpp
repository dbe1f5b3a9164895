#include "engine/area.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/guide_ctrl.h"
#include "engine/panels/ui_mgr.h"
#include "game/panels/home.h"
#include "home/what_is_due.h"
#include "host/device/input.h"

namespace TessaryGame { namespace {

// The mask that a step of the tutorial can lay over the page, here with its hole over the button of the tasks.
void ShowMask()
{
	const UIBase* const home = UIMgr::Find(NameOf<HomePagePanel>());
	Object* const button = home ? home->object.FindBelow("taskBtn") : nullptr;
	Object* const mask = button ? AssetManager::Instance().LoadGameobj("GuideMask") : nullptr;
	if(!mask) return;
	mask->SetParent(&home->object);
	mask->GetRect()->Stretch();
	CircleGuideCtrl& guide = *mask->Get<CircleGuideCtrl>();
	guide.Play(*button->Get<Image>());
	guide.Keep(AnyPress().Listen([&guide](const Touch& touch) {
		if(!guide.IsRaycastLocationValid(touch.position)) Destroy(guide.object);
	}));
}

const Announced home{{.sceneBegins = CollectOffers, .everyFrame = ShowWhatIsDue, .commands = {{"maskBtn", ShowMask}}}};

}}
