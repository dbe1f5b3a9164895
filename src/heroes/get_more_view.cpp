/*
 * Points the player to sources of an item that is running short. OnShow splits into two cases:
 * courage offers the shop and the fights, anything else offers the medal shop and, if there is
 * one, the hero of the building that makes the item. That hero is kept in mHeroId for the hero
 * button, while the count is redrawn every frame. BuildNoHeroPanel is the stop on the way when the
 * hero isn't there yet.
 */
#include "heroes/get_more_view.h"
#include "config/building_tables.h"
#include "config/hero_tables.h"
#include "config/items.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "game/hero_icons.h"
#include "game/number_text.h"
#include "game/panels/shop.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/features.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GetMoreView, UIBase, heroBtn, MedalBtn, shopBtn, fightBtn, itemIcon, heroIcon, supplyIcon, shopIcon,
    expIcon, itemNumTxt, heroObj, medalObj, shopObj, fightObj)
HOST_COMPONENT_OF(BuildNoHeroPanel, UIBase, toShopBtn, heroIcon)

namespace {

// The building of this chapter with such a value in a column, the first one.
int BuildingWith(Member<BuildChapter_Data, int> column, int value)
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto row = std::ranges::find(rows, value, column);
	// No match gives 0, which the callers pass on as "none".
	return row == rows.end() ? 0 : row->ID;
}

}

int GetMoreView::GetHeroIdByItem(int _itemId)
{
	// Goes from item to building to hero, and ends in 0 if either step finds nothing.
	const auto* const row =
	    BuildChapter_Manage::GetDataByID(BuildingWith(&BuildChapter_Data::OutputResources, _itemId));
	return row ? row->HeroId : 0;
}

int GetMoreView::GetBuildIdByHero(int _heroId) { return BuildingWith(&BuildChapter_Data::HeroId, _heroId); }

bool GetMoreView::IsShowHero(int heroId) { return heroId != 0 && IsOpen(Feature::HeroCards); }

void GetMoreView::OnInit()
{
	heroBtn->onPress = [this] { OpenHero(); };
	MedalBtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Medal)); };
	shopBtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(); };
	fightBtn->onPress = [] { UIMgr::Show("CheckPointUI", {}); };
}

void GetMoreView::OnShow(UIDataBase*)
{
	const auto* const data = Data<GetMoreData>();
	if(!data) return;
	const bool isCourage = data->itemID == Item::Courage;
	// Courage has no workshop hero, and the 0 also keeps heroObj hidden through IsShowHero.
	mHeroId = isCourage ? 0 : GetHeroIdByItem(data->itemID);
	itemIcon->picture = BigItemIcon(data->itemID);
	heroObj->Show(IsShowHero(mHeroId));
	medalObj->Show(!isCourage);
	shopObj->Show(isCourage);
	fightObj->Show(isCourage);
	if(const HeroInfo_Data* const hero = HeroInfo_Manage::GetDataByID(mHeroId))
		heroIcon->picture = BigItemIcon(hero->Card);
	ShowCount();
}

void GetMoreView::ShowCount()
{
	const auto* const data = Data<GetMoreData>();
	if(!data) return;
	const double have = PlayerDataManager::GetItemNum(data->itemID);
	// Other items use the common have-and-need text. Courage is written by hand below because its
	// need must not be shortened.
	if(data->itemID != Item::Courage) return itemNumTxt->Set(AgainstPrice(have, data->need));
	const string shown = GlobeFunction::ResourcesNumberExtension(have, 2);
	// The cast drops any fraction, so 1250.7 is written as 1250. The comparison below still uses
	// the full values, not the shortened text.
	const string need = std::to_string(int64_t(data->need)); // to the last point
	itemNumTxt->Set((have < data->need ? Coloured(shown, false) : shown) + "/" + need);
}

void GetMoreView::OpenHero() const
{
	const int building = GetBuildIdByHero(mHeroId);
	// A hero who isn't in place leads to the panel about the waiting building, but only if this
	// chapter has a building for that hero. Otherwise the hero's own panel opens, provided that
	// hero cards are unlocked.
	if(!GlobeFunction::IsActiveAndMainExistHero(mHeroId) && building)
		UIMgr::ShowPanel<BuildNoHeroPanel>(BuildNoHeroData(building));
	else if(IsShowHero(mHeroId))
		GlobeFunction::OpenHeroUI(mHeroId);
}

// --- No hero yet ------------------------------------------------------------------

void BuildNoHeroPanel::OnInit()
{
	toShopBtn->onPress = [] {
		UIMgr::HideUI<BuildNoHeroPanel>();
		UIMgr::ShowPanel<ShopPanel>();
	};
}

void BuildNoHeroPanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<BuildNoHeroData>();
	const auto* const row = data ? BuildChapter_Manage::GetDataByID(data->buildId) : nullptr;
	// Without a record or a building row the picture is left as it was.
	if(row) heroIcon->picture = GlobeFunction::GetHeroIcon("type02heroicon", row->HeroId);
}

}
