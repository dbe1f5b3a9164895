#pragma once
#include "host/drawing/drawing.h"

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

// Many small moving shapes, or pictures in the UI: smoke, sparks, dust, falling stars. An effect may consist of
// several, one below the other; it has ended when all of them have.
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

	// How the particles come, move and look. Two numbers are the least and the most. Lengths are in world units, in the
	// UI in canvas units.
	int burst = 0; // at the beginning
	float rate = 0; // a second
	float seconds = 1; // how long new ones come; 0: until Stop
	vec3 area{0}; // they start within this box
	vec3 way{0, 1, 0};
	float spread = 25; // degrees around their way
	vec2 life{.6f, 1}, speed{.5f, 1}, size{.1f, .2f};
	float grow = 1; // times their size at the end
	vec3 pull{0}; // how their speed changes in a second
	float brake = 0; // the part of their speed that is lost in a second
	float spin = 0; // degrees a second at most
	Form form = Form::Ball;
	string color = "white"; // one or more, taken one after the other during a particle's life
	string picture; // in the UI: "signs star"; none: a dot

	void Play(bool withChildren = true);
	void Stop(); // no new particles
	bool IsPlaying() const;

	struct Spot
	{
		vec3 place;
		float size, angle;
		vec4 colour; // light and glow
		float fade; // from 1 to 0 at the end
	};
	void Visit(const function<void(const Spot&)>& visit) const; // what can be seen now
	Picture::Data* Shape() const { return shape.Get(); }

	void Fields(FieldList&) override;
	void Shown() override;
	void Hidden() override;

	struct State;
	Particles();
	~Particles() override;

private:
	friend void StepParticles(float dt);
	void Step(float dt);
	std::unique_ptr<State> state;
	Picture shape;
};

}
