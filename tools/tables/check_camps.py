"""Chapters as a whole, their people, land and tasks: what the code takes for granted."""
from sheet import ACTIVITIES, CHAPTERS, pages

FIRST = 1
LAMP, BUNKS, KITCHEN, OIL, SICKBAY = 1, 2, 4, 7, 9
SLEEP, WORK, MEAL = 1, 2, 3
RUIN, MONSTER, HERO, SURVIVOR = 1, 2, 3, 4
GUIDE, PIECE, REPAIR = 2, 3, 4
ODO, TAMSIN, PELL = 1001, 1002, 1003
ILL = 50  # haze from which people fall ill
PEOPLE = {1: 10, 2: 16, 3: 24, 4: 28, 5: 32}

# Buildings that guides, offers and heroes find by their number: chapter -> number -> type.
PLACES = {
	1: {5: 5, 6: KITCHEN, 8: 6},
	2: {2: BUNKS, 12: OIL, 14: SICKBAY, 15: None, 16: None},
	3: {16: None, 17: None, 18: None, 20: None},
}
# Heroes who must lead a building: chapter -> type -> hero.
LEADERS = {
	1: {LAMP: ODO, 5: TAMSIN},
	2: {LAMP: ODO, 8: TAMSIN, OIL: PELL},
	3: {LAMP: ODO, OIL: PELL},
	4: {LAMP: ODO, 22: TAMSIN},
	5: {LAMP: ODO},
}
# Pieces of the wasteland that chapter 1 tells its story with; elsewhere the marked ones would start it again.
STORY = {SURVIVOR: {40, 74, 75, 96, 112, 113}, MONSTER: {73, 109, 110}, HERO: {111}}
ONLY_FIRST = {40, 74, 75, 96, 112}
# Rings of the cloud that a guide opens.
RINGS = {
	1: {1: 2, 2: 1014, 3: 1015},
	2: {1: 1, 2: 1011, 4: 1012},
	3: {1: 1, 2: 1017},
	4: {1: 1, 2: 1021, 5: 1022},
	5: {1: 1, 2: 1023, 4: 1024},
}


def by_id(rows):
	return {next(iter(row.values())): row for row in rows}


def hours(time):
	return int(time.split(":")[0]) + int(time.split(":")[1]) / 60


def beds(tables, id):
	"""People with whom a chapter starts."""
	work = by_id(tables[f"BuildWorkUpgradeChapter_{id}"])
	return sum(2 * work[row["ID"] * 1000 + 1]["WorkAreaNum"] for row in tables[f"BuildChapter_{id}"]
		if row["BuildType"] == BUNKS and not row.get("Unlock"))


def start(tables, id):
	"""The chapter's row: kitchen, first people, first stocks, first hour."""
	row, place = by_id(tables["Chapter"])[id], f"Chapter row {id}"
	sites = by_id(tables[f"BuildChapter_{id}"])
	kitchen = sites.get(row["CanteenId"], {})
	if kitchen.get("BuildType") != KITCHEN or kitchen["ConsumeResources"][0] != row["KitchenConsume"]:
		yield f"{place}: names no kitchen, or not what it cooks"
		return
	people, stock = beds(tables, id), dict(zip(row["InitialResources"] or [], row["InitialNum"] or []))
	if people not in {1: (4,), 2: (4,), 5: (4, 6)}.get(id, range(2, 99)):
		yield f"{place}: starts with {people} people"
	working = [part for part in tables[f"Time_{id}"] if part["BehaviorType"] == WORK]
	if not any(hours(part["StartTime"]) <= hours(row["StartTime"]) < hours(part["EndTime"]) for part in working):
		yield f"{place}: does not start in a work period"
	food, meal = row["KitchenConsume"], kitchen["WorkResourcesNum"][0]
	if food not in (row["UnlimitedResources"] or []) and stock.get(food, 0) < 3 * people * meal:
		yield f"{place}: has too little food for the first day"
	if id not in CHAPTERS:
		return
	lamp = tables[f"Radarcar_{id}"][0]
	if stock.get(lamp["ConsumeId"], 0) < 5 * lamp["ConsumeMaxNum"]:
		yield f"{place}: has too little fuel for the first minutes"
	if row["SurvivorCome"] != int(id > FIRST) or (id > FIRST and min(row["Treatment"], row["BasicCure"]) < 1):
		yield f"{place}: people come by themselves, fall ill and get well from chapter 2 on"


def day(tables, id):
	periods = tables[f"Time_{id}"]
	if [row["BehaviorType"] for row in periods] != [SLEEP, WORK, MEAL, WORK, MEAL, SLEEP]:
		yield f"Time_{id}: a day is sleep, work, meal, work, meal, sleep"
	ends = ["00:00"] + [row["EndTime"] for row in periods]
	if [row["StartTime"] for row in periods] != ends[:-1] or hours(ends[-1]) != 24:
		yield f"Time_{id}: the periods leave a gap in the day"


