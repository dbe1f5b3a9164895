#!/usr/bin/env python3
"""Plays the main chapters' tables with a simple player and tells when what is done: pace.py OUT [CHAPTER]

The player looks at the three tasks on offer, works out what they need first, puts people where something is short and
buys what is affordable. The run fails when something can never be paid, or when a chapter misses its planned time.
"""
import json
import pathlib
import sys

import world

DAY = 720  # seconds of a game day
HOUR = DAY / 24
WALK = 10  # seconds that a worker loses on the way in each work period
VISIT, AWAY, VISITS = 900, 7200, 8  # from chapter 2 on: seconds at a time, paid time away, visits a day
INTRO = 420  # dialogue and first steps of chapter 1
CLEARED = 999
MEALS, GREENS, GLINTS, COURAGE, SHORT_CUT = 1, 2, 1001, 1003, 20
# Seconds that an action takes a player, from opening the panel to closing it.
TAKES = {"work": 0.8, "comfort": 0.8, "level": 10, "build": 12, "clear": 40, "repair": 25, "claim": 5}
FIGHT = 90
# Level of the Lampwagon at which the guides come that open land.
GUIDES = {1: 1, 2: 1, 1014: 2, 1015: 3, 1011: 2, 1012: 4, 1017: 2, 1021: 2, 1022: 5, 1023: 2, 1024: 5}
# How far a chapter may miss its planned time.
MARGIN = {1: 0.25}
OTHERS = 0.5


class Stuck(Exception):
	"""Something that the tables ask for and never give."""


class Tables:
	def __init__(self, folder, chapter):
		def load(name):
			rows = json.loads((folder / "tables" / f"{name}.json").read_text())
			return {next(iter(row.values())): row for row in rows}
		names = ("BuildChapter", "BuildLevelChapter", "BuildWorkUpgradeChapter", "BuildDecoratioChapter", "Task", "TaskProgress",
			"WasteChapter", "MistUnlock", "Repair", "Radarcar")
		self.sites, self.levels, self.work, self.comfort, self.tasks, self.stages, self.pieces, self.mist, self.repairs, self.lamp = (
			load(f"{name}_{chapter}") for name in names)
		self.chapter, self.items, self.heroes = load("Chapter")[chapter], load("Item"), load("HeroLevelExp")
		self.stage = load("CheckPoint")[1000 + [1, 10, 60, 120, 200][chapter - 1]]


class Building:
	def __init__(self, tables, id):
		self.row, self.tables, self.id, self.type = tables.sites[id], tables, id, tables.sites[id]["BuildType"]
		self.level = self.work = self.comfort = 1
		self.busy = 0  # end of the construction or of the running level-up
		self.raising = False
		self.people = 0

	def value(self, kind):
		"""Share of the work and decoration levels: 1 rest, 2 output, 3 seconds off the cycle."""
		total = 0
		for rows, level, type, amount in ((self.tables.work, self.work, "WorkUpgradeType", "WorkUpgradeTypeNum"),
				(self.tables.comfort, self.comfort, "DecoratioUpgradeType", "DecoratioUpgradeTypeNum")):
			row = rows.get(self.id * 1000 + level)
			total += row[amount] if row and row[type] == kind else 0
		return total

	@property
	def output(self):
		return 1 if self.type == world.KITCHEN else self.value(2)

	@property
	def cycle(self):
		return self.row["OutputTime"] - self.value(3)

	@property
	def places(self):
		row = self.tables.work.get(self.id * 1000 + self.work)
		open = sum(level < 15 for level in self.row["WorkHeroUnlock"])
		return min(row["WorkAreaNum"], open) if row and self.row["IsWork"] else 0


