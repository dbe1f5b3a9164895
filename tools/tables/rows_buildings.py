"""Buildings of chapters 1 to 5 with their levels, work track and decoration track."""
import camp
import wasteland
import world
from camp import tidy
from sheet import big, table, text
from world import BUNKS, FARM, KITCHEN, LAMP, SICKBAY, TOWER

REST, OUTPUT, FASTER = 1, 2, 3
CLEARED = 999  # as a needed level: a piece of the wasteland
ARTIFACT = 999  # as a needed hero level: the building's artifact

# Chapter 1 in its first minutes, written by hand: cost as "item amount", seconds to build.
FIRST_SITES = {5: ("13 20", 5), 6: ("13 30", 10), 8: ("13 40", 12), 4: ("15 60", 20), 3: ("13 60 15 60", 30)}
# Steps that the tutorial takes must be payable whenever it comes: (building, work level) that lead on for nothing, and
# the price of the Lampwagon's second level.
FREE_STEPS = {(5, 1), (5, 2), (5, 3), (5, 4), (2, 10)}
FIRST_LAMP = {15: 40}
# Sites that wait for somebody out there: (chapter, site) -> kind of hero.
WAITS_FOR = {(2, 14): 1005}


def costs(items):
	"""Cost columns of a level from {item: amount}."""
	split = [big(amount) for amount in items.values()]
	return list(items), [mantissa for mantissa, zeros in split], [zeros for mantissa, zeros in split]


