/*
 * Turns a hero's table row and the player's own numbers into texts and pictures. `HeroFace::Show`
 * with an ID sets what the table tells; with `HeroData` it does this first, then adds stats, skill
 * level, stars and bonus. Parts are tested before use, since a layout may lack them. `HeroStars`
 * draws the stars and lets the next one blink.
 */
#include "game/ui/hero_widgets.h"
#include "config/hero_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/hero_icons.h"
#include "game/number_text.h"
#include "game/ui/ui_effects.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_data.h"

namespace TessaryGame {

// The type picks the sign, and a type without a case gives an empty text.
string HeroBonusText(int functionType, double value)
{
	enum
	{
		Production = 1,
		Saving,
		Cure
	};
	const string number = GlobeFunction::NumberExtension(value, 2);
	switch(functionType)
	{
	case Production: return "×" + number;
	case Saving: return "-" + Percent(number);
	case Cure: return "+" + number;
	default: return {};
	}
}

void ReleaseHeroPictures(const string& iconSet, const vector<int>& heroes)
{
	AssetManager& assets = AssetManager::Instance();
	// Only sets with a count above 0 are unloaded, so the list may hold heroes whose pictures were
	// never loaded.
	for(const int hero : heroes)
		if(const string set = iconSet + std::to_string(hero); assets.GetRefenceCount(set) > 0)
			assets.UnloadAsset(set, false, true);
}

int Neighbour(const vector<int>& heroes, int hero, int step)
{
	const auto place = std::ranges::find(heroes, hero);
	// This also catches an empty list, where the modulo below would divide by zero.
	if(place == heroes.end()) return hero;
	const int count = int(heroes.size());
	// Adding `count` keeps a step back from going below 0: in a list of 3, -1 from index 0 gives
	// 2. For this `step` must not be less than `-count`.
	return heroes[size_t((int(place - heroes.begin()) + step + count) % count)];
}

// --- Stars ------------------------------------------------------------------------

HOST_COMPONENT(HeroStars, places, next)

void HeroStars::Show(int stars, bool nextIsReady)
{
	const int count = int(places.size());
	const auto star = [=](int turn) {
		return AssetManager::Instance().LoadTexture("stars", "star_" + std::to_string(turn));
	};
	for(int place = 0; place < count; ++place)
	{
		// A full round adds one to every place, and the rest goes to the first ones: 7 stars in 5
		// places give 2, 2, 1, 1, 1. With no stars each place gets 0 and an empty picture.
		const int turn = (stars - place + count - 1) / count; // how many of the stars stand here
		places[size_t(place)]->picture = turn > 0 ? star(turn) : Picture();
	}
	// Ends the old swing before a new one starts, so that two never work on the same alpha.
	blink.Kill();
	next->object.Show(nextIsReady);
	if(!nextIsReady) return;
	// With 7 stars in 5 places the next one is of turn 2 and goes to index 2.
	next->picture = star(stars / count + 1);
	const Object& place = places[size_t(stars % count)]->object;
	// Adds up two local positions, so `next` has to be a sibling of the places' parent.
	next->object.SetPosition(place.Parent()->Position() + place.Position());
	next->colour.a = 1;
	blink = Swing(*this, next->object, property::Alpha, 0.f, 1.f, .5f);
}

// --- Faces ------------------------------------------------------------------------

void HeroFace::Fields(FieldList& fields)
{
	fields.Add("heroIconSet", heroIconSet);
	const std::pair<const char*, const Ref<Image>&> images[]{{"heroIcon", heroIcon}, {"ground", ground},
	    {"quality", quality}, {"heroCampIcon", heroCampIcon}, {"heroPositioningIcon", heroPositioningIcon},
	    {"functionTypeIcon", functionTypeIcon}, {"skillIcon", skillIcon}};
	for(const auto& [name, image] : images) fields.Add(name, image, true);
	fields.Add("quality3", quality3, true);
	fields.Add("quality4", quality4, true);
	const std::pair<const char*, const Ref<Text>&> texts[]{{"heroName", heroName}, {"functionTypeTxt", functionTypeTxt},
	    {"functionTypeNumTxt", functionTypeNumTxt}, {"skillLv", skillLv}, {"attackTxt", attackTxt},
	    {"defenseTxt", defenseTxt}, {"MaxHPTxt", MaxHPTxt}};
	for(const auto& [name, text] : texts) fields.Add(name, text, true);
	fields.Add("starFrameList", starFrameList, true);
}
HOST_REGISTER(HeroFace)

void HeroFace::Show(int heroID)
{
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	// An unknown hero leaves the face as it was.
	if(!row) return;
	const string grade = std::to_string(row->Quality);
	const auto show = [](const Ref<Image>& image, const string& name) {
		if(image) image->picture = AssetManager::Instance().LoadTexture("herocard", name);
	};
	if(heroIcon) heroIcon->picture = GlobeFunction::GetHeroIcon(heroIconSet, heroID);
	show(ground, "hero_cardBg_" + grade);
	show(quality, "card_frame_" + grade);
	show(heroCampIcon, "camp_" + grade + "_" + std::to_string(row->Camp));
	show(heroPositioningIcon, "arm_" + grade + "_" + std::to_string(row->Positioning));
	show(functionTypeIcon, row->ManageIcon);
	show(skillIcon, "skill" + std::to_string(row->BigSkillID));
	if(quality3) quality3->Show(row->Quality == 3);
	if(quality4) quality4->Show(row->Quality == 4);
	if(heroName) heroName->Set(LanguageManager::GetTranstion(row->Name));
	if(functionTypeTxt) functionTypeTxt->Set(LanguageManager::GetTranstion(row->FunctionDes));
}

void HeroFace::Show(const HeroData& hero)
{
	Show(hero.ID);
	const std::pair<const Ref<Text>&, int64_t> stats[]{
	    {attackTxt, hero.GetAttack()}, {defenseTxt, hero.GetDefense()}, {MaxHPTxt, hero.GetMaxHP()}};
	for(const auto& [text, value] : stats)
		if(text) text->Set(GlobeFunction::NumberExtension(double(value), 2));
	if(skillLv) skillLv->Set(Words("general.level", hero.GetSkillLevel()));
	if(starFrameList) starFrameList->Show(hero.start);
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(hero.ID);
	if(functionTypeNumTxt && row) functionTypeNumTxt->Set(HeroBonusText(row->FunctionType, hero.GetFunctionAddition()));
}

}
