/*
 * Moves the objects below a component through the clips of its file. Ready loads the file on first
 * need and notes each part's rest pose, on which the track values are built. StepClips goes
 * through the shown components and lets Advance move the time on, blend the pose and tell events.
 * Starting or stopping raises plays, by which Advance notices that a handler has changed what is
 * playing. The list of shown components and the files already read are shared through LiveClips.
 */
#include "host/objects/clips.h"
#include "host/basics/log.h"
#include "host/files/assets.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/clip_file.h"
#include "host/steps.h"

namespace host {

HOST_COMPONENT(Clips, file, skin, play, speed)

namespace {

struct LiveClips
{
	vector<Clips*> all; // empty places are left while they are stepped
	std::map<string, std::shared_ptr<const ClipFile>> files;
};

}

std::shared_ptr<const ClipFile> LoadClips(const string& name)
{
	auto& files = Module<LiveClips>().files;
	if(const auto known = files.find(name); known != files.end()) return known->second;
	// A file that is not found is kept as one without clips, so callers get an object all the same
	// and the search is not repeated.
	const auto text = name.empty() ? nullptr : Load<string>(name, name + ".clips");
	const string path = name + ".clips.xml";
	return files[name] = std::make_shared<ClipFile>(path, text ? *text : string("<clips/>"));
}

struct Clips::State
{
	struct Part
	{
		Ref<Object> object;
		vec3 position{0}, angles{0}, scale{1}; // at rest
		bool shown = true;
		vec3 turnBefore{0}, moveBefore{0}; // how far the pose before the clip was from its beginning

		void Place() const; // at rest, whatever its size
		void Rest() const;
	};
	std::shared_ptr<const ClipFile> file;
	vector<Part> parts;
	const Clip* clip = nullptr;
	bool playing = false, loops = false;
	double time = 0; // seconds
	float before = 0; // how much of the pose before the clip is left, from 1 to 0
	bool isSeen = false; // who only just appears takes his pose at once
	double told = -1; // the events up to here have been told
	float rowSpeed = 1;
	int64_t startFrame = 0;
	unsigned plays = 0; // tells a handler's new clip from the one it was called for
	Action done;
	string queued;
	vector<std::pair<string, float>> parameters;
	const ClipRow* row = nullptr;