def air(tables, id):
	"""The lamp must be worth its fuel: without it nights are bad, and only its large mode stands against the cloud."""
	rows, sites = tables[f"Radarcar_{id}"], tables[f"BuildChapter_{id}"]
	if [row["ID"] for row in rows] != [1000 + level for level in range(1, sites[0]["BuildMaxLv"] + 1)]:
		yield f"Radarcar_{id}: has not one row for each level of the Lampwagon"
	for row in rows:
		place, crowd = f"Radarcar_{id} row {row['ID']}", PEOPLE[id] * row["NightSurvivor"]
		for column, value in row.items():
			wanted = 4 if column.startswith("Rampant") else 3 if column.startswith("NightHaze") else 2
			if isinstance(value, list) and len(value) != wanted:
				yield f"{place}: {column} has {len(value)} entries, not {wanted}"
		if max(row["NightHaze"]) < ILL or max(row["NightHazeDefenseMin"]) + crowd >= ILL:
			yield f"{place}: nights are bad without the lamp, and its small mode is enough for them"
		small = row["RampantNightHazeDefenseMin"] + row["RampantDaytimeHazeDefenseMin"]
		if min(small) < ILL or max(row["RampantNightHazeDefenseMax"]) + crowd >= ILL:
			yield f"{place}: under the cloud only the large mode helps"


def places(tables, id):
	"""What guides and heroes look for."""
	sites = by_id(tables[f"BuildChapter_{id}"])
	for number, type in PLACES.get(id, {}).items():
		if number not in sites or type not in (None, sites[number]["BuildType"]):
			yield f"BuildChapter_{id} row {number}: is not the building of type {type} that the game looks for"
	leaders = {row["BuildType"]: row["HeroId"] for row in sites.values()}
	for type, hero in LEADERS[id].items():
		if leaders.get(type) != hero:
			yield f"BuildChapter_{id}: hero {hero} leads the building of type {type}"


def first_steps(tables):
	"""The tutorial builds three sites while the player waits, and raises the woodshed for nothing."""
	sites, row = by_id(tables["BuildChapter_1"]), by_id(tables["Chapter"])[1]
	stock = dict(zip(row["InitialResources"], row["InitialNum"]))
	for id in (5, 6, 8):
		if not 5 <= sites[id]["UnlockTime"] <= 20 or sites[id].get("UpgradeRestrictions"):
			yield f"BuildChapter_1 row {id}: takes 5 to 20 seconds to build and needs no other building"
		for item, amount in zip(sites[id]["Unlock"], sites[id]["UnlockNum"]):
			stock[item] = stock.get(item, 0) - amount
	if min(stock.values()) < 0:
		yield "BuildChapter_1: the first three buildings cost more than there is"
	work = by_id(tables["BuildWorkUpgradeChapter_1"])
	if work[5005]["WorkAreaNum"] < 2 or any(work[5000 + level]["WorkUpgradeResources"] for level in range(1, 5)):
		yield "BuildWorkUpgradeChapter_1 building 5: its first four steps are free and make room for two"
	if any(work[id * 1000 + 1]["WorkAreaNum"] != 1 for id in (6, 8)):
		yield "BuildWorkUpgradeChapter_1: kitchen and farm start with one workplace"
	if not work[2011]["WorkAreaNum"] > work[2010]["WorkAreaNum"] or work[2010]["WorkUpgradeResources"]:
		yield "BuildWorkUpgradeChapter_1 row 2010: the step after it is free and brings a place for two more people"
	if by_id(tables["BuildLevelChapter_1"])[1001].get("UpgradeRestrictions"):
		yield "BuildLevelChapter_1 row 1001: the Lampwagon's second level needs nothing but its price"


def people(tables):
	for id in CHAPTERS:
		found = {(row["IsHungry"], row["IsSleep"]) for row in tables[f"ChapterIll_{id}"] if row["HealingValue"] > 0}
		if len(found) < 4:
			yield f"ChapterIll_{id}: some mixture of hunger and tiredness has no illness"
	for row in tables["Talk"]:
		if not row["TalkContent"] or not set(row["TalkContent"]) <= set(pages[105]):
			yield f"Talk row {row['ID']}: has nothing to say"
	if {row["ID"] for row in tables["Talk"]} != {1, 2, 3, 4, 5}:
		yield "Talk: there are five moments to speak"
	if {row["AdviseType"] for row in tables["Strike"] if row["NeedHeroLv"] <= 1} != {1, 2, 3}:
		yield "Strike: each of the three kinds has an offer that any hero can make"


