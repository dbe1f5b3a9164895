/*
 * Lists the skills with their level, effect and price, and sells unlocks and upgrades. The view
 * fills one row for each table entry; a row keeps only its skill's id and reads the rest from the
 * shared skill data whenever it is drawn. While the view is live, an announced gain of items
 * redraws the whole list, because it can make a skill affordable. A purchase redraws its own row.
 */
#include "modes/logistic/skill_view.h"
#include "config/logistic_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/number_text.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "rules/item_events.h"
#include "rules/logistic/profile.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/task_events.h"

namespace TessaryGame {

HOST_COMPONENT(LogisticSkillItem, icon, useItemIcon, nameTxt, levelTxt, desTxt, skillNumTxt, btnTxt, itemBtn, effect)
HOST_COMPONENT_OF(LogisticSkillView, UIBase, skillNumTxt, cards, skills, finger)

namespace {

ActiveSkillData& Skills() { return PlayerDataManager::logisticsBaseData().activeSkillData; }

}

// --- A skill ----------------------------------------------------------------------------

void LogisticSkillItem::Created()
{
	itemBtn->onPress = [this] { OnBtnClick(); };
}

void LogisticSkillItem::Shown() { effect->Hide(); } // not with each refresh: parcels come in all the time

void LogisticSkillItem::Init(const ActivitySkillinfo_Data& row)
{
	skillID = row.ActivitySkillID;
	nameTxt->Set(LanguageManager::GetTranstion(row.ActivitySkillTitle));
	UpdateUI();
}

void LogisticSkillItem::UpdateUI()
{
	const int level = Skills().GetSkillLevel(skillID);
	const ActivitySkillinfo_Data* const row = ActivitySkillinfo_Manage::GetDataByID(skillID);
	// Steps are keyed by skill and level together: skill 3 at level 12 is entry 3012. If the skill
	// or the step isn't in its table, the row stays as it was.
	const auto* const step = ActivitySkillLevel_Manage::GetDataByID(skillID * 1000 + level);
	if(!row || !step) return;
	const bool isOpen = Skills().IsUnlockedSkill(skillID), canBuy = Skills().CanBuy(skillID);
	const double cost = Skills().CostOf(skillID);
	// A negative cost means that there is no further level. The price then turns into "-", its
	// icon hides and the button says so, whether or not the skill is open.
	const bool isMax = cost < 0;
	icon->picture = AssetManager::Instance().LoadTexture(
	    "logisticbaseicon", isOpen ? row->ActivitySkillIcon : row->LockActivitySkillIcon);
	levelTxt->Set(Words("modes.level", level));
	// The ratio is a multiple, and saved is the share of time or cost it spares: a ratio of 2
	// gives 100 - 50 = 50, one of 1.25 gives 20, and 1 gives 0.
	const double ratio = step->ActivitySkillRatio, saved = Round(100 - 100 / ratio, 0); // some tell one, some the other
	desTxt->Set(LanguageManager::GetTranstion(row->ActivitySkillDes, ratio, saved));
	useItemIcon->object.Show(!isMax);
	ShowItemIcon(*useItemIcon, row->ActivitySkillItem);
	skillNumTxt->Set(isMax ? "-" : AgainstPrice(PlayerDataManager::GetItemNum(row->ActivitySkillItem), cost));
	btnTxt->Set(isMax ? Words("general.max") : isOpen ? Words("build.upgrade") : Words("artifact.unlock"));
	itemBtn->usable = canBuy;
	SetStyle(itemBtn->object, canBuy ? "rowYes" : "rowDisabled");
}

void LogisticSkillItem::OnBtnClick()
{
	// Has to be read before Buy, which may open the skill; afterwards an unlock couldn't be told
	// from an upgrade.
	const bool wasOpen = Skills().IsUnlockedSkill(skillID);
	// A refused purchase leaves the row as it is, without sound or effect.
	if(!Skills().Buy(skillID)) return;
	if(!wasOpen) itemBtn->Renew(); // from now on it sells upgrades
	MusicManager::PlayJingle("risen");
	PlayAgain(*effect);
	After(1, [this] { effect->Hide(); });
	UpdateUI();
}

// --- The list ---------------------------------------------------------------------------

void LogisticSkillView::OnInit()
{
	Keep(Module<TaskEvents>().taskFingerClose.Listen([this] { finger->Hide(); }));
	Keep(Module<ItemEvents>().AddItemNumEvent.Listen([this](int, double) {
		// A hidden list needs no redrawing, as OnShow fills it again.
		if(object.IsLive()) ShowSkills();
	}));
}

void LogisticSkillView::OnShow(UIDataBase*)
{
	const auto* const data = Data<LogisticSkillViewData>();
	constexpr size_t shownByFinger = 1;
	// Index 1 is the second entry of the table, so the table must hold at least two. The finger
	// shows only if the opener asked for it and that skill can be bought now.
	const int skill = ActivitySkillinfo_Manage::DataArray()[shownByFinger].ActivitySkillID;
	finger->Show(data && data->pos == 1 && Skills().CanBuy(skill));
	cards->Show(CurrentProfile().activity == ParcelYard); // elsewhere each skill has cards of its own
	ShowSkills();
	// Called here and not in ShowSkills, which also runs with each gain of items.
	OfferCards();
}

void LogisticSkillView::ShowSkills()
{
	skillNumTxt->Set(GlobeFunction::NumberExtension(PlayerDataManager::GetItemNum(CurrentProfile().spinBonus), 2));
	const auto& rows = ActivitySkillinfo_Manage::DataArray();
	FillRows(*skills, int(rows.size()), [&](Object& cell, int index) {
		cell.Show();
		cell.Get<LogisticSkillItem>()->Init(rows[size_t(index)]);
	});
}

// Once a day, whoever is short of skill cards is offered some.
void LogisticSkillView::OfferCards() const
{
	const bool isShort = std::ranges::any_of(ActivitySkillinfo_Manage::DataArray(), [](const auto& row) {
		// Only a cost above 0 counts, so a skill at its top level, whose cost is negative, doesn't
		// make the player short although it can't be bought.
		return Skills().CostOf(row.ActivitySkillID) > 0 && !Skills().CanBuy(row.ActivitySkillID);
	});
	if(isShort) Offers::Notice(Moment::SkillCardsShort);
}

}
