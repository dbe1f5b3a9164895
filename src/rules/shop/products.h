#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct Diamond_Data;
struct LimitedGift_Data;
struct Medal_Data;
struct SupplyCrate_Data;

// What the shop sells. Each purchase is marked here and answers what the buyer gets. Glints he has then; everything
// else is granted by whoever shows it.

double DiamondBonus(const Diamond_Data& pack); // of the next purchase; the first one is the best
double BuyDiamonds(const Diamond_Data& pack); // glints, with that bonus

// Starts a privilege card over for its first or second length. Some glints may come with it.
double BuyCard(const Medal_Data& card, int length = 0);
double TakeDailyDiamonds(); // of the month card, 0: they were taken today

OrderedMap<int, double> CrateYield(const SupplyCrate_Data& crate); // what the camp makes in that time
bool PayCrate(const SupplyCrate_Data& crate); // with one in stock, else with glints; false when there are too few

int64_t PriceOf(const vector<RewardInfo>& items); // in glints; parts of an item cost nothing
bool BuyItems(const vector<RewardInfo>& items); // for that price; false when there are too few glints

int GiftsLeft(const LimitedGift_Data& gift); // how often it can still be bought
OrderedMap<int, double> BuyLimitedGift(const LimitedGift_Data& gift); // nothing when none is left

// Gift packs. Whatever is taken ends or moves its offer.
OrderedMap<int, double> BuyGiftPack(int id);
OrderedMap<int, double> ChoiceContents(int choice); // of the three packs 1001 to 1003 that are offered together
OrderedMap<int, double> TakeChoices(const vector<int>& choices);
OrderedMap<int, double> TakeNextOfChain();
OrderedMap<int, double> TakeAccumulated(); // the same steps in the offer that shows them all
OrderedMap<int, double> TakeEncounter(); // the day's gift; nothing while it is not due

// Of the side modes.
void TakeWeaponPack(); // the last weapon of the shooter mode, and three times its gold and points
void TakeBonusStand(int activity); // all bonuses of an activity, once

}
