#pragma once
#include "engine/base.h"
#include "host/basics/ordered_map.h"
#include "host/ui/ui.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct Box_Data;

// One thing in a gift. A tap on a box tells what it holds.
class GiftRewardItem : public Component
{
public:
	void Show(const RewardInfo& reward);
	void Fields(FieldList&) override;

protected:
	virtual bool IsPreviewed(const Box_Data& box) const;

private:
	Ref<Image> icon;
	Ref<Text> numTxt;
	Ref<Button> boxBtn;
};

// The same in offers that are taken whole.
struct ClickShowItem : GiftRewardItem
{
	bool IsPreviewed(const Box_Data& box) const override;
	void Fields(FieldList&) override;
};

void ShowGifts(Object& list, const OrderedMap<int, double>& rewards); // its first child is the template

}
