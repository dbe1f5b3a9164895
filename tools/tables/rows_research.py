"""Research: five fields with three subjects each, paid in insight and, at every fifth level, in glints."""
from sheet import table, text

LEVELS = 20
# Insight for the first level-up, and how much dearer and longer each further one is.
PRICE, MINUTES, GROWTH = 60, 5, 1.25
# Every fifth level-up is a breakthrough, paid in glints.
BREAK_EVERY, BREAK_GLINTS = 5, 30
# Insight that opens the first, second and third subject of a field; each field is dearer by the factor.
OPENING, FIELD_FACTOR = (50, 150, 300), 1.5
# Levels that the field before must have altogether.
FIELD_NEEDS = {1: 0, 2: 6, 3: 10, 4: 14, 5: 18}

# What one level adds to a subject's effect.
SUBJECTS = {101: 5, 102: 2, 103: 1, 201: 2, 202: 5, 203: 1.5, 301: 5, 302: 2, 303: 5, 401: 3, 402: 3, 403: 6, 501: 3,
	502: 3, 503: 3}


def subject(id):
	field, place = id // 100, id % 100
	return dict(ID=id, Name=text(f"research.{id}"), Des=text(f"research.{id}.text"), ScienceTypeID=field,
		IconID=str(id),
		UnlockScience=round(OPENING[place - 1] * FIELD_FACTOR ** (field - 1)), MaxLv=LEVELS)


def level(id, number):
	row = dict(ID=id * 1000 + number, Value=round(SUBJECTS[id] * number, 1))
	if number == LEVELS:
		return row
	row["UpTime"] = round(60 * MINUTES * GROWTH ** (number - 1))
	if number % BREAK_EVERY == 0:
		return row | dict(UpCum=BREAK_GLINTS * number // BREAK_EVERY, IsBreakThrough=1)
	return row | dict(UpCum=round(PRICE * GROWTH ** (number - 1)))


table("ScienceTypeInfoData", [
	dict(ID=field, Name=text(f"field.{field}"), UnlockID=field - 1, UnlockLevel=needed, IconID=f"field_{field}")
	for field, needed in FIELD_NEEDS.items()])
table("ScienceItemInfoData", [subject(id) for id in SUBJECTS])
table("ScienceItemLevelData", [level(id, number) for id in SUBJECTS for number in range(1, LEVELS + 1)])
