#pragma once
#include "recipe.h"
#include <cmath>
#include <memory>
#include <optional>

namespace synth {

struct Note
{
	float pitch = 69; // in half tones, 69 is 440 Hz
	float seconds = 1;
	float volume = 1;
	unsigned seed = 0;
};

inline float Frequency(float pitch) { return 440 * std::exp2((pitch - 69) / 12); }

// One layer of an instrument: a tone, noise, or a plucked string. Attributes of all:
//   volume, pan="-1..1"          how loud, and where
//   delay, length                seconds after the note begins; a length of its own
//   attack, decay, sustain, release   seconds to full volume, to fall by 60 dB towards `sustain`, to fade at the end
//   note="A4", shift="half tones"   a pitch of its own; above the note
//   low, high, band="from to"    a filter and its frequency, which may glide over the note
class Voice
{
public:
	static std::unique_ptr<Voice> Read(const Recipe& recipe, const pugi::xml_node& node);
	virtual ~Voice() = default;

	std::vector<float> Play(const Note& note) const; // from the start of the note, `delay` included
	float pan = 0;

protected:
	virtual void Fill(const Note& note, std::vector<float>& samples) const = 0;

private:
	void Filter(std::vector<float>& samples, size_t begin) const;
	void Shape(const Note& note, std::vector<float>& samples, size_t begin) const;

	enum Filters
	{
		None,
		Low,
		High,
		Band
	} filter = None;
	std::vector<float> cutoff;
	std::optional<float> pitch;
	float volume = 1, delay = 0, length = 0, attack = .005f, decay = 0, sustain = 0, release = .05f, shift = 0;
};

}
