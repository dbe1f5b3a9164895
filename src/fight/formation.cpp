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
#include "rules/heroes/hero_camp_power.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(FormationHeroItem, formationHero, face, level, shadows)
HOST_COMPONENT_OF(Formation, UIBase, fightbtn, fastbtn, heroItem, heroContent)

namespace {

constexpr size_t most = 5;

HeroSaveData& Heroes() { return PlayerDataManager::heroSaveData(); }

FormationManager* Places()
{
	const FightScene* const scene = FightScene::Instance();
	return scene ? scene->formationManager.Get() : nullptr;
}

// What the camps suggest, the five strongest, or those who are there already: whoever is the strongest together.
vector<const HeroData*> StrongestTeam()
{
	const HeroSaveData& heroes = Heroes();
	vector<const HeroData*> strongest, present;
	for(const auto& [id, hero] : heroes.heroDic) strongest.push_back(&hero);
	std::ranges::stable_sort(strongest, std::greater(), &HeroData::GetPower);
	strongest.resize(std::min(strongest.size(), most));
	for(const auto& [place, id] : heroes.checkpointHero)
		if(const HeroData* const hero = heroes.heroDic.Find(id)) present.push_back(hero);
	vector<const HeroData*> team =
	    std::ranges::max({HeroCampPower::Suggest(heroes), strongest, present}, {}, TeamPower);
	std::ranges::stable_sort(team, [](const HeroData* a, const HeroData* b) { return a->SkillDicSort(*b); });
	return team;
}

}

// --- A hero -----------------------------------------------------------------------

void FormationHeroItem::Init(int ID)
{
	Refresh(ID);
	formationHero->onPress = [this] { ClickCard(); };
}

void FormationHeroItem::Refresh(int ID)
{
	heroID = ID;
	const HeroData* const hero = Heroes().heroDic.Find(ID);
	if(!hero) return;
	face->Show(ID);
	level->Set(Words("general.level", hero->level));
	shadows->Show(Heroes().IsFormationHero(ID));
}

void FormationHeroItem::ClickCard() const
{
	FormationManager* const places = Places();
	if(!places) return;
	if(Heroes().IsFormationHero(heroID)) return places->DownFormationHero(heroID);
	if(Heroes().GetFormationHeroCount() >= int(most)) return UICommonPopup::Show(Words("fight.line_up_full"));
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

void Formation::CheckFastBtn()
{
	FormationManager* const places = Places();
	if(!places) return;
	const vector<const HeroData*> team = StrongestTeam();
	places->DownFormationAllHero();
	for(const HeroData* const hero : team) places->UpFormationHero(hero->ID);
}

}
