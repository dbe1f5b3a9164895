#!/usr/bin/env python3
"""Plays fights from the tables, to see whether a stage can be won and how long it takes.

	fights.py BUILT 1001 --heroes 1001:5 1002:5:2 1003:5   a fight with these heroes at level and star
	fights.py BUILT --pace                                 the level that these heroes need along the stages

BUILT is the folder that build.py wrote.

Damage, skills and buffs follow the game's rules; walking and the reach of areas are simplified.
"""
import argparse
import json
import math
import pathlib
from functools import partial

STEP = 0.05
WALK = 2.5  # units a second
AREA_RADIUS = 2.2
BURNING_AREA_SECONDS = 4
CLIP_SECONDS = 1.0  # normal and big attack at speed 1
# Ground of the fight scene, x and z: the five heroes by slot, and the points where Murks wait.
HERO_PLACES = [(3.5, -3.5), (2.5, -4.5), (4.5, -2.5), (1.5, -5.5), (5.5, -1.5)]
MURK_POINTS = [(-2, 2), (-4, 0), (0, 4), (-4, 4), (-6, 1), (-1, 6)]


class Unit:
	def __init__(self, tables, row, place, side, attack, defence, hp, level):
		self.side, self.place = side, list(place)
		self.attack, self.defence, self.hp, self.top = int(attack), int(defence), int(hp), int(hp)
		kind = "Hero" if side == 0 else "Monster"
		self.normal = tables[f"{kind}NormalSkillInfo"][row["NormalAttSkill"]]
		self.big = tables[f"{kind}BigSkillInfo"][row["BigSkillID"]]
		self.buffs = tables[f"{kind}Buff"]
		step = sum(1 for needed in self.big.get("UnlockHeroLv", [1]) if level >= needed) - 1
		self.step, self.bigValue = step, self.big["Value"][step]
		self.speed = row["NormalAttPlaySp"]
		self.ready, self.bigReady, self.held, self.shield = 0.0, self.big["SkillCD"], 0.0, 0

	def alive(self):
		return self.hp > 0

	def hit(self, amount):
		absorbed = min(self.shield, amount)
		self.shield -= absorbed
		self.hp = max(0, self.hp - amount + absorbed)

	def heal(self, amount):
		if self.alive():
			self.hp = min(self.top, self.hp + amount)


def amount(attack, factor, defence):
	return max(1, int(attack * factor) - defence)


