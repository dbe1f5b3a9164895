#pragma once
#include "game/panels/shop.h"
#include "rules/shop/box_rewards.h"

namespace TessaryGame {

// What was in a box, or in several.
struct ShopPopSummaryData : UIDataBase
{
	OpenedBox box;
	int inRow = 0; // so many boxes open before the player's eyes, all of them are in `box`

	explicit ShopPopSummaryData(OpenedBox box, int inRow = 0) : box(std::move(box)), inRow(inRow) {}
};

}
