"""The Night Range: one hero on an endless meadow, waves of Murks, five weapons that share one level.

All curves stand at the top. The unit of everything is stage 1 with the flare pistol at level 1. `play_range.py` plays
the stages and the three days of the event.
"""
import sheet
import rows_stages  # the Murks
from rows_skills import (AREA, AT_ENEMY, AT_FRIEND, FAN, HEAL, LIGHTNING, LOB_AT_POINT, NORMAL, US, around, cast,
	effect, effects, flash, impact, placed, shot, struck)

STAGES = 50
MURK_GROWTH = 1.08  # strength of the Murks from stage to stage
WEAPON_GROWTH = 1.036  # attack, defence and hit points of the hero from level to level
EASY_START, EASY_STAGES = 0.7, 6  # the first stages are milder
GOLD_GROWTH = 1.07  # what a Murk and an idle minute bring, from stage to stage
PRICE_GROWTH = 1.085  # gold for the next weapon level
SCORE_GROWTH = 1.045

GOLD_A_MINUTE = 60  # idle income at stage 1
SCORE_A_MINUTE = 6
FIRST_PRICE = 240
WIN_MINUTES = 12  # what the reward of a stage is worth in idle minutes

HERO = {"Attack": 24, "Defense": 5, "Hp": 260}  # flare pistol, level 1

GLINTS, GOLD, COINS, SCORE = 1001, 7001, 7002, 7003
ITEM_MINUTES_GOLD = 8001


def grown(start, growth, steps):
	return start * growth ** steps


# --- weapons -----------------------------------------------------------------------------------------------------

# Shots: seconds between them; "bullets" and "pierce" by the bands of BANDS. A pierce of 1 stops at the first Murk.
BANDS = [1, 12, 30, 48]
WEAPONS = {
	1001: {"unlock": (0, 0), "strength": 1.0, "interval": 0.5, "crit": 0.06, "skill": 10001,
		"bullets": [1, 2, 3, 4], "pierce": [3, 3, 4, 4]},
	1002: {"unlock": (2, 6), "strength": 1.15, "interval": 0.34, "crit": 0.12, "skill": 10002,
		"bullets": [1, 2, 3, 4], "pierce": [1, 2, 2, 2]},
	1003: {"unlock": (3, 12000), "strength": 1.4, "interval": 0.6, "crit": 0.1, "skill": 10003,
		"bullets": [1, 2, 2, 3], "pierce": [4, 4, 6, 8]},
	1004: {"unlock": (1, 480), "strength": 1.5, "interval": 0.5, "crit": 0.1, "skill": 10004,
		"bullets": [3, 4, 5, 7], "pierce": None},
	1005: {"unlock": (4, 0), "strength": 1.8, "interval": 0.45, "crit": 0.15, "skill": 10005,
		"bullets": [1, 2, 3, 4], "pierce": None},
}

sheet.table("GodGunsWeapons", [
	{"ID": id, "Name": sheet.text(f"weapon.{id}"), "Icon": f"weapon_{id}",
		"UnlockType": weapon["unlock"][0], "UnlockVaule": weapon["unlock"][1]}
	for id, weapon in WEAPONS.items()])


def shots(weapon, band):
	"""How many bullets leave at once, and how many Murks each of them hits."""
	kinds = [1] if weapon["pierce"] is None else [1, 2]
	values = [weapon["bullets"][band]] + ([] if weapon["pierce"] is None else [weapon["pierce"][band]])
	return {"SkillType": kinds, "SkillVaule": values}


sheet.table("GodGunsWeaponsInfo", [
	{"ID": id * 100 + band + 1, "WeaponsId": id, "WeaponsLv": level, "MondelIndex": id - 1001,
		"CritRate": round(weapon["crit"] + 0.02 * band, 2), "CritValue": 0.5 + 0.25 * band,
		"AttackSpeed": weapon["interval"], "SkillID": weapon["skill"], **shots(weapon, band)}
	for id, weapon in WEAPONS.items() for band, level in enumerate(BANDS)])

