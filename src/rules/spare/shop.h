#pragma once
// Spare: nothing in the game uses these yet.
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame {

inline BoxSaveData& GetBoxSaveData(ShopData& shop) { return shop.openSaveBox; }
inline DiarySaveData& GetDiarySaveData(ShopData& shop) { return shop.diarySaveData; }

inline void SetFreeOpenBox(BoxTimers& box, bool isFree) { box.isFreeOpenbox = isFree; }
string GetCountdownTime(const BoxTimers& box); // until it opens free of charge again, as a clock
inline string GetCountdownTime(const ShopMedalData& cards, int id) { return cards.GetMedalTime(id); }

TimeSpan GetSubtractTime(int64_t outTime); // between now and that moment, in either order
string GetTimeSpanToStr(TimeSpan span); // in hours, minutes and seconds

}
