"""The Night Range: one hero on an endless meadow, waves of Murks, five weapons that share one level.

All curves stand at the top. The unit of everything is stage 1 with the flare pistol at level 1; a player who keeps up
raises the weapons by LEVELS_PER_STAGE levels from one stage to the next.
"""
import sheet

STAGES = 50
LEVELS_PER_STAGE = 2
MURK_GROWTH = 1.078  # strength of the Murks from stage to stage
WEAPON_GROWTH = 1.036  # attack, defence and hit points of the hero from level to level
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
BANDS = [1, 12, 32, 60]
WEAPONS = {
	1001: {"unlock": (0, 0), "strength": 1.0, "interval": 0.5, "crit": 0.06, "skill": 10001,
		"bullets": [1, 2, 3, 4], "pierce": [2, 2, 3, 3]},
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

# --- skills and effects ------------------------------------------------------------------------------------------

# Moments of an effect
CAST, SHOT, IMPACT, LINE, SPLIT = 1, 2, 3, 7, 8
# Kinds of skills
BLOW, AREA, LOB, HOMING, FAN, CHAIN, THUNDER, BEAMS = 1, 2, 3, 4, 6, 8, 9, 10
ENEMIES, OWN = 1, 2

EFFECTS = {}


def effect(name, hits=None, heals=False, push=False, sound=None):
	"""The id of a fight effect. `hits`: seconds at which it strikes; without it the effect is only seen."""
	id = 7101 + len(EFFECTS)
	EFFECTS[name] = {"ID": id, "EffectName": name, "CheckTime": hits or [0.1], "type": 0 if hits is None else 2 if heals
		else 1, "IsSameCamp": 0 if hits is None else 2 if heals else 1, "IsRepulse": int(push), "Sound": sound or ""}
	return id


def effects(*entries):
	"""The effect columns of a skill, from (moment, effect, place): "gun" and "self" are the sender's, "hit" the target's."""
	places = {"gun": ("gunPoint", 1), "self": ("endPoint", 1), "chest": ("hitPoint", 1), "hit": ("hitPoint", 2),
		"feet": ("endPoint", 2), "there": ("endPoint", 0)}
	return {
		"EffectTime": [moment for moment, _, _ in entries],
		"EffectPointName": [places[place][0] for _, _, place in entries],
		"EffectPath": [id for _, id, _ in entries],
		"EffectPointTargeter": [places[place][1] for _, _, place in entries],
		"EffectDir": [int(place == "gun") for _, _, place in entries],
		"EffectAdd": [2 if moment == CAST or id in BEAM_EFFECTS else 1 for moment, id, _ in entries]}


flash = effect("fx_range_flash")
spark = effect("fx_range_spark")
shock = effect("fx_range_shock", hits=[0.05], sound="zap")
beam = effect("fx_range_sunbeam", hits=[0.1], sound="beam")
lamp_beam = effect("fx_range_lampbeam", hits=[0.1], sound="beam")
BEAM_EFFECTS = [beam, lamp_beam]  # stay with the hero between two shots
burst = effect("fx_range_burst", hits=[0.1], push=True, sound="burst")


def skill(id, kind, entries, distance=10, cooldown=0, factor=1, target=ENEMIES):
	return {"ID": id, "Distance": distance, "Value": [factor], "SkillCD": cooldown, "Type": kind,
		"HitTargetType": target, **effects(*entries)}


def shot(name, sound):
	return [(CAST, flash, "gun"), (SHOT, effect(name, hits=[0], sound=sound), "gun"), (IMPACT, spark, "there")]


sheet.table("GodGunsSkill", [
	# normal attacks of the weapons
	skill(10001, FAN, shot("fx_range_flare", "shot"), distance=9),
	skill(10002, FAN, shot("fx_range_nail", "nail"), distance=8),
	skill(10003, FAN, shot("fx_range_bolt", "bolt"), distance=11),
	skill(10004, CHAIN, [(CAST, flash, "gun"), (LINE, effect("fx_range_arc"), "gun"), (IMPACT, shock, "hit")], distance=9),
	skill(10005, BEAMS, [(SHOT, beam, "gun")], distance=10),
	# talents
	skill(10006, THUNDER, [(IMPACT, effect("fx_range_thunder", hits=[0.15], sound="thunder"), "feet")], cooldown=6),
	skill(10007, LOB, [(SHOT, effect("fx_range_jar"), "gun"), (IMPACT, burst, "there"),
		(SPLIT, effect("fx_range_cracker"), "there")], cooldown=5),
	skill(10008, BEAMS, [(SHOT, lamp_beam, "gun")], cooldown=9),
	skill(10009, BLOW, [(CAST, effect("fx_range_cocoa", hits=[0.2], heals=True), "self")], cooldown=12, target=OWN),
	skill(10010, FAN, [(SHOT, effect("fx_range_crescent", hits=[0], sound="sweep"), "gun")], cooldown=4),
	skill(10011, AREA, [(CAST, effect("fx_range_steam", hits=[0.15], push=True, sound="steam"), "self")], distance=4,
		cooldown=7),
])

# Back on one's feet: nobody can hurt the hero for three seconds.
sheet.table("GodGunsHeroBuff", [{"ID": 100001, "BUFFHitType": 1, "Key": 100001, "Value": [1], "Refresh": 1,
	"ContinueTime": 3, "IntervalTime": 0.5, "Type": 5, "EffectPointName": "endPoint", "EffectPath": "fx_range_halo"}])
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

NORMAL, ELITE, BOSS = 1, 2, 3
MURKS = {
	2001: {"kind": NORMAL, "attack": 12, "hp": 36, "exp": 1, "gold": 6, "score": 4, "high": 1.6},
	2002: {"kind": NORMAL, "attack": 15, "hp": 60, "exp": 2, "gold": 9, "score": 6, "high": 2.2},
	2003: {"kind": NORMAL, "attack": 17, "hp": 42, "exp": 2, "gold": 8, "score": 5, "high": 1.6},
	2004: {"kind": NORMAL, "attack": 13, "hp": 32, "exp": 2, "gold": 8, "score": 5, "high": 2.4},
	2005: {"kind": ELITE, "attack": 26, "hp": 260, "exp": 6, "gold": 30, "score": 20, "high": 3},
	2006: {"kind": BOSS, "attack": 32, "hp": 1000, "exp": 12, "gold": 120, "score": 80, "high": 4},
}
soot = effect("fx_range_soot")
soot_hit = effect("fx_range_soot_hit", hits=[0])


def murk_skill(id, kind=BLOW, entries=(), distance=1.6, factor=1, **more):
	return {"ID": id, "Distance": distance, "Value": [factor], "Type": kind, "HitTargetType": ENEMIES,
		**effects(*entries), **more}


spit = [(SHOT, soot, "chest"), (IMPACT, soot_hit, "hit")]
sheet.table("GodGunsMonsterNormalSkillInfo", [
	murk_skill(id, HOMING, spit, distance=6) if id == 2004 else murk_skill(id, distance=2.4 if id >= 2005 else 1.6)
	for id in MURKS])
sheet.table("GodGunsMonsterBigSkillInfo", [
	murk_skill(2001, factor=1.5, SkillCD=8),
	murk_skill(2002, factor=1.8, SkillCD=9),
	murk_skill(2003, factor=1.5, SkillCD=6),
	murk_skill(2004, HOMING, spit, distance=7, factor=1.6, SkillCD=7),
	murk_skill(2005, AREA, [(CAST, effect("fx_range_stomp", hits=[0.2]), "self")], distance=3, factor=1.6, SkillCD=7),
	murk_skill(2006, AREA, [(CAST, effect("fx_range_toll", hits=[0.3]), "self")], distance=4, factor=1.8, SkillCD=8),
])
sheet.table("GodGunsModelMonsterInfo", [
	{"ID": id, "Name": sheet.text(f"murk.{id}"), "ModelName": f"murk_{id}", "ModelHigh": murk["high"], "AttSp": 1,
		"NormalAttPlaySp": 1, "BigSkillAttPlaySp": 1, "NormalAttSkill": id, "BigSkillID": id, "Attack": murk["attack"],
		"Defense": round(murk["attack"] * 0.15), "HP": murk["hp"], "monsterType": murk["kind"], "AddExp": murk["exp"],
		"GoldDrop": murk["gold"], "ScoreDrop": murk["score"]}
	for id, murk in MURKS.items()])
sheet.add("FightEffect", EFFECTS.values())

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
	strength = grown(1, MURK_GROWTH, stage - 1)
	by_wave = [round(strength * (1 + 0.08 * wave), 3) for wave in range(len(kills))]
	bosses = [2005 if wave < len(kills) - 1 else 2006 for wave in range(len(kills))]
	if stage < 3:
		bosses = [2005]
	elif stage < 8:
		bosses = [0, 2005 if stage < 5 else 2006]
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
