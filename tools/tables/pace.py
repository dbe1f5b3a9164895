#!/usr/bin/env python3
"""Plays the main chapters' tables with a simple player and tells when what is done: pace.py BUILT [CHAPTER]

The player looks at the three tasks on offer, works out what they need first, puts people where something is short and
buys what is affordable. The run fails when something can never be paid, or when a chapter misses its planned time.
"""
import pathlib
import sys

import world
from play_camp import COURAGE, HOUR, Building, Camp, amounts, ring_of

VISIT, AWAY, VISITS = 900, 7200, 8  # from chapter 2 on: seconds at a time, paid seconds away, visits a day
INTRO = 420  # seconds of dialogue and first steps in chapter 1
# Seconds that an action takes a player, from opening the panel to closing it.
TAKES = {"work": 0.8, "comfort": 0.8, "level": 10, "build": 12, "clear": 40, "repair": 25, "claim": 5}
FIGHT = 90
GLINTS, GLINT_SAVES = 1001, 20  # seconds of a construction that a glint saves
CLEARED = 999
DEEP = 40  # conditions in a row after which something must be waiting for itself
BOX = 1
# Level of the Lampwagon at which the guides come that open land.
GUIDES = {1: 1, 2: 1, 1014: 2, 1015: 3, 1011: 2, 1012: 4, 1017: 2, 1021: 2, 1022: 5, 1023: 2, 1024: 5}
MARGIN = {1: 0.25}  # how far a chapter may miss its planned time
OTHERS = 0.5


class Stuck(Exception):
	"""Something that the tables ask for and never give."""


