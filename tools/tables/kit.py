"""Small helpers for the tracks of prizes in activities."""


def plain(amount):
	"""Rounds to two leading digits."""
	return round(float(f"{amount:.2g}"))


def ladder(first, goal, goal_step, steps):
	"""Rising needs of a track: `first` opens it, `goal` is reached at step `goal_step`, then it goes on like that."""
	growth = (goal / first) ** (1 / (goal_step - 1))
	return [plain(first * growth ** step) for step in range(steps)]


def icon_of(prize):
	"""Picture of a prize in the tracks: boxes and items have one each."""
	return f"integral_{prize}"
