"""Small helpers that several table sources share."""


def tidy(amount, digits=2):
	"""Rounds to so many leading digits, so that players see plain numbers."""
	step = 10 ** max(0, len(str(int(amount))) - digits)
	return round(amount / step) * step


def ladder(first, goal, goal_step, steps):
	"""Rising needs of a track of prizes: `first` opens it, `goal` is reached at step `goal_step`, then it goes on like that."""
	growth = (goal / first) ** (1 / (goal_step - 1))
	return [tidy(first * growth ** step) for step in range(steps)]


def icon_of(prize):
	"""Picture of a prize in the tracks: boxes and items have one each."""
	return f"integral_{prize}"
