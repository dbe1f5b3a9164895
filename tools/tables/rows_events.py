"""Timed events of the main game: challenges, the seven days, the season pass with its treasure field, and the rotation
of the side modes."""
import camp
import world
from sheet import ACTIVITIES, CHAPTERS, table, text

GLINTS, WHISTLES, COURAGE_MINUTES, BADGES, SEVEN_DAY_COINS, SCROLLS = 1001, 1002, 6003, 1004, 1009, 4001
HALF_HOUR, TWO_HOURS, TICKETS = 3121, 3122, 9001
NEIGHBOURS, PEDLAR, CAPTAIN, HERO_CARD, RARE_CARD = 100001, 100002, 100003, 100027, 100028
LAMP, FUEL_MAKER, FARM = 1, 4, 5  # buildings that stand at the same place in chapters 2 to 5


def kind(id):
	"""How most prize lists tell items (1) from boxes (2)."""
	return 2 if id > 100000 else 1


# --- hero challenges ---------------------------------------------------------------------------------------------

BUILDING, ADS, WINS, BOXES, GLINTS_SPENT = 1, 17, 18, 19, 20
LEVEL, WORK = 0, 1
# Chains of challenges: goal, its text, picture, steps (target, prize, amount). They start over in each chapter.
CHALLENGES = [
	(dict(ChallType=BUILDING, ChallBuilderID=LAMP, UpType=LEVEL), "task_level", "task_level",
		[(3, PEDLAR, 1), (4, HERO_CARD, 2), (5, CAPTAIN, 1), (6, RARE_CARD, 1)]),
	(dict(ChallType=BUILDING, ChallBuilderID=FUEL_MAKER, UpType=WORK), "task_track", "task_work",
		[(30, BADGES, 10), (40, BADGES, 20), (50, HERO_CARD, 2), (60, BADGES, 40)]),
	(dict(ChallType=BUILDING, ChallBuilderID=FARM, UpType=WORK), "task_track", "task_work",
		[(30, COURAGE_MINUTES, 60), (40, COURAGE_MINUTES, 90), (50, HERO_CARD, 2), (60, COURAGE_MINUTES, 180)]),
	(dict(ChallType=WINS), "challenge.wins", "task_fight",
		[(5, COURAGE_MINUTES, 30), (15, BADGES, 15), (30, HERO_CARD, 1), (60, PEDLAR, 1), (100, RARE_CARD, 1)]),
	(dict(ChallType=BOXES), "challenge.boxes", "task_box",
		[(1, WHISTLES, 2), (1, BADGES, 10), (1, WHISTLES, 4), (1, BADGES, 20)]),
	(dict(ChallType=GLINTS_SPENT), "challenge.glints", "task_glints",
		[(100, WHISTLES, 3), (300, HERO_CARD, 1), (800, CAPTAIN, 1)]),
	(dict(ChallType=ADS), "challenge.ads", "task_ad", [(3, GLINTS, 15), (10, GLINTS, 30), (25, PEDLAR, 1)]),
]
table("HeroChallenge", [
	dict(ChallTasksID=group * 100 + step, ChallTaskDesc=text(words), ChallRewardType=1, ChallRewardNId=prize,
		ChallRewardNum=amount, ChallComValue=target, Group=group, ChallTaskIcon=icon,
		Basecolor=2 if step == len(steps) else 1)
	| goal
	for group, (goal, words, icon, steps) in enumerate(CHALLENGES, 1)
	for step, (target, prize, amount) in enumerate(steps, 1)])

# --- seven days --------------------------------------------------------------------------------------------------

DIARY_BOXES, STARS, VISIT = 21, 22, 23
COINS_A_TASK = 10
# What each day asks for: "goal target", for boxes also which.
DAYS = [
	["lamp 2", "wins 3", f"box 1 {NEIGHBOURS}", "glints 50"],
	["lamp 3", "wins 5", "stars 1", f"box 2 {NEIGHBOURS}"],
	["wins 8", "diary 1", "glints 150", "event 1"],
	["lamp 4", "wins 10", "stars 2", f"box 1 {PEDLAR}"],
	["wins 12", "diary 2", "glints 300", f"box 3 {NEIGHBOURS}"],
	["lamp 5", "wins 15", "stars 3", f"box 1 {CAPTAIN}"],
	["wins 20", "diary 3", "glints 500", "event 1"],
]
GOALS = {"lamp": (BUILDING, 0), "wins": (WINS, 1), "box": (BOXES, 1), "glints": (GLINTS_SPENT, 1),
	"diary": (DIARY_BOXES, 1),
	"stars": (STARS, 1), "event": (VISIT, 1)}  # kind, and whether reports add up
FIRST_CHAPTER = 3  # the event starts there
PRIZES = [(30, GLINTS, 50), (60, COURAGE_MINUTES, 120), (90, HERO_CARD, 2), (120, BADGES, 50), (150, PEDLAR, 2),
	(180, WHISTLES, 20), (210, CAPTAIN, 1), (240, RARE_CARD, 1)]
LAST_PRIZE = (260, 4)  # the dragonfly look of the Lampwagon


