#pragma once
#include "engine/singleton.h"
#include "host/sound/audio.h"
#include <map>

namespace TessaryEngine {

// One track of music and any number of sounds, by name. The player can switch off each of the two.
class MusicManager : public Singleton<MusicManager>
{
public:
	// Whoever wants to be heard calls these; they are silent while there is no manager.

	// The same track goes on, another one waits until it has faded. While music is off the track is remembered and
	// starts when music is switched on.
	static void PlayMusicBG(string_view name, bool loop = true);
	static void FadeMusic(); // until the next PlayMusicBG
	static void PlayMusicEff(string_view name, bool loop = false);
	static void PlayJingle(string_view name); // a long sound: those that follow at once are left out
	static void PlayOver(string_view name, float seconds); // the music steps back meanwhile
	static void PlayOften(string_view name); // each time a little different when it comes again at once

	void Init();
	void PauseBG();
	void ResumBG();
	void PauseEffect();
	void ResumEffect();
	void SetBgVolume(float volume);
	void SetMusicEffVolume(float volume);
	const string& BackgroundUrl() const { return backgroundUrl; } // the track last started

	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	Routine DecodeSounds();
	void Want(string_view track, bool loop);
	void StartNext();
	void PlayEffect(string_view name, float loudness, float pitch);

	std::map<string, Asset<SoundData>, std::less<>> allMusicDictionary;
	bool isPauseEffect = false, isPauseBG = false;
	string backgroundUrl, wanted;
	bool wantedLoops = false;
	Asset<SoundData> next; // track that waits for the end of the one before
	float level = 1; // of the music
	bool leaves = false; // and fades
	double lastJingle = -1, steppedBackUntil = -1, lastFrame = 0;
	int variant = 0;
	std::map<string, double, std::less<>> heard; // when each sound began last
};

}
