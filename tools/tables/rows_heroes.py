"""The heroes: who they are, how they grow, and what they do for the building they lead."""
from sheet import table, text

LEVELS, STARS = 180, 15
GUARDIAN, STRIKER, GUNNER, MEDIC = 1, 2, 3, 4

# Growth. Attack, defence and HP rise together; a star is worth 15 % of the first one's values.
PER_LEVEL = 1.045
PER_STAR = 0.15
DEFENCE_OF_ATTACK = 0.3
QUALITY = {3: 1.0, 4: 1.1}
LEVEL_PRICE, LEVEL_PRICE_GROWTH = 100, 1.075
BADGE_PRICE, BADGE_PRICE_GROWTH = 10, 1.38
CARD_PRICES = [1, 1, 2, 3, 4, 5, 6, 8, 10, 12, 14, 16, 18, 20]

# Attack and HP at level 1 and star 1, reach of the normal attack, speed of its clip (about one second at 1).
ROLES = {
	GUARDIAN: dict(attack=75, hp=1500, reach=1.6, speed=0.9),
	STRIKER: dict(attack=105, hp=1050, reach=1.6, speed=1.1),
	GUNNER: dict(attack=110, hp=780, reach=7.5, speed=1.0),
	MEDIC: dict(attack=85, hp=880, reach=6.5, speed=0.9),
}

# What a hero does for his or her building: kind for the code, and the value at a level.
FUNCTIONS = {
	"production": (1, lambda level: round(1 + 0.02 * level, 2)),
	"saving": (2, lambda level: round(10 + 50 * (level - 1) / (LEVELS - 1), 1)),
	"fuel": (2, lambda level: round(2 + 48 * (level - 1) / (LEVELS - 1), 1)),
	"cure": (3, lambda level: round(5 + 0.1 * level, 1)),
	"meals": (4, lambda level: 20 if level < 15 else 25 if level < 25 else 30),
	"talks": (4, lambda level: 0),
}

# id, remark, camp, quality, role, first chapter, function
HEROES = [
	(1001, "Odo", 1, 3, GUNNER, 1, "fuel"),
	(1002, "Tamsin", 2, 4, STRIKER, 1, "production"),
	(1003, "Pell", 3, 3, STRIKER, 2, "production"),
	(1004, "Iva", 1, 4, GUNNER, 3, "talks"),
	(1005, "Doctor Wen", 1, 3, MEDIC, 2, "cure"),
	(1006, "Auntie Pim", 2, 3, GUARDIAN, 3, "meals"),
	(1007, "Gorm", 2, 4, GUARDIAN, 2, "production"),
	(1008, "Linnet", 2, 3, GUNNER, 2, "saving"),
	(1009, "Basso", 2, 3, GUARDIAN, 2, "saving"),
	(1010, "Kaya", 3, 3, STRIKER, 2, "saving"),
	(1011, "Moss", 3, 4, MEDIC, 2, "production"),
	(1012, "Rusk", 2, 4, STRIKER, 2, "saving"),
	(1013, "Tikka", 3, 3, GUNNER, 3, "production"),
	(1014, "Professor Quill", 1, 4, GUNNER, 3, "saving"),
	(1015, "Ansa", 3, 3, STRIKER, 3, "production"),
	(1016, "Aurel", 1, 4, MEDIC, 4, "production"),
]

HP_BAR_HEIGHT = {1006: 155, 1007: 200, 1013: 185}  # canvas units over the feet, 165 for everybody else


def card(hero):
	"""The item that is a hero's card."""
	return hero + 2000


def info(id, remark, camp, quality, role, chapter, function):
	return dict(
		ID=id, Remark=remark, Name=text(f"hero.{id}"), ModelName=f"hero_{id}", ModelHigh=HP_BAR_HEIGHT.get(id, 165),
		AttSp=1, NormalAttPlaySp=ROLES[role]["speed"], BigSkillAttPlaySp=1, NormalAttSkill=id, BigSkillID=id,
		Quality=quality, OpenChapter=chapter, Camp=camp, CampDes=text(f"camp.{camp}"),
		Positioning=role, PositioningDes=text(f"role.{role}"), Card=card(id), FunctionType=FUNCTIONS[function][0],
		FunctionDes=text(f"function.{function}"), ManageIcon=f"manage_{function}",
		IconDes=text(f"function.{function}.text"), HeroIcon=id)


def levels(id, remark, camp, quality, role, chapter, function):
	for level in range(1, LEVELS + 1):
		growth = QUALITY[quality] * PER_LEVEL ** (level - 1)
		attack = ROLES[role]["attack"] * growth
		yield dict(
			HeroIDLevel=id * 1000 + level, Attack=round(attack, 2), Defense=round(attack * DEFENCE_OF_ATTACK, 2),
			HP=round(ROLES[role]["hp"] * growth, 2), FunctionAddition=FUNCTIONS[function][1](level))


def stars(id):
	for star in range(1, STARS + 1):
		factor = round(1 + PER_STAR * (star - 1), 2)
		row = dict(HeroIDStar=id * 1000 + star, Attack=factor, Defense=factor, HP=factor,
			LevelCap=min(12 * star + 8, LEVELS))
		if star < STARS:
			row.update(StarCount=round(BADGE_PRICE * BADGE_PRICE_GROWTH ** (star - 1)), CardCount=CARD_PRICES[star - 1])
		yield row


table("HeroInfo", [info(*hero) for hero in HEROES])
table("HeroLevel", [row for hero in HEROES for row in levels(*hero)])
table("HeroStar", [row for hero in HEROES for row in stars(hero[0])])
table("HeroLevelExp", [
	dict(ID=level, exp=round(LEVEL_PRICE * LEVEL_PRICE_GROWTH ** (level - 1))) for level in range(1, LEVELS + 1)])
table("HeroSkin", [
	dict(ID=1001, Remark="Odo in his own coat; nobody has another look yet", ModelName="hero_1001", ModelHigh=165,
		HeroIcon="1001")])

# A camp whose heroes have all been met pays once.
table("HeroArchiveReward", [dict(ID=camp, RewardId=100003, RewardType=2, RewarNum=3) for camp in (1, 2, 3)])
