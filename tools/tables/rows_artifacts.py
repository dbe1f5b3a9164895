"""Treasures that a building can own; each opens its last workplace. The id is the building's type."""
import world
from sheet import table, text

OUTPUT, THRIFT, WALKING, MEALS = 1, 2, 4, 5
# Effect and its size for buildings that differ from the rule: processors save input, the others make more.
SPECIAL = {world.KITCHEN: (MEALS, 5), world.TOWER: (WALKING, 10)}

# The sickbay has none: its steps heal everybody, and nothing could be added.
OWNERS = [type for type in range(3, 24) if type not in (5, world.FARM, world.SICKBAY)]


def artifact(type):
	kind, size = SPECIAL.get(type, (THRIFT if type in world.INPUTS else OUTPUT, 20))
	return {"ID": type, "ArtifactName": text(f"artifact_{type}"), "ArtifactDes": text(f"artifact_{type}_about"),
		"ArtifactIcon": f"artifact_{type}", "ArtifactFunc": kind, "Output": size,
		"ArtiWork": int(type != world.TOWER)}


table("Artifact", [artifact(type) for type in OWNERS])
