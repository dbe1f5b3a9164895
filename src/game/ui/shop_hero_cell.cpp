/*
 * Presents a hero: the figure slides in from above while a routine fades and grows the details
 * around it one after the other. Showing also starts a timer of ten seconds, and the timer and a
 * press both call onHeroCallback. Hiding puts the figure back above the screen, so the next
 * showing slides in again.
 */
#include "game/ui/shop_hero_cell.h"
#include "config/fight_const.h"
#include "game/ui/hero_widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/heroes/hero_data.h"

namespace TessaryGame {

HOST_COMPONENT(ShopHeroCell, face, levelTxt, functionTypeTxt, functionTypeIcon, heroCampIcon, heroPositioningIcon,
    heroimg, up, bottom, right, infoCanvasGroups, touchBtn)

namespace {

const vec3 heroPlace(0, 27, 0), aboveScreen(0, 1920, 0);

void FadeIn(Object& part, float seconds, float from = 0)
{
	property::Alpha.set(part, from);
	To(part, property::Alpha, 1, seconds);
}

void GrowFrom(Object& part, float scale, float seconds)
{
	part.SetScale(vec3(scale, scale, 1));
	To(part, property::Scale, vec3(1), seconds);
}

}

void ShopHeroCell::Created()
{
	// Kept before ShowParts first moves the part, so that its slide has a fixed place to end.
	upPlace = up->Position();
	touchBtn->onPress = [this] {
		if(onHeroCallback) onHeroCallback();
	};
}

void ShopHeroCell::OnInit(int heroId)
{
	face->Show(HeroData::Newcomer(heroId));
	levelTxt->Set("1/" + std::to_string(AppConst::HeroLevelMax));
}

void ShopHeroCell::SetActive(bool isShow)
{
	object.Show(isShow);
	if(isShow) return ShowHero();
	heroimg->SetPosition(aboveScreen);
	for(const Ref<Object>& part : {up, bottom, right}) part->Hide();
}

void ShopHeroCell::ShowHero()
{
	To(*heroimg, property::Position, heroPlace, 0.3f);
	for(const Ref<Object>& part : {up, bottom, right}) part->Hide();
	// A cell that is not live gets neither timer nor routine. Stopping the old routine keeps two
	// presentations from moving the same parts.
	if(!object.IsLive()) return;
	StopRoutines();
	PlayNext();
	Run([this] { return ShowParts(); });
}

void ShopHeroCell::PlayNext()
{
	constexpr float patience = 10;
	waiting.Stop();
	waiting = After(patience, [this] {
		// Tested when the time is up, since the cell may have gone in the meantime.
		if(object.IsLive() && onHeroCallback) onHeroCallback();
	});
}

// What the hero does for the camp, whom he or she belongs to, the numbers, and the name last.
Routine ShopHeroCell::ShowParts()
{
	functionTypeTxt->object.Hide();
	for(const Ref<Object>& info : infoCanvasGroups) property::Alpha.set(*info, 0);
	for(const Ref<Image>& icon : {heroCampIcon, heroPositioningIcon}) property::Alpha.set(icon->object, 0);
	bottom->Show();
	FadeIn(functionTypeIcon->object, 0.25f);
	GrowFrom(functionTypeIcon->object, 0, 0.25f);
	co_await Seconds(0.2f);
	functionTypeTxt->object.Show();
	GrowFrom(functionTypeTxt->object, 1.2f, 0.25f);
	co_await Seconds(0.1f);
	right->Show();
	for(const Ref<Image>& icon : {heroCampIcon, heroPositioningIcon})
	{
		FadeIn(icon->object, 0.12f);
		co_await Seconds(0.05f);
	}
	for(const Ref<Object>& info : infoCanvasGroups)
	{
		FadeIn(*info, 0.13f);
		GrowFrom(*info, 1.1f, 0.1f);
		co_await Seconds(0.1f);
	}
	co_await Seconds(0.1f);
	up->Show();
	// Rises by 100 and swells from 0.4 to 1.2 within 0.1 s, then drops to 1.1 and settles at 1.
	up->SetPosition(upPlace - vec3(0, 100, 0));
	To(*up, property::Position, upPlace, 0.1f);
	up->SetScale(vec3(0.4f, 0.4f, 1));
	To(*up, property::Scale, vec3(1.2f, 1.2f, 1), 0.1f);
	FadeIn(*up, 0.2f, 0.3f);
	co_await Seconds(0.1f);
	GrowFrom(*up, 1.1f, 0.1f);
}

}
