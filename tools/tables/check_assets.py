"""Pictures, models and scenes that the tables name: they exist, or waiting.txt says that they are still to be made."""
import fnmatch
import pathlib
import re
import xml.etree.ElementTree as xml

import portraits
from sheet import ACTIVITIES, CHAPTERS, ROOT

WAITING = pathlib.Path(__file__).with_name("waiting.txt")

# Table, column, picture set, names in it made from the column's value.
PICTURES = """
Item Icon icon {}
Item Icon bicon b_{}
Box BoxItemIcon icon {}
Box BoxItemIcon bicon b_{}
Box BoxIcon taskicon {}
BuildChapter BuildIcon buildicon {}
BuildChapter BuildType buildtypeicon typeicon_{}
BuildWorkUpgradeChapter WorkIcon workicon {}
BuildDecoratioChapter DecoratioIcon decoratioicon {}
Task TaskIcon taskicon {}
ActivityTask TaskIcon taskicon {}
GodGunTask TaskIcon taskicon {}
HeroChallenge ChallTaskIcon taskicon {}
VidudodIdadeWarOrderTask WarOrderTaskIcon taskicon {}
GunGodIntegral IntegralIcon integralicon {}
PointsRewards IntegralIcon integralicon {}
ActivityHomepage1002 IntegralIcon integralicon {}
ActivityHomepage1003 IntegralIcon integralicon {}
ActivityShop GunGodIcon activityshopicon {}
GunGodSupply GunGodIcon godgunsShop {}
Talent Icon godgunstalent {}
GodGunsWeapons Icon GodGunWeaponIcons {}
Slot Icon godgunsicon {}
Slots Icon logisticbaseicon {}
DiaryFragmentData Icon fragment {}
Strike StrikeIcon strikeicon {}
Artifact ArtifactIcon artifact {}_g {}_l
RadarCarSkin RadarSkinIcon radericon radericon_b_{} radericon_s_{}
HeroInfo ManageIcon herocard {}
HeroInfo BigSkillID herocard skill{}
HeroInfo HeroIcon type01heroicon{} type01heroicon{}
HeroInfo HeroIcon type02heroicon{} type02heroicon{}
HeroInfo HeroIcon type03heroicon{} type03heroicon{}
ScienceItemInfoData IconID science o_{} b_{} c_{}
ScienceTypeInfoData IconID science o_{} c_{}
ActivitySkillinfo ActivitySkillIcon logisticbaseicon {}
ActivitySkillinfo LockActivitySkillIcon logisticbaseicon {}
ActivityPayBonus ActivityIcon activityui {}
DiaryData Illustration diary {}
DiaryData Icon diary {}
DiaryPageData DiaryPageIcon diary {}
Diamond DiamondIcon shop {}
buff BuffIcon activityui {}
DirectGiftPack TopBg giftPackTopBg {}
DirectGiftPack RoleImg giftPackRole {}
"""

# Table, column, name of the object or sound.
OBJECTS = """
BuildChapter ModelName {}
HeroInfo ModelName {}
HeroInfo ID wasteHero{}
ModelMonsterInfo ModelName {}
GodGunsModelMonsterInfo ModelName {}
FightEffect EffectName {}
FightEffect Sound {}
HeroNormalSkillInfo Sound {}
CheckPoint SceneName {}
ExploreCheckPoint SceneName {}
"""
PIECES = {1: "waste", 2: "wasteMonster", 3: "wasteHero", 4: "survivor_"}
SCENES = ["Loading", "JumpScene", "GameFightScene", "GodGuns"] + [f"Capter_{id}" for id in CHAPTERS + ACTIVITIES]


def values(tables, table, column):
	found = [row.get(column) for name, rows in tables.items() if re.sub(r"_\d+$", "", name) == table for row in rows]
	return {part for value in found if value for part in (value if isinstance(value, list) else [value])}


def wanted(tables):
	"""Everything that must exist, as "set/picture" or the name of an object or scene."""
	for line in PICTURES.split("\n"):
		if line:
			table, column, set, *names = line.split()
			yield from (f"{set.format(value)}/{name.format(value)}" for value in values(tables, table, column) for name in names)
	for line in OBJECTS.split("\n"):
		if line:
			table, column, name = line.split()
			yield from (name.format(value) for value in values(tables, table, column))
	for id in CHAPTERS + ACTIVITIES:
		for row in tables[f"BuildChapter_{id}"]:
			if not row.get("Specbuild"):
				yield f"fx_dengxiaoguo_{row['ModelName']}"
			if row["BuildMaxLv"] > 1:
				yield f"build_upgrade_eff_{row['ModelName']}_new"
	for id in CHAPTERS:
		yield from (f"{PIECES[piece['Type']]}{piece['Model']}" for piece in tables[f"WasteChapter_{id}"])
	yield from (tile for row in tables["GodGunsCheckPoint"] for tile in row["SceneName"])
	yield from SCENES


def ids(each):
	"""What {id} stands for in the pictures of an "each": "7 20-33", or the names of another set."""
	for word in each.get("id", "").split():
		first, _, last = word.partition("-")
		yield from (str(id).zfill(len(first)) for id in range(int(first), int(last) + 1)) if last else [word]
	if "of" in each.keys():
		yield from pictures(ROOT / f"assets/pictures/{each.get('of')}.xml")


def pictures(path):
	"""The names of all pictures in a set."""
	for entry in xml.parse(path).getroot():
		for id in ids(entry) if entry.tag == "each" else [""]:
			yield from (picture.get("name").replace("{id}", id) for picture in entry.iter("picture"))


def made(tables):
	"""Everything that is there, in lower case."""
	drawn = set(pictures(ROOT / "assets/pictures/portraits.xml"))
	yield from (f"{name}/{name}" for name, _ in portraits.sets(tables["HeroInfo"]) if name in drawn)
	for path in (ROOT / "assets").rglob("*.xml"):
		if path.parent.name == "pictures":
			yield from (f"{path.stem}/{picture}".lower() for picture in pictures(path))
		else:
			yield path.stem.lower()


def faults(tables):
	missing = {name.lower() for name in wanted(tables)} - set(made(tables))
	waiting = [line.strip() for line in WAITING.read_text().splitlines() if line.strip() and not line.startswith("#")]
	for pattern in waiting:
		found = set(fnmatch.filter(missing, pattern))
		if not found:
			yield f"{WAITING.name}: {pattern} is there now or no longer wanted, take the line out"
		missing -= found
	for name in sorted(missing):
		yield f"assets: the tables name {name}, which nobody has made"
