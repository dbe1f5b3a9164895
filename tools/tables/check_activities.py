"""The Night Range, the Parcel Yard and the Toy Works: what the code takes for granted, and the usual pace."""
import play_activities
import play_range
from activities import TOYS, UNIT_PRICES, WORKSHOPS, YARD
from sheet import ACTIVITIES

STEPS_A_PIECE = 4  # point tracks are drawn in pieces of four steps
RIVALS = 150
WALLET = 2 ** 63  # what the purse can hold


def ids(rows):
	return [next(iter(row.values())) for row in rows]


def counted(rows, first=1):
	return ids(rows) == list(range(first, first + len(rows)))


def chances(name, rows):
	if abs(sum(row["Probability"] for row in rows) - 100) > 1e-9:
		yield f"{name}: the chances do not add up to 100"
	if not counted(rows):
		yield f"{name}: rows are numbered from 1"


def points(name, rows):
	needs = [row["NeedIntegral"] * 10.0 ** row.get("ZeroNum", 0) for row in rows]
	if not counted(rows) or len(rows) % STEPS_A_PIECE:
		yield f"{name}: steps are numbered from 1 and come in fours"
	if needs != sorted(set(needs)):
		yield f"{name}: needs do not rise from step to step"


def with_items(name, rows, boxes, prize, amount):
	"""A box that a track gives several times is opened again and again only if it holds no plain items."""
	for row in rows:
		if row[prize] in boxes and row[amount] > 1 and boxes[row[prize]]["BoxReward"]:
			yield f"{name} row {ids([row])[0]}: gives a box with items more than once"


def bands(name, rows, first, last):
	"""Bands of levels follow each other without a gap, the last one is open."""
	ends = [0] + [row[last] for row in rows]
	if any(row[first] != end + 1 for row, end in zip(rows, ends)) or ends[-1] or not counted(rows):
		yield f"{name}: the bands leave a gap or end"


def range_stages(tables):
	stages = tables["GodGunsCheckPoint"]
	if not counted(stages, 1001) or len(stages) != 50:
		yield "GodGunsCheckPoint: has the stages 1001 to 1050"
	kinds = {row["ID"]: row["monsterType"] for row in tables["GodGunsModelMonsterInfo"]}
	for row in stages:
		crowd = {kinds[int(id)] for wave in row["MonsterConfiguration"] for id in wave.split("|")}
		if 3 in crowd or any(kinds[id] != 3 for id in row["BOSS"] if id):
			yield f"GodGunsCheckPoint row {row['ID']}: bosses lead waves and nobody else does, or a wave never ends"
		if len(row["SceneName"]) != 9 or not 1 <= len(row["SkillMonsterCount"]) <= 3:
			yield f"GodGunsCheckPoint row {row['ID']}: has nine tiles and one to three waves"
	if not counted(tables["GodGunsHeroExp"]) or len(tables["GodGunsHeroExp"]) != 19:
		yield "GodGunsHeroExp: the hero of the range has 19 levels"
	if ids(tables["GodGunsHeroBuff"]) != [100001] or tables["GodGunsHeroBuff"][0]["Type"] != 5:
		yield "GodGunsHeroBuff: whoever is revived cannot be hurt for a moment"


def range_weapons(tables):
	weapons = tables["GodGunsWeapons"]
	if ids(weapons) != list(range(1001, 1006)) or [row["ID"] for row in weapons if row["UnlockType"] == 4] != [1005]:
		yield "GodGunsWeapons: has five weapons, and the store sells the last one"
	for weapon in ids(weapons):
		if not any(row["WeaponsId"] == weapon and row["WeaponsLv"] == 1 for row in tables["GodGunsWeaponsInfo"]):
			yield f"GodGunsWeaponsInfo: weapon {weapon} has no row for level 1"
	yield from bands("GodGunsWeaponsLevel", tables["GodGunsWeaponsLevel"], "WeaponsLv", "MaxWeaponsLv")
	yield from bands("GodGunsWeaponsGold", tables["GodGunsWeaponsGold"], "Lv", "MaxLv")


def range_talents(tables):
	values, skills = {row["ID"]: row["Value"] for row in tables["TalentUP"]}, set(ids(tables["GodGunsSkill"]))
	for row in tables["Talent"]:
		place = f"Talent row {row['ID']}"
		own = [values.get(row["ID"] * 100 + level) for level in range(1, row["MaxLv"] + 1)]
		if None in own or row["Rare"] < 1:
			yield f"{place}: lacks a level or a rarity"
		elif row["Type"] == 2 and any(len(value) != 3 or value[1] not in skills for value in own):
			yield f"{place}: brings a strength, a skill and a number of shots"
		if row["ID"] == 1005 and row["Type"] not in (2, 3):
			yield f"{place}: has no effect of its own"
		if row["ID"] <= 1005 and any(value and value[0] * 100 - int(value[0] * 100) > 1e-6 for value in own):
			yield f"{place}: its card cuts off a part of a percent"


