/*
 * Shows a supply box either plain or with three portraits that change now and then. Which OnInit
 * is called decides the look, and both leave name, offer and tap to ShopBoxCell. The three
 * cur...RoleId fields hold who is on show; Places hands out pointers to them, so the three
 * routines, which run side by side, each see what the others have chosen last.
 */
#include "shop/boxes/shop_supply_box.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "game/ui/ui_effects.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ShopSupplyBox, ShopBoxCell, showcase, plain, CardsTrans, showcaseBox, leftCardBg, midCardBg,
    rightCardBg, leftRoleImg, midRoleImg, rightRoleImg, glow)

namespace {

struct Looks
{
	// One value for all cells, handed out by reference so that it can be switched from outside.
	bool hasShowcase = false;
};

// Somebody of this quality, and none of those who show already when there are enough others.
int Another(int quality, const vector<int*>& shown)
{
	// With heroes 1, 2 and 3 and the first two on show, only 3 is left to draw. With just 1 and 2
	// nobody is taken out, so the list can't run empty and a hero may come twice.
	vector<int> heroes = PlayerDataManager::heroSaveData().GetHeroByQuality(quality);
	if(heroes.size() > shown.size())
		for(const int* const hero : shown) std::erase(heroes, *hero);
	// 0 stands for nobody. The index fits because the upper bound of Random::Int is not itself
	// drawn.
	return heroes.empty() ? 0 : heroes[size_t(Random::Int(0, int(heroes.size())))];
}

Picture Portrait(const char* side, int hero)
{
	return AssetManager::Instance().LoadTexture("boxshowroles", string("role_") + side + "_" + std::to_string(hero));
}

}

bool& ShopSupplyBox::HasShowcase() { return Module<Looks>().hasShowcase; }

void ShopSupplyBox::OnInit(int id)
{
	// Hiding the showcase also keeps BringToLife from starting any routines for this look.
	showcase->Hide();
	plain->Show();
	if(const Box_Data* const box = Box_Manage::GetDataByID(id)) ShopBoxCell::OnInit(*box);
}

vector<ShopSupplyBox::Place> ShopSupplyBox::Places()
{
	constexpr int rare = 3, epic = 4;
	// Middle and right draw from the same quality, so each avoids the other as well as itself. The
	// left one is alone in its quality and avoids only its own last hero.
	const vector<int*> others{&curMidRoleId, &curRightRoleId};
	return {{"left", epic, leftRoleImg, {&curLeftRoleId}, &curLeftRoleId},
	    {"mid", rare, midRoleImg, others, &curMidRoleId}, {"right", rare, rightRoleImg, others, &curRightRoleId}};
}

void ShopSupplyBox::OnInit(const Box_Data& box)
{
	ShopBoxCell::OnInit(box);
	const auto fromShop = [&](const char* name) {
		return AssetManager::Instance().LoadTexture("shop", name + std::to_string(box.BoxType));
	};
	showcaseBox->picture = fromShop("shop_box_");
	leftCardBg->picture = fromShop("cardBg_left_");
	midCardBg->picture = fromShop("cardBg_mid_");
	rightCardBg->picture = fromShop("cardBg_right_");
	showcase->Show();
	plain->Hide();
	// Goes in order, so the right portrait already knows the new one in the middle.
	for(const Place& place : Places())
	{
		*place.hero = Another(place.quality, place.shown);
		place.role->picture = Portrait(place.side, *place.hero);
	}
	BringToLife();
}

void ShopSupplyBox::BringToLife()
{
	// Both OnInit and Shown come here. Without stopping first, a second call would set two
	// routines and two swings on the same portrait.
	StopRoutines();
	StopAll(*showcase);
	if(!showcase->IsShown()) return;
	for(const Place& place : Places()) Run([this, place] { return TakeTurns(place); });
	Swing(*glow, *CardsTrans, property::Position, vec3(0, 10, 0), vec3(0), 1);
	Swing(*glow, glow->object, property::Alpha, .3f, 1.f, 1);
}

Routine ShopSupplyBox::TakeTurns(Place place)
{
	// Runs until StopRoutines ends it. A round takes between 7.6 and 13.6 seconds: 6 to 12 of
	// waiting, 0.6 to fade out and 1 to come back. Each place draws its own wait, so they seldom
	// change together.
	while(true)
	{
		co_await Seconds(Random::Float(changeRoleMinTime, changeRoleMaxTime));
		To(place.role->object, property::Alpha, 0, fadeTime);
		// The picture is exchanged only after the fade, while it can't be seen.
		co_await Seconds(fadeTime);
		*place.hero = Another(place.quality, place.shown);
		place.role->picture = Portrait(place.side, *place.hero);
		To(place.role->object, property::Alpha, 1, 1);
		co_await Seconds(1);
	}
}

}
