/*
 * Runs particle effects, from their start to the forms that are drawn. Shown puts a component on a
 * common list and Hidden takes it off; Play gives it a fresh state. StepParticles moves all
 * playing effects on by one step and deals with those that end, while Visit works out how each
 * speck looks at its age. ListParticles uses Visit for effects in the world and leaves out those
 * in the UI.
 */
#include "host/drawing/particles.h"
#include "host/basics/log.h"
#include "host/basics/parse.h"
#include "host/drawing/palette.h"
#include "host/files/assets.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/clips.h"
#include "host/steps.h"
#include <glm/gtc/matrix_transform.hpp>
#include <random>

namespace host {

HOST_COMPONENT(Particles, atEnd, playWhenShown, burst, rate, seconds, area, way, spread, life, speed, size, grow, pull,
    brake, spin, form, color, picture)

namespace {

constexpr size_t Most = 300; // of one component

struct LiveParticles
{
	vector<Particles*> all; // empty places are left while they are stepped
	std::minstd_rand chance; // its own: what the game draws must not depend on what is seen

	// The smallest number of minstd_rand is 1, so taking 1 away lets the range begin at its very
	// start.
	float Between(vec2 range) { return glm::mix(range.x, range.y, float(chance() - 1) / float(chance.max())); }
};

struct Speck
{
	vec3 place, speed;
	float age, life, size, angle, spin;
};

}

struct Particles::State
{
	vector<Speck> specks;
	vector<vec4> colours;
	vector<Ref<Particles>> with; // played together with this one
	bool playing = false, stopped = false;
	// Parts of a particle add up in owed: a rate of 30 with steps of 1/60 makes one in every
	// second step.
	float time = 0, owed = 0;
	int64_t startFrame = 0;

