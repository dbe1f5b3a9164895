#include "host/device/clocks.h"
#include "host/files/field_types.h"
#include "host/host.h"
#include "host/objects/time.h"
#include <ctime>
#include <fstream>

namespace host {

// The known moments, each as four numbers. Of older versions there is one of two: they knew nothing of boots.
static constexpr auto lastEnd = "clock.lastEnd";

// More is a wrong date. It pays no more than this, and many of them would lead to the end of the calendar.
static constexpr TimeSpan longestAbsence{365 * 864'000'000'000};

static TimeSpan Read(clockid_t clock)
{
	timespec now;
	clock_gettime(clock, &now);
	return {now.tv_sec * 10'000'000 + now.tv_nsec / 100};
}

// Goes on in standby. Of a browser's clocks only that of the day does, and it turns with the date.
#ifdef __EMSCRIPTEN__
static constexpr clockid_t bootClock = CLOCK_REALTIME;
#else
static constexpr clockid_t bootClock = CLOCK_BOOTTIME;
#endif

static TimeSpan ReadBootClock() { return Read(bootClock); }

static DateTime ReadDate() { return DateTime(1970, 1, 1) + Read(CLOCK_REALTIME); }

static DateTime ReadLocalTime()
{
	const time_t now = time(nullptr);
	tm parts;
	localtime_r(&now, &parts);
	return DateTime(
	    parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour, parts.tm_min, std::min(parts.tm_sec, 59));
}

// Where nothing names it, each run of the game counts as one of the device.
static int64_t ReadBoot()
{
	string name;
	std::ifstream("/proc/sys/kernel/random/boot_id") >> name;
	const int64_t boot = std::strtoll(name.c_str(), nullptr, 16); // up to the first dash
	return boot ? boot : ReadDate().ticks;
}

Clocks::Clocks()
{
	const Options& options = Host::Current().GetOptions();
	scripted = options.now.has_value();
	boot = !scripted ? ReadBoot() : options.boot ? options.boot : *options.now;
	bootStart = scripted ? TimeSpan::FromSeconds(options.sinceBoot) : ReadBootClock();
	known = Remembered();
	isNew = known.empty();
	if(isNew)
		start = scripted ? DateTime(*options.now) : ReadLocalTime();
	else
	{
		const Moment& last = known.back();
		start = last.boot == boot ? last.game + std::max(bootStart - last.sinceBoot, TimeSpan()) : last.game;
		start = start + Missing();
	}
	Note(Read());
	look = Read();
}

vector<Clocks::Moment> Clocks::Remembered()
{
	vector<int64_t> numbers;
	if(!TypeOf<vector<int64_t>>().parse(&numbers, Settings::Get(lastEnd, ""))) return {};
	if(numbers.size() == 2) numbers.resize(4);
	vector<Moment> moments;
	for(size_t i = 0; i + 4 <= numbers.size(); i += 4)
		moments.push_back({DateTime(numbers[i]), DateTime(numbers[i + 1]), numbers[i + 2], {numbers[i + 3]}});
	return moments;
}

TimeSpan Clocks::SinceBoot() const
{
	return scripted ? bootStart + TimeSpan::FromSeconds(Time::RealNow() + passed) : ReadBootClock();
}

DateTime Clocks::Device() const
{
	if(!scripted) return ReadDate();
	return DateTime(*Host::Current().GetOptions().now) + (SinceBoot() - bootStart) + TimeSpan::FromSeconds(turned);
}

DateTime Clocks::Now() const { return isHeld ? look.game : start + (SinceBoot() - bootStart); }

Clocks::Moment Clocks::Read() const { return isHeld ? look : Moment{Now(), Device(), boot, SinceBoot()}; }

// What the clock is behind, by the date. This run of the device needs none, but the time before it may: the date can
// have been wrong when it began.
TimeSpan Clocks::Missing() const
{
	const DateTime device = Device();
	const Moment* latest = nullptr;
	for(const Moment& one : known)
		if(one.boot != boot && one.device <= device && (!latest || one.device > latest->device)) latest = &one;
	if(!latest) return {};
	return std::clamp(latest->game + (device - latest->device) - Now(), TimeSpan(), longestAbsence);
}

void Clocks::Note(const Moment& moment)
{
	std::erase_if(known, [&](const Moment& one) { return one.device <= moment.device; });
	known.push_back(moment);
}

void Clocks::Remember()
{
	Note(Read());
	string text;
	for(const Moment& one : known)
		for(const int64_t number : {one.game.ticks, one.device.ticks, one.boot, one.sinceBoot.ticks})
			text += (text.empty() ? "" : " ") + std::to_string(number);
	Settings::Set(lastEnd, text);
}

void Clocks::HasBeen(DateTime time)
{
	if(!isNew || time <= Now()) return;
	start = start + std::min(time - Now(), longestAbsence);
	Note(Read());
	look = Read();
}

double Clocks::SinceLook() const { return (Now() - look.game + Missing()).TotalSeconds(); }

// The date was too early when this run began, and now it is right: it counts from the last moment before that.
void Clocks::TakeBackLeap()
{
	const DateTime device = Device();
	for(const Moment& one : known)
		if(one.device > look.device && one.device <= device)
			start = start + std::min(one.game + (device - one.device) - Now(), TimeSpan());
}

void Clocks::Look()
{
	if(bootClock == CLOCK_REALTIME) TakeBackLeap();
	if(const TimeSpan missing = Missing(); missing > TimeSpan())
	{
		start = start + missing;
		Note(Read());
	}
	look = Read();
}

void Clocks::AtLastLook(const Action& action)
{
	isHeld = true;
	action();
	isHeld = false;
}

DateTime DateTime::Now() { return Module<Clocks>().Now(); }

void Host::PassTime(double seconds)
{
	Enter();
	Module<Clocks>().Pass(seconds);
}

void Host::TurnDate(double seconds)
{
	Enter();
	Module<Clocks>().TurnDate(seconds);
}

}
