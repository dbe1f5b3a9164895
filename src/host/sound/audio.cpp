/*
 * Plays music and sounds through SDL_mixer. The free functions at the end pass to one Audio, whose
 * public fields hold the wanted volumes and pauses; Set changes one field and Apply then brings
 * the mixer in line with them all. Sounds arrive as undecoded bytes and are decoded at first use.
 * Audio and every decoded sound share the Device, which therefore closes after the last of them.
 * Without a window or a working device the state is still kept, but the mixer is not touched.
 */
#include "host/sound/audio.h"
#include "host/basics/log.h"
#include "host/host.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <cmath>
#include <filesystem>
#include <map>

namespace host {

namespace {

// The opened sound device. Everything decoded for it holds it, so that it closes last.
struct Device
{
	Device()
	{
		SDL_InitSubSystem(SDL_INIT_AUDIO);
		// Retune counts on this form: two sides of 16 bits, so four bytes for each moment.
		open = Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
		if(!open) Log(Level::Warning, string("no sound: ") + SDL_GetError());
	}
	~Device()
	{
		// The mixer has to close before the audio subsystem under it ends.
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
	std::map<float, Mix_Chunk*> retuned; // by pitch
	Mix_Music* music = nullptr;
	// Stays set after a failure, so a bad file is neither decoded nor logged again.
	bool broken = false;

	// This body runs before the members go, so the device is still open and the bytes that the
	// music streams from still exist.
	~SoundData()
	{
		Mix_FreeChunk(chunk);
		for(const auto& [pitch, other] : retuned) Mix_FreeChunk(other);
		Mix_FreeMusic(music);
	}

	// Reads the bytes in place without copying them, so `content` must outlive any music opened
	// from it.
	SDL_RWops* Open() { return SDL_RWFromConstMem(content->data(), int(content->size())); }

	// The mixer does not close what it cannot decode, so that is done here.
	Mix_Chunk* LoadWhole()
	{
		SDL_RWops* const source = Open();
		Mix_Chunk* const whole = Mix_LoadWAV_RW(source, 0);
		if(source) SDL_RWclose(source);
		return whole;
	}

	// Needs a decoded chunk. Each pitch is computed once and kept; if that fails, the sound is
	// heard at its own pitch.
	Mix_Chunk* At(float pitch)
	{
		if(pitch == 1) return chunk;
		Mix_Chunk*& other = retuned[pitch];
		if(!other) other = Retune(*chunk, pitch);
		return other ? other : chunk;
	}

	// The same faster or slower. All chunks have the device's form: two sides of 16 bits.
	static Mix_Chunk* Retune(const Mix_Chunk& chunk, float pitch)
	{
		const auto* const from = reinterpret_cast<const int16_t*>(chunk.abuf);
		// Lengths count moments of four bytes. 1000 of them at pitch 2 give 999 / 2, cut to 499;
		// the last reads moments 998 and 999. Without the -1 the interpolation could read past the
		// end. The pitch must be above 0.
		const size_t length = size_t(float(chunk.alen / 4 - 1) / pitch);
		auto* const to = static_cast<int16_t*>(SDL_malloc(length * 4));
		for(size_t i = 0; i < 2 * length; ++i)
		{
			const float at = float(i / 2) * pitch;
			// The sides alternate, so the next sample of the same side is two further on. At pitch
			// 1.5, i = 3 means the second side at 1.5: halfway between samples 3 and 5.
			const size_t before = 2 * size_t(at) + i % 2;
			to[i] = int16_t(std::lerp(float(from[before]), float(from[before + 2]), at - std::floor(at)));
		}
		Mix_Chunk* const other = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(to), Uint32(length * 4));
		// Mix_FreeChunk frees the buffer only with this mark, which is why it comes from
		// SDL_malloc.
		other ? void(other->allocated = 1) : SDL_free(to); // the chunk frees it
		return other;
	}

	// Decodes it at first use, whole as a sound or piece by piece as music.
	bool Decode(const std::shared_ptr<Device>& on, bool asMusic)
	{
		// Held from here on, even if decoding fails, so that the device outlives what is decoded
		// for it.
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
		// A device that did not open is dropped, so one test for null covers both cases.
		if(!device->open) device = nullptr;
	}
	// Stops playback before the members release the sounds being heard.
	~Audio()
	{
		if(!device) return;
		Mix_HaltChannel(-1);
		Mix_HaltMusic();
	}

