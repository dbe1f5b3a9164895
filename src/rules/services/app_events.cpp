/*
 * Passes app events and purchases to two outside services. LogEvent sends at once when the
 * app-event service has started and otherwise keeps the call; Init activates or starts the service
 * and then has the kept calls logged again. The attribution part keeps no queue and talks to its
 * service directly.
 */
#include "rules/services/app_events.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"

namespace TessaryGame {

// --- App events -------------------------------------------------------------------

namespace {

void Tell(const string& text, Level level = Level::Note) { Log(level, "## AppEventsSDK: " + text); }

}

void AppEventsSDKManager::Init()
{
	AppEvents& kit = *OutsideKits().appEvents;
	if(kit.Started())
	{
		kit.Activate();
		return FlushEventCaches();
	}
	const auto started = [] {
		AppEvents& kit = *OutsideKits().appEvents;
		if(kit.Started())
		{
			kit.Activate();
			Tell("App-events SDK initialized");
		}
		else
			Tell("Failed to initialize app-events SDK", Level::Error);
		// Runs after a failed start too; LogEvent then puts each call back into the list, so none
		// is lost.
		Instance().FlushEventCaches();
	};
	kit.Start(started, [](bool visible) { Tell(string("Game visibility changed: ") + (visible ? "True" : "False")); });
}

void AppEventsSDKManager::LogEvent(const string& eventName, optional<float> value, const Parameters& parameters)
{
	AppEvents& kit = *OutsideKits().appEvents;
	if(!kit.Started())
	{
		Tell("App-events SDK not initialized", Level::Error);
		eventCaches.emplace_back(eventName, value, parameters);
		return;
	}
	kit.Send(eventName, value, parameters);
	Tell("Event logged: " + eventName);
}

void AppEventsSDKManager::LogAdRevenueEvent(double value)
{
	LogEvent("AdImpression", float(value), {{"currency", "USD"}});
}

void AppEventsSDKManager::FlushEventCaches()
{
	// The list is taken out before the loop because LogEvent may append to eventCaches while the
	// service is not started.
	for(const auto& [name, value, parameters] : std::exchange(eventCaches, {})) LogEvent(name, value, parameters);
}

// --- Attribution --------------------------------------------------------------------

string AttributionSDKManager::GetUserId()
{
	const auto id = std::make_shared<string>("UnKnow"); // the service may answer when nobody waits any more
	OutsideKits().attribution->InstallId([id](const string& answer) { *id = answer; });
	// This copy is made at once, so a later answer changes only the shared string.
	return *id;
}

void AttributionSDKManager::LogPurchase(const string& productId, const string& currencyCode, double amount)
{
	Log("## Attribution：" + productId + " " + currencyCode + " " + Shortest(amount));
	OutsideKits().attribution->Purchase({{"name", productId}, {"currency", currencyCode}, {"price", amount}});
}

}
