"""The Parcel Yard and the Toy Works in numbers.

`play_activities.py` plays them for a week and shows what a change does.
"""
from dataclasses import dataclass

import camp
import world

YARD, TOYS = 1002, 1003
COIN = {YARD: 7004, TOYS: 7015}
SCORE = {YARD: 7005, TOYS: 7016}
HERO_FOOD = {YARD: 7006, TOYS: 7017}
CARDS, DRAWINGS = 7018, 7019

# People in activities keep at work in the hours of sleep: so many seconds of every minute are work time.
AT_WORK = 45
WORK_TOP = {YARD: 40, TOYS: 60}  # highest work level of a workshop; buildings reach a tenth of it
HOUSE_TOP = 30  # the same for bunkhouses, kitchen and farm
# How long constructions take: the second workshop and so on, and the building levels from the second on.
NEW_SECONDS = (20, 600, 3600, 7200, 14400, 14400, 21600, 21600)
LEVEL_SECONDS = (60, 3600, 14400, 28800, 43200)
# Minutes of a workplace's own output that a work level costs; each further one takes WORK_GROWTH times as many.
WORK_MINUTES, WORK_GROWTH = 0.35, 1.15
# The same for building levels, with all places at work.
LEVEL_MINUTES = (3, 20, 100, 400, 1200)
# A decoration level multiplies everything by this much more, and costs as much as four work levels further up.
DECORATION_STEP = 0.1
DECORATIONS = 3  # decoration levels for each building level


@dataclass
class Workshop:
	id: int
	type: int
	item: int
	amount: float  # what one workplace makes in a cycle at the start
	seconds: int  # length of the cycle
	hero: int
	bonus: int  # what a finished cycle brings besides, and how much of it
	each: int
	price: float  # what the building costs: minutes of the workshop before it


# What one piece sells for, as the storehouse has it.
UNIT_PRICES = [10, 900, 8100, 8.1e6, 1.2e9, 2.7e11, 2.7e13]


def _yard():
	honour = HERO_FOOD[YARD]
	goods = [  # amount, seconds, hero, honour, price of the building
		(5, 10, 1001, 1, 0), (2, 15, 1006, 2, 15), (3, 20, 1011, 4, 120), (1, 40, 1012, 8, 600),
		(1, 60, 1013, 14, 2000), (1, 90, 1016, 24, 4000), (1, 120, 1014, 40, 4500)]
	return [Workshop(8 + n, 100203 + n, 101 + n, amount, seconds, hero, honour, each, price)
		for n, (amount, seconds, hero, each, price) in enumerate(goods)]


def _toys():
	score, hearts = SCORE[TOYS], HERO_FOOD[TOYS]
	toys = [  # amount, seconds, hero, bonus, price of the building
		(5, 10, 1007, score, 2, 0), (5, 12, 1004, hearts, 2, 10), (5, 15, 1015, score, 6, 25),
		(4, 18, 1009, score, 15, 60), (4, 20, 1005, hearts, 8, 150), (4, 25, 1003, score, 50, 500),
		(3, 30, 1016, score, 120, 800), (3, 35, 1014, hearts, 40, 1200), (3, 40, 1013, score, 600, 1600)]
	return [Workshop(10 + n, 100302 + n, 201 + n, amount, seconds, hero, bonus, each, price)
		for n, (amount, seconds, hero, bonus, each, price) in enumerate(toys)]


WORKSHOPS = {YARD: _yard(), TOYS: _toys()}


@dataclass
class House:
	"""Where people sleep, eat or grow food."""
	id: int
	type: int
	ready: bool
	places: int  # at the start; one more comes at work levels 11 and 21


HOUSES = {
	YARD: [House(2, world.BUNKS, True, 3)] + [House(id, world.BUNKS, False, 2) for id in range(3, 7)]
		+ [House(7, world.KITCHEN, True, 1)],
	TOYS: [House(2, world.BUNKS, True, 3)] + [House(id, world.BUNKS, False, 2) for id in range(3, 8)]
		+ [House(8, world.KITCHEN, True, 1), House(9, world.FARM, True, 1)],
}
PEOPLE = {activity: sum(2 * (house.places + 2) for house in houses if house.type == world.BUNKS)
	for activity, houses in HOUSES.items()}


def made(shop, level):
	"""What one workplace makes in a cycle."""
	return shop.amount * world.growth(level)


def a_minute(shop, level, places=None):
	"""What a workshop makes in a minute, with all its places at work."""
	return made(shop, level) * AT_WORK / shop.seconds * (places or camp.places(level))


def work_cost(shop, level):
	"""Pieces that the step to the next work level is worth."""
	return a_minute(shop, level, 1) * WORK_MINUTES * WORK_GROWTH ** (level - 1)


def usual_level(order):
	"""Work level that the workshop before has when number `order` (from 1) can be built."""
	return 5 + 6 * order


# --- the storehouse of the yard ----------------------------------------------------------------------------------

PORT_LEVELS = [35, 35, 35, 35, 30, 25, 15]  # highest level of each door; music boxes stay rare
TRUCKS = [0, 3e4, 3e6, 6e8, 1e11, 2e13, 1e15, 5e16, 5e17, 2e18]
PORT_SHARE = 0.4  # opening a door of the storehouse costs this share of the workshop's own price


def load(shop, level):
	"""What a truck takes at a door of this level: first as much as one worker makes in a minute."""
	return a_minute(shop, 1, 1) * 0.9 * 1.3 ** (level - 1)


def load_cost(shop, level):
	"""Pieces that the step to the next level of a door is worth."""
	return a_minute(shop, 1, 1) * 1.5 * 1.36 ** (level - 1)
