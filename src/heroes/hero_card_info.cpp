/*
 * Shows one hero in detail, lets the player page through others and raises the hero's level or
 * stars. OnShow sets heroID and the paging order, and Refresh fills the panel from the table row
 * and the saved hero; for a hero not owned it shows a fully grown example instead. UpdateLevel
 * leaves the checks and the payment to HeroTraining and reacts to its answer. The small windows
 * are wired once in OnInit and closed at each showing. Pictures of a hero are released when paging
 * away or hiding.
 */
#include "heroes/hero_card_info.h"
#include "config/fight_const.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/names.h"
#include "game/ui/common_popups.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/top_bars.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "heroes/hero_card_panel.h"
#include "heroes/skill_ui_info.h"
#include "heroes/up_hero_start.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/features.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/heroes/hero_training.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(HeroCardInfo, UIBase, face, starFrameList, gameTopPlane, levelTxt, levelExpTxt, btnleveltxt, whereTxt,
    notOwned, functionInfoTxt, camptxt, positioningInfotxt, levelExp, workGameObj, upStartRed, skillUPEffect,
    needUPStartEffect, levelEffect, pageUP, pageDown, UpdateLevelbtn, openUpStartbtn, openSkillInfo, CloseUpStartInfo,
    closeSkillInfo, OpenfunctionInfo, ClosefunctionInfo, openCampInfo, closeCampInfo, openPositioningInfo,
    closePositioningInfo, OpenUpStartInfo, skillInfo, functionInfoobj, campInfo, positioningInfo, upHeroStart,
    skillUIInfo)

namespace {

string Level(int now, int most) { return Words("general.level", std::to_string(now) + "/" + std::to_string(most)); }

}

// Looked up afresh at each call and null for a hero not owned, so callers test it before use.
const HeroData* HeroCardInfo::Owned() const { return PlayerDataManager::heroSaveData().heroDic.Find(heroID); }

// --- Opening ----------------------------------------------------------------------

void HeroCardInfo::OnInit()
{
	pageUP->onPress = [this] { PageUp(); };
	pageDown->onPress = [this] { PageDown(); };
	// The button's own sound is removed because a successful rise plays a jingle of its own.
	UpdateLevelbtn->sound.clear();
	UpdateLevelbtn->onPress = [this] { UpdateLevel(); };
	WirePopovers();
	// The dot gets a condition rather than a fixed state. Ownership is tested first, so a missing
	// hero is never dereferenced.
	upStartRed->Get<RedDot>()->Show([this] { return Owned() && HeroTraining::CanStartUp(*Owned()); });
}

// Small windows over the panel, each with what opens it and what closes it.
void HeroCardInfo::WirePopovers()
{
	const std::tuple<Ref<Button>&, Ref<Object>&, Ref<Button>&> notes[]{
	    {OpenfunctionInfo, functionInfoobj, ClosefunctionInfo}, {openCampInfo, campInfo, closeCampInfo},
	    {openPositioningInfo, positioningInfo, closePositioningInfo}, {openSkillInfo, skillInfo, closeSkillInfo},
	    {openUpStartbtn, OpenUpStartInfo, CloseUpStartInfo}};
	for(const auto& [open, window, close] : notes)
	{
		// The reference to the window is copied into the handler, which outlives the local table.
		open->onPress = [window = window] { window->Show(); };
		close->onPress = [window = window] { window->Hide(); };
		HasWindow(*window, *close);
	}
	// Replaces the plain opener set in the loop, so it has to come after it. The skill window and
	// the star window need the current hero's data when they open; their close buttons keep the
	// common handler.
	openSkillInfo->onPress = [this] { OpenSkill(); };
	openUpStartbtn->onPress = [this] {
		OpenUpStartInfo->Show();
		upHeroStart->Show(heroID);
	};
	upHeroStart->onClose = [this] { OpenUpStartInfo->Hide(); };
	// Raising a star changes the level limit, so the panel is redrawn before the effect plays over
	// it.
	upHeroStart->onRaised = [this] {
		OpenUpStartInfo->Hide();
		Refresh();
		PlayLevelUpEffect();
	};
}

void HeroCardInfo::OnShow(UIDataBase*)
{
	const auto* const data = Data<HeroCardInfoData>();
	if(!data) return;
	heroID = data->heroID;
	order.clear();
	// A type of 0 or less leaves the order empty, which hides both page buttons. Otherwise heroes
	// follow as owned, collectable, locked.
	if(data->type > 0)
		for(const HeroSection section : {HeroSection::Owned, HeroSection::Collectable, HeroSection::Locked})
			for(const int hero : HeroesOf(section)) order.push_back(hero);
	// Windows and effects may be left over from the last time the panel was open.
	for(const Ref<Object>& part : {OpenUpStartInfo, skillInfo, functionInfoobj, campInfo, positioningInfo,
	        skillUPEffect, needUPStartEffect, levelEffect})
		part->Hide();
	for(const Ref<Button>& page : {pageUP, pageDown}) page->object.Show(order.size() > 1);
	Refresh();
	Offers::Notice(Moment::HeroOpens, heroID);
}

void HeroCardInfo::TurnBy(int step)
{
	// The pictures must be released before heroID changes, as the old ID is lost afterwards.
	ReleaseHeroPictures("type03heroicon", {heroID});
	heroID = Neighbour(order, heroID, step);
	Refresh();
}

