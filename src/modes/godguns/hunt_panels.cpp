/*
 * Draws the talent choice, the pause, the result of a hunt and the report after an absence, and
 * passes the player's answer back to the game. The first three read the current GodGunsStage
 * through Hunt() as they open, while the report gets its figures as panel data. In the talent
 * choice each TalentCard draws a talent for itself and reports a press through onChoose; the view
 * keeps the chosen id until it is confirmed, then hands it to the stage. HuntResult fills the same
 * fields for both endings and takes sound, clips and outcome from Look().
 */
#include "modes/godguns/hunt_panels.h"
#include "config/godguns_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/time.h"
#include "modes/godguns/godguns_main_ui.h"
#include "modes/godguns/godguns_scene.h"
#include "modes/godguns/panels.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT(TalentCard, nameBgSprsArr, cardBtn, cardBgImg, talentNameBgImg, talentNameTxt, desTxt, selectObj)
HOST_COMPONENT_OF(TalentSelectView, UIBase, talentCardList, okBtn)
HOST_COMPONENT_OF(GodGunsPause, UIBase, backbtn, closebtn, learnt, talents)
HOST_FIELDS_OF(HuntResult, UIBase, okBtn, clearTimeTxt, levelTxt, coinTxt, scoreTxt, alsoWon, ani)
HOST_COMPONENT_OF(VictoryView, HuntResult)
HOST_COMPONENT_OF(LoseView, HuntResult)
HOST_COMPONENT_OF(
    GodGunOffLinePanel, UIBase, proImg, triangleTrans, scrContent, noWorkTips, maxTimeTxt, curTimeTxt, desTxt)

namespace {

// Neither the scene nor its stage is tested here, so both must exist; a caller that may run
// without a scene has to test Instance() first, as the absence panel does.
GodGunsStage& Hunt() { return *GodGunsScene::Instance()->Stage(); }

Picture TalentIcon(const string& icon) { return AssetManager::Instance().LoadTexture("godgunstalent", icon); }

}

// --- Talents --------------------------------------------------------------------------

void TalentCard::InitData()
{
	const optional<TalentCardInfo> info = Hunt().talents.RandomTalent();
	object.Show(info.has_value());
	// An id of 0 stands for no talent, and Confirm refuses it.
	talentId = info ? info->ID : 0;
	if(!info) return;
	cardBgImg->picture = TalentIcon(info->Icon);
	cardBgImg->NativeSize();
	// Rare counts from 1 and is held within the styles there are: with 3 styles, Rare 0 gives
	// index 0 and Rare 5 gives index 2. With no styles the subtraction wraps round to a huge
	// index, so the test for an empty array on the next line must stay.
	const size_t rarity = std::min(size_t(std::max(info->Rare, 1)), nameBgSprsArr.size()) - 1;
	if(!nameBgSprsArr.empty()) talentNameBgImg->picture = StylePicture(nameBgSprsArr[rarity]);
	talentNameTxt->Set(LanguageManager::GetTranstion(info->Name));
	desTxt->Set(LanguageManager::GetTranstion(info->Introduction, info->Strength()));
	// onChoose is read at the moment of the press, so the view can set it after InitData has run.
	cardBtn->onPress = [this] { onChoose(); };
}

void TalentCard::Choose(bool isChosen) { selectObj->Show(isChosen); }

void TalentSelectView::OnInit()
{
	okBtn->onPress = [this] { Confirm(); };
}

void TalentSelectView::OnShow(UIDataBase*)
{
	const auto cards = talentCardList->FindAll<TalentCard>();
	for(TalentCard* const card : cards)
	{
		card->InitData();
		card->onChoose = [this, card] { SelectCard(*card); };
	}
	// The first card is chosen from the start, so okBtn has an answer without a press on a card.
	if(!cards.empty()) SelectCard(*cards.front());
}

void TalentSelectView::SelectCard(const TalentCard& chosen)
{
	// Cards are compared by address, not by talent id, so one mark at most is lit even if two
	// cards offer the same talent.
	for(TalentCard* const card : talentCardList->FindAll<TalentCard>()) card->Choose(card == &chosen);
	curSelectTalentId = chosen.talentId;
}

void TalentSelectView::Confirm()
{
	// Taking the id and clearing it in one step lets a second press on okBtn find 0 and leave, so
	// a talent is not handed over twice.
	const int talent = std::exchange(curSelectTalentId, 0);
	if(talent == 0) return;
	UIMgr::HideUI<TalentSelectView>();
	Hunt().GetTalent(talent);
	// The stage has the talent by now; without the main screen only the animation is left out.
	if(GodGunsMainUI* const screen = UIMgr::GetUI<GodGunsMainUI>())
		screen->object.Get<HuntDisplay>()->PlayTalentTipAni(talent);
}

// --- A pause --------------------------------------------------------------------------

void GodGunsPause::OnInit()
{
	closebtn->onPress = [] { UIMgr::HideUI<GodGunsPause>(); };
	backbtn->onPress = [] { GodGunsScene::Enter(); };
}

