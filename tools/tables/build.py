#!/usr/bin/env python3
"""Writes all configuration tables and language tables as JSON, picture sets, and a source with the names of all texts:
build.py OUT [AUTHORS]

AUTHORS gets links to all of them, named as the game's load mode for authors looks for them.
"""
import importlib
import json
import pathlib
import sys

import portraits
import sheet
import task_numbers


PLACES = """// Written by tools/tables/build.py.
#include "engine/texts/language_manager.h"
namespace TessaryEngine {
static constexpr TextPlace all[]{
%s
};
constinit const std::span<const TextPlace> textPlaces(all);
}
"""


def write(path, value):
	text = value if isinstance(value, str) else json.dumps(value, ensure_ascii=False, separators=(",", ":"))
	if not path.exists() or path.read_text() != text:
		path.write_text(text)


def link(folder, names):
	folder.mkdir(parents=True, exist_ok=True)
	for old in folder.iterdir():
		old.unlink()
	for name, path in names.items():
		(folder / f"{name}.txt").symlink_to(path.resolve())


def main():
	out = pathlib.Path(sys.argv[1])
	(out / "tables").mkdir(parents=True, exist_ok=True)
	(out / "texts").mkdir(parents=True, exist_ok=True)
	(out / "pictures").mkdir(parents=True, exist_ok=True)
	(out / "code").mkdir(parents=True, exist_ok=True)
	for source in sorted(pathlib.Path(__file__).parent.glob("rows_*.py")):
		try:
			importlib.import_module(source.stem)
		except sheet.SourceError as error:
			sys.exit(str(error) if ".py: " in str(error) else f"{source.name}: {error}")
	sheet.finish()
	if sheet.missing:
		sys.exit("\n".join(f"assets/texts: no text is called {name}, which {source} wants"
			for name, source in sheet.missing.items()))
	if task_numbers.lacking:
		sys.exit("\n".join(f"{task_numbers.FILE}: [{table}] needs the line {what}: {' '.join(map(str, numbers))}"
			for (table, what), numbers in task_numbers.lacking.items()))
	for path in (out / "tables").glob("*.json"):
		if path.stem not in sheet.tables:
			path.unlink()
	for name, rows in sheet.tables.items():
		given = [{column: value for column, value in row.items() if value is not None} for row in rows]
		write(out / "tables" / f"{name}.json", given)
	for code in sheet.LANGUAGES:
		write(out / "texts" / f"{code}.txt", sheet.language_table(code))
	write(out / "code/text_places.cpp", PLACES % "\n".join(
		f'	{{"{name}", {page}, {line}}},' for name, (page, line) in sorted(sheet.places.items())))
	for name, text in portraits.sets(sheet.tables["HeroInfo"]):
		write(out / "pictures" / f"{name}.xml", text)
	if len(sys.argv) > 2:
		authors = pathlib.Path(sys.argv[2])
		link(authors / "GameDatas", {path.stem: path for path in (out / "tables").iterdir()})
		link(authors / "LanguageDatas", {path.stem.upper(): path for path in (out / "texts").iterdir()})
	print(f"{len(sheet.tables)} tables, {sum(len(lines) for lines in sheet.pages.values())} texts")


main()