def day_task(day, place, words):
	goal, target, *which = words.split()
	type, adds = GOALS[goal]
	return dict(SevenTasksID=day * 100 + place, SevenTaskDes=text(f"sevenday.{goal}"), SevenRewardId=SEVEN_DAY_COINS,
		SevenRewardNum=COINS_A_TASK, SevenType=type, SevenComValue=int(target), ValueType=adds,
		IsChapterID=FIRST_CHAPTER if goal == "lamp" else 0, ShopBoxId=int(which[0]) if which else 0, DayGroup=day,
		SceneColor=1 + place % 2)


table("SevenDayChallenge", [
	day_task(day, place, words) for day, tasks in enumerate(DAYS, 1) for place, words in enumerate(tasks, 1)])
table("SevenDayInfo", [
	dict(SevenInfoID=step, RequirementProgress=coins, ProgressRewardItem=prize, ProgressRewards=amount,
		RewardType=int(kind(prize) == 2))
	for step, (coins, prize, amount) in enumerate(PRIZES, 1)
] + [dict(SevenInfoID=len(PRIZES) + 1, RequirementProgress=LAST_PRIZE[0], ProgressRewardItem=LAST_PRIZE[1],
	ProgressRewards=1)])

# --- season pass -------------------------------------------------------------------------------------------------

PASS_LEVELS = 30
# Prizes of the three tracks, taken in turn; the second half of the season pays half as much again.
FREE = [(TICKETS, 3), (COURAGE_MINUTES, 30), (GLINTS, 15), (TICKETS, 3), (BADGES, 8), (WHISTLES, 2)]
REGULAR = [(GLINTS, 40), (TICKETS, 5), (BADGES, 20), (COURAGE_MINUTES, 90), (HERO_CARD, 1), (WHISTLES, 6)]
DELUXE = [(TICKETS, 8), (HERO_CARD, 2), (GLINTS, 80), (BADGES, 40), (HALF_HOUR, 1), (RARE_CARD, 1)]
EXTRA = (CAPTAIN, 2)


def prize(track, level):
	id, amount = track[(level - 1) % len(track)]
	return id, amount if level <= PASS_LEVELS // 2 or amount < 3 else amount * 3 // 2


def pass_level(level):
	row = dict(ID=1000 + level)
	for name, track in (("Free", FREE), ("Regular", REGULAR), ("Deluxe", DELUXE)):
		row[f"{name}RewardID"], row[f"{name}RewardNum"] = prize(track, level)
	return row


table("WarOrder", [])
table("WarOrderReward", [pass_level(level) for level in range(1, PASS_LEVELS + 1)]
	+ [dict(ID=1000 + PASS_LEVELS + 1, DeluxeRewardID=EXTRA[0], DeluxeRewardNum=EXTRA[1])])

# A level is worth 100 marks. Who does all of it every day reaches level 30 two days before the season ends.
EVENT, DAILY, WEEKLY = 1, 2, 3
SCORE, LOGIN, HERO_LEVELS, BUILD, WATCH, WHISTLE = range(1, 7)
SEASON_TASKS = [  # renewal, goal, text, target, marks, how often
	(DAILY, LOGIN, "login", 1, 30, 1),
	(DAILY, HERO_LEVELS, "heroes", 3, 20, 2),
	(DAILY, BUILD, "build", 3, 20, 3),
	(DAILY, WATCH, "ads", 2, 15, 2),
	(DAILY, WHISTLE, "whistles", 3, 20, 1),
	(WEEKLY, HERO_LEVELS, "heroes", 30, 150, 1),
	(WEEKLY, BUILD, "build", 40, 150, 1),
	(EVENT, SCORE, "score", 20000, 40, 5),
]
table("VidudodIdadeWarOrderTask", [
	dict(WarOrderID=number, TaskDesc=text(f"season.{words}"), ExpNum=marks, TaskType=goal,
		ActNumID=1001 if renewal == EVENT else 0, ComValue=target, NewTime=renewal, CompleteNum=times,
		WarOrderTaskIcon=f"season_{words}")
	for number, (renewal, goal, words, target, marks, times) in enumerate(SEASON_TASKS, 1)])

# --- treasure field ----------------------------------------------------------------------------------------------

# Rings are dug from the outside in. Prizes of a ring: what, how many, chance in percent.
OUTER = [(COURAGE_MINUTES, 5, 40), (GLINTS, 2, 25), (BADGES, 1, 20), (WHISTLES, 1, 15)]
MIDDLE = [(COURAGE_MINUTES, 15, 35), (GLINTS, 5, 25), (BADGES, 3, 20), (WHISTLES, 2, 12), (HERO_CARD, 1, 8)]
CORE = [(GLINTS, 25, 40), (BADGES, 15, 25), (HERO_CARD, 1, 20), (HALF_HOUR, 1, 10), (RARE_CARD, 1, 5)]
FIELDS = [(1, [1]), (1, [1, 2]), (1, [1, 2, 3]), (2, [1, 2]), (2, [1, 2, 3]), (3, [1, 2, 3])]  # tickets a dig, rings
# Tickets spent altogether, and what the chest holds.
CHESTS = [(5, {GLINTS: 20, BADGES: 5}), (15, {COURAGE_MINUTES: 60, WHISTLES: 3}), (30, {GLINTS: 40, HERO_CARD: 1}),
	(55, {BADGES: 30, PEDLAR: 1}), (90, {GLINTS: 80, CAPTAIN: 1}), (140, {BADGES: 80, RARE_CARD: 1})]


