#pragma once
#include "engine/singleton.h"
#include "host/device/kits.h"

namespace TessaryGame {

// The way to the service that counts app events. Calls that come too early are made again when it has started.
class AppEventsSDKManager : public CSingleton<AppEventsSDKManager>
{
public:
	void Init();
	void LogEvent(const string& eventName, optional<float> value, const Parameters& parameters);
	void LogAdRevenueEvent(double value); // in USD

private:
	void FlushEventCaches();

	struct Call
	{
		string eventName;
		optional<float> value;
		Parameters parameters;
	};
	vector<Call> eventCaches;
};

// The way to the service that knows from where a player came.
struct AttributionSDKManager : CSingleton<AttributionSDKManager>
{
	string GetUserId(); // "UnKnow" unless the service answers at once
	void LogPurchase(const string& productId, const string& currencyCode, double amount);
};

}
