"""What can be cleared around the camps, and what it pays."""
import camp
import wasteland
import world
from sheet import CHAPTERS, table

GLINTS, COURAGE, CARDS = 1001, 1003, 2000
# Rewards by hand: (chapter, piece) -> item, amount. The first ruins hold what the water tower needs.
PAYS = {(1, 1): (13, 40), (1, 2): (15, 40), (1, 3): (22, 20), (1, 4): (21, 15), (1, 5): (GLINTS, 30)}


def reward(chapter, piece, number):
	"""Minutes of a product that the camp makes by then; every fifth ruin pays glints or courage."""
	if piece.kind == 2 or piece.kind == 4 or (piece.kind == 3 and chapter == 1):
		return {}
	if piece.kind == 3:
		return {"RewardID": [piece.model + CARDS], "RewardNum": [1]}
	item, amount = PAYS.get((chapter, piece.id), (0, 0))
	if not item and number % 5 == 0:
		item, amount = (GLINTS, 20 + 10 * chapter) if number % 10 else (COURAGE, 300 * chapter)
	if not item:
		made = [site.item for site in camp.sites(chapter).values() if site.produces and site.lamp <= max(1, piece.area)]
		least, most = world.RUIN_MINUTES
		item, amount = made[number % len(made)] + 5000, least + (most - least) * number // 25
	return {"RewardID": [item], "RewardNum": [amount]}


def side(piece):
	"""The side that the hero comes from: towards the camp."""
	x, z = piece.at
	if abs(x) > abs(z):
		return 4 if x > 0 else 6
	return 2 if z > 0 else 8


def rows(chapter):
	ruins = 0
	for piece in wasteland.pieces(chapter).values():
		ruins += piece.kind == 1
		row = {"ID": piece.id, "Type": piece.kind, "Model": piece.model} | reward(chapter, piece, ruins)
		yield row | {"Direction": piece.area + 1, "Layer": piece.ring, "Area": piece.area, "unlockNum": piece.area,
			"UnLock": [f"{piece.area + 1}|{piece.ring - 1}"] if piece.ring > 1 else [], "CheckID": piece.fight,
			"PosArr": wasteland.camera(piece.at), "CamSize": 10, "Lookto": side(piece)}


for chapter in CHAPTERS:
	table("WasteChapter", sorted(rows(chapter), key=lambda row: row["Type"] != 4 if chapter == 1 else 0), chapter)