void GodGunsPause::OnShow(UIDataBase*)
{
	const auto& taken = Hunt().talents.Taken();
	learnt->Show(!taken.empty());
	// A talent whose row is missing from the table keeps its cell, but the picture of that cell is
	// not set.
	FillRows(*talents, int(taken.size()), [&](Object& icon, int index) {
		if(const Talent_Data* const row = Talent_Manage::GetDataByID(taken[size_t(index)].talentId))
			icon.Get<Image>()->picture = TalentIcon(row->Icon);
	});
}

// --- The end --------------------------------------------------------------------------

void HuntResult::OnInit()
{
	okBtn->onPress = maskBtn->onPress = [] { GodGunsScene::Enter(); };
}

void HuntResult::OnShow(UIDataBase*)
{
	const GodGunsStage& hunt = Hunt();
	const Looks look = Look();
	MusicManager::PlayOver(look.sound, 3);
	// The second clip starts when the first has ended. That is after OnShow has returned, so look
	// is captured by copy; its strings are literals and stay valid.
	ani->Play(look.comes, Loop::Once, [this, look] { ani->Play(look.stays); });
	clearTimeTxt->Set(TimeHelp::CoverNumberToTimerColon(float(hunt.clearTime)));
	levelTxt->Set(std::to_string(GodGunsSaveData::NumberOf(hunt.checkPointID)));
	coinTxt->Set(GlobeFunction::NumberExtension(double(hunt.Gold), 2));
	scoreTxt->Set(GlobeFunction::NumberExtension(double(hunt.Score), 2));
	alsoWon->Show(!hunt.alsoWon.empty());
	FillRows(*alsoWon, int(hunt.alsoWon.size()),
	    [&](Object& cell, int index) { ShowReward(cell, hunt.alsoWon[size_t(index)]); });
	// This belongs to showing the panel, so a result shown twice would be logged twice.
	NoskLogManager::Instance().GodGunsBattle(hunt.checkPointID, look.isWon, !look.isWon, int(hunt.clearTime));
}

// --- After an absence -----------------------------------------------------------------

void GodGunOffLinePanel::OnInit()
{
	closeButton->onPress = [this] {
		// The list is built before the panel is hidden, because it reads the data the panel was
		// opened with.
		vector<RewardInfo> earned;
		if(const auto* const data = Data<GodGunOffLinePanelData>())
			for(const auto& [item, amount] : data->absence.itemDic)
				if(amount > 0) earned.push_back({item, amount});
		UIMgr::HideUI<GodGunOffLinePanel>();
		if(Time::Scale() == 0) return; // what held the hunt before is in front again
		const GodGunsScene* const scene = GodGunsScene::Instance(); // none when he gave the hunt up as he left the app
		// The scene is tested before Hunt(), which would dereference it. An attack in progress
		// gets the pause instead of the reward panel; nothing is lost, since the goods were
		// credited earlier.
		if(scene && Hunt().state == GodGunsSceneStateType::attack) return UIMgr::ShowPanel<GodGunsPause>();
		RewardPanel* const panel = earned.empty() ? nullptr : UIMgr::OpenUIAndReturnThis<RewardPanel>();
		if(panel) panel->ShowReward(earned, false);
	};
}

void GodGunOffLinePanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<GodGunOffLinePanelData>();
	if(!data) return;
	const RangeAbsence& absence = data->absence;
	// An absence of 3725 seconds gives 62 minutes and 5 seconds; the minutes are not split into
	// hours.
	const int minutes = absence.offlineTime / 60, seconds = absence.offlineTime % 60;
	const string cap = SpanText(absence.longest);
	// Without the casts the integer division would give 0 for any absence shorter than the
	// longest. With 1800 of 7200 seconds the share is 0.25, and on a bar 400 wide the triangle
	// stands at 100.
	const float share = float(absence.offlineTime) / float(absence.longest);
	proImg->fill = share;
	triangleTrans->SetPosition({share * proImg->object.GetRect()->Size().x, 0, 0});
	maxTimeTxt->Set(Labelled(Words("away.at_most"), cap));
	curTimeTxt->Set(SpanText(absence.offlineTime));
	desTxt->Set(Words("away.life_went_on", minutes, seconds, cap));
	vector<RewardInfo> lines;
	// Entries of zero are dropped first, so noWorkTips also appears when the dictionary has items
	// but all their amounts are 0.
	for(const auto& [item, amount] : absence.itemDic)
		if(amount != 0) lines.push_back({item, amount});
	noWorkTips->Show(lines.empty());
	FillRows(*scrContent, int(lines.size()), [&](Object& line, int index) {
		const auto& [item, amount] = lines[size_t(index)];
		ShowItemIcon(*line.FindBelow("icon")->Get<Image>(), item);
		line.FindBelow("numTxt")->Get<Text>()->Set("+" + GlobeFunction::NumberExtension(amount, 2));
	});
}

}
