#pragma once
#include "engine/singleton.h"
#include "host/device/kits.h"
#include <deque>

namespace TessaryGame {

// The way to the analytics service. Until that has started, events wait here; a start that fails is tried three times
// more.
class AnalyticsSDKManager : public CSingletonMono<AnalyticsSDKManager>
{
public:
	void Init();
	void LogEvent(const string& eventName, const Parameters& parameters = {});
	void Sign() override {}

private:
	void Started(bool isAvailable);
	void SendEventImmediately(const string& eventName, const Parameters& parameters);

	enum
	{
		NotStarted,
		Starting,
		Ready
	} state = NotStarted;
	int initializationRetryCount = 0;
	std::deque<std::pair<string, Parameters>> eventQueue;
};

}
