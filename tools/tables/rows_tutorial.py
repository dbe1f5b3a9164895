"""The tutorial and the stories.

A guide is a list of rows: somebody speaks, or the game does what its code knows for that row. It finds its own rows by
number, so a line more or less before one of them breaks the guide; check_tutorial.py tells.
Spoken lines and hints are texts named "guide.CHAPTER.GUIDE.ROW", chapter 0 being every chapter, and stories
"story.CHAPTER_PIECE.LINE".
"""
from typing import NamedTuple

from sheet import CHAPTERS, SourceError, after, table, tables, text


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
FISHER, POSTWOMAN, BAKER, STUDENT, GRANDMOTHER, MINER, RED, BLUE = (Speaker(head, 1) for head in range(1001, 1009))

CHAIN, EVENT = 1, 2
STRIKE = 1001  # stands where a story has its chapter
HERO = 3  # kind of a piece of the wasteland
# The first morning: the clock stands still at its end until the first meal is cooked.
MORNING = ["06:30", "10:50"]

guidance, plot = [], []


def line(speaker, key, type=0, objects=()):
	"""Adds a spoken line and returns its id. Odo, or who settles a strike, stands on the left, others on the right."""
	left = speaker == ODO or type == STRIKE and not speaker.survivor
	plot.append({"ID": len(plot) + 1, "Type": type, "Object": list(objects), "Beizhu": key, "HeroId": speaker.id,
		"IsWork": speaker.survivor, "ConsumeId": text(key), "Avatar": 1 if left else 2, "IsCanStep": 1})
	return len(plot)


def guide(chapter, id, steps, next=0, time=(), lamp=0, about=0):
	"""Adds a guide; `next` makes it a part of the chapter's chain, others are offered when their moment comes.

	`lamp` is the level from which the Lampwagon's light opens land with it, or on the way to such a guide.
	`about` is a piece of the wasteland: once it is cleared, nobody speaks of it any more."""
	for number, step in enumerate(steps, 1):
		key = f"guide.{chapter}.{id}.{number}"
		row = {"ID": len(guidance) + 1, "GuideChpater": chapter, "BigStep": id, "SmallStep": number,
			"NextGuideID": next, "GuideType": CHAIN if next else EVENT, "timeStr": list(time),
			"CarLevel": lamp, "WasteId": about}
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
guide(1, 1001, [POSTWOMAN, ODO, ODO, ODO, hint("full flame")], time=["19:00", "23:50"])
guide(1, 1002, [ODO, ODO, STUDENT, ODO, hint("people"), ODO, ODO, hint("how they are"), ODO])
guide(1, 1003, [ODO, STUDENT, ODO, hint("clock"), ODO, ODO, hint("work at night")], time=["22:00", "23:50"])
guide(1, 1004, [BAKER, ODO, ODO, hint("full flame off")], time=["06:00", "11:00"])
guide(1, 1005, [hint("raise the bunkhouse"), ODO, ODO], lamp=1)
guide(1, 1006, [do("a call from the haze"), do("Odo hears it"), POSTWOMAN, ODO, ODO, hint("open the Lampwagon"),
	hint("upgrade"), hint("confirm")], lamp=1)
guide(1, 1007, [view("the fight on the hill", 1), MINER, ODO, do("the woodcutter fights"), ODO], about=109)
guide(1, 1013, [POSTWOMAN, POSTWOMAN, ODO, TAMSIN, ODO, hint("tasks"), hint("next chapter")])
guide(1, 1014, [STUDENT, ODO, ODO, do("the ruins open"), hint("water tower"), ODO], lamp=2)
guide(1, 1015, [do("the twins call"), RED, BLUE, ODO], lamp=3, about=73)
guide(1, 1019, [ODO, do("the twins walk in"), RED, BLUE])
guide(1, 1020, [TAMSIN, FISHER, TAMSIN, TAMSIN])
story(1, 40, GRANDMOTHER, ODO, GRANDMOTHER)
story(1, 10073, RED, ODO)
story(1, 73, BLUE, ODO, RED)
story(1, 96, MINER, ODO)
story(1, 10110, ODO, TAMSIN, TAMSIN)
story(1, 109, TAMSIN, ODO, TAMSIN, ODO)

chain(2, [[
	do("into the quarry"), ODO, TAMSIN, ODO, TAMSIN, do("everybody meets"), MINER, ODO, MINER, TAMSIN, MINER, ODO, MINER,
	hint("people"), hint("how they are"), hint("who they are"), hint("to the Lampwagon"), hint("low flame"),
]])
guide(2, 1008, [PELL, ODO, PELL, hint("open the oil press"), hint("place of the hero"), do("Pell's card"),
	hint("level 5")])
guide(2, 1009, [MINER, ODO, hint("map"), do("stages"), do("stage 1"), hint("quick line-up"), do("fight"),
	hint("big skill"), do("back"), ODO, PELL, do("heroes open")])
