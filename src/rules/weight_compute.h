#pragma once
#include "rules/reward.h"

namespace TessaryGame::WeightCompute {

// Picks rows by their Weight, each at most once unless they may repeat. When the weights run out, fewer are picked.
template<class Row>
vector<const Row*> Compute(const vector<const Row*>& computelist, int count, bool isRepeat)
{
	vector<int> weights;
	int left = 0;
	for(const Row* row : computelist) left += weights.emplace_back(row->Weight);
	vector<const Row*> picks;
	for(; count > 0 && left > 0; --count)
	{
		const size_t pick = size_t(GlobeFunction::GetRangeIndexByWeight(weights));
		picks.push_back(computelist[pick]);
		if(!isRepeat) left -= std::exchange(weights[pick], 0);
	}
	return picks;
}

}
