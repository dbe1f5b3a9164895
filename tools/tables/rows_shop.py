"""The shop: boxes, crates, glints, cards, and the gift packs that turn up along the way."""
import sheet
from rows_diaries import DIARIES
from rows_heroes import HEROES, card
from sheet import table, text

GLINTS, WHISTLES, COURAGE, BADGES, INSIGHT = 1001, 1002, 1003, 1004, 1008
COURAGE_MINUTES, INSIGHT_MINUTES = 6003, 6008
HALF_HOUR, TWO_HOURS, FIVE_HOURS = 3121, 3122, 3123
TICKETS, SEASON_MARKS = 9001, 9002
NEIGHBOURS, PEDLAR, CAPTAIN, HERO_CARD, RARE_CARD = 100001, 100002, 100003, 100027, 100028

# --- boxes -------------------------------------------------------------------------------------------------------

COMMON, GIVEN_HEROES, IN_CHOICE = 1, 2, 4
FREE, PRICED, BIG, CARDS, DIARY = 1, 2, 3, 4, 5
FREE_HOURS = 4


def box(id, name, use, kind, items, price=0, picture=None, **more):
	picture = picture or f"icon_{id}"
	return dict(ID=id, UseType=use, BoxType=kind, BoxItemIcon=picture, BoxIcon=picture, BoxName=text(name),
		BoxDiamond=price, BoxReward=list(items), BoxRewardNum=list(items.values()), **more)


def draws(*entries, rare_after_ten=None):
	"""Random heroes: (quality, how many); `rare_after_ten` is the quality of the one rare find in twenty free boxes."""
	entries = [(quality, 1, count) for quality, count in entries]
	if rare_after_ten:
		entries.append((rare_after_ten, 0, 1))
	return dict(BoxHeroReward=[entry[0] for entry in entries], BoxHeroType=[entry[1] for entry in entries],
		BoxHeroNum=[entry[2] for entry in entries])


def thanks(chapter, hero, copies, items):
	"""The last box of a chapter's task bar, with cards of one hero."""
	return box(100010 + chapter, "box.thanks", GIVEN_HEROES, PRICED, items, picture="icon_100010",
		BoxHeroReward=[0], BoxHeroType=[copies], BoxHeroNum=[hero])


def scrap_box(diary, stars, price, fragments):
	"""A diary box; fragments: (stars, how many), 0 for any."""
	return box(diary * 100 + stars, f"box.diary.{stars}", diary, DIARY, {}, price, f"diary_{stars}",
		BoxAdCd=FREE_HOURS, BoxDiaryType=[stars for stars, _ in fragments], BoxDiaryNum=[count for _, count in fragments])


table("Box", [
	box(NEIGHBOURS, "box.100001", COMMON, FREE, {COURAGE_MINUTES: 20, BADGES: 3}, BoxAdCd=FREE_HOURS,
		BoxAdsCd=FREE_HOURS,
		**draws((3, 1), rare_after_ten=4)),
	box(PEDLAR, "box.100002", COMMON, PRICED, {COURAGE_MINUTES: 45, BADGES: 8}, 100, **draws((3, 1), (4, 1))),
	box(CAPTAIN, "box.100003", COMMON, BIG, {COURAGE_MINUTES: 120, BADGES: 20, WHISTLES: 5}, 280,
		**draws((3, 2), (4, 2))),
	box(HERO_CARD, "box.100027", COMMON, CARDS, {}, **draws((3, 1))),
	box(RARE_CARD, "box.100028", COMMON, CARDS, {}, **draws((4, 1))),
	thanks(1, 1001, 2, {GLINTS: 60, WHISTLES: 5}),
	thanks(2, 1002, 3, {GLINTS: 100, WHISTLES: 10, BADGES: 40}),
	thanks(3, 1003, 5, {GLINTS: 150, WHISTLES: 15, BADGES: 80}),
	thanks(4, 1004, 5, {GLINTS: 200, WHISTLES: 20, BADGES: 120}),
	thanks(5, 1016, 5, {GLINTS: 300, WHISTLES: 30, BADGES: 200}),
	box(100021, "box.choice", IN_CHOICE, PRICED, {}, picture="icon_100021", **draws((3, 5))),
	box(100022, "box.choice", IN_CHOICE, PRICED, {}, picture="icon_100021", **draws((3, 3), (4, 1))),
	box(100023, "box.choice", IN_CHOICE, PRICED, {}, picture="icon_100021", **draws((4, 2))),
] + [
	scrap_box(diary, stars, price, fragments) for diary in DIARIES for stars, price, fragments in (
		(1, 0, [(0, 2)]), (2, 90, [(0, 3), (2, 1)]), (3, 240, [(0, 6), (2, 2), (3, 1)]))])

# --- items that the shop hands out -------------------------------------------------------------------------------

CARD_PRICES = {3: 50, 4: 120}


def item(id, name, about, **more):
	return dict(ID=id, Icon=f"icon_{id}", Name=text(name), Describe=text(about), ChapterCommon=1, RewardPos=5, **more)