BAND_LEVELS = 10
LAST_BAND = 191  # open-ended


def hero_value(name, level):
	return grown(HERO[name], WEAPON_GROWTH, level - 1)


def weapon_band(number, first):
	last = 0 if first == LAST_BAND else first + BAND_LEVELS - 1
	row = {"Id": number, "WeaponsLv": first, "MaxWeaponsLv": last}
	for name in HERO:
		start = hero_value(name, first)
		row[f"Add{name}"] = max(1, round((hero_value(name, first + BAND_LEVELS) - start) / BAND_LEVELS))
		for id, weapon in WEAPONS.items():
			row[f"Weapons{name}{id - 1000}"] = round(start * weapon["strength"])
	return row


sheet.table("GodGunsWeaponsLevel", [
	weapon_band(number, first) for number, first in enumerate(range(1, LAST_BAND + 1, BAND_LEVELS), 1)])


def price(level):
	return grown(FIRST_PRICE, PRICE_GROWTH, level - 1)


sheet.table("GodGunsWeaponsGold", [
	{"Id": number, "Lv": first, "MaxLv": 0 if first == LAST_BAND else first + BAND_LEVELS - 1,
		"StarGold": round(price(first)), "Add": round((price(first + BAND_LEVELS) - price(first)) / BAND_LEVELS)}
	for number, first in enumerate(range(1, LAST_BAND + 1, BAND_LEVELS), 1)])

# A level in the middle of a fight: quick at first, one every half minute later.
sheet.table("GodGunsHeroExp", [{"ID": level, "Exp": 5 + 4 * (level - 1)} for level in range(1, 20)])

# --- skills ------------------------------------------------------------------------------------------------------

THUNDER, BEAMS = 9, 10
own_effects = len(effects)


def skill(id, type, reach, *entries, wait=0, target=AT_ENEMY):
	return {"ID": id, "Distance": reach, "Value": [1], "SkillCD": wait, "Type": type, "HitTargetType": target,
		**placed(*entries)}


def gun(id, reach, sound):
	"""A weapon that shoots darts: a flash at its mouth, the dart, a spark where it ends."""
	return skill(id, FAN, reach, cast(flame), shot(effect(id, 1, "dart", sound=sound)), impact(spark))


def beam(id, sound):
	"""A ray is kept between two shots, so it hangs on the hero and not on the field."""
	moment, point, effect_id, whose, _, turned = shot(effect(id, 1, "beam", at=(0.1,), sound=sound))
	return moment, point, effect_id, whose, 2, turned


flame, spark = effect(10000, 1, "show"), effect(10000, 2, "show")
sheet.table("GodGunsSkill", [
	gun(10001, 9, "fight_shot"),
	gun(10002, 8, "fight_nail"),
	gun(10003, 11, "fight_bolt"),
	skill(10004, LIGHTNING, 9, cast(flame), flash(effect(10004, 1, "line")),
		struck(effect(10004, 2, "strike", sound="fight_zap"))),
	skill(10005, BEAMS, 10, beam(10005, "fight_beam")),
	# The rest comes with talents.
	skill(10006, THUNDER, 9, (3, "endPoint", effect(10006, 1, "strike", at=(0.15,), sound="fight_zap"), 2, 1, 0),
		wait=6),
	skill(10007, LOB_AT_POINT, 8, shot(effect(10007, 1, "lob")),
		impact(effect(10007, 2, "area", at=(0.1,), push=1, sound="fight_burst")),
		(8, "endPoint", effect(10007, 3, "lob"), 0, 1, 0), wait=5),
	skill(10008, BEAMS, 9, beam(10008, "fight_beam"), wait=9),
	skill(10009, NORMAL, 9, around(effect(10009, 1, "strike", at=(0.2,), does=HEAL, side=US, sound="fight_heal")),
		wait=12, target=AT_FRIEND),
	skill(10010, FAN, 8, shot(effect(10010, 1, "wave", sound="fight_swing")), wait=4),
	skill(10011, AREA, 4, around(effect(10011, 1, "area", at=(0.15,), push=1, sound="fight_steam")), wait=7),
])
sheet.add("FightEffect", effects[own_effects:])

