#pragma once
#include "engine/assets/pool_manager.h"
#include "engine/world/screen_to_world_manager.h"
#include "host/ui/ui.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

enum class BuildShowType_Enum;

// Any marker over the map: it stands over its point whatever the camera does.
class MapTag : public Component
{
public:
	void Attach(FollowParent_Enum layer, vec3 point, vec2 offset = vec2(0));
	void Attach(FollowParent_Enum layer, Object& target, vec3 above); // over something that moves

	// One from the scene's pool, none when its template is missing.
	template<class Tag>
	static Tag* Take(string_view name)
	{
		Object* const made = ScenePoolManager::Instance().LoadGameobjFromPool(name);
		return made ? made->Get<Tag>() : nullptr;
	}

protected:
	static Picture ItemIcon(int itemID);
	static Picture KindIcon(string_view name); // kinds and states of buildings
	static Picture StateIcon(BuildShowType_Enum state); // none for states without one
	void Pop(); // how a new marker comes: it springs up and shakes
};

}
