"""The tutorial and the stories. A guide is a list of rows: somebody speaks, or the game does what its code knows for that row.

Spoken lines and hints are texts named "guide.CHAPTER.GUIDE.ROW", stories "story.CHAPTER_PIECE.LINE". Chapter 0 is every chapter.
The game finds its own rows by number, so a line more or less before one of them breaks the guide.
"""
from typing import NamedTuple

from sheet import SourceError, after, table, tables, text


class Speaker(NamedTuple):
	id: int
	survivor: int = 0  # 1: `id` is the number of the head


class Step(NamedTuple):
	"""A row in which nobody speaks."""
	remark: str
	hint: bool = False  # a text in the bubble
	point: int = 0  # camera point to fly to, from 1


def do(remark):
	return Step(remark)


def hint(remark):
	return Step(remark, hint=True)


def view(remark, point):
	return Step(remark, point=point)


ODO, TAMSIN, PELL, IVA, WEN, PIM, QUILL, AUREL = map(Speaker, (1001, 1002, 1003, 1004, 1005, 1006, 1014, 1016))
BAKER, POSTWOMAN, FISHER, STUDENT, GRANDMOTHER, MINER, RED, BLUE = (Speaker(head, 1) for head in range(1001, 1009))

CHAIN, EVENT = 1, 2
# The first morning: the clock stands still at its end until the first meal is cooked.
MORNING = ["06:30", "10:50"]

guidance, plot = [], []


def line(speaker, key, type=0, objects=()):
	"""Adds a spoken line and returns its id. Odo stands on the left, whoever talks to him on the right."""
	plot.append({"ID": len(plot) + 1, "Type": type, "Object": list(objects), "Beizhu": key, "HeroId": speaker.id,
		"IsWork": speaker.survivor, "ConsumeId": text(key), "Avatar": 1 if speaker == ODO else 2, "IsCanStep": 1})
	return len(plot)


def guide(chapter, id, steps, next=0, time=()):
	"""Adds a guide; `next` makes it a part of the chapter's chain, others are offered when their moment comes."""
	for number, step in enumerate(steps, 1):
		key = f"guide.{chapter}.{id}.{number}"
		row = {"ID": len(guidance) + 1, "GuideChpater": chapter, "BigStep": id, "SmallStep": number, "NextGuideID": next,
			"GuideType": CHAIN if next else EVENT, "timeStr": list(time)}
		if isinstance(step, Speaker):
			row |= {"GuidePlot": line(step, key)}
		else:
			row |= {"beizhu": step.remark, "Tips": text(key) if step.hint else [], "CameraMove": step.point,
				"MoveTime": 1.2 if step.point else 0}
		guidance.append(row)


def chain(chapter, guides, time=()):
	"""Adds the chapter's chain, from guide 1 on."""
	for id, steps in enumerate(guides, 1):
		guide(chapter, id, steps, next=id + 1, time=time if id < 10 else ())


def story(chapter, piece, *speakers):
	for number, speaker in enumerate(speakers, 1):
		line(speaker, f"story.{chapter}_{piece}.{number}", chapter, [piece])


chain(1, [
	[do("over the bridge"), ODO, ODO, ODO, ODO, do("the bridge falls"), ODO, ODO, do("into the camp")],
	[ODO, hint("open the Lampwagon"), hint("low flame")],
	[do("survivors run in"), BAKER, ODO, POSTWOMAN, FISHER, ODO],
	[STUDENT, ODO, ODO, hint("site of the woodshed"), hint("build it")],
	[do("wait until it stands"), hint("open it"), hint("work level 5"), hint("two workers")],
	[do("flight over the ruins"), BAKER, ODO],
	[do("flight to the kitchen's site"), hint("open it"), hint("build it")],
	[do("wait until it stands"), hint("open it"), hint("add the cook"), hint("greens and meals")],
	[do("wait for the cook"), do("wait for a meal each"), BAKER],
	[do("the clock runs"), FISHER, BAKER, FISHER],
	[ODO, hint("site of the farm"), hint("build it")],
	[do("wait until it stands"), hint("open it"), hint("add a worker")],
	[do("toast")],
	[do("tasks open"), hint("first task")],
], MORNING)
guide(1, 1001, [POSTWOMAN, ODO, ODO, ODO, hint("full flame")], time=["18:30", "23:50"])
guide(1, 1002, [ODO, ODO, STUDENT, ODO, hint("people"), ODO, ODO, hint("how they are"), ODO])
guide(1, 1003, [ODO, STUDENT, ODO, hint("clock"), ODO], time=["20:00", "23:50"])
guide(1, 1004, [BAKER, ODO, ODO, hint("full flame off")], time=["06:00", "11:00"])
guide(1, 1005, [hint("raise the bunkhouse"), ODO, ODO])
guide(1, 1006, [do("a call from the haze"), do("Odo hears it"), POSTWOMAN, ODO, ODO, hint("open the Lampwagon"), hint("upgrade"),
	hint("confirm")])
guide(1, 1007, [view("the fight on the hill", 1), MINER, ODO, do("the woodcutter fights"), ODO])
guide(1, 1013, [POSTWOMAN, POSTWOMAN, ODO, TAMSIN, ODO, hint("tasks"), hint("next chapter")])
guide(1, 1014, [STUDENT, ODO, ODO, do("the ruins open"), hint("water tower"), ODO])
guide(1, 1015, [do("the twins call"), RED, BLUE, ODO])
guide(1, 1019, [ODO, do("the twins walk in"), RED, BLUE])
guide(1, 1020, [TAMSIN, FISHER, TAMSIN, TAMSIN])
story(1, 40, GRANDMOTHER, ODO, GRANDMOTHER)
story(1, 10073, RED, ODO)
story(1, 73, BLUE, ODO, RED)
story(1, 96, MINER, ODO)
story(1, 10110, ODO, TAMSIN, TAMSIN)
story(1, 109, TAMSIN, ODO, TAMSIN, ODO)

table("BeginnerGuidance", guidance)
table("Plot", plot)
