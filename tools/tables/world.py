"""The camps of chapters 1 to 5 in numbers. Whoever wants the game faster, dearer or fuller changes it here."""
from dataclasses import dataclass

# Production of a workplace grows by GROWTH with each work level and doubles at every tenth one.
GROWTH = 1.09
# Minutes of a building's own output that its first work level costs; each further one takes GROWTH times as many.
WORK_MINUTES = 0.25
# Bunkhouses, kitchen, farm, sickbay and tower make nothing to pay with: they cost this share of what the building that
# makes their timber or fuel would.
SERVICE_SHARE = 0.3
# A decoration level costs as much as three work levels further up and adds this share of a workplace's output there.
DECORATION_SHARE = 0.05
# Minutes of its materials that a building level costs, the Lampwagon's own, and a new building (first and last one).
LEVEL_MINUTES = 5
LAMP_MINUTES = 8
NEW_MINUTES = (3, 10)
# Minutes of a product that tasks and ruins pay, from the first to the last one of a chapter. These count every open
# workplace as staffed, which is two to three times what the camp really makes.
TASK_MINUTES = (1, 4)
RUIN_MINUTES = (2, 5)
# Work levels that open the second, third and fourth workplace.
PLACES_AT = (1, 5, 15, 40)
# Share of the fuel building's output that the lamp burns in its small and in its large mode.
FUEL_SHARE = (0.15, 0.25)
# What a workplace that needs no input makes: amount and seconds. Each step further down the chain makes CHAIN of it.
RAW = (5, 10)
CHAIN = 0.4
CHAIN_SECONDS = (10, 15, 20, 25, 30)
GREENS_PER_MEAL = 10
# People in chapter 1 at each level of the Lampwagon: there only those come who are rescued.
FIRST_PEOPLE = (4, 5, 8, 10)


@dataclass
class Camp:
	people: int  # how many live here at the end
	workTop: int  # highest work level; buildings reach a tenth of it
	seconds: tuple  # shortest and longest time of a construction
	unit: int  # all amounts are this many times those of chapter 1
	hours: float  # time a player is meant to spend here
	sites: str  # "id:type" in the order in which they open, a "|" for each further level of the Lampwagon


# "*" stands from the start, "F" makes the fuel of the lamp.
CAMPS = {
	1: Camp(10, 40, (5, 480), 1, 1.75, "1:1* 2:2* 5:5F 6:4 8:6 4:3 3:2 | 7:8 | 9:10"),
	2: Camp(16, 60, (60, 1800), 10, 24,
		"1:1* 2:2* 4:8F 5:6 6:4 7:3 3:2 | 9:10 10:14 14:9 | 11:11 8:2 12:7 | 13:12 15:13 | 16:16"),
	3: Camp(24, 70, (300, 7200), 10, 72,
		"1:1* 2:2* 4:7F 5:6 6:4 7:8 3:2 | 8:9 10:14 12:10 | 16:19 14:15 9:2 | 11:11 13:13 | 15:12 17:16 | 18:17 19:2 20:18"),
	4: Camp(28, 80, (600, 14400), 10, 120,
		"1:1* 2:2* 4:22F 5:6 6:4 7:3 3:2 | 9:9 10:14 12:10 | 11:19 8:2 14:15 | 13:13 15:16 | 18:20 16:17 | 17:18 19:2"
		" | 20:21"),
	5: Camp(32, 90, (1200, 28800), 10, 216,
		"1:1* 2:2* 4:7F 5:6 6:4 7:8 3:2 | 9:9 10:14 11:11 | 12:13 8:2 14:15 | 13:12 15:16 | 17:20 16:17 | 18:21 19:2"
		" | 20:18 | 21:23"),
}

LAMP, BUNKS, KITCHEN, FARM, SICKBAY, TOWER = 1, 2, 4, 6, 9, 15
MEALS, GREENS = 1, 2

# What a building type uses up; "|" offers another input for camps that do not make the first one.
INPUTS = {4: "2", 10: "13|24", 11: "18|24", 12: "13|23", 16: "24 fuel", 17: "26", 18: "27 29|22", 20: "fuel 18|24",
	21: "30", 23: "31 28"}

# The hero who leads a building type, with the first chapter in which he or she does.
LEADERS = {
	1: (1001, 1), 5: (1002, 1), 8: (1002, 2), 22: (1002, 4), 7: (1003, 2), 15: (1004, 3), 9: (1005, 2), 4: (1006, 3),
	14: (1007, 2), 10: (1008, 2), 11: (1009, 2), 12: (1010, 2), 13: (1011, 2), 16: (1012, 2), 17: (1013, 3),
	18: (1014, 3), 20: (1015, 3), 21: (1016, 4),
}
LEADERS_HERE = {3: {19: 1015, 20: 0}, 5: {23: 1016, 21: 0}}


def product(type):
	"""The item that a building type makes."""
	return {KITCHEN: MEALS, FARM: GREENS}.get(type, 10 + type)


def growth(level):
	"""How many times the output of work level 1 a workplace has at `level`."""
	return GROWTH ** (level - 1 - level // 10) * 2 ** (level // 10)
