#pragma once
#include "rules/fight/fight_effect.h"
#include "rules/fight/skill_data.h"

namespace TessaryGame {

// Follows its target, and flies on to where it saw him first when he falls.
class BulletStraightLine : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

private:
	vec3 hitPoint{0};
};

// Flies to a point and strikes every enemy on its way.
class HalfMonthBullet : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

protected:
	void Burst();
	virtual void HasStruck() {}

private:
	vec3 hitPoint{0};
	vector<int> hitAnimal;
};

// The same, until it has struck its number.
class LineBullet : public HalfMonthBullet
{
public:
	using HalfMonthBullet::HalfMonthBullet;
	void Begin() override;

protected:
	void HasStruck() override;

private:
	int hitCount = 0;
};

// Flies in an arc to a point or to its target, and may burst into smaller ones.
class ParabolaBullet : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Begin() override;
	void Step() override;

private:
	void Compute(vec3 end);
	void Land();
	void Burst();
	vec3 beginPoint{0}, endPoint{0};
	float height = 0, moveTime = 0;
	int count = 0; // pieces that it bursts into
};

// A flash from fighter to fighter that leaps on to others.
class ChainLightningBullet : public FightEffect
{
public:
	using FightEffect::FightEffect;
	void Step() override;

	struct Chain
	{
		int leaps = 0; // that are left
		vector<int> hitAnimal;
	};
	// Between the point of one and the next one's middle.
	static void CreateLine(SkillBase& skill, const SkillEffect& line, BaseAnimal& from, const string& fromPoint,
	    BaseAnimal& to, std::shared_ptr<Chain> chain);

private:
	Ref<BaseAnimal> from;
	string fromPoint;
	const SkillEffect* line = nullptr;
	std::shared_ptr<Chain> chain;
	Ref<FightEffect> strike;
	int playCount = 0;
};

}
