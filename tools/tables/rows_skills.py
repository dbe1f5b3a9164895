"""What heroes and Murks do in a fight: their attacks, big skills, buffs, and the effects these put on the field.

A skill lists its effects in order. Each effect is one template of the fight scene and does one thing:
	show     is only seen
	strike   hits the target at its times
	area     hits everybody inside at its times, or again and again with `loop`
	bullet   follows the target; what it sets off comes as `impact`
	dart     flies straight through the field
	wave     does so as well, and hits everybody on its way
	beam     a ray that stays with its owner and hits everybody in it
	lob      flies in an arc; what it sets off comes as `impact`
	axes     two axes that circle their owner and hit what they touch
	line     a flash from the owner to the target
"""
from sheet import table, text
from rows_heroes import GUARDIAN, STRIKER, HEROES, ROLES

DAMAGE, HEAL = 1, 2
THEM, US = 1, 2  # whom an area reaches, seen from its owner
NORMAL, AREA, LOB_AT_POINT, HOMING, LOB_AT_TARGET, FAN, LIGHTNING = 1, 2, 3, 4, 5, 6, 8
AT_ENEMY, AT_FRIEND, AT_SELF = 1, 2, 3

SKILL_LEVELS = [1, 15, 25]  # hero levels at which the big skill gets better
SKILL_GROWTH = [1, 1.25, 1.5]

effects = []  # rows of FightEffect
kinds = {}  # name of an effect -> what it does, for those who build the templates


def effect(unit, number, kind, at=(0.05,), does=DAMAGE, side=THEM, loop=0, push=0, sound=None):
	"""Adds an effect of a hero or Murk and returns its id."""
	id, name = unit * 100 + number, f"fx_{unit}_{number}"
	kinds[name] = kind
	row = dict(ID=id, EffectName=name, Loop=loop, CheckTime=list(at), IsRepulse=push)
	if kind in ("strike", "area", "axes", "dart", "wave", "beam"):
		row.update(type=does, IsSameCamp=side)
	if sound:
		row.update(Sound=sound)
	effects.append(row)
	return id


# Where an effect goes: moment, point, whose point (0 own place, 1 owner, 2 target), parent (1 field, 2 owner), turned.
def cast(id, point="firePoint"):
	return 1, point, id, 1, 1, 1


def around(id):
	return 1, "endPoint", id, 1, 2, 1


def on_target(id, point="hitPoint"):
	return 1, point, id, 2, 1, 0


def shot(id, point="firePoint"):
	return 2, point, id, 1, 1, 1


def impact(id):
	return 3, "hitPoint", id, 0, 1, 0


def struck(id):
	return 3, "hitPoint", id, 2, 1, 0


def flash(id):
	return 7, "firePoint", id, 1, 1, 0


def placed(*entries):
	names = ("EffectTime", "EffectPointName", "EffectPath", "EffectPointTargeter", "EffectAdd", "EffectDir")
	return {name: [entry[i] for entry in entries] for i, name in enumerate(names)}


def near_attack(unit, sound="fight_hit"):
	return dict(Type=NORMAL, HitTargetType=AT_ENEMY, **placed(on_target(effect(unit, 1, "strike", sound=sound))))


def far_attack(unit, sound="fight_shot"):
	return dict(Type=HOMING, HitTargetType=AT_ENEMY,
		**placed(shot(effect(unit, 1, "bullet", sound=sound)), impact(effect(unit, 2, "strike"))))


def big(id, name, type, reach, wait, value, *entries, target=AT_ENEMY, buffs=()):
	"""A hero's big skill; `value` is the share of the attack at its first level."""
	return dict(ID=id, Distance=reach, Name=text(f"skill.{name}"), Des=text(f"skill.{name}.text"), Buff=list(buffs),
		Value=grown(value), UnlockHeroLv=SKILL_LEVELS, SkillCD=wait, Type=type, HitTargetType=target,
		**placed(*entries))


def grown(value):
	return [round(value * growth, 4) for growth in SKILL_GROWTH]


def buff(id, type, whom, seconds, value=(0,), every=1, point="endPoint", effect=""):
	return dict(ID=id, BUFFHitType=whom, Key=id, Value=list(value), Refresh=1, ContinueTime=seconds, IntervalTime=every,
		Type=type, EffectPointName=point, EffectPath=effect)


BURN, MEND, SHIELD, STUN, FEAR = 1, 2, 3, 4, 6
ALL_FRIENDS, STRUCK_ENEMY = 3, 5

table("HeroNormalSkillInfo", [
	dict(ID=id, Distance=ROLES[role]["reach"], Value=[1],
		**(near_attack(id) if role in (GUARDIAN, STRIKER) else far_attack(id)))
	for id, _, _, _, role, _, _ in HEROES])

