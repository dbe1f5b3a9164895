/*
 * Shows the stages as a long scrolling road made of planes, and the income that gathers while the
 * player is away. OnShow scrolls to the next stage, refreshes the planes that exist and lets
 * PlacePlanes fetch the others. PlacePlanes then runs each frame, taking planes near the view from
 * the pool and giving the rest back, so a slot of checkPointItemPlanes may be empty and has to be
 * tested before use. Stage numbers, planes and places on the road all count from firstCheckPoint.
 */
#include "fight/check_point_ui.h"
#include "config/fight_const.h"
#include "config/stage_tables.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "fight/hang_up_info.h"
#include "game/jump_fight.h"
#include "game/number_text.h"
#include "game/panels/camp.h"
#include "game/panels/shop.h"
#include "game/ui/offers.h"
#include "game/ui/ui_effects.h"
#include "host/files/fields.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/shop/medal_data.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(CheckPointItem, textCheckPointCount, checkPointClick, checkPointStateIcons)
HOST_COMPONENT(CheckPointItemPlane, checkPointItems, selectCheckPointEffect)
HOST_COMPONENT_OF(CheckPointUI, UIBase, backBtn, backChapterBtn, medalBtn, openHangUPInfo, closeHangUPInfo,
    heckPointContent, hangUPTimeObj, redpoint, topimge1, topimge2, endimge, hangUPTimeText, buyMedalTxt, hangUPInfo)

namespace {

// Taking this from an ID gives the number that the player sees, which is 1 for the first stage.
constexpr int beforeFirst = CheckPointSaveData::firstCheckPoint - 1;
// Rounded up, so that a last plane that is only partly used exists too: 41 stages at 20 each need
// (41 + 19) / 20 = 3 planes.
constexpr int planes =
    (AppConst::MaxFightLevel - beforeFirst + CheckPointItemPlane::stages - 1) / CheckPointItemPlane::stages;
// One stage takes 1920 / 20 = 96 units of the road.
constexpr float planeHeight = 1920, stageHeight = planeHeight / CheckPointItemPlane::stages,
                height = planes * planeHeight;
constexpr float below = 180, above = 220; // grass beside the first and the last stage, clear of buttons and heading

CheckPointSaveData& Record() { return PlayerDataManager::checkPointSaveData(); }

// Of a plane, seen from the middle of the road; the first one lies at its lower end.
vec3 PlaceOf(int plane) { return {0, (float(plane) + .5f) * planeHeight - (height - below + above) / 2, 0}; }

}

// --- A stage ----------------------------------------------------------------------

void CheckPointItem::Init(int ID)
{
	checkPointID = ID;
	checkPointClick->onPress = [this] { ClickPoint(); };
	Refresh();
}

void CheckPointItem::Refresh()
{
	const CheckPoint_Data* const row = CheckPoint_Manage::GetDataByID(checkPointID);
	// The last plane may have more places than there are stages left. Those are hidden and keep
	// the state none.
	object.Show(row && checkPointID <= AppConst::MaxFightLevel);
	checkPointStateType = none;
	if(!object.IsShown()) return;
	const int next = Record().GetNextCheckPoint();
	// The stage in maxCheckPoint counts as won even if it is also the next one. It then shows as
	// passed, and a press starts no fight.
	const bool isWon = checkPointID < next || checkPointID == Record().maxCheckPoint;
	checkPointStateType = isWon ? pass : checkPointID == next ? now : nopass;
	textCheckPointCount->Set(std::to_string(checkPointID - beforeFirst));
	// Icons 0 to 2 are for plain stages and 3 to 5 for those with a BossCheck of 1: a passed boss
	// stage shows icon 1 * 3 + 1 = 4.
	for(size_t i = 0; i < checkPointStateIcons.size(); ++i)
		checkPointStateIcons[i]->Show(int(i) == row->BossCheck * 3 + checkPointStateType);
}

