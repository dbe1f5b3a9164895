/*
 * Lists the running constructions, one row with a timer for each, and says whether a builder is
 * free. Refresh does all the work: it runs when the panel is shown and again whenever a row's
 * timer calls back, and it closes the panel once nothing is left to list.
 */
#include "camp/buildings/building_queue_panel.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/panels/shop.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/build_save_base.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BuildingQueuePanel, UIBase, titleTxt, desTxt, buybtn, combuyMedal, itemContent)

void BuildingQueuePanel::OnInit()
{
	buybtn->onPress = [] { UIMgr::ShowPanel<ShopPanel>(ShopPanelData(ShopOpenType::Medal)); };
}

// The last one that began stands at the top. Who has hurried one along hears that he can go on: he pays for no other.
void BuildingQueuePanel::Refresh()
{
	const bool hasCard = GlobeFunction::IsHaveMedal();
	combuyMedal->Show(hasCard);
	buybtn->object.Show(!hasCard && IsOpen(Feature::ManagerCard));
	vector<int> busy = GlobeFunction::getIsBuildAndBuildUp();
	// Has to be counted before the list is cut to the number of builders. With two builders and
	// {4, 7, 9}, nobody is free, the list is cut to {4, 7}, and the rows show 7, then 4.
	const bool isOneFree = busy.size() < Construction::Builders();
	titleTxt->Set(Words(isOneFree ? "build.one_free" : "build.all_busy"));
	desTxt->Set(Words(isOneFree ? "build.one_free_text" : "build.all_busy_text"));
	busy.resize(std::min(busy.size(), Construction::Builders()));
	std::ranges::reverse(busy);
	FillRows(*itemContent, int(busy.size()), [&](Object& row, int index) { ShowRow(row, busy[size_t(index)]); });
	if(std::exchange(shown, busy) != busy) // whoever taps twice means the building that has just left its row
		for(Button* const button : itemContent->FindAll<Button>(true)) button->Renew();
	if(busy.empty()) UIMgr::HideUI<BuildingQueuePanel>();
}

void BuildingQueuePanel::ShowRow(Object& row, int buildID)
{
	// The building must have both a save and a row in the table, since neither is checked here.
	const BuildSaveBase& build = *PlayerDataManager::GetBuildDataByID(buildID);
	const BuildChapter_Data& data = *BuildChapter_Manage::GetDataByID(buildID);
	const auto write = [&](const char* name, const string& text) { row.FindBelow(name)->Get<Text>()->Set(text); };
	const auto level = [](int number) { return Words("general.level", number); };
	// A building still in its first construction counts as level 0, so its next level is 1.
	const int now = build.isBuildOk ? build.buildLv : 0;
	write("buildname", BuildingName(buildID));
	write("curlvTxt", level(now));
	// Reaching the highest level is told in words: with BuildMaxLv 5, a building at level 4 shows
	// the maximum as its next step, and one at level 3 shows level 4.
	write("nextlvTxt", now + 1 >= data.BuildMaxLv ? Words("general.max") : level(now + 1));
	row.FindBelow("buildIcon")->Get<Image>()->picture =
	    AssetManager::Instance().LoadTexture("buildicon", data.BuildIcon);
	BuildSoonUpCell& timer = *row.Find<BuildSoonUpCell>();
	timer.OnInit(buildID);
	timer.callback = [this] { Refresh(); };
}

}
