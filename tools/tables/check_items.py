"""Items: pictures, where they are counted, when they are cleared."""
from sheet import ACTIVITIES, CHAPTERS

OWNERS = {1001: [7001, 7002, 7003], 1002: [7004, 7005, 7006, 7007], 1003: [*range(7015, 7025)]}
SOLD = [1002, 1003, 1004]  # can be bought where they are short
STORE_PAYS = 7005  # for goods, so it is none itself


def faults(tables):
	items = {row["ID"]: row for row in tables["Item"]}
	made = {building["OutputResources"] for id in CHAPTERS + ACTIVITIES for building in tables[f"BuildChapter_{id}"]
		if building.get("OutputResources") not in (None, 0, STORE_PAYS)}
	minutes = [row["ResourceType"] for row in tables["Item"] if row.get("ResourceType")]
	for id, row in items.items():
		place, alias = f"Item row {id}", row.get("ResourceType")
		if row["Icon"] != f"icon_{id}":
			yield f"{place}: its picture is not icon_{id}"
		if row["RewardPos"] not in (2, 3, 4, 5):
			yield f"{place}: flies to no place of the reward panel"
		if not alias and row.get("ChapterCommon", 0) != int(id >= 1001):
			yield f"{place}: goods are counted in their camp, everything else for the whole game"
		if id > 100000:
			yield f"{place}: would be taken for a box"
	for id in made:
		if not items[id].get("IsBuildOutput") or minutes.count(id) != 1 or not items[id].get("Diamond"):
			yield f"Item row {id}: goods have minutes of their own and a price"
	for id in SOLD:
		if not items[id].get("Diamond"):
			yield f"Item row {id}: has no price"
	for activity, own in OWNERS.items():
		for id in own:
			if items[id].get("ClearItem") != activity:
				yield f"Item row {id}: stays when activity {activity} ends"