// --- Showing ----------------------------------------------------------------------

void HeroCardInfo::Refresh()
{
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	if(!row) return;
	const HeroData* const hero = Owned();
	workGameObj->Show(PlayerDataManager::HeroIsWork(heroID));
	gameTopPlane->SetHeroCardID(heroID);
	functionInfoTxt->Set(LanguageManager::GetTranstion(row->IconDes));
	camptxt->Set(LanguageManager::GetTranstion(row->CampDes));
	positioningInfotxt->Set(LanguageManager::GetTranstion(row->PositioningDes));
	// A hero not owned is shown at full growth, to match the full stars and top level set below.
	face->Show(hero ? *hero : HeroData::CreateMaxHeroData(heroID));
	levelExp->Show(hero);
	UpdateLevelbtn->object.Show(hero);
	notOwned->Show(!hero);
	openUpStartbtn->object.Show(hero && hero->start < AppConst::HeroStarMax);
	// The rest of the function is for heroes not owned. ShowOwned narrows what was shown above,
	// such as the experience at top level.
	if(hero) return ShowOwned(*hero);
	whereTxt->Set(WhereToFind(heroID));
	starFrameList->Show(AppConst::HeroStarMax);
	levelTxt->Set(Level(AppConst::HeroLevelMax, AppConst::HeroLevelMax));
}

void HeroCardInfo::ShowOwned(const HeroData& hero)
{
	// Two limits apply: HeroLevelMax for good, and GetMaxLevel for the present stars. At level 40
	// with a present limit of 40 and a final one of 100, the cost stays visible but the button
	// looks disabled. It can still be pressed, and then tells the player to raise a star.
	const bool canRise = hero.level < AppConst::HeroLevelMax;
	levelExp->Show(canRise);
	UpdateLevelbtn->object.Get<Image>()->picture = StylePicture(hero.level < hero.GetMaxLevel() ? "yes" : "disabled");
	starFrameList->Show(hero.start, HeroTraining::CanStartUp(hero));
	OpenUpStartInfo->Find<UpHeroStart>()->Refresh();
	levelTxt->Set(Level(hero.level, hero.GetMaxLevel()));
	levelExpTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(Item::Courage), double(hero.LevelUpExp())));
	btnleveltxt->Set(hero.level >= AppConst::HeroLevelMax ? Words("general.max") : Words("hero.level_up"));
}

void HeroCardInfo::OpenSkill()
{
	// Works on a copy, so a hero not owned can show the skill of the fully grown example.
	const HeroData hero = Owned() ? *Owned() : HeroData::CreateMaxHeroData(heroID);
	skillInfo->Show();
	skillUIInfo->Show(hero.BigSkillID(), hero.GetSkillLevel(), hero.GetSkillLevel() >= hero.GetMaxSkillLevel());
}

void HeroCardInfo::PlayLevelUpEffect() { PlayThrough(*levelEffect, *UpdateLevelbtn); }

// --- Growing ----------------------------------------------------------------------

void HeroCardInfo::UpdateLevel()
{
	using enum HeroTraining::Answer;
	// Must be asked before LevelUp, which changes the level. At level 9 this asks about 10; asked
	// afterwards it would be about 11.
	const bool skillRises = Owned() && Owned()->IsUpSkillByNextLevel(Owned()->level + 1);
	// LevelUp both checks and carries out the rise. Only Done goes on past the switch; the other
	// answers leave the hero as is and at most explain why.
	switch(HeroTraining::LevelUp(heroID))
	{
	case NotOwned: return;
	case TopLevel: return Log("英雄达到最大等级");
	case NeedsStar:
		Log("请升星增加等级上限");
		UICommonPopup::Show(Words("hero.star_first"));
		return PlayAgain(*needUPStartEffect);
	case Short: return AskForCourage();
	case Done: break;
	}
	MusicManager::PlayJingle("herolevel");
	if(skillRises) PlayAgain(*skillUPEffect);
	// There may be no building manager at this moment, so the update is skipped then.
	if(BuildManager* const buildings = BuildManager::Instance()) buildings->CheckRadarcarType();
	Offers::Notice(Moment::HeroRises, heroID);
	PlayLevelUpEffect();
	Refresh();
}

// Who has held the button until nothing was left knows why it stops.
void HeroCardInfo::AskForCourage()
{
	Log("升级英雄道具不够");
	// Without fights there is nowhere to send the player for courage, so a short message has to
	// do.
	if(!IsOpen(Feature::Fights)) return UICommonPopup::Show(Words("general.cannot_pay"));
	if(UpdateLevelbtn->HasPressed()) return UICommonPopup::Show(Words("lampwagon.not_enough", ItemName(Item::Courage)));
	// Owned can be used without a test here, because the answer for a hero not owned has already
	// returned in UpdateLevel.
	UIMgr::ShowPanel<GetMoreView>(GetMoreData(Item::Courage, double(Owned()->LevelUpExp())));
}

bool HeroCardInfo::IsOpenFight() { return IsOpen(Feature::Fights); }

// --- Closing ----------------------------------------------------------------------

void HeroCardInfo::OnHide()
{
	Offers::Notice(Moment::HeroCloses, heroID);
	// Only the hero on show is left to release; TurnBy has released those paged past.
	ReleaseHeroPictures("type03heroicon", {heroID});
}

}