class Player:
	def __init__(self, folder, chapter):
		self.camp = Camp(folder, chapter)
		self.tables, self.built, self.stock = self.camp.tables, self.camp.built, self.camp.stock
		self.id, self.planned = chapter, world.CAMPS[chapter].hours * 3600
		self.free = 0.0  # when the running action is over, by the camp's clock
		self.played = 0.0  # seconds since the chapter began, by the player's own clock
		self.claimed, self.log = set(), []
		self.short = {}  # item -> amount that the tasks still need
		self.saved = set()  # items to save up for better tools

	# What a task needs: one step back at a time, until something can be done now. A step is (action, id, price), None
	# means waiting.

	def step_to(self, task):
		kind, target, id = task["TaskType"], task["ComValue"], task.get("BuilderID", 0)
		if kind in (1, 3, 6) and not self.camp.stands(id):
			return self.to_build(id)
		if kind == 1:
			return [self.to_level, self.to_work, self.to_comfort][task["UpType"]](id)
		if kind == 2:
			return self.to_make(task["CollectItemID"], target)
		if kind == 4:
			return self.to_house()
		if kind == 6:
			return self.to_work(id) if self.built[id].places < target else None
		if kind == 8:
			return self.to_clear(task["ObstacleID"])
		return self.to_repair(id) if kind == 9 else None

	def to_make(self, item, amount, depth=0):
		"""Notes that an item is short, with all that goes into it; a step when its building or a ruin must come first."""
		if depth > DEEP:
			raise Stuck(f"item {item} is needed to get item {item}")
		self.short[item] = self.short.get(item, 0) + amount
		maker = next((id for id, row in self.tables.sites.items() if row["OutputResources"] == item), None)
		if maker in self.built:
			row = self.tables.sites[maker]
			for used, each in zip(row["ConsumeResources"], row["WorkResourcesNum"]):
				missing = amount * each - self.stock.get(used, 0)
				if missing > 0:
					self.to_make(used, missing, depth + 1)
			return None
		if maker:
			return self.to_build(maker, depth + 1)
		for piece in self.tables.pieces.values():
			if item in piece.get("RewardID", []) and piece["ID"] not in self.camp.cleared:
				return self.to_clear(piece["ID"], depth + 1)
		raise Stuck(f"nothing gives item {item}")

	def pay(self, action, id, price, depth):
		"""The action when it is affordable, else the way to what is missing."""
		missing = {item: amount - self.stock.get(item, 0) for item, amount in price.items()}
		missing = {item: amount for item, amount in missing.items() if amount > 0}
		steps = [self.to_make(item, amount, depth + 1) for item, amount in missing.items()]
		return next(filter(None, steps), None) if missing else (action, id, price)

	def unmet(self, needs, depth):
		"""Whether a condition {building: level} is unmet, and the step towards it."""
		for id, level in needs.items():
			if level == CLEARED:
				if id not in self.camp.cleared:
					return True, self.to_clear(id, depth + 1)
			elif not self.camp.stands(id):
				return True, self.to_build(id, depth + 1)
			elif self.built[id].level < level:
				return True, self.to_level(id, depth + 1)
		return False, None

	def to_build(self, id, depth=0):
		if depth > DEEP:
			raise Stuck(f"building {id} waits for itself")
		if id in self.built:
			return None
		row = self.tables.sites[id]
		waits, step = self.unmet(dict(zip(row["UpgradeRestrictions"], row["UpgradeRestrictionsLv"])), depth)
		return step if waits else self.pay("build", id, amounts(row, "Unlock", "UnlockNum", "UnlockZeroNum"), depth)

	def to_level(self, id, depth=0):
		building = self.built[id]
		if depth > DEEP:
			raise Stuck(f"level {building.level + 1} of building {id} waits for itself")
		if building.busy > self.camp.now:
			return None
		if building.level == building.row["BuildMaxLv"]:
			raise Stuck(f"building {id} has no level {building.level + 1}")
		if building.work < building.cap("work"):
			return self.to_work(id, depth + 1)
		row = self.tables.levels[id * 1000 + building.level]
		waits, step = self.unmet(dict(zip(row["UpgradeRestrictions"], row["UpgradeRestrictionsLv"])), depth)
		price = amounts(row, "UpgradeResources", "ResourcesNum", "ResourcesZeroNum")
		return step if waits else self.pay("level", id, price, depth)

	def to_work(self, id, depth=0, track="work"):
		building = self.built[id]
		if getattr(building, track) >= building.cap(track):
			return self.to_level(id, depth + 1)
		return self.pay(track, id, building.cost(track), depth)

	def to_comfort(self, id):
		return self.to_work(id, track="comfort")

	def to_house(self):
		"""One more person: a bed, and in chapter 1 somebody to rescue."""
		person = f"person {self.camp.people + 1}"
		if self.id == 1 and self.camp.people < self.camp.beds():
			lost = [id for id, piece in self.tables.pieces.items() if piece["Type"] == 4 and id not in self.camp.cleared]
			if not lost:
				raise Stuck(f"nobody is left to be {person}")
			return self.to_clear(lost[0])
		houses = [id for id, row in self.tables.sites.items() if row["BuildType"] == world.BUNKS]
		for id in sorted(houses, key=lambda id: self.built[id].work if id in self.built else 0):
			if id not in self.built:
				return self.to_build(id)
			rows = self.tables.tracks["work"][0].values()
			if max(2 * row["WorkAreaNum"] for row in rows if row["BuildId"] == id) > self.built[id].beds:
				return self.to_work(id)
		raise Stuck(f"no bed for {person}")

	def to_clear(self, id, depth=0):
		if depth > DEEP:
			raise Stuck(f"piece {id} of the wasteland waits for itself")
		piece = self.tables.pieces[id]
		for area in range(1, piece["unlockNum"] + 1):
			waits, step = self.closed(area, depth)
			if waits:
				return step
		if self.id == 1 and self.built[1].level < 2:
			return self.to_level(1, depth + 1)
		if piece["UnLock"] and not self.camp.groups() & set(piece["UnLock"]):
			before = [other["ID"] for other in self.tables.pieces.values() if ring_of(other) in piece["UnLock"]]
			if not before:
				raise Stuck(f"piece {id} of the wasteland waits for a ring without pieces")
			return self.to_clear(before[0], depth + 1)
		return self.to_house() if piece["Type"] == 4 and self.camp.people >= self.camp.beds() else ("clear", id, {})

	def closed(self, area, depth):
		"""Whether a mist area is closed, and the step towards opening it."""
		row = self.tables.mist[area]
		if row["UnlockType"] == 1:
			return self.unmet(dict(zip(row["BuildId"], row["BuildLv"])), depth)
		if row["UnlockType"] == 2:
			return self.unmet({1: GUIDES[row["Plot"]]}, depth)
		if row["UnlockType"] == 3:
			shut = not self.camp.cleared & set(row["ObstacleId"])
			return shut, self.to_clear(row["ObstacleId"][0], depth + 1) if shut else None
		shut = row["Repair"] not in self.camp.repaired
		return shut, self.to_repair(row["Repair"], depth + 1) if shut else None

	def to_repair(self, id, depth=0):
		row = self.tables.repairs[id]
		kind, of = row["RepairType"], row["RepairTypeId"]
		if kind == 2:
			waits, step = self.closed(of, depth)
		else:
			waits, step = self.unmet({1: GUIDES[of]} if kind == 1 else {of: CLEARED}, depth)
		return step if waits else self.pay("repair", id, dict(zip(row["ItemId"], row["ItemNum"])), depth)

	# Doing it.

	def act(self, action, id, price):
		for item, amount in price.items():
			self.stock[item] -= amount
		if action == "build":
			self.built[id] = Building(self.tables, id)
			self.built[id].busy = self.camp.now + self.shortened(self.tables.sites[id]["UnlockTime"])
			self.tell(f"builds {id} (type {self.built[id].type})")
		elif action == "level":
			building = self.built[id]
			building.raising = True
			time = self.tables.levels[id * 1000 + building.level]["UpgradeTime"]
			building.busy = self.camp.now + self.shortened(time)
		elif action == "repair":
			self.camp.repaired.add(id)
			self.tell(f"repairs {id}")
		elif action == "clear":
			self.clear(self.tables.pieces[id])
		else:
			setattr(self.built[id], action, getattr(self.built[id], action) + 1)
		self.free = self.camp.now + TAKES[action]

	def shortened(self, seconds):
		"""Long constructions are shortened with glints when there are enough."""
		price = seconds / GLINT_SAVES
		if price < 5 or self.stock.get(GLINTS, 0) < price:
			return seconds
		self.stock[GLINTS] -= price
		return 0

	def clear(self, piece):
		fight = piece["CheckID"]
		same = {id for id, other in self.tables.pieces.items() if fight and other["CheckID"] == fight}
		self.camp.cleared |= same | {piece["ID"]}
		for item, amount in zip(piece.get("RewardID", []), piece.get("RewardNum", [])):
			self.camp.gain(item, amount)
		if piece["Type"] == 4:
			self.camp.people += 1
			self.tell(f"takes in a survivor ({self.camp.people} people)")
		self.camp.now += FIGHT if fight else 0

	def finish_levels(self):
		for building in self.built.values():
			if building.raising and building.busy <= self.camp.now:
				building.raising = False
				building.level += 1
				self.tell(f"has {building.id} (type {building.type}) at level {building.level}")

	def tell(self, what):
		self.log.append((self.played, what))

	# Deciding.

	def done(self, task):
		kind, target, id = task["TaskType"], task["ComValue"], task.get("BuilderID", 0)
		building = self.built[id] if kind in (1, 3, 6) and self.camp.stands(id) else None
		if kind in (1, 3, 6):
			reached = {1: ("level", "work", "comfort")[task["UpType"]], 3: "level", 6: "places"}[kind]
			return building is not None and getattr(building, reached) >= target
		if kind == 7:  # half of the courage goes to the hero that a task names
			needed = sum(self.tables.heroes[level]["exp"] for level in range(1, int(target)))
			return needed <= self.camp.collected.get(COURAGE, 0) / 2
		if kind in (8, 9):
			return task["ObstacleID"] in self.camp.cleared if kind == 8 else id in self.camp.repaired
		reached = {2: self.camp.collected.get(task.get("CollectItemID"), 0), 4: self.camp.people, 5: self.camp.meals}
		return reached[kind] >= target

	def offered(self):
		def open(task):
			before = task.get("PreviousTask")
			return not before or before in self.claimed or self.done(self.tables.tasks[before])
		return [task for id, task in self.tables.tasks.items() if id not in self.claimed and open(task)][:3]

	def decide(self):
		"""Claim, follow the tasks, else improve what is cheap."""
		self.short, self.saved = {}, set()
		offered = self.offered()
		for task in offered:
			if self.done(task):
				return self.claim(task)
		running = sum(building.busy > self.camp.now for building in self.built.values())
		for step in [self.step_to(task) for task in offered]:
			if step and (step[0] not in ("build", "level") or running < 2):
				return self.act(*step)
		step = self.better_makers() or self.keep_up() or self.fill_places()
		if step:
			return self.act(*step)
		self.free = self.camp.now + (5 if self.id == 1 else 30)

	def claim(self, task):
		self.claimed.add(task["TaskID"])
		if task["RewardType"] != BOX:
			self.camp.gain(task["RewardID"], task["RewarNum"])
		self.tell(f"task {task['TaskID']} ({len(self.claimed)} of {len(self.tables.tasks)})")
		self.free = self.camp.now + TAKES["claim"]

	def better_makers(self):
		"""Raises makers of what is short when that pays for itself within the time that is left."""
		worth = max(1.5, 0.03 * (self.planned - self.played) / 60)
		for building in list(self.built.values()):
			if building.item not in self.short or building.busy > self.camp.now or building.type == world.KITCHEN:
				continue
			wait = self.short[building.item] / max(1e-9, self.camp.minute(building.item))
			if building.work >= building.cap("work"):
				step = self.to_level(building.id) if wait > 120 and building.level < building.row["BuildMaxLv"] else None
			else:
				price = building.cost("work")
				if any(amount > worth * max(1, self.camp.minute(item)) for item, amount in price.items()):
					continue
				step = self.pay("work", building.id, price, 0)
				self.saved |= set() if step else set(price)
			if step:
				return step

	def keep_up(self):
		"""Raises whatever lies behind, as long as that leaves enough of everything."""
		for building in sorted(self.built.values(), key=lambda building: building.work):
			if building.busy > self.camp.now or not building.row["DataStatistics"]:
				continue
			capped = building.work >= building.cap("work")
			if capped and building.level >= min(self.built[1].level, building.row["BuildMaxLv"]):
				continue
			step = self.to_work(building.id)
			if step and step[1] == building.id and all(
					self.stock[item] > (10 if item in self.short else 2) * amount for item, amount in step[2].items()):
				return step

	def fill_places(self):
		"""Makes room for more people while there is work for them."""
		places = sum(building.places for building in self.built.values())
		if self.camp.people < min(places, world.CAMPS[self.id].people):
			step = self.to_house()
			return step if step and step[0] == "work" else None

	def staff(self):
		"""Kitchen and farm first, then what is short, then everywhere."""
		left = self.camp.people
		for building in self.built.values():
			building.people = 0
		open = [building for building in self.built.values() if building.places and self.camp.ready(building)]
		open.sort(key=self.urgency, reverse=True)
		for wanted in (1, 2, 9):
			for building in open:
				if self.wants_people(building):
					more = max(0, min(left, min(wanted, building.places) - building.people))
					building.people += more
					left -= more

	def wants_people(self, building):
		"""Enough cooks and gardeners are enough, and nobody uses up what is being saved."""
		if building.type in (world.KITCHEN, world.FARM):
			each = 5 * HOUR / building.cycle if building.type == world.KITCHEN else building.output / world.GREENS_PER_MEAL
			return building.people * each < 1.1 * self.camp.people
		used = set(building.row["ConsumeResources"])
		return not used & self.saved and (building.item in self.short or not used & set(self.short))

	def urgency(self, building):
		if building.type in (world.KITCHEN, world.FARM):
			return 1e12
		return self.short.get(building.item, 0) / max(1e-9, self.camp.minute(building.item))

	def play(self, limit):
		"""Plays until all tasks are claimed; the result is the time it took."""
		step = 2 if self.id == 1 else 5
		if self.id == 1:
			for id in (5, 6, 8):
				self.act(*self.to_build(id))
			self.camp.now = self.played = INTRO
		visit = 0
		while len(self.claimed) < len(self.tables.tasks):
			if self.played > limit:
				waiting = ", ".join(str(task["TaskID"]) for task in self.offered())
				raise Stuck(f"after {clock(self.played)} still at tasks {waiting}, short of items {list(self.short)}")
			self.finish_levels()
			if self.camp.now >= self.free:
				self.decide()
				self.staff()
			self.camp.run(step)
			self.played += step
			visit += step
			if self.id > 1 and visit >= VISIT:
				self.camp.away(AWAY)
				self.played += 24 * 3600 / VISITS - VISIT
				visit = 0
		return self.played


def clock(seconds):
	days, hours = divmod(int(seconds // 3600), 24)
	return f"{f'{days} d ' if days else ''}{hours}:{int(seconds // 60) % 60:02}"


def verdict(player):
	"""Plays a chapter: whether it went as planned, and a line about it."""
	try:
		took = player.play(4 * player.planned)
	except Stuck as fault:
		return False, f"cannot be finished: {fault}"
	margin = MARGIN.get(player.id, OTHERS)
	fine = abs(took / player.planned - 1) <= margin
	words = "as planned" if fine else f"more than {margin:.0%} off"
	return fine, f"done after {clock(took)}, planned {clock(player.planned)}: {words}"


def main():
	chapters = [int(word) for word in sys.argv[2:]]
	failed = False
	for chapter in chapters or world.CAMPS:
		player = Player(pathlib.Path(sys.argv[1]), chapter)
		fine, line = verdict(player)
		failed |= not fine
		if chapters:
			print("\n".join(f"{clock(time):>10}  {what}" for time, what in player.log))
		print(f"chapter {chapter}: {line}")
	sys.exit(failed)


if __name__ == "__main__":
	main()
