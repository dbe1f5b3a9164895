"""What people say, and how a strike is talked down."""
from sheet import table, text

# Line keys of page 105 for each situation.
TALKS = {1: ("idle", 4), 2: ("work", 4), 3: ("ill", 3), 4: ("queue", 3), 5: ("after", 3)}

# Share of the strikers who give in, most of them at once, minutes of the main product, level of the hero who talks.
OFFERS = [(1, 10, 2, 0, 1), (1, 15, 3, 0, 10), (1, 20, 5, 1, 20), (2, 25, 5, 5, 1), (2, 30, 6, 8, 10), (2, 40, 8, 12, 20),
	(3, 40, 8, 15, 1), (3, 50, 12, 25, 15), (3, 70, 20, 40, 30)]
ICONS = {1: "talk", 2: "gift", 3: "party"}

table("Talk", [{"ID": id, "SurvivorStatus": id, "TalkContent": [text(f"say_{name}_{n}")[1] for n in range(1, count + 1)]}
	for id, (name, count) in TALKS.items()])
table("Strike", [{"ID": id, "AdviseType": slot, "AdviseName": text(f"strike_{id}"), "HeroSay": text(f"strike_{id}_hero"),
	"SurvivorsSay": text(f"strike_{id}_people"), "ReduceStrikesNum": share, "MaxReduceStrikesNum": most, "Consume": minutes,
	"NeedHeroLv": level, "StrikeIcon": f"strike_{ICONS[slot]}"} for id, (slot, share, most, minutes, level) in enumerate(OFFERS, 1)])
