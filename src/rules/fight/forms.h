#pragma once
#include "host/objects/object.h"

namespace TessaryGame {

// What the rules must know of a fighter's model beside its points and clips.
struct FighterShape
{
	float who = 0; // whose clips are played
	float speed = 2.5f; // units a second
	float radius = .35f; // the room that he takes
};

// What an effect does on the field. Whom it strikes and when is said by the table of effects, how hard by the skill.
struct EffectShape
{
	enum Kind
	{
		Seen, // and nothing else
		EffectHit, // strikes its target
		Colliding, // strikes everybody inside
		PlayBackAddEffect, // sets off others
		AxeEffect, // two axes that swing out and back
		BulletStraightLine, // follows its target
		HalfMonthBullet, // strikes everybody on its way
		LineBullet, // strikes so many on its way
		ParabolaBullet, // flies in an arc
		ChainLightningBullet // a flash between two fighters
	};
	Kind kind = Seen;
	float reach = 0; // strikes who is as near as that
	float length = 0; // and so far ahead, for beams
	float moveSpeed = .25f; // units a frame
	float r = 1; // of the circle that axes fly
	float seconds = 0; // how long an area that strikes again and again stays
	float beginTime = 0; // until a buff acts for the first time
};

// Both stand in the file of the model: <EffectForm kind="Colliding" reach="2.2"/>
struct FighterForm : Component, FighterShape
{
	void Fields(FieldList&) override;
};
struct EffectForm : Component, EffectShape
{
	void Fields(FieldList&) override;
};

}
