#pragma once
#include "rules/fight/fight_effect.h"

namespace TessaryGame {

// Strikes its target at the times of the table.
class EffectHit : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

private:
	size_t isHitCompleteCount = 0;
	double nextTime = 0;
};

// Strikes everybody inside: once in each of its windows of time, or again and again.
class Colliding : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

protected:
	vector<float> hitCheckTime;
	virtual bool Touches(const BaseAnimal& who) const;

private:
	void StepWindow();
	void Meet(BaseAnimal& who);
	size_t window = 0;
	bool isOpen = false;
	double nextTime = 0, lastTime = 0;
	vector<int> hitAnimal; // in this window
};

// Sets off the skill's other effects, one batch at each of its times.
class PlayBackAddEffect : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

private:
	size_t playIndex = 0;
	double nextTime = 0;
};

// Two axes that fly mirrored circles from their owner and back, and strike whom they touch.
class AxeEffect : public Colliding
{
public:
	using Colliding::Colliding;
	void Begin() override;
	void Step() override;
	vec3 LeftAxe() const; // seen from the effect; the right one mirrors it

protected:
	bool Touches(const BaseAnimal& who) const override;

private:
	float angular = 0; // how far they are, in degrees
};

}
