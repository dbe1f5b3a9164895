/*
 * Defines Fields for the shop's records; boxes, diary timers and direct gift packs are nested in
 * them.
 */
#include "pending/shop.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(BoxSaveData)
HOST_FIELDS(ShopData, openSaveBox, diarySaveData)
HOST_FIELDS(ShopMedalData)
HOST_FIELDS(DirectGiftPackData)
HOST_FIELDS(PayGiftPackData, directGiftPackData)

}
