"""What makes a player stronger in an activity: its heroes and skills, and the gift of its patron."""
from activities import TOYS, WORKSHOPS, YARD
from sheet import CHAPTERS, table, text

# --- heroes ------------------------------------------------------------------------------------------------------

HERO_TOP = 50
HERO_PRICE, HERO_PRICE_GROWTH = 40, 1.2  # honour or hearts for the next level
HERO_GAIN = 0.05  # each level adds this much of a workshop's production

for activity, shops in WORKSHOPS.items():
	table("ActivityHeroInfo", [
		{"ID": shop.hero, "Name": text(f"hero.{shop.hero}"), "ManageIcon": "manage_production",
			"IconDes": text("function.production.text"), "FunctionType": 1, "FunctionDes": text("function.production"),
			"HeroMaxLv": HERO_TOP, "HeroIcon": shop.hero} for shop in shops], activity)
	table("ActivityHeroUp", [
		{"ID": level, "exp": round(HERO_PRICE * HERO_PRICE_GROWTH ** (level - 1)),
			"A1": round(1 + HERO_GAIN * level, 2), "A2": 0}
		for level in range(1, HERO_TOP + 1)], activity)

# --- skills ------------------------------------------------------------------------------------------------------

SKILL_TOP = 20
POST_CARD = 7007
# Card that pays for it, what the first level and each further one give.
SKILLS = {
	YARD: {1001: (POST_CARD, 1.2, 0.1), 1002: (POST_CARD, 1.3, 0.2), 1003: (POST_CARD, 1.3, 0.15),
		1004: (POST_CARD, 1.3, 0.15), 1005: (POST_CARD, 1.3, 0.15), 1006: (POST_CARD, 1.25, 0.15)},
	TOYS: {1001: (7023, 1.2, 0.1), 2001: (7020, 1.2, 0.15), 2002: (7021, 1.3, 0.2), 2003: (7022, 1.2, 0.15),
		2004: (7023, 1.2, 0.1), 2005: (7024, 5, 2)},
}


def cards(level):
	"""Cards for the step from a level to the next, or for opening the skill."""
	return level + level * level // 8


for activity, skills in SKILLS.items():
	table("ActivitySkillinfo", [
		{"ActivitySkillID": id, "ActivitySkillTitle": text(f"power_{id}"),
			"ActivitySkillDes": text(f"power_{id}_about"), "ActivitySkillIcon": f"power_{id}",
			"LockActivitySkillIcon": f"power_{id}_locked", "ActivitySkillLevelMax": SKILL_TOP,
			"ActivitySkillItem": card} for id, (card, _, _) in skills.items()], activity)
	table("ActivitySkillLevel", [
		{"ActivitySkillLevel": id * 1000 + level, "ActivitySkillRatio": round(first + more * (level - 1), 2),
			"ActivitySkillExpend": cards(level)}
		for id, (_, first, more) in skills.items() for level in range(1, SKILL_TOP + 1)], activity)

# --- the patron's gift --------------------------------------------------------------------------------------------

LUCKY_CARDS, MERIT, HONOUR, GOODS, HEARTS, POINTS = range(1003, 1009)  # bonuses for the whole week
GIFTS = {YARD: [LUCKY_CARDS, MERIT, HONOUR], TOYS: [LUCKY_CARDS, GOODS, HEARTS, POINTS]}

table("ActivityPayBonus", [
	{"ActivityId": activity, "TitleName": text("patron_gift"), "SubtitleName": text(f"patron_gift_{activity}"),
		"BonusBuffType": gift, "ActivityIcon": f"patron_{activity}"} for activity, gift in GIFTS.items()])

for name in ("ActivityHeroInfo", "ActivityHeroUp", "ActivitySkillinfo", "ActivitySkillLevel"):
	for chapter in CHAPTERS:
		table(name, [], chapter)
