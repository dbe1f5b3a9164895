"""Writes the parts of the font that the game's texts need: font.py FONT.ttc TEXTS TABLES FOLDER

Each face becomes a file of its own, with the characters of its languages."""
import glob
import os
import re
import sys

from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTCollection

FACES = ["jp", "kr en fr de es pt", "cn", "tc"]

font, texts, tables, folder = sys.argv[1:]


def read(pattern):
	return "".join(open(file, encoding="utf-8").read() for file in sorted(glob.glob(pattern, recursive=True)))


everywhere = {chr(code) for code in range(32, 0x250)} | set("–—‘’“”„…•‰€×−") | set(read(tables + "/*"))
lines = re.findall(r"^(\w\w) (.*)", read(texts + "/*.txt"), re.M)
os.makedirs(folder, exist_ok=True)
# With the time of the whole font: what has the same characters is the same file, which no update brings again.
for number, (face, languages) in enumerate(zip(TTCollection(font, recalcTimestamp=False).fonts, FACES)):
	needed = everywhere.union(*(text for language, text in lines if language in languages.split()))
	subsetter = Subsetter(Options(layout_features=["kern", "locl", "ccmp", "liga", "calt", "mark", "mkmk"], hinting=False))
	subsetter.populate(text="".join(needed))
	subsetter.subset(face)
	face.save(f"{folder}/{number}.otf")
