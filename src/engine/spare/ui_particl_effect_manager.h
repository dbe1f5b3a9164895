#pragma once
// Spare: it works and is tested, but nothing in the game uses it yet.
#include "engine/singleton.h"
#include "host/objects/clips.h"
#include <map>

namespace TessaryGame {

// Plays the effects that stand ready below it, by name.
class UIParticlEffectManager : public Singleton<UIParticlEffectManager>
{
public:
	void PlayUIParticlEff(string_view name, vec3 position);

	void Created() override;
	void Fields(FieldList&) override;

private:
	vector<Ref<Particles>> allEffectAudioSourceList; // all below its object
	std::map<string, Ref<Particles>, std::less<>> allEffectAudioSourceDic;
};

}
