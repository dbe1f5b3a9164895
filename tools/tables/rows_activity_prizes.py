"""What the two activities hand out: tasks, machines of chance, shop, points track and ladder."""
import activities
from activities import CARDS, COIN, DRAWINGS, HERO_FOOD, SCORE, TOYS, WORKSHOPS, YARD
from kit import icon_of, paced
from rows_events import BONUSES
from rows_items import MINUTES
from sheet import ACTIVITIES, CHAPTERS, big, table, text

GLINTS, WHISTLE, STAR_BADGE, FUEL, COURAGE_MINUTES = 1001, 1002, 1004, 1010, 6003
SUPPLY_BOX, PRICED_BOX, CARD_BOX, RARE_CARD_BOX = 100002, 100003, 100027, 100028
SKILL_CARD, ANY_CARD, TEN_MINUTES, AN_HOUR = 7007, 7034, 7035, 7036
CARD = {YARD: SKILL_CARD, TOYS: ANY_CARD}
PAY_MINUTES = 1000  # added to an activity's own item: minutes of what it brings there

# --- tasks -------------------------------------------------------------------------------------------------------

RAISE, COLLECT, BUILD, HOUSE, TRAIN, SPEND, EARN, MAKE, HONOUR, DOOR = 1, 2, 3, 4, 7, 11, 13, 14, 15, 16
LEVEL, WORK, DECORATION = 0, 1, 2
KINDS = {"level": (RAISE, "task_level", LEVEL), "work": (RAISE, "task_track", WORK),
	"comfort": (RAISE, "task_track", DECORATION), "build": (BUILD, "task_build", 0),
	"people": (HOUSE, "task_people", 0), "hero": (TRAIN, "task_hero", 0), "spend": (SPEND, "task_tokens", 0),
	"earn": (EARN, "task_collect", 0), "make": (MAKE, "task_collect", 0), "honour": (HONOUR, "task_collect", 0),
	"hearts": (COLLECT, "task_collect", 0), "door": (DOOR, "task_door", 0)}

# One task a line: kind, building or hero, target, item to gain. "again" tasks come back for ever.
TASKS = {
	YARD: """work 8 5 | comfort 8 2 | hero 1001 2 | work 8 10 | spend 15 again | level 8 2 | people 8 | build 9
		| door 16 2 | honour 8 30 7006 again | earn 16 30 7005 again | make 8 20 101 again | hero 1001 3 | work 9 10
		| build 3 | comfort 8 4 | build 10 | door 16 3 | people 12 | hero 1006 5 | work 8 25 | work 10 10 | build 4 | build 11 | door 16 4 | people 18
		| hero 1011 8 | work 9 30 | comfort 9 6 | work 11 10 | build 5 | level 10 3 | build 12 | door 16 5
		| people 24 | hero 1012 12 | work 10 40 | work 12 10 | build 6 | build 13 | door 16 6 | people 30
		| hero 1013 16 | work 11 40 | work 13 10 | build 14 | door 16 7 | hero 1016 20 | work 14 10""",
	TOYS: """work 10 5 | comfort 10 2 | make 10 2 201 | make 19 1 7015 | spend 15 again | work 10 10 | build 11
		| people 8 | hearts 11 20 7017 again | hero 1007 3 | work 11 10 | build 12 | level 10 2 | comfort 10 4 | work 10 20
		| build 3 | make 12 15 203 again | hero 1004 5 | build 13 | people 12 | work 19 2 | work 12 10
		| comfort 11 5 | build 14 | hero 1015 8 | build 4 | work 13 10 | work 10 35 | people 18 | build 15
		| work 14 10 | comfort 12 6 | hero 1009 12 | build 5 | build 16 | work 19 3 | people 24 | work 15 20
		| hero 1005 15 | build 17 | work 16 10 | build 6 | people 30 | comfort 13 9 | hero 1003 18 | build 18
		| work 17 20 | hero 1013 20""",
}
TASK_COINS = 15  # three spins; every fourth task pays something else
AGAIN_COINS = 5  # for tasks that come back
OTHER_PRIZES = {YARD: [(SKILL_CARD, 3), (GLINTS, 10), (AN_HOUR, 1)],
	TOYS: [(ANY_CARD, 3), (GLINTS, 10), (CARDS, 2), (DRAWINGS, 1)]}


