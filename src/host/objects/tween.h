#pragma once
#include "host/objects/object.h"

namespace host {

// Something of an object that a tween can change. Properties with the same name count as one: the newest tween writes.
template<class T>
struct Property
{
	const char* name;
	function<T(Object&)> get;
	function<void(Object&, const T&)> set;
};

namespace property {
extern const Property<vec3> Position, WorldPosition, Angles /* the short way */, Scale;
extern const Property<float> Alpha /* of the Group, else of the picture or text */, Fill;
extern const Property<vec4> Colour;
extern const Property<vec2> Size, Scroll;
}

template<class T>
Property<T> Custom(function<T()> get, function<void(const T&)> set)
{
	return {"", [get](Object&) { return get(); }, [set](Object&, const T& value) { set(value); }};
}

enum class Ease
{
	QuadOut,
	Linear,
	QuadIn,
	QuadInOut,
	BackIn,
	BackOut,
	CircOut
};

constexpr int Forever = -1;

// A change over time that starts by itself, acts from the next frame on and ends with its target (a sequence: with
// its owner). It reads its start value when its turn comes; at the end the value is exact, then Done is called.
// Copies of a Tween mean the same tween.
class Tween
{
public:
	struct State;
	Tween() = default;
	explicit Tween(std::shared_ptr<State> state) : state(std::move(state)) {}

	// Steps of a sequence: Then comes after all before it, With runs beside the step before it.
	Tween& Then(Tween next);
	Tween& With(Tween beside);
	Tween& Wait(float seconds);
	Tween& Call(Action action);

	Tween& Eased(Ease ease);
	Tween& On(Clock clock);
	Tween& Repeat(int times, Action eachPass = {}); // each pass begins at the first pass's start values
	Tween& Done(Action action);

	void Kill(); // without callbacks
	void Pause();
	void Play();
	bool Running() const;

private:
	std::shared_ptr<State> state;
};

Tween To(Object& target, const Property<float>& what, float value, float seconds);
Tween To(Object& target, const Property<vec2>& what, vec2 value, float seconds);
Tween To(Object& target, const Property<vec3>& what, vec3 value, float seconds);
Tween To(Object& target, const Property<vec4>& what, vec4 value, float seconds);
Tween Sequence(Component& owner);
Tween Punch(Object& target, vec3 offset, float seconds, int swings); // swings its position out and back

void KillTweens(Object& target); // without callbacks
void FinishTweens(); // takes every tween alive now to its end with all its calls; endless ones just stop

}
