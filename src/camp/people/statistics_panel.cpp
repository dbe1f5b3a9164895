/*
 * Shows what the camp needs and what its buildings make, at three different paces.
 * StatisticsPanel::Refresh chooses the buildings for the list and redraws the production map, when
 * the panel is shown and when the tab changes. ShowNeeds judges meals, ingredients and fuel anew
 * each frame. Every row of the list, once shown, reads its own stock and rates six times a second,
 * so the numbers move on while the choice of rows waits for the next refresh.
 */
#include "camp/people/statistics_panel.h"
#include "camp/buildings/bonfire_tips.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/work_rate.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(StatisticsWorker, icon, fine, warning, word)
HOST_COMPONENT(StatisticsResourcesItem, stock, nametxt, buildProductNumtxt, productConsumeNumtxt, warning)
HOST_COMPONENT_OF(
    StatisticsPanel, UIBase, tabRow, descriptionBtn, foodNeed, mealNeed, fuelNeed, resources, noWork, producePanel)

namespace {

const Chapter_Data* ChapterRow() { return Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID()); }

}

// --- Needs ------------------------------------------------------------------------

void StatisticsWorker::ShowNeed(int itemID, bool isEnough)
{
	ShowItemIcon(*icon, itemID);
	fine->Show(isEnough);
	warning->Show(!isEnough);
	word->Set(isEnough ? Words("wellbeing.fine") : Words("building.not_enough"));
}

// Enough is a meal for everybody, or cooks who make as many as are eaten, what it takes to cook these, and a minute's
// worth of fuel.
void StatisticsPanel::ShowNeeds()
{
	ChapterBase& camp = PlayerDataManager::GetCurChapter();
	const double people = camp.toolPeople;
	const Chapter_Data* const chapter = ChapterRow();
	// Either row may be missing; without the canteen's the ingredient keeps its last display and
	// the meals count as short.
	const BuildChapter_Data* const canteen = chapter ? BuildChapter_Manage::GetDataByID(chapter->CanteenId) : nullptr;
	bool canCook = false;
	if(canteen && !canteen->WorkResourcesNum.empty())
	{
		// The first amount of the canteen is taken for each person: 30 people at 2 each need a
		// stock of 60. The result is used again for the meals below.
		canCook = PlayerDataManager::GetItemNum(chapter->KitchenConsume) >= people * canteen->WorkResourcesNum[0];
		foodNeed->ShowNeed(Item::Greens, canCook);
	}
	// The record is asked for only once the canteen is known to be built. Without it the meals are
	// short, whatever is in stock.
	const BuildSaveBase* const kitchen =
	    canteen && camp.IsHaveBuild(canteen->ID) ? PlayerDataManager::GetBuildDataByID(canteen->ID) : nullptr;
	mealNeed->ShowNeed(Item::Meals,
	    kitchen &&
	        (PlayerDataManager::GetItemNum(Item::Meals) >= people || (canCook && WorkRate::FeedsEverybody(*kitchen))));
	// The rows of the table are numbered from 1000 by level, so level 3 reads row 1003. Without
	// such a row, or during an activity, the fuel isn't shown at all.
	const Radarcar_Data* const car = Radarcar_Manage::GetDataByID(1000 + BuildRules::GetBuildLvByID(Lampwagon));
	const bool burnsFuel = car && !PlayerDataManager::IsActivity();
	fuelNeed->object.Show(burnsFuel);
	// The larger of the two amounts decides: with a use of 4 and a least amount of 10, a stock of
	// 8 is too little.
	if(burnsFuel)
		fuelNeed->ShowNeed(car->ConsumeId,
		    PlayerDataManager::GetItemNum(car->ConsumeId) >=
		        std::max(PlayerDataManager::BuildConsumeItem(Lampwagon, car->ConsumeId), double(car->ConsumeMinNum)));
}

// --- Stocks -----------------------------------------------------------------------

void StatisticsResourcesItem::Shown()
{
	constexpr float Often = 1 / 6.f;
	// Refreshes at once and then waits between rounds. The loop has no end of its own.
	Run([this]() -> Routine {
		for(;; co_await Seconds(Often)) Refresh();
	});
}

void StatisticsResourcesItem::Init(int id)
{
	buildID = id;
	Refresh();
}

void StatisticsResourcesItem::Refresh()
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	const Item_Data* const item = row ? Item_Manage::GetDataByID(row->OutputResources) : nullptr;
	// Until Init the id is 0. Where the building or its product can't be found, the row keeps what
	// it showed.
	if(!item) return;
	const auto eachMinute = [](double rate) {
		return GlobeFunction::NumberExtension(rate, 1) + "/" + Words("general.minutes");
	};
	const double makes = PlayerDataManager::BuildProductNum(buildID, false, false);
	const double isUsed = PlayerDataManager::ProductConsumeNum(buildID, 0);
	stock->ShowItem(item->ID, GlobeFunction::StockNumber(PlayerDataManager::GetItemNum(item->ID)));
	nametxt->Set(LanguageManager::GetTranstion(item->Name));
	buildProductNumtxt->Set(eachMinute(makes));
	// Only a use above the output is a warning: 12 made and 12 used is fine, 12 made and 13 used
	// isn't. Unlike the map, this compares the building's own output and not that of all makers of
	// the item.
	productConsumeNumtxt->Set(isUsed > makes ? Coloured(eachMinute(isUsed), false) : eachMinute(isUsed));
	warning->Show(isUsed > makes);
}

// --- Panel ------------------------------------------------------------------------

void StatisticsPanel::OnInit()
{
	descriptionBtn->onPress = [this] { BonfireTips::Show(Words("stocks.help"), descriptionBtn->object, false); };
	// The chosen tab doesn't matter here, since Refresh fills both the list and the map.
	tabRow->onChange = [this](int) { Refresh(); };
	tabRow->Choose(0);
}

// The ingredient of the meals is among the needs already.
void StatisticsPanel::Refresh()
{
	producePanel->Refresh();
	const Chapter_Data* const chapter = ChapterRow();
	vector<int> buildings;
	// Only finished buildings marked for the statistics are listed. Without a chapter row nothing
	// is left out as an ingredient.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(row.DataStatistics == 1 && (!chapter || row.OutputResources != chapter->KitchenConsume) &&
		    PlayerDataManager::GetCurChapter().IsHaveBuild(row.ID))
			buildings.push_back(row.ID);
	noWork->Show(buildings.empty());
	FillRows(*resources->content, int(buildings.size()),
	    [&](Object& row, int index) { row.Get<StatisticsResourcesItem>()->Init(buildings[size_t(index)]); });
}

}
