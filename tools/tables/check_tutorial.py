"""The tutorial: the rows in which the game itself acts are where its code looks for them, and no row waits for ever."""
import itertools

from sheet import ACTIVITIES, CHAPTERS

# Chapter, guide: rows in which the game acts or the finger points. In all others somebody speaks or the camera moves.
ACTS = {
	1: {1: [1, 6, 9], 2: [2, 3], 3: [1], 4: [4, 5], 5: [1, 2, 3, 4], 6: [1], 7: [1, 2, 3], 8: [1, 2, 3, 4], 9: [1, 2],
		10: [1], 11: [2, 3], 12: [1, 2, 3], 13: [1], 14: [1, 2], 1001: [5], 1002: [5, 8], 1003: [4, 7], 1004: [4], 1005: [1],
		1006: [1, 2, 6, 7, 8], 1007: [4], 1013: [6, 7], 1014: [4, 5], 1015: [1], 1019: [2], 1020: []},
	2: {1: [1, 6, 14, 15, 16, 17, 18], 1008: [4, 5, 6, 7], 1009: [3, 4, 5, 6, 7, 8, 9, 12], 1010: [], 1011: [1], 1012: [1],
		1026: [1, 3, 5], 1029: [4, 5]},
	3: {1: [1], 1017: [1, 5]},
	4: {1: [1], 1021: [1], 1022: [1], 1027: [4]},
	5: {1: [1, 8], 1023: [1], 1024: [1]},
	1002: {1: [2, 8, 9], 2: [4, 5], 3: [1], 4: [5, 6], 5: [2], 6: [5, 6, 7]},
	1003: {1: [2, 7, 8], 2: [4, 5], 3: [1], 4: [3, 4], 5: [2, 4, 5, 6]},
	0: {1016: [1], 1018: [], 1025: [], 1028: [1], 9001: [4]},
}
# The game counts on these ends.
LENGTHS = {(1, 1013): 7, (1, 8): 4, (1, 9): 3}
CHAIN, EVENT, HERO = 1, 2, 3
STORIES = {"1_73", "1_109", "1_10110", "3_5", "2_998", "3_998", "4_998", "2_999", "3_999", "4_999", "5_999", "1001_1"}


def rows_of(tables):
	"""All guides by chapter and number."""
	guides, of = {}, lambda row: (row["GuideChpater"], row["BigStep"])
	for (chapter, id), rows in itertools.groupby(tables["BeginnerGuidance"], of):
		if (chapter, id) in guides:
			raise ValueError(f"BeginnerGuidance: guide {id} of chapter {chapter} is torn apart")
		guides[chapter, id] = list(rows)
	return guides


def steps(chapter, id, rows):
	"""Each row either acts, or speaks, or moves the camera; speaking in a row that acts would let the player skip it."""
	acts = ACTS[chapter][id]
	for number, row in enumerate(rows, 1):
		place = f"BeginnerGuidance chapter {chapter} guide {id} row {number}"
		speaks, moves = row.get("GuidePlot", 0) > 0, row.get("CameraMove", 0) > 0
		if number in acts and (speaks or moves):
			yield f"{place}: the game acts here, nobody may speak and the camera may not move"
		if number not in acts and speaks == moves:
			yield f"{place}: needs a spoken line or a camera point, and not both"
	if len(rows) < max(acts, default=1) or len(rows) != LENGTHS.get((chapter, id), len(rows)):
		yield f"BeginnerGuidance chapter {chapter} guide {id}: has {len(rows)} rows"


def chains(guides):
	for chapter in [*CHAPTERS, *ACTIVITIES]:
		id, seen = 1, set()
		while (chapter, id) in guides and id not in seen:
			seen.add(id)
			id = guides[chapter, id][0]["NextGuideID"]
		if seen != {guide for guide in ACTS[chapter] if guide < 100}:
			yield f"BeginnerGuidance chapter {chapter}: the chain runs over the guides {sorted(seen)}"
		if id in seen or (0, id) in guides:
			yield f"BeginnerGuidance chapter {chapter}: the chain does not end"


def morning(guides, tables):
	"""The first morning starts inside its window, and the clock stops before the first meal."""
	start = next(row["StartTime"] for row in tables["Chapter"] if row["ID"] == 1)
	meal = next(row["StartTime"] for row in tables["Time_1"] if row["BehaviorType"] == 3)
	for id in range(1, 10):
		window = guides[1, id][0]["timeStr"]
		if not window or not window[0] <= start <= window[1] < meal.zfill(5):
			yield f"BeginnerGuidance chapter 1 guide {id}: the window {window} does not hold the morning"


def faults(tables):
	guides = rows_of(tables)
	for chapter, expected in ACTS.items():
		for id in expected:
			if (chapter, id) not in guides:
				yield f"BeginnerGuidance: chapter {chapter} has no guide {id}"
	for (chapter, id), rows in guides.items():
		if id not in ACTS.get(chapter, {}):
			yield f"BeginnerGuidance: nothing starts guide {id} in chapter {chapter}"
			continue
		if rows[0]["GuideType"] != (CHAIN if id < 100 else EVENT):
			yield f"BeginnerGuidance chapter {chapter} guide {id}: is of type {rows[0]['GuideType']}"
		yield from steps(chapter, id, rows)
		piece = rows[0]["WasteId"]
		if piece and all(row["ID"] != piece for row in tables[f"WasteChapter_{chapter}"]):
			yield f"BeginnerGuidance chapter {chapter} guide {id}: speaks of piece {piece}, which is not there"
	yield from chains(guides)
	yield from morning(guides, tables)

	told = {f"{row['Type']}_{place}" for row in tables["Plot"] for place in row["Object"]}
	found = {f"{chapter}_{piece['ID']}" for chapter in CHAPTERS[1:] for piece in tables[f"WasteChapter_{chapter}"]
		if piece["Type"] == HERO}
	for story in sorted((STORIES | found) - told):
		yield f"Plot: story {story} is missing"
