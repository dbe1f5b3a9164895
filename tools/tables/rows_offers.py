"""Boxes that appear on the map, and what a player gets for watching a film. The rows serve activities too."""
from sheet import ACTIVITIES, CHAPTERS, table, text

HOUR = 3600


def found(id, waits, stays, name, weights, amounts, bonus):
	"""A box on the map: seconds until it comes (without films: half), how long it stays, and its variants."""
	title, about = text(f"find_{name}"), text(f"find_{name}_about")
	return {"ID": id, "ChestType": id, "ChestCD": waits, "ChestNoAdsCD": waits // 2, "EffTime": stays,
		"ChestWeight": weights, "Title1": title[0], "Title2": [title[1]] * len(weights),
		"Des1": about[0], "Des2": [about[1]] * len(weights),
		"BoxAdsNum": amounts, "BoxNoAdsNum": [amount * bonus for amount in amounts]}


# Minutes of goods that a box holds, and that a film brings of what is missing. In the first two camps everything costs so
# little that more would leave nothing to save for.
GOODS, MISSING = {1: (2, 4, 8), 2: (4, 8, 16)}, {1: 4, 2: 8}


def boxes(id):
	return [
		found(1, 240, 60, "goods", [60, 30, 10], GOODS.get(id, (10, 20, 40)), 1.5),
		found(2, 300, 60, "notes", [1], [20], 1.5),
		found(3, 600, 60, "surprise", [60, 40], [30, 15], 2)]


def offers(id):
	"""Kind, seconds shown, seconds until the next one, minutes or factor, the same for owners of the card without films."""
	missing = MISSING.get(id, 20)
	return [(1, 60, 600, 30, 45), (2, 60, 600, 10, 15), (3, 60, 420, missing, 1.5 * missing), (4, 60, 900, 60, 90),
		(5, 60, 600, 2, 2.5)]


def offer_about(id, kind):
	"""Heroes grow on courage only in the camps."""
	return text("offer_3_about" if kind == 4 and id in ACTIVITIES else f"offer_{kind}_about")


# Production after one film, two films ... The panel names one number for everybody, so the card without ads brings no other.
GROWING = [1.2, 1.3, 1.4, 1.5, 1.6, 1.8]
MORE_EACH_FILM = {"ID": 1, "Duration": HOUR // 2, "CumulativeTime": 6 * HOUR, "IncWorkEff": GROWING,
	"NoAddIncWorkEff": GROWING, "ShowEff": GROWING}

for id in CHAPTERS + ACTIVITIES:
	table("MaterialBox", boxes(id), id)
	table("AdResident", [MORE_EACH_FILM], id)
	table("IntervalAds", [
		{"ID": kind, "BtnShowTime": shown, "IntervalCd": wait, "IntervalNoAdsCd": wait // 2, "EffectTime": 300,
			"ObtainNum": gain, "ObtainNoAdsNum": more, "Title": text(f"offer_{kind}"), "Des": offer_about(id, kind)}
		for kind, shown, wait, gain, more in offers(id)], id)
