/*
 * Announces three records, those of medals, the shop and gift packs, through one file-local
 * constant.
 */
#include "engine/area.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/shop_data.h"

namespace TessaryGame { namespace {

const Announced shop{{.records = {Record<ShopMedalData>(), Record<ShopData>(), Record<PayGiftPackData>()}}};

}}
