"""What every table source uses: rows for the tables, and texts by key.

A source is a module in this folder named rows_GROUP.py (rows_buildings.py, rows_heroes.py ...).
It calls `table` once for each text it writes, and `add` for its rows in a table that others own (Item, FightEffect ...).
`build.py` runs all of them and writes the JSON.
"""
import itertools
import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
LANGUAGES = ["cn", "en", "fr", "de", "jp", "kr", "es", "pt", "tc"]
CHAPTERS = [1, 2, 3, 4, 5]
ACTIVITIES = [1002, 1003]

schema = {entry["name"]: entry for entry in json.loads((ROOT / "tools/tables/schema.json").read_text())}
tables = {}  # "Task_3" -> rows
_added = {}  # the same, for rows that wait for their table
_last = []  # functions marked with `after`


class SourceError(Exception):
	"""A fault in a source file, told with its place."""


def table(name, rows, id=None):
	"""Adds the text of a table: rows are dicts, a column left out is 0 or null. `id`: chapter or activity."""
	asset = _asset(name, id)
	if asset in tables:
		raise SourceError(f"{asset}: written twice")
	tables[asset] = _checked(name, asset, rows)


def add(name, rows, id=None):
	"""Adds rows to a table that another source owns; they follow the owner's rows."""
	asset = _asset(name, id)
	_added.setdefault(asset, []).extend(_checked(name, asset, rows))


def after(function):
	"""Marks a function that needs the tables of other sources: it runs once all of them are there."""
	_last.append(function)
	return function


def finish():
	"""Runs what waited for all sources, and joins the rows of `add` to their tables."""
	while _last:
		_last.pop(0)()
	for asset, rows in _added.items():
		tables[asset] = tables.get(asset, []) + rows
	_added.clear()


def _asset(name, id):
	if schema[name]["perId"] != (id is not None):
		raise SourceError(f"{name}: has {'one text for each id' if schema[name]['perId'] else 'one text for all ids'}")
	return name if id is None else f"{name}_{id}"


def _checked(name, asset, rows):
	columns = [column["name"] for column in schema[name]["columns"]]
	for row in rows:
		for column in row:
			if column not in columns:
				raise SourceError(f"{asset} row {row.get(columns[0])}: no column {column}")
	return [{column: row[column] for column in columns if column in row} for row in rows]


def big(value):
	"""Splits an amount into the mantissa and the power of ten that the tables hold, four digits exact."""
	zeros = 0
	while value >= 100000:
		value /= 10
		zeros += 1
	return round(value), zeros


def _read_texts():
	"""Reads assets/texts/NNN_file.txt, as the README there tells: its pages by number, and the places of all names."""
	pages, places, unnumbered = {}, {}, []
	for path in sorted((ROOT / "assets/texts").glob("*.txt")):
		page, _, file = path.stem.partition("_")
		page = int(page)
		lines, entry = pages.setdefault(page, {}), None
		for number, line in enumerate(path.read_text().splitlines(), 1):
			place = f"{path.relative_to(ROOT)}:{number}"
			if not line.strip() or line.startswith("#"):
				continue
			if line.startswith("["):
				match = re.fullmatch(r"\[(?:(\d+) )?([A-Za-z]\S*)\]", line.strip())
				if not match:
					raise SourceError(f"{place}: expected [name], or [number name]")
				own, name, entry = match[1], f"{file}.{match[2]}", {}
				if name in places:
					raise SourceError(f"{place}: text {name} is there twice")
				places[name] = [page, int(own)] if own else None
				if not own:
					unnumbered.append((name, page, entry))
				elif int(own) in lines:
					raise SourceError(f"{place}: line {own} is there twice")
				else:
					lines[int(own)] = entry
				continue
			code, _, text = line.strip().partition(" ")
			if entry is None or code not in LANGUAGES or code in entry:
				raise SourceError(f"{place}: expected a language code that the entry does not have yet")
			entry[code] = text.replace("\\n", "\n").replace("\\s", " ")
	for name, page, entry in unnumbered:
		free = next(line for line in itertools.count(1) if line not in pages[page])
		pages[page][free] = entry
		places[name] = [page, free]
	return pages, places


pages, places = _read_texts()
missing = {}  # names that no text has -> the source that asks for them
_short = {}  # the names without their files
for _name in places:
	_short.setdefault(_name.split(".", 1)[1], []).append(_name)


def text(name):
	"""The page and line of a text, as the tables hold them. Its file may be left out where no other has that name."""
	found = [name] if name in places else _short.get(name, [])
	if len(found) > 1:
		raise SourceError(f"{name} may be {' or '.join(found)}")
	if not found:
		missing.setdefault(name, pathlib.Path(sys._getframe(1).f_code.co_filename).name)
		return [1, 1]
	return list(places[found[0]])


def language_table(code):
	"""All pages of one language as a list of lists; numbers that no text has are empty."""
	return [[pages.get(page, {}).get(line, {}).get(code, "") for line in range(1, max(pages.get(page, {0: 0})) + 1)]
		for page in range(1, max(pages) + 1)]