# Back on one's feet: nobody can hurt the hero for three seconds.
sheet.table("GodGunsHeroBuff", [{"ID": 100001, "BUFFHitType": 1, "Key": 100001, "Value": [1], "Refresh": 1,
	"ContinueTime": 3, "IntervalTime": 0.5, "Type": 5, "EffectPointName": "endPoint", "EffectPath": "fx_revived"}])
sheet.table("GodGunsMonsterMonsterBuff", [])

# --- talents -----------------------------------------------------------------------------------------------------

STAT, SKILL, REVIVE = 1, 2, 3


def share(*percents):
	return [[percent / 100] for percent in percents]


def granted(id, *levels):
	"""Levels of a talent that brings a skill: strength and number of shots."""
	return [[factor, id, count] for factor, count in levels]


# Weight, rarity of the card, kind, one entry for each level. Cards show the first number.
TALENTS = {
	1001: (100, 1, STAT, share(15, 30, 50, 75, 100)),  # attack
	1002: (80, 1, STAT, share(30, 60, 100, 150, 200)),  # critical hits
	1003: (60, 1, STAT, share(10, 20, 30)),  # walking
	1004: (90, 1, STAT, share(8, 16, 24, 32, 40)),  # time between shots
	1005: (50, 2, SKILL, granted(10009, (0.06, 1), (0.1, 1), (0.15, 1))),  # hot cocoa heals
	1006: (12, 3, REVIVE, [[1]]),
	1007: (40, 3, STAT, [[3], [6], [10]]),  # weapon levels
	1008: (60, 2, SKILL, granted(10006, (3, 3), (4, 5), (5, 7))),
	1009: (60, 2, SKILL, granted(10007, (3, 0), (4, 2), (5, 4))),
	1010: (45, 3, SKILL, granted(10008, (2, 2), (3, 3), (4, 4))),
	1011: (60, 2, SKILL, granted(10010, (2, 2), (3, 3), (4, 5))),
	1012: (60, 2, SKILL, granted(10011, (2, 1), (3, 1), (5, 1))),
}
sheet.table("Talent", [
	{"ID": id, "Name": sheet.text(f"talent.{id}"), "Introduction": sheet.text(f"talent.{id}.text"), "Weight": weight,
		"Rare": rarity, "MaxLv": len(levels), "Icon": f"talent_{id}", "Type": kind}
	for id, (weight, rarity, kind, levels) in TALENTS.items()])
sheet.table("TalentUP", [
	{"ID": id * 100 + level, "Value": values}
	for id, (_, _, _, levels) in TALENTS.items() for level, values in enumerate(levels, 1)])

# --- Murks -------------------------------------------------------------------------------------------------------

# They fight as on the stages, but are weaker and many. One bite of the first one takes about a twentieth of the hero.
MURKS = {
	2001: {"Attack": 10, "HP": 34, "AddExp": 1, "GoldDrop": 6, "ScoreDrop": 4},
	2002: {"Attack": 13, "HP": 56, "AddExp": 2, "GoldDrop": 9, "ScoreDrop": 6},
	2003: {"Attack": 15, "HP": 40, "AddExp": 2, "GoldDrop": 8, "ScoreDrop": 5},
	2004: {"Attack": 11, "HP": 30, "AddExp": 2, "GoldDrop": 8, "ScoreDrop": 5},
	2005: {"Attack": 22, "HP": 240, "AddExp": 6, "GoldDrop": 30, "ScoreDrop": 20},
	2006: {"Attack": 28, "HP": 900, "AddExp": 12, "GoldDrop": 120, "ScoreDrop": 80},
}
DEFENCE_SHARE = 0.15
# Only the death of a boss ends its wave, so the Gloomhorns that lead one are Murks of their own.
BELLCAP, LEADER = 2006, 2105
LEADERS = {LEADER: (2005, {"HP": 480, "GoldDrop": 60, "ScoreDrop": 40, "monsterType": 3})}


