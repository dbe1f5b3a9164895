/*
 * Renders one note of one layer into samples of a single channel. Read picks the kind of voice
 * from the name of the element and fills in the settings that all kinds share. Play lets that kind
 * fill a buffer as long as the note and its release, puts the delay in front, then filters and
 * finally shapes the loudness. Random parts draw on the seed of the note alone, so equal notes
 * give equal samples.
 */
#include "voice.h"
#include <algorithm>
#include <cmath>
#include <random>

namespace synth {

namespace {

constexpr float pi = float(M_PI);

// A periodic wave with its overtones, slides and vibrato.
class Tone : public Voice
{
public:
	Tone(const Recipe& recipe, const pugi::xml_node& node)
	{
		const std::string wave = node.attribute("wave").as_string("sine");
		overtones = recipe.Numbers(node, "overtones", {1});
		if(wave != "sine")
		{
			overtones.resize(24);
			for(int i = 0; i < 24; ++i)
			{
				const float order = float(i + 1);
				// The index starts at 0 for the fundamental, so even indexes are odd orders. A
				// triangle gets 1, -1/9, 1/25 and so on from them.
				const bool odd = i % 2 == 0;
				if(wave == "saw")
					overtones[i] = 1 / order;
				else if(wave == "square")
					overtones[i] = odd ? 1 / order : 0;
				else if(wave == "triangle")
					overtones[i] = odd ? (i % 4 ? -1 : 1) / (order * order) : 0;
				else
					recipe.Fail(node, "no wave " + wave);
			}
		}
		slide = recipe.Number(node, "slide", 0);
		vibrato = recipe.Numbers(node, "vibrato", {5, 0});
		// Speed in Hz, then depth in half tones; a speed alone gets a depth of 0.
		vibrato.resize(2);
	}

private:
	void Fill(const Note& note, std::vector<float>& samples) const override
	{
		const float frequency = Frequency(note.pitch);
		constexpr int size = 2048;
		float wave[size + 1] = {};
		// Leaves out overtones from 17640 Hz up, which could fold back as false tones: at 1760 Hz
		// the tenth still sounds and the eleventh does not.
		for(size_t i = 0; i < overtones.size(); ++i)
			if(overtones[i] != 0 && frequency * float(i + 1) < .4f * rate)
				for(int at = 0; at <= size; ++at)
					wave[at] += overtones[i] * std::sin(2 * pi * float(at) * float(i + 1) / size);

		double phase = 0;
		const float length = std::max(note.seconds, .001f) * rate;
		for(size_t i = 0; i < samples.size(); ++i)
		{
			const float time = float(i) / rate;
			const float depth = vibrato[1] * std::clamp((time - .25f) * 3, 0.f, 1.f); // comes late, as players do it
			const float bend = slide * std::min(1.f, float(i) / length) + depth * std::sin(2 * pi * vibrato[0] * time);
			// Adding up the phase step by step keeps the wave unbroken while the pitch bends. A
			// bend of 12 half tones doubles the step.
			phase += frequency * std::exp2(bend / 12) / rate;
			phase -= std::floor(phase);
			const float at = float(phase) * size;
			// A phase just below 1 can round up to 1 as a float; the limit then keeps index + 1 on
			// the extra last point of the table.
			const int index = std::min(int(at), size - 1);
			samples[i] = wave[index] + (wave[index + 1] - wave[index]) * (at - float(index));
		}
	}

