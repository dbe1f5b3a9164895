"""Diaries: pages of scraps that come out of diary boxes, and what the doubles buy."""
import sheet
from sheet import table, text

DIARIES = {1001: 30, 1002: 30, 1003: 30}  # diary -> days that it runs; the last one stays
PAGES, SCRAPS = 5, 6
# Rarity of a page's six scraps; how often a rarity is drawn, and the stamps that a double is worth.
STARS = [1, 1, 1, 2, 2, 3]
WEIGHTS = {1: 60, 2: 25, 3: 8}
STAMPS = {1: 2, 2: 5, 3: 12}
FIRST_SCRAP = 10001  # item of the first scrap of all; the others follow in order

GLINTS, BADGES, WHISTLES = 1001, 1004, 1002
ITEM, BOX, WILD_CARD = 1, 2, 3
# What pages pay, first to last, and the box for two thirds of a diary.
PAGE_REWARDS = [(GLINTS, ITEM, 60), (100002, BOX, 1), (BADGES, ITEM, 60), (100003, BOX, 1), (100028, BOX, 1)]
MILESTONE = (20, 100003, 2)
# The diary's shop: price in stamps, what one exchange gives, how often in each diary (0 for ever).
OFFERS = [(40, 0, WILD_CARD, 3), (25, 100002, BOX, 5), (60, 100003, BOX, 3), (45, 100027, BOX, 3),
	(120, 100028, BOX, 1),
	(15, 3121, ITEM, 0)]


def wild_card(diary):
	return 2100 + diary


def stamp(diary):
	return 2110 + diary


def scraps():
	"""(scrap, its item, its stars) of all diaries in order."""
	item = FIRST_SCRAP
	for diary in DIARIES:
		for page in range(1, PAGES + 1):
			for number, stars in enumerate(STARS, 1):
				yield diary * 10000 + page * 100 + number, item, stars
				item += 1


def page(diary, number):
	reward, kind, amount = PAGE_REWARDS[number - 1]
	id = diary * 100 + number
	return dict(ID=id, DiaryPageIcon=f"page_{id}", FragmentCount=SCRAPS, RewardId=reward, RewardType=kind,
		RewardNum=amount, Instructions=text(f"page.{id}"))


def item(id, name, about, **more):
	return dict(ID=id, Icon=f"icon_{id}", Name=text(name), Describe=text(about), ChapterCommon=1, RewardPos=5, **more)


table("DiaryData", [
	dict(ID=diary, DiaryExchangeItem=stamp(diary), Name=text(f"diary.{diary}"), PageCount=PAGES,
		FragmentCount1=MILESTONE[0], FragmentBox1=MILESTONE[1], RewardNum1=MILESTONE[2], Illustration=f"diary_{diary}",
		Icon=f"book_{diary}", WildCard=wild_card(diary))
	for diary in DIARIES])
table("DiaryOpen", [
	dict(ID=diary, DiaryContinueTime=days, NextDiaryOpen=diary + 1 if diary + 1 in DIARIES else -1)
	for diary, days in DIARIES.items()])
table("DiaryPageData", [page(diary, number) for diary in DIARIES for number in range(1, PAGES + 1)])
table("DiaryFragmentData", [
	dict(ID=id, Icon=f"scrap_{id}", Star=stars, Weight=WEIGHTS[stars], ItemId=item) for id, item, stars in scraps()])
table("DiaryExchange", [
	dict(ID=number, Scoring=price, RewardId=reward, RewardType=kind, ExchangeCount=times)
	for number, (price, reward, kind, times) in enumerate(OFFERS, 1)])

sheet.add("Item", [item(wild_card(diary), f"wildcard.{diary}", "wildcard.text", Diamond=200) for diary in DIARIES])
sheet.add("Item", [item(stamp(diary), f"stamp.{diary}", "stamp.text") for diary in DIARIES])
sheet.add("Item", [
	item(id, f"scrap.{scrap // 10000}", "scrap.text", DiaryFragment=scrap, ChangeItemID=stamp(scrap // 10000),
		ChangeItemCount=STAMPS[stars])
	for scrap, id, stars in scraps()])
