/*
 * Starts the analytics service and passes events to it, holding them in a queue while it is not
 * ready. Init moves the state to Starting, and Started either empties the queue in order or goes
 * back to NotStarted and has Init called again later.
 */
#include "rules/services/analytics.h"
#include "host/basics/log.h"

namespace TessaryGame {

namespace {

void Tell(const string& text, Level level = Level::Note) { Log(level, "## Analytics：" + text); }

}

void AnalyticsSDKManager::Init()
{
	if(state != NotStarted) return Tell("正在或者已经初始化！");
	state = Starting;
	Tell("Initializing analytics...");
	OutsideKits().analytics->Start([self = Ref(this)](bool isAvailable) {
		if(self) self->Started(isAvailable);
	});
}

void AnalyticsSDKManager::Started(bool isAvailable)
{
	constexpr int maxRetryCount = 3;
	constexpr float retryInterval = 5;
	// A failed start must go back to NotStarted, or Init would return at its first check when the
	// retry calls it.
	state = isAvailable ? Ready : NotStarted;
	if(isAvailable)
	{
		Tell("Analytics initialized");
		for(const auto& [name, parameters] : std::exchange(eventQueue, {})) SendEventImmediately(name, parameters);
		return;
	}
	Tell("Dependency issue: unavailable", Level::Error);
	const string most = std::to_string(maxRetryCount);
	// The first start is not counted, so three retries make four attempts before this gives up.
	if(initializationRetryCount == maxRetryCount) return Tell("Max retries reached (" + most + ")", Level::Error);
	Tell("Retrying initialization (" + std::to_string(++initializationRetryCount) + "/" + most + ")...");
	const auto retry = [this] { Init(); };
	After(retryInterval, retry, Clock::Real);
}

void AnalyticsSDKManager::LogEvent(const string& eventName, const Parameters& parameters)
{
	if(state == Ready) return SendEventImmediately(eventName, parameters);
	eventQueue.emplace_back(eventName, parameters);
	Tell("Event queued: " + eventName);
}

void AnalyticsSDKManager::SendEventImmediately(const string& eventName, const Parameters& parameters)
{
	OutsideKits().analytics->Send(eventName, parameters);
	Tell("Event sent: " + eventName);
}

}
