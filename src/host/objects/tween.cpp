/*
 * Changes properties of objects over time, singly or as steps of a sequence. Each tween is a State
 * in the module's `running` list; Then and With move it from there into a step. StepTweens gives
 * the frame's time to the outermost tweens, Advance passes it down, and what one step leaves over
 * goes to the next. Calls may kill or start tweens midway, so `over` is checked again after them
 * and lists are copied or walked by index. Ending a tween sets a flag or clears its target;
 * StepTweens takes it off the list later.
 */
#include "host/objects/tween.h"
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/steps.h"
#include <algorithm>
#include <cmath>

namespace host {

namespace {

// In seconds: sums of frame times may fall this much short of an end and still reach it.
constexpr double nearly = 1e-6;

// The Back curves leave the range 0 to 1: at t = .5 BackIn gives about -.09 and BackOut about
// 1.09, so the value runs beyond its start or end for a while.
float Curve(Ease ease, float t)
{
	constexpr float back = 1.70158f;
	switch(ease)
	{
	case Ease::Linear: return t;
	case Ease::QuadIn: return t * t;
	case Ease::QuadInOut: return t < .5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
	case Ease::BackIn: return t * t * ((back + 1) * t - back);
	case Ease::BackOut: return 1 + (t - 1) * (t - 1) * ((back + 1) * (t - 1) + back);
	case Ease::CircOut: return std::sqrt(std::max(0.f, 1 - (t - 1) * (t - 1)));
	default: return 1 - (1 - t) * (1 - t);
	}
}

// What a tween changes, apart from its type.
struct Change
{
	virtual ~Change() = default;
	virtual void Begin(Object* target) = 0; // reads the start value
	virtual void Apply(Object* target, float part, bool end) = 0;
	virtual string_view Name() const = 0;
};

template<class T>
struct ValueChange : Change
{
	Property<T> what;
	T start{}, way{}, end;
	bool shortWay;

	ValueChange(const Property<T>& what, T end) : what(what), end(end), shortWay(what.name == string_view("angles")) {}
	void Begin(Object* target) override
	{
		start = what.get(*target);
		way = end - start;
		// Angles turn the short way: from 350 to 10 the way is -340, which rounds to -1 turn and
		// becomes 20. The value climbs to 370, and the last step sets exactly 10.
		if constexpr(std::is_same_v<T, vec3>)
			if(shortWay) way -= 360.f * glm::round(way / 360.f);
	}
	void Apply(Object* target, float part, bool atEnd) override { what.set(*target, atEnd ? end : start + way * part); }
	string_view Name() const override { return what.name; }
};

struct PunchChange : Change
{
	vec3 start{0}, offset;
	int swings;

	PunchChange(vec3 offset, int swings) : offset(offset), swings(swings) {}
	void Begin(Object* target) override { start = target->Position(); }
	void Apply(Object* target, float part, bool end) override
	{
		// The swing fades as part grows: with 2 swings it is .75 of the offset at part .25 and
		// -.25 at part .75.
		const float swing = std::sin(part * float(M_PI) * std::max(1, swings)) * (1 - part);
		target->SetPosition(end ? start : start + offset * swing);
	}
	string_view Name() const override { return "position"; }
};

}

struct Tween::State
{
	using List = vector<std::shared_ptr<State>>;
	struct Step
	{
		List parts;
		Action call;
	};

	Ref<Object> target; // of a single change
	Ref<Component> owner; // of a sequence
	bool isSequence = false;
	std::unique_ptr<Change> change;
	vector<Step> steps;

	float seconds = 0;
	Ease ease = Ease::QuadOut;
	Clock clock = Clock::Game;
	int passes = 1;
	Action eachPass, done;

	double elapsed = 0;
	size_t step = 0;
	const State* sequence = nullptr; // the one that this is a step of
	bool paused = false, over = false;
	bool begun = false, silent = false; // has changed its property; another one does so now
	int pass = 0;
	int64_t startedIn = 0;

	bool Orphaned() const { return isSequence ? !owner : !target; }

	// Begins a pass; steps that run again start where they first did.
	void Rewind()
	{
		// `begun` and `silent` are left alone, so the start value is not read again.
		elapsed = 0;
		step = 0;
		over = false;
		pass = 0;
		for(Step& one : steps)
			for(const auto& part : one.parts) part->Rewind();
	}

	// Tells the end of a pass and begins the next one; false when there is none.
	bool EndPass()
	{
		const int passesDone = ++pass;
		// A copy, since the call may reach KillTweens, which clears the very action that is
		// running. After Repeat(3) it is called three times, the last time right before `done`.
		if(const Action call = eachPass) call();
		if(over) return false;
		if(passes != Forever && passesDone >= passes)
		{
			// Set first, so that Running is already false inside `done`.
			over = true;
			if(const Action call = done) call();
			return false;
		}
		Rewind();
		pass = passesDone;
		return true;
	}

