"""What stands in a camp and what it makes and costs, worked out from the numbers of world.py."""
from dataclasses import dataclass, field
from functools import cache

import world
from world import BUNKS, FARM, KITCHEN, LAMP, SICKBAY, TOWER


@dataclass
class Site:
	id: int
	type: int
	lamp: int  # level of the Lampwagon that opens the site
	ready: bool  # stands from the start
	fuel: bool
	tier: int = 0  # steps from a building that needs no input
	inputs: dict = field(default_factory=dict)  # item -> amount for each piece made

	@property
	def item(self):
		return world.product(self.type)

	@property
	def produces(self):
		return self.type not in (LAMP, BUNKS, KITCHEN, FARM, SICKBAY, TOWER)


@cache
def sites(chapter):
	"""The sites of a chapter by id, in the order in which they open."""
	found, lamp = {}, 1
	for word in world.CAMPS[chapter].sites.split():
		if word == "|":
			lamp += 1
			continue
		id, type = word.rstrip("*F").split(":")
		found[int(id)] = Site(int(id), int(type), lamp, word.endswith("*"), word.endswith("F"))
	for site in found.values():
		_link(found, site)
	return found


def _link(found, site):
	"""Finds the inputs a site has in this chapter and how far down the chain it stands."""
	makers = {other.item: other for other in found.values() if other.produces}
	makers |= {other.item: other for other in found.values() if other.type == FARM}
	inputs = []
	for word in world.INPUTS.get(site.type, "").split():
		items = [other.item for other in found.values() if other.fuel] if word == "fuel" else map(int, word.split("|"))
		inputs.append(next(makers[item] for item in items if item in makers))
	if site.type == KITCHEN:
		site.inputs = {world.GREENS: world.GREENS_PER_MEAL}
		return
	for maker in inputs:
		if maker.inputs == {} and maker.type in world.INPUTS:
			_link(found, maker)
	site.tier = max((maker.tier + 1 for maker in inputs), default=0)
	site.inputs = {maker.item: max(1, round(world.CHAIN ** (maker.tier - site.tier + 1))) for maker in inputs}


@cache
def maker(chapter, item):
	"""The site that makes an item, or None."""
	makers = (site for site in sites(chapter).values() if site.produces or site.type == FARM)
	return next((site for site in makers if site.item == item), None)


def fuel(chapter):
	return next(site for site in sites(chapter).values() if site.fuel)


def timber(chapter):
	"""What houses are built of here: the first raw material beside the fuel."""
	return next(site.item for site in sites(chapter).values() if site.produces and not site.fuel and site.tier == 0)


def cycle(site):
	return world.CHAIN_SECONDS[site.tier]


def share(chapter, site, level=1):
	"""What one workplace makes in one work cycle."""
	amount, seconds = world.RAW
	rate = amount / seconds * world.CHAIN ** site.tier * world.CAMPS[chapter].unit
	return rate * cycle(site) * world.growth(level)


def minute(chapter, site, level):
	"""What two workplaces make in a minute; half of all time is work time."""
	return share(chapter, site, level) * 2 * 30 / cycle(site)


def usual_level(chapter, site, lamp):
	"""Work level that a building has reached when the camp's Lampwagon is about to leave level `lamp`."""
	return max(5, min(9 * lamp - 2, 9 * (lamp - site.lamp) + 6))


def minutes_of(chapter, item, lamp, minutes):
	"""Amount of an item that the camp makes in `minutes` at that stage, with the people it has by then.

	Each step down the chain halves it, since the steps before it use what they need themselves.
	"""
	site = maker(chapter, item)
	rate = minute(chapter, site, usual_level(chapter, site, lamp)) / 2 * hands(chapter, lamp) / 2 ** site.tier
	return tidy(rate * minutes)


def people(chapter, lamp):
	"""How many live in the camp while its Lampwagon has level `lamp`: all for whom the bunkhouses have beds."""
	if chapter == 1:
		return world.FIRST_PEOPLE[lamp - 1]
	return sum(2 * bunk_places(chapter, site, max(1, 10 * (lamp - site.lamp) + 1)) for site in sites(chapter).values()
		if site.type == BUNKS and site.lamp <= lamp)


def hands(chapter, lamp):
	"""People for each producing building, when one cooks and one gardens."""
	made = sum(site.produces and site.lamp <= lamp for site in sites(chapter).values())
	return min(2, (people(chapter, lamp) - 2) / made)


def tidy(amount):
	"""Rounds to a number that people like to read: two digits, the second one 0 or 5 from twenty on."""
	if amount < 20:
		return max(1, round(amount))
	step = 5 * 10 ** (len(str(int(amount))) - 2)
	return round(amount / step) * step


def materials(chapter, lamp, turn=0, count=2):
	"""Items to pay with while the Lampwagon has level `lamp`. `turn` spreads the load over all products."""
	made = [site.item for site in sites(chapter).values() if site.produces and site.lamp <= lamp]
	made.sort(key=lambda item: item != timber(chapter))
	return [made[(turn + k * (1 + len(made) // 3)) % len(made)] for k in range(min(count, len(made)))]


def places(level):
	return sum(level >= opens for opens in world.PLACES_AT)


@cache
def bunks(chapter):
	"""Most places of each bunkhouse (two beds a place), so that together they hold the chapter's people."""
	houses = [site.id for site in sites(chapter).values() if site.type == BUNKS]
	each, rest = divmod(world.CAMPS[chapter].people // 2, len(houses))
	return {id: each + (k < rest) for k, id in enumerate(houses)}


def bunk_places(chapter, site, level):
	"""Bunkhouse 2 starts with two places, the others with one; one more comes at work levels 11, 21, 31 ..."""
	return min((2 if site.ready else 1) + (level - 1) // 10, bunks(chapter)[site.id])
