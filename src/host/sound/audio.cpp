#include "host/sound/audio.h"
#include "host/basics/log.h"
#include "host/host.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <filesystem>

namespace host {

namespace {

// The opened sound device. Everything decoded for it holds it, so that it closes last.
struct Device
{
	Device()
	{
		SDL_InitSubSystem(SDL_INIT_AUDIO);
		open = Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
		if(!open) Log(Level::Warning, string("no sound: ") + SDL_GetError());
	}
	~Device()
	{
		if(open) Mix_CloseAudio();
		SDL_QuitSubSystem(SDL_INIT_AUDIO);
	}
	bool open;
};

}

struct SoundData
{
	string file;
	std::shared_ptr<const string> content;
	std::shared_ptr<Device> device;
	Mix_Chunk* chunk = nullptr;
	Mix_Music* music = nullptr;
	bool broken = false;

	~SoundData()
	{
		Mix_FreeChunk(chunk);
		Mix_FreeMusic(music);
	}

	SDL_RWops* Open() { return SDL_RWFromConstMem(content->data(), int(content->size())); }

	// The mixer does not close what it cannot decode, so that is done here.
	Mix_Chunk* LoadWhole()
	{
		SDL_RWops* const source = Open();
		Mix_Chunk* const whole = Mix_LoadWAV_RW(source, 0);
		if(source) SDL_RWclose(source);
		return whole;
	}

	// Decodes it at first use, whole as a sound or piece by piece as music.
	bool Decode(const std::shared_ptr<Device>& on, bool asMusic)
	{
		device = on;
		if(broken || (asMusic ? music != nullptr : chunk != nullptr)) return !broken;
		if(asMusic)
			music = Mix_LoadMUS_RW(Open(), 1);
		else
			chunk = LoadWhole();
		broken = !music && !chunk;
		if(broken) Log(Level::Error, file + ": no sound: " + SDL_GetError());
		return !broken;
	}
};

namespace {

// Without a device everything is remembered and nothing is heard.
class Audio
{
public:
	Audio()
	{
		if(!Host::Current().GetOptions().window) return;
		device = std::make_shared<Device>();
		if(!device->open) device = nullptr;
	}
	~Audio()
	{
		if(!device) return;
		Mix_HaltChannel(-1);
		Mix_HaltMusic();
	}

	void PlayMusic(Asset<SoundData> next, bool loop)
	{
		if(device) Mix_HaltMusic();
		track = std::move(next);
		musicPaused = false;
		if(!device || !track) return;
		constexpr int rises = 600; // milliseconds
		if(!track->Decode(device, true) || Mix_FadeInMusic(track->music, loop ? -1 : 0, rises) != 0) track = nullptr;
		Apply();
	}

	void PlaySound(Asset<SoundData> sound)
	{
		if(soundsPaused || !sound) return;
		Log("sound " + std::filesystem::path(sound->file).stem().string());
		if(!device || !sound->Decode(device, false)) return;
		int channel = Mix_PlayChannel(-1, sound->chunk, 0);
		if(channel < 0)
		{
			Mix_AllocateChannels(Mix_AllocateChannels(-1) + 16);
			channel = Mix_PlayChannel(-1, sound->chunk, 0);
		}
		if(channel < 0) return;
		Mix_Volume(channel, int(soundVolume * MIX_MAX_VOLUME));
		if(held) Mix_Pause(channel);
		playing.resize(Mix_AllocateChannels(-1));
		playing[channel] = std::move(sound);
	}

	void MakeReady(SoundData& sound) const
	{
		if(device) sound.Decode(device, false);
	}

	bool MusicPlays() const { return track && !musicPaused && (!device || Mix_PlayingMusic()); }

	// Brings the mixer to the state below.
	void Apply()
	{
		if(!device) return;
		Mix_VolumeMusic(int(musicVolume * MIX_MAX_VOLUME));
		Mix_Volume(-1, int(soundVolume * MIX_MAX_VOLUME));
		musicPaused || held ? Mix_PauseMusic() : Mix_ResumeMusic();
		soundsPaused || held ? Mix_Pause(-1) : Mix_Resume(-1);
	}

	float musicVolume = 1, soundVolume = 1;
	bool musicPaused = false, soundsPaused = false, held = false;

private:
	std::shared_ptr<Device> device;
	Asset<SoundData> track;
	vector<Asset<SoundData>> playing; // by channel: a sound lives until it has been heard
};

template<class T>
void Set(T Audio::*state, T value)
{
	Module<Audio>().*state = value;
	Module<Audio>().Apply();
}

float Share(float volume) { return volume > 0 ? std::min(volume, 1.f) : 0; }

}

void PlayMusic(Asset<SoundData> track, bool loop) { Module<Audio>().PlayMusic(std::move(track), loop); }
void PauseMusic() { Set(&Audio::musicPaused, true); }
void ResumeMusic() { Set(&Audio::musicPaused, false); }
void MusicVolume(float volume) { Set(&Audio::musicVolume, Share(volume)); }
bool MusicPlays() { return Module<Audio>().MusicPlays(); }

void PlaySound(Asset<SoundData> sound) { Module<Audio>().PlaySound(std::move(sound)); }
void MakeReady(const Asset<SoundData>& sound)
{
	if(sound) Module<Audio>().MakeReady(*sound);
}
void PauseSounds() { Set(&Audio::soundsPaused, true); }
void ResumeSounds() { Set(&Audio::soundsPaused, false); }
void SoundVolume(float volume) { Set(&Audio::soundVolume, Share(volume)); }

Asset<SoundData> NewSound(string_view file, std::shared_ptr<const string> content)
{
	return std::make_shared<SoundData>(SoundData{string(file), std::move(content)});
}

void HoldAudio(bool hold) { Set(&Audio::held, hold); }

}