class Fight:
	def __init__(self, tables, id, heroes):
		self.tables, self.now, self.later, self.bigSkills = tables, 0.0, [], 0
		self.units = []
		for place, (hero, level, star) in zip(HERO_PLACES, heroes):
			grown, stars = tables["HeroLevel"][hero * 1000 + level], tables["HeroStar"][hero * 1000 + star]
			values = [grown[name] * stars[name] for name in ("Attack", "Defense", "HP")]
			self.units.append(Unit(tables, tables["HeroInfo"][hero], place, 0, *values, level))
		stage = "CheckPoint" if id > 1000 else "ExploreCheckPoint"
		strengths = "CheckPointMonsterInfo" if id > 1000 else "ExploreMonsterInfo"
		row, strength, placed = tables[stage][id], tables[strengths][id], {}
		for murk, point, count in zip(row["MonsterConfiguration"], row["MonsterLocation"], row["MonsterCount"]):
			model = tables["ModelMonsterInfo"][murk]
			factor = strength[("MonsterModulus", "EliteModulus", "BossModulus")[model["monsterType"] - 1]]
			for _ in range(count):
				k = placed[point] = placed.get(point, -1) + 1
				x, z = MURK_POINTS[point - 1]
				values = [model[name] * factor for name in ("Attack", "Defense", "HP")]
				self.units.append(Unit(tables, model, (x + 0.8 * (k % 3), z + 0.8 * (k // 3)), 1, *values, 1))

	def side(self, side):
		return [unit for unit in self.units if unit.side == side and unit.alive()]

	def run(self, longest=180):
		"""Seconds until the heroes have won, or None."""
		while self.now < longest:
			if not self.side(0):
				return None
			if not self.side(1):
				return self.now
			self.now += STEP
			due = [call for time, call in self.later if time <= self.now]
			self.later = [entry for entry in self.later if entry[0] > self.now]
			for call in due:
				call()
			for unit in self.units:
				if unit.alive() and self.now >= max(unit.ready, unit.held):
					self.act(unit)
		return None

	def act(self, unit):
		useBig = self.now > unit.bigReady
		skill = unit.big if useBig else unit.normal
		target = unit if skill["HitTargetType"] == 3 else min(
			self.side(1 - unit.side), key=lambda other: math.dist(unit.place, other.place), default=None)
		if target is None:
			return
		far = math.dist(unit.place, target.place)
		if far >= skill["Distance"]:
			for axis in (0, 1):
				unit.place[axis] += (target.place[axis] - unit.place[axis]) / far * min(WALK * STEP, far)
			return
		unit.ready = self.now + CLIP_SECONDS / (1 if useBig else unit.speed)
		if useBig:
			unit.bigReady = self.now + skill["SkillCD"]
			self.bigSkills += unit.side == 0
		self.use(unit, skill, target, unit.bigValue if useBig else skill["Value"][0])

	def use(self, unit, skill, target, value):
		shots = max(1, skill["EffectTime"].count(2))
		buffs = [unit.buffs[id] for id in skill.get("Buff", [])]
		for buff in buffs:
			if buff["BUFFHitType"] == 3:
				self.buff(unit, buff, self.side(unit.side))
		for moment, id in zip(skill["EffectTime"], skill["EffectPath"]):
			effect = self.tables["FightEffect"][id]
			if "type" not in effect or (moment == 2 and 3 in skill["EffectTime"]):
				continue
			times = effect["CheckTime"]
			if effect.get("Loop"):
				times = times * int(BURNING_AREA_SECONDS / times[0])
			around = moment == 1 and skill["EffectPointTargeter"][skill["EffectTime"].index(1)] == 1
			middle = unit if around else target
			wide = skill["Type"] in (2, 3)
			delay = 0.5
			for time in times:
				delay += time
				self.later.append((self.now + delay, partial(
					self.strike, unit, middle, target, wide, effect, value, shots if moment == 3 else 1, buffs)))

	def strike(self, unit, middle, target, wide, effect, value, shots, buffs):
		side = 1 - unit.side if effect["IsSameCamp"] == 1 else unit.side
		reach = AREA_RADIUS if effect["IsSameCamp"] == 1 else 9
		struck = [target]
		if wide:
			struck = [other for other in self.side(side) if math.dist(other.place, middle.place) < reach]
		for other in struck:
			for _ in range(shots):
				change = other.hit if effect["type"] == 1 else other.heal
				change(amount(unit.attack, value, other.defence))
			for buff in buffs:
				if buff["BUFFHitType"] == 5 and other.side != unit.side:
					self.buff(unit, buff, [other])

	def buff(self, unit, buff, targets):
		value = buff["Value"][min(unit.step, len(buff["Value"]) - 1)]
		for other in targets:
			if buff["Type"] == 3:
				other.shield = int(value * other.attack)
			elif buff["Type"] in (4, 6, 7):
				other.held = self.now + buff["ContinueTime"]
			else:
				change = partial(other.hit if buff["Type"] == 1 else other.heal,
					amount(unit.attack, value, other.defence))
				for tick in range(int(buff["ContinueTime"] / buff["IntervalTime"]) + 2):
					self.later.append((self.now + 0.5 + tick * buff["IntervalTime"], change))


def keyed(tables):
	"""Rows by key of the tables that fights read."""
	names = ["HeroInfo", "HeroLevel", "HeroStar", "HeroNormalSkillInfo", "HeroBigSkillInfo", "HeroBuff", "FightEffect",
		"ModelMonsterInfo", "MonsterNormalSkillInfo", "MonsterBigSkillInfo", "MonsterBuff", "CheckPoint",
		"CheckPointMonsterInfo", "ExploreCheckPoint", "ExploreMonsterInfo"]
	return {name: {next(iter(row.values())): row for row in tables[name]} for name in names}


def level_for(tables, id, heroes, star):
	"""The lowest level at which these heroes win."""
	low, high = 1, 181
	while low < high:
		level = (low + high) // 2
		if Fight(tables, id, [(hero, level, star) for hero in heroes]).run():
			high = level
		else:
			low = level + 1
	return low


def main():
	arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
	arguments.add_argument("built", type=pathlib.Path)
	arguments.add_argument("fight", type=int, nargs="?")
	arguments.add_argument("--heroes", nargs="+", default=["1001:5", "1002:5:2", "1003:5"])
	arguments.add_argument("--pace", action="store_true")
	options = arguments.parse_args()
	tables = keyed({path.stem: json.loads(path.read_text()) for path in (options.built / "tables").glob("*.json")})
	if options.pace:
		team = [int(hero.split(":")[0]) for hero in options.heroes]
		for stage in [*range(1, 21), *range(25, 501, 25)]:
			star = next(star for star in range(1, 16) if 12 * star + 8 >= min(180, stage * 0.44 + 5))
			print(f"stage {stage}: level {level_for(tables, 1000 + stage, team, star)} at {star} stars")
		return
	heroes = [tuple(map(int, hero.split(":"))) for hero in options.heroes]
	fight = Fight(tables, options.fight, [(*hero, 1)[:3] for hero in heroes])
	time = fight.run()
	print(f"won in {time:.1f} s" if time else "lost", f"with {fight.bigSkills} big skills;",
		"left:", [unit.hp for unit in fight.units if unit.side == 0])


if __name__ == "__main__":
	main()
