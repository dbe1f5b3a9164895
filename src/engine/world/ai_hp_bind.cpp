/*
 * Hands the bar and the icon to their layers in Init, then moves them in each late frame to the
 * point of the UI where the fighter's world position falls.
 */
#include "engine/world/ai_hp_bind.h"
#include "engine/world/screen_to_world_manager.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(AIHpBind)

void AIHpBind::Init(Object& bar, Object* skill)
{
	m_ImageTrans = bar;
	m_skillTrans = skill;
	ScreenToWorldManager* const layers = ScreenToWorldManager::Instance();
	if(!layers) return;
	layers->AddChild(bar, FollowParent_Enum::F_HpPar);
	if(skill) layers->AddChild(*skill, FollowParent_Enum::F_Skill);
}

void AIHpBind::LateFrame(float)
{
	ScreenToWorldManager* const layers = ScreenToWorldManager::Instance();
	if(!layers) return;
	// A hidden element is not moved, so its position is old until the first late frame that finds
	// it shown.
	for(const Ref<Object>& element : {m_ImageTrans, m_skillTrans})
		if(element && element->IsShown())
			element->SetPosition(vec3(layers->GetUILocalPostion(object.WorldPosition()), 0));
}

}
