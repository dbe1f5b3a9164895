#pragma once
// Spare: nothing in the game uses these yet. A panel's file only has to name them.
#include "engine/base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Shrinks while it is pressed.
class UIBtnScaleEffect : public Component
{
public:
	void Pressed(const Touch&) override;
	void Released(const Touch&) override;
	void Hidden() override { object.SetScale(vec3(1)); }
	void Fields(FieldList&) override;

private:
	Routine ChangeScaleCoroutine(float begin, float end, float duration);
	float _Scale = 0.85f, _DownDuration = 0.2f, _UpDuration = 0.15f;
};

// Plays an effect some time after it is shown.
class ParticlePlayCom : public Component
{
public:
	void Shown() override;
	void Fields(FieldList&) override;

private:
	float palyTime = 0;
	Ref<Particles> particle;
};

// Keeps an effect's size in step with the UI on narrow and wide screens.
class EffectScale : public Component
{
public:
	void Created() override;
	void Fields(FieldList&) override;

private:
	float setScaleWidth = 1, setScaleHeight = 1;
	bool isChangeChild = false;
};

// Spins about the world's upright.
class Rotate : public Component
{
public:
	void Started() override { angle = object.WorldAngles(); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	vec3 angle{0};
};

// Tells when its element has taken another size.
class CustomContentSizeFitter : public Component
{
public:
	Action extraFunc;

	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	vec2 size{0};
};

// Writes its text in capitals.
class TextToUpper : public Component
{
public:
	void Shown() override;
	void Fields(FieldList&) override;
};

// Closes a bubble when the player presses anywhere beside it.
class ChcekClickUI : public Component
{
public:
	void Created() override;
	void Fields(FieldList&) override;

private:
	void CheckClick(const Touch& touch);
	Ref<Object> targetObj;
};

}
