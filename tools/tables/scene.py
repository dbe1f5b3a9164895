"""Reads scenes and models as the game does, as far as places go: named objects below each other, with what they use."""
import re
import xml.etree.ElementTree as xml
from dataclasses import dataclass, field
from functools import cache

from sheet import ROOT


@dataclass
class Place:
	name: str
	at: tuple = (0, 0, 0)  # in the world, as long as nothing around it is turned
	children: list = field(default_factory=list)

	def child(self, path):
		"""The object at "build/2", or an empty one."""
		name, _, rest = path.partition("/")
		found = next((child for child in self.children if child.name == name), Place("nothing"))
		return found.child(rest) if rest else found

	def below(self, name):
		"""The first object of that name further down, or an empty one."""
		return next((place for place in self.all() if place.name == name and place is not self), Place("nothing"))

	def all(self):
		yield self
		for child in self.children:
			yield from child.all()

	def __len__(self):
		return len(self.children)


@cache
def _files():
	return {path.stem: path for path in (ROOT / "assets").rglob("*.xml")}


@cache
def read(name):
	"""The tree of a scene or model, or None before it is made."""
	if name not in _files():
		return None
	root = Place(name)
	_read(xml.parse(_files()[name]).getroot(), root, (0, 0, 0))
	return root


def component(name, kind):
	"""What a model's file says of one of its components: {"reach": "1.9"}."""
	part = xml.parse(_files()[name]).getroot().find(kind) if name in _files() else None
	return {} if part is None else part.attrib


def _numbers(node, name):
	return tuple(map(float, node.get(name, "0 0 0").split()))


def _add(a, b, times=1):
	return tuple(x + y * times for x, y in zip(a, b))


def _filled(node, row):
	"""A copy of an element with the attributes of a row in place of {name} and {name:other}."""
	copy = xml.Element(node.tag, {name: re.sub(r"{(\w+):?([^}]*)}", lambda found: row.get(found[1], found[2]), value)
		for name, value in node.items()})
	copy.extend(_filled(child, row) for child in node)
	return copy


def _read(node, parent, origin):
	for child in node:
		at = _add(origin, _numbers(child, "at")) if child.tag in ("object", "use", "repeat") else origin
		if child.tag == "repeat":
			for turn in range(int(child.get("count", 1))):
				_read(child, parent, _add(at, _numbers(child, "step"), turn))
		elif child.tag == "each":
			for row in xml.parse(_files()[child.get("of")]).getroot():
				if child.get("if", "name") in row.keys():
					_read(_filled(child, row), parent, origin)
		elif child.tag in ("object", "use"):
			inside = parent
			if child.get("name"):
				inside = Place(child.get("name"), at)
				parent.children.append(inside)
			if child.get("model") in _files():
				_read(xml.parse(_files()[child.get("model")]).getroot(), inside, at)
			_read(child, inside, at)