	// Takes `time` seconds; returns what is left after its end, below 0 while it runs.
	double Advance(double time)
	{
		while(!over)
		{
			const double before = time;
			// A change of .5 seconds with 2 passes that is given 1.2 takes .5 twice and returns
			// .2.
			time = isSequence ? AdvanceSteps(time) : AdvanceChange(time);
			if(time < 0 || over || !EndPass()) return time;
			if(time <= nearly || time >= before) return -1; // passes without length come once a frame
		}
		return time;
	}

	const State& Outermost() const { return sequence ? sequence->Outermost() : *this; }
	void SilenceOthers();
	void Write(bool end);
	double AdvanceChange(double time)
	{
		elapsed += time;
		const bool end = elapsed >= seconds - nearly;
		Write(end);
		return end ? std::max(0., elapsed - seconds) : -1;
	}

	double AdvanceSteps(double time)
	{
		while(step < steps.size())
		{
			const size_t now = step;
			double left = time;
			for(size_t i = 0; i < steps[now].parts.size(); ++i)
			{
				// Each part gets the same time and the slowest decides: parts of .3 and .5 seconds
				// that are given .6 leave .3 and .1, so the next step gets .1. Holding the pointer
				// keeps the part alive during its calls.
				const auto part = steps[now].parts[i];
				if(!part->over) left = std::min(left, part->Advance(time));
				if(over) return left;
			}
			if(left < 0) return -1;
			time = left;
			++step;
			if(const Action call = steps[now].call) call();
			if(over) return time;
		}
		return time;
	}

	bool IsEndless() const { return passes == Forever; }

	// To the end with all calls; what has no end stops.
	void Finish()
	{
		if(over) return;
		// Without a last pass there is no end to jump to, so it stops where it is and `done` is
		// not called.
		if(IsEndless())
		{
			over = true;
			return;
		}
		do {
			if(!isSequence) Write(true);
			for(; step < steps.size() && !over; ++step)
			{
				for(size_t i = 0; i < steps[step].parts.size(); ++i) steps[step].parts[i]->Finish();
				if(const Action call = steps[step].call) call();
			}
		} while(!over && EndPass());
	}
};

namespace {

struct Tweens
{
	Tween::State::List running;

