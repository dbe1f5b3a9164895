"""What lies around the camps, by chapter: areas in the order in which they open, and where everything stands.

A chapter's scene says where: assets/scenes/sites_CHAPTER.xml and pieces_CHAPTER.xml. Chapters that are not drawn yet get a
plain grid; `python3 tools/tables/wasteland.py CHAPTER` prints its ground points. The tables send the camera there.

An area is a list of rings; clearing any piece of a ring opens the next one. A piece is a word "what[=id]":
r ruin, m2001 monster, h1003 hero, s1005 survivor. Pieces without an id get the numbers that are free, in order.
"""
import pathlib
import sys
import xml.etree.ElementTree
from dataclasses import dataclass
from functools import cache
from math import hypot

import camp

AREAS = {
	1: ["r r / r=3 r=4 / r", "s1005=40 r / r r / r r", "r r / m2001=73 / s1007=74 s1008=75 / r r / s1006=96 r",
		"r r / m2004=109 m2005=110 / h1002=111 s1003=112 s1002=113 / r r r"],
	2: ["r r / r r / r", "h1003 r / r r / h1005 r", "r r / m2002 r / r r",
		"r r / m2001 / r r", "r r / m2005 / r r r", "r r / m2006 / r"],
	3: ["r r r / m2002=5 / h1004=4 r", "r r / r r / r", "r r / m2004 r / r r",
		"r r / m2005 / r r", "r r / m2001 / r r r", "r r / m2006 / r"],
	4: ["r r / r r / r", "r r / m2001 / h1014 r", "r r / r m2002 / r r",
		"r r / m2005 / h1016", "r r / m2004 / r r r", "r r / m2006 / r"],
	5: ["r r / r r / r", "r r / m2004 / r r", "r r / m2002 r / r r",
		"r r / m2005 / r r", "r r / m2005 / r r r", "r r / m2006 / r r"],
}
SCENES = pathlib.Path(__file__).parents[2] / "assets/scenes"
KINDS = {"r": 1, "m": 2, "h": 3, "s": 4}
RUINS = [4, 3, 1, 2, 6, 7, 10, 9, 5]
# Pieces that are cleared in one fight.
TOGETHER = {(1, 110): 109}
# Where the areas lie, seen from the lamp; the road in comes from -z.
SIDES = [(1, 0), (0, 1), (-1, 0), (0.7, 0.7), (-0.7, 0.7), (0.7, -0.7)]


@dataclass
class Piece:
	id: int
	kind: int
	model: int
	area: int
	ring: int
	fight: int = 0
	at: tuple = (0, 0)


@cache
def pieces(chapter):
	"""The pieces of a chapter by id."""
	words = [(word, area, ring, place, len(row.split())) for area, rings in enumerate(AREAS[chapter])
		for ring, row in enumerate(rings.split("/"), 1) for place, word in enumerate(row.split())]
	taken = {int(word.split("=")[1]) for word, *_ in words if "=" in word}
	free = (id for id in range(1, 40) if id not in taken)
	found, fights, ruins = {}, 0, 0
	for word, area, ring, place, width in words:
		what, _, id = word.partition("=")
		piece = Piece(int(id) if id else next(free), KINDS[what[0]], int(what[1:] or 0), area, ring)
		if piece.kind == 1:
			piece.model = RUINS[ruins % len(RUINS)]
			ruins += 1
		if piece.kind == 2:
			fights += (chapter, piece.id) not in TOGETHER
			piece.fight = chapter * 100 + fights
		piece.at = drawn(chapter, "pieces").get(piece.id) or _place(chapter, area, ring, place, width)
		found[piece.id] = piece
	return found


@cache
def drawn(chapter, what):
	"""Ground points of the "sites" or "pieces" of a chapter's scene by id; none before it is drawn."""
	path = SCENES / f"{what}_{chapter}.xml"
	marks = xml.etree.ElementTree.parse(path).getroot().findall("object") if path.exists() else []
	return {int(mark.get("name")): tuple(map(float, mark.get("at").split()[::2])) for mark in marks}


def _place(chapter, area, ring, place, width):
	x, z = SIDES[area]
	length = hypot(x, z)
	x, z = x / length, z / length
	out = max(hypot(*site_at(chapter, id)) for id in camp.sites(chapter)) + 4 + 7 * ring
	side = (place - (width - 1) / 2) * 7
	return round(x * out - z * side, 1), round(z * out + x * side, 1)


@cache
def _grid():
	"""Building ground, ten units a site, from the lamp outwards. The road stays free; the camp is tall, like phones."""
	cells = [(x * 10, z * 10) for x in range(-4, 5) for z in range(-4, 5) if not (x == 0 and z < 0)]
	return sorted(cells, key=lambda cell: (hypot((cell[0] + cell[1]) * 1.4, cell[1] - cell[0]), cell))


def site_at(chapter, id):
	"""Ground point of a building."""
	return drawn(chapter, "sites").get(id) or _grid()[id - 1]


def camera(at, pitch=45, height=40):
	"""Where the camera stands to see a ground point in the middle."""
	back = {45: 0.707, 42: 0.785}[pitch] * height
	return [round(at[0] + back, 2), height, round(at[1] - back, 2)]


def close_up(at):
	"""Where the camera shows a building above its panel, which covers the lower two thirds."""
	return camera((at[0] + 5, at[1] - 5), 42)


if __name__ == "__main__":
	chapter = int(sys.argv[1])
	for id, site in sorted(camp.sites(chapter).items()):
		print(f"building {id} (type {site.type}): {site_at(chapter, id)}")
	for piece in pieces(chapter).values():
		print(f"piece {piece.id} (area {piece.area}): {piece.at}")
