"""Scenes and building models have every place that the code looks for, as often as the tables need it."""
from math import dist

import scene
from sheet import CHAPTERS

LAMP, BUNKS, TREES, KITCHEN = 1, 2, 3, 4
PEOPLE = {1: 10, 2: 16, 3: 24, 4: 28, 5: 32}
# Views that a guide flies to, by chapter: guide -> how many.
VIEWS = {
	1: {1: 3, 2: 1, 3: 2, 5: 1, 6: 3, 7: 1, 8: 1, 9: 2, 10: 2, 12: 1, 13: 1, 14: 1, 1006: 2, 1007: 2, 1014: 1, 1015: 1, 1016: 2},
	2: {1: 4, 1016: 2, 1026: 4},
	3: {1016: 2, 1017: 1},
	4: {1016: 2, 1021: 1, 1022: 1},
	5: {1: 2, 1016: 2, 1023: 1, 1024: 1},
}
WAITING = {1: 15, 5: 8}  # places of the tutorial's people; 6 elsewhere
BRIDGE_MURKS = 14


class Faults:
	"""Collects what is missing, in words that tell where to add it."""

	def __init__(self, file):
		self.file, self.found = file, []

	def need(self, count, places, what):
		if len(places) < count:
			self.found.append(f"{self.file}: {what}: {len(places)} places, {count} are needed")

	def must(self, fine, what):
		if not fine:
			self.found.append(f"{self.file}: {what}")


def most(tables, table, chapter, building, column):
	return max((row[column] for row in tables[f"{table}_{chapter}"] if row["BuildId"] == building["ID"]), default=0)


def building_places(tables, chapter, building, spots, slot, check):
	"""Doors, workplaces and beds of one building."""
	name, kind = f"building {building['ID']}", building["BuildType"]
	check.must(dist(spots.at, slot.at) < .1, f"{name}: its places stand beside its site")
	for door in ("door1", "door2", "boxpoint"):
		check.must(spots.child(door).name == door, f"{name} has no {door}")
	workers = most(tables, "BuildWorkUpgradeChapter", chapter, building, "WorkAreaNum")
	for area in ("workArea", "workFree"):
		check.need(workers * (2 if kind == BUNKS else 1), spots.child(area), f"{name} {area}")
	if kind == BUNKS:
		check.need(2 * workers, spots.child("sleep"), f"{name} sleep")
		check.need(3, spots.child("worklist"), f"{name} worklist")
	if building.get("HeroId"):
		check.need(4 if kind == LAMP else 1, spots.child("heroArea"), f"{name} heroArea")


def land(tables, chapter, root, check):
	"""What the managers of a chapter's scene look for."""
	buildings, people = tables[f"BuildChapter_{chapter}"], PEOPLE[chapter]
	slots, marks, views = root.child("BuildManager").children, root.child("PointManager"), root.child("CameraPos")
	check.must(len(slots) == len(buildings) + 1, f"BuildManager: {len(buildings)} sites and their tap shapes, nothing else")
	check.need(len(buildings), slots[-1], "tap shapes")
	for path in ("roofposition", "build"):
		check.need(len(buildings), marks.child(path), f"PointManager {path}")
	check.need(len(buildings), views.child("build"), "CameraPos build")
	for building, spots, slot in zip(buildings, marks.child("build").children, slots):
		building_places(tables, chapter, building, spots, slot, check)
		if building["BuildType"] == TREES:
			workers = most(tables, "BuildWorkUpgradeChapter", chapter, building, "WorkAreaNum")
			check.need(workers, root.below("treeTrans"), "trees to fell")

	check.need(people, marks.child("cheer"), "cheer")
	check.need(people, marks.below("eatWaitPar"), "the canteen's queue")
	check.need(min(people, 10), marks.below("eatPar"), "the canteen's seats")
	check.need(len(marks.below("eatPar")), marks.below("eatFoorPar"), "places beside the canteen's seats")
	check.need(2, marks.below("canteenOut"), "the canteen's exits")
	check.need(WAITING.get(chapter, 6), marks.below("guideWorkPar"), "guideWorkPar")
	if chapter == 1:
		check.need(BRIDGE_MURKS, marks.below("guideMonsterPar"), "ways of the Murks at the bridge")
		check.need(3, marks.child("guideHero"), "guideHero")
	for kind in ("science", "surprised"):
		check.need(1, marks.child(f"adbox/{kind}"), f"boxes {kind}")

	repairs = len(tables[f"Repair_{chapter}"])
	for place, what in ((marks.child("repair"), "buttons"), (views.child("repairCamPos"), "views"),
			(root.child("MapManager/repair"), "models")):
		check.need(repairs, place, f"{what} of repairs")
	check.need(len(tables[f"CloudUnlock_{chapter}"]), views.child("mistPra"), "views of clouds")
	check.need(len(tables[f"MistUnlock_{chapter}"]), root.below("mistTrans"), "mist over areas")
	for guide, count in VIEWS[chapter].items():
		check.need(count, views.child(f"guidePra/{guide}"), f"views of guide {guide}")
	for mark in (mark for group in views.child("guidePra").children for mark in group.children):
		check.must(mark.name.replace(".", "").isdigit(), f"the view {mark.name} is not called like its size")

	pieces = root.below("wasteTrans")
	for piece in tables[f"WasteChapter_{chapter}"]:
		check.must(pieces.child(f"{piece['ID']}/start").name == "start", f"piece {piece['ID']} has no place with a start")


def model(tables, chapter, building, root, check):
	"""Levels, workplaces and decorations of a building's model."""
	looks = [part for part in root.children if "lv" in part.name]
	grades = 1 + most(tables, "BuildLevelChapter", chapter, building, "AppearanceGrade")
	if building["BuildType"] == LAMP:
		looks = root.children[0]
		grades = max(grades, *(1 + look["RadarSkinIcon"] for look in tables["RadarCarSkin"]))
		check.need(grades, looks, "looks")
		return
	check.need(grades, looks, "levels")
	check.must(all(look.child("roof").name == "roof" for look in looks), "each level needs a roof")
	stages = root.child("desk").children
	check.need(1 + most(tables, "BuildWorkUpgradeChapter", chapter, building, "WorkAreaLv"), stages, "stages of workplaces")
	for stage in stages:
		check.need(most(tables, "BuildWorkUpgradeChapter", chapter, building, "WorkAreaNum"), stage, f"desk {stage.name}")
	check.need(most(tables, "BuildDecoratioChapter", chapter, building, "DecoratioAreaNum"), root.child("design"), "decorations")
	if building["BuildType"] == KITCHEN:
		check.need(10, [tray for group in root.child("canpan").children for tray in group.children], "trays")


def faults(tables):
	found = []
	for chapter in CHAPTERS:
		if root := scene.read(f"capter_{chapter}"):
			check = Faults(f"capter_{chapter}.xml")
			land(tables, chapter, root, check)
			found += check.found
		for building in tables[f"BuildChapter_{chapter}"]:
			name = building["ModelName"]
			if root := scene.read(name):
				check = Faults(f"{name}.xml")
				model(tables, chapter, building, root, check)
				found += check.found
	return dict.fromkeys(found)
