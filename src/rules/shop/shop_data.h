#pragma once
#include "engine/saves/data_base.h"
#include "rules/shop/box_timers.h"

namespace TessaryGame {

// What was bought in the shop at least once, and the boxes that open free of charge.
struct ShopData : DataBase
{
	vector<int> giftDic; // limited gifts, one entry for each purchase
	vector<int> diamondDic; // packs of glints: their first extra is used up
	int64_t boxOpenTime = 0;
	BoxSaveData openSaveBox;
	DiarySaveData diarySaveData;

	bool isBuyDiamond(int id) const { return Contains(diamondDic, id); }
	bool isBuyGift(int id) const { return Contains(giftDic, id); }
	void SetBuyDiamond(int id) { diamondDic.push_back(id); }
	void SetBuyGift(int id) { giftDic.push_back(id); }
	void Fields(FieldList&);
};

}