	void Start(const Clip& next, bool loop, Action whenDone);
	void Pose() const;
	void KeepPose();
	void BlendFromKept();
	void Blend(float seconds);
	void Rest() const;
	float Parameter(const string& name, float fallback) const;
	bool Matches(const ClipRow& row) const;
};

void Clips::State::Part::Place() const
{
	if(!object) return;
	object->SetPosition(position);
	object->SetAngles(angles);
}

void Clips::State::Part::Rest() const
{
	if(!object) return;
	Place();
	object->SetScale(scale);
	object->Show(shown);
}

void Clips::State::Rest() const
{
	for(const Part& part : parts) part.Rest();
}

// Each value is applied to the rest pose, not to the current one, so posing twice changes nothing:
// rest angle 10 with a track value of -90 gives -80 both times. What the clip has no track for is
// left as it is.
void Clips::State::Pose() const
{
	const float at = float(time / clip->length);
	for(const ClipTrack& track : clip->tracks)
	{
		const Part& part = parts[track.part];
		if(!part.object) continue;
		const vec3 value = track.At(at);
		if(track.kind == ClipTrack::Turn)
			part.object->SetAngles(part.angles + value);
		else if(track.kind == ClipTrack::Move)
			part.object->SetPosition(part.position + value);
		else if(track.kind == ClipTrack::Scale)
			part.object->SetScale(part.scale * value);
		else
			part.object->Show(value.x > .5f);
	}
}

// First of two steps around the new clip's first pose: this notes the old angles and positions and
// puts the parts at rest, then BlendFromKept turns what was noted into differences from the new
// pose.
void Clips::State::KeepPose()
{
	for(Part& part : parts)
	{
		if(!part.object) continue;
		part.turnBefore = part.object->Angles();
		part.moveBefore = part.object->Position();
		part.Place();
	}
}

void Clips::State::BlendFromKept()
{
	for(Part& part : parts)
	{
		if(!part.object) continue;
		const vec3 turn = part.turnBefore - part.object->Angles();
		// From 10 to 350 degrees the difference is 340; less one full turn it is -20.
		part.turnBefore = turn - 360.f * glm::round(turn / 360.f); // the short way
		part.moveBefore -= part.object->Position();
	}
	before = 1;
	Blend(0);
}

// The clip's pose, and on top of it what is left of the one before.
void Clips::State::Blend(float seconds)
{
	constexpr float nothing = .001f;
	if(before <= 0) return Pose();
	// With a blend of .15 seconds a step of .05 takes away a third. A clip shorter than the blend
	// uses its own length, so the old pose is gone by its end. before is above 0 only when Start
	// found a blend above 0, so the divisor is too.
	before -= seconds / std::min(file->blend, clip->length);
	if(before < nothing) before = 0;
	// Parts without a track still hold what the last step added; without this it would add up.
	for(const Part& part : parts) part.Place();
	Pose();
	for(const Part& part : parts)
	{
		if(!part.object || before <= 0) continue;
		part.object->SetAngles(part.object->Angles() + part.turnBefore * before);
		part.object->SetPosition(part.object->Position() + part.moveBefore * before);
	}
}

void Clips::State::Start(const Clip& next, bool loop, Action whenDone)
{
	const bool blends = file->blend > 0 && clip && isSeen;
	// Must come before the parts of the old clip go to rest, or there is no pose left to blend
	// from.
	if(blends) KeepPose();
	if(clip && clip != &next)
		for(const ClipTrack& track : clip->tracks) parts[track.part].Rest(); // the next clip may not move them
	clip = &next;
	loops = loop;
	playing = true;
	time = 0;
	told = -1;
	startFrame = FrameNumber();
	++plays;
	done = std::move(whenDone);
	queued.clear();
	before = 0;
	Pose();
	if(blends) BlendFromKept();
}

float Clips::State::Parameter(const string& name, float fallback) const
{
	for(const auto& [known, value] : parameters)
		if(known == name) return value;
	return fallback;
}

bool Clips::State::Matches(const ClipRow& candidate) const
{
	// A parameter not yet set counts as 0, and a row without conditions fits at any time.
	return std::all_of(candidate.conditions.begin(), candidate.conditions.end(),
	    [this](const auto& condition) { return Parameter(condition.first, 0) == condition.second; });
}

Clips::Clips() : state(std::make_unique<State>()) {}
Clips::~Clips() = default;

Clips::State& Clips::Ready() const
{
	// The first call takes the pose the parts have at that moment as their rest pose, so it has to
	// come before anything poses them.
	if(state->file) return *state;
	state->file = LoadClips(file);
	for(const string& name : state->file->parts)
	{
		State::Part part;
		part.object = object.FindBelow(name);
		if(part.object)
		{
			part.position = part.object->Position();
			part.angles = part.object->Angles();
			part.scale = part.object->Scale();
			part.shown = part.object->IsShown();
		}
		else
			Log(Level::Warning, file + ".clips.xml: " + object.name + " has no part " + name);
		// Kept even without an object, because tracks find their part by index.
		state->parts.push_back(std::move(part));
	}
	return *state;
}

void Clips::Created()
{
	if(!skin.empty()) SetSkin(skin);
	if(!play.empty() && !state->clip) Play(play);
}

void Clips::Shown() { Module<LiveClips>().all.push_back(this); }

void Clips::Hidden()
{
	state->isSeen = false;
	for(Clips*& one : Module<LiveClips>().all)
		if(one == this) one = nullptr;
}

bool Clips::Has(string_view clip) const { return Ready().file->Find(clip); }

float Clips::Length(string_view clip) const
{
	const Clip* found = Ready().file->Find(clip);
	return found ? found->length : 0;
}

bool Clips::IsPlaying(string_view clip) const { return state->playing && (clip.empty() || state->clip->name == clip); }

void Clips::Play(string_view clip, Loop loop, Action done)
{
	State& now = Ready();
	const Clip* next = now.file->Find(clip);
	if(!next || (now.playing && now.loops && now.clip == next)) return;
	now.row = nullptr;
	now.rowSpeed = 1;
	now.Start(*next, loop == Loop::Always || (loop == Loop::AsInFile && next->loop), std::move(done));
}

void Clips::Queue(string_view clip)
{
	if(!Has(clip)) return;
	if(IsPlaying())
		state->queued = clip;
	else
		Play(clip);
}

void Clips::Stop()
{
	// A step of the whole blend time uses up the remainder, so the parts stop in the clip's own
	// pose.
	if(state->before > 0) state->Blend(state->file->blend);
	state->playing = false;
	state->done = nullptr;
	state->queued.clear();
	state->row = nullptr;
	++state->plays;
}

void Clips::Freeze(string_view clip)
{
	const Clip* found = Ready().file->Find(clip);
	if(!found) return;
	state->Start(*found, false, {});
	Stop();
}

void Clips::Restart()
{
	if(state->clip) state->Start(*state->clip, state->loops, std::move(state->done));
}

void Clips::Reset()
{
	// Stop comes first because finishing a blend still needs the clip.
	Stop();
	state->clip = nullptr;
	Ready().Rest();
}

void Clips::SetSkin(string_view name)
{
	skin = name;
	const auto visit = [name](const auto& self, Object& below) -> void {
		for(Object* child : below.Children())
		{
			if(child->tag == "skin") child->Show(child->name == name);
			self(self, *child);
		}
	};
	visit(visit, object);
}

void Clips::Set(string_view parameter, float value)
{
	State& now = Ready();
	const auto known = std::find_if(
	    now.parameters.begin(), now.parameters.end(), [parameter](const auto& one) { return one.first == parameter; });
	if(known != now.parameters.end())
		known->second = value;
	else
		now.parameters.emplace_back(parameter, value);

	const auto& rows = now.file->rows;
	const auto row = std::find_if(rows.begin(), rows.end(), [&now](const ClipRow& one) { return now.Matches(one); });
	if(row == rows.end()) return;
	if(now.row != &*row && !(now.playing && now.loops && now.clip == row->clip))
		now.Start(*row->clip, row->clip->loop, {});
	now.row = &*row;
	now.rowSpeed = now.Parameter(row->speed, 1);
}

// Events are told in the order of their times, then the end. A handler may destroy the component, hide it or play
// something else: then nothing more is told of the old clip.
static void Advance(const Ref<Clips>& clips, Clips::State& state, float seconds)
{
	const Clip& clip = *state.clip;
	const unsigned play = state.plays;
	const auto goesOn = [&] { return clips && state.plays == play && state.playing; };
	// Events count when they lie after from and no later than to. In a loop of 1 second, a step of
	// .3 from .9 gives 1.2 and leaves the time at .2: the first round tells those after .9, the
	// second, with from at -1, those from 0 to .2.
	double from = state.told, to = state.time + seconds;
	const bool ends = !state.loops || !state.queued.empty();
	state.time = ends ? std::min<double>(to, clip.length) : std::fmod(to, clip.length);
	state.told = state.time;
	state.Blend(seconds);
	while(true)
	{
		for(const ClipEvent& event : clip.events)
		{
			const double at = double(event.time) * clip.length;
			if(at <= from || at > to) continue;
			// The copy keeps the function alive if the handler replaces it or destroys the
			// component.
			if(const auto onEvent = clips->onEvent) onEvent(event.name);
			if(!goesOn()) return;
		}
		if(to < clip.length) return;
		if(ends) break;
		to -= clip.length;
		from = -1;
	}
	// playing, queued and done are cleared before the call, so done may start a clip of its own;
	// that raises plays, and the queued one is dropped.
	state.playing = false;
	const string next = std::exchange(state.queued, {});
	if(const Action done = std::exchange(state.done, {})) done();
	if(clips && state.plays == play && !next.empty()) clips->Play(next);
}

void StepClips(float dt)
{
	auto& all = Module<LiveClips>().all;
	const size_t count = all.size();
	// Components shown by a handler are added behind count and wait for the next call; hidden ones
	// leave an empty place, so the indices stay valid.
	for(size_t i = 0; i < count; ++i)
	{
		Clips* clips = all[i];
		if(!clips || !clips->enabled) continue;
		Clips::State& state = *clips->state;
		state.isSeen = true;
		const float seconds = dt * std::max(clips->speed * state.rowSpeed, 0.f);
		// A clip started in this frame waits, so that its first pose can be seen.
		if(state.playing && state.startFrame != FrameNumber() && seconds > 0) Advance(clips, state, seconds);
	}
	std::erase(all, nullptr);
}

}
