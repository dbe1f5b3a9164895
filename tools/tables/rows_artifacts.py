"""Treasures that a building can own; each opens its last workplace. The id is the building's type."""
import world
from sheet import table, text

OUTPUT, THRIFT, HEALING, WALKING, MEALS = 1, 2, 3, 4, 5
# Effect and its size for buildings that differ from the rule: processors save input, the others make more.
SPECIAL = {world.KITCHEN: (MEALS, 5), world.SICKBAY: (HEALING, 10), world.TOWER: (WALKING, 10)}

table("Artifact", [{"ID": type, "ArtifactName": text(f"artifact_{type}"), "ArtifactDes": text(f"artifact_{type}_about"),
	"ArtifactIcon": f"artifact_{type}", "ArtifactFunc": kind, "Output": size, "ArtiWork": int(type not in (world.SICKBAY, world.TOWER))}
	for type in range(3, 24) if type not in (world.FARM, 5)
	for kind, size in [SPECIAL.get(type, (THRIFT, 20) if type in world.INPUTS else (OUTPUT, 20))]])
