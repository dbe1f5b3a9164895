#!/usr/bin/env python3
"""Plays the Night Range from its tables: play_range.py BUILT, where BUILT is the folder that build.py wrote.

Prints how every fifth stage goes with each weapon at the level that players usually have there, and how far a steady
player comes in the three days of the event. The meadow is reduced to distances: Murks come from all sides, the hero
walks away from most of their blows.
"""
import json
import pathlib
import random
import sys

LEVELS_A_STAGE = 2  # how fast the weapons of a player who keeps up grow
GOLD, SCORE = 7001, 7003
STEP = 0.1
SPAWNS = [(0, 0.8), (15, 0.4), (50, 0.2), (100, 0.1), (150, 0.2)]  # from which second on, seconds between two Murks
MOST_MURKS = 40
NEAR, FAR = 7, 10  # where Murks appear
SPEED, HOUND_SPEED, HOUND = 1.8, 2.6, 2003
BLOW_SECONDS = 1.2
DODGED = 0.7  # share of the blows that a moving hero does not take
PACKED = 0.4  # share of a weapon's further hits that find a Murk in their way
# A steady player looks in four times a day, plays six stages or lets the hero shoot for five minutes.
DAYS, VISITS, FIGHTS, IDLE_MINUTES, AWAY_MINUTES = 3, 4, 6, 5, 120
IDLE_MURKS = 30  # a minute, while nobody fights
BOSS = 3
ATTACK, CRITICAL, PAUSE, LEVELS = 1001, 1002, 1004, 1007
THUNDER, JAR, BEAMS, COCOA, CRESCENTS, STEAM = range(10006, 10012)
CHAIN_WEAPON, RAY_WEAPON = 1004, 1005


def keyed(rows):
	return {next(iter(row.values())): row for row in rows}


def band(rows, column, level):
	"""The band of levels that holds `level`; they follow each other without a gap."""
	return [row for row in rows if row[column] <= level][-1]


class Meadow:
	"""The tables of the range, as its rules ask for them."""

	def __init__(self, tables):
		names = ("GodGunsCheckPoint", "GodGunsModelMonsterInfo", "Talent", "TalentUP", "GodGunsHeroExp", "GodGunsSkill",
			"GodGunsMonsterNormalSkillInfo")
		self.stages, self.murks, self.talents, self.values, self.exp, self.skills, self.blows = (
			keyed(tables[name]) for name in names)
		self.levels, self.prices = tables["GodGunsWeaponsLevel"], tables["GodGunsWeaponsGold"]
		self.weapons = tables["GodGunsWeaponsInfo"]

	def hero(self, weapon, level):
		row, number = band(self.levels, "WeaponsLv", level), weapon - 1000
		more = level - row["WeaponsLv"]
		info = band([info for info in self.weapons if info["WeaponsId"] == weapon], "WeaponsLv", level)
		shots = dict(zip(info["SkillType"], info["SkillVaule"]))
		return {name: row[f"Weapons{name}{number}"] + row[f"Add{name}"] * more
			for name in ("Attack", "Defense", "Hp")} | {
			"crit": info["CritRate"], "more": info["CritValue"], "pause": info["AttackSpeed"],
			"hits": shots[1] * shots.get(2, 1), "reach": self.skills[info["SkillID"]]["Distance"]}

	def price(self, level):
		row = band(self.prices, "Lv", level)
		return row["StarGold"] + row["Add"] * (level - row["Lv"])


