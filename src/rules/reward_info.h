#pragma once

namespace TessaryGame {

struct RewardInfo // an item and its amount
{
	int rewardId = 0;
	double rewardNum = 0;
};
enum class OpenType // whether a grant is also shown
{
	OnlyData,
	DataAndView,
	OnlyView
};

}