	bool HasEnded(const Particles& of) const
	{
		// With seconds at 0 or less, only Stop can bring the end, and the last speck must be gone
		// too.
		if(!specks.empty() || !(stopped || (of.seconds > 0 && time >= of.seconds))) return false;
		return std::none_of(with.begin(), with.end(), [](const auto& one) { return one && one->IsPlaying(); });
	}
};

Particles::Particles() : state(std::make_unique<State>()) {}
Particles::~Particles() = default;

bool Particles::IsPlaying() const { return state->playing; }

void Particles::Play(bool withChildren)
{
	if(!object.IsLive()) return;
	*state = State();
	state->playing = true;
	state->startFrame = FrameNumber();
	// The burst is only owed here; the specks are made in the first step.
	state->owed = float(burst);
	string_view names = color, name;
	while(NextWord(names, name))
		if(const auto found = FindColour(name))
			state->colours.push_back(*found);
		else
			Log(Level::Error, "particles of " + object.name + ": no colour " + string(name));
	// Visit counts on at least one colour, as it takes 1 from their number.
	if(state->colours.empty()) state->colours.push_back(vec4(1, 1, 1, 0));
	if(const size_t blank = picture.find(' '); blank != string::npos && !shape)
		if(const auto found = Load<Picture>(picture.substr(0, blank), picture.substr(blank + 1))) shape = *found;
	if(!withChildren) return;
	for(Particles* below : object.FindAll<Particles>(true))
	{
		if(below == this) continue;
		// Those further below are in this list already, so no child starts its own children again.
		below->Play(false);
		state->with.push_back(below);
	}
}

// No new specks are made from now on, but those in the air live to their end.
void Particles::Stop()
{
	state->stopped = true;
	for(const auto& below : state->with)
		if(below) below->Stop();
}

void Particles::Shown()
{
	Module<LiveParticles>().all.push_back(this);
	if(playWhenShown) Play();
}

void Particles::Hidden()
{
	// The place is emptied, not removed, because StepParticles may be going through the list by
	// index right now.
	for(Particles*& one : Module<LiveParticles>().all)
		if(one == this) one = nullptr;
	*state = State();
}

// A way that leans away from the effect's own by up to its spread; in the UI it stays on the screen.
static vec3 NewWay(const Particles& of, LiveParticles& live)
{
	const vec3 way = glm::length(of.way) > 0 ? glm::normalize(of.way) : vec3(0, 1, 0);
	if(of.object.GetRect())
	{
		const float lean = glm::radians(live.Between({-of.spread, of.spread}));
		return vec3(glm::rotate(mat4(1), lean, {0, 0, 1}) * vec4(way, 0));
	}
	// The second axis must not lie along the way, or the cross product would be 0 and could not be
	// normalized.
	const vec3 across = glm::normalize(glm::cross(way, glm::abs(way.y) > .9f ? vec3(1, 0, 0) : vec3(0, 1, 0)));
	// The root keeps the ways from crowding in the middle: with a spread of 20, a chance of .25
	// leans by 10 degrees, so a quarter of them lie within half the spread.
	const mat4 lean = glm::rotate(mat4(1), glm::radians(of.spread * std::sqrt(live.Between({0, 1}))), across);
	const mat4 turn = glm::rotate(mat4(1), live.Between({0, 2 * float(M_PI)}), way);
	return vec3(turn * lean * vec4(way, 0));
}

// World effects leave their particles behind when they move; in the UI all moves with the element.
static Speck NewSpeck(const Particles& of, LiveParticles& live)
{
	const auto spot = [&live] { return live.Between({-.5f, .5f}); };
	Speck speck{};
	speck.place = of.area * vec3(spot(), spot(), spot());
	speck.speed = NewWay(of, live) * live.Between(of.speed);
	// Visit divides by the life, so it must not be 0.
	speck.life = std::max(live.Between(of.life), .01f);
	speck.size = live.Between(of.size);
	speck.angle = live.Between({0, of.spin != 0 ? 360.f : 0.f});
	speck.spin = of.spin * spot() * 2;
	if(of.object.GetRect()) return speck;
	const mat4& world = of.object.World();
	speck.place = vec3(world * vec4(speck.place, 1));
	// The 0 leaves the object's position out: a speed is turned and scaled, but not moved.
	speck.speed = vec3(world * vec4(speck.speed, 0));
	speck.size *= glm::length(vec3(world[0]));
	return speck;
}

void Particles::Step(float dt)
{
	// Without the limit a strong brake in a long step would turn the speed round.
	const float slower = std::max(0.f, 1 - brake * dt);
	for(Speck& speck : state->specks)
	{
		speck.age += dt;
		speck.speed = speck.speed * slower + pull * dt;
		speck.place += speck.speed * dt;
		speck.angle += speck.spin * dt;
	}
	std::erase_if(state->specks, [](const Speck& speck) { return speck.age >= speck.life; });
	if(!state->stopped && (seconds <= 0 || state->time < seconds)) state->owed += rate * dt;
	state->time += dt;
	// What is owed beyond the most allowed is dropped, not kept for later. The part below 1 stays
	// for the next step.
	for(; state->owed >= 1; --state->owed)
		if(state->specks.size() < Most) state->specks.push_back(NewSpeck(*this, Module<LiveParticles>()));
}

void Particles::Visit(const function<void(const Spot&)>& visit) const
{
	for(const Speck& speck : state->specks)
	{
		// With three colours and three quarters of the life gone, step is 1.5: halfway between the
		// second and the third.
		const float part = speck.age / speck.life, step = part * float(state->colours.size() - 1);
		const size_t first = std::min(size_t(step), state->colours.size() - 1);
		const vec4 next = state->colours[std::min(first + 1, state->colours.size() - 1)];
		// It grows in over the first tenth of its life and fades over the last three tenths.
		const float appear = std::min(1.f, part / .1f), fade = std::min(1.f, (1 - part) / .3f);
		visit({speck.place, speck.size * glm::mix(1.f, grow, part) * appear, speck.angle,
		    glm::mix(state->colours[first], next, step - float(first)), fade});
	}
}

void StepParticles(float dt)
{
	auto& all = Module<LiveParticles>().all;
	// Effects that an onEnd adds wait for the next call; an index still holds when the list grows.
	const size_t count = all.size();
	for(size_t i = 0; i < count; ++i)
	{
		Particles* particles = all[i];
		if(!particles || !particles->enabled || !particles->state->playing || dt <= 0) continue;
		if(particles->state->startFrame == FrameNumber()) continue;
		particles->Step(dt);
		if(!particles->state->HasEnded(*particles)) continue;
		// This comes before onEnd, so that a Play called there is seen below and the effect is
		// neither hidden nor discarded.
		particles->state->playing = false;
		const Ref<Particles> still(particles);
		// The action is copied, as it may discard the very component that holds it.
		if(const Action onEnd = particles->onEnd) onEnd();
		if(!still || particles->state->playing) continue;
		if(particles->atEnd == Particles::Hide) particles->object.Hide();
		if(particles->atEnd == Particles::Discard) Discard(particles->object);
	}
	std::erase(all, nullptr);
}

void ListParticles(const Sight& sight, DrawList& list)
{
	for(const Particles* particles : Module<LiveParticles>().all)
	{
		if(!particles || !particles->enabled || particles->object.GetRect()) continue;
		particles->Visit([&](const Particles::Spot& spot) {
			if(!sight.Sees(spot.place, spot.size)) return;
			mat4 place = glm::translate(mat4(1), spot.place - vec3(0, spot.size / 2, 0));
			place = glm::rotate(place, glm::radians(spot.angle), {.36f, .8f, .48f});
			// Alpha is the glow here, so a particle in the world fades by getting smaller.
			list.Add(particles->form, glm::scale(place, vec3(spot.size * spot.fade)), spot.colour);
		});
	}
}

}
