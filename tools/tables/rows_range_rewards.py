"""What the Night Range hands out besides its fights: tasks, the points track, the shop and the slot machine."""
import sheet
from kit import icon_of, ladder

GLINTS, WHISTLE, STAR_BADGE, COURAGE_MINUTES = 1001, 1002, 1004, 6003
GOLD, COINS, SCORE, HOUR_OF_ANYTHING = 7001, 7002, 7003, 7036
GOLD_CODE, COINS_CODE, SCORE_CODE = 8001, 8002, 8003
SUPPLY_BOX, CARD_BOX = 100002, 100027

# --- tasks -------------------------------------------------------------------------------------------------------

KILL, SPEND, WEAPON = 10, 11, 12


def task(id, kind, reward, amount, text, icon, **more):
	return {"ActiveTaskID": id, "RewardId": reward, "RewardType": int(reward > 100000), "RewarNum": amount,
		"TaskType": kind, "TaskDesc": sheet.text(text), "TaskIcon": icon, **more}


# Every five weapon levels, up to what only the keenest reach. Each prize is used in turn.
WEAPON_STEPS = range(5, 101, 5)
WEAPON_PRIZES = [(COINS, 10), (GLINTS, 10), (COURAGE_MINUTES, 30), (STAR_BADGE, 3), (SUPPLY_BOX, 1)]

tasks = [
	task(100001, KILL, COINS, 3, "range.task.kill", "task_murk", InfiniteTime=1),
	task(100002, SPEND, GLINTS, 5, "range.task.spend", "task_coin", InfiniteTime=1)]
for number, level in enumerate(WEAPON_STEPS):
	prize, amount = WEAPON_PRIZES[number % len(WEAPON_PRIZES)]
	tasks.append(task(100003 + number, WEAPON, prize, amount, "range.task.weapon", "task_weapon", WeaponID=1001,
		ComValue=level, PreviousTask=100002 + number if number else 0, UpOrAdd=1))
sheet.table("GodGunTask", tasks)

# --- points ------------------------------------------------------------------------------------------------------

# A player who looks in four times a day takes two thirds of the steps in the three days of the event.
STEPS = 24
FIRST_STEP, STEADY_STEP = 1500, 110000
STEP_PRIZES = [(COINS, 10), (COURAGE_MINUTES, 30), (GLINTS, 20), (SUPPLY_BOX, 1), (COINS, 15), (HOUR_OF_ANYTHING, 2),
	(STAR_BADGE, 5), (GLINTS, 40), (WHISTLE, 2), (COURAGE_MINUTES, 60), (COINS, 20), (CARD_BOX, 1)]

rows = []
for number, need in enumerate(ladder(FIRST_STEP, STEADY_STEP, STEPS * 2 // 3, STEPS)):
	prize, amount = STEP_PRIZES[number % len(STEP_PRIZES)]
	rows.append({"ID": number + 1, "NeedIntegral": need, "RewardType": 2 if prize > 100000 else 1,
		"IntegralReward": prize, "RewarNum": amount * (1 if prize > 100000 or number < 12 else 2),
		"IntegralIcon": icon_of(prize)})
sheet.table("GunGodIntegral", rows)

# --- shop --------------------------------------------------------------------------------------------------------

sheet.table("GunGodSupply", [
	{"ID": 600001, "ItemId": COINS, "Value": 10, "FreeTime": 2, "WatchAdTime": 3, "FreeCd": 240, "WatchAdCd": 30,
		"GunGodIcon": "coins_1"},
	{"ID": 600002, "ItemId": COINS, "Value": 30, "NeedDiamond": 60, "GunGodIcon": "coins_2"},
	{"ID": 600003, "ItemId": COINS, "Value": 120, "NeedDiamond": 200, "GunGodIcon": "coins_3"},
	{"ID": 600004, "ItemId": GOLD_CODE, "Value": 60, "NeedDiamond": 40, "GunGodIcon": "gold_1"},
	{"ID": 600005, "ItemId": GOLD_CODE, "Value": 120, "NeedDiamond": 70, "GunGodIcon": "gold_2"},
])

# --- slot machine ------------------------------------------------------------------------------------------------

# Symbol, its picture, what it pays, and for three and for two alike: amount and chance in percent.
SYMBOLS = [
	(GLINTS, "slotGem", GLINTS, (60, 1), (8, 6)),
	(GOLD, "slotGold", GOLD_CODE, (120, 5), (30, 17)),
	(COINS, "slot7", COINS_CODE, (25, 4), (5, 18)),
	(SCORE, "slotScore", SCORE_CODE, (120, 5), (30, 18)),
]
NOTHING_ALIKE = (GOLD_CODE, 10, 26)
ANY = "slotAny"


def outcome(id, symbol, alike, reward, amount, chance, icons):
	return {"ID": id, "ItemCombination": symbol, "ItemNum": alike, "SlotReward": reward, "Icon": icons,
		"SlotRewardType": 2 if reward in (GOLD_CODE, SCORE_CODE) else 1, "SlotRewardNum": amount, "Probability": chance}


rows = []
for symbol, picture, reward, three, two in SYMBOLS:
	rows.append(outcome(len(rows) + 1, symbol, 3, reward, *three, [picture] * 3 + [picture]))
	rows.append(outcome(len(rows) + 1, symbol, 2, reward, *two, [picture, picture, ANY, picture]))
rows.append(outcome(len(rows) + 1, 0, 0, *NOTHING_ALIKE, [ANY, ANY, ANY, "slotGold"]))
sheet.table("Slot", rows)