	std::vector<float> overtones, vibrato;
	float slide = 0;
};

class Noise : public Voice
{
	void Fill(const Note& note, std::vector<float>& samples) const override
	{
		// The layers of an instrument get the same seed for a note, so two noise layers start from
		// identical samples.
		std::minstd_rand random(note.seed * 2 + 1);
		for(float& sample : samples) sample = float(random() % 20001) / 10000 - 1;
	}
};

// A plucked string: a burst of noise runs round a loop that is as long as one wave. Treble fades faster there.
class String : public Voice
{
public:
	String(const Recipe& recipe, const pugi::xml_node& node)
	{
		bright = std::clamp(recipe.Number(node, "bright", .5f), .05f, 1.f);
		ring = recipe.Number(node, "ring", 4);
	}

private:
	void Fill(const Note& note, std::vector<float>& samples) const override
	{
		const float frequency = Frequency(note.pitch), turn = 2 * pi * frequency / rate;
		// The loop runs round frequency * ring times in ring seconds and has then fallen to a
		// thousandth. At 110 Hz and 4 seconds that makes 440 rounds of about .984 each.
		const float loss = std::pow(.001f, 1 / (frequency * ring));
		const float dull = Dullness(frequency);
		// The filter in the loop delays the wave as well, so its delay at this frequency is taken
		// off; otherwise the string would sound flat.
		const float period = rate / frequency - std::atan2(dull * std::sin(turn), 1 - dull * std::cos(turn)) / turn;
		// Keeps part between about .1 and 1.1. A part near 0 would bring allpass close to 1, where
		// it rings for long itself.
		const int whole = int(period - .1f);
		const float part = period - float(whole), allpass = (1 - part) / (1 + part);

		std::vector<float> loop = Pluck(whole, note);
		float soft = 0, before = 0, out = 0;
		for(size_t i = 0; i < samples.size(); ++i)
		{
			float& place = loop[i % loop.size()];
			samples[i] = place;
			soft = (1 - dull) * loss * place + dull * soft;
			// Needs the filtered sample of the step before, so before may only change afterwards.
			out = allpass * (soft - out) + before; // the part of a sample that the loop cannot hold
			before = soft;
			place = out;
		}
	}

	// The share that the loop's filter keeps of the sample before, so that 2 kHz ring for a part of the string's time.
	float Dullness(float frequency) const
	{
		constexpr float turn = 2 * pi * 2000 / rate;
		const float left = std::pow(.001f, 1 / (frequency * ring * bright * .5f));
		// For a filter that keeps a share d, k stands for d / (1 - d)^2, with the cosine taken as
		// a parabola. The return solves this for the root below 1: a k of 2 gives (5 - 3) / 4 =
		// .5.
		const float k = (1 / (left * left) - 1) / (turn * turn);
		return (2 * k + 1 - std::sqrt(4 * k + 1)) / (2 * k);
	}

	// A soft knock and some noise, without the overtones that have a knot under the finger.
	std::vector<float> Pluck(int size, const Note& note) const
	{
		std::minstd_rand random(note.seed * 2 + 1);
		std::vector<float> noise(size), burst(size);
		for(float& sample : noise) sample = .3f * (float(random() % 20001) / 10000 - 1);
		// One sample of this height holds as much energy as a whole loop of ones, so the knock
		// outweighs the noise at any pitch.
		noise[0] += std::sqrt(float(size));
		const float cutoff =
		    (250 + 2 * Frequency(note.pitch)) * (.4f + 2.5f * bright) * std::min(1.f, .4f + .6f * note.volume);
		const float follow = 1 - std::exp(-2 * pi * cutoff / rate);
		float first = 0, second = 0;
		// Only the last of three rounds remains. By then the filters have mostly settled, so the
		// end of the burst joins its beginning without a jump.
		for(int i = 0; i < 3 * size; ++i)
		{
			first += follow * (noise[i % size] - first);
			second += follow * (first - second);
			burst[i % size] = second;
		}
		// The copy is needed because the index wraps round to samples that the loop below has
		// already changed.
		const std::vector<float> plain = burst;
		const int finger = std::max(1, int(float(size) * .18f));
		float mean = 0, power = 0;
		for(int i = 0; i < size; ++i) mean += burst[i] = plain[i] - .9f * plain[(i + finger) % size];
		mean /= float(size);
		// Without its mean the burst puts no constant offset into the loop. The level then makes
		// bright and dull strings start equally strong, and the tiny addend prevents a division by
		// zero.
		for(float& sample : burst) power += (sample - mean) * (sample - mean);
		const float level = .35f / std::sqrt(power / float(size) + 1e-9f);
		for(float& sample : burst) sample = (sample - mean) * level;
		return burst;
	}

