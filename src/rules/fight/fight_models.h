#pragma once
#include "engine/base.h"
#include "rules/fight/animal_states.h"
#include "rules/fight/forms.h"

namespace TessaryGame {

// What the rules know of a fighter's model: how he walks, from where he shoots, and when his blows land.
class FighterModel : public FighterShape
{
public:
	enum Moment
	{
		AttackHit,
		AttackGap, // a big skill may break in here
		AttackComplete,
		DeadComplete
	};
	struct Act // a clip, at its own speed
	{
		float length = 1; // seconds
		vector<std::pair<float, Moment>> moments;
	};

	vec3 Point(string_view name) const; // seen from the fighter; "endPoint" is his own place
	const Act& ActOf(AnimalActionStateType action) const { return acts[size_t(action)]; }

	static const FighterModel& Of(const string& name); // read once

private:
	explicit FighterModel(const string& name);
	vector<std::pair<string, vec3>> points;
	array<Act, size_t(AnimalActionStateType::moveAttack) + 1> acts;
};

// An effect: its row in the table, and what its model's file says.
struct EffectInfo : EffectShape
{
	int id = 0; // 0: there is no such effect
	string name;
	int type = 0; // 2: it heals
	int isSameCamp = 0; // 1 strikes the other side, 2 the own one
	bool loop = false, isRepulse = false;
	vector<float> checkTime;
	string sound;

	static EffectInfo Of(int id);
	static EffectShape ShapeOf(const string& name); // read once
};

}