def murk(row, more):
	values = MURKS[row["ID"]] | more
	return row | values | {"Defense": round(values["Attack"] * DEFENCE_SHARE)}


models = {row["ID"]: row for row in sheet.tables["ModelMonsterInfo"]}
sheet.table("GodGunsModelMonsterInfo", [murk(row, {}) for row in models.values()]
	+ [murk(models[model], more | {"ID": id}) for id, (model, more) in LEADERS.items()])
attacks = {row["ID"]: row for row in sheet.tables["MonsterNormalSkillInfo"]}
sheet.table("GodGunsMonsterNormalSkillInfo", attacks.values())


def big_skill(row):
	"""The stage skill without what only works there: several darts at once, and what stuns or frightens."""
	row = {column: value for column, value in row.items() if column != "Count"} | {"Buff": []}
	return row | attacks[row["ID"]] | {"Value": [1.5]} if row["Type"] == FAN else row


sheet.table("GodGunsMonsterBigSkillInfo", [big_skill(row) for row in sheet.tables["MonsterBigSkillInfo"]])

# --- stages ------------------------------------------------------------------------------------------------------

# The Murks of a wave, by the first stage that has them.
PACKS = [(1, "2001"), (3, "2001|2001|2002"), (6, "2001|2002|2003"), (10, "2001|2002|2004"), (14, "2001|2002|2003|2004"),
	(18, "2001|2002|2002|2003|2003|2004|2004|2005")]
TILES = [[f"meadow_{(place + turn) % 9}" for place in range(9)] for turn in range(9)]


def waves(stage):
	"""Kills asked for in each wave: one short wave at first, three long ones later."""
	first = 14 + stage // 2
	count = 1 if stage < 3 else 2 if stage < 8 else 3
	return [round(first * (1 + 0.5 * wave)) for wave in range(count)]


def pack(stage, wave):
	return [murks for first, murks in PACKS if first <= stage + 2 * wave][-1]


def stage_row(stage):
	kills = waves(stage)
	strength = grown(1, MURK_GROWTH, stage - 1) * min(1, EASY_START + (1 - EASY_START) * stage / EASY_STAGES)
	by_wave = [round(strength * (1 + 0.08 * wave), 3) for wave in range(len(kills))]
	bosses = [LEADER] * (len(kills) - 1) + [BELLCAP]
	if stage < 3:
		bosses = [LEADER]
	elif stage < 8:
		bosses = [0, LEADER if stage < 5 else BELLCAP]
	gold, score = grown(GOLD_A_MINUTE, GOLD_GROWTH, stage - 1), grown(SCORE_A_MINUTE, SCORE_GROWTH, stage - 1)
	rewards = {GOLD: round(gold * WIN_MINUTES), SCORE: round(score * WIN_MINUTES)}
	if stage % 2 == 0:
		rewards[COINS] = 5
	if stage % 5 == 0:
		rewards[GLINTS] = 20
	return {"ID": 1000 + stage, "Level": stage, "SceneName": TILES[stage % 9], "LevelReward": list(rewards),
		"LevelCount": list(rewards.values()), "MonsterConfiguration": [pack(stage, wave) for wave in range(len(kills))],
		"SkillMonsterCount": kills, "BOSS": bosses, "MonsterModulus": by_wave, "EliteModulus": by_wave,
		"BossModulus": by_wave, "GoldDrop": round(grown(1, GOLD_GROWTH, stage - 1), 3),
		"ScoreDrop": round(grown(1, SCORE_GROWTH, stage - 1), 3), "OffineGold": round(gold, 1),
		"OffineScore": round(score, 1)}


sheet.table("GodGunsCheckPoint", [stage_row(stage) for stage in range(1, STAGES + 1)])
