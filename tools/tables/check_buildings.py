"""Buildings of every camp, the activities' included: what the code takes for granted."""
from itertools import groupby, pairwise

from sheet import ACTIVITIES, CHAPTERS
from world import ARTIFACT, BUNKS, CLEARED, FARM, KITCHEN, LAMP, SICKBAY, TOWER

FASTER = 3
RESEARCH_SAVES = 0.3  # share of a work cycle that research can save at most
UNSTAFFED = [LAMP, BUNKS, SICKBAY]
ALONE = [KITCHEN, SICKBAY, FARM, TOWER]


def camp(tables, id):
	"""Rules of the list of buildings as a whole."""
	rows, name = tables[f"BuildChapter_{id}"], f"BuildChapter_{id}"
	types = [row["BuildType"] for row in rows]
	if [row["ID"] for row in rows] != list(range(1, len(rows) + 1)):
		yield f"{name}: buildings are numbered like their places on the map, without gaps"
	ready = [row["BuildType"] for row in rows if not row.get("Unlock")]
	if types[0] != LAMP or ready[:1] != [LAMP] or BUNKS not in ready:
		yield f"{name}: the Lampwagon and a bunkhouse stand from the start"
	for type in ALONE:
		if types.count(type) > 1:
			yield f"{name}: has more than one building of type {type}"
	heroes = [(row["HeroId"], row["BuildType"]) for row in rows if row.get("HeroId")]
	if len({hero for hero, _ in heroes}) < len(heroes) or len({type for _, type in heroes}) < len(heroes):
		yield f"{name}: a hero leads one building, and a type of building has one leader"
	made = [row["OutputResources"] for row in rows if row.get("DataStatistics")]
	if len(set(made)) < len(made):
		yield f"{name}: two buildings make the same"
	for row in rows:
		if row["BuildType"] in UNSTAFFED and row.get("IsWork"):
			yield f"{name} row {row['ID']}: nobody is sent to work there"
		if row.get("DataStatistics") and not (row.get("IsWork") and row["OutputResources"]):
			yield f"{name} row {row['ID']}: counts as a producer, so people work there and something comes out"
	pieces = [piece for table in ("BuildChapter", "BuildLevelChapter") for row in tables[f"{table}_{id}"]
		for piece, level in zip(row.get("UpgradeRestrictions") or [], row.get("UpgradeRestrictionsLv") or [])
		if level == CLEARED]
	if len(set(pieces)) < len(pieces):
		yield f"{name}: one piece of the wasteland serves two buildings"


def levels(tables, id, building):
	"""A building has all its levels, and each of them lets its tracks grow."""
	place = f"building {building['ID']} of {id}"
	rows = [row for row in tables[f"BuildLevelChapter_{id}"] if row["BuildId"] == building["ID"]]
	if [row["ID"] for row in rows] != [building["ID"] * 1000 + level for level in range(1, building["BuildMaxLv"] + 1)]:
		yield f"{place}: lacks a building level, or has them out of order"
		return
	if any(not row["UpgradeResources"] for row in rows) or rows[-1]["UpgradeResources"] != [0]:
		yield f"{place}: every level has a cost, the last one the item 0"
	if any(CLEARED in (row.get("UpgradeRestrictionsLv") or [])[1:] for row in rows):
		yield f"{place}: a piece of the wasteland stands first among the needs of a level"
	caps = [row["WorkMaxLv"] for row in rows]
	if building["BuildType"] != LAMP and len(rows) > 1 and caps != sorted(set(caps)):
		yield f"{place}: the highest work level rises with every building level"
	for table, cap in (("BuildWorkUpgradeChapter", "WorkMaxLv"), ("BuildDecoratioChapter", "DecorationMaxLv")):
		yield from track(tables[f"{table}_{id}"], building["ID"], max(row[cap] for row in rows), f"{table}_{id}")


def track(rows, building, top, name):
	place = f"{name} building {building}"
	own = [row for row in rows if row["BuildId"] == building]
	if [row["ID"] for row in own] != [building * 1000 + level for level in range(1, top + 1)]:
		yield f"{place}: has other levels than its building allows"
	if sum(key == building for key, _ in groupby(row["BuildId"] for row in rows)) > 1:
		yield f"{place}: its rows do not stand together"
	runs = [(rate, list(run)) for rate, run in groupby(own, lambda row: row["WorkLvRate"])]
	if len({rate for rate, _ in runs}) < len(runs) or any(len(run) < 2 for _, run in runs):
		yield f"{place}: a stage is one run of at least two levels"
	if any(row.get("RateShow") for _, run in runs for row in run[:-1]):
		yield f"{place}: only the last level of a stage has a bonus to show"


def promises(tables, id, building):
	"""Whoever pays for a step or a treasure gets something for it."""
	place, best = f"building {building['ID']} of {id}", 0
	least = 1 if building["BuildType"] == SICKBAY else 0.01  # who gets well is drawn in whole percents
	for table, column in (("BuildWorkUpgradeChapter", "WorkUpgradeTypeNum"), ("BuildDecoratioChapter", "DecoratioUpgradeTypeNum")):
		values = [row[column] for row in tables[f"{table}_{id}"] if row["BuildId"] == building["ID"]]
		if any(round(after - before, 2) < least for before, after in pairwise(values)):
			yield f"{place}: has steps in {table} that cost and bring nothing"
		best += values[-1] if values else 0
	best += next((row["Output"] for row in tables["Artifact"] if row["ID"] == building.get("ArtifactId")), 0)
	if building["BuildType"] == SICKBAY and best != 100:
		yield f"{place}: heals {best:g} percent with everything that it can have, not 100"


def workplaces(tables, id, building):
	"""Places have their locks, and a work cycle never shrinks to nothing."""
	place = f"building {building['ID']} of {id}"
	work = [row for row in tables[f"BuildWorkUpgradeChapter_{id}"] if row["BuildId"] == building["ID"]]
	comfort = [row for row in tables[f"BuildDecoratioChapter_{id}"] if row["BuildId"] == building["ID"]]
	locks = building.get("WorkHeroUnlock") or []
	if len(locks) != max((row["WorkAreaNum"] for row in work), default=len(locks)):
		yield f"{place}: has {len(locks)} locks for its workplaces"
	if ARTIFACT in locks and not building.get("ArtifactId"):
		yield f"{place}: a workplace waits for an artifact that the building does not have"
	saved = max((row["WorkUpgradeTypeNum"] for row in work if row["WorkUpgradeType"] == FASTER), default=0) \
		+ max((row["DecoratioUpgradeTypeNum"] for row in comfort if row["DecoratioUpgradeType"] == FASTER), default=0) \
		+ next((row.get("ShortenTime", 0) for row in tables["Artifact"] if row["ID"] == building.get("ArtifactId")), 0)
	if (building["OutputTime"] - saved) * (1 - RESEARCH_SAVES) <= 0:
		yield f"{place}: its work cycle shrinks to nothing"


def faults(tables):
	for id in CHAPTERS + ACTIVITIES:
		yield from camp(tables, id)
		for building in tables[f"BuildChapter_{id}"]:
			yield from levels(tables, id, building)
			yield from promises(tables, id, building)
			yield from workplaces(tables, id, building)
