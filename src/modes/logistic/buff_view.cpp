/*
 * Shows one running bonus with its picture, its name, its discount and the time left. The type
 * comes with the panel's data when it opens and picks both a row of the bonus table and a line of
 * the small list in OnShow. From then on Frame follows the saved bonus and closes the panel once
 * it has run out, and closing lets the next waiting panel open.
 */
#include "modes/logistic/buff_view.h"
#include "config/skill_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/logistic.h"
#include "host/files/fields.h"
#include "rules/logistic/manager.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(LogisticBuffView, UIBase, icon, titleTxt, timeTxt, discountTxt, desTxt)

void LogisticBuffView::OnShow(UIDataBase*)
{
	constexpr struct
	{
		GameBuffType buff;
		const char *title, *discount;
	} lines[]{{GameBuffType::TaskAddCoin, "modes.task_bonus", "modes.twice"},
	    {GameBuffType::CoinConsumeReduced, "modes.cheaper_spins", "modes.half_price"},
	    {GameBuffType::SlotAddSkillCount, "modes.lucky_cards", "modes.one_more"}};
	if(const auto* const data = Data<LogisticBuffViewData>()) buffType = data->buffType;
	const buff_Data* const row = buff_Manage::GetDataByID(buffType);
	const auto line = std::ranges::find(lines, GameBuffType(buffType), [](const auto& one) { return one.buff; });
	// Either lookup may fail. Picture and texts then stay as they were, while Frame still goes by
	// buffType.
	if(!row || line == std::end(lines)) return;
	icon->picture = AssetManager::Instance().LoadTexture("activityui", row->BuffIcon);
	titleTxt->Set(Words(line->title));
	discountTxt->Set(Words(line->discount));
	desTxt->Set(LanguageManager::GetTranstion(row->Des));
}

void LogisticBuffView::Frame(float)
{
	const GameBuffData& bonuses = PlayerDataManager::logisticsBaseData().gameBuff;
	if(!bonuses.IsHaveBuff(buffType)) return UIMgr::HideUI<LogisticBuffView>();
	timeTxt->Set(bonuses.GetBuffTime(buffType));
}

void LogisticBuffView::OnHide() { LogisticBaseManager::Instance().ToBeOpenedNextUI(); }

}
