"""What the scrolls of the limited challenges buy, chapter by chapter."""
from rows_heroes import card
from sheet import ACTIVITIES, CHAPTERS, table

GLINTS, WHISTLE, STAR_BADGE, COURAGE_MINUTES, SCROLL = 1001, 1002, 1004, 6003, 4001
# Whose cards a chapter offers.
HEROES = {1: 1002, 2: 1007, 3: 1004, 4: 1014, 5: 1016}
# Prize (the hero's card where there is none), amount, scrolls, how often.
OFFERS = [(None, 1, 40, 3), (GLINTS, 20, 15, 5), (STAR_BADGE, 5, 12, 6), (COURAGE_MINUTES, 60, 10, 6),
	(WHISTLE, 2, 8, 8)]

for chapter in CHAPTERS:
	table("ExchangeStore", [
		{"ID": id, "ExchangeRewardId": prize or card(HEROES[chapter]), "ExchangeNum": amount,
			"ExchangeConsumeItem": SCROLL, "ExchangeConsumeNum": scrolls, "ExchangeTime": times}
		for id, (prize, amount, scrolls, times) in enumerate(OFFERS, 1)], chapter)
for activity in ACTIVITIES:
	table("ExchangeStore", [], activity)
