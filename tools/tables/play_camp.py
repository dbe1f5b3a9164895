"""A camp that lives by the built tables, without graphics: stocks, buildings, people and the clock. See pace.py."""
import json

import world

DAY = 720  # seconds of a game day
HOUR = DAY / 24
START = 6.5  # hour of the day at which a chapter begins
WALK = 10  # seconds that a worker loses on the way in each work period
MEALS, GREENS, COURAGE = 1, 2, 1003
LOCKED = 15  # hero level or artifact that a simple player does not have
# Best stage of a player who fights now and then, by chapter.
STAGE = {1: 1, 2: 10, 3: 60, 4: 120, 5: 200}

WORK = ("WorkUpgradeType", "WorkUpgradeTypeNum", "WorkUpgradeResources", "WorkUpgradeResourcesNum",
	"WorkUpgradeZoreNum")
COMFORT = ("DecoratioUpgradeType", "DecoratioUpgradeTypeNum", "DecoratioUpgradeResources", "DecoratioResourcesNum",
	"DecoratioZeroNum")


class Tables:
	"""The tables of one chapter by key."""

	def __init__(self, folder, chapter):
		def load(name):
			rows = json.loads((folder / "tables" / f"{name}.json").read_text())
			return {next(iter(row.values())): row for row in rows}
		self.sites, self.levels = load(f"BuildChapter_{chapter}"), load(f"BuildLevelChapter_{chapter}")
		self.tracks = {"work": (load(f"BuildWorkUpgradeChapter_{chapter}"), WORK),
			"comfort": (load(f"BuildDecoratioChapter_{chapter}"), COMFORT)}
		self.tasks, self.pieces = load(f"Task_{chapter}"), load(f"WasteChapter_{chapter}")
		self.mist, self.repairs = load(f"MistUnlock_{chapter}"), load(f"Repair_{chapter}")
		self.lamp, self.chapter = load(f"Radarcar_{chapter}"), load("Chapter")[chapter]
		self.items, self.heroes = load("Item"), load("HeroLevelExp")
		self.courage = load("CheckPoint")[1000 + STAGE[chapter]]["HookCount"]


class Building:
	def __init__(self, tables, id):
		self.tables, self.id, self.row = tables, id, tables.sites[id]
		self.type, self.item = self.row["BuildType"], self.row["OutputResources"]
		self.level = self.work = self.comfort = 1
		self.busy = 0  # end of the construction or of the running level-up
		self.raising = False
		self.people = 0

	def track(self, name):
		"""The row of a track at the building's level, and its columns; nothing for the Lampwagon."""
		rows, columns = self.tables.tracks[name]
		return rows.get(self.id * 1000 + getattr(self, name)), columns

	def share(self, kind):
		"""What both tracks give: 1 rest, 2 output, 3 seconds off the cycle."""
		tracks = [self.track("work"), self.track("comfort")]
		return sum(row[columns[1]] for row, columns in tracks if row and row[columns[0]] == kind)

	@property
	def output(self):
		return 1 if self.type == world.KITCHEN else self.share(2)

	@property
	def cycle(self):
		return self.row["OutputTime"] - self.share(3)

	@property
	def places(self):
		"""Workplaces that are open; a bunkhouse has beds instead."""
		row, _ = self.track("work")
		open = sum(level < LOCKED for level in self.row["WorkHeroUnlock"])
		return min(row["WorkAreaNum"], open) if row and self.row["IsWork"] else 0

	@property
	def beds(self):
		return 2 * self.track("work")[0]["WorkAreaNum"] if self.type == world.BUNKS else 0

	def cost(self, track):
		"""Price of the next level of a track."""
		row, (_, _, item, amount, zeros) = self.track(track)
		return {row[item]: row[amount] * 10 ** row[zeros]} if row[item] else {}

	def cap(self, track):
		return self.tables.levels[self.id * 1000 + self.level]["WorkMaxLv" if track == "work" else "DecorationMaxLv"]


