/*
 * Plays one background track and single effects by name from the dictionary that Init fills. The
 * player's switches live in isPauseBG and isPauseEffect; while music is off PlayMusicBG only
 * remembers the track, and ResumBG asks for it again.
 */
#include "engine/music_manager.h"
#include "engine/asset_manager.h"
#include "engine/player_settings.h"
#include "host/fields.h"
#include "host/log.h"

namespace TessaryEngine {

HOST_COMPONENT(MusicManager)

void MusicManager::Init()
{
	for(auto& [name, sound] : AssetManager::Instance().LoadAllAssets<SoundData>("sounds"))
		allMusicDictionary[name] = sound;
	const PlayerSettings& player = PlayerSettings::Get();
	if(!player.soundType) PauseEffect();
	if(!player.musicType) PauseBG();
}

void MusicManager::PlayMusicBG(string_view name, bool loop)
{
	wanted = name;
	wantedLoops = loop;
	if(isPauseBG) return;
	const auto track = allMusicDictionary.find(name);
	// A missing track is logged and the current one plays on.
	if(track == allMusicDictionary.end())
		Log(Level::Error, "找不到：" + string(name));
	else if(name != backgroundUrl)
	{
		backgroundUrl = name;
		PlayMusic(track->second, loop);
	}
}

void MusicManager::PlayMusicEff(string_view name, bool)
{
	if(isPauseEffect) return;
	const auto sound = allMusicDictionary.find(name);
	if(sound == allMusicDictionary.end())
		Log(Level::Error, "找不到：" + string(name));
	else
		PlaySound(sound->second);
}

void MusicManager::PlayJingle(string_view name)
{
	constexpr double apart = .5;
	// A negative time means that no jingle has played yet. One that comes .3 s after the last
	// accepted one is dropped without moving the mark.
	if(lastJingle >= 0 && Time::RealNow() - lastJingle < apart) return;
	lastJingle = Time::RealNow();
	PlayMusicEff(name);
}

void MusicManager::PauseBG()
{
	PauseMusic();
	isPauseBG = true;
}

void MusicManager::ResumBG()
{
	ResumeMusic();
	// Has to be cleared before PlayMusicBG, which would otherwise return early.
	isPauseBG = false;
	if(!wanted.empty()) PlayMusicBG(string(wanted), wantedLoops);
}

void MusicManager::PauseEffect()
{
	PauseSounds();
	isPauseEffect = true;
}

void MusicManager::ResumEffect()
{
	ResumeSounds();
	isPauseEffect = false;
}

void MusicManager::SetBgVolume(float volume) { MusicVolume(volume); }

void MusicManager::SetMusicEffVolume(float volume) { SoundVolume(volume); }

}
