"""Heroes, skills and stages: what the code takes for granted, and whether the first fights can be won."""
from fights import Fight, keyed

LEVELS, STARS, STAGES = 180, 15, 500
KITCHEN, TOWER = 4, 15
FRAME = 1 / 60


def heroes(tables):
	levels = {row["HeroIDLevel"] for row in tables["HeroLevel"]}
	stars = {row["HeroIDStar"]: row for row in tables["HeroStar"]}
	cards = [hero["Card"] for hero in tables["HeroInfo"]]
	for hero in tables["HeroInfo"]:
		id = hero["ID"]
		place = f"HeroInfo row {id}"
		if cards.count(hero["Card"]) > 1:
			yield f"{place}: shares the card {hero['Card']} with another hero"
		if not all(id * 1000 + level in levels for level in range(1, LEVELS + 1)):
			yield f"{place}: lacks a level up to {LEVELS}"
		if not all(id * 1000 + star in stars for star in range(1, STARS + 1)):
			yield f"{place}: lacks a star up to {STARS}"
		elif stars[id * 1000 + 1]["LevelCap"] < 5:
			yield f"{place}: cannot reach level 5 with one star, which the tutorial asks for"
	opened = {hero["ID"]: hero["OpenChapter"] for hero in tables["HeroInfo"]}
	for quality in (3, 4):
		if not any(hero["Quality"] == quality and hero["OpenChapter"] == 1 for hero in tables["HeroInfo"]):
			yield f"HeroInfo: boxes of chapter 1 draw a hero of quality {quality}, and none is open"
	if opened[1004] != 3:
		yield "HeroInfo row 1004: opens in another chapter than 3"
	if sum(row["exp"] for row in tables["HeroLevelExp"][:4]) > 2000:
		yield "HeroLevelExp: the first four levels cost more than the 2000 courage of the tutorial"


def leaders(tables):
	"""The cook's level decides what a meal restores, the keeper of the tower leads talks; both have no other function."""
	functions = {hero["ID"]: hero["FunctionType"] for hero in tables["HeroInfo"]}
	for chapter in range(1, 6):
		for building in tables.get(f"BuildChapter_{chapter}", []):
			hero = building.get("HeroId", 0)
			if building["BuildType"] in (KITCHEN, TOWER) and hero and functions[hero] != 4:
				yield f"HeroInfo row {hero}: cooks or keeps the tower in chapter {chapter}, so has function 4"
			if building["BuildType"] == KITCHEN and hero:
				for row in tables["HeroLevel"]:
					level = row["HeroIDLevel"] - hero * 1000
					restored = 20 if level < 15 else 25 if level < 25 else 30
					if 0 < level <= LEVELS and row["FunctionAddition"] != restored:
						yield f"HeroLevel row {row['HeroIDLevel']}: a meal of this cook restores {restored}"


def hero_skills(tables):
	buffs = {buff["ID"]: buff for buff in tables["HeroBuff"]}
	for skill in tables["HeroBigSkillInfo"]:
		place, count = f"HeroBigSkillInfo row {skill['ID']}", len(skill["UnlockHeroLv"])
		if skill["UnlockHeroLv"] != [1, 15, 25]:
			yield f"{place}: skill levels open at hero levels 1, 15 and 25"
		if len(skill["Value"]) != count or any(len(buffs[id]["Value"]) != count for id in skill["Buff"]):
			yield f"{place}: it and its buffs need one value for each skill level"
		if any(int(value * 100) != round(value * 100) for value in skill["Value"]):
			yield f"{place}: the panel would show a percentage one too low"


def effects_of_skills(tables):
	effects = {effect["ID"]: effect for effect in tables["FightEffect"]}
	buffs = {"Hero": {buff["ID"]: buff for buff in tables["HeroBuff"]},
		"Monster": {buff["ID"]: buff for buff in tables["MonsterBuff"]}}
	allowed = {"Hero": {1, 2, 3, 4, 5, 8}, "Monster": {1, 2, 3, 4, 5, 6, 8}}
	for side in allowed:
		for skill in tables[f"{side}NormalSkillInfo"] + tables[f"{side}BigSkillInfo"]:
			place, kind = f"{side} skill {skill['ID']}", skill["Type"]
			if kind not in allowed[side]:
				yield f"{place}: kind {kind} works in the shooter mode only"
			for moment, id in zip(skill["EffectTime"], skill["EffectPath"]):
				effect = effects.get(id, {})
				if not effect.get("CheckTime"):
					yield f"{place}: effect {id} needs the times at which it acts"
				elif kind == 8 and moment == 3 and sum(effect["CheckTime"]) > 10 * FRAME:
					yield f"{place}: the strike {id} comes after the flash has gone"
				if kind == 6 and moment == 2 and effect.get("type") == 2:
					yield f"{place}: bullets that fly straight cannot heal"
			if kind == 8 and 3 not in skill["EffectTime"]:
				yield f"{place}: lightning needs a strike"
			for id in skill.get("Buff", []):
				if kind == 2 and buffs[side][id]["BUFFHitType"] == 3 and buffs[side][id]["Refresh"] != 1:
					yield f"{place}: buff {id} would pile up with everybody struck"


def stages(tables):
	for name in ("CheckPoint", "CheckPointMonsterInfo"):
		if [row["ID"] for row in tables[name]] != list(range(1001, 1001 + STAGES)):
			yield f"{name}: stages run from 1001 to {1000 + STAGES} without a gap"
	for stage in tables["CheckPoint"]:
		if stage["Level"] != stage["ID"] - 1000 or stage["BossCheck"] not in (0, 1):
			yield f"CheckPoint row {stage['ID']}: shows another number, or is neither boss stage nor ordinary"
	for stage in tables["CheckPoint"] + tables["ExploreCheckPoint"]:
		if len(stage["CameraPoint"]) != 3 or stage["HeroPoint"] < 1 or min(stage["MonsterLocation"]) < 1:
			yield f"fight {stage['ID']}: needs a camera place of three numbers and points counted from 1"
	strengths = {row["ID"] for row in tables["ExploreMonsterInfo"]}
	yield from (f"ExploreMonsterInfo: lacks fight {row['ID']}" for row in tables["ExploreCheckPoint"]
		if row["ID"] not in strengths)


def first_fights(tables):
	rows = keyed(tables)
	first = Fight(rows, 1001, [(1001, 5, 1), (1002, 5, 2), (1003, 5, 1)])
	ready = min(rows["HeroBigSkillInfo"][hero]["SkillCD"] for hero in (1001, 1002, 1003))
	seconds = first.run()
	if not seconds:
		yield "CheckPoint row 1001: heroes 1001 to 1003 lose it at level 5"
	elif seconds < ready + 5:
		yield f"CheckPoint row 1001: is over after {seconds:.0f} s, before the player can try a big skill"
	for fight, team in ((101, [(1001, 1, 1)]), (102, [(1001, 1, 1), (1002, 1, 2)])):
		if not Fight(rows, fight, team).run():
			yield f"ExploreCheckPoint row {fight}: the heroes of chapter 1 lose it at level 1"


def challenges(tables):
	groups = [row["Group"] for row in tables["HeroChallenge"]]
	if groups != sorted(groups):
		yield "HeroChallenge: the rows of a group stand together"
	for row in tables["HeroChallenge"]:
		if row["ChallType"] not in (1, 17, 18, 19, 20) or row["ChallRewardType"] != 1:
			yield f"HeroChallenge row {row['ChallTasksID']}: can never be completed or claimed"


def faults(tables):
	for rule in (heroes, leaders, hero_skills, effects_of_skills, stages, first_fights, challenges):
		yield from rule(tables)
