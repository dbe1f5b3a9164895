"""Whom players compete with in the activities: 150 rivals in the ranking, five packers in the daily contest."""
from activities import COIN, TOYS, YARD
from rows_activity_prizes import CARD, CARD_BOX, GLINTS, RARE_CARD_BOX, STAR_BADGE, SUPPLY_BOX
from sheet import ACTIVITIES, CHAPTERS, table

# --- ranking -----------------------------------------------------------------------------------------------------

WEEK = 7 * 24 * 60
# Like players, rivals grow fast at first and slowly later: day of the change, and for each block of rivals how many
# there are, and between which scores they start, stand at the change and end the week.
BLOCKS = {
	YARD: (3.3, [
		((4, 6), (4e6, 8e6), (6e17, 1.5e18), (6e18, 9e18)), ((10, 15), (3e6, 6e6), (2e17, 6e17), (4e18, 7e18)),
		((25, 35), (1e6, 4e6), (2e16, 2e17), (1.2e18, 5e18)), ((40, 50), (2e5, 2e6), (1e13, 2e16), (2e15, 1.2e18)),
		((50, 65), (1e3, 5e5), (1e8, 1e14), (1e10, 2e15))]),
	TOYS: (3.5, [
		((4, 6), (3e4, 5e4), (2e7, 3e7), (1.5e8, 2.5e8)), ((10, 15), (2e4, 4e4), (1e7, 2e7), (8e7, 1.5e8)),
		((25, 35), (1e4, 3e4), (3e6, 1e7), (2.5e7, 8e7)), ((40, 50), (4e3, 2e4), (2e5, 3e6), (1e6, 2.5e7)),
		((50, 65), (5e2, 8e3), (1e4, 2e5), (3e4, 1e6))]),
}


def growth(start, score, minutes):
	"""Percent a minute that bring a rival from the middle of `start` to each end of `score`."""
	middle = (start[0] * start[1]) ** 0.5
	return [round(100 * ((end / middle) ** (1 / minutes) - 1), 5) for end in score]


def rival_rows(activity):
	change, blocks = BLOCKS[activity]
	for id, ((fewest, most), start, then, end) in enumerate(blocks, 1):
		yield {"ID": id, "MinStartScore": int(start[0]), "MaxStartScore": int(start[1]), "MinIntervalNum": fewest,
			"MaxIntervalNum": most, "BasicGrowthRate": growth(start, then, change * 24 * 60),
			"BasicGrowthRate2": growth(start, end, WEEK), "ScoreChangeTime": change, "IntervalTime": [8, 25],
			"IntervalTime2": [15, 50], "RandomRate": [0.999, 1.001], "AttenuationFactor": [-0.001, 0.001],
			"BurstScoreMultiple": [1, 2], "BurstScoreProbability": 10, "BurstScoreTime": [600, 1800],
			"BurstScoreGrowth": 0, "BurstScoreNum": 2}


# First and last place, and what they win.
PLACES = {(1,): {GLINTS: 500, RARE_CARD_BOX: 3, STAR_BADGE: 100}, (2,): {GLINTS: 400, RARE_CARD_BOX: 2, STAR_BADGE: 80},
	(3,): {GLINTS: 300, RARE_CARD_BOX: 2, STAR_BADGE: 60}, (4, 5): {GLINTS: 250, RARE_CARD_BOX: 1, STAR_BADGE: 50},
	(6, 10): {GLINTS: 200, RARE_CARD_BOX: 1, STAR_BADGE: 40}, (11, 30): {GLINTS: 150, CARD_BOX: 2, STAR_BADGE: 30},
	(31, 50): {GLINTS: 100, CARD_BOX: 1, STAR_BADGE: 20}, (51, 100): {GLINTS: 60, SUPPLY_BOX: 1, STAR_BADGE: 10},
	(101, 150): {GLINTS: 30, SUPPLY_BOX: 1}}

# --- the packers' contest: two hours, a point for every bet -------------------------------------------------------

# Points a minute, random points, minutes between two counts, highest score.
PACKERS = [((0.1, 0.2), (0, 2), (8, 15), (15, 25)), ((0.15, 0.3), (0, 3), (7, 14), (25, 40)),
	((0.25, 0.4), (1, 4), (6, 12), (35, 55)), ((0.35, 0.55), (1, 5), (5, 10), (50, 75)),
	((0.5, 0.75), (2, 6), (4, 9), (70, 100))]
CONTEST_PRIZES = [(60, 4), (40, 3), (25, 2), (10, 1)]  # coins and cards for the places; the last for everybody else


def packer_rows():
	for grade, (points, luck, waits, highest) in enumerate(PACKERS, 1):
		yield {"AiID": grade, "MinCoefficient": points[0], "MaxCoefficient": points[1], "MinRandomValue": luck[0],
			"MaxRandomValue": luck[1], "MinIntervalTime": waits[0], "MaxIntervalTime": waits[1],
			"MinHighestScore": highest[0], "MaxHighestScore": highest[1]}


def contest_rows(activity):
	for place, (coins, cards) in enumerate(CONTEST_PRIZES, 1):
		yield {"AiID": place, "Rank": [place] if place < 4 else [4, 6], "Rewards": [COIN[activity], CARD[activity]],
			"RewardsNum": [coins, cards]}


# --- names -------------------------------------------------------------------------------------------------------

# Players who never chose a name, then those who did.
UNNAMED = ["Hero_{0}", "Guest{0}"]
NAMES = """
	Amara Anouk Arlo Asel Basti Beto Bibi Birk Bram Caro Chidi Coco Dario Dilan Dodo Edda Elif Emre Enzo Esma
	Fadi Faye Fiete Finn Gigi Greta Hana Hugo Ida Ilya Imani Ines Ivo Jamal Jori Juno Kaito Keiko Kiko Klara
	Lale Lars Lenka Lio Lotte Luca Lulu Maeve Malik Mara Marit Mateo Mika Milo Mina Nael Nena Nico Nilo Noor
	Oleg Olive Oskar Otis Pablo Paco Pepa Pia Pilar Pippa Quim Rafa Raya Remy Rio Romy Rosa Rui Sana Santi
	Saskia Selma Sofie Sven Tadeo Taro Thea Tilda Timo Tove Uma Vera Vito Wanda Yara Yuki Zeno Zoe 小满 阿布 豆豆 团子
	大橘 青禾 南风 山月 阿梨 小鹿 芝麻 一二三 さくら そら もち ハル ナナ こむぎ 하늘 보리 두부 나무 콩이 달래
	NightOwl SoupFan LampLad RainyDay TinyTruck SlowSnail MrKettle TwoSocks OldMap BlueDoor LastBiscuit
	HalfAsleep""".split()
table("AiName", [{"ID": id, "AiNames": name} for id, name in enumerate(UNNAMED + NAMES, 1)])

# --- tables ------------------------------------------------------------------------------------------------------

for id in CHAPTERS + ACTIVITIES:
	own = id in ACTIVITIES
	table("StartRankScore", list(rival_rows(id)) if own else [], id)
	table("RankReward", [{"ID": row, "EndRank": list(places), "RankRewardID": list(prizes),
		"RankRewarNum": list(prizes.values())}
		for row, (places, prizes) in enumerate(PLACES.items(), 1)] if own else [], id)
	table("PackContest", list(packer_rows()) if own else [], id)
	table("PackContestRank", list(contest_rows(id)) if own else [], id)
