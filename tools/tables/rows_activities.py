"""The two activity camps: their buildings with levels and tracks, the storehouse, day, air and start."""
import activities
import camp
import wasteland
import world
from activities import (CARDS, COIN, DECORATIONS, DRAWINGS, HOUSES, HOUSE_TOP, PEOPLE, SCORE, TOYS, WORKSHOPS, WORK_TOP,
	YARD)
from rows_buildings import FASTER, OUTPUT, REST, costs, digits
from rows_chapters import day, illness_rows
from sheet import ACTIVITIES, CHAPTERS, add, big, table, text

GREENS, MEALS = world.GREENS, world.MEALS
MACHINE, DEPOT, STALL = {YARD: (15, 100201), TOYS: (19, 100301)}, (16, 100202), {YARD: (17, 100210), TOYS: (20, 100311)}
WHEEL_TOP = 5  # levels of the Wishing Wheel, each of which adds ten coins a minute
WHEEL_SECONDS = 300  # its cycle matters only while nobody looks: it then makes a tenth


def ground(id, type, **more):
	"""What all buildings share."""
	return {"ID": id, "ModelName": f"b_{type}", "Name": text(f"building_{type}"),
		"BuildDes": text(f"building_{type}_about"), "BuildType": type, "BuildMaxLv": 1, "WorkHeroUnlock": [],
		"OutputTime": 30, "Multiplier": 1, "CamSize": 10, "PosArr": wasteland.close_up(wasteland.site_at(YARD, id)),
		"BuildIcon": f"building_{type}", "smokeScale": [1, 1], "createLightScale": [1, 1]} | more


def price_of(items, seconds, needs):
	"""Construction columns; `needs` is building -> level."""
	names, amounts, zeros = costs(items)
	return {"Unlock": names, "UnlockNum": amounts, "UnlockZeroNum": zeros, "UnlockTime": seconds,
		"UpgradeRestrictions": list(needs), "UpgradeRestrictionsLv": list(needs.values())}


# --- workshops ---------------------------------------------------------------------------------------------------

def paid(activity, shop, pieces):
	"""{item: amount} for work worth so many pieces: the yard pays in merit, the toy works in the toys themselves."""
	if activity == YARD:
		return {SCORE[YARD]: pieces * activities.UNIT_PRICES[shop.item - 101]}
	return {shop.item: pieces}


