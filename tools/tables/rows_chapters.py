"""Each chapter as a whole: start, day, air, and what opens the land around it."""
import camp
import wasteland
import world
from sheet import CHAPTERS, table, text

BUILDINGS, GUIDE, PIECE, REPAIR = 1, 2, 3, 4  # what opens a mist area or a cloud ring

# Prize shown for a finished chapter.
PRIZES = {1: 1002, 2: 1003, 3: 1004, 4: 1008, 5: 1001}

# Looks of the Lampwagon: number, name, model. The models 0 to 2 are its levels.
LOOKS = [(1, "plain", 1), (2, "lighthouse", 3), (3, "teapot", 4), (4, "dragonfly", 5)]

# What opens mist areas 1, 2 ...: a level of the lamp, a guide, a piece (the last one of an area), a repair.
MIST = {
	1: ["repair 1", "lamp 3", "piece 96"],
	2: ["guide 1011", "lamp 3", "last of 2", "repair 1", "lamp 5"],
	3: ["lamp 2", "lamp 3", "last of 2", "repair 1", "lamp 6"],
	4: ["lamp 2", "lamp 3", "last of 2", "repair 1", "lamp 6"],
	5: ["lamp 2", "lamp 4", "last of 2", "repair 1", "lamp 7"],
}
CLOUD = {
	1: ["guide 2", "guide 1014", "guide 1015"],
	2: ["guide 1", "guide 1011", "lamp 3", "guide 1012"],
	3: ["guide 1", "guide 1017"],
	4: ["guide 1", "guide 1021", "lamp 3", "lamp 4", "guide 1022"],
	5: ["guide 1", "guide 1023", "lamp 3", "guide 1024"],
}

# Repairs: name, what makes the place show, parts as "item amount"; "min" is minutes of what the camp makes.
REPAIRS = {
	1: [("water_tower", "guide 1014", "13 60, 22 20, 21 15"), ("signpost", "area 2", "13 4000, 18 3000"),
		("fountain", "piece 16", "20 1000, 18 8000")],
	2: [("crane", "area 1", "13 12min, 20 6min, 24 10min"), ("bell", "area 4", "21 10min, 22 8min, 26 6min")],
	3: [("pier", "area 1", "18 12min, 20 6min, 24 10min"), ("lens", "area 4", "29 12min, 23 10min, 21 8min")],
	4: [("antenna", "area 1", "13 12min, 20 6min, 24 10min"), ("cable_car", "area 4", "29 12min, 26 8min, 23 10min")],
	5: [("clock", "area 1", "18 12min, 21 6min, 24 10min"), ("great_lamp", "area 4", "26 12min, 22 8min, 30 6min")],
}


def chapter_row(chapter):
	sites = camp.sites(chapter)
	kitchen = next(site for site in sites.values() if site.type == world.KITCHEN)
	unit = world.CAMPS[chapter].unit
	start = {camp.fuel(chapter).item: 150 * unit, camp.timber(chapter): 100 * unit,
		world.GREENS: 60 * world.GREENS_PER_MEAL}
	if chapter > 1:
		start[world.MEALS] = 4
	return {"ID": chapter, "Chapter": chapter, "InitialResources": list(start), "InitialNum": list(start.values()),
		"KitchenConsume": world.GREENS, "CanteenId": kitchen.id, "UnlimitedResources": [], "StartTime": "06:30",
		"ChapterName": [18, chapter], "ChapterDes": text(f"chapter_{chapter}"),
		"ChapterClearDes": text(f"chapter_{chapter}_end"), "ClearResources": PRIZES[chapter],
		"Treatment": 1 if chapter > 1 else 0, "BasicCure": 40 if chapter > 1 else 0, "SurvivorCome": int(chapter > 1)}


def day():
	"""Sleep, work, meal, work, meal, sleep."""
	hours = ["00:00", "06:00", "11:00", "13:00", "18:00", "20:00", "24:00"]
	return [{"TimeID": id, "BehaviorType": behaviour, "StartTime": start, "EndTime": end}
		for id, (behaviour, start, end) in enumerate(zip([1, 2, 3, 2, 3, 1], hours, hours[1:]), 1)]