	void VisitAll(const function<void(Tween::State&)>& visit)
	{
		const auto each = [&](const auto& each, Tween::State& state) -> void {
			visit(state);
			for(const auto& step : state.steps)
				for(const auto& part : step.parts) each(each, *part);
		};
		for(const auto& state : Tween::State::List(running)) each(each, *state);
	}
};

Tween Start(std::shared_ptr<Tween::State> state)
{
	state->startedIn = FrameNumber();
	Module<Tweens>().running.push_back(state);
	return Tween(std::move(state));
}

template<class T>
Tween Make(Object& target, const Property<T>& what, T value, float seconds)
{
	auto state = std::make_shared<Tween::State>();
	state->target = target;
	state->change = std::make_unique<ValueChange<T>>(what, value);
	state->seconds = seconds;
	return Start(std::move(state));
}

}

// The newest wins: whoever begins to change a property silences for good all that have changed it before. Only the
// earlier steps of its own sequence have their turn again in the next pass.
void Tween::State::SilenceOthers()
{
	if(change->Name().empty()) return;
	Module<Tweens>().VisitAll([this](State& other) {
		// One that has not begun is left alone; it silences this one when its turn comes. `begun`
		// also vouches for `change`, as Write sets it after checking that.
		if(&other == this || !other.begun || other.target != target || other.change->Name() != change->Name()) return;
		if(!other.over || &other.Outermost() != &Outermost()) other.silent = true;
	});
}

void Tween::State::Write(bool end)
{
	// With the target gone nothing is written, but a step still takes its time in the sequence.
	if(!change || !target) return;
	if(!std::exchange(begun, true)) // once for all passes
	{
		// The start is read at the first write, not when the tween is made, so a later step goes
		// on from what an earlier one left.
		change->Begin(target.Get());
		SilenceOthers();
	}
	// A silent tween still counts its time and makes its calls. One without length is at its end
	// at once.
	if(!silent) change->Apply(target.Get(), Curve(ease, seconds > 0 ? float(std::min(1., elapsed / seconds)) : 1), end);
}

Tween To(Object& target, const Property<float>& what, float value, float seconds)
{
	return Make(target, what, value, seconds);
}
Tween To(Object& target, const Property<vec2>& what, vec2 value, float seconds)
{
	return Make(target, what, value, seconds);
}
Tween To(Object& target, const Property<vec3>& what, vec3 value, float seconds)
{
	return Make(target, what, value, seconds);
}
Tween To(Object& target, const Property<vec4>& what, vec4 value, float seconds)
{
	return Make(target, what, value, seconds);
}

Tween Sequence(Component& owner)
{
	auto state = std::make_shared<Tween::State>();
	state->owner = owner;
	state->isSequence = true;
	return Start(std::move(state));
}

Tween Punch(Object& target, vec3 offset, float seconds, int swings)
{
	auto state = std::make_shared<Tween::State>();
	state->target = target;
	state->change = std::make_unique<PunchChange>(offset, swings);
	state->seconds = seconds;
	return Start(std::move(state));
}

Tween& Tween::Then(Tween next)
{
	// Left in `running`, it would be advanced twice a frame.
	std::erase(Module<Tweens>().running, next.state);
	next.state->sequence = state.get();
	state->steps.push_back({{next.state}, {}});
	return *this;
}

Tween& Tween::With(Tween beside)
{
	// The call of a step comes after its parts, so what follows a call needs a step of its own.
	if(state->steps.empty() || state->steps.back().call) return Then(beside);
	std::erase(Module<Tweens>().running, beside.state);
	beside.state->sequence = state.get();
	state->steps.back().parts.push_back(beside.state);
	return *this;
}

Tween& Tween::Wait(float seconds)
{
	// Has neither target nor change, so Write does nothing and just the time passes.
	auto pause = std::make_shared<State>();
	pause->seconds = seconds;
	state->steps.push_back({{pause}, {}});
	return *this;
}

Tween& Tween::Call(Action action)
{
	state->steps.push_back({{}, std::move(action)});
	return *this;
}

Tween& Tween::Eased(Ease ease)
{
	state->ease = ease;
	return *this;
}

Tween& Tween::On(Clock clock)
{
	// StepTweens reads this from outermost tweens; steps run on the time that their sequence gets.
	state->clock = clock;
	return *this;
}

Tween& Tween::Repeat(int times, Action eachPass)
{
	state->passes = times;
	state->eachPass = std::move(eachPass);
	return *this;
}

Tween& Tween::Done(Action action)
{
	state->done = std::move(action);
	return *this;
}

void Tween::Kill()
{
	// Leaves the value where it is and does not call `done`.
	if(state) state->over = true;
}

void Tween::Pause()
{
	if(state) state->paused = true;
}

void Tween::Play()
{
	if(state) state->paused = false;
}

bool Tween::Running() const { return state && !state->over && !state->Orphaned(); }

void StepTweens(float dt)
{
	Tweens& tweens = Module<Tweens>();
	const size_t count = tweens.running.size();
	// `count` leaves tweens that are started by calls in this loop for the next time. The size is
	// checked as well, because Then and With shorten the list.
	for(size_t i = 0; i < count && i < tweens.running.size(); ++i)
	{
		const auto tween = tweens.running[i];
		if(tween->over || tween->paused || tween->Orphaned()) continue;
		// A single change without length takes effect at the next StepTweens, even in the frame
		// that made it or while time stands still. The others wait for the following frame.
		const bool atOnce = !tween->isSequence && tween->seconds <= 0;
		if(tween->startedIn >= FrameNumber() && !atOnce) continue;
		const double time = tween->clock == Clock::Game ? dt : Time::frame;
		if(time > 0 || atOnce) tween->Advance(time);
	}
	std::erase_if(tweens.running, [](const auto& tween) { return tween->over || tween->Orphaned(); });
}

void KillTweens(Object& target)
{
	Tweens& tweens = Module<Tweens>();
	if(tweens.running.empty()) return;
	tweens.VisitAll([&](Tween::State& state) {
		if(state.target != &target) return;
		// An outermost tween is orphaned by this; a step stays in its sequence and keeps its
		// length, but writes and tells nothing.
		state.target = nullptr;
		state.done = state.eachPass = nullptr;
	});
}

void DropSequences(const Component& owner)
{
	for(const auto& tween : Module<Tweens>().running)
		if(tween->isSequence && tween->owner == &owner) tween->over = true;
}

void FinishTweens()
{
	// The copy leaves out tweens that the calls start, so this ends even if each one starts
	// another. Paused tweens are finished too.
	const Tween::State::List alive = Module<Tweens>().running;
	for(const auto& tween : alive)
		if(!tween->Orphaned()) tween->Finish();
}

}