def task(activity, number, words):
	kind, *numbers = words.split()
	again = "again" in numbers
	numbers = [int(word) for word in numbers if word != "again"]
	type, description, track = KINDS[kind]
	building = 0 if kind in ("people", "spend") else numbers.pop(0)
	target, item = numbers[0] if numbers else 1, numbers[1] if len(numbers) > 1 else 0
	prize, amount = COIN[activity], AGAIN_COINS if again else TASK_COINS
	if kind == "spend":  # coins for coins would never end
		prize, amount = CARD[activity], 1
	if number % 4 == 0 and not again:
		others = OTHER_PRIZES[activity]
		prize, amount = others[number // 4 % len(others)]
	return {"ActiveTaskID": 1000 + number, "RewardId": prize, "RewarNum": amount, "TaskType": type, "UpType": track,
		"BuilderID": building, "ComValue": target, "CollectItemID": item,
		"TaskDesc": text(description), "InfiniteTime": int(again), "IsComplete": 1,
		"UpOrAdd": int(type in (RAISE, TRAIN)), "TaskIcon": f"task_{kind}"}


def task_rows(activity):
	"""A task about a workshop waits for the task that builds it."""
	built = {}
	for number, words in enumerate(TASKS[activity].split("|"), 1):
		row = task(activity, number, words)
		if row["TaskType"] == BUILD:
			built[row["BuilderID"]] = row["ActiveTaskID"]
		elif row["TaskType"] != TRAIN:
			row["PreviousTask"] = built.get(row["BuilderID"], 0)
		yield row


# --- machines of chance ------------------------------------------------------------------------------------------

# The Lucky Drum. Symbol, its picture, what it pays, and for three and for two alike: amount and chance in percent.
SYMBOLS = [
	(GLINTS, "baseSlotGem", GLINTS, (50, 1), (8, 5)),
	(COIN[YARD], "baseSlot7", COIN[YARD], (30, 4), (5, 16)),
	(SKILL_CARD, "baseSlotSkill", SKILL_CARD, (6, 5), (2, 14)),
	(SCORE[YARD], "baseSlotScore", SCORE[YARD] + PAY_MINUTES, (60, 5), (15, 15)),
	(HERO_FOOD[YARD], "baseSlotExp", HERO_FOOD[YARD] + PAY_MINUTES, (60, 5), (15, 15)),
]
ANY = "baseSlotAny"
NOTHING_ALIKE = (SCORE[YARD] + PAY_MINUTES, 5, 15)


def drum_rows():
	"""The first picture of a help line is the prize, the others are the reels."""
	id = 1
	for symbol, picture, reward, three, two in SYMBOLS:
		for alike, (amount, chance), reels in ((3, three, [picture] * 3), (2, two, [picture, picture, ANY])):
			yield {"ID": id, "ItemCombination": symbol, "ItemNum": alike, "SlotReward": reward,
				"Icon": [picture] + reels, "SlotRewardType": 2 if reward > 8000 else 1, "SlotRewardNum": amount,
				"Probability": chance}
			id += 1
	reward, amount, chance = NOTHING_ALIKE
	yield {"ID": id, "ItemNum": 0, "SlotReward": reward, "Icon": ["baseSlotScore", ANY, ANY, ANY], "SlotRewardType": 2,
		"SlotRewardNum": amount, "Probability": chance}


# The Wishing Wheel, cell by cell: prize, amount, chance in percent.
HEARTS, POINTS = HERO_FOOD[TOYS] + PAY_MINUTES, SCORE[TOYS] + PAY_MINUTES
WHEEL = [
	(POINTS, 2, 12), (201 + MINUTES, 3, 8), (ANY_CARD, 1, 4), (HEARTS, 2, 11), (203 + MINUTES, 3, 8), (GLINTS, 3, 4),
	(POINTS, 5, 6), (202 + MINUTES, 3, 8), (CARDS, 1, 3), (COIN[TOYS], 10, 7), (HEARTS, 5, 6), (204 + MINUTES, 3, 7),
	(DRAWINGS, 1, 2), (POINTS, 15, 2), (TEN_MINUTES, 1, 11), (GLINTS, 30, 1)]

# --- shop --------------------------------------------------------------------------------------------------------

def shop_rows(activity):
	coin = COIN[activity]
	yield {"ID": 600001, "ItemId": coin, "Value": 15, "FreeTime": 2, "WatchAdTime": 3, "FreeCd": 240, "WatchAdCd": 30,
		"GunGodIcon": f"coins_{activity}_1"}
	yield {"ID": 600002, "ItemId": coin, "Value": 50, "NeedDiamond": 60, "GunGodIcon": f"coins_{activity}_2"}
	yield {"ID": 600003, "ItemId": coin, "Value": 200, "NeedDiamond": 200, "GunGodIcon": f"coins_{activity}_3"}
	yield {"ID": 600004, "ItemId": CARD[activity], "Value": 10, "NeedDiamond": 120, "GunGodIcon": f"cards_{activity}"}
	yield {"ID": 600005, "ItemId": SCORE[activity] + PAY_MINUTES, "Value": 60, "NeedDiamond": 80,
		"GunGodIcon": f"score_{activity}"}


# --- points ------------------------------------------------------------------------------------------------------

# The first step, and what a steady player has at the end of each day: `play_activities.py` tells.
STEPS = 24
FIRST_STEP = {YARD: 1000, TOYS: 200}
EVENINGS = {YARD: (1.2e8, 3e12, 1.9e15, 2e17, 6e17, 1.5e18, 3.9e18),
	TOYS: (7.5e4, 1e6, 3.4e6, 1e7, 1.9e7, 3.2e7, 5.9e7)}
BEYOND = {YARD: 1.1, TOYS: 1.2}  # growth of the steps that only keen players take; merit must fit into a purse
STEP_PRIZES = [(GLINTS, 20), (COURAGE_MINUTES, 60), (STAR_BADGE, 5), (SUPPLY_BOX, 1), (GLINTS, 30), (WHISTLE, 2),
	(COURAGE_MINUTES, 120), (CARD_BOX, 1), (STAR_BADGE, 10), (GLINTS, 50), (WHISTLE, 3), (PRICED_BOX, 1)]


def step_rows(activity):
	for number, need in enumerate(paced(FIRST_STEP[activity], EVENINGS[activity], STEPS, BEYOND[activity])):
		prize, amount = STEP_PRIZES[number % len(STEP_PRIZES)]
		mantissa, zeros = big(need)
		yield {"ID": number + 1, "NeedIntegral": mantissa, "ZeroNum": zeros, "RewardType": 2 if prize > 100000 else 1,
			"IntegralReward": prize, "RewarNum": amount if prize > 100000 or number < 12 else 2 * amount,
			"IntegralIcon": icon_of(prize)}


# --- ladder: fuel comes with every task and every glint spent -----------------------------------------------------

CHEAP_SPINS, TASK_BONUS = 1002, 1001
BUFF, THING = 2, 1
# Fuel at which a rung is reached, and what waits there; no prize means the activity's own coins.
RUNGS = {
	10: {CHEAP_SPINS: None}, 30: {None: 30}, 60: {TASK_BONUS: None, GLINTS: 20}, 100: {SUPPLY_BOX: 1},
	180: {None: 60, STAR_BADGE: 10}, 300: {CHEAP_SPINS: None, CARD_BOX: 1}, 500: {None: 150, GLINTS: 50},
	800: {PRICED_BOX: 1}, 1300: {None: 300, STAR_BADGE: 30}, 2000: {RARE_CARD_BOX: 1, GLINTS: 200}}


def rung_rows(activity):
	for id, (reach, prizes) in enumerate(RUNGS.items(), 1):
		yield {"FlyId": id, "FlyReach": reach,
			"FlyRewardType": [BUFF if amount is None else THING for amount in prizes.values()],
			"FlyReward": [prize or COIN[activity] for prize in prizes],
			"FlyRewardNum": [amount or BONUSES[prize][1] for prize, amount in prizes.items()]}


# --- all tables --------------------------------------------------------------------------------------------------

for id in CHAPTERS + ACTIVITIES:
	own = id in ACTIVITIES
	table("ActivityTask", list(task_rows(id)) if own else [], id)
	table("ActivityShop", list(shop_rows(id)) if own else [], id)
	table("PointsRewards", list(step_rows(id)) if own else [], id)
	table("Flytohigh", list(rung_rows(id)) if own else [], id)
	table("Slots", list(drum_rows()) if id == YARD else [], id)
	table("GameConsole", [{"ID": cell, "ItemGameConsole": prize, "RewardNum": amount, "Probability": chance}
		for cell, (prize, amount, chance) in enumerate(WHEEL, 1)] if id == TOYS else [], id)
for activity in ACTIVITIES:
	table(f"ActivityHomepage{activity}", list(step_rows(activity)))
for name in ("SlotLogisticsBase", "ActivityDiamond", "ActivityMedal"):
	table(name, [])
