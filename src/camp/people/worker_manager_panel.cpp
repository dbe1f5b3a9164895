/*
 * Shows how people are, who works where, and the emergency work, as three pages behind one row of
 * tabs. WorkerManagerPanel remembers the current page, and ShowPage fills just that one. OnShow
 * always begins with the work page and names the building to put first before the list is filled.
 * The work and emergency pages both get their rows from FillBuildings; the work page also fills
 * itself again whenever a building is finished.
 */
#include "camp/people/worker_manager_panel.h"
#include "camp/people/survivor_panels.h"
#include "camp/people_status.h"
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/ui/common_popups.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/ui/styles.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_status.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/features.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(WorkerAttrRow, slider, word, lowNumText)
HOST_COMPONENT(WorkerAttrPanel, titleText, desText, healthObj, hungerObj, sleepObj, satisfactionNode, survivorBtn)
HOST_COMPONENT(WorkerSetPanel, rows, noWork)
HOST_COMPONENT(EmergencyPanel, rows)
HOST_COMPONENT_OF(WorkerManagerPanel, UIBase, tabRow, attrTab, m_buyAiObj, m_nobuyAIBtn, m_buyAIBtn, workerRed,
    workerTip2, attrPanel, setPanel, emergencyPanel)

namespace {

double Haze()
{
	const MapManager* const map = MapManager::Instance();
	// Without a map, and for values below 0, the air counts as clean.
	return map ? std::max(0., map->hazeValue) : 0;
}

// One row for each building that the test picks, in the order in which they were begun. Tells how many.
template<class Row>
size_t FillBuildings(Scroll& rows, const function<bool(const BuildChapter_Data&)>& test, int first = 0)
{
	vector<int> buildings;
	// Buildings without a row in the table are passed over, so the count returned is that of the
	// rows shown.
	for(const auto& [id, build] : PlayerDataManager::GetCurChapter().buildDic)
		if(const auto* const row = BuildChapter_Manage::GetDataByID(id); row && test(*row)) buildings.push_back(id);
	// Moves the wanted building to the top and keeps the order of the others: 3, 7, 9 with 9
	// wanted becomes 9, 3, 7. If it isn't in the list, nothing moves.
	std::ranges::stable_partition(buildings, [first](int id) { return id == first; });
	FillRows(*rows.content, int(buildings.size()),
	    [&](Object& row, int index) { row.Get<Row>()->InitItem(buildings[size_t(index)]); });
	return buildings.size();
}

}

// --- How people are ---------------------------------------------------------------

void WorkerAttrRow::ShowWord(bool isBad, string_view badWord)
{
	word->Set(Words(isBad ? badWord : "wellbeing.fine"));
	// If the style has no such colour, the word keeps the one it has.
	word->colour = StyleColour(isBad ? "missing" : "gain").value_or(word->colour);
	slider->picture = StylePicture(isBad ? "loadFill" : "progressFill");
}

// Where nobody has lit the lamp yet people cough, though it takes more to make them ill.
void WorkerAttrRow::ShowHaze(double haze)
{
	constexpr double full = AppConst::FullHealthHaze, none = AppConst::ZeroHealthHaze;
	// The bar is full at `full` and empty at `none`. If these were 0 and 200, a haze of 50 would
	// fill three quarters.
	slider->fill = float((none - haze) / (none - full));
	const bool isUnlit = PlayerDataManager::IsHaveNewbie(false) && !PlayerDataManager::GetCurChapter().radIsOpenMin;
	ShowWord(isUnlit || haze >= AppConst::DangerousHealthHaze, "wellbeing.bad_air");
	lowNumText->Set("");
}

// Only those with a job count as affected, yet idle people starve, too.
void WorkerAttrRow::ShowNeed(double value, double low, double full, int affected)
{
	slider->fill = float(value / full);
	// Either sign is enough: a good average with two people affected is bad and shows the two, a
	// low average with nobody affected is bad without a number.
	ShowWord(affected > 0 || value < low, "wellbeing.too_low");
	lowNumText->Set(affected > 0 ? Words("wellbeing.affected", affected) : "");
}

void WorkerAttrRow::ShowShare(double share)
{
	slider->fill = float(share);
	word->Set(Words("wellbeing.mood"));
	lowNumText->Set("");
}

void WorkerAttrPanel::Created()
{
	survivorBtn->onPress = [this] { ClickSurivorBtn(true); };
	WhyNot::Tell(*survivorBtn, [] { UICommonPopup::Show(Words("people.air_is_harmless")); });
}

void WorkerAttrPanel::UpdatePanel()
{
	const bool isActivity = PlayerDataManager::IsActivity();
	// Mood matters only where strikes can happen, so the row and the text about it depend on the
	// same test. Activities have neither strikes nor the row for the air.
	const bool canStrike = !isActivity && IsOpen(Feature::Strikes);
	titleText->Set(Words("wellbeing.title"));
	desText->Set(Words(isActivity ? "wellbeing.text_in_modes"
	        : canStrike           ? "wellbeing.text"
	                              : "wellbeing.text_before_strikes"));
	healthObj->object.Show(!isActivity);
	satisfactionNode->object.Show(canStrike);
	ShowNeeds();
}

