#pragma once
#include "voice.h"
#include <map>

namespace synth {

// Samples of the whole piece, left and right.
struct Sound
{
	std::vector<float> sides[2];
};

// Plays a recipe. At its top level stand
//   tone, noise, string          with at="seconds"
//   instrument name="..."        layers of these
//   section name="..." chords="G D/F# Em C"    one chord a bar, holding
//     play with="instrument" notes="B4*2 A4 G4 | ..."    a name, or - for a rest, each a beat or *beats long
//     play with="instrument" pattern="1 3 4 (23)"        tones of the chord, 1 is its bass; evenly over each bar
//   song="a b a c" of the root   the order of the sections; without it they follow one another
class Score
{
public:
	explicit Score(const Recipe& recipe);
	Sound Play();

private:
	using Instrument = std::vector<std::unique_ptr<Voice>>;
	struct Chord
	{
		int bass;
		std::vector<int> tones; // half tones above C
	};

	double PlaySection(const pugi::xml_node& section, double begin);
	void PlayNotes(const pugi::xml_node& node, double begin, int bars);
	void PlayPattern(const pugi::xml_node& node, double begin, const std::vector<Chord>& chords);
	void Strike(const Instrument& instrument, const pugi::xml_node& node, double at, Note note);
	const Instrument& Find(const pugi::xml_node& node) const;
	Chord ReadChord(const pugi::xml_node& node, const std::string& name) const;
	void Add(const Voice& voice, const Note& note, double at, float pan);

	const Recipe& recipe;
	std::map<std::string, Instrument> instruments;
	Sound sound;
	float beat, beats;
	unsigned count = 0; // of notes, so that each is a little different
};

}