class Camp:
	def __init__(self, folder, chapter):
		self.tables, self.id = Tables(folder, chapter), chapter
		self.now = 0.0  # seconds of the camp's clock
		self.stock = dict(zip(self.tables.chapter["InitialResources"], self.tables.chapter["InitialNum"]))
		self.built = {id: Building(self.tables, id) for id, row in self.tables.sites.items() if not row.get("Unlock")}
		self.people, self.meals = self.beds(), 0
		self.cleared, self.repaired, self.collected, self.once = set(), set(), {}, set()

	def ready(self, building):
		"""Whether it stands; a building works on while it is raised."""
		return building.raising or building.busy <= self.now

	def stands(self, id):
		return id in self.built and self.ready(self.built[id])

	def beds(self):
		return sum(building.beds for building in self.built.values() if self.ready(building))

	def minute(self, item):
		"""What the tables call a minute of an item: all workplaces staffed, half of the time."""
		return sum(b.output * 30 / b.cycle * b.places for b in self.built.values() if b.item == item and self.ready(b))

	def gain(self, item, amount):
		"""Adds an item; minutes of a product become what the camp makes in them."""
		of = self.tables.items[item].get("ResourceType", 0) if item < 100000 else 0
		if of:
			item, amount = of, amount * (self.tables.courage if of == COURAGE else self.minute(of))
		self.stock[item] = self.stock.get(item, 0) + amount
		self.collected[item] = self.collected.get(item, 0) + amount

	def groups(self):
		"""Rings of the wasteland of which a piece is cleared."""
		return {ring_of(self.tables.pieces[id]) for id in self.cleared}

	def run(self, seconds):
		"""Lets the camp live for some seconds, in which the period of the day does not change."""
		day, hour = divmod(START + self.now / HOUR, 24)
		self.now += seconds
		if self.id > 1:
			self.gain(COURAGE, self.tables.courage * seconds / 60)
			self.people = max(self.people, self.beds())
		lamp = self.tables.lamp[1000 + self.built[1].level]
		fuel = lamp["ConsumeId"]
		self.stock[fuel] = max(0, self.stock.get(fuel, 0) - lamp["ConsumeMinNum"] * seconds / 60)
		if 6 <= hour < 11 or 13 <= hour < 18:
			self.work(seconds * (1 - WALK / (5 * HOUR)), (day, hour > 12))
		elif 11 <= hour < 13 or 18 <= hour < 20:
			self.eat((day, hour > 14))

	def away(self, seconds):
		"""Time between two visits: work earns half of what it earns while somebody looks on."""
		for _ in range(int(seconds // 300)):
			self.now += 300
			self.work(300 * 10 / 24 / 2, ("away", self.now))
			self.gain(COURAGE, self.tables.courage * 5)

	def eat(self, period):
		if ("meal", period) not in self.once:
			self.once.add(("meal", period))
			eaten = min(self.people, int(self.stock.get(MEALS, 0)))
			self.stock[MEALS] = self.stock.get(MEALS, 0) - eaten
			self.meals += eaten

	def work(self, seconds, period):
		for building in self.built.values():
			if not building.people or not self.ready(building):
				continue
			if building.type == world.FARM:
				if (building.id, period) not in self.once:
					self.once.add((building.id, period))
					self.gain(GREENS, building.output * building.people)
				continue
			self.produce(building, seconds * building.people / building.cycle)

	def produce(self, building, cycles):
		"""Runs work cycles as far as there is something to use up, and in the kitchen somebody to eat."""
		needs = dict(zip(building.row["ConsumeResources"], building.row["WorkResourcesNum"]))
		if building.type == world.KITCHEN:
			cycles = min(cycles, self.people - self.stock.get(MEALS, 0))
		for item, each in needs.items():
			cycles = min(cycles, self.stock.get(item, 0) / (each * building.output))
		cycles = max(0, cycles)
		for item, each in needs.items():
			self.stock[item] = self.stock.get(item, 0) - cycles * each * building.output
		self.gain(building.item, cycles * building.output)


def ring_of(piece):
	return f"{piece['Direction']}|{piece['Layer']}"


def amounts(row, items, numbers, zeros):
	"""A price from its columns."""
	return {item: number * 10 ** zero for item, number, zero in zip(row[items], row[numbers], row[zeros]) if item}
