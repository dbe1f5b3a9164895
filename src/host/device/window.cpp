/*
 * Opens an SDL window with an OpenGL context, draws the frames and passes SDL's events on to the
 * input functions and the host. All of it works on the one Window state of the module. OpenWindow
 * has to succeed first: without a context, drawing, polling and asking for text do nothing. With a
 * visible window a frame is drawn into it and swapped; otherwise it goes into a picture of the
 * same pixel size, which is also how a drawing is saved to a file.
 */
#include "host/device/window.h"
#include "host/basics/log.h"
#include "host/device/notice.h"
#include "host/device/window_events.h"
#include "host/host.h"
#include "host/steps.h"
#include <SDL.h>
#include <SDL_image.h>

namespace host {

// Phones have OpenGL ES 3; a desktop driver without it has 3.3. A few drivers have no window with several samples.
static void* MakeContext(SDL_Window*& window, const string& title, ivec2 size, Uint32 flags)
{
	SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
	// The ways in order: ES 3.0 smooth, core 3.3 smooth, then both without samples. A hidden
	// window is never smooth, so for it the last two repeat the first two. SDL reads the
	// attributes when it creates a window, so each way needs a new one.
	for(const int way : {0, 1, 2, 3})
	{
		const bool es = way % 2 == 0, smooth = way < 2 && !(flags & SDL_WINDOW_HIDDEN);
		SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, smooth);
		SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, smooth ? 4 : 0);
		SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, es ? SDL_GL_CONTEXT_PROFILE_ES : SDL_GL_CONTEXT_PROFILE_CORE);
		SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
		SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, es ? 0 : 3);
		window = SDL_CreateWindow(
		    title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y, SDL_WINDOW_OPENGL | flags);
		if(!window) continue;
		if(void* context = SDL_GL_CreateContext(window)) return context;
		SDL_DestroyWindow(window);
		// The caller's pointer must not keep a window that is gone.
		window = nullptr;
	}
	return nullptr;
}

// A phone's screen may be taller than the desktop it is tried on.
static ivec2 FitToDesktop(ivec2 size)
{
	SDL_Rect desktop;
	if(SDL_GetDisplayUsableBounds(0, &desktop) != 0) return size;
	// The 1 keeps it from growing. A size of 1080 x 2400 on a usable 1920 x 1040 gets the smaller
	// of 1.69 and 0.399, which makes 430 x 956.
	const float scale = std::min({1.f, desktop.w * .95f / size.x, desktop.h * .92f / size.y});
	return ivec2(vec2(size) * scale);
}