CRATES = {HALF_HOUR: (30, 40), TWO_HOURS: (120, 140), FIVE_HOURS: (300, 300)}  # minutes, price in glints

sheet.add("Item", [
	item(card(id), f"hero.{id}", "card.text", Diamond=CARD_PRICES[quality]) for id, _, _, quality, _, _, _ in HEROES])
sheet.add("Item", [
	item(id, f"crate.{number}", "crate.text", Diamond=price)
	for number, (id, (_, price)) in enumerate(CRATES.items(), 1)])
sheet.add("Item", [item(TICKETS, "ticket", "ticket.text", Diamond=10),
	item(SEASON_MARKS, "seasonmark", "seasonmark.text")])

table("SupplyCrate", [
	dict(ID=400000 + number, SupplyTime=minutes, ItemId=id)
	for number, (id, (minutes, _)) in enumerate(CRATES.items(), 1)])

# --- glints and cards --------------------------------------------------------------------------------------------

# The first purchase doubles a pack; later ones add the last number.
GLINT_PACKS = [(80, 0.99, 0), (500, 4.99, 30), (1100, 9.99, 110), (2200, 19.99, 330), (6000, 49.99, 1200),
	(12500, 99.99, 3100)]
table("Diamond", [
	dict(ID=500000 + number, DiamondNum=glints, FirstExtra=glints, ExtraDiamond=extra, DiamondPrice=price,
		DiamondIcon=f"glints_{number}")
	for number, (glints, price, extra) in enumerate(GLINT_PACKS, 1)])


def medal(number, days, prices, **more):
	return dict(ID=300000 + number, MedalName=text(f"medal.{number}"), MedalDes=text(f"medal.{number}.text"),
		MedalTime=days, MedalPrice=prices, MedalType=number, **more)


table("Medal", [
	medal(1, [30], [4.99], MedalDiamond=300, MedalDiamondDaily=60),
	medal(2, [7, 30], [2.99, 7.99], IsFreeAd=1),
	medal(3, [30], [9.99], ExtraOfflineBenefits=2, BuildingQueue=2, FightSpeed=4)])

# --- gift packs --------------------------------------------------------------------------------------------------

PLAIN, EVENT, HERO = 1, 2, 5  # looks of the card
CHAPTER_PACK, ONCE, TILL_HERO_COMES = dict(IsChapter=1), dict(Lifetime=1), dict(Lifetime=2)
HONOUR_MINUTES, SKILL_CARDS, HOUR_OF_ANYTHING = 8006, 7007, 7036
HEART_MINUTES, ANY_SKILL_CARD, EFFICIENCY, DRAWINGS = 8017, 7034, 7018, 7019
BRASS, RANGE_TOKENS = 7001, 7002


def pack(id, below, items, hours=24, look=PLAIN, off=60, times=1, order=1, event=0, name=None, **more):
	return dict(ID=id, Name=text(name or f"gift.{id}"), Name2=text(below), ItemId=list(items),
		ItemNum=list(items.values()),
		Time=hours, Reduced=off, RestrictCount=times, Type=look, ActivityId=event, Title=f"title_{look}",
		TopBg=f"gift_{look}", RoleImg=f"role_{id}", RewardBg=f"rewards_{look}", TimeBg=f"time_{look}",
		Order=order, **more)


def hero_pack(id, hero, **more):
	"""A hero who asks to join, with enough cards for the first stars."""
	items = {card(hero): 5, BADGES: 60, COURAGE_MINUTES: 240}
	return pack(id, "gift.joins", items, 48, HERO, 70, order=5, name=f"hero.{hero}", HeroId=hero, **more)


def event_pack(id, event, items, **more):
	return pack(id, "gift.event", items, 24, EVENT, event=event, **more)


