"""Plays a week of an activity with its tables, as a player does who looks in five times a day: play_activities.py 1002

Prints what stands at the end of each visit. Chance is left out: spins pay what they do on average.
"""
import importlib
import pathlib
import sys

import sheet
from activities import AT_WORK, COIN, HERO_FOOD, SCORE, TOYS, UNIT_PRICES, YARD
from rows_items import MINUTES

DAYS, VISITS, MINUTES = 7, 5, 12
ABSENCE, AWAY = 276, 120  # minutes between two visits, and for how many of them the camp works on
COINS_A_DAY = {YARD: 150, TOYS: 60}  # from tasks, gifts and the shop's free offer
SPIN = 5
TRIP = 1  # minutes a truck needs
BEDS = 2


class Player:
	def __init__(self, activity, tables):
		rows = {name: {next(iter(row.values())): row for row in tables[f"{name}_{activity}"]}
			for name in ("BuildChapter", "BuildLevelChapter", "BuildWorkUpgradeChapter", "BuildDecoratioChapter",
				"ActivityHeroUp", "ActivitySkillinfo", "ActivitySkillLevel", "TransportPort", "GameConsole", "Slots")}
		self.__dict__ |= {"activity": activity, "rows": rows, "items": {COIN[activity]: 0}, "clock": 0, "score": 0,
			"trucks": 0, "opened": {}}
		self.sites = rows["BuildChapter"]
		self.shops = [id for id, row in self.sites.items() if row.get("ExtraProId")]
		self.level, self.work, self.comfort = {}, {}, {}
		self.busy = {}  # building -> minute at which its construction ends
		self.heroes = {self.sites[id]["HeroId"]: 1 for id in self.shops}
		self.skills = {}
		self.store = next(row for row in tables["storehouse"] if row["ID"] == activity)
		self.doors = [int(price <= 0) for price in self.store["TransportLock"]]
		for id, row in self.sites.items():
			if not row.get("Unlock"):
				self.open(id)

	def open(self, id):
		self.level[id] = self.work[id] = self.comfort[id] = 1
		self.opened.setdefault(id, self.clock)

	# --- what a minute brings

	def skill(self, id):
		level = self.skills.get(id, 0)
		return self.rows["ActivitySkillLevel"][id * 1000 + level]["ActivitySkillRatio"] if level else 1

	def places(self, id):
		row, hero = self.sites[id], self.heroes.get(self.sites[id].get("HeroId"), 0)
		places = self.rows["BuildWorkUpgradeChapter"][id * 1000 + self.work[id]]["WorkAreaNum"]
		return sum(hero >= lock for lock in row["WorkHeroUnlock"][:places])

	def staff(self):
		"""Workers of each workshop; when people are short, the newest workshops get theirs first."""
		beds = sum(BEDS * self.places(id) for id in self.level if self.sites[id]["BuildType"] == 2) - 2
		staff = {}
		for id in reversed([id for id in self.shops if id in self.level]):
			staff[id] = min(beds, self.places(id))
			beds -= staff[id]
		return staff

	def production(self, id, workers):
		row = self.sites[id]
		value = self.rows["BuildWorkUpgradeChapter"][id * 1000 + self.work[id]]["WorkUpgradeTypeNum"]
		comfort = self.rows["BuildDecoratioChapter"][id * 1000 + self.comfort[id]]["DecoratioUpgradeTypeNum"]
		hero = self.rows["ActivityHeroUp"][self.heroes[row["HeroId"]]]["A1"]
		cycles = AT_WORK / row["OutputTime"] * workers
		return cycles * value * comfort * hero * self.skill(2001), cycles * comfort * row["ExtraProNum"]

	def pass_time(self, minutes, away=False):
		self.clock += minutes * (ABSENCE / AWAY if away else 1)
		for id, end in list(self.busy.items()):
			if self.clock >= end:
				del self.busy[id]
				if id in self.level:
					self.level[id] += 1
				else:
					self.open(id)
		for id, workers in self.staff().items():
			goods, bonus = self.production(id, workers)
			kind = self.sites[id]["ExtraProId"]
			self.gain(self.sites[id]["OutputResources"], goods * minutes)
			self.gain(kind, bonus * minutes * self.skill({7006: 1002, 7017: 2002, 7016: 2003}[kind]))
		if self.activity == TOYS:
			made = self.rows["BuildWorkUpgradeChapter"][19000 + self.work[19]]["WorkUpgradeTypeNum"]
			self.gain(COIN[TOYS], made * minutes * (30 / self.sites[19]["OutputTime"] if away else 1))
		self.gain(COIN[self.activity], COINS_A_DAY[self.activity] / VISITS * minutes / (AWAY + MINUTES))
		self.sell(self.trucks * minutes / TRIP, minutes)

	def gain(self, item, amount):
		self.items[item] = self.items.get(item, 0) + amount
		if item == SCORE[self.activity] and amount > 0:
			self.score += amount

	def sell(self, trips, minutes):
		"""Trucks take the dearest load that waits, one door after the other."""
		while trips > 0:
			loads = [(min(self.items.get(item, 0), self.load(n)) * self.price(n), n)
				for n, item in enumerate(self.store["CorresItem"]) if self.doors[n]]
			sold = False
			for worth, n in sorted(loads, reverse=True):
				if worth > 0 and trips > 0:
					part = min(1, trips)
					self.items[self.store["CorresItem"][n]] -= worth / self.price(n) * part
					self.gain(SCORE[YARD], worth * part)
					trips -= part
					sold = True
			if not sold:
				return

	def price(self, n):
		return UNIT_PRICES[n] * self.skill(self.store["CorrSkillId"][n])

	def load(self, n):
		row = self.rows["TransportPort"][self.doors[n]]
		return row["capacity"][n] * 10 ** row["capacityZero"][n] * self.skill(1006)

	# --- what a visit buys

	def offers(self):
		"""Everything that can be bought now: (order, {item: amount}, what happens). New things come first."""
		saving = self.skill(1001)
		for id, row in self.sites.items():
			if id not in self.level and id not in self.busy and all(self.level.get(other, 0) >= level
					for other, level in zip(row["UpgradeRestrictions"], row["UpgradeRestrictionsLv"])):
				price = self.cost(row, "Unlock", "UnlockNum", "UnlockZeroNum", saving)
				yield 0, price, lambda id=id, row=row: self.build(id, row["UnlockTime"])
		for id in self.level:
			yield from self.upgrades(id, saving)
		for hero, level in self.heroes.items():
			if level + 1 in self.rows["ActivityHeroUp"]:
				price = self.rows["ActivityHeroUp"][level]["exp"]
				yield 1, {HERO_FOOD[self.activity]: price}, lambda hero=hero: self.up(self.heroes, hero)
		for id, row in self.rows["ActivitySkillinfo"].items():
			level = self.skills.get(id, 0)
			if level < row["ActivitySkillLevelMax"]:
				price = self.rows["ActivitySkillLevel"][id * 1000 + max(1, level)]["ActivitySkillExpend"]
				yield 1, {row["ActivitySkillItem"]: price}, lambda id=id: self.up(self.skills, id)
		if self.activity == YARD:
			yield from self.depot(saving * self.skill(2004))

	def upgrades(self, id, saving):
		key = id * 1000
		row = self.rows["BuildLevelChapter"][key + self.level[id]]
		if self.work[id] < row["WorkMaxLv"]:
			step = self.rows["BuildWorkUpgradeChapter"][key + self.work[id]]
			price = step["WorkUpgradeResourcesNum"] * 10 ** step["WorkUpgradeZoreNum"] / saving
			yield 2, {step["WorkUpgradeResources"]: price}, lambda: self.up(self.work, id)
		elif id not in self.busy and key + self.level[id] + 1 in self.rows["BuildLevelChapter"]:
			price = self.cost(row, "UpgradeResources", "ResourcesNum", "ResourcesZeroNum", saving)
			yield 1, price, lambda: self.build(id, row["UpgradeTime"])
		if self.comfort[id] < row["DecorationMaxLv"]:
			step = self.rows["BuildDecoratioChapter"][key + self.comfort[id]]
			price = step["DecoratioResourcesNum"] * 10 ** step["DecoratioZeroNum"]
			yield 2, {step["DecoratioUpgradeResources"]: price}, lambda: self.up(self.comfort, id)

	def depot(self, saving):
		merit = SCORE[YARD]
		if self.trucks < len(self.store["TruckPrice"]):
			price = self.store["TruckPrice"][self.trucks] * 10 ** self.store["TruckPriceZero"][self.trucks]
			yield 0, {merit: price / saving}, lambda: setattr(self, "trucks", self.trucks + 1)
		staff = self.staff()
		for n, level in enumerate(self.doors):
			made = self.production(self.shops[n], staff[self.shops[n]])[0] if self.shops[n] in self.level else 0
			if level == 0 and made:
				price = self.store["TransportLock"][n] * 10 ** self.store["TransportLockZero"][n]
				yield 0, {merit: price / saving}, lambda n=n: self.up(self.doors, n)
			elif 0 < level < self.store["TransportMaxLevel"][n] and self.load(n) * self.trucks / len(staff) < made:
				row = self.rows["TransportPort"][level]
				price = row["UpgradeCost"][n] * 10 ** row["UpgradeCostZero"][n]
				yield 2, {merit: price / saving}, lambda n=n: self.up(self.doors, n)

	@staticmethod
	def cost(row, names, amounts, zeros, saving):
		columns = zip(row[names], row[amounts], row[zeros])
		return {item: amount * 10 ** zero / saving for item, amount, zero in columns if item}

	def build(self, id, seconds):
		self.busy[id] = self.clock + seconds / 60

	@staticmethod
	def up(levels, key):
		levels[key] = levels.get(key, 0) + 1 if isinstance(levels, dict) else levels[key] + 1

	def shop(self):
		for _ in range(400):
			can = [(order, sum(cost.values()), number, cost, action)
				for number, (order, cost, action) in enumerate(self.offers())
				if all(self.items.get(item, 0) >= amount for item, amount in cost.items())]
			if not can:
				return
			*_, cost, action = min(can, key=lambda offer: offer[:3])
			for item, amount in cost.items():
				self.items[item] = self.items.get(item, 0) - amount
			action()

	def spin(self):
		"""Spends all coins at the machine of chance."""
		machine = self.rows["Slots"] or self.rows["GameConsole"]
		turns = self.items.get(COIN[self.activity], 0) // SPIN
		self.items[COIN[self.activity]] -= turns * SPIN
		for row in machine.values():
			item = row.get("SlotReward") or row["ItemGameConsole"]
			amount = (row.get("SlotRewardNum") or row["RewardNum"]) * row["Probability"] / 100 * turns
			self.win(item, amount)

	def win(self, item, amount):
		minutes = {8006: 7006, 8017: 7017, 8016: 7016}
		goods = {row["OutputResources"] + MINUTES: id for id, row in self.sites.items() if row.get("OutputResources")}
		staff = self.staff()
		if item == 8005:
			self.gain(SCORE[YARD], amount * self.income)
		elif item in minutes:
			made = sum(self.production(id, workers)[1] for id, workers in staff.items()
				if self.sites[id]["ExtraProId"] == minutes[item])
			self.gain(minutes[item], made * amount)
		elif item in goods and goods[item] in staff:
			self.gain(item - MINUTES, self.production(goods[item], staff[goods[item]])[0] * amount)
		elif item == 7034:
			for card in range(7020, 7025):
				self.gain(card, amount / 5)
		elif item in (7035, 7036):
			for id, workers in staff.items():
				made = self.production(id, workers)[0]
				self.gain(self.sites[id]["OutputResources"], made * amount * (10 if item == 7035 else 60) / len(staff))
		else:
			self.gain(item, amount)


def play(activity, tables):
	"""A player after the week, with a report of every visit."""
	player, report = Player(activity, tables), []
	for visit in range(DAYS * VISITS):
		before, start = player.score, player.clock
		if visit:
			for _ in range(AWAY // 5):
				player.pass_time(5, away=True)
		player.income = (player.score - before) / max(1, player.clock - start)
		player.spin()
		for _ in range(MINUTES * (2 if visit == 0 else 1)):
			player.pass_time(1)
			player.shop()
		report.append((visit // VISITS + 1, visit % VISITS + 1, player.score,
			[player.work.get(id, 0) for id in player.shops], [player.comfort.get(id, 0) for id in player.shops],
			player.doors[:], player.trucks, list(player.heroes.values()), dict(player.skills)))
	return player, report


if __name__ == "__main__":
	for source in sorted(pathlib.Path(__file__).parent.glob("rows_*.py")):
		importlib.import_module(source.stem)
	sheet.finish()
	player, report = play(int(sys.argv[1]), sheet.tables)
	for day, visit, score, *rest in report:
		print(f"day {day} visit {visit}: score {score:.2e}", *rest)
	print({id: f"{minute / 1440:.1f}" for id, minute in player.opened.items()})
