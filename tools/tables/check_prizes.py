"""Boxes, diaries, research, gift packs and events: what the code takes for granted."""
from collections import Counter

CHAPTERS = range(1, 6)


def ids(rows, key="ID"):
	return [row[key] for row in rows]


def in_row(first, count):
	return list(range(first, first + count))


def boxes(tables):
	rows = tables["Box"]
	if [(row["ID"], row["BoxType"]) for row in rows[1:3]] != [(100002, 2), (100003, 3)] or rows[0]["BoxType"] != 1 \
			or rows[0]["BoxDiamond"]:
		yield "Box: the shop shows the first three rows: the free box, then 100002 and 100003"
	open_from = {quality: min(hero["OpenChapter"] for hero in tables["HeroInfo"] if hero["Quality"] == quality)
		for quality in (3, 4)}
	for row in rows:
		place = f"Box row {row['ID']}"
		sure = [quality for quality, kind in zip(row.get("BoxHeroReward", []), row.get("BoxHeroType", [])) if kind == 1]
		if max(Counter(row["BoxReward"] + sure).values(), default=1) > 1:
			yield f"{place}: names an item or a quality twice"
		if row["UseType"] in (1, 4) and any(open_from.get(quality, 9) > 1 for quality in row.get("BoxHeroReward", [])):
			yield f"{place}: draws a quality that has no open hero in chapter 1"
	for id, quality in ((100027, 3), (100028, 4)):
		card = next((row for row in rows if row["ID"] == id), None)
		if not card or card["BoxType"] != 4 or card["BoxHeroReward"] != [quality] or card["BoxReward"]:
			yield f"Box row {id}: is the hero card of quality {quality}"


