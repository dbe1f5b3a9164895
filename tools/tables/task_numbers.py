"""The numbers by which saves know tasks. task_numbers.txt gives them, so that tasks may change their places in a list."""
import re
from functools import cache

from sheet import ROOT, SourceError

FILE = "tools/tables/task_numbers.txt"
lacking = {}  # what the file does not know yet: (table, what) -> the numbers that it should have


@cache
def _read():
	"""table -> what its tasks ask for -> the number of the first one that does, of the second one ..."""
	tables, lines = {}, {}
	for place, line in enumerate((ROOT / FILE).read_text().splitlines(), 1):
		if match := re.fullmatch(r"\[(\w+)\]", line):
			lines = tables.setdefault(match[1], {})
		elif match := re.fullmatch(r"([a-z0-9 ]+): ([0-9 ]+)", line):
			if match[1] in lines:
				raise SourceError(f"{FILE}:{place}: {match[1]} is there twice")
			lines[match[1]] = [int(number) for number in match[2].split()]
		elif line and not line.startswith("#"):
			raise SourceError(f"{FILE}:{place}: expected what a task asks for, a colon, and numbers")
	for table, lines in tables.items():
		numbers = sorted(sum(lines.values(), []))
		for before, number in zip([0] + numbers, numbers):
			if number == before:
				raise SourceError(f"{FILE}: {table} has number {number} twice")
			if number != before + 1 and number % 100 != 1:
				raise SourceError(f"{FILE}: {table} lacks number {number - 1}. Numbers stay when their tasks go")
	return tables


_given = {}  # (table, what) -> how many tasks there have been


def task_number(table, what):
	"""The number of a table's next task that asks for this, whatever its target."""
	if table not in _read():
		raise SourceError(f"{FILE}: begin [{table}] with the number of its first task")
	place = _given[table, what] = _given.get((table, what), -1) + 1
	numbers = _read()[table].setdefault(what, [])
	if place == len(numbers):
		numbers.append(1 + max(sum(_read()[table].values(), [])))
		lacking[table, what] = numbers
	return numbers[place]
