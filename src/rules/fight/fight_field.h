#pragma once
#include "rules/fight/base_animal.h"
#include "rules/fight/fight_effect.h"

namespace TessaryGame {

// Whoever shows a fight hears from here what he cannot see in the fighters themselves.
struct FightWatcher
{
	virtual ~FightWatcher() = default;
	virtual void WasHit(const BaseAnimal&, const HitInfo&) {}
	virtual void WasHealed(const BaseAnimal&, const HitInfo&) {}
	virtual void HasLeft(const BaseAnimal&) {}
	virtual void WasPlaced(const FightEffect&) {}
	virtual void IsOver(const FightEffect&) {}
};

// The fighters of one side. A new one takes the place of the last who left, so the order changes as little as can be.
class Fighters
{
public:
	void Add(std::unique_ptr<BaseAnimal> one);
	std::unique_ptr<BaseAnimal> Remove(const BaseAnimal& one);
	int Count() const { return int(places.size() - freed.size()); }
	BaseAnimal* Find(int animalID) const;

	template<class Do>
	void Each(Do&& action) const // also while they come and go
	{
		for(size_t i = 0; i < places.size(); ++i)
			if(places[i]) action(*places[i]);
	}

private:
	vector<std::unique_ptr<BaseAnimal>> places;
	vector<size_t> freed;
};

// Where a fight takes place, without anything that draws it: fighters, and what their skills have put there. It knows
// no stages, rewards or screens. One step is one frame; effects that fly move by frames, everything else by game time.
class FightField
{
public:
	double now = 0; // game time
	bool isFighting = false; // else nobody decides anything
	FightWatcher* watcher; // never none
	vec2 half{0}; // nobody is pushed farther from the middle; 0: endless
	float apart = 0; // what friends leave free between them, so that one sees who does what
	Fighters heroes, monsters;

	FightField();
	~FightField();
	FightField(const FightField&) = delete;

	void Step(float dt);

	BaseAnimal& Add(std::unique_ptr<BaseAnimal> one);
	void Remove(BaseAnimal& one); // at the end of the frame; what he carries ends with him
	Fighters& SideOf(AnimalType type) { return type == AnimalType::hero ? heroes : monsters; }
	Fighters& Against(AnimalType type) { return type == AnimalType::hero ? monsters : heroes; }
	BaseAnimal* Nearest(const Fighters& side, vec3 place) const; // who can still fight, the first of those as near

	FightEffect& Add(std::unique_ptr<FightEffect> effect);
	void After(double seconds, Action action); // of game time

	void Walk(BaseAnimal& one, vec3 goal, float length) const; // a step, around those who stand in the way
	// Who strikes steps around his target until friends have room beside him.
	void MakeRoom(BaseAnimal& one, vec3 target, float most) const;
	vec3 Inside(vec3 place) const;

private:
	float Room(const BaseAnimal& a, const BaseAnimal& b) const;
	vec3 AroundOthers(const BaseAnimal& one, vec3 goal, vec3 way) const;
	vec3 ApartFromOthers(const BaseAnimal& one, vec3 way, float most) const;
	struct Call
	{
		double time;
		Action action;
	};
	vector<Call> calls;
	vector<std::unique_ptr<FightEffect>> effects;
	vector<std::unique_ptr<BaseAnimal>> gone;
};

}
