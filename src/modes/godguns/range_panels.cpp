// The tasks and the shop of the Night Range.
#include "config/godguns_shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/godguns/panels.h"
#include "modes/shared/mode_task_panel.h"
#include "modes/shared/token_offers.h"
#include "rules/tasks/task_row.h"

namespace TessaryGame {

class GunGodTaskPanel : public ModeTaskPanel
{
public:
	void Fields(FieldList&) override;

private:
	TaskTracker& Tasks() const override { return *GunGodActivtityTaskManager::Instance(); }
	void Go(const TaskRow& task) override
	{
		// Only tasks of type useItem lead anywhere from here, namely to the drum; for other types
		// the call does nothing.
		if(task.type == ChapterTaskType::useItem) UIMgr::ShowPanel<SlotView>();
	}
};

class GodGunShopView : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> gunGodShopCoinContent, gunGodShopGoldContent;
};

HOST_COMPONENT_OF(GunGodTaskPanel, ModeTaskPanel)
HOST_COMPONENT_OF(GodGunShopView, UIBase, gunGodShopCoinContent, gunGodShopGoldContent)

namespace {

// Works out the goods from the row at the moment of giving. It checks no payment, so callers must
// have settled that first.
void Give(const GunGodSupply_Data& row)
{
	const RewardInfo goods = GoodsOf(row);
	GlobeFunction::OpenReward({{goods.rewardId, goods.rewardNum}}, OpenType::DataAndView);
}

TokenGoods GoodsFrom(const GunGodSupply_Data& row)
{
	const RewardInfo reward = GoodsOf(row);
	// The callbacks run long after this call, so each one captures its own copy of the row instead
	// of the reference.
	return {.id = row.ID,
	    .reward = reward,
	    .minutes = reward.rewardId != row.ItemId ? row.Value : 0,
	    .price = row.NeedDiamond,
	    .icon = AssetManager::Instance().LoadTexture("godgunsshop", row.GunGodIcon),
	    .free = [row] { return RangeGoods(row); },
	    .buy =
	        [row] {
		        if(PayGoods(row)) Give(row);
	        },
	    .take =
	        [row](bool film) {
		        // The free goods are looked up again at the press, so the answer rests on the
		        // present state and not on that of the drawing. Nothing is given when the chosen
		        // way, film or free, is refused.
		        FreeGoods goods = RangeGoods(row);
		        if(film ? goods.TakeFilm() : goods.TakeFree()) Give(row);
	        }};
}

}

void GodGunShopView::OnShow(UIDataBase*)
{
	vector<const GunGodSupply_Data*> tokens, gold;
	for(const GunGodSupply_Data& row : GunGodSupply_Manage::DataArray())
		(GoodsOf(row).rewardId == row.ItemId ? tokens : gold).push_back(&row);
	for(const auto& [list, rows] : {std::pair{gunGodShopCoinContent, tokens}, {gunGodShopGoldContent, gold}})
		FillRows(*list, int(rows.size()),
		    [&](Object& cell, int index) { cell.Get<TokenOffer>()->Init(GoodsFrom(*rows[size_t(index)])); });
}

}
