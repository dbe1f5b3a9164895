/*
 * Keeps the layers that hold UI above the world and scales them against the camera's size.
 * AddChild puts an element into a layer, which GetParentByEnum makes on demand, and
 * GetUILocalPostion gives the point at which a follower places its element. The layer of kind F_No
 * is a field and not part of parentDic, so HideAll and ClearAll treat it apart: they hide or
 * destroy its children and leave the layer itself.
 */
#include "engine/world/screen_to_world_manager.h"
#include "engine/world/carmer_manager.h"
#include "host/files/fields.h"
#include "host/ui/rect.h"

namespace TessaryEngine {

HOST_COMPONENT(ScreenToWorldManager, FollowParentRectTrans)

namespace {

// In the order of FollowParent_Enum, whose value is the index; a new kind needs its name at the
// same place.
constexpr const char* names[]{
    "F_No", "F_HpPar", "F_Skill", "F_PeopleProPar", "F_BuildTag", "F_BuildTypeTag", "F_WorkerExp", "F_wasteTag"};

}

void ScreenToWorldManager::AddChild(Object& childTrans, FollowParent_Enum parentEnum)
{
	childTrans.SetParent(GetParentByEnum(parentEnum));
	childTrans.SetScale(vec3(1));
	childTrans.SetPosition(vec3(0));
}

Object* ScreenToWorldManager::GetParentByEnum(FollowParent_Enum parentEnum)
{
	if(parentEnum == FollowParent_Enum::F_No) return FollowParentRectTrans.Get();
	// Adds an empty entry for a new kind. The reference stays valid while the layer is made, as a
	// map does not move its entries.
	Ref<Object>& layer = parentDic[parentEnum];
	if(layer) return layer.Get();
	Object& made = New(names[size_t(parentEnum)], &object);
	made.Add<Rect>().Stretch();
	layer = made;
	// Layers of higher kinds have to come first among the children. With F_BuildTag and F_wasteTag
	// there, F_Skill gets index 2, and F_WorkerExp after that gets 1.
	const auto isHigher = [&](const auto& one) { return one.first > parentEnum && one.second; };
	made.SetIndex(int(std::ranges::count_if(parentDic, isHigher)));
	SetScale();
	return &made;
}

vec2 ScreenToWorldManager::GetUILocalPostion(vec3 wolrdPos)
{
	return CarmerManager::Instance() && FollowParentRectTrans ? ToUi(wolrdPos, *FollowParentRectTrans) : vec2(0);
}

// Elements keep their size relative to the world.
void ScreenToWorldManager::SetScale()
{
	const CarmerManager* const cameras = CarmerManager::Instance();
	const Camera* const camera = cameras ? cameras->MainCamera() : nullptr;
	if(!camera) return;
	// With initCamera at 10, a camera zoomed out to size 20 gives a scale of 0.5.
	const vec3 scale(cameras->initCamera / camera->size);
	const auto fit = [=](const Ref<Object>& layer) {
		if(layer && layer->Scale() != scale) layer->SetScale(scale); // everything in it has to be laid out again
	};
	fit(FollowParentRectTrans);
	for(const auto& [kind, layer] : parentDic) fit(layer);
}

void ScreenToWorldManager::LateFrame(float) { SetScale(); }

void ScreenToWorldManager::HideAll()
{
	if(FollowParentRectTrans)
		for(int i = FollowParentRectTrans->ChildCount() - 1; i >= 0; --i) FollowParentRectTrans->Child(i)->Hide();
	for(const auto& [kind, layer] : parentDic)
		if(layer) layer->Hide();
}

void ScreenToWorldManager::ClearAll()
{
	if(FollowParentRectTrans) DestroyChildren(*FollowParentRectTrans);
	// The map is emptied before the first layer is destroyed, so a later GetParentByEnum makes new
	// layers.
	for(const auto& [kind, layer] : std::exchange(parentDic, {}))
		if(layer) Destroy(*layer);
}

}
