#pragma once

namespace TessaryGame {

// All that is sold for money, in the order of the catalogue.
enum class E_ProductType
{
	Diamond80,
	Diamond500,
	Diamond1100,
	Diamond2200,
	Diamond6000,
	Diamond12500,
	monthcard,
	noadsweek,
	noadsmonth,
	campmanager,
	battlepass,
	battlepassadvanced,
	multiplea,
	multipleb,
	multiplec,
	multipleall,
	continuous,
	pigbank1,
	pigbank2,
	pigbank3,
	packagea,
	packageb,
	packagec,
	packaged,
	team,
	discounta,
	discountb,
	heroa,
	herob,
	weapons,
	heroc,
	rescue,
	herod,
	parts,
	heroe,
	ex,
	technology,
	city,
	lucky,
	logisticsa,
	logisticsb,
	logisticsc,
	logisticsd,
	toya,
	toyb,
	toyc,
	toyd,
	toye,
	toyf,
	goldairplane,
	goldhammer
};

// Gives what a product holds without any panel, for purchases that a store restores.
void RestoreProduct(E_ProductType product);
bool IsSold(int giftPack); // the catalogue has this pack

// What each family of products gives.
struct RestoreShop
{
	static void BuyDiamond(int diamondId);
	static void BuyGiftPack(int shopId);
	static void BuyMonthCard();
	static void BuyNoadsWeek();
	static void BuyNoadsMonth();
	static void BuyCampmanager();
	static void BuyBattlepass();
	static void BuyBattlepassAdvanced();
	static void BuyMcGift(int shopId);
	static void BuyAllMcGift();
	static void BuyAstralGift(); // the next of the chain
	static void BuyPigBank(int index); // whichever bank is being filled
	static void BuyWeapons();
	static void BuyActiveBuffGift(int id);
	static void BuyEncountergift();
};

}
