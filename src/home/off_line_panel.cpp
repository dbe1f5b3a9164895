#include "home/off_line_panel.h"
#include "engine/language_manager.h"
#include "engine/time_help.h"
#include "engine/ui_mgr.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "rules/globe_events.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

HOST_COMPONENT_OF(OffLinePanel, UIBase, proImg, triangleTrans, maxTimeTxt, curTimeTxt, desTxt, deathNumTxt, cureNumTxt,
    privilegeBtnTxt, scrContent, noWorkTips, privilegeNode, privilegeBtn)

namespace {

constexpr int ManagerCard = 300003;

bool HasManagerCard() { return !PlayerDataManager::shopMedalData().GetMedalMarkUpDic(ManagerCard % 100).empty(); }

}

void OffLinePanel::OnInit()
{
	closeButton->onPress = [this] { OnClickClose(); };
	privilegeBtn->onPress = [] {
		if(!HasManagerCard()) UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ManagerCard));
	};
	Keep(GlobeFunction::Events().ShopBuyMedelEvent.Listen([this](int) {
		if(object.IsLive()) RefreshPrivilege();
	}));
}

void OffLinePanel::OnShow(UIDataBase*)
{
	const OffLinePanelData& data = *Data<OffLinePanelData>();
	vector<std::pair<int, double>> changes = data.itemDic;
	std::erase_if(changes, [](const auto& change) { return change.second == 0; });
	FillRows(*scrContent, int(changes.size()), [&](Object& row, int index) {
		const auto& [item, amount] = changes[size_t(index)];
		ShowItemIcon(*row.Child("icon")->Get<Image>(), item);
		row.Child("numTxt")->Get<Text>()->Set(Coloured(GlobeFunction::NumberExtension(amount, 2), amount > 0));
	});
	noWorkTips->Show(changes.empty());
	for(const auto& [text, count] : {std::pair(deathNumTxt, data.deathNum), std::pair(cureNumTxt, data.cureNum)})
	{
		text->Set(std::to_string(count));
		text->object.Parent()->Show(count > 0);
	}
	privilegeNode->Show(PlayerDataManager::GetCurChapterID() != 1);
	RefreshPrivilege();
}

void OffLinePanel::RefreshPrivilege()
{
	const int longest = GlobeFunction::LongestAbsence(), away = Data<OffLinePanelData>()->offlineTime;
	const string cap = TimeHelp::CoverNumberToTimerStr(float(longest));
	privilegeBtnTxt->Set(LanguageManager::GetTranstion(1, HasManagerCard() ? 25 : 22));
	proImg->fill = std::clamp(float(away) / float(longest), 0.0f, 1.0f);
	triangleTrans->SetPosition({proImg->fill * proImg->object.GetRect()->Size().x, 0, 0});
	maxTimeTxt->Set(LanguageManager::GetTranstion(47, 3) + ": " + cap);
	curTimeTxt->Set(LanguageManager::GetTranstion(47, 4, away / 60, away % 60));
	desTxt->Set(LanguageManager::GetTranstion(47, 5, away / 60, away % 60, cap));
}

// The reward display only shows what the settlement has added.
void OffLinePanel::OnClickClose()
{
	vector<RewardInfo> gains;
	for(const auto& [item, amount] : Data<OffLinePanelData>()->itemDic)
		if(amount > 0) gains.emplace_back(item, amount);
	UIMgr::HideUI<OffLinePanel>();
	if(gains.empty()) return;
	if(RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>()) panel->ShowReward(gains, false);
}

}
