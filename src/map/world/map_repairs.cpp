// What breaks and is mended on the map: the bridge of the first chapter, and things in the camp.
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "host/objects/clips.h"
#include "map/world/camp_repair.h"
#include "map/world/map_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/wasteland.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

constexpr int FirstChapter = 1;

void MapManager::FindBridge()
{
	qiaoObj = object.Child("qiao");
	poqiaoObj = object.Child("poqiao");
	propObj = object.Child("prop");
	if(propObj) propObj->Hide();
	if(PlayerDataManager::GetCurChapterID() != FirstChapter) return;
	// A guide number past 1 means that the bridge broke earlier, so the wreck is there from the
	// start. In other chapters both bridges stay as the scene has them.
	const bool isBroken = PlayerDataManager::GetCurChapter().curNewbieID > 1;
	if(qiaoObj) qiaoObj->Show(!isBroken);
	if(poqiaoObj) poqiaoObj->Show(isBroken);
}

void MapManager::QiaoHide()
{
	if(qiaoObj) qiaoObj->Hide();
	for(const Ref<Object>& wreck : {poqiaoObj, propObj})
		if(wreck) wreck->Show();
}

// --- Repairs ------------------------------------------------------------------------

void MapManager::FindRepairs()
{
	constexpr int sceneryOfFirst = 3;
	Object* const places = object.Child("repair");
	for(int i = 0; places && i < places->ChildCount(); ++i)
	{
		Object& place = *places->Child(i);
		// Each place gets an entry, even without a button or a model, so that place i keeps the
		// number i + 1, from which the other methods subtract 1 again.
		RepairPlace& repair = repairList.emplace_back();
		if(place.ChildCount() >= 2)
		{
			repair.broken = place.Child(0);
			repair.repaired = place.Child(1);
		}
		else if((repair.repaired = AssetManager::Instance().LoadGameobj("penquanxiaoguo")))
		{
			// The place has no pair of children: an empty object marks where it is, so that taps
			// and tools have something to go by, and the loaded effect appears once it is
			// repaired.
			repair.broken = New("broken", &place);
			repair.repaired->SetParent(&object);
			repair.repaired->SetPosition({-5, 0, 15});
		}
		const int id = i + 1;
		// In the first chapter place 3 gets no button; in the others it does.
		const bool hasButton = PlayerDataManager::GetCurChapterID() != FirstChapter || id != sceneryOfFirst;
		if(hasButton) repair.button = MapTag::Take<CampRepair>("CampRepair");
		if(repair.button) repair.button->OnInit(id);
		if(repair.button && repair.broken) repair.button->TakeTaps(*repair.broken);
		ShowRepaired(id, Wasteland::IsRepaired(id));
	}
}

// The number must be in range: unlike the public methods, this one does not check it.
void MapManager::ShowRepaired(int repairID, bool isDone)
{
	const RepairPlace& repair = repairList[size_t(repairID - 1)];
	if(repair.broken) repair.broken->Show(!isDone);
	if(repair.repaired) repair.repaired->Show(isDone);
	if(repair.button) repair.button->RefreshUI();
}

void MapManager::ShowKnownRepairs()
{
	for(const RepairPlace& repair : repairList)
		if(repair.button) repair.button->RefreshUI();
}

void MapManager::ShowCampRepair(int repairID)
{
	if(repairID < 1 || repairID > int(repairList.size()) || Wasteland::IsRepaired(repairID)) return;
	if(const Ref<CampRepair>& button = repairList[size_t(repairID - 1)].button) button->object.Show();
}

void MapManager::OpenRepair(int repairID)
{
	if(repairID < 1 || repairID > int(repairList.size())) return;
	if(const Ref<CampRepair>& button = repairList[size_t(repairID - 1)].button) button->Open();
}

void MapManager::PointAtRepair(int repairID)
{
	if(repairID < 1 || repairID > int(repairList.size())) return;
	if(const Ref<CampRepair>& button = repairList[size_t(repairID - 1)].button) button->ShowFinger();
}

// Tools fly over the place until it is whole, on the viewer's side: a tower would hide them. Two repairs may go on at
// once.
void MapManager::RepairBuild(int index)
{
	constexpr float nearer = 3.2f;
	static const struct
	{
		int chapter, repair;
		vec3 middle;
	} middles[]{{1, 1, {0, 1, 0}}, {1, 2, {0, 3, 0}}, {3, 1, {2.6f, 1, 0}}};
	if(index < 1 || index > int(repairList.size())) return;
	MusicManager::PlayMusicEff("repairbuild");
	RepairPlace& repair = repairList[size_t(index - 1)];
	if(repair.button) repair.button->RefreshUI();
	const auto isThis = [=](const auto& one) {
		return one.chapter == PlayerDataManager::GetCurChapterID() && one.repair == index;
	};
	// In chapter 3, repair 1 finds (2.6, 1, 0); repair 2 is not listed there and gets (0, 2, 0), a
	// point 2 above the broken thing.
	const auto own = std::ranges::find_if(middles, isThis);
	const Ref<Object> anim = AssetManager::Instance().LoadGameobj("RepairAnim");
	Clips* const clips = anim ? anim->Get<Clips>() : nullptr;
	// Without the animation, or a broken thing to place it at, the repaired state appears at once.
	if(!clips || !repair.broken) return ShowRepaired(index, true);
	repair.tools = anim;
	anim->SetParent(&object);
	anim->SetAngles({45, -45, 0});
	const vec3 middle = own == std::end(middles) ? vec3(0, 2, 0) : own->middle;
	// Forward depends on the angles, so these are set first. Going 3.2 against it brings the tools
	// nearer to the viewer.
	anim->SetWorldPosition(repair.broken->WorldPosition() + middle - anim->Forward() * nearer);
	// The swap waits for the end of the clip. `index` and `anim` are captured by value, as this
	// method has returned long before then.
	clips->Play({}, Loop::Once, [this, index, anim] {
		ShowRepaired(index, true);
		Destroy(*anim);
	});
}

// Nothing clears `tools` when the clip ends; this counts on the Ref being empty once its object is
// destroyed.
bool MapManager::IsRepairing() const
{
	return std::ranges::any_of(repairList, [](const RepairPlace& repair) { return bool(repair.tools); });
}

}
