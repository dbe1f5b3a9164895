#include "rules/shop/shop_data.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(ShopData, giftDic, diamondDic, boxOpenTime, openSaveBox, diarySaveData)

}