guide(2, 1010, [WEN, WEN, WEN])
guide(2, 1011, [do("more light"), MINER, ODO, TAMSIN, ODO], lamp=2, about=6)
guide(2, 1012, [do("more light"), ODO, TAMSIN, ODO], lamp=4)
guide(2, 1026, [do("an empty building"), ODO, hint("people"), ODO, hint("add a worker")])
guide(2, 1029, [WEN, ODO, WEN, hint("site of the sickbay"), hint("build it")])
story(2, 998, POSTWOMAN)
story(2, 999, WEN, PELL, TAMSIN, ODO, ODO)

chain(3, [[do("into the harbour"), PELL, ODO, FISHER, ODO, FISHER, ODO, PELL]])
guide(3, 1017, [do("the keeper on the mole"), PELL, ODO, IVA, do("she runs"), IVA, ODO], lamp=2, about=5)
story(3, 5, IVA, ODO)
story(3, 998, FISHER)
story(3, 999, IVA, FISHER, IVA, PELL, ODO)

chain(4, [[do("up to the plateau"), TAMSIN, ODO, STUDENT, TAMSIN, ODO, ODO]])
guide(4, 1021, [do("more light"), ODO, STUDENT], lamp=2)
guide(4, 1022, [do("more light"), TAMSIN, ODO], lamp=5, about=20)
guide(4, 1027, [STUDENT, ODO, STUDENT, hint("first research")])
story(4, 998, QUILL)
story(4, 999, QUILL, ODO, QUILL, AUREL, TAMSIN, ODO)

chain(5, [[do("into the city"), ODO, BAKER, ODO, POSTWOMAN, ODO, ODO, do("two more run in"), FISHER, ODO]])
guide(5, 1023, [do("more light"), ODO, BAKER], lamp=2)
guide(5, 1024, [do("more light"), ODO, STUDENT, ODO], lamp=5)
story(5, 999, ODO, AUREL, TAMSIN, AUREL, ODO, PIM, ODO, TAMSIN, ODO)

# The side modes have heroes of their own, so survivors do the talking there, and in what can come anywhere.
guide(0, 1016, [do("the empty place"), GRANDMOTHER, GRANDMOTHER])
guide(0, 1018, [POSTWOMAN, POSTWOMAN])
guide(0, 1025, [ODO, ODO])
guide(0, 1028, [do("the cloud comes"), ODO])
guide(0, 9001, [POSTWOMAN, ODO, POSTWOMAN, hint("entrance")])

chain(1002, [
	[POSTWOMAN, do("the sorters run in"), POSTWOMAN, FISHER, POSTWOMAN, BAKER, POSTWOMAN, hint("letters"),
		hint("add a worker")],
	[BAKER, POSTWOMAN, FISHER, hint("kitchen"), hint("add a worker")],
	[do("close the panel"), STUDENT, POSTWOMAN],
	[POSTWOMAN, STUDENT, POSTWOMAN, STUDENT, hint("depot"), hint("first truck")],
	[view("the yard", 1), do("after the truck"), POSTWOMAN],
	[FISHER, POSTWOMAN, BAKER, POSTWOMAN, hint("Lucky Drum"), hint("spin"), do("close it")],
])
chain(1003, [
	[GRANDMOTHER, do("the players run in"), RED, GRANDMOTHER, BLUE, GRANDMOTHER, hint("tops"), hint("add a worker")],
	[BLUE, RED, GRANDMOTHER, hint("kitchen"), hint("add a worker")],
	[do("close the panel"), RED],
	[GRANDMOTHER, BLUE, hint("farm"), hint("add a worker")],
	[view("the wheel", 1), do("nothing drives here"), GRANDMOTHER, hint("Wishing Wheel"), hint("spin"), do("close it")],
])

# A strike opens with one of six cries and the keeper's answer.
line(FISHER, "strike.1", STRIKE, [text(f"strike.{cry}")[1] for cry in range(1, 7)])
line(IVA, "strike.answer", STRIKE, [1])

# What a hero and Odo say when they meet in the ruins.
MEETINGS = {
	1003: [PELL, ODO, PELL],
	1004: [IVA, ODO, IVA, ODO, IVA],
	1005: [WEN, ODO, WEN, ODO],
	1014: [QUILL, ODO, QUILL, ODO],
	1016: [AUREL, ODO, AUREL, TAMSIN, AUREL],
}


@after
def meetings():
	"""Tells the meetings at the places where the chapters put their heroes."""
	for chapter in CHAPTERS[1:]:
		for piece in tables[f"WasteChapter_{chapter}"]:
			if piece["Type"] != HERO:
				continue
			if piece["Model"] not in MEETINGS:
				raise SourceError(f"nobody wrote what hero {piece['Model']} says when found in chapter {chapter}")
			for number, speaker in enumerate(MEETINGS[piece["Model"]], 1):
				line(speaker, f"rescue.{piece['Model']}.{number}", chapter, [piece["ID"]])
	table("Plot", plot)


table("BeginnerGuidance", guidance)