table("DirectGiftPack", [
	pack(1001, "gift.camp", {GLINTS: 200, WHISTLES: 10, HALF_HOUR: 2}, order=2, **ONCE),
	pack(1002, "gift.event", {TICKETS: 30, GLINTS: 100}, times=3, look=EVENT, DayOpen=1),
	pack(1003, "gift.camp", {TWO_HOURS: 2, WHISTLES: 10, GLINTS: 200}),
	event_pack(1004, 1001, {RANGE_TOKENS: 60, GLINTS: 150, COURAGE_MINUTES: 120}, times=3),
	pack(1005, "gift.heroes", {HERO_CARD: 5, COURAGE_MINUTES: 240}),
	pack(1006, "gift.heroes", {BADGES: 100, HERO_CARD: 3}),
	pack(1007, "gift.heroes", {COURAGE_MINUTES: 360, BADGES: 60, HERO_CARD: 3}, order=3, DayOpen=1),
	hero_pack(1008, 1007, **TILL_HERO_COMES),
	hero_pack(1009, 1014, **TILL_HERO_COMES),
	hero_pack(1010, 1012, **TILL_HERO_COMES),
	pack(1011, "gift.camp", {FIVE_HOURS: 1, TWO_HOURS: 1, WHISTLES: 20}, 12, off=75),
	hero_pack(1012, 1016, **TILL_HERO_COMES),
	pack(1013, "gift.camp", {GLINTS: 400, WHISTLES: 15}, DayOpen=1),
	hero_pack(1014, 1011, **TILL_HERO_COMES),
	pack(1015, "gift.heroes", {RARE_CARD: 3, BADGES: 80}),
	pack(1016, "gift.camp", {INSIGHT_MINUTES: 240, GLINTS: 150}, DayOpen=1),
	pack(1017, "gift.camp", {WHISTLES: 20, TWO_HOURS: 1, GLINTS: 150}, order=2, **CHAPTER_PACK),
	pack(1018, "gift.heroes", {PEDLAR: 2, CAPTAIN: 1, BADGES: 40}, order=3, **CHAPTER_PACK),
	event_pack(2001, 1002, {HOUR_OF_ANYTHING: 3, GLINTS: 100}),
	event_pack(2002, 1002, {HONOUR_MINUTES: 180, GLINTS: 100}, DayOpen=1),
	event_pack(2003, 1002, {SKILL_CARDS: 30, GLINTS: 100}, times=2, DayOpen=1),
	event_pack(2004, 1002, {HOUR_OF_ANYTHING: 5, SKILL_CARDS: 10}),
	event_pack(2005, 1003, {HOUR_OF_ANYTHING: 3, GLINTS: 100}),
	event_pack(2006, 1003, {HEART_MINUTES: 180, GLINTS: 100}, DayOpen=1),
	event_pack(2007, 1003, {ANY_SKILL_CARD: 20, HOUR_OF_ANYTHING: 2}),
	event_pack(2008, 1003, {DRAWINGS: 20, GLINTS: 150}),
	event_pack(2009, 1003, {EFFICIENCY: 20, HOUR_OF_ANYTHING: 2}),
	event_pack(2010, 1003, {HOUR_OF_ANYTHING: 5, ANY_SKILL_CARD: 10}),
])


def limited(id, price, items):
	return dict(ID=id, QuotaNum=1, GiftName=text(f"limited.{id}"), GiftPrice=price, GiftReward=list(items),
		GiftRewardNum=list(items.values()))


table("LimitedGift", [
	limited(200001, 1.99, {GLINTS: 150, WHISTLES: 10, BADGES: 20}),
	limited(200002, 4.99, {BADGES: 120, COURAGE: 5000}),
	limited(200003, 4.99, {WHISTLES: 40, TWO_HOURS: 1})])

# A chain of gifts, one after the other; every other one is free.
CHAIN_DAYS, CHAIN_PAUSE = 3, 4
CHAIN = [{GLINTS: 30}, {GLINTS: 200, WHISTLES: 5}, {HALF_HOUR: 1}, {BADGES: 60, HERO_CARD: 2}, {COURAGE_MINUTES: 60},
	{TWO_HOURS: 1, GLINTS: 150}, {WHISTLES: 5}, {CAPTAIN: 1, BADGES: 40}, {HERO_CARD: 1}, {RARE_CARD: 2, GLINTS: 300}]
table("AccumulateGiftPack", [dict(ID=1001, Time=24 * CHAIN_DAYS, Discount=70, IntervalTime=CHAIN_PAUSE)])


def chained(id, items, paid, price=0.99):
	return dict(ID=id, Rewards=list(items), RewardNums=list(items.values()), Freeornot=paid, Price=price * paid)


table("AstralAccumulateReward", [
	chained(1001 + step, items, step % 2) for step, items in enumerate(CHAIN)])
table("EncounterGiftReward", [
	chained(1001, {card(1004): 5, BADGES: 60}, 1),
	chained(1002, {COURAGE_MINUTES: 360, GLINTS: 200}, 0)])

# Three packs to choose from, or all of them at once.
table("MultipleChoice", [
	dict(ID=1001, Time=72, Reduced=65, Price=9.99, Price1001=4.99, Price1002=4.99, Price1003=4.99, IntervalTime=4)])
for number, items in enumerate((
		{GLINTS: 300, WHISTLES: 20, 100021: 1},
		{TWO_HOURS: 1, HALF_HOUR: 3, 100022: 1},
		{BADGES: 100, COURAGE_MINUTES: 240, 100023: 1}), 1):
	table(f"MultipleChoiceReward{1000 + number}", [dict(ID=1001, itemId=list(items), Num=list(items.values()))])

# Coins of a side mode that must have been spent, and what the bank gives back.
table("PiggyBank", [
	dict(ID=1001, CollectNum=200, Restitution=80, Price=1.99, Discount=60),
	dict(ID=1002, CollectNum=500, Restitution=220, Price=4.99, Discount=65),
	dict(ID=1003, CollectNum=1200, Restitution=600, Price=9.99, Discount=70)])
