#ifdef __EMSCRIPTEN__
#include "host/device/page.h"
#include "host/host.h"
#include "host/steps.h"
#include "host/ui/ui.h"
#include <emscripten.h>
#include <emscripten/html5.h>

namespace host {

// A browser asks for the turns itself. It stops asking when it hides the page, so that the news of that takes a turn of
// its own.
void RunInPage(function<int()> turn)
{
	static const function<void()> next = [turn, turns = 0]() mutable {
		constexpr int drawn = 3; // by then there is a first picture
		if(++turns == drawn) EM_ASM({ Module.shown(); });
		if(turn() >= 0) return;
		emscripten_cancel_main_loop();
		EM_ASM({ Module.ended(); });
	};
	emscripten_set_visibilitychange_callback(nullptr, false, [](int, const EmscriptenVisibilityChangeEvent*, void*) {
		next();
		return false;
	});
	emscripten_set_main_loop([] { next(); }, 0, true);
}

EM_JS(float, LoadedByPage, (), { return Module.loaded; });

float LoadedShare() { return LoadedByPage(); }

EM_JS(float, NotchOfPage, (), { return Module.notch; });

float Notch() { return NotchOfPage(); }

void LeaveWithNextBack()
{
	EM_ASM({ Module.dropSteps(); });
}

EM_JS(void, TellKept, (const char* path), { Module.keep(UTF8ToString(path)); });

void KeepFile(const string& path) { TellKept(path.c_str()); }

EM_JS(bool, PageKeeps, (), { return Module.keeps(); });

bool KeepsFiles() { return PageKeeps(); }

namespace {

struct Awaited
{
	vector<std::pair<function<bool()>, Action>> actions;
};

}

void WhenThere(function<bool()> isThere, Action action)
{
	if(isThere()) return action();
	Module<Awaited>().actions.emplace_back(std::move(isThere), std::move(action));
}

}

using namespace host;

// The page calls it when it has brought more files.
extern "C" EMSCRIPTEN_KEEPALIVE void FilesCame()
{
	auto& waiting = Module<Awaited>().actions;
	for(const auto& [isThere, action] : std::exchange(waiting, {})) WhenThere(isThere, action);
}

// For whoever tests the page: the part of this name on a panel, as its place in hundredths of the page's width and
// height from the upper left corner, and its text. Empty when it does not show.
extern "C" EMSCRIPTEN_KEEPALIVE const char* FindOnPage(const char* panel, const char* name)
{
	static string found;
	found.clear();
	for(const Object* const root : Roots())
	{
		const Object* const above = root->name == panel ? root : root->FindBelow(panel);
		const Object* const part = above && above->IsLive() ? above->FindBelow(name) : nullptr;
		const auto point = part && part->IsLive() ? PointOf(*part) : std::nullopt;
		if(!point) continue;
		const vec2 place = *point / ScreenSize() * 100.f;
		found = std::to_string(place.x) + " " + std::to_string(100 - place.y);
		for(const Text* const text : part->FindAll<Text>()) found += " " + text->Get();
	}
	return found.c_str();
}

#endif
