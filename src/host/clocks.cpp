#include "host/clocks.h"
#include "host/field_types.h"
#include "host/host.h"
#include "host/time.h"
#include <ctime>

namespace host {

// Where the last run ended and what the device said then, in ticks. The device's time is that of no zone, so that only
// what has really passed counts.
static constexpr auto lastEnd = "clock.lastEnd";

// More is a wrong date. It pays no more than this, and many of them would lead to the end of the calendar.
static constexpr TimeSpan longestAbsence{365 * 864'000'000'000};

static DateTime ReadDevice(tm* (*inZone)(const time_t*, tm*))
{
	timespec now;
	clock_gettime(CLOCK_REALTIME, &now);
	tm parts;
	inZone(&now.tv_sec, &parts);
	const DateTime time(
	    parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday, parts.tm_hour, parts.tm_min, std::min(parts.tm_sec, 59));
	return DateTime(time.ticks + now.tv_nsec / 100);
}

// Goes on in standby. Of a browser's clocks only that of the day does.
static double BootSeconds()
{
#ifdef __EMSCRIPTEN__
	constexpr clockid_t clock = CLOCK_REALTIME;
#else
	constexpr clockid_t clock = CLOCK_BOOTTIME;
#endif
	timespec now;
	clock_gettime(clock, &now);
	return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

Clocks::Clocks()
{
	const optional<int64_t> script = Host::Current().GetOptions().now;
	scripted = script.has_value();
	if(!scripted) started = BootSeconds();
	deviceStart = scripted ? DateTime(*script) : ReadDevice(gmtime_r);
	start = scripted ? deviceStart : ReadDevice(localtime_r);
	vector<int64_t> last;
	if(TypeOf<vector<int64_t>>().parse(&last, Settings::Get(lastEnd, "")) && last.size() == 2)
		start = DateTime(last[0]) + std::clamp(deviceStart - DateTime(last[1]), TimeSpan(), longestAbsence);
}

double Clocks::Elapsed() const { return scripted ? Time::RealNow() + passed : BootSeconds() - started; }

DateTime Clocks::Now() const { return start.AddSeconds(held.value_or(Elapsed())); }

DateTime Clocks::DeviceNow() const { return scripted ? deviceStart.AddSeconds(Elapsed()) : ReadDevice(localtime_r); }

void Clocks::Pass(double seconds) { passed += seconds; }

void Clocks::Remember() const
{
	const DateTime device = scripted ? DeviceNow() : ReadDevice(gmtime_r);
	Settings::Set(lastEnd, std::to_string(Now().ticks) + " " + std::to_string(device.ticks));
}

void Clocks::AtLastLook(const Action& action)
{
	held = looked;
	action();
	held.reset();
}

DateTime DateTime::Now() { return Module<Clocks>().Now(); }

DateTime DateTime::DeviceNow() { return Module<Clocks>().DeviceNow(); }

void Host::PassTime(double seconds)
{
	Enter();
	Module<Clocks>().Pass(seconds);
}

}