class Fight:
	def __init__(self, meadow, stage, weapon, level, seed):
		self.meadow, self.stage, self.weapon, self.level = meadow, meadow.stages[1000 + stage], weapon, level
		self.random, self.now, self.wave, self.kills, self.boss = random.Random(seed), 0, 0, 0, None
		self.murks, self.taken, self.ready, self.revives = [], {}, {}, 0
		self.heroLevel, self.exp = 1, 0
		self.hero = meadow.hero(weapon, level)
		self.hp = self.hero["Hp"]

	def run(self, limit=300):
		"""Whether the hero wins, and after how many seconds."""
		spawn = shot = 0
		while self.now < limit and self.hp > 0 and self.wave < len(self.stage["BOSS"]):
			self.now += STEP
			if self.now >= spawn:
				spawn = self.now + [pause for start, pause in SPAWNS if start <= self.now][-1]
				self.spawn()
			self.murks_act()
			if self.now >= shot:
				shot = self.now + self.hero["pause"]
				self.shoot()
			if self.hp <= 0 and self.revives:
				self.revives, self.hp = self.revives - 1, self.hero["Hp"]
		return self.wave == len(self.stage["BOSS"]), self.now

	def spawn(self):
		if len(self.murks) > MOST_MURKS:
			return
		due = self.kills >= self.stage["SkillMonsterCount"][self.wave] and not self.boss
		id = self.stage["BOSS"][self.wave] if due \
			else int(self.random.choice(self.stage["MonsterConfiguration"][self.wave].split("|")))
		if due and not id:
			self.next_wave()
			return
		row, factor = self.meadow.murks[id], self.stage["MonsterModulus"][self.wave]
		murk = {"row": row, "away": self.random.uniform(NEAR, FAR), "wait": 0} \
			| {name: int(row[name] * factor) for name in ("Attack", "Defense", "HP")}
		self.murks.append(murk)
		if due:
			self.boss = murk

	def next_wave(self):
		self.wave, self.kills, self.boss = self.wave + 1, 0, None

	def murks_act(self):
		for murk in self.murks:
			id = murk["row"]["NormalAttSkill"]
			murk["wait"] -= STEP
			if murk["away"] > self.meadow.blows[id]["Distance"]:
				murk["away"] -= STEP * (HOUND_SPEED if id == HOUND else SPEED)
			elif murk["wait"] <= 0:
				murk["wait"] = BLOW_SECONDS
				if self.random.random() > DODGED:
					self.hp -= max(1, murk["Attack"] - self.hero["Defense"])

	def shoot(self):
		self.murks.sort(key=lambda murk: murk["away"])
		if not self.murks or self.murks[0]["away"] > self.hero["reach"]:
			return
		skill = next((id for id, (ready, *_) in self.ready.items() if ready <= self.now), None)
		if skill:
			_, factor, count = self.ready[skill]
			self.ready[skill][0] = self.now + self.meadow.skills[skill]["SkillCD"]
			if skill == COCOA:
				self.hp = min(self.hero["Hp"], self.hp + factor * self.hero["Hp"])
			else:
				self.strike(self.reached(skill, count), factor)
		else:
			hits = self.hero["hits"]
			if self.weapon not in (CHAIN_WEAPON, RAY_WEAPON):
				hits = 1 + (hits - 1) * PACKED
			self.strike(self.murks[:round(hits * (2.5 if self.weapon == RAY_WEAPON else 1))], 1)

	def reached(self, skill, count):
		"""Whom a talent's skill hits; the beams do so several times."""
		if skill == THUNDER:
			return self.random.sample(self.murks, min(count, len(self.murks)))
		if skill == STEAM:
			return [murk for murk in self.murks if murk["away"] < self.meadow.skills[STEAM]["Distance"]]
		return {JAR: self.murks[:2 + count], BEAMS: self.murks[:2 * count] * 4,
			CRESCENTS: self.murks[:2 * count]}[skill]

	def strike(self, murks, factor):
		for murk in murks:
			damage = factor * self.hero["Attack"] - murk["Defense"]
			if self.random.random() < self.hero["crit"]:
				damage *= 1 + self.hero["more"]
			murk["HP"] -= max(1, damage)
		for murk in [murk for murk in self.murks if murk["HP"] <= 0]:
			self.murks.remove(murk)
			self.learn(murk["row"]["AddExp"])
			if murk["row"]["monsterType"] == BOSS:
				self.next_wave()
				return
			self.kills += 1

	def learn(self, exp):
		self.exp += exp
		if self.heroLevel < len(self.meadow.exp) and self.exp >= self.meadow.exp[self.heroLevel]["Exp"]:
			self.heroLevel, self.exp = self.heroLevel + 1, 0
			self.choose()

	def choose(self):
		open = [row for id, row in self.meadow.talents.items() if self.taken.get(id, 0) < row["MaxLv"]]
		talent = self.random.choices(open, [row["Weight"] for row in open])[0]
		self.taken[talent["ID"]] = self.taken.get(talent["ID"], 0) + 1
		if talent["Type"] == 3:
			self.revives += 1
		if talent["Type"] == 2:
			factor, skill, count = self.value(talent["ID"])
			self.ready[skill] = [0, factor, count]
		self.hero = self.meadow.hero(self.weapon, self.level + int(self.value(LEVELS)[0]))
		self.hero["Attack"] *= 1 + self.value(ATTACK)[0]
		self.hero["crit"] *= 1 + self.value(CRITICAL)[0]
		self.hero["pause"] *= 1 - self.value(PAUSE)[0]

	def value(self, talent):
		return self.meadow.values[talent * 100 + self.taken[talent]]["Value"] if talent in self.taken else [0]


