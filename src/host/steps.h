#pragma once
// The steps of a frame that the host's modules take, in the order in which Host::Frame calls them.

#include "host/base.h"

namespace host {

void WatchFrames(function<void(const Action&)> watch); // gets each frame to run it, and can measure it
int64_t FrameNumber(); // what is started in a frame acts from the next one on

void RunPosted(); // 1: what other threads and outside kits have posted
void ChangeScene(); // 2: the scene change asked for in an earlier frame
void StepInput(); // 3: touches and keys, the UI handlers they cause, touch cameras
void StepTasks(float dt); // 5: routines, delayed calls, timers (4 are the frame hooks)
void StepTweens(float dt); // 6
void StepClips(float dt); // 6
void StepParticles(float dt); // 6
void StepWalkers(float dt); // 7
void StepContacts(); // 7, only while time passes (8 are the late frame hooks)
optional<vec2> PointOf(const Object& shown); // where a finger finds it; nowhere without a camera
void StepLayout(); // 9: Follow elements

// The window and its drawing context; without a visible window the context draws off screen.
bool OpenWindow(); // false when no driver can draw
void CloseWindow(); // frees what belongs to the context
void PollWindow(); // passes window, mouse and key events on
void Draw(); // the world by all cameras, then the UI, into the window or the off-screen picture
void DrawWorld();
void WatchPace(double frames); // how many have passed between two pictures
bool IsWorldHidden(); // by a panel that covers the whole screen
int CollectUi(); // finds out what the UI shows, which pictures it needs, and how many calls will draw it
void DrawUi(); // what was collected
bool DrawWantedPictures(int most, int calls = 1'000'000); // that were not drawn yet; false when there was none
bool SaveDrawing(const string& path); // draws off screen and writes it as PNG

}