table("HeroBigSkillInfo", [
	big(1001, 1001, LOB_AT_POINT, 8, 8, 2.4,
		shot(effect(1001, 3, "lob", sound="fight_shot")), impact(effect(1001, 4, "area", sound="fight_burst"))),
	big(1002, 1002, AREA, 2.5, 12, 0.8, around(effect(1002, 3, "axes", sound="fight_swing"))),
	big(1003, 1003, LOB_AT_POINT, 5, 14, 0.4,
		shot(effect(1003, 3, "lob")), impact(effect(1003, 4, "area", at=(0.5,), loop=1, sound="fight_fire"))),
	big(1004, 1004, HOMING, 8, 12, 1.6,
		shot(effect(1004, 3, "bullet", sound="fight_shot")), shot(1004 * 100 + 3, "hitPoint"),
		shot(1004 * 100 + 3, "topPoint"), impact(effect(1004, 4, "strike"))),
	big(1005, 1005, AREA, 9, 15, 1.2, around(effect(1005, 3, "show", sound="fight_heal")), target=AT_SELF,
		buffs=[1005]),
	big(1006, 1006, AREA, 9, 16, 2, around(effect(1006, 3, "show", sound="fight_shield")), target=AT_SELF,
		buffs=[1006]),
	big(1007, 1007, LOB_AT_TARGET, 6, 14, 3.2,
		shot(effect(1007, 3, "lob")), impact(effect(1007, 4, "strike", sound="fight_burst")), buffs=[1007]),
	big(1008, 1008, AREA, 8, 14, 0.6,
		on_target(effect(1008, 3, "area", at=(0.3,) * 5, sound="fight_rain"), "endPoint")),
	big(1009, 1009, LOB_AT_POINT, 5, 14, 1.6,
		shot(effect(1009, 3, "lob")), impact(effect(1009, 4, "area", sound="fight_fire")), buffs=[1009]),
	big(1010, 1010, AREA, 2.5, 12, 0.8, around(effect(1010, 3, "area", at=(0.15,) * 4, sound="fight_swing"))),
	big(1011, 1011, AREA, 6, 14, 1.6,
		around(effect(1011, 3, "area", sound="fight_heal")), around(effect(1011, 4, "area", does=HEAL, side=US))),
	big(1012, 1012, AREA, 2, 13, 3.2, around(effect(1012, 3, "area", at=(0.1,), push=1, sound="fight_burst"))),
	big(1013, 1013, HOMING, 8, 12, 1.4,
		shot(effect(1013, 3, "bullet", sound="fight_shot")), shot(1013 * 100 + 3, "hitPoint"),
		shot(1013 * 100 + 3, "topPoint"), impact(effect(1013, 4, "strike"))),
	big(1014, 1014, LIGHTNING, 8, 14, 1.6, cast(effect(1014, 3, "show", sound="fight_zap")),
		flash(effect(1014, 4, "line")), struck(effect(1014, 5, "strike", at=(0.03, 0.03, 0.03)))),
	big(1015, 1015, AREA, 2.5, 12, 1.2, around(effect(1015, 3, "area", at=(0.25,) * 3, sound="fight_swing"))),
	big(1016, 1016, AREA, 7, 18, 2.4, around(effect(1016, 3, "area", does=HEAL, side=US, sound="fight_heal")),
		around(effect(1016, 4, "area", at=(0.2,))), buffs=[1016]),
])

table("HeroBuff", [
	buff(1005, MEND, ALL_FRIENDS, 3.5, grown(1.2), effect="fx_1005_4"),
	buff(1006, SHIELD, ALL_FRIENDS, 8, grown(2)),
	buff(1007, STUN, STRUCK_ENEMY, 2, [1, 1, 1], point="topPoint", effect="fx_stun"),
	buff(1009, BURN, STRUCK_ENEMY, 2.5, grown(0.8), point="hitPoint", effect="fx_1009_5"),
	buff(1016, FEAR, STRUCK_ENEMY, 3, [1, 1, 1], point="topPoint", effect="fx_fear"),
])


def murk_skill(id, reach, value, attack):
	return dict(ID=id, Distance=reach, Value=[value], **attack)


def murk_big(id, type, reach, wait, value, *entries, count=0, buffs=()):
	return dict(ID=id, Distance=reach, SkillCD=wait, Buff=list(buffs), Value=[value], Type=type, HitTargetType=AT_ENEMY,
		Count=count, **placed(*entries))


table("MonsterNormalSkillInfo", [
	murk_skill(2001, 1.5, 1, near_attack(2001)),
	murk_skill(2002, 1.6, 1, near_attack(2002)),
	murk_skill(2003, 1.6, 1, near_attack(2003)),
	murk_skill(2004, 6, 1, far_attack(2004)),
	murk_skill(2005, 2, 1, near_attack(2005)),
	murk_skill(2006, 2.2, 1, near_attack(2006, "fight_bell")),
])

table("MonsterBigSkillInfo", [
	murk_big(2001, NORMAL, 1.5, 12, 1.5, on_target(effect(2001, 3, "strike", sound="fight_hit"))),
	murk_big(2002, LOB_AT_TARGET, 5, 12, 1.6,
		shot(effect(2002, 3, "lob")), impact(effect(2002, 4, "strike", sound="fight_hit"))),
	murk_big(2003, NORMAL, 1.6, 10, 1, on_target(effect(2003, 3, "strike", at=(0.1, 0.15), sound="fight_hit"))),
	murk_big(2004, FAN, 6, 12, 1, shot(effect(2004, 3, "dart", sound="fight_shot")), count=3),
	murk_big(2005, AREA, 2.2, 12, 1.6, around(effect(2005, 3, "area", push=1, sound="fight_burst")), buffs=[2005]),
	murk_big(2006, AREA, 3.5, 14, 1.4, around(effect(2006, 3, "area", at=(0.3, 0.6), sound="fight_bell")),
		buffs=[2006]),
])

table("MonsterBuff", [
	buff(2005, STUN, STRUCK_ENEMY, 1, point="topPoint", effect="fx_stun"),
	buff(2006, FEAR, STRUCK_ENEMY, 2, point="topPoint", effect="fx_fear"),
])

table("FightEffect", sorted(effects, key=lambda row: row["ID"]))
