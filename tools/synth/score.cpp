/*
 * Turns the tree of a recipe into one stereo buffer. The constructor reads the tempo and the
 * layers of the instruments; Play then walks the sections, handing the end time of one to the next
 * as its beginning. Notes and patterns both pass through Strike, which varies them and calls Add
 * for each layer, and Add mixes the samples into the shared sound. Times are seconds from the
 * start of the piece until Add turns them into samples.
 */
#include "score.h"
#include <algorithm>
#include <cmath>
#include <random>
#include <sstream>

namespace synth {

namespace {

std::vector<std::string> Words(const std::string& text)
{
	std::istringstream stream(text);
	return {std::istream_iterator<std::string>(stream), {}};
}

}

Score::Score(const Recipe& recipe) : recipe(recipe)
{
	const pugi::xml_node root = recipe.Root();
	recipe.Allow(root, {"tempo", "beats", "song", "loop", "room", "peak", "quality"});
	// Seconds in one beat: a tempo of 120 gives .5.
	beat = 60 / recipe.Number(root, "tempo", 60);
	beats = recipe.Number(root, "beats", 4);
	for(const pugi::xml_node& node : root.children("instrument"))
		for(const pugi::xml_node& layer : node.children())
			instruments[node.attribute("name").value()].push_back(Voice::Read(recipe, layer));
}

Sound Score::Play()
{
	const pugi::xml_node root = recipe.Root();
	double end = 0;
	if(const pugi::xml_attribute song = root.attribute("song"))
		for(const std::string& name : Words(song.value()))
		{
			const pugi::xml_node section = root.find_child_by_attribute("section", "name", name.c_str());
			if(!section) recipe.Fail(root, "no section " + name);
			end = PlaySection(section, end);
		}
	else
		for(const pugi::xml_node& section : root.children("section")) end = PlaySection(section, end);

	for(const pugi::xml_node& node : root.children())
	{
		const std::string kind = node.name();
		if(kind == "instrument" || kind == "section" || node.type() != pugi::node_element) continue;
		const auto voice = Voice::Read(recipe, node);
		Note note;
		// Shares the counter with Strike, so these sounds get seeds of their own too.
		note.seed = ++count;
		Add(*voice, note, recipe.Number(node, "at", 0), 0);
	}

	// What rings on after the end of a loop is heard at its beginning.
	if(const auto length = size_t(end * rate); root.attribute("loop").as_bool())
		for(auto& side : sound.sides)
		{
			// The remainder wraps a tail that is longer than the whole loop more than once.
			// Sources lie at or after length and targets before it, so no sample is added twice.
			// The resize below also pads a piece whose last bar ends in silence.
			for(size_t i = length; i < side.size(); ++i) side[i % length] += side[i];
			side.resize(length);
		}
	// Moves the member out, so a Score can play only once.
	return std::move(sound);
}

double Score::PlaySection(const pugi::xml_node& section, double begin)
{
	recipe.Allow(section, {"name", "chords"});
	std::vector<Chord> chords;
	for(const std::string& name : Words(section.attribute("chords").value()))
		chords.push_back(ReadChord(section, name));
	if(chords.empty()) recipe.Fail(section, "has no chords");
	for(const pugi::xml_node& node : section.children("play"))
	{
		recipe.Allow(node, {"with", "notes", "pattern", "volume", "pan", "from", "loose"});
		if(node.attribute("notes"))
			PlayNotes(node, begin, int(chords.size()));
		else
			PlayPattern(node, begin, chords);
	}
	// Each chord fills a bar: four chords of four beats at .5 seconds last 8 seconds. Notes may
	// ring past this time into the next section.
	return begin + double(chords.size()) * beats * beat;
}

void Score::PlayNotes(const pugi::xml_node& node, double begin, int bars)
{
	const Instrument& instrument = Find(node);
	float at = 0;
	int bar = 0;
	for(const std::string& word : Words(node.attribute("notes").value()))
	{
		if(word == "|")
		{
			// Here at counts beats from the start of the section. The tolerance lets rounded
			// lengths pass, such as three notes of *.333 that add up to .999. The last bar is
			// checked after the loop, so it needs no closing line.
			if(std::abs(at - beats * float(++bar)) > .01f)
				recipe.Fail(node, "bar " + std::to_string(bar) + " is not full");
			continue;
		}
		const size_t star = word.find('*');
		const float length = star == std::string::npos ? 1 : std::stof(word.substr(star + 1));
		if(word[0] != '-')
		{
			// A note stops a little before the next one begins, and the first of a bar is the
			// loudest.
			Note note{
			    recipe.Pitch(node, word.substr(0, star)), length * beat * .96f, std::fmod(at, beats) == 0 ? 1.f : .88f};
			Strike(instrument, node, begin + at * beat, note);
		}
		at += length;
	}
	if(std::abs(at - beats * float(bars)) > .01f) recipe.Fail(node, "the notes do not fill the section");
}

void Score::PlayPattern(const pugi::xml_node& node, double begin, const std::vector<Chord>& chords)
{
	const Instrument& instrument = Find(node);
	const std::vector<std::string> words = Words(node.attribute("pattern").value());
	const int from = int(recipe.Number(node, "from", 55)); // the lowest tone above the bass
	const double bar = beats * beat;
	for(size_t b = 0; b < chords.size(); ++b)
		for(size_t w = 0; w < words.size(); ++w)
		{
			const double offset = bar * double(w) / double(words.size());
			int strings = 0;
			for(const char digit : words[w])
			{
				if(digit < '1' || digit > '9') continue;
				// Gives the bass a pitch from 40 to 51: E (4) becomes 40, G (7) becomes 43 and D
				// (2) becomes 50.
				int pitch = 40 + (chords[b].bass + 8) % 12; // from the low E of a guitar
				// Climbs from the lowest allowed tone and counts the tones of the chord. For G
				// with from at 55, digit 2 finds 55, 3 finds 59 and 4 finds 62; digit 1 skips the
				// loop and keeps the bass. The loop ends only because a chord has at least one
				// tone.
				for(int n = digit - '1', next = from; n > 0; ++next)
					if(std::ranges::find(chords[b].tones, next % 12) != chords[b].tones.end() && --n == 0) pitch = next;
				Note note{float(pitch), float(bar - offset), w == 0 ? 1.f : w % 2 ? .72f : .85f};
				// Digits in one word sound 12 ms apart, like strings under a strum, and each rings
				// to the end of its bar.
				Strike(instrument, node, begin + double(b) * bar + offset + .012 * strings++, note);
			}
		}
}

// No player is a machine: times and volumes wander a little, the same way at every build.
void Score::Strike(const Instrument& instrument, const pugi::xml_node& node, double at, Note note)
{
	// The seed is the position of the note in the order of playing, so a note put in earlier
	// changes the wandering of those after it.
	std::minstd_rand random(++count * 7919);
	random.discard(3);
	const auto wander = [&random] { return float(random() % 2001) / 1000 - 1; };
	const float loose = recipe.Number(node, "loose", 1);
	// At a loose of 1 the time moves by up to 7 ms and the volume by up to a tenth. The lower
	// bound matters for the first note, as Add turns the time into an unsigned index.
	at = std::max(0., at + .007 * loose * wander());
	note.volume *= recipe.Number(node, "volume", 1) * (1 + .1f * loose * wander());
	note.seed = count;
	for(const auto& voice : instrument) Add(*voice, note, at, recipe.Number(node, "pan", 0));
}

const Score::Instrument& Score::Find(const pugi::xml_node& node) const
{
	const auto found = instruments.find(node.attribute("with").value());
	if(found == instruments.end()) recipe.Fail(node, std::string("no instrument ") + node.attribute("with").value());
	return found->second;
}

Score::Chord Score::ReadChord(const pugi::xml_node& node, const std::string& name) const
{
	const std::map<std::string, std::vector<int>> kinds = {{"", {0, 4, 7}}, {"m", {0, 3, 7}}, {"7", {0, 4, 7, 10}},
	    {"m7", {0, 3, 7, 10}}, {"maj7", {0, 4, 7, 11}}, {"sus4", {0, 5, 7}}, {"sus2", {0, 2, 7}},
	    {"add9", {0, 2, 4, 7}}, {"5", {0, 7}}};
	const size_t slash = name.find('/');
	size_t length = 0, bassLength = 0;
	const int root = HalfTones(name, length);
	// Takes what stands between the root and the slash: D/F# leaves an empty kind, a major chord
	// with the tones 2, 6 and 9 over the bass 6.
	const auto kind =
	    root < 0 ? kinds.end() : kinds.find(name.substr(length, slash == std::string::npos ? slash : slash - length));
	const int bass =
	    slash == std::string::npos ? root : HalfTones(std::string_view(name).substr(slash + 1), bassLength);
	if(kind == kinds.end() || bass < 0) recipe.Fail(node, "no chord " + name);
	Chord chord{bass, {}};
	for(const int tone : kind->second) chord.tones.push_back((root + tone) % 12);
	return chord;
}

void Score::Add(const Voice& voice, const Note& note, double at, float pan)
{
	const std::vector<float> samples = voice.Play(note);
	const auto begin = size_t(at * rate);
	// The angle runs from 0 at the left to a quarter turn at the right, so the squares of both
	// shares add up to 1 and a sound keeps its power wherever it stands. In the middle both are
	// about .707.
	const float angle = (std::clamp(voice.pan + pan, -1.f, 1.f) + 1) * float(M_PI) / 4;
	const float shares[] = {std::cos(angle), std::sin(angle)};
	for(int side = 0; side < 2; ++side)
	{
		std::vector<float>& all = sound.sides[side];
		// Both sides grow by the same rule and so stay equally long, which the code that reads
		// them in pairs relies on.
		if(all.size() < begin + samples.size()) all.resize(begin + samples.size());
		for(size_t i = 0; i < samples.size(); ++i) all[begin + i] += shares[side] * samples[i];
	}
}

}