// People eat and tire while he looks.
void WorkerAttrPanel::ShowNeeds()
{
	satisfactionNode->ShowShare(PlayerDataManager::GetCurChapter().satisfaction / AppConst::Satisfaction);
	healthObj->ShowHaze(Haze());
	// The same limit is tested again in ClickSurivorBtn, so the two have to stay in step.
	survivorBtn->usable = Haze() >= AppConst::DangerousHealthHaze || PlayerDataManager::IsHaveNewbie(false);
	const WorkerManager* const people = WorkerManager::Instance();
	// Mood and air come from elsewhere and are already up to date here; hunger and sleep keep
	// their last values until there is a manager.
	if(!people) return;
	hungerObj->ShowNeed(
	    people->GetAveHungerValue(), AppConst::Hunger, AppConst::MaxHunger, people->GetTooHungryWorker());
	sleepObj->ShowNeed(people->GetAveTireValue(), AppConst::Sleep, AppConst::MaxSleep, people->GetTooTiredWorker());
}

void WorkerAttrPanel::ClickSurivorBtn(bool isCheck)
{
	// Without the check the panel opens whatever the air is like; the button asks for the check.
	if(!isCheck || Haze() >= AppConst::DangerousHealthHaze) UIMgr::ShowPanel<SurvivorPanel>();
}

// --- Who works where --------------------------------------------------------------

void WorkerSetPanel::Created()
{
	// The list follows a finished building at once, without the page being chosen again.
	Keep(Module<CampEvents>().BuildCreateEnd.Listen([this](int) { UpdatePanel(); }));
}

void WorkerSetPanel::UpdatePanel()
{
	const auto isWorkplace = [](const BuildChapter_Data& building) {
		// The chapter's record also holds buildings that are only begun, and nobody can work in
		// those yet.
		return building.IsWork == 1 && PlayerDataManager::GetCurChapter().IsHaveBuild(building.ID);
	};
	const size_t count = FillBuildings<WorkerInfoItem>(*rows, isWorkplace, first);
	noWork->Show(count == 0);
}

void WorkerSetPanel::PutFirst(int building)
{
	// Only remembered here. The order changes when UpdatePanel fills the list, so that has to
	// follow.
	first = building;
	if(first) rows->SetAt({0, 1});
}

// Scrolls to the building that can take more people and returns its add button, or null if it has
// no row in the list. The button belongs to the row.
Object* WorkerSetPanel::ShowAddButton() const
{
	const vector<WorkerInfoItem*> all = rows->object.FindAll<WorkerInfoItem>(true);
	const auto row = std::ranges::find(all, GlobeFunction::GetCanAddPeopleID(), &WorkerInfoItem::BuildID);
	if(row == all.end()) return nullptr;
	const auto above = float(row - all.begin()), last = float(all.size() - 1);
	// The position runs from 1 at the top to 0 at the bottom: the second of five rows has one
	// above it and gets 1 - 1 / 4 = 0.75. A single row would divide by 0 and gets 1.
	rows->SetAt({0, last > 0 ? 1 - above / last : 1});
	return &(*row)->Staff().AddButton().object;
}

void EmergencyPanel::UpdatePanel()
{
	FillBuildings<EmergencyItem>(*rows, [](const BuildChapter_Data& building) { return building.EmergencyWork == 1; });
}

// --- The whole panel --------------------------------------------------------------

void WorkerManagerPanel::OnInit()
{
	tabRow->onChange = [this](int chosen) { ShowPage(chosen); };
	m_buyAIBtn->onPress = [] { UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ShopMedalData::CampManager)); };
	workerRed->Show([] { return GlobeFunction::FreeRed(); });
	// Gives way to the other sign, so the two are never shown together.
	workerTip2->Show([] { return !GlobeFunction::FreeRed() && GlobeFunction::SurvivorNoNormal(); });
}

void WorkerManagerPanel::OnShow(UIDataBase*)
{
	const auto* const wish = Data<WorkerManagerPanelData>();
	// Has to come before the page is filled below, or the wanted building wouldn't be on top.
	// Opened without a wish, the panel passes 0 and clears the last one.
	setPanel->PutFirst(wish ? wish->wantsHands : 0);
	tabRow->Choose(page = Work);
	Refresh();
}

void WorkerManagerPanel::ShowPage(int chosen)
{
	if(chosen == Emergency && !IsOpen(Feature::Overtime))
	{
		// The page hasn't been changed yet, so this puts the tab back to the one that was open.
		// That way `page` never holds the locked one.
		tabRow->Choose(page);
		return UICommonPopup::Show(Words("wellbeing.opens_later"));
	}
	page = chosen;
	switch(page)
	{
	case Attributes: return attrPanel->UpdatePanel();
	case Work: return setPanel->UpdatePanel();
	case Emergency: return emergencyPanel->UpdatePanel();
	}
}

void WorkerManagerPanel::Refresh()
{
	ShowPage(page);
	// Used without a test, so the panel must have a child called overtimeLock.
	object.FindBelow("overtimeLock")->Show(!IsOpen(Feature::Overtime));
	const bool hasCard = PlayerDataManager::shopMedalData().isBuyMedal(ShopMedalData::CampManager);
	m_buyAiObj->Show(IsOpen(Feature::ManagerCard) && !PlayerDataManager::IsHaveNewbie(false));
	// Exactly one of the two is visible: the button while the card can still be bought,
	// m_nobuyAIBtn once it is owned.
	m_buyAIBtn->object.Show(!hasCard);
	m_nobuyAIBtn->Show(hasCard);
}

}