void CheckPointItem::ClickPoint() const
{
	MusicManager::PlayMusicEff("click");
	if(checkPointStateType == now) GotoFight(PlayerDataManager::IsDoNewbie(int(GuideID_Enum::GE_Fight)));
}

void CheckPointItem::GotoFight(bool haveGuide) const
{
	JumpFight::JumpFightScene(FightSceneType::checkpoint, checkPointID, haveGuide);
}

// --- Twenty of them ---------------------------------------------------------------

void CheckPointItemPlane::Init(int index)
{
	// The IDs run on from plane to plane: item 0 of plane 1 gets firstCheckPoint + 20.
	for(size_t i = 0; i < checkPointItems.size(); ++i)
		checkPointItems[i]->Init(index * stages + int(i) + CheckPointSaveData::firstCheckPoint);
	Show();
}

void CheckPointItemPlane::Show()
{
	constexpr vec3 over{0, 35, 0}, bob{0, -10, 0};
	// The old swing has to end first, or it would go on moving the effect. On a plane without the
	// current stage the effect then stays hidden.
	sequence.Kill();
	selectCheckPointEffect->Hide();
	for(const Ref<CheckPointItem>& item : checkPointItems)
	{
		item->Refresh();
		if(item->State() != CheckPointItem::now) continue;
		const vec3 place = item->object.Position() + over;
		selectCheckPointEffect->Show();
		selectCheckPointEffect->SetPosition(place);
		sequence = Swing(*this, *selectCheckPointEffect, property::Position, place + bob, place, .5f);
	}
}

// --- The road ---------------------------------------------------------------------

void CheckPointUI::OnInit()
{
	backBtn->onPress = [] { UIMgr::HideUI<CheckPointUI>(); };
	backChapterBtn->onPress = [] {
		UIMgr::HideUI<CheckPointUI>();
		UIMgr::ShowPanel<ChapterMapPanel>();
	};
	medalBtn->onPress = [] { UIMgr::ShowPanel<ShopCityMedalPanel>(ShopPopMedalData(ShopMedalData::CampManager)); };
	openHangUPInfo->onPress = [this] {
		ReportAdTap(AdPlace::IdleIncome);
		ShowInfo(true);
	};
	closeHangUPInfo->onPress = [this] { ShowInfo(false); };
	HasWindow(hangUPInfo->object, *closeHangUPInfo);
	hangUPInfo->onClose = [this] { ShowInfo(false); };
	heckPointContent->GetRect()->SetSize({heckPointContent->GetRect()->Size().x, below + height + above});
	// PlaceOf measures from the middle of the road, so the pivot has to be there.
	heckPointContent->GetRect()->SetPivot(vec2(.5f));
	checkPointItemPlanes.assign(planes, {});
	endimge->SetPosition(PlaceOf(-1));
	// Both images stand where the next plane would be, and one is hidden so that the two looks of
	// the planes go on alternating. With an odd count the last plane is of the first kind, and
	// topimge2 stays.
	for(const Ref<Object>& top : {topimge1, topimge2}) top->SetPosition(PlaceOf(planes));
	(planes % 2 ? topimge1 : topimge2)->Hide();
}

void CheckPointUI::OnShow(UIDataBase*)
{
	ShowInfo(false);
	ScrollToNow();
	// Only planes kept from an earlier showing need this; new ones are refreshed by Init in
	// TakePlane.
	for(const Ref<CheckPointItemPlane>& plane : checkPointItemPlanes)
		if(plane) plane->Show();
	PlacePlanes();
	// Without this, each showing would add one more timer for the counter.
	StopTimers();
	RefreshCounter();
	Every(1, 1, [this] { RefreshCounter(); });
}

void CheckPointUI::ShowInfo(bool isShown)
{
	hangUPInfo->object.Show(isShown);
	closeHangUPInfo->object.Show(isShown);
}

namespace {

// How far the upper edge of the view is below the upper end of the road.
struct RoadView
{
	Scroll& scroll;
	float room; // that can be scrolled

