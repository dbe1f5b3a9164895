"""Tasks of all lists but the Night Range's, which has no camp: each can be done where it is offered."""
import re
from math import inf

from check_camps import beds
from sheet import ACTIVITIES, CHAPTERS, ROOT
from world import KITCHEN, LAMP

MONSTER, SURVIVOR, DEPOT = 2, 4, 100202
# Kinds of tasks, as all lists but two number them; those of the season pass follow from 100 on.
(RAISE, COLLECT, BUILD, PEOPLE, MEALS, STAFF, HERO, PIECE, REPAIR) = range(1, 10)
SPEND, EARN, MAKE, HONOUR, DOOR, FILMS, WINS, BOXES, GLINTS, DIARIES, STARS, MODES = 11, *range(13, 24)
RACE, SEASON = {1: RAISE, 2: COLLECT, 3: HERO, 4: WINS}, 100
# What has to be open before anybody can do it; None is there from the start.
OPENS = {SPEND: None, GLINTS: None, WINS: "Fights", FILMS: "Films", BOXES: "SupplyBoxes", DIARIES: "Diary",
	STARS: "Heroes", MODES: "SideModes", SEASON + 1: "SideModes", SEASON + 2: None, SEASON + 3: "Heroes", SEASON + 4: None,
	SEASON + 5: "Films", SEASON + 6: "Whistles"}
SEVEN_DAYS = SEASON_FROM = 3  # the chapters in which these events begin


def features():
	"""Each feature's first chapter, as the game has them."""
	rows = re.findall(r"Feature::(\w+), \.chapter = (\d+)", (ROOT / "src/rules/features.cpp").read_text())
	return {name: int(chapter) for name, chapter in rows}


def reachable(tables, id, first):
	"""How far a camp gets with everything that tasks can ask for: (kind, what it is about, track) -> number."""
	sites, pieces = tables[f"BuildChapter_{id}"], tables[f"WasteChapter_{id}"]
	most = {(kind, 0, 0): inf for kind, feature in OPENS.items() if not feature or id >= first[feature]}
	for track, column in enumerate(("BuildLevel", "WorkMaxLv", "DecorationMaxLv")):
		for row in tables[f"BuildLevelChapter_{id}"]:
			most[RAISE, row["BuildId"], track] = row[column]  # the last one is the highest
	for row in tables[f"BuildWorkUpgradeChapter_{id}"]:
		most[STAFF, row["BuildId"], 0] = row["WorkAreaNum"]
	most |= {(BUILD, site["ID"], 0): 1 for site in sites}
	most |= {(PIECE, piece["ID"], 0): 1 for piece in pieces}
	most |= {(REPAIR, row["ID"], 0): 1 for row in tables[f"Repair_{id}"]}
	most |= {(DOOR, site["ID"], 0): len(row["TransportLock"]) for row in tables["storehouse"] if row["ID"] == id
		for site in sites if site["BuildType"] == DEPOT}
	found = {site.get(column, 0) for site in sites for column in ("OutputResources", "ExtraProId")}
	found |= {item for piece in pieces for item in piece.get("RewardID") or []}
	most |= {(kind, item, 0): inf for kind in (COLLECT, EARN, MAKE, HONOUR) for item in found}
	return most | people(tables, id) | fighters(tables, id, first)


def people(tables, id):
	row = next(row for row in tables["Chapter"] if row["ID"] == id)
	houses = {site["ID"] for site in tables[f"BuildChapter_{id}"] if site.get("BuildingNumber")}
	places = {row["BuildId"]: row["WorkAreaNum"] for row in tables[f"BuildWorkUpgradeChapter_{id}"]}
	found = beds(tables, id) + sum(piece["Type"] == SURVIVOR for piece in tables[f"WasteChapter_{id}"])
	return {(MEALS, 0, 0): inf,
		(PEOPLE, 0, 0): min(2 * sum(places[house] for house in houses), inf if row["SurvivorCome"] else found)}


