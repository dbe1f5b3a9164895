/*
 * Fills the card about an absence and passes the gains on to the reward display when it closes.
 * OnShow reads the settled figures from the card's data and decides which hints appear.
 * ShowChanges builds the rows from Changes(), and OnClickClose goes through the same list again to
 * find the row that each gain flies from. Closing also marks the data as read, which keeps the
 * next card from adding these figures once more.
 */
#include "home/off_line_panel.h"
#include "camp/task_way.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/panels/shop.h"
#include "game/ui/arrivals.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "host/ui/styles.h"
#include "rules/camp/build_status.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/worker_save_base.h"
#include "rules/features.h"
#include "rules/offline_income.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_events.h"
#include <cmath>

namespace TessaryGame {

HOST_COMPONENT_OF(OffLinePanel, UIBase, proImg, triangleTrans, maxTimeTxt, curTimeTxt, desTxt, deathNumTxt, cureNumTxt,
    privilegeBtnTxt, gains, scrContent, noWorkTips, privilegeNode, lampNode, privilegeBtn, lampBtn)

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
	// The medal can be bought while the card is open. A card that is not live may skip this, since
	// OnShow refreshes the same part anyway.
	Keep(Module<ShopEvents>().ShopBuyMedelEvent.Listen([this](int) {
		if(object.IsLive()) RefreshPrivilege();
	}));
}

void OffLinePanel::OnShow(UIDataBase*)
{
	const OffLinePanelData& data = *Data<OffLinePanelData>();
	ShowChanges();
	const bool hasGains = std::ranges::any_of(data.itemDic, [](const auto& change) { return change.second > 0; });
	const bool hasWorkers = std::ranges::any_of(
	    PlayerDataManager::GetCurChapter().peopleDic, [](const auto& one) { return one.second.buildID > 0; });
	// Items that were only used up are no gains: the card then shows their rows together with this
	// hint, and the button offers nothing to claim.
	noWorkTips->Show(!hasGains);
	noWorkTips->Get<Text>()->Set(Words(hasWorkers ? "away.nothing_piled_up" : "away.nobody_worked"));
	closeButton->object.Find<Text>()->Set(Words(hasGains ? "away.claim" : "general.on_we_go"));
	lampNode->Show(data.lampOut > 0 && !PlayerDataManager::GetCurChapter().radIsOpenMin);
	lampNode->Find<Text>()->Set(Words(HasFuelForLamp() ? "away.lamp_ran_dry" : "away.lamp_went_out"));
	for(const auto& [text, count] : {std::pair(deathNumTxt, data.deathNum), std::pair(cureNumTxt, data.cureNum)})
	{
		text->Set(std::to_string(count));
		text->object.Parent()->Show(count > 0);
	}
	const string without = LanguageManager::GetTranstion(47, Random::IntTo(21, 30));
	desTxt->Set(hasWorkers ? Words("away.half_the_pace", without) : without);
	privilegeNode->Show(IsOpen(Feature::ManagerCard));
	RefreshPrivilege();
}

// Skips zeros and keeps the order of the data. ShowChanges and OnClickClose both rely on that
// order to match a change with its row.
vector<RewardInfo> OffLinePanel::Changes() const
{
	vector<RewardInfo> changes;
	for(const auto& [item, amount] : Data<OffLinePanelData>()->itemDic)
		if(amount != 0) changes.emplace_back(item, amount);
	return changes;
}

// One after the other, each with a number that counts up, red for what was used up. Many stand closer together.
void OffLinePanel::ShowChanges()
{
	constexpr float between = 20, tallest = 760;
	const vector<RewardInfo> changes = Changes();
	const int count = int(changes.size());
	const auto [inRow, size] = count > 12 ? std::pair(5, vec2(156, 150))
	    : count > 6                       ? std::pair(4, vec2(200, 184))
	                                      : std::pair(3, vec2(272, 250));
	// Rounded up: seven items stand four in a row, so (7 + 3) / 4 = 2 rows, and the box is 2 * 204
	// - 20 = 388 high. With 21 items, five rows would need 830 and are held to 760.
	const int rows = (count + inRow - 1) / inRow;
	gains->Show(count > 0);
	// OnClickClose hides the rows, so a card that is shown again has to bring them back.
	scrContent->Show();
	gains->GetRect()->SetSize({860, std::min(float(rows) * (size.y + between) - between, tallest)});
	FillRows(*scrContent, count, [&](Object& row, int index) {
		const auto& [item, amount] = changes[size_t(index)];
		if(amount > 0) Arrivals::Expect(item, amount);
		Text& number = *row.Child("numTxt")->Get<Text>();
		row.GetRect()->SetSize(size);
		for(Object* const part : {row.Child("icon"), &number.object}) part->SetScale(vec3(size.y / 250));
		ShowItemIcon(*row.Child("icon")->Get<Image>(), item);
		number.Set("");
		number.colour = StyleColour(amount > 0 ? "gain" : "missing").value_or(number.colour);
		row.SetScale(vec3(0));
		// Each row starts .12 s after the one before. It may be gone by then, hence the references
		// and the check.
		After(waitFor + .4f + .12f * float(index), [amount, row = Ref<Object>(row), number = Ref<Text>(number)] {
			if(!row) return;
			To(*row, property::Scale, vec3(1), .25f).Eased(Ease::BackOut);
			CountUp(*number, amount > 0 ? "+" : "-", std::abs(amount), .5f);
		});
	});
}

void OffLinePanel::OnHide() { Arrivals::Forget(); }

void OffLinePanel::RefreshPrivilege()
{
	const int longest = Data<OffLinePanelData>()->longest, away = Data<OffLinePanelData>()->offlineTime;
	privilegeBtnTxt->Set(Words(GlobeFunction::IsHaveMedal() ? "general.active" : "general.hire_the_manager"));
	// The time away may exceed what could be paid, so the bar stops at full: of 7200 seconds, 5400
	// fill .75 and 9000 fill 1. The marker below uses the same share.
	proImg->fill = std::clamp(float(away) / float(longest), 0.0f, 1.0f);
	triangleTrans->SetPosition({proImg->fill * proImg->object.GetRect()->Size().x, 0, 0});
	maxTimeTxt->Set(Words("away.most_counted", SpanText(longest)));
	curTimeTxt->Set(Words("away.time_away", SpanText(away)));
}

// The reward display only shows what the settlement has added.
void OffLinePanel::OnClickClose()
{
	vector<RewardInfo> gained;
	vector<vec3> places;
	Data<OffLinePanelData>()->isRead = true;
	UIMgr::HideUI<OffLinePanel>();
	const array<vec3, 4> seen = gains->GetRect()->WorldCorners();
	int row = 0;
	for(const RewardInfo& change : Changes())
	{
		// Losses are counted too, or later gains would fly from the wrong row: with +5, -3, +2 the
		// gains sit at children 1 and 3.
		++row;
		if(change.rewardNum < 0) continue;
		gained.push_back(change);
		// A row that is scrolled out of the box starts from its edge.
		places.push_back(glm::clamp(scrContent->Child(row)->WorldPosition(), seen[0], seen[2]));
	}
	if(gained.empty()) return;
	scrContent->Hide(); // they leave the card before it closes
	RewardPanel* const panel = UIMgr::OpenUIAndReturnThis<RewardPanel>();
	if(!panel) return;
	panel->ShowReward(gained, false);
	panel->ComeFrom(places);
}

}