def lamp_rows(chapter):
	"""Haze by day and night; people fall ill from 50 on. Nights need the lamp, and the cloud needs its large mode."""
	source = camp.fuel(chapter)
	for level in range(1, world.CAMPS[chapter].workTop // 10 + 1):
		made = camp.minute(chapter, source, 10 * level - 5)
		small, large = (max(1, camp.tidy(made * share)) for share in world.FUEL_SHARE)

		def held(*haze):
			return [round(value * (1 - 0.05 * (level - 1)), 1) for value in haze]
		yield {"ID": 1000 + level, "RadarcarLv": level, "ConsumeId": source.item, "DefenseLv": level,
			"ConsumeMinNum": small, "ConsumeMaxNum": large,
			"DaytimeHaze": [18, 22], "DaytimeHazeDefenseMin": held(4, 6), "DaytimeHazeDefenseMax": held(1, 2),
			"NightHaze": [45, 52, 58], "NightHazeDefenseMin": held(20, 28, 34), "NightHazeDefenseMax": held(8, 12, 16),
			"RampantDaytimeHaze": [72, 78, 82, 70], "RampantDaytimeHazeDefenseMin": [54, 58, 62, 55],
			"RampantDaytimeHazeDefenseMax": held(24, 30, 34, 26),
			"RampantNightHaze": [80, 86, 92, 78], "RampantNightHazeDefenseMin": [60, 64, 68, 60],
			"RampantNightHazeDefenseMax": held(30, 36, 40, 32),
			"DaySurvivor": 0.1, "NightSurvivor": 0.2, "IllNum": 30}


def opened_by(chapter, words):
	"""Columns of a mist area or cloud ring from words such as "lamp 3"."""
	kind, *rest = words.split()
	number = int(rest[-1])
	if kind == "last":
		inside = [piece for piece in wasteland.pieces(chapter).values() if piece.area == number]
		ring = max(piece.ring for piece in inside)
		return {"UnlockType": PIECE, "ObstacleId": [min(piece.id for piece in inside if piece.ring == ring)]}
	return {
		"lamp": {"UnlockType": BUILDINGS, "BuildId": [1], "BuildLv": [number]},
		"guide": {"UnlockType": GUIDE, "Plot": number},
		"piece": {"UnlockType": PIECE, "ObstacleId": [number]},
		"repair": {"UnlockType": REPAIR, "Repair": number},
	}[kind]


def cloud_row(chapter, id, words):
	row = {"ID": id, "Index": id} | opened_by(chapter, words)
	if "Plot" in row:
		row["GuideId"] = row.pop("Plot")
	return row


def repair_row(chapter, id, name, shown, parts):
	items, amounts = [], []
	for part in parts.split(","):
		item, amount = part.split()
		items.append(int(item))
		if amount.endswith("min"):
			amount = camp.minutes_of(chapter, int(item), max(2 * id, camp.maker(chapter, int(item)).lamp), int(amount[:-3]))
		amounts.append(int(amount))
	kind, number = shown.split()
	return {"ID": id, "ItemId": items, "ItemNum": amounts, "Name": text(f"repair_{name}"), "BuildIcon": f"repair_{name}",
		"RepairType": ["guide", "area", "piece"].index(kind) + 1, "RepairTypeId": int(number)}


def illness_rows():
	"""One row for each mixture of hunger and tiredness, and a second one for those who are neither."""
	for id, (hungry, tired, healing) in enumerate([(0, 0, 60), (1, 0, 80), (0, 1, 80), (1, 1, 110), (0, 0, 90)], 1):
		yield {"ID": id, "IsHungry": hungry, "IsSleep": tired, "EtiologyDes": text(f"illness_{id}"), "HealingValue": healing}


table("Chapter", [chapter_row(chapter) for chapter in CHAPTERS])
for chapter in CHAPTERS:
	table("Time", day(), chapter)
	table("Radarcar", list(lamp_rows(chapter)), chapter)
	table("MistUnlock", [{"ID": id} | opened_by(chapter, words) for id, words in enumerate(MIST[chapter], 1)], chapter)
	table("CloudUnlock", [cloud_row(chapter, id, words) for id, words in enumerate(CLOUD[chapter], 1)], chapter)
	table("Repair", [repair_row(chapter, id, *repair) for id, repair in enumerate(REPAIRS[chapter], 1)], chapter)
	table("ChapterIll", list(illness_rows()), chapter)
table("RadarCarSkin", [
	{"RadarSkinId": id, "RadarSkinIcon": icon, "RadarSkinName": text(f"skin_{name}"),
		"RadarSkinDes": text(f"skin_{name}_about")}
	for id, name, icon in LOOKS])