	float bright, ring;
};

}

std::unique_ptr<Voice> Voice::Read(const Recipe& recipe, const pugi::xml_node& node)
{
	const std::string kind = node.name();
	std::unique_ptr<Voice> voice;
	if(kind == "tone")
		voice = std::make_unique<Tone>(recipe, node);
	else if(kind == "noise")
		voice = std::make_unique<Noise>();
	else if(kind == "string")
		voice = std::make_unique<String>(recipe, node);
	else
		recipe.Fail(node, "is no tone, noise or string");

	// One list serves all kinds, so a noise with a ring passes and the value is not used.
	recipe.Allow(node,
	    {"wave", "overtones", "slide", "vibrato", "bright", "ring", "volume", "pan", "delay", "length", "attack",
	        "decay", "sustain", "release", "shift", "low", "high", "band", "at", "note"});
	const bool isString = kind == "string";
	voice->volume = recipe.Number(node, "volume", 1);
	voice->pan = recipe.Number(node, "pan", 0);
	voice->delay = recipe.Number(node, "delay", 0);
	voice->length = recipe.Number(node, "length", 0);
	voice->attack = recipe.Number(node, "attack", isString ? .001f : .005f);
	voice->decay = recipe.Number(node, "decay", 0);
	// With a decay the sound falls to silence unless sustain is given.
	voice->sustain = recipe.Number(node, "sustain", node.attribute("decay") ? 0 : 1);
	voice->release = recipe.Number(node, "release", isString ? .25f : .05f);
	voice->shift = recipe.Number(node, "shift", 0);
	if(node.attribute("note")) voice->pitch = recipe.Pitch(node, node.attribute("note").value());
	// When several filters are given the last in this order wins, band before high before low.
	for(const auto& [name, filter] : {std::pair("low", Low), {"high", High}, {"band", Band}})
		if(node.attribute(name))
		{
			voice->filter = filter;
			voice->cutoff = recipe.Numbers(node, name, {});
		}
	return voice;
}

std::vector<float> Voice::Play(const Note& note) const
{
	Note own = note;
	own.pitch = pitch.value_or(note.pitch) + shift;
	if(length > 0) own.seconds = length;
	const auto begin = size_t(delay * rate);
	// The extra sample keeps the buffer from being empty.
	std::vector<float> tone(size_t((own.seconds + release) * rate) + 1);
	Fill(own, tone);
	std::vector<float> samples(begin);
	samples.insert(samples.end(), tone.begin(), tone.end());
	if(filter != None) Filter(samples, begin);
	Shape(own, samples, begin);
	return samples;
}

// A state-variable filter, which stays calm while its frequency glides.
void Voice::Filter(std::vector<float>& samples, size_t begin) const
{
	float first = 0, second = 0, slope = 0;
	const float resistance = filter == Band ? .5f : 1.2f;
	for(size_t i = begin; i < samples.size(); ++i)
	{
		// The costly slope is renewed every 32 samples. The glide moves by equal ratios: from 200
		// to 800 Hz it is at 400 halfway. The limit keeps the tangent away from half the rate,
		// where it grows without bound.
		if((i - begin) % 32 == 0)
		{
			const float part = float(i - begin) / float(samples.size() - begin);
			const float frequency = cutoff.front() * std::pow(cutoff.back() / cutoff.front(), part);
			slope = std::tan(pi * std::min(frequency, .45f * rate) / rate);
		}
		// The three outputs depend on each other within one sample, so high is solved first from
		// the two stored states, and band and low follow from it.
		const float high = (samples[i] - (resistance + slope) * first - second) / (1 + slope * (resistance + slope));
		const float band = first + slope * high, low = second + slope * band;
		first = band + slope * high;
		second = low + slope * band;
		samples[i] = filter == Low ? low : filter == High ? high : band;
	}
}

void Voice::Shape(const Note& note, std::vector<float>& samples, size_t begin) const
{
	// The distance to sustain shrinks to a thousandth in decay seconds. Without a decay the factor
	// is 1 and the level stays at 1.
	const float fall = decay > 0 ? std::pow(.001f, 1 / (decay * rate)) : 1;
	const float fade = std::pow(.001f, 1 / (std::max(release, .001f) * rate));
	const auto end = size_t(note.seconds * rate);
	float level = 1, after = 1;
	for(size_t i = begin; i < samples.size(); ++i)
	{
		const float rise = attack > 0 ? std::min(1.f, float(i - begin) / (attack * rate)) : 1;
		// The decay waits until the attack is complete; the release sets in when the held time is
		// over, whatever the level is by then.
		if(rise >= 1) level = sustain + (level - sustain) * fall;
		if(i - begin > end) after *= fade;
		const float last = std::min(1.f, float(samples.size() - i) / 64); // never ends in a click
		samples[i] *= volume * note.volume * rise * level * after * last;
	}
}

}