class Game:
	def __init__(self, folder, chapter):
		self.tables, self.id, self.now, self.free = Tables(folder, chapter), chapter, 0.0, 0.0
		self.stock = dict(zip(self.tables.chapter["InitialResources"], self.tables.chapter["InitialNum"]))
		self.built = {id: Building(self.tables, id) for id, row in self.tables.sites.items() if not row.get("Unlock")}
		self.people, self.meals, self.cleared, self.repaired = self.beds(), 0, set(), set()
		self.collected, self.claimed, self.log, self.short, self.saved, self.played = {}, set(), [], {}, set(), 0.0
		self.harvest = set()

	def beds(self):
		return sum(2 * self.tables.work[b.id * 1000 + b.work]["WorkAreaNum"] for b in self.built.values() if b.type == world.BUNKS and self.ready(b))

	def ready(self, building):
		"""Whether it stands; a building works on while it is raised."""
		return building.raising or building.busy <= self.now

	def stands(self, id):
		return id in self.built and self.ready(self.built[id])

	def gain(self, item, amount):
		alias = self.tables.items.get(item, {}).get("ResourceType", 0)
		if alias:
			item, amount = alias, amount * (self.minute(alias) if alias != COURAGE else self.tables.stage["HookCount"])
		self.stock[item] = self.stock.get(item, 0) + amount
		self.collected[item] = self.collected.get(item, 0) + amount

	def minute(self, item):
		"""What the tables call a minute of an item: all workplaces staffed, half of the time."""
		return sum(b.output * 30 / b.cycle * b.places for b in self.built.values() if b.row["OutputResources"] == item and self.ready(b))

	# Running time.

	def finish_levels(self):
		for b in self.built.values():
			if b.raising and b.busy <= self.now:
				b.raising = False
				b.level += 1
				self.tell(f"has {b.id} (type {b.type}) at level {b.level}")

	def run(self, seconds):
		hour = (6.5 + self.now / HOUR) % 24
		works = 6 <= hour < 11 or 13 <= hour < 18
		self.now += seconds
		self.played += seconds
		if self.id > 1:
			self.gain(COURAGE, self.tables.stage["HookCount"] * seconds / 60)
		self.burn(seconds)
		period = int(self.now / DAY * 2)
		if works:
			self.work(seconds * (1 - WALK / (5 * HOUR)), period)
		elif 11 <= hour < 13 or 18 <= hour < 20:
			self.eat(("meal", int((self.now + 6.5 * HOUR) // DAY), hour < 14))
		self.people = max(self.people, self.beds() if self.id > 1 else 0)

	def burn(self, seconds):
		lamp = self.tables.lamp[1000 + self.built[1].level]
		fuel = lamp["ConsumeId"]
		self.stock[fuel] = max(0, self.stock.get(fuel, 0) - lamp["ConsumeMinNum"] * seconds / 60)

	def eat(self, meal):
		if meal not in self.harvest:
			self.harvest.add(meal)
			eaten = min(self.people, int(self.stock.get(MEALS, 0)))
			self.stock[MEALS] = self.stock.get(MEALS, 0) - eaten
			self.meals += eaten

	def work(self, seconds, period):
		for b in self.built.values():
			if not b.people or not self.ready(b):
				continue
			if b.type == world.FARM:
				if (b.id, period) not in self.harvest:
					self.harvest.add((b.id, period))
					self.gain(GREENS, b.output * b.people)
				continue
			cycles = seconds * b.people / b.cycle
			if b.type == world.KITCHEN:
				cycles = min(cycles, self.people - self.stock.get(MEALS, 0))
			needs = dict(zip(b.row["ConsumeResources"], b.row["WorkResourcesNum"]))
			for item, each in needs.items():
				cycles = min(cycles, self.stock.get(item, 0) / (each * b.output))
			for item, each in needs.items():
				self.stock[item] -= max(0, cycles) * each * b.output
			self.gain(b.row["OutputResources"], max(0, cycles) * b.output)

	def away(self, seconds):
		"""Time between visits: half the output of the same time in the game, and never more than two hours of it."""
		before = self.played
		for _ in range(int(seconds // 300)):
			self.now += 300
			self.work(300 * 10 / 24 / 2, ("away", self.now))
			self.gain(COURAGE, self.tables.stage["HookCount"] * 5)
		self.played = before + 24 * 3600 / VISITS - VISIT

	# What has to be done for a task, one step back at a time until something can be done now.

	def step_to(self, task, depth=0):
		kind, target = task["TaskType"], task["ComValue"]
		id = task.get("BuilderID", 0)
		if kind == 1:
			if not self.stands(id):
				return self.to_build(id)
			track = ("level", "work", "comfort")[task["UpType"]]
			return self.to_level(id) if track == "level" else self.to_track(id, track)
		if kind == 2:
			return self.to_make(task["CollectItemID"], target)
		if kind == 3:
			return self.to_build(id)
		if kind == 4:
			return self.to_house()
		if kind == 6:
			if not self.stands(id):
				return self.to_build(id)
			self.short[self.tables.sites[id]["OutputResources"]] = 1
			return self.to_track(id, "work") if self.built[id].places < target else None
		if kind == 8:
			return self.to_clear(task["ObstacleID"])
		return self.to_repair(id) if kind == 9 else None

	def to_make(self, item, amount, depth=0):
		"""Puts people to an item that is short, or finds out what must stand first."""
		if depth > 30:
			raise Stuck(f"{self.name(item)} is needed to get {self.name(item)}")
		self.short[item] = self.short.get(item, 0) + amount
		makers = [id for id, row in self.tables.sites.items() if row["OutputResources"] == item]
		if any(id in self.built for id in makers):
			row = self.tables.sites[makers[0]]
			for used, each in zip(row["ConsumeResources"], row["WorkResourcesNum"]):
				if self.stock.get(used, 0) < amount * each:
					self.to_make(used, amount * each - self.stock.get(used, 0), depth + 1)
			return None
		if makers:
			return self.to_build(makers[0], depth + 1)
		ruins = [piece["ID"] for piece in self.tables.pieces.values() if item in piece.get("RewardID", []) and piece["ID"] not in self.cleared]
		if not ruins:
			raise Stuck(f"nothing gives {self.name(item)}")
		return self.to_clear(ruins[0], depth + 1)

	def name(self, item):
		return f"item {item}"

	def pay(self, action, id, cost, depth):
		"""The action when it is affordable, else the way to what is missing."""
		missing = {item: amount - self.stock.get(item, 0) for item, amount in cost.items() if amount > self.stock.get(item, 0)}
		steps = [self.to_make(item, amount, depth) for item, amount in missing.items()]
		return next((step for step in steps if step), None) if missing else (action, id, cost)

	def needs(self, row, depth):
		"""The first unmet condition of a construction, as a step; None when all are met."""
		for id, level in zip(row.get("UpgradeRestrictions", []), row.get("UpgradeRestrictionsLv", [])):
			if level == CLEARED:
				if id not in self.cleared:
					return True, self.to_clear(id, depth + 1)
			elif not self.stands(id):
				return True, self.to_build(id, depth + 1)
			elif self.built[id].level < level:
				return True, self.to_level(id, depth + 1)
		return False, None

	def to_build(self, id, depth=0):
		if depth > 30:
			raise Stuck(f"building {id} needs itself")
		if id in self.built:
			return None
		row = self.tables.sites[id]
		waits, step = self.needs(row, depth)
		return step if waits else self.pay("build", id, amounts(row, "Unlock", "UnlockNum", "UnlockZeroNum"), depth)

	def to_level(self, id, depth=0):
		building = self.built[id]
		if depth > 30:
			raise Stuck(f"level {building.level + 1} of building {id} needs itself")
		if building.busy > self.now:
			return None
		row = self.tables.levels[id * 1000 + building.level]
		if building.level == building.row["BuildMaxLv"]:
			raise Stuck(f"building {id} has no level {building.level + 1}")
		if building.work < row["WorkMaxLv"]:
			return self.to_track(id, "work", depth + 1)
		waits, step = self.needs(row, depth)
		return step if waits else self.pay("level", id, amounts(row, "UpgradeResources", "ResourcesNum", "ResourcesZeroNum"), depth)

	def to_track(self, id, track, depth=0):
		building = self.built[id]
		cap = self.tables.levels[id * 1000 + building.level]["WorkMaxLv" if track == "work" else "DecorationMaxLv"]
		if getattr(building, track) >= cap:
			return self.to_level(id, depth + 1)
		return self.pay(track, id, self.track_cost(building, track), depth)

	def track_cost(self, building, track):
		rows, names = (self.tables.work, ("WorkUpgradeResources", "WorkUpgradeResourcesNum", "WorkUpgradeZoreNum")) if track == "work" else (
			self.tables.comfort, ("DecoratioUpgradeResources", "DecoratioResourcesNum", "DecoratioZeroNum"))
		item, amount, zeros = (rows[building.id * 1000 + getattr(building, track)][name] for name in names)
		return {item: amount * 10 ** zeros} if item else {}

	def to_house(self):
		"""More people: a bed for them, and in chapter 1 somebody to rescue."""
		if self.id == 1 and self.people < self.beds():
			waiting = [piece["ID"] for piece in self.tables.pieces.values() if piece["Type"] == 4 and piece["ID"] not in self.cleared]
			if not waiting:
				raise Stuck(f"nobody is left to be the camp's person {self.people + 1}")
			return self.to_clear(waiting[0])
		houses = [id for id, row in self.tables.sites.items() if row["BuildType"] == world.BUNKS]
		for id in sorted(houses, key=lambda id: self.built[id].work if id in self.built else 0):
			if id not in self.built:
				return self.to_build(id)
			places = self.tables.work[id * 1000 + self.built[id].work]["WorkAreaNum"]
			if any(row["WorkAreaNum"] > places for row in self.tables.work.values() if row["BuildId"] == id):
				return self.to_track(id, "work")
		raise Stuck(f"no bed for person {self.people + 1}")

	def to_clear(self, id, depth=0):
		if depth > 30:
			raise Stuck(f"piece {id} of the wasteland needs itself")
		piece = self.tables.pieces[id]
		for area in range(1, piece["unlockNum"] + 1):
			waits, step = self.closed(area, depth)
			if waits:
				return step
		if self.id == 1 and piece["unlockNum"] == 0 and self.built[1].level < 2:
			return self.to_level(1, depth + 1)
		groups = {f"{other['Direction']}|{other['Layer']}" for other in self.tables.pieces.values() if other["ID"] in self.cleared}
		if piece["UnLock"] and not groups & set(piece["UnLock"]):
			before = min((other["ID"] for other in self.tables.pieces.values() if f"{other['Direction']}|{other['Layer']}" in piece["UnLock"]), default=0)
			if not before:
				raise Stuck(f"piece {id} of the wasteland waits for a group without pieces")
			return self.to_clear(before, depth + 1)
		if piece["Type"] == 4 and self.people >= self.beds():
			return self.to_house()
		return "clear", id, {}

	def closed(self, area, depth):
		"""Whether a mist area is closed, and the step towards opening it."""
		row = self.tables.mist[area]
		if row["UnlockType"] in (1, 2):
			wanted = dict(zip(row["BuildId"], row["BuildLv"])) if row["UnlockType"] == 1 else {1: GUIDES[row["Plot"]]}
			for id, level in wanted.items():
				if not self.stands(id):
					return True, self.to_build(id, depth + 1)
				if self.built[id].level < level:
					return True, self.to_level(id, depth + 1)
		if row["UnlockType"] == 3 and not self.cleared & set(row["ObstacleId"]):
			return True, self.to_clear(row["ObstacleId"][0], depth + 1)
		if row["UnlockType"] == 4 and row["Repair"] not in self.repaired:
			return True, self.to_repair(row["Repair"], depth + 1)
		return False, None

	def to_repair(self, id, depth=0):
		row = self.tables.repairs[id]
		waits, step = {1: lambda: (self.built[1].level < GUIDES.get(row["RepairTypeId"], 1), None),
			2: lambda: self.closed(row["RepairTypeId"], depth),
			3: lambda: (row["RepairTypeId"] not in self.cleared, None)}[row["RepairType"]]()
		if waits:
			return step or (self.to_level(1, depth + 1) if row["RepairType"] == 1 else self.to_clear(row["RepairTypeId"], depth + 1))
		return self.pay("repair", id, dict(zip(row["ItemId"], row["ItemNum"])), depth)

	# The player.

	def act(self, action, id, cost):
		for item, amount in cost.items():
			self.stock[item] -= amount
		if action == "build":
			self.built[id] = Building(self.tables, id)
			self.built[id].busy = self.now + self.shortened(self.tables.sites[id]["UnlockTime"])
			self.tell(f"builds {id} (type {self.built[id].type})")
		elif action == "level":
			building = self.built[id]
			building.busy = self.now + self.shortened(self.tables.levels[id * 1000 + building.level]["UpgradeTime"])
			building.raising = True
		elif action in ("work", "comfort"):
			setattr(self.built[id], action, getattr(self.built[id], action) + 1)
		elif action == "repair":
			self.repaired.add(id)
			self.tell(f"repairs {id}")
		else:
			self.clear(id)
		self.free = self.now + TAKES[action]

	def shortened(self, seconds):
		"""Long constructions are shortened with glints when there are enough."""
		price = seconds / SHORT_CUT
		if price > 5 and self.stock.get(GLINTS, 0) >= price:
			self.stock[GLINTS] -= price
			return 0
		return seconds

	def clear(self, id):
		piece = self.tables.pieces[id]
		self.cleared |= {other["ID"] for other in self.tables.pieces.values() if other["CheckID"] == piece["CheckID"]} if piece["CheckID"] else {id}
		for item, amount in zip(piece.get("RewardID", []), piece.get("RewardNum", [])):
			self.gain(item, amount)
		if piece["Type"] == 4:
			self.people += 1
			self.tell(f"takes in a survivor ({self.people} people)")
		if piece["Type"] == 2:
			self.now += FIGHT

	def tell(self, what):
		self.log.append((self.played, what))

	def done(self, task):
		kind, target, id = task["TaskType"], task["ComValue"], task.get("BuilderID", 0)
		building = self.built.get(id) if kind in (1, 3, 6) and self.stands(id) else None
		return {1: lambda: building and getattr(building, ("level", "work", "comfort")[task["UpType"]]) >= target,
			2: lambda: self.collected.get(task["CollectItemID"], 0) >= target, 3: lambda: building, 4: lambda: self.people >= target,
			5: lambda: self.meals >= target, 6: lambda: building and building.places >= target,
			7: lambda: self.courage_for(target), 8: lambda: task["ObstacleID"] in self.cleared, 9: lambda: id in self.repaired}[kind]()

	def courage_for(self, level):
		"""Half of the courage goes to the hero that a task names."""
		return sum(self.tables.heroes[n]["exp"] for n in range(1, level)) <= self.collected.get(COURAGE, 0) / 2

	def offered(self):
		open = [task for id, task in self.tables.tasks.items() if id not in self.claimed
			and (not task.get("PreviousTask") or task["PreviousTask"] in self.claimed or self.done(self.tables.tasks[task["PreviousTask"]]))]
		return open[:3]

	def play(self):
		"""One decision: claim, follow the tasks, else improve what is cheap."""
		self.short, self.saved = {}, set()
		for task in self.offered():
			if self.done(task):
				self.claim(task)
				return
		steps = [self.step_to(task) for task in self.offered()]
		running = sum(b.busy > self.now for b in self.built.values())
		for step in steps:
			if step and (step[0] not in ("build", "level") or running < 2):
				self.act(*step)
				return
		self.improve()

	def improve(self):
		"""Raises makers of what is short when that pays for itself before enough is there; takes in people for free places."""
		worth = max(1.5, 0.03 * (world.CAMPS[self.id].hours * 60 - self.played / 60))
		for b in list(self.built.values()):
			item = b.row["OutputResources"]
			if item not in self.short or b.busy > self.now or b.type == world.KITCHEN:
				continue
			wait = self.short[item] / max(1e-9, self.minute(item))
			if b.work >= self.tables.levels[b.id * 1000 + b.level]["WorkMaxLv"]:
				step = self.to_level(b.id) if wait > 120 and b.level < b.row["BuildMaxLv"] else None
			else:
				cost = self.track_cost(b, "work")
				cheap = all(amount < worth * max(1, self.minute(paid)) for paid, amount in cost.items())
				step = self.pay("work", b.id, cost, 0) if cheap else None
				if cheap and not step:
					self.saved |= set(cost)
			if step:
				self.act(*step)
				return
		for b in sorted(self.built.values(), key=lambda b: b.work):
			if b.busy > self.now or not b.row["DataStatistics"]:
				continue
			capped = b.work >= self.tables.levels[b.id * 1000 + b.level]["WorkMaxLv"]
			if capped and (b.level >= self.built[1].level or b.level == b.row["BuildMaxLv"]):
				continue
			step = self.to_level(b.id) if capped else self.to_track(b.id, "work")
			if step and step[1] == b.id and all(self.stock[item] > (2 if item not in self.short else 10) * amount for item, amount in step[2].items()):
				self.act(*step)
				return
		self.free = self.now + (5 if self.id == 1 else 30)
		if self.people < sum(b.places for b in self.built.values()) and self.people < world.CAMPS[self.id].people:
			step = self.to_house()
			if step and step[0] == "work":
				self.act(*step)

	def claim(self, task):
		self.claimed.add(task["TaskID"])
		if task["RewardType"] != 1:
			self.gain(task["RewardID"], task["RewarNum"])
		self.tell(f"task {task['TaskID']} ({len(self.claimed)} of {len(self.tables.tasks)})")
		self.free = self.now + TAKES["claim"]

	def staff(self):
		"""Kitchen and farm first, then what is short, then everywhere."""
		left = self.people
		for b in self.built.values():
			b.people = 0
		order = sorted((b for b in self.built.values() if b.places and self.ready(b)), key=self.urgency, reverse=True)
		for wanted in (1, 2, 9):
			for b in order:
				if b.type in (world.KITCHEN, world.FARM) and b.people * (self.meal_output(b)) >= 1.1 * self.people:
					continue
				if set(b.row["ConsumeResources"]) & set(self.short) and b.row["OutputResources"] not in self.short:
					continue
				if set(b.row["ConsumeResources"]) & self.saved and b.type != world.KITCHEN:
					continue
				more = max(0, min(left, min(wanted, b.places) - b.people))
				b.people += more
				left -= more

	def meal_output(self, b):
		"""Meals that one person at the stove or in the farm is good for in a work period."""
		return 5 * HOUR / b.cycle if b.type == world.KITCHEN else b.output / world.GREENS_PER_MEAL

	def urgency(self, b):
		if b.type in (world.KITCHEN, world.FARM):
			return 1e12
		return self.short.get(b.row["OutputResources"], 0) / max(1e-9, self.minute(b.row["OutputResources"]))

	def finish(self, limit):
		step = 2 if self.id == 1 else 5
		if self.id == 1:
			for id in (5, 6, 8):
				self.act(*self.to_build(id))
			self.now = self.played = INTRO
		visit = 0
		while len(self.claimed) < len(self.tables.tasks):
			if self.played > limit:
				waiting = ", ".join(str(task["TaskID"]) for task in self.offered())
				raise Stuck(f"after {clock(self.played)} still at tasks {waiting}; short of {list(self.short)}")
			self.finish_levels()
			if self.now >= self.free:
				self.play()
				self.staff()
			self.run(step)
			visit += step
			if self.id > 1 and visit >= VISIT:
				self.away(AWAY)
				visit = 0
		return self.played


def amounts(row, items, numbers, zeros):
	return {item: number * 10 ** zero for item, number, zero in zip(row[items], row[numbers], row[zeros]) if item}


def clock(seconds):
	days, hours = divmod(int(seconds // 3600), 24)
	return f"{f'{days} d ' if days else ''}{hours}:{int(seconds // 60) % 60:02}"


def main():
	folder = pathlib.Path(sys.argv[1])
	wanted = [int(word) for word in sys.argv[2:]] or list(world.CAMPS)
	failed = False
	for chapter in wanted:
		game, planned = Game(folder, chapter), world.CAMPS[chapter].hours * 3600
		try:
			took = game.finish(planned * 4)
			margin = MARGIN.get(chapter, OTHERS)
			verdict = "as planned" if abs(took / planned - 1) <= margin else f"more than {margin:.0%} off"
			failed |= verdict != "as planned"
			verdict = f"done after {clock(took)}, planned {clock(planned)}: {verdict}"
		except Stuck as fault:
			verdict, failed = f"cannot be finished: {fault}", True
		if len(wanted) == 1:
			print("\n".join(f"{clock(time):>9}  {what}" for time, what in game.log))
		print(f"chapter {chapter}: {verdict}")
	sys.exit(failed)


if __name__ == "__main__":
	main()