def fighters(tables, id, first):
	"""Levels of heroes, and fights that are won: before there are stages, the wasteland has some."""
	if id in ACTIVITIES:
		return {(HERO, row["ID"], 0): row["HeroMaxLv"] for row in tables[f"ActivityHeroInfo_{id}"]}
	if id >= first["Heroes"]:
		top = len(tables["HeroLevelExp"])
		return {(HERO, row["ID"], 0): top for row in tables["HeroInfo"] if row["OpenChapter"] <= id}
	return {(WINS, 0, 0): len({piece["CheckID"] for piece in tables[f"WasteChapter_{id}"] if piece["Type"] == MONSTER})}


def tasks(tables, id, first):
	"""What a camp's lists ask for: place, kind, what it is about, track, target."""
	for row in tables[f"Task_{id}"]:
		column = {COLLECT: "CollectItemID", HERO: "HeroID", PIECE: "ObstacleID"}.get(row["TaskType"], "BuilderID")
		yield f"Task_{id} row {row['TaskID']}", row["TaskType"], row.get(column, 0), row["UpType"], row["ComValue"]
	wins = 0  # a step that doesn't count from the start on needs fights of its own
	for row in tables[f"LimitedChallengeTask_{id}"]:
		kind, target = RACE[row["LimitedChallengeType"]], row["LimitedChallengeValue"]
		if kind == WINS and not row.get("IsCompleted"):
			target = wins = wins + target
		about = row["LimitedChallengeItemId"] or row["LimitedChallengeHeroId"]
		yield f"LimitedChallengeTask_{id} row {row['ID']}", kind, about, 0, target
	for row in tables[f"ActivityTask_{id}"]:
		about = row["CollectItemID"] or row["BuilderID"]
		yield f"ActivityTask_{id} row {row['ActiveTaskID']}", row["TaskType"], about, row["UpType"], row["ComValue"]
	for row in tables["HeroChallenge"] if first["Trials"] <= id < 1000 else []:
		yield (f"HeroChallenge row {row['ChallTasksID']} in chapter {id}", row["ChallType"], row.get("ChallBuilderID", 0),
			row.get("UpType", 0), row["ChallComValue"])
	for row in tables["SevenDayChallenge"]:
		if id == SEVEN_DAYS:
			about = LAMP if row["SevenType"] == RAISE else 0
			yield f"SevenDayChallenge row {row['SevenTasksID']}", row["SevenType"], about, 0, row["SevenComValue"]
	for row in tables["VidudodIdadeWarOrderTask"]:
		if id == SEASON_FROM:
			yield f"VidudodIdadeWarOrderTask row {row['WarOrderID']}", SEASON + row["TaskType"], 0, 0, row["ComValue"]


def first_meal(tables, id):
	"""Whoever does one task after the other has a kitchen before anybody starves: what the camp begins with pays for it."""
	row = next(row for row in tables["Chapter"] if row["ID"] == id)
	stock = dict(zip(row["InitialResources"], row["InitialNum"]))
	sites = {site["ID"]: site for site in tables[f"BuildChapter_{id}"]}
	for task in tables[f"Task_{id}"]:
		site, costs = sites.get(task.get("BuilderID")), []
		if task["TaskType"] == BUILD:
			costs = zip(site["Unlock"], site["UnlockNum"])
		elif (task["TaskType"], task["UpType"]) == (RAISE, 1):
			costs = [(step["WorkUpgradeResources"], step["WorkUpgradeResourcesNum"])
				for step in tables[f"BuildWorkUpgradeChapter_{id}"]
				if step["BuildId"] == site["ID"] and step["WorkLevel"] < task["ComValue"]]
		for item, amount in costs:
			stock[item] = stock.get(item, 0) - amount
		if task["TaskType"] == BUILD and site["BuildType"] == KITCHEN:
			break
	if min(stock.values()) < 0:
		yield f"Task_{id}: the tasks until the kitchen stands cost more than the camp begins with"


def faults(tables):
	first = features()
	for id in CHAPTERS[1:]:
		yield from first_meal(tables, id)
	for id in CHAPTERS + ACTIVITIES:
		most = reachable(tables, id, first)
		for place, kind, about, track, target in tasks(tables, id, first):
			if target > most.get((kind, about, track), 0):
				yield f"{place}: asks for {target:g}, and its camp gets no further than {most.get((kind, about, track), 0):g}"