def diary_boxes(tables):
	stars = {(row["ID"] // 10000, row["Star"]) for row in tables["DiaryFragmentData"]}
	for diary in ids(tables["DiaryData"]):
		own = [row for row in tables["Box"] if row["BoxType"] == 5 and row["UseType"] == diary]
		if not own or own[0]["BoxDiamond"] or any(not row["BoxDiamond"] for row in own[1:]):
			yield f"Box: diary {diary} has boxes by rising stars, the first one free"
		for row in own:
			if any(star > 0 and (diary, star) not in stars for star in row["BoxDiaryType"]):
				yield f"Box row {row['ID']}: draws stars that no scrap of diary {diary} has"


def diaries(tables):
	items = {row["ID"]: row for row in tables["Item"]}
	scraps, pages = tables["DiaryFragmentData"], {row["ID"]: row for row in tables["DiaryPageData"]}
	open_rows = {row["ID"]: row for row in tables["DiaryOpen"]}
	for diary in tables["DiaryData"]:
		place = f"DiaryData row {diary['ID']}"
		if diary["ID"] not in open_rows:
			yield f"{place}: never opens"
		if not diary.get("FragmentBox1", 0) > 100000 or diary.get("FragmentBox2"):
			yield f"{place}: has one milestone, a box"
		for page in in_row(diary["ID"] * 100 + 1, diary["PageCount"]):
			if page not in pages:
				yield f"{place}: lacks page {page}"
				continue
			found = [row["ID"] for row in scraps if row["ID"] // 100 == page]
			if found != in_row(page * 100 + 1, pages[page]["FragmentCount"]):
				yield f"DiaryPageData row {page}: has other scraps than it counts"
	for row in scraps:
		if row["ItemId"] > 100000 or items.get(row["ItemId"], {}).get("DiaryFragment") != row["ID"]:
			yield f"DiaryFragmentData row {row['ID']}: it and its item do not name each other"


def research(tables):
	levels = set(ids(tables["ScienceItemLevelData"]))
	if ids(tables["ScienceTypeInfoData"]) != in_row(1, 5) or tables["ScienceTypeInfoData"][0]["UnlockLevel"]:
		yield "ScienceTypeInfoData: five fields, the first one open"
	if ids(tables["ScienceItemInfoData"]) != [field * 100 + place for field in range(1, 6) for place in (1, 2, 3)]:
		yield "ScienceItemInfoData: three subjects a field, known to the code by their ids"
	for row in tables["ScienceItemInfoData"]:
		if not levels.issuperset(in_row(row["ID"] * 1000 + 1, row["MaxLv"])):
			yield f"ScienceItemInfoData row {row['ID']}: lacks a level"


def shop(tables):
	wanted = {"Medal": in_row(300001, 3), "SupplyCrate": in_row(400001, 3), "Diamond": in_row(500001, 6),
		"DirectGiftPack": in_row(1001, 18) + in_row(2001, 10), "AccumulateGiftPack": [1001], "MultipleChoice": [1001],
		"MultipleChoiceReward1001": [1001], "MultipleChoiceReward1002": [1001], "MultipleChoiceReward1003": [1001],
		"EncounterGiftReward": [1001, 1002], "PiggyBank": in_row(1001, 3)}
	for name, found in wanted.items():
		if ids(tables[name]) != found:
			yield f"{name}: the code asks for the rows {found}"
	if 200001 not in ids(tables["LimitedGift"]):
		yield "LimitedGift: buying 200001 closes the tab, and it is not there"
	chain = tables["AstralAccumulateReward"]
	if len(chain) < 3 or ids(chain) != in_row(1001, len(chain)) or chain[0]["Freeornot"]:
		yield "AstralAccumulateReward: at least three steps from 1001 on, the first one free"


def gift_packs(tables):
	event = {1004: 1001} | dict.fromkeys(range(2001, 2005), 1002) | dict.fromkeys(range(2005, 2011), 1003)
	led = {row.get("HeroId") for chapter in CHAPTERS for row in tables.get(f"BuildChapter_{chapter}", [])}
	heroes = Counter(row.get("HeroId", 0) for row in tables["DirectGiftPack"])
	for row in tables["DirectGiftPack"]:
		place, hero = f"DirectGiftPack row {row['ID']}", row.get("HeroId", 0)
		if row["ActivityId"] != event.get(row["ID"], 0):
			yield f"{place}: belongs to activity {event.get(row['ID'], 0)}"
		if (row["Type"] == 5) != (hero > 0) or (hero and (heroes[hero] > 1 or hero not in led)):
			yield f"{place}: a hero pack names a hero of its own who leads a building"


def seven_days(tables):
	days, prizes = {row["DayGroup"] for row in tables["SevenDayChallenge"]}, tables["SevenDayInfo"]
	if days != set(range(1, 8)):
		yield "SevenDayChallenge: every one of the seven days has tasks"
	if any(row["SevenType"] not in (1, 18, 19, 20, 21, 22, 23) for row in tables["SevenDayChallenge"]):
		yield "SevenDayChallenge: has a task that nothing reports"
	needs = [row["RequirementProgress"] for row in prizes]
	if len(needs) < 2 or needs != sorted(set(needs)):
		yield "SevenDayInfo: at least two prizes, for rising points"
	if sum(row["SevenRewardNum"] for row in tables["SevenDayChallenge"] if row["SevenRewardId"] == 1009) < needs[-1]:
		yield "SevenDayInfo: the last prize costs more points than there are"
	if prizes[-1]["ProgressRewardItem"] not in ids(tables.get("RadarCarSkin", []), "RadarSkinId"):
		yield "SevenDayInfo: the last prize is a look of the Lampwagon"


def season(tables):
	if ids(tables["WarOrderReward"]) != in_row(1001, 31):
		yield "WarOrderReward: thirty levels and one extra prize"
	fields = tables["VidudodIdadeCheck"]
	if ids(fields) != in_row(1001, len(fields)):
		yield "VidudodIdadeCheck: fields follow each other from 1001 without a gap"
	for row in fields:
		if not row["Circle"] or not set(row["Circle"]) <= {1, 2, 3}:
			yield f"VidudodIdadeCheck row {row['ID']}: rings are numbered 1 to 3"
		for ring in (1, 2, 3):
			if abs(sum(row[f"CircleRewardWeight{ring}"]) - 100) > 1e-9:
				yield f"VidudodIdadeCheck row {row['ID']}: the chances of ring {ring} do not add up to 100"
	chests = tables["VidudodIdadeTicketsTreasure"]
	if [row["Tickets"] for row in chests] != sorted({row["Tickets"] for row in chests}):
		yield "VidudodIdadeTicketsTreasure: chests need more and more tickets"
	yield from (f"VidudodIdadeTicketsTreasure row {row['ID']}: holds something twice" for row in chests
		if len(set(row["Box"])) < len(row["Box"]))


def limited_challenges(tables):
	for chapter in CHAPTERS:
		name, seen, owner = f"LimitedChallengeTask_{chapter}", Counter(), {}
		kinds = [row["LimitedChallengeType"] for row in tables[name]]
		if [kind for place, kind in enumerate(kinds) if kind not in kinds[:place]] != [
				kind for place, kind in enumerate(kinds) if place == 0 or kinds[place - 1] != kind]:
			yield f"{name}: tasks of a kind stand together"
		for row in tables[name]:
			kind = row["LimitedChallengeType"]
			seen[kind] += 1
			if row["LimitedChallengeProgress"] != seen[kind]:
				yield f"{name} row {row['ID']}: is step {seen[kind]} of its kind"
			target = row["LimitedChallengeHeroId"] if kind == 3 else row["LimitedChallengeItemId"]
			if (kind == 4) != (target == 0) or owner.setdefault(target, kind) != kind:
				yield f"{name} row {row['ID']}: its goal {target} cannot be told from another kind's"


def side_modes(tables):
	links = {row["ID"]: row for row in tables["ActiveGameOpen1"]}
	if list(links) != in_row(10001, len(links)) or any(row["NextActiveOpen"] not in links for row in links.values()) \
			or [row["OpenActiveId"] for row in links.values()][:3] != [1001, 1002, 1003]:
		yield "ActiveGameOpen1: the three modes take turns from 10001 on, for ever"
	if ids(tables["ActiveGameData"]) != in_row(1001, 3):
		yield "ActiveGameData: has the three side modes"
	if ids(tables["buff"], "BuffId") != in_row(1001, 8):
		yield "buff: has the bonuses 1001 to 1008"
	for row in tables["buff"]:
		if row["InitNum"] != (0 if row["BuffId"] == 1003 else 1):
			yield f"buff row {row['BuffId']}: without the bonus nothing must change"


def faults(tables):
	for rule in (boxes, diary_boxes, diaries, research, shop, gift_packs, seven_days, season, limited_challenges,
		side_modes):
		yield from rule(tables)
