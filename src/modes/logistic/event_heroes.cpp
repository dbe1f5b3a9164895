/*
 * Shows the event's heroes as a list, strongest first, and one hero at a time with his bonus and
 * training. Both panels listen for changes of the item that trains heroes and refresh while they
 * are on screen. A card in the list opens the single view, which takes its own copy of the order
 * for turning pages. After a training the single view refreshes itself and, if it is open, the
 * list.
 */
#include "modes/logistic/event_heroes.h"
#include "config/logistic_hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/gift_moments.h"
#include "game/hero_icons.h"
#include "game/panels/logistic.h"
#include "game/ui/common_popups.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/top_bars.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/item_events.h"
#include "rules/logistic/event_heroes.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(
    ActiveHeroCardNode, workobj, upObj, heroIcon, heroUpIcon, functionTypeIcon, heroName, levelTxt, showHeroInfoBtn)
HOST_COMPONENT_OF(ActiveHeroCardPanel, UIBase, heroContent, gameTopPlane)
HOST_COMPONENT_OF(ActiveHeroCardInfo, UIBase, pageUP, pageDown, OpenfunctionInfo, ClosefunctionInfo, UpdateLevelbtn,
    functionTypeIcon, heroimg, upItemIcon, functionTypeTxt, functionTypeNumTxt, functionInfoTxt, levelTxt, levelExpTxt,
    btnleveltxt, heroName, functionInfoobj, levelExp, levelEffect, gameTopPlane)

namespace {

Picture BonusIcon(int heroID)
{
	const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
	// A hero without a row gets an empty picture.
	return row ? AssetManager::Instance().LoadTexture("herocard", row->ManageIcon) : Picture();
}

// The item depends on the current chapter, so it is asked for anew each time instead of being
// kept.
int HeroItem() { return GlobeFunction::GetActiveHeroExpItemID(PlayerDataManager::GetCurChapterID()); }

// The workshops make it all the time.
Subscription WhenHeroItemChanges(const UIBase& panel, Action refresh)
{
	// The listener holds the panel by reference, so the subscription must not outlive it; callers
	// give it to Keep. Changes of other items are ignored, as are those that come while the panel
	// is not live.
	return Module<ItemEvents>().AddItemNumEvent.Listen([&panel, refresh = std::move(refresh)](int item, double) {
		if(panel.object.IsLive() && item == HeroItem()) refresh();
	});
}

}

vector<int> EventHeroesByLevel()
{
	vector<int> heroes;
	for(const auto& [id, hero] : GlobeFunction::GetActiveHeroDic()) heroes.push_back(id);
	// Higher levels come first, and equal ones keep the order of the dictionary. Levels 3, 5 and 3
	// for heroes A, B and C give B, A, C.
	std::ranges::stable_sort(heroes, std::greater(), GlobeFunction::GetActiveAndMainHeroLevel);
	return heroes;
}

// --- The list ---------------------------------------------------------------------------

void ActiveHeroCardNode::Show(const ActiveHeroData& hero)
{
	constexpr float low = 6, high = 10;
	functionTypeIcon->picture = BonusIcon(hero.ID);
	heroIcon->picture = GlobeFunction::GetActiveHeroIcon("type02heroicon", hero.ID);
	if(const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(hero.ID))
		heroName->Set(LanguageManager::GetTranstion(row->Name));
	levelTxt->Set(Words("general.level", hero.level));
	workobj->Show(PlayerDataManager::HeroIsWork(hero.ID));
	// Id and activity are copied, so that the press does not depend on the hero passed in here.
	showHeroInfoBtn->onPress = [id = hero.ID, activity = hero.activeID] {
		UIMgr::ShowPanel<ActiveHeroCardInfo>(ActiveHeroCardInfoData(id, activity, true));
	};
	const bool isReady = hero.CanTrain();
	upObj->Show(isReady);
	heroUpIcon->fill = isReady ? 1 : 0;
	// Refreshes come often, and a swing that already fits is left alone so that it doesn't start
	// over. Past this line it either runs for a hero who can't train now and is ended, or is
	// missing and gets started.
	if(sequenceupdown.Running() == isReady) return;
	sequenceupdown.Kill();
	if(!isReady) return;
	// Only x is taken from the present place. The height swings between the fixed values 10 and 6,
	// so a swing that was cut off halfway doesn't shift the next one.
	const vec3 place = upObj->Position();
	sequenceupdown = Swing(*this, *upObj, property::Position, vec3(place.x, high, 0), vec3(place.x, low, 0), .5f);
}

void ActiveHeroCardPanel::OnInit()
{
	Keep(WhenHeroItemChanges(*this, [this] { Refresh(); }));
}

