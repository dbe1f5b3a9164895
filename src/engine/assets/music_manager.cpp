/*
 * Looks sounds up by name and hands them to the host's audio: one background track that fades, and
 * effects that are thinned out when they crowd. The static calls go through Instance() and do
 * nothing without one. Want notes the track and, if another still plays, puts the new one in next;
 * Frame then lowers level to 0 and calls StartNext. Requests that come before Init has filled
 * allMusicDictionary, or while music is off, stay in wanted and are made again later.
 */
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
		    // Until the sounds are loaded the dictionary is empty and Want returns early, so the
		    // last wish is repeated here.
		    if(!wanted.empty()) Want(string(wanted), wantedLoops);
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
		// The wait comes before every second sound, so the first frame readies one and later
		// frames up to two. The loop holds its place in the map across frames: no entry may be
		// erased meanwhile.
		if(++done % together == 0) co_await NextFrame();
		MakeReady(sound);
	}
}

void MusicManager::PlayMusicBG(string_view name, bool loop)
{
	if(MusicManager* const music = Instance()) music->Want(name, loop);
}

void MusicManager::FadeMusic()
{
	if(MusicManager* const music = Instance()) music->leaves = true;
}

void MusicManager::Want(string_view name, bool loop)
{
	wanted = name;
	wantedLoops = loop;
	leaves = false;
	if(isPauseBG || allMusicDictionary.empty()) return;
	const auto track = allMusicDictionary.find(name);
	if(track == allMusicDictionary.end())
		Log(Level::Error, "找不到：" + string(name));
	else if(name != backgroundUrl)
	{
		// Changes at the request and not at the start, so asking for the same track again during
		// the fade does nothing.
		backgroundUrl = name;
		next = track->second;
		if(!MusicPlays()) StartNext();
	}
}

void MusicManager::StartNext()
{
	SetBgVolume(level = 1); // it rises by itself
	PlayMusic(std::exchange(next, nullptr), wantedLoops);
}

// Brings the music to the level that it should have.
void MusicManager::Frame(float)
{
	constexpr float fades = .4f, stepsBack = .1f, returns = 1,
	                behind = .25f; // seconds between silent and full; a level
	const double now = Time::RealNow();
	const float passed = float(now - std::exchange(lastFrame, now));
	const bool isBehind = now < steppedBackUntil;
	// From level 1, a change of track takes .4 s to reach 0, stepping back to .25 takes .75 * .1 =
	// .075 s, and the return from there .75 s.
	const float goal = next || leaves ? 0 : isBehind ? behind : 1, before = level;
	level = level < goal ? std::min(goal, level + passed / returns)
	                     : std::max(goal, level - passed / (isBehind ? stepsBack : fades));
	// std::max stops exactly at the goal, so the comparison with 0 can't miss.
	if(next && level == 0) return StartNext();
	if(level != before) SetBgVolume(level);
}

void MusicManager::PlayMusicEff(string_view name, bool)
{
	if(MusicManager* const music = Instance()) music->PlayEffect(name, 1, 1);
}

void MusicManager::PlayOften(string_view name)
{
	constexpr float pitches[]{1.06f, .95f, 1.03f, .91f, 1}, again = 1.5f, crowd = .2f, softer = .6f;
	MusicManager* const music = Instance();
	if(!music) return;
	const auto last = music->heard.find(name);
	// Has to be read before PlayEffect writes the new time. A repeat after .1 s is softer and
	// takes the next pitch, after 1 s only the pitch differs, and from 1.5 s on it is plain.
	const double since = last == music->heard.end() ? again : Time::RealNow() - last->second;
	music->PlayEffect(
	    name, since < crowd ? softer : 1, since < again ? pitches[++music->variant % std::size(pitches)] : 1);
}

void MusicManager::PlayEffect(string_view name, float loudness, float pitch)
{
	if(isPauseEffect || allMusicDictionary.empty()) return;
	const auto sound = allMusicDictionary.find(name);
	if(sound == allMusicDictionary.end())
		Log(Level::Error, "找不到：" + string(name));
	else
	{
		constexpr double together = .06; // many that begin at once sound like one, and no louder
		double& last = heard.try_emplace(string(name), -1).first->second;
		if(Time::RealNow() - last < together) return;
		last = Time::RealNow();
		PlaySound(sound->second, loudness, pitch);
	}
}

void MusicManager::PlayJingle(string_view name)
{
	constexpr double apart = .5;
	MusicManager* const music = Instance();
	if(!music || Time::RealNow() - music->lastJingle < apart) return;
	music->lastJingle = Time::RealNow();
	music->PlayEffect(name, 1, 1);
}

void MusicManager::PlayOver(string_view name, float seconds)
{
	PlayMusicEff(name);
	MusicManager* const music = Instance();
	if(music && !music->isPauseEffect) music->steppedBackUntil = Time::RealNow() + seconds;
}

void MusicManager::PauseBG()
{
	PauseMusic();
	isPauseBG = true;
}

void MusicManager::ResumBG()
{
	// Want returns early while this is set, so it is cleared first.
	isPauseBG = false;
	if(!wanted.empty()) Want(string(wanted), wantedLoops); // another track begins at once, the same goes on
	ResumeMusic();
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
