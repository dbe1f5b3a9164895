#pragma once
#include "engine/base.h"

// Gift packs are offered when the player needs something. Each trigger goes through three steps, which are saved: the
// need arose, the offer was made, its panel was seen. Some gifts have a trigger for each building.
namespace TessaryGame::GlobeFunction {

void GiftOpenCheck(int giftID, int buildID = 0); // the need arose
void GiftIsNew(int giftID, int buildID = 0); // makes the offer
void GiftForget(int giftID); // the need has passed before an offer was made
void GiftIsOpenUI(int giftID, bool checkUI, int buildID = 0); // shows it; with checkUI only when no panel is open
void GiftsAreSeen(const vector<int>& gifts); // their panel is open: they don't show themselves any more
void GiftsHaveButtons(); // none of the offers made until now shows itself any more
bool GiftIsNextDay(int giftID); // true once a day
void DiamondShortage(); // tells the player that diamonds are short

// Offers a gift pack at once and shows it; whether it does. With chekeGuide nothing happens while the tutorial is on.
bool OpenGiftPack(int id, bool chekeGuide);

}
