/*
 * Shows a reward as a cell with a picture, an amount and, for some boxes, a button that previews
 * the contents. ShowGifts fills a list with a cell for each entry of a map; the virtual
 * IsPreviewed decides on the button, so a derived cell changes that rule alone.
 */
#include "shop/gifts/gift_reward_item.h"
#include "config/item_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/reward.h"

namespace TessaryGame {

HOST_COMPONENT(GiftRewardItem, icon, numTxt, boxBtn)
HOST_COMPONENT_OF(ClickShowItem, GiftRewardItem)

bool GiftRewardItem::IsPreviewed(const Box_Data& box) const { return box.BoxType <= int(BoxType::LuxuryChest); }
// A diary box is previewed whatever its UseType.
bool ClickShowItem::IsPreviewed(const Box_Data& box) const { return box.UseType == 1 || box.Is(BoxType::DiaryBox); }

void GiftRewardItem::Show(const RewardInfo& reward)
{
	const int id = reward.rewardId;
	// An id in the range of boxes but without a row is drawn as a plain item.
	const Box_Data* const box = id >= GlobeFunction::firstBox ? Box_Manage::GetDataByID(id) : nullptr;
	icon->picture = box ? AssetManager::Instance().LoadTexture("bicon", "b_" + box->BoxItemIcon) : BigItemIcon(id);
	numTxt->Set(AmountOf(reward));
	boxBtn->object.Show(box && IsPreviewed(*box));
	boxBtn->onPress = [this, id] { BoxRewardView::Preview(object, id); };
}

void ShowGifts(Object& list, const OrderedMap<int, double>& rewards)
{
	FillRows(list, int(rewards.Size()), [&](Object& cell, int index) {
		const auto& [id, amount] = rewards.At(size_t(index));
		cell.Get<GiftRewardItem>()->Show({id, amount});
	});
}

}
