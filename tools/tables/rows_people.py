"""What people say, and how a strike is talked down."""
from sheet import table, text

# Where people talk to themselves; eight lines of page 105 for each.
TALKS = {1: "idle", 2: "work", 3: "ill", 4: "queue", 5: "full"}

# Kind of offer, share of the strikers who give in, most of them at once, minutes of the main product that it costs,
# level of the hero who talks.
OFFERS = [
	(1, 10, 2, 0, 1), (1, 15, 3, 0, 10), (1, 20, 5, 1, 20),
	(2, 25, 5, 5, 1), (2, 30, 6, 8, 10), (2, 40, 8, 12, 20),
	(3, 40, 8, 15, 1), (3, 50, 12, 25, 15), (3, 70, 20, 40, 30),
]
ICONS = {1: "talk", 2: "gift", 3: "party"}

table("Talk", [{"ID": id, "SurvivorStatus": id, "TalkContent": [text(f"talk.{name}.{n}")[1] for n in range(1, 9)]}
	for id, name in TALKS.items()])
table("Strike", [
	{"ID": id, "AdviseType": kind, "StrikeIcon": f"strike_{ICONS[kind]}", "AdviseName": text(f"strike_{id}"),
		"HeroSay": text(f"strike_{id}_hero"), "SurvivorsSay": text(f"strike_{id}_people"),
		"ReduceStrikesNum": share, "MaxReduceStrikesNum": most, "Consume": minutes, "NeedHeroLv": level}
	for id, (kind, share, most, minutes, level) in enumerate(OFFERS, 1)])
