"""Chapter tasks, in the order in which they are offered, and the prizes on the way."""
from itertools import zip_longest

import camp
import wasteland
import world
from sheet import CHAPTERS, table, text

GLINTS = 1001
ITEM, MINUTES = 0, 2  # kinds of reward
SUPPLY_BOX, GOOD_BOX, THANKS = 100002, 100003, 100010  # the thank-you box of chapter 1 is 100011
GOALS = {"level": 1, "work": 1, "comfort": 1, "collect": 2, "build": 3, "people": 4, "meals": 5, "staff": 6, "hero": 7,
	"piece": 8, "repair": 9}
# Column that holds what a goal is about; a building for most.
ABOUT = {"collect": "CollectItemID", "hero": "HeroID", "piece": "ObstacleID", "people": None, "meals": None}
TRACKS = {"level": 0, "work": 1, "comfort": 2}
WORDS = {"work": "track", "comfort": "track"}

# Chapter 1 by hand. "goal numbers", for a piece of the wasteland also the name of its text.
FIRST = """
build 4 / work 5 10 / meals 4 / staff 4 2 / work 2 10 / level 2 2 / work 4 8 / work 2 11 / level 1 2
piece 1 ruins / build 7 / piece 3 wagon / repair 1 / build 3 / piece 40 grandmother / level 5 2 / work 4 10 / level 4 2
work 5 15 / collect 13 3000 / work 7 10 / level 1 3
piece 73 twins / people 7 / build 9 / work 4 20 / work 9 10 / piece 96 miner / work 3 11 / level 7 2 / collect 20 800
repair 2 / level 4 3
piece 109 woodcutter / people 10 / work 9 20 / work 5 32 / level 1 4 / meals 80 / work 4 35
""".replace("\n", " / ").strip(" /").split(" / ")
# How many tasks a later chapter has, and how many fill each stage of its bar.
COUNTS = {1: 40, 2: 60, 3: 80, 4: 80, 5: 80}
STAGES = {40: [4, 6, 8, 10, 12], 60: [8, 10, 12, 14, 16], 80: [8, 12, 16, 20, 24]}


def goals_at(chapter, lamp):
	"""What a later chapter asks for while its Lampwagon has level `lamp`: first, then to fill up, then last."""
	sites = camp.sites(chapter).values()
	top = world.CAMPS[chapter].workTop // 10
	new = [site for site in sites if site.lamp == lamp and not site.ready]
	staffed = [site for site in new if site.produces]
	made = [site for site in sites if site.produces and site.lamp <= lamp]
	must = [f"build {site.id}" for site in new]
	must += [f"piece {piece.id} meet {piece.model}" for piece in wasteland.pieces(chapter).values() if piece.kind == 3
		and max(1, piece.area + 1) == lamp]
	must += {2: ["repair 1"], 5: ["repair 2"]}.get(lamp, [])
	kinds = [
		[f"staff {site.id} 2" for site in staffed],
		[f"work {site.id} {9 * lamp - 1}" for site in made[::-1] if site.lamp < lamp or lamp == 1],
		[f"people {camp.people(chapter, lamp)}", f"work 2 {10 * lamp - 9}" if lamp < 5 else None],
		[f"collect {site.item} {camp.minutes_of(chapter, site.item, lamp, 20)}" for site in made[lamp % 2::2]],
		[f"comfort {site.id} {2 * lamp + 1}" for site in made[(lamp + 1) % 2::2]],
		[f"piece {ruin_at(chapter, lamp)} ruins", f"meals {meals_by(chapter, lamp)}"],
		[f"hero {1001 + (chapter + lamp) % 2} {max(5, (12 * chapter - 4) * lamp // top)}"],
		[f"level {site.id} {lamp + 1}" for site in made[::-1] if lamp < top],
	]
	more = [goal for row in zip_longest(*kinds) for goal in row if goal]
	return must, more, [f"level 1 {lamp + 1}"] if lamp < top else []


def meals_by(chapter, lamp):
	"""Meals eaten by then by a player who looks in a few times a day."""
	days = world.CAMPS[chapter].hours / 24 * lamp * 10 / world.CAMPS[chapter].workTop
	return camp.tidy(8 * camp.people(chapter, lamp) * days)


def ruin_at(chapter, lamp):
	ruins = [piece for piece in wasteland.pieces(chapter).values() if piece.kind == 1]
	return [piece.id for piece in ruins if piece.area <= max(0, lamp - 2)][-1]


def later_goals(chapter):
	"""Goals of a later chapter: an equal share for each level of the Lampwagon, no goal twice."""
	top, found = world.CAMPS[chapter].workTop // 10, []
	for lamp in range(1, top + 1):
		must, more, last = goals_at(chapter, lamp)
		room = round(COUNTS[chapter] * lamp / top) - len(found) - len(must) - len(last)
		found += must + [goal for goal in dict.fromkeys(more) if goal not in found][:room] + last
	return found


def task(chapter, number, goal, built):
	kind, what, *rest = goal.split()
	what = int(what)
	amount = 1 if kind in ("build", "piece", "repair") else int(rest[0]) if rest else what
	icon = f"task_{kind}"
	row = {"TaskID": chapter * 1000 + number, "TaskType": GOALS[kind], "UpType": TRACKS.get(kind, 0), "ComValue": amount,
		"TaskDesc": text(f"task_{rest[0] if kind == 'piece' else WORDS.get(kind, kind)}"),
		"UpOrAdd": int(kind in TRACKS or kind == "hero"), "TaskIcon": icon}
	column = ABOUT.get(kind, "BuilderID")
	if column:
		row[column] = what
	if kind == "piece" and len(rest) > 1:
		row["HeroID"] = int(rest[1])
	if kind == "build":
		built[what] = row["TaskID"]
	elif column == "BuilderID" and kind != "repair":
		row["PreviousTask"] = built.get(what, 0)
	return row | reward(chapter, number)


def reward(chapter, number):
	"""Minutes of a product that the camp makes by then; glints for every third task."""
	if number % 3 == 0:
		return {"RewardID": GLINTS, "RewardType": ITEM, "RewarNum": 10}
	least, most = world.TASK_MINUTES
	lamp = 1 + (number - 1) * (world.CAMPS[chapter].workTop // 10) // COUNTS[chapter]
	made = [site.item for site in camp.sites(chapter).values() if site.produces and site.lamp < max(2, lamp)]
	minutes = least + (most - least) * number // COUNTS[chapter]
	return {"RewardID": made[number % len(made)] + 5000, "RewardType": MINUTES, "RewarNum": minutes}


def stage(chapter, number, count, last):
	"""A box for each stage, a better one later, the chapter's thanks at the end."""
	box = THANKS + chapter if number == last else GOOD_BOX if number > 2 else SUPPLY_BOX
	return {"ProgressID": number, "RewardId": box, "RewardType": 2, "RewarNum": 1, "CompleteTaskNum": count}


for chapter in CHAPTERS:
	goals, built = FIRST if chapter == 1 else later_goals(chapter), {}
	table("Task", [task(chapter, number, goal, built) for number, goal in enumerate(goals, 1)], chapter)
	stages = STAGES[COUNTS[chapter]]
	table("TaskProgress", [stage(chapter, number, count, len(stages)) for number, count in enumerate(stages, 1)], chapter)
