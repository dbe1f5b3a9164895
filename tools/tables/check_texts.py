"""Checks the texts: every language has every line with the same arguments, and short labels stay short.

`check.py` asks it with the rest; alone it needs no built tables: `python3 tools/tables/check_texts.py`.
"""
import re
import sys
import unicodedata

import sheet

LABEL = 16  # an English text up to this wide stands on a button or a tab
SPARE = 12  # what a translation may add to a label, in half widths, when twice the English is less


def width(text):
	"""Half widths: a Latin letter is 1, a Chinese character or a Hangul block 2."""
	plain = re.sub(r"<[^>]*>", "", text)
	return sum(2 if unicodedata.east_asian_width(sign) in "WF" else 1 for sign in plain)


def arguments(text):
	return sorted(re.findall(r"\{[^}]*\}", text))


PAIR = re.compile(r".*(Name|Name2|Des|Desc|Describe|Tips|Title|Say|Instructions|Introduction)")


def text_columns(entry):
	"""Columns that name a text by page and line."""
	refs = entry.get("refs", {})
	parallel = {column for group in refs.get("parallel", []) for column in group}
	return [column["name"] for column in entry["columns"] if column["type"] == "int[]" and column["name"] not in parallel
		and (PAIR.fullmatch(column["name"]) or (entry["name"], column["name"]) == ("Plot", "ConsumeId"))]


def lost_texts(tables):
	"""Every text that a table names is there."""
	for name, rows in tables.items():
		entry = sheet.schema[re.sub(r"_\d+$", "", name)]
		columns = text_columns(entry)
		for row in rows:
			for column in columns:
				pair = row.get(column)
				if pair and (len(pair) != 2 or pair[1] not in sheet.pages.get(pair[0], {})):
					yield f"{name} row {row[entry['key']]}: {column} names text {pair}, which no page has"


def faults(tables=None):
	"""Yields one line for every fault, with its page and line."""
	yield from lost_texts(tables or {})
	for page, lines in sorted(sheet.pages.items()):
		for number, entry in sorted(lines.items()):
			place = f"texts page {page} line {number}"
			missing = [code for code in sheet.LANGUAGES if not entry.get(code)]
			if missing:
				yield f"{place}: no text in {', '.join(missing)}"
				continue
			english = entry["en"]
			for code, text in entry.items():
				if arguments(text) != arguments(english):
					yield f"{place}: {code} has the arguments {arguments(text)}, en {arguments(english)}"
				if text.count("<") != english.count("<"):
					yield f"{place}: {code} has other marks than en"
				limit = max(2 * width(english), width(english) + SPARE)
				if width(english) <= LABEL and width(text) > limit and page <= 130:
					yield f"{place}: {code} \"{text}\" is much longer than \"{english}\""


if __name__ == "__main__":
	found = list(faults())
	print("\n".join(found) or "texts: no faults")
	sys.exit(bool(found))
