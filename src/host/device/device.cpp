/*
 * Answers what the game asks about its device: version, language, network, screen and folders or
 * pages to open. The options of the current host come first, and the system is asked only where
 * they leave something open, so a run without a window behaves the same on each machine. Sizes
 * start as pixels and become canvas units in ScreenSize, on which SafeArea builds.
 */
#include "host/basics/log.h"
#include "host/device/page.h"
#include "host/host.h"
#include <SDL_locale.h>
#include <SDL_misc.h>
#include <SDL_stdinc.h>
#include <filesystem>
#ifdef __EMSCRIPTEN__
#include <emscripten.h>
#else
#include <ifaddrs.h>
#include <net/if.h>
#endif

namespace host {

string AppVersion() { return Host::Current().GetOptions().version; }

// Chinese is told apart by its script, everything else by the language alone.
static string LanguageOf(const SDL_Locale& locale)
{
	// A locale may come without a country; Chinese then counts as simplified.
	const string language = locale.language, country = locale.country ? locale.country : "";
	if(language != "zh") return language;
	return country == "TW" || country == "HK" || country == "MO" ? "zh-Hant" : "zh-Hans";
}

string Language()
{
	const string& chosen = Host::Current().GetOptions().language;
	if(!chosen.empty()) return chosen;
	SDL_Locale* preferred = SDL_GetPreferredLocales();
	const string language = preferred && preferred->language ? LanguageOf(*preferred) : "en";
	SDL_free(preferred);
	return language;
}

#ifdef __EMSCRIPTEN__
EM_JS(bool, IsConnected, (), { return navigator.onLine; })
#else
static bool IsConnected()
{
	ifaddrs* list = nullptr;
	// If the list can't be had, a connection is assumed, so that a failed query doesn't shut the
	// player out.
	if(getifaddrs(&list) != 0) return true;
	bool connected = false;
	// An interface may have no address, and loopback runs even when offline, so neither counts.
	for(const ifaddrs* one = list; one; one = one->ifa_next)
		connected |= one->ifa_addr && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
	freeifaddrs(list);
	return connected;
}
#endif

// Without a window only the options count, so that tests do not depend on their machine.
bool HasNetwork()
{
	const Options& options = Host::Current().GetOptions();
	return options.network && (!options.window || IsConnected());
}

ivec2 ScreenPixels() { return Host::Current().GetOptions().pixels; }

// Tall screens keep the canvas width, others its height.
vec2 ScreenSize()
{
	// At least one pixel each way, since both are divisors below.
	const vec2 canvas(1080, 1920), pixels = max(ScreenPixels(), ivec2(1));
	const bool tall = pixels.y * canvas.x > pixels.x * canvas.y;
	// 1536 x 2048 pixels are not tall: the factor is 1920 / 2048 = 0.9375, which gives 1440 x
	// 1920. 1080 x 2400 are tall and stay as they are.
	return pixels * (tall ? canvas.x / pixels.x : canvas.y / pixels.y);
}

Area SafeArea()
{
	const Area& margins = Host::Current().GetOptions().safeArea;
	return {margins.low, ScreenSize() - margins.high - vec2(0, Notch())};
}

// Another program shows it; without a window nothing opens.
static void Open(const string& address)
{
	if(!Host::Current().GetOptions().window)
		Log("opens " + address);
	else if(SDL_OpenURL(address.c_str()) != 0)
		Log(Level::Warning, "cannot open " + address);
}

void OpenAddress(const string& address)
{
	// Unsigned, since bytes above 127 would be negative in a signed char and fail the comparison
	// with the space.
	const bool plain = std::ranges::all_of(address, [](unsigned char letter) { return letter > ' ' && letter != 127; });
	if(address.starts_with("https://") && plain)
		Open(address);
	else
		Log(Level::Warning, "not an https address: " + address);
}

void OpenFolder(const string& path)
{
	std::error_code fault;
	// Gives an absolute path without links; a missing folder sets `fault` instead of throwing.
	const std::filesystem::path folder = std::filesystem::canonical(path, fault);
	if(fault || !is_directory(folder))
		Log(Level::Warning, "no such folder: " + path);
	else
		Open(folder.string());
}

}
