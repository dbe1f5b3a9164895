/*
 * Fills the list of heroes, which SectionOf splits into owned, collectable and locked ones. A
 * refresh of the panel hides the sections that are empty and gives each card the ID of its hero.
 * The card then shows either the saved state of an owned hero or the words on where to find one. A
 * card can be filled more than once, so Create has to undo what an earlier hero left on it.
 */
#include "heroes/hero_card_panel.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/heroes.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/hero_training.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(HeroCardNode, face, starFrameList, workobj, upObj, lockObj, owned, collected, unlock, heroUpIcon,
    levelTxt, collectedtxt, unlocktxt, showHeroInfoBtn)
HOST_COMPONENT_OF(HeroCardPanel, UIBase, heroContent, heroHaveContent, heroUnlockContent, heroItemTitle,
    heroHaveItemTitle, heroUnlockItemTitle)

string WhereToFind(int heroID)
{
	// Only a locked hero needs the chapter, and for that the ID must have a row in the hero table.
	if(SectionOf(heroID) != HeroSection::Locked) return Words("hero.can_be_found");
	return Words("hero.opens_in_chapter", HeroInfo_Manage::GetDataByID(heroID)->OpenChapter);
}

// --- Cards ------------------------------------------------------------------------

void HeroCardNode::Create(int ID)
{
	heroID = ID;
	const HeroSection section = SectionOf(ID);
	owned->Show(section == HeroSection::Owned);
	collected->Show(section == HeroSection::Collectable);
	unlock->Show(section == HeroSection::Locked);
	lockObj->Show(section != HeroSection::Owned);
	workobj->Show(PlayerDataManager::HeroIsWork(ID));
	// The swing is stopped and the arrow hidden before anything else is decided, since ShowOwned
	// brings them back only for a hero who can rise. Without this a card would keep the arrow of
	// its last hero.
	sequenceupdown.Kill();
	upObj->Hide();
	face->Show(ID);
	section == HeroSection::Owned ? ShowOwned() : ShowWhereToFind();
	showHeroInfoBtn->onPress = [=] { UIMgr::ShowPanel<HeroCardInfo>(HeroCardInfoData(int(section), ID)); };
}

void HeroCardNode::ShowOwned()
{
	// The hero must be in the save, so this is called for the Owned section only.
	const HeroData& hero = *PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	levelTxt->Set(Words("general.level", hero.level));
	starFrameList->Show(hero.start, HeroTraining::CanStartUp(hero));
	// Both conditions count: a hero at level 10 of 10 gets no arrow, however much the player could
	// pay.
	const bool canRise = hero.level < hero.GetMaxLevel() && HeroTraining::CanPayLevel(hero);
	heroUpIcon->fill = canRise ? 1 : 0;
	if(!canRise) return;
	upObj->Show();
	Object& arrow = *upObj->Child(0);
	sequenceupdown = Swing(*this, arrow, property::Position, vec3(0, 8, 0), vec3(0), .5f);
}

void HeroCardNode::ShowWhereToFind()
{
	starFrameList->Show(AppConst::HeroStarMax);
	for(const Ref<Text>& text : {collectedtxt, unlocktxt}) text->Set(WhereToFind(heroID));
}

// --- The list ---------------------------------------------------------------------

void HeroCardPanel::Refresh()
{
	const struct
	{
		HeroSection section;
		Object &list, &title;
	} sections[]{{HeroSection::Owned, *heroContent, *heroItemTitle},
	    {HeroSection::Collectable, *heroHaveContent, *heroHaveItemTitle},
	    {HeroSection::Locked, *heroUnlockContent, *heroUnlockItemTitle}};
	for(const auto& [section, list, title] : sections)
	{
		const vector<int> heroes = HeroesOf(section);
		title.Show(!heroes.empty());
		list.Show(!heroes.empty());
		FillRows(list, int(heroes.size()),
		    [&](Object& card, int index) { card.Get<HeroCardNode>()->Create(heroes[size_t(index)]); });
	}
}

}
