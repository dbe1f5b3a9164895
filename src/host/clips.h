#pragma once
#include "host/object.h"

namespace host {

enum class Loop
{
	AsInFile,
	Once,
	Always
};

// Plays the clips of a model or a flat picture figure: turns and moves of the named objects below. clip_file.h shows
// what a file with clips looks like.
class Clips : public Component
{
public:
	string file; // "survivor" has its clips in survivor.clips.xml
	string skin;
	string play; // the clip to begin with
	float speed = 1;
	function<void(const string&)> onEvent; // named events of the clip, in time order, before `done`

	bool Has(string_view clip) const;
	float Length(string_view clip) const;
	bool IsPlaying(string_view clip = {}) const;
	// Begins at the first frame, except that a clip already looping runs on. Unknown names change nothing, no name is
	// the first clip. `done` is called once when a clip that does not loop has ended; the last pose stays.
	void Play(string_view clip = {}, Loop loop = Loop::AsInFile, Action done = {});
	void Queue(string_view clip); // plays it when the one playing has ended, or has reached the end of its loop
	void Stop();
	void Freeze(string_view clip); // shows its first frame
	void Restart();
	void Reset(); // the rest pose
	void SetSkin(string_view skin); // shows the parts tagged "skin" of that name and hides the other skins
	// Plays the first row of the file's states whose parameters all match; an unchanged row runs on.
	void Set(string_view parameter, float value);

	void Fields(FieldList&) override;
	void Created() override;
	void Shown() override;
	void Hidden() override;

	struct State;
	Clips();
	~Clips() override;

private:
	friend void StepClips(float dt);
	State& Ready() const; // finds the parts below when it is first needed
	std::unique_ptr<State> state;
};

// Many small moving shapes or pictures: smoke, sparks, dust.
class Particles : public Component
{
public:
	enum AtEnd
	{
		Keep,
		Hide,
		Discard
	};
	Action onEnd; // once for each play, when the last particle is gone
	AtEnd atEnd = Keep;
	bool playWhenShown = true;

	void Play(bool withChildren = true);
	void Stop(); // no new particles
	bool IsPlaying() const;

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;

	struct State;
	Particles();
	~Particles() override;

private:
	friend void StepParticles(float dt);
	std::unique_ptr<State> state;
};

}
