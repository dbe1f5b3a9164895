/*
 * Compares a hero's stats at his present star with those at one star more, and raises him when the
 * button is pressed. Show stores the ID and fills the texts through Refresh. UpStart asks
 * HeroTraining for the raise and then calls onRaised, or else offers what is missing for sale.
 * Nothing here redraws after a raise: that is left to whoever set onRaised.
 */
#include "heroes/up_hero_start.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/top_bars.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/hero_training.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(UpHeroStart, starFrameList, cardImage, heroNowStartLevelTxt, heroUpStartLevelTxt, NowAttackTxt,
    NowDefenseTxt, NowHPTxt, UpAttackTxt, UpNowDefenseTxt, UpNowHPTxt, cardcountTxt, startcountTxt, UpStartBtn,
    closebgbtn)

void UpHeroStart::Created()
{
	UpStartBtn->onPress = [this] { UpStart(); };
	closebgbtn->onPress = [this] { onClose(); };
}

void UpHeroStart::Show(int ID)
{
	heroID = ID;
	Refresh();
}

void UpHeroStart::Refresh()
{
	const HeroData* const hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	// Nothing is redrawn for an unknown hero, for one at HeroStarMax, who has no next star to
	// compare, or in a window that is not live.
	if(!hero || hero->start >= AppConst::HeroStarMax || !object.IsLive()) return;
	// Only the star differs between the two columns: a hero of level 30 with 2 stars is compared
	// with level 30 at 3 stars.
	const int next = hero->start + 1, level = hero->level;
	starFrameList->Show(hero->start, HeroTraining::CanStartUp(*hero));
	heroNowStartLevelTxt->Set(Words("general.level", hero->GetMaxLevel()));
	heroUpStartLevelTxt->Set(Words("general.level", hero->GetMaxLevel(next)));
	const struct
	{
		Text &now, &then;
		int64_t has, gets;
	} stats[]{{*NowAttackTxt, *UpAttackTxt, hero->GetAttack(), hero->GetAttackByLevelStart(level, next)},
	    {*NowDefenseTxt, *UpNowDefenseTxt, hero->GetDefense(), hero->GetDefenseByLevelStart(level, next)},
	    {*NowHPTxt, *UpNowHPTxt, hero->GetMaxHP(), hero->GetMaxHPByLevelStart(level, next)}};
	for(const auto& [now, then, has, gets] : stats)
	{
		now.Set(std::to_string(has));
		then.Set(std::to_string(gets));
	}
	const int card = HeroInfo_Manage::GetDataByID(heroID)->Card;
	ShowItemIcon(*cardImage, card);
	cardcountTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(card), hero->NeedUpStartCardCount()));
	startcountTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(Item::Badges), hero->NeedUpStartCount()));
}

void UpHeroStart::UpStart()
{
	if(HeroTraining::StartUp(heroID))
	{
		MusicManager::PlayOver("herostart", 2);
		return onRaised();
	}
	const HeroData* const hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	if(!hero) return;
	UIMgr::ShowPanel<BuyItem>(BuyItemData(HeroTraining::MissingForStart(*hero), 1));
	Offers::Notice(Moment::StarsShort);
}

}
