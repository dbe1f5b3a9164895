#include "home/off_line_panel.h"
#include "camp/task_way.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/ui/arrivals.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/features.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

HOST_COMPONENT_OF(OffLinePanel, UIBase, proImg, triangleTrans, maxTimeTxt, curTimeTxt, desTxt, deathNumTxt, cureNumTxt,
    privilegeBtnTxt, usedTxt, gains, scrContent, noWorkTips, privilegeNode, lampNode, privilegeBtn, lampBtn)

void OffLinePanel::OnInit()
{
	closeButton->onPress = [this] { OnClickClose(); };
	lampBtn->onPress = [this] {
		OnClickClose();
		GoToLamp();
	};
	privilegeBtn->onPress = [] {
		if(!GlobeFunction::IsHaveMedal())
			UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ShopMedalData::CampManager));
	};
	Keep(Module<ShopEvents>().ShopBuyMedelEvent.Listen([this](int) {
		if(object.IsLive()) RefreshPrivilege();
	}));
}

void OffLinePanel::OnShow(UIDataBase*)
{
	const OffLinePanelData& data = *Data<OffLinePanelData>();
	vector<RewardInfo> gains;
	string used;
	for(const auto& [item, amount] : data.itemDic)
		if(amount > 0)
			gains.emplace_back(item, amount);
		else if(amount < 0)
			used += (used.empty() ? "" : ", ") + Coloured(GlobeFunction::NumberExtension(-amount, 2), false) + " " +
			    ItemName(item);
	ShowGains(gains);
	const bool hasWorkers = std::ranges::any_of(
	    PlayerDataManager::GetCurChapter().peopleDic, [](const auto& one) { return one.second.buildID > 0; });
	noWorkTips->Show(gains.empty());
	noWorkTips->Get<Text>()->Set(Words(hasWorkers ? "away.nothing_piled_up" : "away.nobody_worked"));
	closeButton->object.Find<Text>()->Set(Words(gains.empty() ? "general.on_we_go" : "away.claim"));
	usedTxt->Set(Words("away.used_up", used));
	usedTxt->object.Show(!used.empty());
	lampNode->Show(data.lampOut > 0 && !PlayerDataManager::GetCurChapter().radIsOpenMin);
	for(const auto& [text, count] : {std::pair(deathNumTxt, data.deathNum), std::pair(cureNumTxt, data.cureNum)})
	{
		text->Set(std::to_string(count));
		text->object.Parent()->Show(count > 0);
	}
	desTxt->Set(Words("away.half_the_pace", LanguageManager::GetTranstion(47, Random::IntTo(21, 30))));
	privilegeNode->Show(IsOpen(Feature::ManagerCard));
	RefreshPrivilege();
}

// One after the other, each with a number that counts up. Many stand closer together.
void OffLinePanel::ShowGains(const vector<RewardInfo>& gains)
{
	constexpr float between = 20, tallest = 760;
	const int count = int(gains.size()), inRow = count > 12 ? 5 : count > 6 ? 4 : 3, rows = (count + inRow - 1) / inRow;
	const vec2 size = inRow == 5 ? vec2(156, 150) : inRow == 4 ? vec2(200, 184) : vec2(272, 250);
	this->gains->Show(!gains.empty());
	scrContent->Show();
	this->gains->GetRect()->SetSize({860, std::min(float(rows) * (size.y + between) - between, tallest)});
	FillRows(*scrContent, int(gains.size()), [&](Object& row, int index) {
		const auto& [item, amount] = gains[size_t(index)];
		Arrivals::Expect(item, amount);
		Text& number = *row.Child("numTxt")->Get<Text>();
		row.GetRect()->SetSize(size);
		for(Object* const part : {row.Child("icon"), &number.object}) part->SetScale(vec3(size.y / 250));
		ShowItemIcon(*row.Child("icon")->Get<Image>(), item);
		number.Set("");
		row.SetScale(vec3(0));
		After(waitFor + .4f + .12f * float(index), [amount, row = Ref<Object>(row), number = Ref<Text>(number)] {
			if(!row) return;
			To(*row, property::Scale, vec3(1), .25f).Eased(Ease::BackOut);
			CountUp(*number, "+", amount, .5f);
		});
	});
}

void OffLinePanel::OnHide() { Arrivals::Forget(); }

void OffLinePanel::RefreshPrivilege()
{
	const int longest = Data<OffLinePanelData>()->longest, away = Data<OffLinePanelData>()->offlineTime;
	privilegeBtnTxt->Set(Words(GlobeFunction::IsHaveMedal() ? "general.active" : "general.hire_the_manager"));
	proImg->fill = std::clamp(float(away) / float(longest), 0.0f, 1.0f);
	triangleTrans->SetPosition({proImg->fill * proImg->object.GetRect()->Size().x, 0, 0});
	maxTimeTxt->Set(Words("away.most_counted", SpanText(longest)));
	curTimeTxt->Set(Words("away.time_away", SpanText(away)));
}

// The reward display only shows what the settlement has added.
void OffLinePanel::OnClickClose()
{
	vector<RewardInfo> gains;
	Data<OffLinePanelData>()->isRead = true;
	for(const auto& [item, amount] : Data<OffLinePanelData>()->itemDic)
		if(amount > 0) gains.emplace_back(item, amount);
	UIMgr::HideUI<OffLinePanel>();
	if(gains.empty()) return;
	vector<vec3> places;
	const array<vec3, 4> seen = this->gains->GetRect()->WorldCorners();
	for(size_t i = 0; i < gains.size(); ++i)
		places.push_back(glm::clamp(scrContent->Child(int(i) + 1)->WorldPosition(), seen[0], seen[2]));
	scrContent->Hide(); // they leave the card before it closes
	RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>();
	if(!panel) return;
	panel->ShowReward(gains, false);
	panel->ComeFrom(places);
}

}