def ring(number, prizes):
	return {f"CircleRewardType{number}": [kind(id) for id, _, _ in prizes],
		f"CircleReward{number}": [id for id, _, _ in prizes],
		f"CircleRewardWeight{number}": [chance for _, _, chance in prizes],
		f"CircleRewardCount{number}": [amount for _, amount, _ in prizes]}


table("VidudodIdadeCheck", [
	dict(ID=1000 + number, Tickets=tickets, Circle=rings) | ring(1, CORE) | ring(2, MIDDLE) | ring(3, OUTER)
	for number, (tickets, rings) in enumerate(FIELDS, 1)])
table("VidudodIdadeTicketsTreasure", [
	dict(ID=number, Tickets=tickets, TicketsType=[kind(id) for id in items], Box=list(items),
		RewarNum=list(items.values()))
	for number, (tickets, items) in enumerate(CHESTS, 1)])

# --- limited challenges ------------------------------------------------------------------------------------------

# Levels of Odo and wins that a chapter asks for; the Lampwagon climbs to its top, a product is gathered by the hour.
ODO = 1001
HERO_STEPS = {1: [2, 4], 2: [10, 15, 20], 3: [30, 35, 40], 4: [45, 50, 55], 5: [60, 65, 70]}
WIN_STEPS = {1: [1, 2], 2: [5, 15, 30], 3: [10, 25, 50], 4: [10, 30, 60], 5: [10, 30, 60]}
GATHER_HOURS = [0.5, 1, 2]
SCROLLS_A_STEP = 10


def gathered(chapter):
	"""A product made early in the chapter whose number is no building's, since the code tells goals apart by it."""
	made = [site for site in camp.sites(chapter).values() if site.produces and site.item > len(camp.sites(chapter))]
	return min(made, key=lambda site: (site.lamp, site.id)).item


def limited_tasks(chapter):
	item = gathered(chapter)
	amounts = [camp.minutes_of(chapter, item, 2, 60 * hours) for hours in GATHER_HOURS]
	top = world.CAMPS[chapter].workTop // 10
	chains = [("lamp", LAMP, 0, range(2, top + 1)), ("collect", item, 0, amounts),
		("hero", 0, ODO, HERO_STEPS[chapter]),
		("wins", 0, 0, WIN_STEPS[chapter])]
	for type, (words, target, hero, steps) in enumerate(chains, 1):
		for step, value in enumerate(steps, 1):
			yield dict(ID=type * 100 + step, LimitedChallengeType=type, LimitedChallengeProgress=step,
				LimitedChallengeValue=value, LimitedChallengeItemId=target, LimitedChallengeHeroId=hero,
				LimitedChallengeDes=text(f"limited.{words}"), LimitedChallengeRewardId=SCROLLS,
				LimitedChallengeRewarNum=SCROLLS_A_STEP * step)


for chapter in CHAPTERS:
	table("LimitedChallengeTask", list(limited_tasks(chapter)), chapter)
for activity in ACTIVITIES:
	table("LimitedChallengeTask", [], activity)

# --- side modes --------------------------------------------------------------------------------------------------

RANGE, YARD, TOYS = 1001, 1002, 1003
table("ActiveGameData", [
	dict(ID=mode, ActiveName=text(f"event.{mode}"), UpHeroItem=item)
	for mode, item in ((RANGE, 0), (YARD, 7006), (TOYS, 7017))])
ROTATION = [(RANGE, 3), (YARD, 7), (TOYS, 7)]  # mode, days
table("ActiveGameOpen1", [
	dict(ID=10001 + place, OpenActiveId=mode, ActiveContinueTime=days, NextIntervalTime=days,
		NextActiveOpen=10001 + (place + 1) % len(ROTATION))
	for place, (mode, days) in enumerate(ROTATION)])
table("ActiveGameOpen2", [])
table("ActiveGameOpen3", [])

# Bonuses of the side modes: strength, minutes (0 for the whole event), value without the bonus. 1003 comes with the
# patron's gift, whose view shows the time left.
BONUSES = {1001: (2, 60, 1), 1002: (0.5, 30, 1), 1003: (1, 7 * 24 * 60, 0), 1004: (1.5, 0, 1), 1005: (1.5, 0, 1),
	1006: (2, 0, 1),
	1007: (1.5, 0, 1), 1008: (1.5, 0, 1)}
table("buff", [
	dict(BuffId=id, BuffNum=strength, BuffTime=minutes, IsTips=1, Des=text(f"bonus.{id}"), BuffIcon=f"bonus_{id}",
		InitNum=idle)
	for id, (strength, minutes, idle) in BONUSES.items()])
