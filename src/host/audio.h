#pragma once
#include "host/assets.h"

namespace host {

// One track of music, always from its start; any number of overlapping sounds.
void PlayMusic(Asset<SoundData> track, bool loop);
void PauseMusic();
void ResumeMusic();
void MusicVolume(float volume);
bool MusicPlays();

void PlaySound(Asset<SoundData> sound);
void PauseSounds();
void ResumeSounds();
void SoundVolume(float volume);

}
