/*
 * Turns factors, labelled values and rewards into the short texts that panels show.
 */
#include "game/amount_text.h"
#include "config/item_tables.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/number_text.h"

namespace TessaryGame {

string Times(double factor) { return "×" + GlobeFunction::NumberExtension(factor, 2); }

string Labelled(string_view label, string_view value)
{
	return Words("general.labelled", string(label), string(value));
}

string AmountOf(const RewardInfo& reward)
{
	const Item_Data* const item = Item_Manage::GetDataByID(reward.rewardId);
	const bool isTime = item && item->ResourceType > 0;
	// The number counts minutes for such items and SpanText takes seconds: 5 becomes 300. An ID
	// without a table entry is shown as a plain count.
	return isTime ? SpanText(reward.rewardNum * 60) : GlobeFunction::GoodsNumber(reward.rewardNum);
}

}