def seconds(chapter, lamp):
	"""Building time: from the shortest to the longest one of the chapter, in even steps of the ear."""
	short, long = world.CAMPS[chapter].seconds
	time = short * (long / short) ** ((lamp - 1) / max(1, world.CAMPS[chapter].workTop // 10 - 2))
	return tidy(time)


def new_cost(chapter, site, order):
	least, most = world.NEW_MINUTES
	minutes = least + (most - least) * (site.lamp - 1) / (world.CAMPS[chapter].workTop // 10 - 1)
	made = [other for other in camp.sites(chapter).values() if other.produces]
	before = [other.item for other in made if list(camp.sites(chapter)).index(other.id) < order]
	wanted = [camp.timber(chapter)] + before[::-1]
	items = [item for item in dict.fromkeys(wanted) if item in before][:1 + (site.lamp > 1) + (site.lamp > 3)]
	return {item: camp.minutes_of(chapter, item, max(1, site.lamp - 1), minutes) for item in items}


def leader(chapter, site):
	if site.type in world.LEADERS_HERE.get(chapter, {}):
		return world.LEADERS_HERE[chapter][site.type]
	hero, since = world.LEADERS.get(site.type, (0, 9))
	return hero if since <= chapter else 0


def places(chapter, site, level):
	if site.type == LAMP:
		return 0
	if site.type == BUNKS:
		return camp.bunk_places(chapter, site, level)
	if site.type == TOWER:
		return 1
	return camp.places(level) + (site.type == SICKBAY)


def slot_locks(chapter, site):
	"""Hero level that each workplace waits for. The last one belongs to the building's artifact, from chapter 2 on."""
	if site.type in (LAMP, BUNKS, SICKBAY, TOWER):
		return [0] * max(1, places(chapter, site, world.CAMPS[chapter].workTop))
	third = 5 if leader(chapter, site) and site.produces and chapter > 1 else 0
	return [0, 0, third, ARTIFACT if has_artifact(chapter, site) else 0]


def has_artifact(chapter, site):
	return chapter > 1 and site.type not in (LAMP, BUNKS, FARM)


def building_row(chapter, site, order):
	count = world.CAMPS[chapter].workTop // 10
	at = wasteland.site_at(chapter, site.id)
	row = {
		"ID": site.id, "ModelName": f"b_{site.type}", "BuildIcon": f"building_{site.type}", "BuildType": site.type,
		"Name": text(f"building_{site.type}"), "BuildDes": text(f"building_{site.type}_about"),
		"SurvivorName": text(f"job_{site.type}"), "BuildMaxLv": count,
		"HeroId": leader(chapter, site), "WorkHeroUnlock": slot_locks(chapter, site),
		"OutputResources": site.item if site.produces or site.type in (FARM, KITCHEN) else 0,
		"OutputTime": {BUNKS: 60, KITCHEN: 12, FARM: 100}.get(site.type, camp.cycle(site)),
		"ConsumeResources": list(site.inputs), "WorkResourcesNum": list(site.inputs.values()),
		"DataStatistics": int(site.produces or site.type == FARM), "EmergencyWork": int(site.produces),
		"IsWork": int(site.produces or site.type in (FARM, KITCHEN)), "PosArr": wasteland.close_up(at), "CamSize": 10,
		"Multiplier": 1, "smokeScale": [1, 1], "createLightScale": [1, 1],
		"ConsumeBulid": [other.id for other in camp.sites(chapter).values()
			if site.item in other.inputs or (other.type == LAMP and site.fuel)],
	}
	houses = [other.id for other in camp.sites(chapter).values() if other.type == BUNKS]
	if site.type == BUNKS:
		row["BuildingNumber"] = houses.index(site.id) + 1
	if has_artifact(chapter, site):
		row |= {"ArtifactId": site.type, "ArtifactCost": 100 + 50 * site.lamp}
	if not site.ready:
		row |= site_cost(chapter, site, order)
	return row


def site_cost(chapter, site, order):
	if chapter == 1 and site.id in FIRST_SITES:
		words, time = FIRST_SITES[site.id]
		numbers = list(map(int, words.split()))
		cost = dict(zip(numbers[::2], numbers[1::2]))
	else:
		cost, time = new_cost(chapter, site, order), seconds(chapter, site.lamp)
	items, amounts, zeros = costs(cost)
	needs, levels = ([1], [site.lamp]) if site.lamp > 1 else ([], [])
	if hero := WAITS_FOR.get((chapter, site.id)):
		piece = next(piece.id for piece in wasteland.pieces(chapter).values() if piece.kind == 3 and piece.model == hero)
		needs, levels = [piece] + needs, [CLEARED] + levels
	return {"Unlock": items, "UnlockNum": amounts, "UnlockZeroNum": zeros, "UnlockTime": time,
		"UpgradeRestrictions": needs, "UpgradeRestrictionsLv": levels}


def level_rows(chapter, site):
	"""A level needs the Lampwagon one below it; the Lampwagon needs two buildings at its own level."""
	top = world.CAMPS[chapter].workTop // 10
	for level in range(1, top + 1):
		tracked = site.type != LAMP
		row = {"ID": site.id * 1000 + level, "BuildId": site.id, "BuildLevel": level, "BuildType": site.type,
			"AppearanceGrade": min(2, (level - 1) // 2), "UpgradeTime": 0,
			"WorkMaxLv": 10 * level * tracked, "DecorationMaxLv": 3 * level * tracked,
			"UpgradeResources": [0], "ResourcesNum": [0], "ResourcesZeroNum": [0]}
		if level < top:
			row |= level_cost(chapter, site, level)
		yield row


def level_cost(chapter, site, level):
	lamp = max(level, site.lamp)
	minutes = world.LAMP_MINUTES if site.type == LAMP else world.LEVEL_MINUTES
	items = camp.materials(chapter, lamp, site.id + level, 3 if site.type == LAMP and level > 1 else 2)
	if level == 1 and site.lamp == 1 and site.type != LAMP:
		items = items[:1]
	price = {item: camp.minutes_of(chapter, item, level, minutes) for item in items}
	if (chapter, site.type, level) == (1, LAMP, 1):
		price = FIRST_LAMP
	names, amounts, zeros = costs(price)
	needs = {1: level} if site.type != LAMP else {id: level for id in pillars(chapter, level)}
	return {"UpgradeResources": names, "ResourcesNum": amounts, "ResourcesZeroNum": zeros,
		"UpgradeTime": seconds(chapter, level),
		"UpgradeRestrictions": list(needs), "UpgradeRestrictionsLv": list(needs.values())}


def pillars(chapter, level):
	"""The two buildings that must have the Lampwagon's level before it rises; at first the bunkhouse is one of them."""
	if level == 1:
		return []
	made = [site.id for site in camp.sites(chapter).values() if site.produces and site.lamp < max(2, level)]
	return [2 if level < 4 else made[(level + 1) % len(made)], made[level % len(made)]]


def work_value(chapter, site, level):
	"""Kind and value of a work level."""
	top = world.CAMPS[chapter].workTop
	if site.type == BUNKS:
		return REST, round(2 + 0.1 * (level - 1), 1)
	if site.type == KITCHEN:
		return FASTER, round(9 * (level - 1) / (top - 1), 2)
	if site.type == FARM:
		start, full = 5 * world.GREENS_PER_MEAL, 1.2 * world.GREENS_PER_MEAL * world.CAMPS[chapter].people
		return OUTPUT, round(start + (full - start) * (level - 1) / (top - 1))
	if site.type == SICKBAY:
		return OUTPUT, round(45 + 35 * (level - 1) / (top - 1), 1)
	if site.type == TOWER:
		return OUTPUT, round(5 + 15 * (level - 1) / (top - 1), 1)
	return OUTPUT, digits(camp.share(chapter, site, level))


def decoration_value(chapter, site, level):
	if site.type in (BUNKS, KITCHEN):
		return REST, round(0.1 * (level - 1), 1)
	if site.type in (FARM, SICKBAY, TOWER):
		return OUTPUT, round({FARM: 1, SICKBAY: 0.5, TOWER: 0.3}[site.type] * (level - 1), 1)
	shares = (camp.share(chapter, site, 3 * step) for step in range(2, level + 1))
	return OUTPUT, digits(world.DECORATION_SHARE * sum(shares))


def digits(value):
	"""Four digits, so that a panel's sums agree with what it shows."""
	return float(f"{value:.4g}")


def work_cost(chapter, site, level):
	"""Item and amount of a work level's successor: minutes of what two workplaces make. Processors pay in their input."""
	minutes = world.WORK_MINUTES * world.GROWTH ** (level - 1)
	if site.produces:
		item, each = next(iter(site.inputs.items()), (site.item, 1))
		return item, camp.minute(chapter, site, level) * minutes * each
	item = camp.timber(chapter) if site.type == BUNKS else camp.fuel(chapter).item
	return item, camp.minute(chapter, camp.maker(chapter, item), level) * minutes * world.SERVICE_SHARE


def track(chapter, site, top, value, step):
	"""Each level of a track: level, kind, value, then gain and cost of the next level, as the tables hold them."""
	for level in range(1, top + 1):
		kind, now = value(chapter, site, level)
		gain = value(chapter, site, level + 1)[1] - now if level < top else 0
		item, amount = work_cost(chapter, site, step * level)
		if chapter == 1 and step == 1 and (site.id, level) in FREE_STEPS:
			item, amount = 0, 0
		yield level, kind, now, digits(gain), item, *big(tidy(amount) if item else 0)


def work_rows(chapter, site):
	for level, kind, now, gain, item, amount, zeros in track(chapter, site, world.CAMPS[chapter].workTop, work_value, 1):
		milestone = level % 10 == 0
		yield {"ID": site.id * 1000 + level, "BuildId": site.id, "WorkDes": text(f"work_{site.type}"), "WorkLevel": level,
			"WorkUpgradeResources": item, "WorkUpgradeResourcesNum": amount, "WorkUpgradeZoreNum": zeros,
			"WorkUpgradeType": kind, "WorkUpgradeTypeNum": now, "UiShowAdd": gain, "WorkLvRate": (level - 1) // 10 + 1,
			"RateShow": (2 if site.produces else 1) if milestone else 0, "WorkAreaNum": places(chapter, site, level),
			"WorkAreaLv": int(level >= 20), "WorkIcon": f"work_{site.type}"}


def decoration_rows(chapter, site):
	top = 3 * world.CAMPS[chapter].workTop // 10
	for level, kind, now, gain, item, amount, zeros in track(chapter, site, top, decoration_value, 3):
		yield {"ID": site.id * 1000 + level, "BuildId": site.id, "DecorationDes": text(f"decoration_{site.type}"),
			"DecoratioLevel": level, "DecoratioIcon": f"decoration_{site.type}", "DecoratioAreaNum": min(6, (level + 1) // 3),
			"DecoratioUpgradeResources": item, "DecoratioResourcesNum": amount, "DecoratioZeroNum": zeros,
			"DecoratioUpgradeType": kind, "DecoratioUpgradeTypeNum": now, "UiShowAdd": gain,
			"WorkLvRate": (level - 1) // 3 + 1, "RateShow": int(level % 3 == 0)}


for chapter in world.CAMPS:
	sites = sorted(camp.sites(chapter).values(), key=lambda site: site.id)
	order = list(camp.sites(chapter))
	table("BuildChapter", [building_row(chapter, site, order.index(site.id)) for site in sites], chapter)
	table("BuildLevelChapter", [row for site in sites for row in level_rows(chapter, site)], chapter)
	tracked = [site for site in sites if site.type != LAMP]
	table("BuildWorkUpgradeChapter", [row for site in tracked for row in work_rows(chapter, site)], chapter)
	table("BuildDecoratioChapter", [row for site in tracked for row in decoration_rows(chapter, site)], chapter)