def first_price(activity, order):
	before = WORKSHOPS[activity][order - 1]
	pieces = activities.a_minute(before, activities.usual_level(order)) * WORKSHOPS[activity][order].price
	drawings = {DRAWINGS: order // 2} if activity == TOYS and order > 1 else {}
	return {item: camp.tidy(amount) for item, amount in paid(activity, before, pieces).items()} | drawings


def workshop_row(activity, order):
	shop = WORKSHOPS[activity][order]
	row = ground(shop.id, shop.type, SurvivorName=text(f"job_{shop.type}"), BuildMaxLv=WORK_TOP[activity] // 10,
		HeroId=shop.hero, WorkHeroUnlock=[0, 0, 5, 10], OutputResources=shop.item, OutputTime=shop.seconds,
		DataStatistics=1, EmergencyWork=1, IsWork=1, ExtraProId=shop.bonus, ExtraProNum=shop.each,
		DecorationMultiplier=1)
	if order:
		row |= price_of(first_price(activity, order), activities.NEW_SECONDS[order - 1],
			{WORKSHOPS[activity][order - 1].id: min(order, 4)})
	return row


def work_cost(activity, shop, level):
	"""Item and amount of the step to the next work level."""
	return next(iter(paid(activity, shop, activities.work_cost(shop, level)).items()))


def workshop_track(activity, shop):
	"""Work raises what a place makes."""
	return track(WORK_TOP[activity], lambda level: (OUTPUT, digits(activities.made(shop, level))),
		lambda level: work_cost(activity, shop, level))


def workshop_comfort(activity, shop):
	"""Decoration multiplies what a place makes, and the bonus as well."""
	return track(DECORATIONS * WORK_TOP[activity] // 10,
		lambda level: (OUTPUT, round(1 + activities.DECORATION_STEP * (level - 1), 2)),
		lambda level: work_cost(activity, shop, min(4 * level, WORK_TOP[activity])))


# --- where people live -------------------------------------------------------------------------------------------

def house_price(activity, house):
	"""Later bunkhouses cost what the next workshop does, or a part of it."""
	order = [other.id for other in HOUSES[activity]].index(house.id)
	return {item: amount * 0.3 for item, amount in first_price(activity, order).items() if item != DRAWINGS}


def house_row(activity, house):
	number = [other.id for other in HOUSES[activity]].index(house.id) + 1
	row = ground(house.id, house.type, BuildMaxLv=HOUSE_TOP // 10, SurvivorName=text(f"job_{house.type}"),
		WorkHeroUnlock=[0] * (house.places + 2))
	if house.type == world.BUNKS:
		row |= {"BuildingNumber": number, "OutputTime": 60}
	if house.type == world.KITCHEN:
		row |= {"OutputResources": MEALS, "OutputTime": 12, "ConsumeResources": [GREENS],
			"WorkResourcesNum": [world.GREENS_PER_MEAL], "IsWork": 1}
	if house.type == world.FARM:
		row |= {"OutputResources": GREENS, "OutputTime": 100, "IsWork": 1, "DataStatistics": 1, "ConsumeBulid": [8]}
	if not house.ready:
		row |= price_of(house_price(activity, house), activities.NEW_SECONDS[number - 2], {2: 1 + (number > 3)})
	return row


def house_value(activity, house, level):
	if house.type == world.BUNKS:
		return REST, round(2 + 0.1 * (level - 1), 1)
	if house.type == world.KITCHEN:
		return FASTER, round(9 * (level - 1) / (HOUSE_TOP - 1), 2)
	start, full = 15 * world.GREENS_PER_MEAL, 1.2 * world.GREENS_PER_MEAL * PEOPLE[activity]
	return OUTPUT, round(start + (full - start) * (level - 1) / (HOUSE_TOP - 1))


def house_cost(activity, house, level):
	"""Houses cost three times as much as the workshop that opens with them."""
	shop = WORKSHOPS[activity][[other.id for other in HOUSES[activity]].index(house.id) % 6]
	item, amount = work_cost(activity, shop, level)
	return item, 3 * amount


def house_track(activity, house):
	return track(HOUSE_TOP, lambda level: house_value(activity, house, level),
		lambda level: house_cost(activity, house, level))


def house_comfort(activity, house):
	kind = OUTPUT if house.type == world.FARM else REST
	return track(DECORATIONS * HOUSE_TOP // 10, lambda level: (kind, round(0.1 * (level - 1), 1)),
		lambda level: house_cost(activity, house, 3 * level))


# --- rows of all buildings ---------------------------------------------------------------------------------------

def track(top, value, cost):
	"""Each level of a work or decoration track: level, kind, value, gain and cost of the next one."""
	for level in range(1, top + 1):
		kind, now = value(level)
		gain = value(level + 1)[1] - now if level < top else 0
		item, amount = cost(level)
		yield level, kind, now, digits(gain), item, *big(camp.tidy(amount))


def work_rows(id, type, track, places):
	for level, kind, now, gain, item, amount, zeros in track:
		yield {"ID": id * 1000 + level, "BuildId": id, "WorkDes": text(f"work_{type}"), "WorkLevel": level,
			"WorkUpgradeResources": item, "WorkUpgradeResourcesNum": amount, "WorkUpgradeZoreNum": zeros,
			"WorkUpgradeType": kind, "WorkUpgradeTypeNum": now, "UiShowAdd": gain, "WorkLvRate": (level - 1) // 10 + 1,
			"RateShow": (2 if type > 100000 else 1) if level % 10 == 0 else 0, "WorkAreaNum": places(level),
			"WorkAreaLv": int(level >= 20), "WorkIcon": f"work_{type}"}


def decoration_rows(id, type, track):
	for level, kind, now, gain, item, amount, zeros in track:
		yield {"ID": id * 1000 + level, "BuildId": id, "DecorationDes": text(f"decoration_{type}"),
			"DecoratioLevel": level, "DecoratioUpgradeResources": item, "DecoratioResourcesNum": amount,
			"DecoratioZeroNum": zeros, "DecoratioUpgradeType": kind, "DecoratioUpgradeTypeNum": now, "UiShowAdd": gain,
			"WorkLvRate": (level - 1) // 3 + 1, "RateShow": int(level % 3 == 0),
			"DecoratioAreaNum": min(6, (level + 1) // 3), "DecoratioIcon": f"decoration_{type}"}


def level_rows(activity, id, type, top, shop):
	"""Building levels; without a workshop to reckon by there is only the first one."""
	for level in range(1, top + 1):
		row = {"ID": id * 1000 + level, "BuildId": id, "BuildLevel": level, "AppearanceGrade": min(2, (level - 1) // 2),
			"BuildType": type, "UpgradeResources": [0], "ResourcesNum": [0], "ResourcesZeroNum": [0], "UpgradeTime": 0,
			"WorkMaxLv": 10 * level if shop else 0, "DecorationMaxLv": DECORATIONS * level if shop else 0}
		if level < top:
			pieces = activities.a_minute(shop, 10 * level) * activities.LEVEL_MINUTES[level - 1]
			price = {item: camp.tidy(amount) for item, amount in paid(activity, shop, pieces).items()}
			names, amounts, zeros = costs(price)
			row |= {"UpgradeResources": names, "ResourcesNum": amounts, "ResourcesZeroNum": zeros,
				"UpgradeTime": activities.LEVEL_SECONDS[level - 1]}
		yield row


def wheel_track():
	"""The Wishing Wheel makes ten coins a minute more with every level, paid in efficiency cards."""
	return track(WHEEL_TOP, lambda level: (OUTPUT, 10 * level), lambda level: (CARDS, 2 * level))


def special_rows(activity):
	"""The lamp, the machine of chance, the depot and the patron's stall stand there from the start."""
	id, type = MACHINE[activity]
	yield ground(1, world.LAMP)
	coins = {"WorkHeroUnlock": [0], "OutputResources": COIN[TOYS], "OutputTime": WHEEL_SECONDS}
	yield ground(id, type, Specbuild=1) | (coins if activity == TOYS else {})
	if activity == YARD:
		yield ground(*DEPOT, Specbuild=1, OutputResources=SCORE[YARD])
	yield ground(*STALL[activity], Specbuild=1)


def buildings(activity):
	shops, houses = WORKSHOPS[activity], HOUSES[activity]
	rows = [workshop_row(activity, order) for order in range(len(shops))]
	rows += [house_row(activity, house) for house in houses] + list(special_rows(activity))
	table("BuildChapter", sorted(rows, key=lambda row: row["ID"]), activity)

	levels, work, decoration = [], [], []
	for shop in shops:
		levels += level_rows(activity, shop.id, shop.type, WORK_TOP[activity] // 10, shop)
		work += work_rows(shop.id, shop.type, workshop_track(activity, shop), camp.places)
		decoration += decoration_rows(shop.id, shop.type, workshop_comfort(activity, shop))
	for house in houses:
		levels += level_rows(activity, house.id, house.type, HOUSE_TOP // 10, shops[0])
		work += work_rows(house.id, house.type, house_track(activity, house),
			lambda level: house.places + (level - 1) // 10)
		decoration += decoration_rows(house.id, house.type, house_comfort(activity, house))
	for row in special_rows(activity):
		levels += level_rows(activity, row["ID"], row["BuildType"], 1, None)
	if activity == TOYS:
		id, type = MACHINE[TOYS]
		work += work_rows(id, type, wheel_track(), lambda level: 1)
		next(row for row in levels if row["BuildId"] == id)["WorkMaxLv"] = WHEEL_TOP
	table("BuildLevelChapter", levels, activity)
	table("BuildWorkUpgradeChapter", work, activity)
	table("BuildDecoratioChapter", decoration, activity)


# --- the storehouse ----------------------------------------------------------------------------------------------

def split(amounts):
	"""Mantissas and powers of ten of a list of amounts."""
	pairs = [big(amount) for amount in amounts]
	return [mantissa for mantissa, _ in pairs], [zeros for _, zeros in pairs]


def doors():
	"""What the storehouse sells, and what its doors and trucks cost."""
	shops = WORKSHOPS[YARD]
	prices = [first_price(YARD, order)[SCORE[YARD]] for order in range(1, len(shops))]
	locks, lock_zeros = split([0] + [camp.tidy(activities.PORT_SHARE * price) for price in prices])
	trucks, truck_zeros = split(activities.TRUCKS)
	yield {"ID": YARD, "TruckPrice": trucks, "TruckPriceZero": truck_zeros, "TransportLock": locks,
		"TransportLockZero": lock_zeros, "CorresItem": [shop.item for shop in shops],
		"TransportMaxLevel": activities.PORT_LEVELS, "CorrSkillId": [1003, 1003, 1003, 1004, 1004, 1005, 1005]}
	yield {"ID": TOYS, "TruckPrice": [], "TruckPriceZero": [], "TransportLock": [0], "TransportLockZero": [0],
		"CorresItem": [WORKSHOPS[TOYS][0].item], "TransportMaxLevel": [1], "CorrSkillId": [1001]}


def door_levels():
	shops = WORKSHOPS[YARD]
	for level in range(1, max(activities.PORT_LEVELS) + 1):
		loads, load_zeros = split([camp.tidy(activities.load(shop, level)) for shop in shops])
		prices, price_zeros = split([camp.tidy(activities.load_cost(shop, level) * price)
			for shop, price in zip(shops, activities.UNIT_PRICES)])
		yield {"ID": level, "capacity": loads, "capacityZero": load_zeros, "UpgradeCost": prices,
			"UpgradeCostZero": price_zeros}


# --- the camp as a whole -----------------------------------------------------------------------------------------

def chapter_row(activity, kitchen, start, unlimited, name, prize):
	return {"ID": activity, "Chapter": activity, "IsActivity": 1, "InitialResources": list(start),
		"InitialNum": list(start.values()), "KitchenConsume": GREENS, "CanteenId": kitchen, "ChapterName": name,
		"ChapterDes": text(f"chapter_{activity}"), "UnlimitedResources": unlimited, "StartTime": "06:30",
		"ClearResources": prize, "Treatment": 1, "BasicCure": 40, "SurvivorCome": 1}


def clean_air():
	"""No haze reaches an activity, and its lamp burns nothing."""
	hours = {"Daytime": 2, "Night": 3, "RampantDaytime": 4, "RampantNight": 4}
	still = {f"{time}Haze{mode}": [0] * count for time, count in hours.items()
		for mode in ("", "DefenseMin", "DefenseMax")}
	return {"ID": 1001, "RadarcarLv": 1, "ConsumeId": GREENS, "DefenseLv": 1} | still


TITLES = {YARD: [112, 12], TOYS: [122, 1]}  # the screens use them as well
# The first letters and coins are for the tutorial: it sends a truck and spins once.
add("Chapter", [
	chapter_row(YARD, 7, {MEALS: 6, WORKSHOPS[YARD][0].item: 10, COIN[YARD]: 30}, [GREENS], TITLES[YARD], 1004),
	chapter_row(TOYS, 8, {MEALS: 6, GREENS: 60 * world.GREENS_PER_MEAL, COIN[TOYS]: 30}, [], TITLES[TOYS], 1004)])
table("storehouse", list(doors()))
for activity in ACTIVITIES:
	buildings(activity)
	table("Time", day(), activity)
	table("ChapterIll", list(illness_rows()), activity)
	table("Radarcar", [clean_air()], activity)
	for name in ("CloudUnlock", "MistUnlock", "Repair", "WasteChapter", "Task", "TaskProgress"):
		table(name, [], activity)
for id in CHAPTERS + ACTIVITIES:
	table("TransportPort", list(door_levels()) if id == YARD else [], id)
