#pragma once
#include "engine/base.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"
#include "rules/fight/animal_states.h"

namespace TessaryGame {

// The health bar over a fighter. It hides some time after he is whole again.
class UIFightHP : public Component
{
public:
	void Init(AnimalType typeValue, double high);
	void SetHP(float num); // the part that is left
	void SetShields(bool active);
	void Fields(FieldList&) override;

private:
	Image& Bar() const { return type == AnimalType::hero ? *heroHPImage : *monsterImage; }
	void HideLater();
	void OnHide();
	AnimalType type = AnimalType::hero;
	Ref<Object> heroHP, monsterHP, hpTransform, shieldsHP, shieldsIcon;
	Ref<Image> heroHPImage, monsterImage;
};

// A number that rises from whoever was hit or healed.
class FightHitText : public Component
{
public:
	void SetTxt(const string& tx, vec4 colour);
	void RiseFrom(vec2 place); // or from above the numbers that rise there already
	void Change(const string& tx) { txt->Set(tx); } // while it rises
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	bool Covers(const FightHitText& other) const;
	Ref<Object> txtObj;
	Ref<Text> txt;
	int index = 0; // frames that it has been seen
};

// What a fighter's model shows at marked moments of its clips: dust where he steps in, lands or falls.
class AnimalEventEffect : public Component
{
public:
	void Play(const string& event); // "PlayEffect1" to "PlayEffect3"
	void Fields(FieldList&) override;

private:
	vector<Ref<Particles>> particleSystems1, particleSystems2, particleSystems3;
};

// The sign of a hero's big skill, which pops up over him when he uses it.
class FightSkillEffect : public Component
{
public:
	void Init(int skillID);
	void PlaySkill();
	void Fields(FieldList&) override;

private:
	Ref<Image> skillImg;
	Ref<Particles> effect;
	Ref<Clips> anim;
};

}
