#!/usr/bin/env python3
"""Checks the built tables: check.py BUILT [--build], where BUILT is the folder that build.py wrote.

With --build it leaves out what may be unfinished while somebody writes: other languages, and pictures. The build stops
at everything else, so that the game never meets it.

What holds for every table stands here. Rules of one area stand in the modules check_AREA.py: their function `faults`
takes all tables by name and yields a line for each fault, with its table, row and rule.
"""
import importlib
import json
import pathlib
import sys

import sheet

EMPTY_ALLOWED = {"WarOrder", "GodGunsMonsterMonsterBuff", "SlotLogisticsBase",
	"ActivityDiamond", "ActivityMedal"}
UNFINISHED = {"check_texts", "check_assets"}
WHOLE = {"int": 2**31, "long": 2**63}


def built(folder):
	"""All tables by name, "Task_3" for one that each chapter has."""
	return {path.stem: json.loads(path.read_text()) for path in (pathlib.Path(folder) / "tables").glob("*.json")}


def ids_of(entry):
	return [*sheet.CHAPTERS, *sheet.ACTIVITIES] if entry["perId"] else [None]


def named(entry, id):
	return entry["name"] if id is None else f"{entry['name']}_{id}"


def presence(tables):
	"""Every table is there, and has rows unless it may stay empty."""
	for entry in sheet.schema.values():
		for id in ids_of(entry):
			name = named(entry, id)
			if name not in tables:
				yield f"{name}: there is no such table"
			elif not tables[name] and not entry["perId"] and entry["name"] not in EMPTY_ALLOWED:
				yield f"{name}: has no rows"


def fits(value, type):
	if type.endswith("[]"):
		return isinstance(value, list) and all(fits(part, type[:-2]) for part in value)
	if type in WHOLE:
		return isinstance(value, int) and not isinstance(value, bool) and -WHOLE[type] <= value < WHOLE[type]
	return isinstance(value, str if type == "string" else (int, float))


def shape(entry, name, rows):
	"""Keys are unique, values have their column's type, lists that are read together are equally long."""
	keys, types = set(), {column["name"]: column["type"] for column in entry["columns"]}
	for row in rows:
		place = f"{name} row {row.get(entry['key'])}"
		if row.get(entry["key"]) in keys:
			yield f"{place}: is there twice"
		keys.add(row.get(entry["key"]))
		for column, value in row.items():
			if value is not None and not fits(value, types[column]):
				yield f"{place}: {column} is {value!r}, not {types[column]}"
		for group in entry.get("refs", {}).get("parallel", []):
			lengths = {column: len(row.get(column) or []) for column in group}
			if len(set(lengths.values())) > 1:
				yield f"{place}: lists of different length: {lengths}"


class References:
	"""Finds the rows that columns name."""

	def __init__(self, tables):
		self.keys = {}
		for entry in sheet.schema.values():
			for id in ids_of(entry):
				rows = tables.get(named(entry, id), [])
				self.keys[entry["name"], id] = {row.get(entry["key"]) for row in rows}

	def found(self, target, key, id):
		if not sheet.schema[target]["perId"]:
			return key in self.keys[target, None]
		if id is not None:
			return key in self.keys[target, id]
		return any(key in keys for (name, _), keys in self.keys.items() if name == target)

	def faults(self, entry, name, id, rows):
		"""Each id in a column that has no row, and the fault; 0 and less name none."""
		for column, targets in entry.get("refs", {}).items():
			if column == "parallel":
				continue
			targets = [targets] if isinstance(targets, str) else targets
			for row in rows:
				value = row.get(column) or []
				for key in value if isinstance(value, list) else [value]:
					for part in map(int, key.split("|")) if isinstance(key, str) else [key]:
						allowed = targets
						if set(targets) == {"Item", "Box"}:
							allowed = ["Box"] if part > 100000 else ["Item"]
						if part > 0 and not any(self.found(target, part, id) for target in allowed):
							place = f"{name} row {row.get(entry['key'])}"
							yield part, f"{place}: {column} names {part}, which {' and '.join(allowed)} lacks"


# The last prize of the seven days is a look of the Lampwagon, though its column holds items otherwise.
def is_look(fault, tables):
	last = tables["SevenDayInfo"][-1]["SevenInfoID"]
	return fault.startswith(f"SevenDayInfo row {last}: ProgressRewardItem")


def general(tables):
	yield from presence(tables)
	references, missing = References(tables), {}
	for entry in sheet.schema.values():
		for id in ids_of(entry):
			name = named(entry, id)
			rows = tables.get(name, [])
			yield from shape(entry, name, rows)
			for part, fault in references.faults(entry, name, id, rows):
				if not is_look(fault, tables):
					missing.setdefault(part, []).append(fault)
	for fault, *others in missing.values():
		yield fault + (f", as do {len(others)} more" if others else "")


def main():
	tables = built(sys.argv[1])
	found = list(general(tables))
	rules = sorted(pathlib.Path(__file__).parent.glob("check_*.py"))
	for path in rules if not found else []:  # they rely on rows that others name
		if "--build" in sys.argv and path.stem in UNFINISHED:
			continue
		found += importlib.import_module(path.stem).faults(tables)
	print("\n".join(found) or "tables: no faults")
	sys.exit(bool(found))


if __name__ == "__main__":
	main()