	// The room is at least 1, even if the view is taller than the road, because SetAt divides by
	// it.
	explicit RoadView(Object& content)
	    : scroll(*content.Parent()->Find<Scroll>()),
	      room(std::max(below + height + above - scroll.object.GetRect()->Size().y, 1.f))
	{
	}
	// The scroll position is 1 at the top, which gives -above: the view then begins in the grass
	// over the last stage.
	float At() const { return (1 - scroll.At().y) * room - above; }
	void SetAt(float at) { scroll.SetAt({0, 1 - std::clamp(at + above, 0.f, room) / room}); }
};

}

// The stage to fight now stands in the middle.
void CheckPointUI::ScrollToNow() const
{
	constexpr float half = 960;
	const int next = Record().GetNextCheckPoint() - beforeFirst;
	// With next at 30 the stage is 30 * 96 = 2880 above the lower end, and the upper edge of the
	// view goes 960 higher, to 3840. SetAt clamps this near both ends.
	RoadView(*heckPointContent).SetAt(height - float(next) * stageHeight - half);
}

void CheckPointUI::Frame(float) { PlacePlanes(); }

void CheckPointUI::PlacePlanes()
{
	// The plane at the upper edge of the view. An edge 4000 above the lower end gives 2, so planes
	// 2, 1 and 0 are wanted. In the grass at the top it equals planes, which has no slot, and the
	// loop passes over it.
	const int upper = int(height - RoadView(*heckPointContent).At()) / int(planeHeight);
	const auto isWanted = [upper](int plane) { return plane <= upper && plane >= upper - 2; };
	// Goes downwards so that a lower plane gets its index after the one above it.
	for(int i = planes - 1; i >= 0; --i)
	{
		Ref<CheckPointItemPlane>& plane = checkPointItemPlanes[size_t(i)];
		// The slot is emptied along with the return, so it does not keep pointing at a plane that
		// the pool may hand out again.
		if(plane && !isWanted(i)) UIPoolManager::Instance().DespawnOne(std::exchange(plane, {})->object);
		// If the pool has nothing to give, the slot stays empty and the next frame tries again.
		if(!plane && isWanted(i)) plane = TakePlane(i);
		if(plane) plane->object.SetIndex(-1); // what stands at its upper edge reaches over the next one
	}
}

CheckPointItemPlane* CheckPointUI::TakePlane(int index) const
{
	const string kind = index % 2 ? "CheckPointItemPlane2" : "CheckPointItemPlane1";
	Object* const object = UIPoolManager::Instance().LoadGameobjFromPool(kind, PoolPolicy::Much);
	if(!object) return nullptr;
	object->SetParent(heckPointContent.Get());
	object->SetPosition(PlaceOf(index));
	CheckPointItemPlane* const plane = object->Get<CheckPointItemPlane>();
	// A plane from the pool may still carry the stages of another place, so Init has to run each
	// time.
	plane->Init(index);
	return plane;
}

void CheckPointUI::RefreshCounter()
{
	const CheckPointSaveData& record = Record();
	hangUPTimeObj->Show(record.hangUPTime != 0);
	redpoint->Show(record.IsMaxHangUPTime());
	hangUPTimeText->Set(GlobeFunction::NumberExtension(double(record.GetBeginHangUPExp()), 2));
	const bool hasCard = PlayerDataManager::shopMedalData().isBuyMedal(ShopMedalData::CampManager);
	buyMedalTxt->Set(Words(hasCard ? "general.active" : "general.hire_the_manager"));
}

CheckPointItem* CheckPointUI::GetNextPoint() const
{
	// Counted from zero: 45 stages after the first is item 5 of plane 2. The result is null if
	// that plane is not there or lies past the end of the road.
	const size_t next = size_t(Record().GetNextCheckPoint() - CheckPointSaveData::firstCheckPoint);
	const size_t plane = next / CheckPointItemPlane::stages;
	const bool isSeen = plane < checkPointItemPlanes.size() && checkPointItemPlanes[plane];
	return isSeen ? checkPointItemPlanes[plane]->Item(next % CheckPointItemPlane::stages) : nullptr;
}

}
