#pragma once
#include "engine/base.h"

namespace TessaryGame {

struct RewardInfo // an item and its amount
{
	int rewardId = 0;
	double rewardNum = 0;
};
struct CardBoxInfo // boxes of hero cards
{
	int boxId = 0;
	double count = 0;
};
struct CardHeroInfo
{
	int itemID = 0; // the hero's card
	int64_t power = 0;
};

enum class OpenType // whether a grant is also shown
{
	OnlyData,
	DataAndView,
	OnlyView
};

}
