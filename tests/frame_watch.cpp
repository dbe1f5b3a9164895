/*
 * Runs the frames of a test one by one, draws each and measures the processor time spent on both.
 * Creating a watch first replaces many GL functions of the whole process by empty ones. Each call
 * then adds to a tally shared by the copies of the watch, and reports a frame that is too slow or
 * a picture of too many calls as a failure. The tally prints its sums when the last copy is gone.
 */
#include "tests/frame_watch.h"
#include "host/drawing/gl.h"
#include "host/objects/scene.h"
#include "host/steps.h"
#include "tests/player/eyes.h"
#include <ctime>
#include <gtest/gtest.h>

namespace {

// What this thread has worked, whatever else the machine does.
double WorkedMilliseconds()
{
	timespec time;
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

void DrawNothing()
{
	epoxy_glCompileShader = [](auto...) {};
	epoxy_glLinkProgram = [](auto...) {};
	// Nothing is compiled or linked any more, so whoever asks for the result must be told that it
	// went well.
	epoxy_glGetShaderiv = epoxy_glGetProgramiv = [](GLuint, GLenum, GLint* good) { *good = GL_TRUE; };
	epoxy_glClear = [](auto...) {};
	epoxy_glDrawArrays = [](auto...) {};
	epoxy_glDrawArraysInstanced = [](auto...) {};
	epoxy_glDrawElementsInstanced = [](auto...) {};
	epoxy_glBlitFramebuffer = [](auto...) {};
	epoxy_glCopyTexSubImage2D = [](auto...) {};
	epoxy_glTexImage2D = [](auto...) {};
	epoxy_glTexSubImage2D = [](auto...) {};
	epoxy_glRenderbufferStorageMultisample = [](auto...) {};
	epoxy_glCheckFramebufferStatus = [](GLenum) -> GLenum { return GL_FRAMEBUFFER_COMPLETE; };
}

// An unset variable and one that is no number both give 0, which IsAsked takes for no.
double MostMilliseconds()
{
	const char* const most = std::getenv("GAME_SLOW");
	return most ? std::atof(most) : 0;
}

constexpr int MostCalls = 150; // more to draw one picture hold a phone up

// Lives outside the tally, so it runs on across all watches.
double shown = 0;

}

bool FrameWatch::IsAsked() { return MostMilliseconds() > 0; }

double FrameWatch::Shown() { return shown; }

FrameWatch::FrameWatch() { DrawNothing(); }

void FrameWatch::operator()(const host::Action& frame)
{
	const std::string before = host::ActiveScene();
	const double begin = WorkedMilliseconds();
	frame();
	const double lived = WorkedMilliseconds() - begin;
	host::Draw();
	const double all = WorkedMilliseconds() - begin;
	++tally->frames;
	tally->worked += all;
	// A frame of 5 ms still fills its 16.7 ms on the screen, while one of 40 ms counts as 40.
	shown += std::max(all, 1000. / 60);
	const int calls = host::LastPicture().calls;
	// A failure needs a new record above 150: after a picture of 160 calls, one of 155 is silent
	// and one of 170 fails again. The record is therefore raised only after this check.
	if(calls > std::max(tally->mostCalls, MostCalls))
		ADD_FAILURE() << "a picture of " << calls << " calls in " << host::ActiveScene() << " with "
		              << player::FrontPanel();
	tally->mostCalls = std::max(tally->mostCalls, calls);
	const bool isNewPlace = host::ActiveScene() != before; // a bar covers it meanwhile
	// The frame that changes the scene has its own maximum and is spared the limit below.
	double& longest = isNewPlace ? tally->longestArrival : tally->longest;
	longest = std::max(longest, all);
	if(all > MostMilliseconds() && !isNewPlace)
		ADD_FAILURE() << "a frame of " << all << " ms, " << all - lived << " of them for its picture, in "
		              << host::ActiveScene() << " with " << player::FrontPanel();
}

FrameWatch::Tally::~Tally()
{
	// Without a frame there is nothing to tell, and the mean would divide by zero.
	if(frames)
		std::printf("%d frames, %.1f ms each, the longest %.1f ms, or %.1f ms where a place begins; at most %d calls\n",
		    frames, worked / frames, longest, longestArrival, mostCalls);
}
