/*
 * Draws what appears over and around fighters: health bars, rising numbers, effects at moments of
 * a clip and the signs of big skills. A bar hides only when it is full and without shields, which
 * OnHide tests once the wait is over. A number looks among its siblings for a free spot, then
 * rises and discards itself. The sign of a skill stays hidden until it is played and hides again
 * when its clip ends.
 */
#include "fight/fight_marks.h"
#include "engine/assets/asset_manager.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(UIFightHP, heroHP, monsterHP, hpTransform, heroHPImage, monsterImage, shieldsHP, shieldsIcon)
HOST_COMPONENT(FightHitText, txtObj, txt)
HOST_COMPONENT(AnimalEventEffect, particleSystems1, particleSystems2, particleSystems3)
HOST_COMPONENT(FightSkillEffect, skillImg, effect, anim)

// --- Health -----------------------------------------------------------------------

void UIFightHP::Init(AnimalType typeValue, double high)
{
	// A hide that is still waiting from earlier use must not reach the new fighter.
	StopTimers();
	type = typeValue;
	heroHP->Show(type == AnimalType::hero);
	monsterHP->Show(type == AnimalType::monster);
	for(const Ref<Object>& sign : {shieldsHP, shieldsIcon}) sign->Hide();
	Bar().fill = 1;
	hpTransform->SetPosition({0, high, 0});
	OnHide();
}

void UIFightHP::SetHP(float num)
{
	Bar().fill = num;
	if(num >= 1) return HideLater();
	// At zero a hero keeps his empty bar, while that of a monster goes at once.
	object.Show(num > 0 || type == AnimalType::hero); // a fallen Murk needs none
}

void UIFightHP::SetShields(bool active)
{
	for(const Ref<Object>& sign : {shieldsHP, shieldsIcon}) sign->Show(active);
	if(!active) return HideLater();
	object.Show();
}

// A blow or a new shield may come during the wait. That is why OnHide tests again instead of
// simply hiding.
void UIFightHP::HideLater()
{
	After(3, [this] { OnHide(); });
}

void UIFightHP::OnHide()
{
	if(Bar().fill >= 1 && !shieldsHP->IsShown()) object.Hide();
}

// --- Numbers ----------------------------------------------------------------------

static constexpr float row = 38; // of numbers above each other

void FightHitText::SetTxt(const string& tx, vec4 colour)
{
	txt->Set(tx);
	txt->colour = colour;
	txtObj->SetPosition(vec3(0));
	index = 0;
}

// Call SetTxt first: the search compares the widths of the texts and how far they have risen.
void FightHitText::RiseFrom(vec2 place)
{
	constexpr int rows = 6;
	object.SetPosition(vec3(place, 0));
	const auto isCovered = [this](Object* other) {
		const FightHitText* const number = other == &object || !other->IsShown() ? nullptr : other->Get<FightHitText>();
		return number && number->Covers(*this);
	};
	// Goes up by 38 at a time, at most 6 times or 228 in all. If that is still covered, the
	// numbers overlap.
	for(int i = 0; i < rows && std::ranges::any_of(object.Parent()->Children(), isCovered); ++i)
		object.SetPosition(object.Position() + vec3(0, row, 0));
}

bool FightHitText::Covers(const FightHitText& other) const
{
	// The rise is part of the place, so a number that has already moved away leaves its spot free.
	// Texts 60 and 40 wide collide when their middles are less than 50 apart.
	const vec3 way = object.Position() + txtObj->Position() - other.object.Position() - other.txtObj->Position();
	return std::abs(way.y) < row && std::abs(way.x) < (txt->Wanted().x + other.txt->Wanted().x) / 2;
}

// Gone before the next blow lands: a fight has many of them.
void FightHitText::Frame(float)
{
	constexpr int frames = 42, fading = 14;
	if(++index > frames) return Discard(object);
	txtObj->SetPosition({0, 2 * index, 0});
	// Full until frame 28, half at frame 35 and gone at 42, when the number has risen by 84.
	txt->colour.a = std::min(float(frames - index) / fading, 1.f);
}

// --- Moments of a clip ------------------------------------------------------------

void AnimalEventEffect::Play(const string& event)
{
	const auto& list = event == "PlayEffect1" ? particleSystems1
	    : event == "PlayEffect2"              ? particleSystems2
	                                          : particleSystems3;
	// The third list is also the fallback above, so this test keeps other events of a clip from
	// playing it.
	if(event.starts_with("PlayEffect"))
		for(const Ref<Particles>& particles : list) particles->Play();
}

// --- Big skills -------------------------------------------------------------------

void FightSkillEffect::Init(int skillID)
{
	skillImg->picture = AssetManager::Instance().LoadTexture("herocard", "skill" + std::to_string(skillID));
	object.Hide();
}

void FightSkillEffect::PlaySkill()
{
	object.Show();
	anim->Play({}, Loop::Once, [this] { object.Hide(); });
	effect->Play();
}

}
