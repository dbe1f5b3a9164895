"""Stages 1 to 500, the fights of the wasteland, and the Murks that wait there."""
import wasteland
from sheet import table, text

COURAGE, GLINTS, BADGES = 1003, 1001, 1004
STAGES = 500

# A Murk is this much stronger with every stage; what the best stage pays in courage a minute while nobody looks.
STAGE_GROWTH = 1.0195
IDLE_COURAGE, IDLE_GROWTH = 10, 1.0155
WIN_MINUTES = 25

# The fight scene (places in fights.py): heroes come from the lower edge of the screen, Murks wait further up.
HERO_POINT = 1
CAMERA = [11.7, 14.73, -10.9]

SOOTLING, RAGBACK, CINDERHOUND, LAMPMOTH, GLOOMHORN, BELLCAP = range(2001, 2007)
FRONT, LEFT, RIGHT, BACK, FAR_LEFT, FAR_RIGHT = range(1, 7)

# id, remark, kind (1 normal, 2 elite, 3 boss), attack, defence, HP, clip speed, height of the HP bar
MURKS = [
	(SOOTLING, "Sootling", 1, 56, 14, 1050, 1, 130),
	(RAGBACK, "Ragback", 1, 70, 20, 1300, 0.8, 175),
	(CINDERHOUND, "Cinderhound", 1, 78, 12, 900, 1.2, 130),
	(LAMPMOTH, "Lampmoth", 1, 74, 10, 760, 0.9, 190),
	(GLOOMHORN, "Gloomhorn", 2, 105, 26, 3600, 0.8, 230),
	(BELLCAP, "Bellcap", 3, 125, 30, 6000, 0.7, 280),
]

# What waits in the ten stages of a row: (Murk, point, how many). The last one is a boss stage.
LINE_UPS = [
	[(SOOTLING, FRONT, 6)],
	[(SOOTLING, LEFT, 3), (RAGBACK, RIGHT, 2)],
	[(RAGBACK, FRONT, 3), (SOOTLING, BACK, 2)],
	[(CINDERHOUND, LEFT, 3), (CINDERHOUND, RIGHT, 2)],
	[(GLOOMHORN, FRONT, 1), (SOOTLING, BACK, 3)],
	[(RAGBACK, FRONT, 3), (LAMPMOTH, BACK, 3)],
	[(CINDERHOUND, FRONT, 4), (LAMPMOTH, FAR_LEFT, 2)],
	[(SOOTLING, LEFT, 3), (SOOTLING, RIGHT, 3), (LAMPMOTH, BACK, 1)],
	[(RAGBACK, FRONT, 2), (CINDERHOUND, LEFT, 2), (LAMPMOTH, FAR_RIGHT, 2)],
	[(BELLCAP, FRONT, 1), (SOOTLING, BACK, 3)],
]

# Battlefields change with every page of the stage list; the first stages open in the second chapter.
STAGES_PER_PAGE = 20
FIELDS = [f"field_{chapter}_{n}" for chapter in (2, 3, 4, 5, 1) for n in (1, 2, 3)]


def murk(id, remark, kind, attack, defence, hp, speed, bar):
	return dict(ID=id, Beizhu=remark, Name=text(f"murk.{id}"), ModelName=f"murk_{id}", ModelHigh=bar, AttSp=1,
		NormalAttPlaySp=speed, BigSkillAttPlaySp=1, NormalAttSkill=id, BigSkillID=id, Attack=attack, Defense=defence,
		HP=hp, monsterType=kind)


def groups(line_up):
	return dict(MonsterConfiguration=[group[0] for group in line_up], MonsterLocation=[group[1] for group in line_up],
		MonsterCount=[group[2] for group in line_up])


def strength(id, factor):
	factor = round(factor, 4)
	return dict(ID=id, MonsterModulus=factor, EliteModulus=factor, BossModulus=factor)


def idle_courage(stage):
	return round(IDLE_COURAGE * IDLE_GROWTH ** (stage - 1))


def second_prize(stage):
	"""Glints for a boss, star badges for every other stage between."""
	if stage % 10 == 0:
		return dict(LevelScience=GLINTS, LevelScienceCount=20 + stage // 10)
	if stage % 2:
		return dict(LevelScience=BADGES, LevelScienceCount=5 + stage // 20)
	return dict(LevelScience=BADGES, LevelScienceCount=0)


def stage(number):
	return dict(
		ID=1000 + number, Level=number, **groups(LINE_UPS[(number - 1) % 10]), **second_prize(number),
		LevelReward=COURAGE, LevelCount=WIN_MINUTES * idle_courage(number), HookReward=COURAGE,
		HookCount=idle_courage(number), SceneName=FIELDS[(number - 1) // STAGES_PER_PAGE % len(FIELDS)],
		HeroPoint=HERO_POINT, CameraPoint=CAMERA, BossCheck=int(number % 10 == 0))


# Fights of the wasteland. In chapter 1 the heroes are new to it: Odo wins the first, with Tamsin the second.
FIRST_FIGHTS = {
	101: ([(SOOTLING, FRONT, 2)], 0.45, {COURAGE: 60}),
	102: ([(LAMPMOTH, LEFT, 1), (GLOOMHORN, RIGHT, 1)], 0.6, {COURAGE: 120, GLINTS: 20}),
}
# Later ones are led by the Murk that stands on the map, and as strong as stages from a chapter's first to its last.
GUARDS = {
	SOOTLING: [(SOOTLING, FRONT, 5), (LAMPMOTH, BACK, 1)],
	RAGBACK: [(RAGBACK, FRONT, 3), (SOOTLING, BACK, 2)],
	LAMPMOTH: [(LAMPMOTH, BACK, 3), (CINDERHOUND, FRONT, 2)],
	GLOOMHORN: [(GLOOMHORN, FRONT, 1), (SOOTLING, BACK, 3)],
	BELLCAP: [(BELLCAP, FRONT, 1), (RAGBACK, BACK, 2)],
}
WASTE_STAGES = {2: (1, 20), 3: (40, 80), 4: (90, 130), 5: (135, 180)}


def waste_fight(id, line_up, rewards):
	return dict(ID=id, Level=id % 100, **groups(line_up), LevelReward=list(rewards), LevelCount=list(rewards.values()),
		SceneName=f"field_{id // 100}_{(id - 1) % 3 + 1}", HeroPoint=HERO_POINT, CameraPoint=CAMERA)


def waste_fights():
	"""(row, strength) of every fight in the wasteland."""
	for id, (line_up, factor, rewards) in FIRST_FIGHTS.items():
		yield waste_fight(id, line_up, rewards), strength(id, factor)
	for chapter, (first, last) in WASTE_STAGES.items():
		leaders = {piece.fight: piece.model for piece in wasteland.pieces(chapter).values() if piece.fight}
		for place, (id, leader) in enumerate(sorted(leaders.items())):
			like = first + (last - first) * place // max(1, len(leaders) - 1)
			rewards = {COURAGE: 40 * idle_courage(like), BADGES: 5 * chapter, GLINTS: 10 * chapter}
			yield waste_fight(id, GUARDS[leader], rewards), strength(id, STAGE_GROWTH ** (like - 1))


table("ModelMonsterInfo", [murk(*row) for row in MURKS])
table("CheckPoint", [stage(number) for number in range(1, STAGES + 1)])
table("CheckPointMonsterInfo", [
	strength(1000 + number, STAGE_GROWTH ** (number - 1)) for number in range(1, STAGES + 1)])
fights = list(waste_fights())
table("ExploreCheckPoint", [row for row, _ in fights])
table("ExploreMonsterInfo", [row for _, row in fights])
