/*
 * Checks that gains are heard, by listening to the log for lines such as "sound build". Hear notes
 * when each sound last began, Expect files what should sound, and Complaint compares the two.
 * Complaint has to be called again and again, as a silent gain is given up only after 4 seconds.
 */
#include "tests/player/ears.h"
#include "host/basics/log.h"
#include "host/host.h"
#include "rules/camp/camp_events.h"

namespace player {

Ears::Ears()
{
	listening = host::Logged().Listen([this](host::Level, const std::string& line) {
		constexpr std::string_view sound = "sound ";
		if(line.starts_with(sound)) Hear(line.substr(sound.size()));
	});
	building = host::Module<TessaryGame::CampEvents>().BuildLevelEvent.Listen([this](int id) {
		constexpr double justBefore = .5;
		Expect("build", "building " + std::to_string(id) + " stands or has risen", justBefore);
	});
}

void Ears::Hear(const std::string& sound)
{
	constexpr double together = .05;
	const double now = host::Time::RealNow();
	const auto [last, isFirst] = heard.try_emplace(sound, now);
	if(!isFirst && now - last->second < together) tooLoud = sound + " sounds twice at once";
	last->second = now;
}

void Ears::Expect(const std::string& sound, const std::string& why, double since)
{
	gains.push_back({sound, why, host::Time::RealNow() - since});
}

std::string Ears::Complaint()
{
	constexpr double patience = 4;
	std::string complaint = tooLoud;
	// A gain leaves the list once it has sounded or is late, so a late one is not complained about
	// again.
	std::erase_if(gains, [&](const Gain& gain) {
		const auto last = heard.find(gain.sound);
		if(last != heard.end() && last->second >= gain.since) return true;
		const bool isLate = host::Time::RealNow() - gain.since > patience;
		if(isLate) complaint = "no sound: " + gain.what;
		return isLate;
	});
	return complaint;
}

}