def pieces(tables, id):
	"""The wasteland: everything can be reached, and pays what its kind pays."""
	rows = by_id(tables[f"WasteChapter_{id}"])
	for piece in rows.values():
		place = f"WasteChapter_{id} row {piece['ID']}"
		if piece["Type"] == MONSTER and (piece.get("RewardID") or not piece["CheckID"]):
			yield f"{place}: a monster has a fight, and the fight pays"
		if piece["Type"] in (RUIN, HERO) and not piece.get("RewardID") and (id > FIRST or piece["Type"] == RUIN):
			yield f"{place}: pays nothing"
		if id > FIRST and piece["ID"] in ONLY_FIRST:
			yield f"{place}: this number starts a scene of chapter 1"
	if id == FIRST:
		told = {kind: {piece["ID"] for piece in rows.values() if piece["Type"] == kind} for kind in STORY}
		if told != STORY or next(iter(rows)) != 40:
			yield "WasteChapter_1: holds other people and monsters than the story tells of, or does not begin with 40"
	for lost in out_of_reach(rows):
		yield f"WasteChapter_{id} row {lost}: can never be reached"


def out_of_reach(rows):
	"""Pieces that stay closed even when everything that opens is cleared."""
	shut, cleared = dict(rows), set()
	while new := [piece for piece in shut.values() if not piece["UnLock"] or cleared & set(piece["UnLock"])]:
		for piece in new:
			cleared.add(f"{piece['Direction']}|{piece['Layer']}")
			del shut[piece["ID"]]
	return list(shut)


def land(tables, id):
	"""Mist areas and cloud rings open one after the other."""
	for name in ("MistUnlock", "CloudUnlock"):
		rows = tables[f"{name}_{id}"]
		if [row["ID"] for row in rows] != list(range(1, len(rows) + 1)):
			yield f"{name}_{id}: areas are numbered without gaps"
	mist, rings = tables[f"MistUnlock_{id}"], by_id(tables[f"CloudUnlock_{id}"])
	keys = [("piece", piece) for row in mist if row["UnlockType"] == PIECE for piece in row["ObstacleId"]]
	keys += [("repair", row["Repair"]) for row in mist if row["UnlockType"] == REPAIR]
	if len(set(keys)) < len(keys):
		yield f"MistUnlock_{id}: a piece or a repair opens only one area"
	for ring, guide in RINGS[id].items():
		if ring not in rings or (rings[ring]["UnlockType"], rings[ring].get("GuideId")) != (GUIDE, guide):
			yield f"CloudUnlock_{id} row {ring}: is opened by guide {guide}"
	if any(row["UnlockType"] == PIECE for row in rings.values()):
		yield f"CloudUnlock_{id}: a ring that a piece opens would close when the game starts again"
	if max((piece["unlockNum"] for piece in tables[f"WasteChapter_{id}"]), default=0) != len(mist):
		yield f"MistUnlock_{id}: has not one row for each area of the wasteland"


def repairs(tables, id):
	"""What a repair needs is made in the chapter, or lies in ruins that open before it."""
	made = {row["OutputResources"] for row in tables[f"BuildChapter_{id}"] if row["OutputResources"]}
	opened = {row["Repair"]: row["ID"] for row in tables[f"MistUnlock_{id}"] if row["UnlockType"] == REPAIR}
	triggers = [(row["RepairType"], row["RepairTypeId"]) for row in tables[f"Repair_{id}"]]
	if len(set(triggers)) < len(triggers):
		yield f"Repair_{id}: two repairs appear at the same moment"
	if id == FIRST and (triggers[0] != (1, 1014) or opened.get(1) != 1):
		yield "Repair_1 row 1: comes with guide 1014 and opens the first area"
	for row in tables[f"Repair_{id}"]:
		before = opened.get(row["ID"], 99)
		ruins = [piece for piece in tables[f"WasteChapter_{id}"] if piece["Type"] == RUIN and piece["unlockNum"] < before]
		found = {item for piece in ruins for item in piece["RewardID"]}
		for item in set(row["ItemId"]) - made - found:
			yield f"Repair_{id} row {row['ID']}: item {item} cannot be had before"


def tasks(tables, id):
	rows, stages = tables[f"Task_{id}"], tables[f"TaskProgress_{id}"]
	if [row["TaskID"] for row in rows] != [id * 1000 + number for number in range(1, len(rows) + 1)] or len(rows) < 3:
		yield f"Task_{id}: tasks are numbered without gaps"
	held = sum(row["CompleteTaskNum"] for row in stages)
	if [row["ProgressID"] for row in stages] != list(range(1, len(stages) + 1)) or held != len(rows):
		yield f"TaskProgress_{id}: the stages do not hold all tasks"
	for row in rows:
		if row.get("PreviousTask", 0) >= row["TaskID"]:
			yield f"Task_{id} row {row['TaskID']}: waits for a task further down"
		if row["TaskType"] not in range(1, 10):
			yield f"Task_{id} row {row['TaskID']}: no chapter task is of type {row['TaskType']}"
	if id == FIRST and not any(row["TaskType"] == 1 and row["BuilderID"] == 1 for row in rows):
		yield "Task_1: a task must lead to the Lampwagon's first new level"


def faults(tables):
	for id in CHAPTERS + ACTIVITIES:
		yield from start(tables, id)
		yield from day(tables, id)
	for id in CHAPTERS:
		for rule in (air, places, pieces, land, repairs, tasks):
			yield from rule(tables, id)
	yield from first_steps(tables)
	yield from people(tables)
