"""Small helpers for the tracks of prizes in activities."""


def plain(amount):
	"""Rounds to two leading digits."""
	return round(float(f"{amount:.2g}"))


def ladder(first, goal, goal_step, steps):
	"""Rising needs of a track: `first` opens it, `goal` is reached at step `goal_step`, then it goes on like that."""
	growth = (goal / first) ** (1 / (goal_step - 1))
	return [plain(first * growth ** step) for step in range(steps)]


def paced(first, days, steps, beyond):
	"""Needs of a track of which a steady player takes two thirds, at an even pace.

	`days`: what such a player has each evening; `beyond`: growth of the other steps.
	"""
	scores, steady = [first, *days], steps * 2 // 3
	needs = []
	for step in range(steady):
		day = len(days) * (step / (steady - 1)) ** 1.2
		before = min(int(day), len(days) - 1)
		needs.append(scores[before] * (scores[before + 1] / scores[before]) ** (day - before))
	return [plain(need) for need in needs + [0.95 * days[-1] * beyond ** step for step in range(1, steps - steady + 1)]]


def icon_of(prize):
	"""Picture of a prize in the tracks: boxes and items have one each."""
	return f"integral_{prize}"