bool OpenWindow()
{
	const Options& options = Host::Current().GetOptions();
	Window& state = Module<Window>();
	// A second call finds the window open and changes nothing.
	if(state.context) return true;
	// Otherwise SDL would make mouse events out of touches and touches out of the mouse, and one
	// press would arrive as two fingers. The hints are set before the video starts.
	SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
	SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
	if(!options.window) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
	if(SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
	{
		Log(Level::Error, string("no window: ") + SDL_GetError());
		return false;
	}
	// SDL may have taken this driver although a window was wanted; then there is nothing to see
	// either.
	const bool offScreen = SDL_GetCurrentVideoDriver() == string_view("offscreen");
	state.visible = options.window && !offScreen;
	const Uint32 flags = state.visible ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : SDL_WINDOW_HIDDEN;
	// A hidden window is there only for its context. Its picture has a size of its own, so 16
	// pixels will do.
	const ivec2 size = state.visible ? FitToDesktop(options.pixels) : ivec2(16);
	state.context = MakeContext(state.window, options.title, size, flags);
	if(!state.context)
	{
		Log(Level::Error, string("nothing can draw here: ") + SDL_GetError());
		// Takes back the start above, so that a later call can try again from the beginning.
		SDL_QuitSubSystem(SDL_INIT_VIDEO);
		return false;
	}
	if(state.visible)
	{
		SDL_GL_SetSwapInterval(1);
		SDL_StopTextInput(); // until it is asked for
		ivec2 pixels;
		// With a high pixel density this is more than the window's size, and the host counts in
		// these pixels.
		SDL_GL_GetDrawableSize(state.window, &pixels.x, &pixels.y);
		Host::Current().Resize(pixels);
	}
	return true;
}

void CloseWindow() { Module<Window>().Close(); }

Window::~Window() { Close(); }

// What the context holds is freed with it.
void Window::Close()
{
	// Makes a second call harmless. The empty Window assigned at the end also comes through here
	// when it is destroyed, and stops. The context goes before its window, and the video last.
	if(!context) return;
	SDL_GL_DeleteContext(context);
	SDL_DestroyWindow(window);
	SDL_QuitSubSystem(SDL_INIT_VIDEO);
	*this = {};
}

bool UseContext()
{
	const Window& state = Module<Window>();
	if(!state.context) return false;
	// Switches only when another context is current. Every drawing function has to come through
	// here before it calls OpenGL.
	if(SDL_GL_GetCurrentContext() != state.context) SDL_GL_MakeCurrent(state.window, state.context);
	return true;
}

const Target& ScreenTarget() { return Module<Window>().screen; }

// A panel that opens may need dozens of new icons. They are drawn over the next frames, while it still flies in, so
// that no frame takes much longer than others.
constexpr int PicturesAFrame = 5, CallsAFrame = 130;
constexpr int All = 600'000; // as many milliseconds, too: what is saved lacks no icon, however busy the computer is

static void DrawInto(Window& state, const Target& target, int mostPictures)
{
	// Textures can only be deleted while their context is current, which it is here. Whoever drops
	// one puts it on this list.
	glDeleteTextures(GLsizei(state.garbage->size()), state.garbage->data());
	state.garbage->clear();
	state.screen = target;
	LastPicture() = {};
	// The world's calls are not known before it is drawn, so those of the last picture that showed
	// it stand in for them.
	const int uiCalls = CollectUi(), viewCalls = uiCalls + (IsWorldHidden() ? 0 : state.worldCalls);
	bool areNew = false;
	// New pictures get the calls that the view leaves over: with 40 for the UI and 60 for the
	// world, 30 of the 130 remain. A frame makes one round; with All it goes on until no picture
	// is wanted.
	while(DrawWantedPictures(mostPictures, mostPictures == All ? All : CallsAFrame - viewCalls))
	{
		areNew = true;
		if(mostPictures != All) break;
	}
	// The UI was collected before these pictures were there, so it is collected again to show
	// them.
	if(areNew) CollectUi();
	const int before = LastPicture().calls;
	DrawWorld();
	// A hidden world keeps its old number, so that there is an estimate when it shows again.
	if(!IsWorldHidden()) state.worldCalls = LastPicture().calls - before;
	DrawUi();
}

static void DrawPicture(Window& state, int mostPictures)
{
	state.picture.Make(ScreenPixels(), 1);
	DrawInto(state, state.picture, mostPictures);
}

void Draw()
{
	if(!UseContext()) return;
	Window& state = Module<Window>();
	if(!state.visible) return DrawPicture(state, PicturesAFrame);
	// A target with nothing but a size stands for the window itself.
	Target window;
	window.size = ScreenPixels();
	DrawInto(state, window, PicturesAFrame);
	SDL_GL_SwapWindow(state.window);
}

bool WritePicture(const string& path, ivec2 size, const vector<uint8_t>& rgba)
{
	SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 32, SDL_PIXELFORMAT_RGBA32);
	if(!surface) return false;
	// The bytes must be packed without gaps, four to a pixel, while the surface may pad its rows;
	// hence the pitch. In a picture of 2 x 3 pixels, the top row of the file starts at byte 16.
	for(int y = 0; y < size.y; ++y) // the lowest row comes first from the driver, last in a file
		std::copy_n(&rgba[size_t(size.y - 1 - y) * size.x * 4], size.x * 4,
		    static_cast<uint8_t*>(surface->pixels) + size_t(y) * surface->pitch);
	const bool good = IMG_SavePNG(surface, path.c_str()) == 0;
	if(!good) Log(Level::Error, "cannot write " + path + ": " + SDL_GetError());
	SDL_FreeSurface(surface);
	return good;
}

