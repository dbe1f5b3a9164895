#include "host/clocks.h"
#include "host/host.h"
#include "host/parse.h"
#include "host/time.h"
#include <ctime>

namespace host {

static constexpr auto lastEnd = "clock.lastEnd";

static DateTime ReadDevice()
{
	timespec now;
	clock_gettime(CLOCK_REALTIME, &now);
	tm local;
	localtime_r(&now.tv_sec, &local);
	const DateTime time(
	    local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, std::min(local.tm_sec, 59));
	return DateTime(time.ticks + now.tv_nsec / 100);
}

// Goes on in standby.
static double BootSeconds()
{
	timespec now;
	clock_gettime(CLOCK_BOOTTIME, &now);
	return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

Clocks::Clocks()
{
	const optional<int64_t> script = Host::Current().GetOptions().now;
	scripted = script.has_value();
	if(!scripted) started = BootSeconds();
	deviceStart = scripted ? DateTime(*script) : ReadDevice();
	int64_t last = 0;
	ParseNumber(Settings::Get(lastEnd, "0"), last);
	start = std::max(deviceStart, DateTime(last));
}

double Clocks::Elapsed() const { return scripted ? Time::RealNow() + passed : BootSeconds() - started; }

DateTime Clocks::Now() const { return start.AddSeconds(Elapsed()); }

DateTime Clocks::DeviceNow() const { return scripted ? deviceStart.AddSeconds(Elapsed()) : ReadDevice(); }

void Clocks::Pass(double seconds) { passed += seconds; }

void Clocks::Remember() const { Settings::Set(lastEnd, std::to_string(Now().ticks)); }

DateTime DateTime::Now() { return Module<Clocks>().Now(); }

DateTime DateTime::DeviceNow() { return Module<Clocks>().DeviceNow(); }

void Host::PassTime(double seconds)
{
	Enter();
	Module<Clocks>().Pass(seconds);
}

}
