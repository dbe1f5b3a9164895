#include "host/host.h"
#include "host/basics/log.h"
#include "host/device/clocks.h"
#include "host/device/page.h"
#include "host/device/window_events.h"
#include "host/files/background.h"
#include "host/objects/tree.h"
#include "host/sound/audio.h"
#include "host/steps.h"
#include <SDL.h>
#include <cassert>
#include <chrono>
#include <cmath>
#include <csignal>

namespace host {

namespace {

Host* current = nullptr;

using Watch = std::chrono::steady_clock;

// The time of the frames.
struct Frames
{
	int64_t number = 0;
	double now = 0, realNow = 0;
	float scale = 1;
	bool isHeld = false;
	function<void(const Action&)> watch;
};

}

struct Host::Loop
{
	Options options;
	bool open = true, hasWindow = false, focus = true;
	Watch::time_point last;
	double owed = 0, sincePicture = 0; // frames
};

double Time::Now() { return Module<Frames>().now; }
double Time::RealNow() { return Module<Frames>().realNow; }
float Time::Scale() { return Module<Frames>().isHeld ? 0 : Module<Frames>().scale; }
void Time::SetScale(float scale) { Module<Frames>().scale = std::max(0.f, scale); }
void Time::Hold(bool isHeld) { Module<Frames>().isHeld = isHeld; }
void WatchFrames(function<void(const Action&)> watch) { Module<Frames>().watch = std::move(watch); }
int64_t FrameNumber() { return Module<Frames>().number; }

Host::Host(Options options) : loop(std::make_unique<Loop>())
{
	Enter();
	loop->options = std::move(options);
	if(loop->options.window || loop->options.drawing) loop->hasWindow = OpenWindow();
}

Host::~Host()
{
	Enter();
	Module<Tree>().Clear();
	Background::Finish();
	if(loop->hasWindow) CloseWindow();
	while(!states.empty()) states.pop_back();
	current = nullptr;
}

void Host::Enter() { current = this; }

Host& Host::Current()
{
	assert(current);
	return *current;
}

bool Host::IsRunning() { return current; }

size_t Host::NewSlot()
{
	static size_t slots = 0;
	return slots++;
}

const Options& Host::GetOptions() const { return loop->options; }

static void Step()
{
	Tree& tree = Module<Tree>();
	Frames& frames = Module<Frames>();
	++frames.number;
	frames.realNow = frames.number / 60.;
	float dt = Time::frame * Time::Scale();
	frames.now += dt;

	RunPosted();
	ChangeScene();
	StepInput();
	if(Time::Scale() == 0) dt = 0; // nothing happens any more after a press that pauses
	tree.Start();
	tree.Frame(dt);
	StepTasks(dt);
	StepTweens(dt);
	StepClips(dt);
	StepParticles(dt);
	StepWalkers(dt);
	if(dt > 0) StepContacts();
	tree.LateFrame(dt);
	StepLayout();
	tree.Bury();
}

void Host::Frame()
{
	Enter();
	if(!loop->focus || !loop->open) return;
	if(const auto& watch = Module<Frames>().watch)
		watch(Step);
	else
		Step();
}

namespace {

volatile std::sig_atomic_t isTerminalClosed = false;

// A closed terminal ends the game as its window's cross does, and so saves; without these it would die at once, at the
// latest when it writes to the log. `nohup` keeps its meaning.
void HearTerminal()
{
	isTerminalClosed = false;
	const auto before = std::signal(SIGHUP, [](int) { isTerminalClosed = true; });
	if(before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
	std::signal(SIGPIPE, SIG_IGN);
}

}

// A device that slept or a process that was stopped hears of it only now: the player was away meanwhile.
void Host::NoticeSleep()
{
	constexpr double longestFrame = 60;
	Clocks& clocks = Module<Clocks>();
	const bool slept = loop->focus && clocks.SinceLook() > longestFrame;
	if(slept) clocks.AtLastLook([this] { SetFocus(false); });
	clocks.Look();
	if(slept) SetFocus(true);
}

// As many frames as the wall clock asks for, at most four; the rest of the time is dropped. Gives the milliseconds
// until there is more to do.
int Host::Turn()
{
	NoticeSleep();
	PollWindow();
	const auto now = Watch::now();
	double passed = std::chrono::duration<double>(now - std::exchange(loop->last, now)).count() * 60;
	if(std::abs(passed - 1) < .15) passed = 1; // screens with 60 pictures a second show each frame once
	loop->owed = std::min(loop->owed + passed, 4.);
	loop->sincePicture += passed;
	if(!loop->focus)
	{
		loop->owed = 0;
		return 50;
	}
	if(loop->owed < 1) return 1; // nothing has changed: screens may be faster than the game
	WatchPace(std::exchange(loop->sincePicture, 0));
	for(; loop->owed >= 1 && loop->open; --loop->owed) Frame();
	Draw();
	return 0;
}

int Host::Run()
{
	if(!loop->hasWindow)
	{
		Log(Level::Error, "no window: no driver can draw");
		return 1;
	}
	HearTerminal();
	loop->last = Watch::now();
	const auto turn = [this] {
		const int pause = Turn();
		if(loop->open && !isTerminalClosed) return pause;
		SetFocus(false);
		Module<Tree>().Tell([](Component& component) { component.Quit(); });
		return -1;
	};
#ifdef __EMSCRIPTEN__
	RunInPage(turn);
#endif
	for(int pause = 0; (pause = turn()) >= 0;) SDL_Delay(pause);
	return 0;
}

void Host::Close() { loop->open = false; }

void Host::SetFocus(bool focus)
{
	Enter();
	if(focus == loop->focus) return;
	loop->focus = focus;
	HoldAudio(!focus);
	if(!focus)
	{
		WindowLeft();
		Module<Clocks>().Remember();
	}
	else
		Module<Clocks>().Look();
	Module<Tree>().Tell([focus](Component& component) { component.Focus(focus); });
	if(!focus) Background::Finish();
}

void Host::Resize(ivec2 pixels)
{
	Enter();
	loop->options.pixels = pixels;
	Module<Tree>().Tell([](Component& component) { component.Resized(); }, true);
}

void Host::RunFor(float seconds)
{
	for(int frames = int(std::round(seconds * 60)); frames > 0; --frames) Frame();
}

bool Host::RunUntil(const function<bool()>& test, float atMost)
{
	Enter();
	for(int frames = int(std::round(atMost * 60)); frames > 0 && !test(); --frames) Frame();
	return test();
}

bool Host::SavePicture(const string& path)
{
	Enter();
	StepLayout();
	return SaveDrawing(path);
}

}