bool SaveDrawing(const string& path)
{
	if(!UseContext()) return false;
	Window& state = Module<Window>();
	// Draws anew, into the picture even when the window is visible, and with every icon that is
	// wanted.
	DrawPicture(state, All);
	const ivec2 size = state.picture.size;
	vector<uint8_t> pixels(size_t(size.x) * size.y * 4);
	glBindFramebuffer(GL_FRAMEBUFFER, state.picture.frame);
	// Four bytes to a pixel keep the rows free of padding, as OpenGL aligns them to four by
	// default.
	glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
	// What alpha the drawing left behind would make parts of the file see-through.
	for(size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
	return WritePicture(path, size, pixels);
}

void ShowNotice(const string& text)
{
	// The log comes first, as the box holds everything up until it is closed.
	Log(Level::Error, text);
	const Window& state = Module<Window>();
	if(state.visible)
		SDL_ShowSimpleMessageBox(
		    SDL_MESSAGEBOX_INFORMATION, Host::Current().GetOptions().title.c_str(), text.c_str(), state.window);
}

void AskForText(bool asked)
{
	if(!Module<Window>().context) return;
	if(asked)
		SDL_StartTextInput();
	else
		SDL_StopTextInput();
}

static optional<Key> FindKey(SDL_Keycode code)
{
	static constexpr std::pair<SDL_Keycode, Key> keys[] = {{SDLK_ESCAPE, Key::Back}, {SDLK_AC_BACK, Key::Back},
	    {SDLK_SPACE, Key::Space}, {SDLK_RETURN, Key::Enter}, {SDLK_LEFT, Key::Left}, {SDLK_RIGHT, Key::Right},
	    {SDLK_UP, Key::Up}, {SDLK_DOWN, Key::Down}, {SDLK_q, Key::Q}, {SDLK_w, Key::W}, {SDLK_e, Key::E},
	    {SDLK_r, Key::R}, {SDLK_a, Key::A}, {SDLK_s, Key::S}, {SDLK_d, Key::D}, {SDLK_n, Key::N}, {SDLK_F1, Key::F1},
	    {SDLK_F12, Key::F12}};
	for(const auto& [known, key] : keys)
		if(known == code) return key;
	return {};
}

// Fingers are numbered from 1 in the order in which they touch; the mouse is 0.
static int FingerNumber(Window& state, int64_t id, bool ended)
{
	// A lifted finger leaves -1 in its place, which the next new one takes; so the others keep
	// their numbers. With 70 and 71 down as 1 and 2, lifting 70 frees 1, and 72 becomes 1 while 71
	// stays 2.
	auto place = std::find(state.fingers.begin(), state.fingers.end(), id);
	if(place == state.fingers.end()) place = std::find(state.fingers.begin(), state.fingers.end(), -1);
	if(place == state.fingers.end()) place = state.fingers.insert(place, -1);
	*place = ended ? -1 : id;
	return 1 + int(place - state.fingers.begin());
}

static void PassMouse(Window& state, Touch::Phase phase, int x, int y)
{
	ivec2 window;
	SDL_GetWindowSize(state.window, &window.x, &window.y);
	// SDL counts the mouse from the upper left corner in window units, which may be coarser than
	// pixels. In a window of 400 x 800 with 800 x 1600 pixels, a click at 100, 200 becomes 200,
	// 1200. The 1 avoids a division by zero.
	const vec2 part = vec2(x, window.y - y) / vec2(glm::max(window, ivec2(1)));
	WindowTouch(0, phase, part * vec2(ScreenPixels()));
}

static void PassWheel(Window& state, float steps)
{
	ivec2 mouse, window;
	SDL_GetMouseState(&mouse.x, &mouse.y);
	SDL_GetWindowSize(state.window, &window.x, &window.y);
	const vec2 part = vec2(mouse.x, window.y - mouse.y) / vec2(glm::max(window, ivec2(1)));
	WindowWheel(steps, part * vec2(ScreenPixels()));
}

static void PassKey(const SDL_KeyboardEvent& key)
{
	// These two keys do not arrive as text, so they are translated here. This comes before the
	// check for repeats, so that a held backspace goes on deleting.
	if(key.state == SDL_PRESSED && SDL_IsTextInputActive())
	{
		if(key.keysym.sym == SDLK_BACKSPACE) WindowText("\b");
		if(key.keysym.sym == SDLK_RETURN) WindowText("\n");
	}
	// A held key counts as one press, whatever the system repeats.
	if(key.repeat) return;
	if(const auto known = FindKey(key.keysym.sym)) WindowKey(*known, key.state == SDL_PRESSED);
}

static void PassWindowEvent(Window& state, Uint8 event)
{
	Host& host = Host::Current();
	if(event == SDL_WINDOWEVENT_SIZE_CHANGED)
	{
		ivec2 pixels;
		SDL_GL_GetDrawableSize(state.window, &pixels.x, &pixels.y);
		host.Resize(pixels);
	}
	else if(event == SDL_WINDOWEVENT_FOCUS_GAINED || event == SDL_WINDOWEVENT_SHOWN)
		host.SetFocus(true);
	else if(event == SDL_WINDOWEVENT_FOCUS_LOST || event == SDL_WINDOWEVENT_HIDDEN)
		host.SetFocus(false);
	else if(event == SDL_WINDOWEVENT_CLOSE)
		host.Close();
}

static void Pass(Window& state, const SDL_Event& event)
{
	const auto finger = [&](Touch::Phase phase) {
		// SDL gives a finger's place as shares of the window from the upper left corner, so only
		// the height is turned over.
		const vec2 part(event.tfinger.x, 1 - event.tfinger.y);
		WindowTouch(
		    FingerNumber(state, event.tfinger.fingerId, phase == Touch::Ended), phase, part * vec2(ScreenPixels()));
	};
	switch(event.type)
	{
	case SDL_QUIT: return Host::Current().Close();
	case SDL_WINDOWEVENT: return PassWindowEvent(state, event.window.event);
	case SDL_FINGERDOWN: return finger(Touch::Began);
	case SDL_FINGERMOTION: return finger(Touch::Moved);
	case SDL_FINGERUP: return finger(Touch::Ended);
	case SDL_MOUSEBUTTONDOWN:
		if(event.button.button == SDL_BUTTON_LEFT) PassMouse(state, Touch::Began, event.button.x, event.button.y);
		return;
	case SDL_MOUSEBUTTONUP:
		if(event.button.button == SDL_BUTTON_LEFT) PassMouse(state, Touch::Ended, event.button.x, event.button.y);
		return;
	case SDL_MOUSEMOTION:
		// A mouse that moves without its button is no finger.
		if(event.motion.state & SDL_BUTTON_LMASK) PassMouse(state, Touch::Moved, event.motion.x, event.motion.y);
		return;
	case SDL_MOUSEWHEEL: return PassWheel(state, event.wheel.preciseY);
	case SDL_KEYDOWN:
	case SDL_KEYUP: return PassKey(event.key);
	case SDL_TEXTINPUT: return WindowText(event.text.text);
	}
}

void PollWindow()
{
	// The context is asked for before each event, as the one before may have closed the window.
	Window& state = Module<Window>();
	SDL_Event event;
	while(state.context && SDL_PollEvent(&event)) Pass(state, event);
}

}
