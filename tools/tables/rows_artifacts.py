"""Treasures that a building can own; each opens its last workplace. The id is the building's type."""
import camp
import world
from sheet import CHAPTERS, table, text

OUTPUT, THRIFT, WALKING, MEALS = 1, 2, 4, 5
# Effect and its size for buildings that differ from the rule: processors save input, the others make more.
SPECIAL = {world.KITCHEN: (MEALS, 5), world.TOWER: (WALKING, 10)}


def artifact(type):
	kind, size = SPECIAL.get(type, (THRIFT if type in world.INPUTS else OUTPUT, 20))
	return {"ID": type, "ArtifactName": text(f"artifact_{type}"), "ArtifactDes": text(f"artifact_{type}_about"),
		"ArtifactIcon": f"artifact_{type}", "ArtifactFunc": kind, "Output": size,
		"ArtiWork": int(type != world.TOWER)}


owners = {site.type for chapter in CHAPTERS for site in camp.sites(chapter).values() if camp.has_artifact(chapter, site)}
table("Artifact", [artifact(type) for type in sorted(owners)])
