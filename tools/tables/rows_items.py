"""Items of the main game. Cards, fragments and the goods of the events stand with their own areas."""
import world
from sheet import table, text

SHARED = 1  # counted once for the whole game, in whole numbers
GAS = 1010  # of the balloon: each run of an activity begins without any
EACH_ACTIVITY = -1
MINUTES = 5000  # added to an item's id: minutes of what the camp makes of it

PRODUCTS = [world.MEALS, world.GREENS, 13, 15, 17, 18, 20, 21, 22, 23, 24, 26, 27, 28, 29, 30, 31, 32, 33]
# Id, price in glints, point that it flies to when it is won.
VALUABLES = [(1001, 0, 3), (1002, 9, 2), (1003, 1, 4), (1004, 20, 4), (1008, 1, 4), (1009, 0, 2),
	(2002, 0, 2), (2003, 0, 2), (4001, 0, 2)]
# Minutes of hero experience and of research points.
MINUTES_OF = {6003: 1003, 6008: 1008}


def item(id, alias=0, **more):
	return {"ID": id, "ResourceType": alias, "Icon": f"icon_{id}", "Name": text(f"item_{alias or id}"),
		"Describe": text(f"item_{alias or id}_about")} | {"RewardPos": 5} | more


table("Item",
	[item(id, Diamond=1, IsBuildOutput=1) for id in PRODUCTS]
	+ [item(id, Diamond=price, ChapterCommon=SHARED, RewardPos=point) for id, price, point in VALUABLES]
	+ [item(GAS, ChapterCommon=SHARED, RewardPos=2, ClearItem=EACH_ACTIVITY)]
	+ [item(id + MINUTES, id) for id in PRODUCTS]
	+ [item(id, of) for id, of in MINUTES_OF.items()])