def range_prizes(tables, boxes):
	yield from chances("Slot", tables["Slot"])
	yield from points("GunGodIntegral", tables["GunGodIntegral"])
	yield from with_items("GunGodIntegral", tables["GunGodIntegral"], boxes, "IntegralReward", "RewarNum")
	if [tables["Slot"][row]["SlotReward"] for row in (0, 2, 4, 6)] != [1001, 8001, 8002, 8003]:
		yield "Slot: rows 1, 3, 5 and 7 pay glints, gold, coins and points"
	if ids(tables["GunGodSupply"]) != list(range(600001, 600006)):
		yield "GunGodSupply: has a free offer, two of coins and two of gold"
	tasks = tables["GodGunTask"]
	if ids(tasks)[:3] != [100001, 100002, 100003] or [row["TaskType"] for row in tasks[:3]] != [10, 11, 12]:
		yield "GodGunTask: begins with Murks, coins and a weapon"


def range_pace(tables):
	"""Newcomers win their first stages, who keeps up has a weapon for the others, and the track fits the event."""
	meadow = play_range.Meadow(tables)
	for stage in (1, 2, 3, *range(5, 51, 5)):
		weapons = [1001] if stage <= 3 else [1002, 1003, 1004]
		best = max(play_range.chance(meadow, stage, weapon)[0] for weapon in weapons)
		if best < (0.8 if stage <= 3 else 0.5):
			yield f"GodGunsCheckPoint row {1000 + stage}: is won only {best:.0%} of the time"
	track, (*_, score) = tables["GunGodIntegral"], play_range.event(meadow)[-1]
	taken = sum(score >= row["NeedIntegral"] for row in track)
	if abs(taken - len(track) * 2 // 3) > 2:
		yield f"GunGodIntegral: a steady player takes {taken} of {len(track)} steps"


# Types from the first workshop on, and what stands there from the start.
SITES = {YARD: (8, [*range(100203, 100210), 100201, 100202, 100210]),
	TOYS: (10, [*range(100302, 100311), 100301, 100311])}
READY = {YARD: [1, 2, 7, 8, 15, 16, 17], TOYS: [1, 2, 8, 9, 10, 19, 20]}


def sites(tables, activity):
	rows, (first, types) = tables[f"BuildChapter_{activity}"], SITES[activity]
	if [row["BuildType"] for row in rows[first - 1:]] != types:
		yield f"BuildChapter_{activity}: the tutorial and the screens know its buildings by their places"
	if [row["ID"] for row in rows if not row.get("Unlock")] != READY[activity]:
		yield f"BuildChapter_{activity}: others than {READY[activity]} stand from the start"


def storehouse(tables):
	yard = next(row for row in tables["storehouse"] if row["ID"] == YARD)
	doors = len(yard["TransportLock"])
	if doors > len(UNIT_PRICES) or yard["TransportLock"][0] > 0:
		yield "storehouse: has seven doors at most, and the first one is open"
	if len(yard["TruckPrice"]) > 10 or yard["TruckPrice"][0]:
		yield "storehouse: has ten trucks at most, and the first one is free"
	if yard["CorresItem"] != [shop.item for shop in WORKSHOPS[YARD]]:
		yield "storehouse: sells what the workshops make, in their order"
	levels = tables[f"TransportPort_{YARD}"]
	if not counted(levels) or len(levels) < max(yard["TransportMaxLevel"]):
		yield "TransportPort: lacks a level of a door"
	if any(len(row[column]) != doors for row in levels
		for column in ("capacity", "capacityZero", "UpgradeCost", "UpgradeCostZero")):
		yield "TransportPort: has an entry for every door"


def powers(tables, activity):
	levels = {row["ActivitySkillLevel"] for row in tables[f"ActivitySkillLevel_{activity}"]}
	for row in tables[f"ActivitySkillinfo_{activity}"]:
		first = row["ActivitySkillID"] * 1000 + 1
		if not levels.issuperset(range(first, first + row["ActivitySkillLevelMax"])):
			yield f"ActivitySkillLevel_{activity}: skill {row['ActivitySkillID']} lacks a level"
	top = max(row["HeroMaxLv"] for row in tables[f"ActivityHeroInfo_{activity}"])
	if not counted(tables[f"ActivityHeroUp_{activity}"]) or len(tables[f"ActivityHeroUp_{activity}"]) < top:
		yield f"ActivityHeroUp_{activity}: lacks a level"
	known = set(ids(tables[f"ActivityHeroInfo_{activity}"]))
	for row in tables[f"BuildChapter_{activity}"]:
		if row.get("HeroId", 0) and row["HeroId"] not in known:
			yield f"BuildChapter_{activity} row {row['ID']}: its leader {row['HeroId']} is no hero of the activity"


def tasks(tables, activity):
	rows = {row["ActiveTaskID"]: row for row in tables[f"ActivityTask_{activity}"]}
	scaled = (11, 13, 14, 15)  # kinds whose target is set when they are first shown
	if activity == YARD and any(rows[id]["TaskType"] in scaled for id in (1001, 1002, 1003)):
		yield f"ActivityTask_{activity}: one of the first three tasks would never end"
	if activity == TOYS and ([rows[id]["TaskType"] for id in (1003, 1004, 1005)] != [14, 14, 11] or 1028 not in rows):
		yield f"ActivityTask_{activity}: tasks 1003 and 1004 gather, 1005 spends coins, 1028 makes it ask for more"
	seen = set()
	for id, row in rows.items():
		if row.get("PreviousTask", 0) and row["PreviousTask"] not in seen:
			yield f"ActivityTask_{activity} row {id}: waits for a task further down"
		seen.add(id)


def rivals(tables, activity):
	blocks, places = tables[f"StartRankScore_{activity}"], tables[f"RankReward_{activity}"]
	fewest, most = (sum(row[column] for row in blocks) for column in ("MinIntervalNum", "MaxIntervalNum"))
	if not counted(blocks) or not fewest <= RIVALS <= most:
		yield f"StartRankScore_{activity}: the blocks cannot hold {RIVALS} rivals"
	covered = [place for row in places for place in range(row["EndRank"][0], row["EndRank"][-1] + 1)]
	if covered != list(range(1, RIVALS + 1)):
		yield f"RankReward_{activity}: every place up to {RIVALS} has one prize"
	if len(tables[f"PackContest_{activity}"]) != 5 or len(tables[f"PackContestRank_{activity}"]) != 4:
		yield f"PackContest_{activity}: has five grades of packers and four places"
	climb = [row["FlyReach"] for row in tables[f"Flytohigh_{activity}"]]
	if climb != sorted(set(climb)):
		yield f"Flytohigh_{activity}: the rungs do not rise"


def names(tables):
	rows = [row["AiNames"] for row in tables["AiName"]]
	if len(rows) < 122 or ["{0}" in name for name in rows] != [True] * 2 + [False] * (len(rows) - 2):
		yield "AiName: two patterns with a number come first, then at least 120 names"


def own_items(tables):
	"""Prizes that outlast an activity are no things of its own: those are cleared when it ends."""
	owner = {row["ID"]: row.get("ClearItem", 0) for row in tables["Item"]}
	for activity in ACTIVITIES:
		prizes = [(f"RankReward_{activity}", prize) for row in tables[f"RankReward_{activity}"]
			for prize in row["RankRewardID"]]
		prizes += [(f"PointsRewards_{activity}", row["IntegralReward"]) for row in tables[f"PointsRewards_{activity}"]]
		for name, prize in prizes:
			if owner.get(prize):
				yield f"{name}: pays in {prize}, which is gone when the activity ends"
		if tables[f"PointsRewards_{activity}"] != tables[f"ActivityHomepage{activity}"]:
			yield f"ActivityHomepage{activity}: shows other steps than the activity has"


def pace(tables, activity):
	"""A steady player opens every workshop and takes two thirds of the steps, give or take two."""
	player, report = play_activities.play(activity, tables)
	missing = [shop.item for shop in WORKSHOPS[activity] if shop.id not in player.opened]
	if missing:
		yield f"activity {activity}: in a week nobody gets to make {missing}"
	steps = tables[f"PointsRewards_{activity}"]
	taken = sum(player.score >= row["NeedIntegral"] * 10.0 ** row["ZeroNum"] for row in steps)
	if abs(taken - len(steps) * 2 // 3) > 2:
		yield f"activity {activity}: a steady player takes {taken} of {len(steps)} steps"
	if activity == YARD and player.score > WALLET:
		yield f"activity {activity}: a steady player earns more merit than a purse can hold"


def faults(tables):
	boxes = {row["ID"]: row for row in tables["Box"]}
	for rule in (range_stages, range_weapons, range_talents, range_pace, storehouse, names, own_items):
		yield from rule(tables)
	yield from range_prizes(tables, boxes)
	yield from chances(f"Slots_{YARD}", tables[f"Slots_{YARD}"])
	yield from chances(f"GameConsole_{TOYS}", tables[f"GameConsole_{TOYS}"])
	for activity in ACTIVITIES:
		yield from points(f"PointsRewards_{activity}", tables[f"PointsRewards_{activity}"])
		steps = tables[f"PointsRewards_{activity}"]
		yield from with_items(f"PointsRewards_{activity}", steps, boxes, "IntegralReward", "RewarNum")
		for rule in (sites, powers, tasks, rivals, pace):
			yield from rule(tables, activity)
