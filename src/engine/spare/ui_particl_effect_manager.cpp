#include "engine/spare/ui_particl_effect_manager.h"
#include "host/basics/log.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(UIParticlEffectManager)

// An effect is known by the name of the object around it, those directly below the manager by their own.
void UIParticlEffectManager::Created()
{
	for(Particles* const effect : object.FindAll<Particles>()) allEffectAudioSourceList.push_back(*effect);
	for(const Ref<Particles>& effect : allEffectAudioSourceList)
	{
		const Object* const parent = effect->object.Parent();
		const string& key = parent && parent->name != "UIParticlEffectMgr" ? parent->name : effect->object.name;
		Log("特效" + key);
		allEffectAudioSourceDic[key] = effect;
	}
}

void UIParticlEffectManager::PlayUIParticlEff(string_view name, vec3 position)
{
	const auto effect = allEffectAudioSourceDic.find(name);
	if(effect == allEffectAudioSourceDic.end() || !effect->second) return;
	effect->second->object.SetPosition(position);
	effect->second->Play();
}

}
