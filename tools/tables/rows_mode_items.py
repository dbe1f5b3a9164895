"""Items of the side modes: their currencies, cards and goods."""
from rows_items import MINUTES, SHARED, item
from sheet import add

RANGE, YARD, TOYS = 1001, 1002, 1003
GOODS = {YARD: range(101, 108), TOYS: range(201, 210)}
# Counted by the game, gone when the activity ends.
OWN = {RANGE: [7001, 7002, 7003], YARD: [7004, 7005, 7006, 7007],
	TOYS: [7015, 7016, 7017, 7018, 7019, *range(7020, 7025), 7034]}
# Ten and sixty minutes of any building, in every chapter.
ANYTHING = [7035, 7036]
# Minutes of what an activity pays.
PAY_MINUTES = {8001: 7001, 8003: 7003, 8005: 7005, 8006: 7006, 8015: 7015, 8016: 7016, 8017: 7017}
TOY_COIN = 7015  # the Wishing Wheel makes it, like any other building its goods
COINS_OF_THE_RANGE = 8002  # the slot machine's word for range tokens


def owner(id):
	return next((activity for activity, items in OWN.items() if id in items), 0)


for activity, goods in GOODS.items():
	add("Item", [item(id, Diamond=1, IsBuildOutput=1, ClearItem=activity) for id in goods])
	add("Item", [item(id + MINUTES, id) for id in goods])
for activity, items in OWN.items():
	add("Item", [item(id, ChapterCommon=SHARED, RewardPos=4, ClearItem=activity)
		| ({"Diamond": 1, "IsBuildOutput": 1} if id == TOY_COIN else {}) for id in items])
add("Item", [item(id, ChapterCommon=SHARED) for id in ANYTHING])
add("Item", [item(id, of, ClearItem=owner(of)) for id, of in PAY_MINUTES.items()])
add("Item", [item(COINS_OF_THE_RANGE, 7002, ClearItem=RANGE) | {"ResourceType": 0, "ChapterCommon": SHARED}])
