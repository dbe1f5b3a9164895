#include "home/off_line_panel.h"
#include "engine/language_manager.h"
#include "engine/ui_mgr.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/names.h"
#include "camp/build_panels.h"
#include "rules/camp/chapter_base.h"
#include "host/tween.h"

#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "rules/globe_events.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"

namespace TessaryGame {

std::map<int, double>& InFlight();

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
	vector<std::pair<int, double>> gains;
	string used;
	for(const auto& [item, amount] : data.itemDic)
	{
		if(amount > 0)
		{
			gains.emplace_back(item, amount);
			InFlight()[item] = amount; // the top bar counts up when it arrives
		}
		else if(amount < 0)
			used += (used.empty() ? "" : ", ") + GlobeFunction::NumberExtension(-amount, 2) + " " + ItemName(item);
	}
	FillRows(*scrContent, int(gains.size()), [&](Object& row, int index) {
		const auto& [item, amount] = gains[size_t(index)];
		ShowItemIcon(*row.Child("icon")->Get<Image>(), item);
		Ref<Text> number(row.Child("numTxt")->Get<Text>());
		row.SetScale(vec3(0));
		Run([number, amount, index, row = Ref<Object>(row)]() -> Routine {
			number->Set("+0");
			co_await Seconds(.4f + .12f * float(index));
			if(row) To(*row, property::Scale, vec3(1), .25f).Eased(Ease::BackOut);
			for(int step = 1; step <= 12; ++step)
			{
				if(number) number->Set("+" + GlobeFunction::NumberExtension(amount * step / 12, 2));
				co_await Seconds(.04f);
			}
		});
	});
	scrContent->Show(!gains.empty());
	noWorkTips->Show(gains.empty());
	Text& usedTxt = *object.FindBelow("usedTxt")->Get<Text>();
	usedTxt.Set(LanguageManager::GetTranstion(180, 202, used));
	usedTxt.object.Show(!used.empty());
	const bool isOut = !PlayerDataManager::GetCurChapter().radIsOpenMin;
	object.FindBelow("lampNode")->Show(isOut);
	object.FindBelow("lampBtn")->Get<Button>()->onPress = [this] {
		OnClickClose();
		GlobeFunction::ClickBuild(1);
	};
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
	privilegeBtnTxt->Set(LanguageManager::GetTranstion(1, HasManagerCard() ? 25 : 51));
	proImg->fill = std::clamp(float(away) / float(longest), 0.0f, 1.0f);
	triangleTrans->SetPosition({proImg->fill * proImg->object.GetRect()->Size().x, 0, 0});
	maxTimeTxt->Set(LanguageManager::GetTranstion(180, 201, std::min(away, longest) / 3600));
	curTimeTxt->Set(LanguageManager::GetTranstion(180, 200, away / 3600));
	desTxt->Set(LanguageManager::GetTranstion(180, 203));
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