void ActiveHeroCardPanel::Refresh()
{
	gameTopPlane->SetActiveHeroExpID(HeroItem());
	const vector<int> heroes = EventHeroesByLevel();
	FillRows(*heroContent, int(heroes.size()), [&](Object& card, int index) {
		card.Get<ActiveHeroCardNode>()->Show(*GlobeFunction::GetActiveHeroData(heroes[size_t(index)]));
	});
}

// --- One hero ---------------------------------------------------------------------------

void ActiveHeroCardInfo::OnInit()
{
	OpenfunctionInfo->onPress = [this] { functionInfoobj->Show(); };
	ClosefunctionInfo->onPress = [this] { functionInfoobj->Hide(); };
	HasWindow(*functionInfoobj, *ClosefunctionInfo);
	pageUP->onPress = [this] { TurnBy(-1); };
	pageDown->onPress = [this] { TurnBy(1); };
	// UpdateLevel plays a jingle of its own when the training succeeds.
	UpdateLevelbtn->sound.clear();
	UpdateLevelbtn->onPress = [this] { UpdateLevel(); };
	Keep(WhenHeroItemChanges(*this, [this] { Refresh(); }));
}

void ActiveHeroCardInfo::OnShow(UIDataBase*)
{
	const auto* const data = Data<ActiveHeroCardInfoData>();
	if(!data) return;
	heroID = data->heroID;
	// The order is fixed at opening. A training may change the levels, but the pages keep their
	// sequence until the panel is opened again. Without paging the list is empty, and the arrows
	// are hidden, as they are for a single hero.
	order = data->isShowPage ? EventHeroesByLevel() : vector<int>();
	for(const Ref<Button>& page : {pageUP, pageDown}) page->object.Show(order.size() > 1);
	for(const Ref<Object>& part : {functionInfoobj, levelEffect}) part->Hide();
	upItemIcon->picture = ItemIcon(HeroItem());
	gameTopPlane->SetActiveHeroExpID(HeroItem());
	Refresh();
}

void ActiveHeroCardInfo::OnHide() { ReleaseHeroPictures("type03heroicon", {heroID}); }

void ActiveHeroCardInfo::TurnBy(int step)
{
	heroID = Neighbour(order, heroID, step);
	Refresh();
}

void ActiveHeroCardInfo::Refresh()
{
	const ActivityHeroInfo_Data* const row = ActivityHeroInfo_Manage::GetDataByID(heroID);
	const ActiveHeroData* const hero = GlobeFunction::GetActiveHeroData(heroID);
	// The hero may be missing from the table or from the player's heroes; the last view then
	// stays.
	if(!row || !hero) return;
	const bool isTop = hero->level >= hero->GetMaxLevel();
	heroName->Set(LanguageManager::GetTranstion(row->Name));
	heroimg->picture = GlobeFunction::GetActiveHeroIcon("type03heroicon", heroID);
	functionTypeIcon->picture = BonusIcon(heroID);
	functionInfoTxt->Set(LanguageManager::GetTranstion(row->IconDes));
	functionTypeTxt->Set(LanguageManager::GetTranstion(row->FunctionDes));
	functionTypeNumTxt->Set(HeroBonusText(row->FunctionType, hero->GetFunctionAddition()));
	levelTxt->Set(Words("general.level", std::to_string(hero->level) + "/" + std::to_string(hero->GetMaxLevel())));
	levelExp->Show(!isTop);
	levelExpTxt->Set(HaveAndNeed(PlayerDataManager::GetItemNum(HeroItem()), double(hero->LevelUpExp())));
	// At the top level only the look changes. A press still arrives, and UpdateLevel turns it
	// away.
	UpdateLevelbtn->object.Get<Image>()->picture = StylePicture(isTop ? "disabled" : "yes");
	btnleveltxt->Set(isTop ? Words("general.max") : Words("hero.level_up"));
}

void ActiveHeroCardInfo::UpdateLevel()
{
	ActiveHeroData* const hero = GlobeFunction::GetActiveHeroData(heroID);
	if(!hero || hero->level >= hero->GetMaxLevel()) return Log("英雄达到最大等级");
	// Train both tries and reports. If it fails, the hero stays as he is, the shortage is noted
	// for offers, and the player is told that he can't pay.
	if(!hero->Train())
	{
		Log("升级英雄道具不够");
		Offers::Notice(Moment::CourageShort);
		return UICommonPopup::Show(Words("general.cannot_pay"));
	}
	MusicManager::PlayJingle("herolevel");
	PlayThrough(*levelEffect, *UpdateLevelbtn);
	Refresh();
	// The list sorts by level, so a training can move this hero's card. It is rebuilt only when it
	// is on show.
	if(UIMgr::GetShowUI<ActiveHeroCardPanel>()) UIMgr::GetUI<ActiveHeroCardPanel>()->Refresh();
}

}
