/*
 * Runs the panel shown before a fight: a list of cards, one for each hero in the save data, and
 * the buttons that fill the line-up or start the battle. A card or the quick button changes
 * nothing on screen itself; it asks FormationManager, which updates the save data and the models
 * and raises heroChanged. The panel listens to that event from OnShow until OnHide and redraws the
 * card concerned and FightTop. Without a FightScene there is no FormationManager, and taps on
 * cards do nothing.
 */
#include "fight/formation.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "fight/fight_scene.h"
#include "fight/fight_top.h"
#include "fight/formation_manager.h"
#include "game/panels/home.h"
#include "game/ui/common_popups.h"
#include "game/ui/hero_widgets.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(FormationHeroItem, formationHero, face, level, shadows)
HOST_COMPONENT_OF(Formation, UIBase, fightbtn, fastbtn, heroItem, heroContent)

namespace {

HeroSaveData& Heroes() { return PlayerDataManager::heroSaveData(); }

FormationManager* Places()
{
	const FightScene* const scene = FightScene::Instance();
	return scene ? scene->formationManager.Get() : nullptr;
}

}

// --- A hero -----------------------------------------------------------------------

void FormationHeroItem::Init(int ID)
{
	Refresh(ID);
	formationHero->onPress = [this] {
		ClickCard();
		formationHero->Renew(); // whoever taps twice means to choose him, not to send him away again
	};
}

// The ID is stored even when the hero is unknown; the card then keeps the picture, level and mark
// it had.
void FormationHeroItem::Refresh(int ID)
{
	heroID = ID;
	const HeroData* const hero = Heroes().heroDic.Find(ID);
	if(!hero) return;
	face->Show(ID);
	level->Set(Words("general.level", hero->level));
	shadows->Show(Heroes().IsFormationHero(ID));
}

// Works as a switch. Whether he is already in the line-up is asked before the limit, so with five
// heroes placed a tap on one of them still takes him off, while a tap on a sixth brings the popup.
void FormationHeroItem::ClickCard() const
{
	constexpr int most = 5;
	FormationManager* const places = Places();
	if(!places) return;
	if(Heroes().IsFormationHero(heroID)) return places->DownFormationHero(heroID);
	if(Heroes().GetFormationHeroCount() >= most) return UICommonPopup::Show(Words("fight.line_up_full"));
	places->UpFormationHero(heroID);
}

// --- The panel --------------------------------------------------------------------

void Formation::OnInit()
{
	fastbtn->onPress = [this] { CheckFastBtn(); };
	fightbtn->onPress = [] {
		if(Heroes().GetFormationHeroCount() < 1) return UICommonPopup::Show(Words("fight.choose_a_hero"));
		FightScene::Instance()->BeginGame();
		UIMgr::HideUI<Formation>();
	};
}

void Formation::OnShow(UIDataBase*)
{
	RefreshCreateFormationHeroItem();
	// Assigned anew at each showing, because OnHide ends the subscription.
	if(FormationManager* const places = Places())
		changes = places->heroChanged.Listen([this](int hero) {
			RefreshFormationHero(hero);
			if(FightTop* const top = UIMgr::GetUI<FightTop>()) top->Refresh();
		});
	if(BaseFightScene::sceneData() && BaseFightScene::sceneData()->haveGuide) UIMgr::ShowPanel<GuidePanel>();
	if(FightTop* const top = UIMgr::GetUI<FightTop>()) top->ShowBackBtn(true);
}

void Formation::RefreshCreateFormationHeroItem()
{
	vector<const HeroData*> heroes;
	for(const auto& [id, hero] : Heroes().heroDic) heroes.push_back(&hero);
	std::ranges::sort(heroes, [](const HeroData* a, const HeroData* b) { return a->OwnedFormationSort(*b); });
	// The cards are built from scratch at each showing, so the old objects must go before the map
	// that leads to them is cleared.
	for(const auto& [id, card] : formationHeroItems)
		if(card) Destroy(card->object);
	formationHeroItems.Clear();
	for(const HeroData* const hero : heroes)
	{
		Object& card = Copy(*heroItem, heroContent.Get());
		card.Show();
		FormationHeroItem& item = *card.Get<FormationHeroItem>();
		item.Init(hero->ID);
		formationHeroItems.Set(hero->ID, item);
	}
}

void Formation::RefreshFormationHero(int heroID)
{
	const Ref<FormationHeroItem>* const card = formationHeroItems.Find(heroID);
	if(card && *card) (*card)->Refresh(heroID);
}

// Everybody leaves before the team comes, so that its members find free places. A hero who belongs
// to both line-ups goes and returns, and his card is redrawn both times.
void Formation::CheckFastBtn()
{
	FormationManager* const places = Places();
	if(!places) return;
	const vector<const HeroData*> team = StrongestTeam(Heroes());
	places->DownFormationAllHero();
	for(const HeroData* const hero : team) places->UpFormationHero(hero->ID);
}

}