def usual_level(stage):
	return 1 + LEVELS_A_STAGE * (stage - 1)


def chance(meadow, stage, weapon, tries=6):
	"""Share of fights won at the usual level, and their mean length."""
	fights = [Fight(meadow, stage, weapon, usual_level(stage), seed).run() for seed in range(tries)]
	return sum(won for won, _ in fights) / tries, sum(seconds for _, seconds in fights) / tries


def kill(meadow, row, wave, column):
	"""What a Murk of a wave brings on average."""
	ids = list(map(int, row["MonsterConfiguration"][wave].split("|")))
	return sum(int(row[column] * meadow.murks[id][column]) for id in ids) / len(ids)


def won(meadow, row, column, item):
	"""What a won stage brings: its Murks, its bosses and its prize."""
	murks = sum(kill(meadow, row, wave, column) * count for wave, count in enumerate(row["SkillMonsterCount"]))
	bosses = sum(int(row[column] * meadow.murks[boss][column]) for boss in row["BOSS"] if boss)
	return murks + bosses + dict(zip(row["LevelReward"], row["LevelCount"]))[item]


def event(meadow):
	"""Stage, weapon level and score of a steady player after each visit of the event."""
	stage, level, gold, score, report = 1, 1, 0, 0, []
	for visit in range(DAYS * VISITS):
		row = meadow.stages[1000 + stage]
		if visit:
			gold, score = gold + row["OffineGold"] * AWAY_MINUTES, score + row["OffineScore"] * AWAY_MINUTES
		fights, minutes = FIGHTS, IDLE_MINUTES
		while fights or minutes:
			while gold >= meadow.price(level):
				gold, level = gold - meadow.price(level), level + 1
			row = meadow.stages[1000 + stage]
			if fights and level >= usual_level(stage) and stage < len(meadow.stages):
				gold, score = gold + won(meadow, row, "GoldDrop", GOLD), score + won(meadow, row, "ScoreDrop", SCORE)
				stage, fights = stage + 1, fights - 1
			elif minutes:
				gold += IDLE_MURKS * kill(meadow, row, 0, "GoldDrop")
				score += IDLE_MURKS * kill(meadow, row, 0, "ScoreDrop")
				minutes -= 1
			else:
				break
		report.append((stage, level, round(score)))
	return report


def main():
	meadow = Meadow({path.stem: json.loads(path.read_text())
		for path in (pathlib.Path(sys.argv[1]) / "tables").glob("*.json")})
	for stage in (1, *range(5, 51, 5)):
		results = (chance(meadow, stage, weapon) for weapon in range(1001, 1006))
		print(f"stage {stage:2}", " ".join(f"{part:5.0%} {seconds:3.0f} s" for part, seconds in results))
	for visit, (stage, level, score) in enumerate(event(meadow)):
		print(f"day {visit // VISITS + 1} visit {visit % VISITS + 1}: stage {stage}, weapons {level}, score {score}")


if __name__ == "__main__":
	main()
