/*
 * Names the members of ShopData that its Fields method covers.
 */
#include "rules/shop/shop_data.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_FIELDS(ShopData, giftDic, diamondDic, boxOpenTime, openSaveBox, diarySaveData)

}
