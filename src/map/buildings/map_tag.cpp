/*
 * Places markers on the overlay above the map and gives them their icons and their entrance. A
 * Follow component keeps each one over a fixed point or over a moving target, and a Group lets
 * touches through and carries the alpha for fades.
 */
#include "map/buildings/map_tag.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "host/objects/tween.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

void MapTag::Attach(FollowParent_Enum layer, vec3 point, vec2 offset)
{
	if(ScreenToWorldManager* const overlay = ScreenToWorldManager::Instance()) overlay->AddChild(object, layer);
	// Attaching again reuses the components that are already there.
	Follow* follow = object.Get<Follow>();
	if(!follow) follow = &object.Add<Follow>();
	Group* group = object.Get<Group>();
	if(!group) group = &object.Add<Group>();
	group->input = false; // touches go through to the map
	// Otherwise a marker that followed something before would go on doing so instead of keeping to
	// its point.
	follow->target = nullptr;
	follow->point = point;
	follow->offset = offset;
	follow->Place();
}

void MapTag::Attach(FollowParent_Enum layer, Object& target, vec3 above)
{
	// Placed at the target's present position first, so it does not start elsewhere. After that
	// point no longer means a place in the world but the distance from the target.
	Attach(layer, target.WorldPosition() + above);
	Follow* const follow = object.Get<Follow>();
	if(!follow) return;
	follow->target = target;
	follow->point = above;
}

Picture MapTag::ItemIcon(int itemID)
{
	const Item_Data* const item = Item_Manage::GetDataByID(itemID);
	return item ? AssetManager::Instance().LoadTexture("icon", item->Icon) : Picture();
}

Picture MapTag::KindIcon(string_view name) { return AssetManager::Instance().LoadTexture("buildtypeicon", name); }

Picture MapTag::StateIcon(BuildShowType_Enum state)
{
	using enum BuildShowType_Enum;
	switch(state)
	{
	case BT_CanUp: return KindIcon("t_buildcanup");
	case BT_WorkFree: return KindIcon("t_workfree");
	case BT_WorkerIll: return KindIcon("t_getill");
	case BT_NoHero: return KindIcon("t_heroget");
	case BT_WorkUnlock: return KindIcon("t_worklock");
	case BT_AddBed: return KindIcon("t_bedup");
	default: return {};
	}
}

void MapTag::Pop()
{
	constexpr vec3 stretches[]{{.6f, 2, 1}, {1.5f, .5f, 1}, {.8f, 1.5f, 1}, {1.2f, .8f, 1}, {1, 1, 1}};
	constexpr struct
	{
		float angle, seconds;
	} turns[]{{10, .08f}, {-10, .16f}, {8, .16f}, {-8, .16f}, {0, .08f}};

	// An entrance cut short can leave the marker tilted or stretched, so scale and angle are set
	// afresh.
	KillTweens(object);
	object.SetAngles(vec3(0));
	object.SetScale({1, 0, 1});
	// Five stretches take .5 seconds and the turns after them .64, ending at scale 1 and angle 0.
	// The fade below runs beside them.
	Tween spring = Sequence(*this);
	for(const vec3& stretch : stretches) spring.Then(To(object, property::Scale, stretch, .1f));
	for(const auto& [angle, seconds] : turns) spring.Then(To(object, property::Angles, {0, 0, angle}, seconds));
	// Relies on the Group that Attach adds, so a marker has to be attached before it pops.
	object.Get<Group>()->alpha = 0;
	To(object, property::Alpha, 1, .3f);
}

}
