#pragma once
// Ads and reports: what others need of them until src/services is there.
#include "engine/data_base.h"
#include "engine/singleton.h"

namespace TessaryGame {

struct AdData : DataBase
{
	void Fields(FieldList&);
};

struct AnalyticsSDKManager : CSingleton<AnalyticsSDKManager>
{
	void Init() {}
};
struct AppEventsSDKManager : CSingleton<AppEventsSDKManager>
{
	void Init() {}
};
struct AdMediationManager : CSingleton<AdMediationManager>
{
	void Init() {}
};

// Reports what the player does.
struct NoskLogManager : CSingletonMono<NoskLogManager>
{
	void LogRegist() {}
	void LogBuild(int) {}
	void LogGuide(int) {}
	void LogWaste(int, int, int) {}
	void LogLogin() {}
	void LogGems(int64_t, int, int) {}
	void LogItem(int, int64_t) {}
	void Loginout(const string&) {}
	void ChapterActivate(int, bool) {}
	void ChapterStart(int) {}
	void Sign() override {}
};

// Boosts that ads give; 1 changes nothing.
struct AdDataManager
{
	static double AdResidentWorkEff() { return 1; }
	static double IntervalObtainNum() { return 1; }
};

struct PlayAdMgr : CSingletonMono<PlayAdMgr>
{
	void Sign() override {}
};

}
