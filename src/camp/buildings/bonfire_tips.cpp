#include "camp/buildings/bonfire_tips.h"
#include "engine/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "host/input.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BonfireTips, UIBase, tipText, tipObj, tipsDown)

void BonfireTips::Show(const string& content, Object& target, bool isMid)
{
	UIMgr::ShowPanel<BonfireTips>(BonfireTipsData(content, target, isMid));
}

void BonfireTips::OnInit()
{
	closeButton->onPress = [] { UIMgr::HideUI<BonfireTips>(); };
	Keep(AnyPress().Listen([this](const Touch&) {
		if(object.IsLive()) closeButton->Press();
	}));
}

void BonfireTips::OnShow(UIDataBase*)
{
	constexpr float layWidth = 512, pointer = 26; // as high as it stands out
	const auto* const data = Data<BonfireTipsData>();
	if(!data || !data->targetG) return;
	tipText->SetAlign(data->isMid ? Align::Centre : Align::Left);
	tipText->Set(data->showContent);
	const Object& target = *data->targetG;
	const vec3 place = object.ToLocal(MiddleOf(target));
	const float half = target.GetRect() ? target.GetRect()->Size().y / 2 : 0, top = place.y + half;
	const float reach = std::max(0.f, layWidth - tipObj->GetRect()->Size().x / 2);
	const float height = tipText->Wanted(tipText->object.GetRect()->Size().x).y + 70;
	const bool isAbove = top + pointer + height < object.GetRect()->Size().y / 2; // else there is more room below
	tipsDown->Show(isAbove);
	tipsDown->SetPosition({place.x, top, 0});
	tipObj->SetPosition({std::clamp(place.x, -reach, reach), isAbove ? top + pointer : place.y - half - height, 0});
}

}
