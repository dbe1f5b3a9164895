"""Saves know tasks by the numbers of task_numbers.txt: a line that has once stood there may only get more of them."""
import shutil
import subprocess

from sheet import ROOT
from task_numbers import FILE


def faults(_):
	if not shutil.which("git"):  # as where the page is built
		return
	history = subprocess.run(["git", "log", "--format=", "--unified=0", "--patch", "--", FILE], cwd=ROOT, text=True,
		capture_output=True).stdout  # empty where the sources came without it
	now = [line + " " for line in (ROOT / FILE).read_text().splitlines()]
	for change in history.splitlines():
		line = change[1:]
		if change.startswith("+") and line[-1:].isdigit() and not any(other.startswith(line + " ") for other in now):
			yield f"{FILE}: '{line}' has changed or gone. Old saves would pay for a task twice, or never"
