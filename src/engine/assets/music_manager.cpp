#include "engine/assets/music_manager.h"
#include "engine/assets/asset_manager.h"
#include "engine/saves/player_settings.h"
#include "host/basics/log.h"
#include "host/device/page.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(MusicManager)

void MusicManager::Init()
{
	WhenThere([] { return HasBundle("sounds"); },
	    [this] {
		    for(auto& [name, sound] : AssetManager::Instance().LoadAllAssets<SoundData>("sounds"))
			    allMusicDictionary[name] = sound;
		    if(!wanted.empty()) PlayMusicBG(string(wanted), wantedLoops);
		    Run([this] { return DecodeSounds(); });
	    });
	const PlayerSettings& player = PlayerSettings::Get();
	if(!player.soundType) PauseEffect();
	if(!player.musicType) PauseBG();
}

// A few in each frame behind the loading bar. Music is decoded while it plays.
Routine MusicManager::DecodeSounds()
{
	constexpr int together = 2;
	int done = 0;
	for(const auto& [name, sound] : allMusicDictionary)
	{
		if(name.ends_with("background")) continue;
		if(++done % together == 0) co_await NextFrame();
		MakeReady(sound);
	}
}

void MusicManager::PlayMusicBG(string_view name, bool loop)
{
	wanted = name;
	wantedLoops = loop;
	if(isPauseBG || allMusicDictionary.empty()) return;
	const auto track = allMusicDictionary.find(name);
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
	if(isPauseEffect || allMusicDictionary.empty()) return;
	const auto sound = allMusicDictionary.find(name);
	if(sound == allMusicDictionary.end())
		Log(Level::Error, "找不到：" + string(name));
	else
	{
		constexpr double together = .06; // many that begin at once sound like one, and no louder
		double& last = heard.try_emplace(string(name), -1).first->second;
		if(last >= 0 && Time::RealNow() - last < together) return;
		last = Time::RealNow();
		PlaySound(sound->second);
	}
}

void MusicManager::PlayJingle(string_view name)
{
	constexpr double apart = .5;
	if(lastJingle >= 0 && Time::RealNow() - lastJingle < apart) return;
	lastJingle = Time::RealNow();
	PlayMusicEff(name);
}

void MusicManager::PlayOver(string_view name, float seconds)
{
	PlayMusicEff(name);
	if(isPauseEffect) return;
	StopRoutines();
	Run([this, seconds]() -> Routine {
		constexpr double down = .08, up = .9, depth = .75;
		const double begin = Time::RealNow(), end = begin + seconds + up;
		for(double now = begin; now < end; now = Time::RealNow())
		{
			SetBgVolume(float(1 - depth * std::clamp(std::min((now - begin) / down, (end - now) / up), 0., 1.)));
			co_await NextFrame();
		}
		SetBgVolume(1);
	});
}

void MusicManager::PauseBG()
{
	PauseMusic();
	isPauseBG = true;
}

void MusicManager::ResumBG()
{
	ResumeMusic();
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