	void PlayMusic(Asset<SoundData> next, bool loop)
	{
		// The old track stops before its data may go with the assignment below.
		if(device) Mix_HaltMusic();
		track = std::move(next);
		musicPaused = false;
		if(!device || !track) return;
		constexpr int rises = 600; // milliseconds
		// A track that cannot start is forgotten, so that MusicPlays does not report it.
		if(!track->Decode(device, true) || Mix_FadeInMusic(track->music, loop ? -1 : 0, rises) != 0) track = nullptr;
		// Music begun while the audio is held is paused here at once.
		Apply();
	}

	void PlaySound(Asset<SoundData> sound, float loudness, float pitch)
	{
		// Paused sounds are dropped for good, whereas one that starts while the audio is held
		// waits on its channel.
		if(soundsPaused || !sound) return;
		Log("sound " + std::filesystem::path(sound->file).stem().string());
		if(!device || !sound->Decode(device, false)) return;
		Mix_Chunk* const chunk = sound->At(pitch);
		int channel = Mix_PlayChannel(-1, chunk, 0);
		if(channel < 0)
		{
			// All channels are busy. The inner call with -1 only asks for their number, the outer
			// one adds 16.
			Mix_AllocateChannels(Mix_AllocateChannels(-1) + 16);
			channel = Mix_PlayChannel(-1, chunk, 0);
		}
		if(channel < 0) return;
		// Loudness .5 at volume .5 gives a quarter of the mixer's maximum: 32 of 128.
		Mix_Volume(channel, int(loudness * soundVolume * MIX_MAX_VOLUME));
		if(held) Mix_Pause(channel);
		playing.resize(Mix_AllocateChannels(-1));
		// The channel was free, so the sound replaced here has already ended.
		playing[channel] = {std::move(sound), loudness};
	}

	void Silence() const
	{
		if(device) Mix_HaltChannel(-1);
	}

	void MakeReady(SoundData& sound) const
	{
		if(device) sound.Decode(device, false);
	}

	// Without a device a track counts as playing until it is paused or replaced, even if it does
	// not loop.
	bool MusicPlays() const { return track && !musicPaused && (!device || Mix_PlayingMusic()); }

	// Brings the mixer to the state below.
	void Apply()
	{
		if(!device) return;
		Mix_VolumeMusic(int(musicVolume * MIX_MAX_VOLUME));
		for(size_t i = 0; i < playing.size(); ++i)
			Mix_Volume(int(i), int(playing[i].loudness * soundVolume * MIX_MAX_VOLUME));
		// The game's own pause and the hold are separate: music paused by the game stays paused
		// when the focus returns.
		musicPaused || held ? Mix_PauseMusic() : Mix_ResumeMusic();
		soundsPaused || held ? Mix_Pause(-1) : Mix_Resume(-1);
	}

	float musicVolume = 1, soundVolume = 1;
	bool musicPaused = false, soundsPaused = false, held = false;

private:
	std::shared_ptr<Device> device;
	Asset<SoundData> track;
	struct Playing
	{
		Asset<SoundData> sound; // lives until it has been heard
		float loudness;
	};
	vector<Playing> playing; // by channel
};

template<class T>
void Set(Member<Audio, T> state, T value)
{
	Module<Audio>().*state = value;
	Module<Audio>().Apply();
}

// Negative volumes and NaN give 0, and those above 1 give 1.
float Share(float volume) { return volume > 0 ? std::min(volume, 1.f) : 0; }

}

void PlayMusic(Asset<SoundData> track, bool loop) { Module<Audio>().PlayMusic(std::move(track), loop); }
void PauseMusic() { Set(&Audio::musicPaused, true); }
void ResumeMusic() { Set(&Audio::musicPaused, false); }
void MusicVolume(float volume) { Set(&Audio::musicVolume, Share(volume)); }
bool MusicPlays() { return Module<Audio>().MusicPlays(); }

void PlaySound(Asset<SoundData> sound, float loudness, float pitch)
{
	Module<Audio>().PlaySound(std::move(sound), loudness, pitch);
}
void MakeReady(const Asset<SoundData>& sound)
{
	if(sound) Module<Audio>().MakeReady(*sound);
}
void PauseSounds()
{
	// Stops the sounds instead of pausing them, so resuming brings none of them back.
	Module<Audio>().Silence();
	Set(&Audio::soundsPaused, true);
}
void ResumeSounds() { Set(&Audio::soundsPaused, false); }
void SoundVolume(float volume) { Set(&Audio::soundVolume, Share(volume)); }

Asset<SoundData> NewSound(string_view file, std::shared_ptr<const string> content)
{
	// The temporary has no mixer pointers yet, so its destructor frees nothing that the new object
	// uses.
	return std::make_shared<SoundData>(SoundData{string(file), std::move(content)});
}

void HoldAudio(bool hold) { Set(&Audio::held, hold); }

}
