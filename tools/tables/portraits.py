"""Picture sets of one portrait each, since the game loads each hero's picture of each kind as a set of its own."""

# Kind of portrait and its size: small, on cards, large. assets/pictures/portraits.xml draws them.
KINDS = {"type01heroicon": 140, "type02heroicon": 260, "type03heroicon": 420}


def sets(heroes):
	"""The name and the text of each set, for the rows of HeroInfo."""
	for kind, size in KINDS.items():
		for name in sorted({f"{kind}{hero['HeroIcon']}" for hero in heroes}):
			yield name, f'<pictures size="{size}"><picture name="{name}" like="portraits {name}"/></pictures>\n'
