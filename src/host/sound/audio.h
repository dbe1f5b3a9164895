#pragma once
#include "host/files/assets.h"

namespace host {

// One track of music, always from its start; any number of overlapping sounds.
void PlayMusic(Asset<SoundData> track, bool loop);
void PauseMusic();
void ResumeMusic();
void MusicVolume(float volume);
bool MusicPlays();

void PlaySound(Asset<SoundData> sound, float loudness = 1, float pitch = 1); // the log tells its name
void MakeReady(const Asset<SoundData>& sound); // decodes it before it is needed, so that no frame waits for it
void PauseSounds(); // all fall silent; until they are resumed, no new ones begin
void ResumeSounds();
void SoundVolume(float volume);

// A sound from the content of an OGG or WAV file; a broken one is logged when it is first played.
Asset<SoundData> NewSound(string_view file, std::shared_ptr<const string> content);
void HoldAudio(bool hold); // while the game has no focus

}
