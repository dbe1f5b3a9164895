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


def faults(tables=None):
	"""Yields one line for every fault, with its page and line."""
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
