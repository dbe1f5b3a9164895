"""Writes the part of the font that the game's texts need: font.py FONT.ttc TEXTS TABLES PART.ttc

Each face keeps its place in the file, and the characters of its own languages."""
import glob
import re
import sys

from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTCollection

FACES = ["jp", "kr en fr de es pt", "cn", "tc"]

font, texts, tables, part = sys.argv[1:]


def read(pattern):
    return "".join(open(file, encoding="utf-8").read() for file in sorted(glob.glob(pattern, recursive=True)))


everywhere = {chr(code) for code in range(32, 0x250)} | set("–—‘’“”„…•‰€×−") | set(read(tables + "/*"))
lines = re.findall(r"^(\w\w) (.*)", read(texts + "/*.txt"), re.M)
faces = TTCollection(font)
faces.fonts = faces.fonts[:len(FACES)]
for face, languages in zip(faces.fonts, FACES):
    needed = everywhere.union(*(text for language, text in lines if language in languages.split()))
    subsetter = Subsetter(Options(layout_features=["kern", "locl", "ccmp", "liga", "calt", "mark", "mkmk"], hinting=False))
    subsetter.populate(text="".join(needed))
    subsetter.subset(face)
faces.save(part)
