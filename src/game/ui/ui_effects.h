#pragma once
#include "engine/base.h"
#include "engine/panels/button_click.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Effects that a panel has ready, hidden. Showing one begins it.
void PlayAgain(Object& effect);
void PlayThrough(Object& effect, const ButtonClick& button); // one that is held waits until it is over
void PlayAt(Object& effect, const Object& place); // on the middle of that element

// Goes to and fro between two places, sizes or degrees of visibility, as long as the owner lives.
template<class Value>
Tween Swing(Component& owner, Object& thing, const Property<Value>& what, Value there, Value back, float seconds)
{
	const auto to = [&](Value value) { return To(thing, what, value, seconds).Eased(Ease::Linear); };
	return Sequence(owner).Then(to(there)).Then(to(back)).Repeat(Forever);
}

// A glow that comes and goes once, then hides itself.
class ImageGlow : public Component
{
public:
	void OnInit(int index); // the glow of that star
	void OnInit() { PlayGlow(); }
	void Created() override { glod = object.Find<Image>(); }
	void Fields(FieldList&) override;

private:
	void PlayGlow(); // one that is under way goes on
	Ref<Image> glod;
	Tween glow;
};

enum class ParticlePoolType
{
	UI,
	Scene,
	Fight
};

// When its particles are gone, the effect calls back or returns to its pool.
class ParticleStoppedCom : public Component
{
public:
	void SetCallAction(Action action) { callbackAction = std::move(action); }
	void Created() override;
	void Fields(FieldList&) override;

private:
	void Stopped();
	ParticlePoolType type = ParticlePoolType::UI;
	Ref<Object> DespawnTransform;
	Action callbackAction;
};

// A bar that moves to its goal by a fixed step a frame.
class ImageFill : public Component
{
public:
	float fillAmount = 0, addfillAmount = 0.02f;
	bool isImageRun = true;

	void Created() override { image = object.Get<Image>(); }
	void Frame(float) override { FillUpdate(); }
	void Fields(FieldList&) override;

private:
	void FillUpdate();
	Ref<Image> image;
};

// Spins on the screen, clockwise.
class UIRotate : public Component
{
public:
	void Frame(float dt) override { object.TurnBy({0, 0, 1}, -125 * dt); }
	void Fields(FieldList&) override;
};

}
