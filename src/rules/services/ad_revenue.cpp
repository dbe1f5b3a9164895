/*
 * Sends one film's earnings to analytics twice under different names, adds them to a stored total,
 * and passes them on to the app-event and attribution services.
 */
#include "rules/services/ad_revenue.h"
#include "engine/saves/localize_data.h"
#include "rules/services/analytics.h"
#include "rules/services/app_events.h"

namespace TessaryGame {

namespace {

void OnRevenueCacheEvent_Analytics(double value)
{
	constexpr const char* total = "MorvoTroasCache";
	constexpr double worthAnEvent = 0.01f;
	// Payments of 0.004 are gathered: the third makes 0.012, which goes out whole as one event.
	double sum = CLocalizeData::LoadData<double>(total) + value;
	if(sum >= worthAnEvent)
	{
		AnalyticsSDKManager::Instance().LogEvent("Total_Ads_Revenue_001", {{"value", sum}, {"currency", "USD"}});
		sum = 0;
	}
	// Saved in both cases: after an event as 0, or the same money would be reported again.
	CLocalizeData::SaveData(total, sum);
}

void OnRevenuePaidRoas(const AdNotice& ad)
{
	OutsideKits().revenue->Track("Attribution", AttributionSDKManager::Instance().GetUserId(), ad);
}

}

void ReportAdRevenue(const AdNotice& ad)
{
	const Parameters impression{{"ad_platform", "adMediation"}, {"ad_source", ad.network}, {"ad_format", ad.format},
	    {"ad_unit_name", ad.unit}, {"value", ad.revenue}, {"currency", "USD"}};
	AnalyticsSDKManager& analytics = AnalyticsSDKManager::Instance();
	analytics.LogEvent("ad_impression", impression);
	analytics.LogEvent("Ad_Impression_Revenue", impression);
	OnRevenueCacheEvent_Analytics(ad.revenue);
	AppEventsSDKManager::Instance().LogAdRevenueEvent(ad.revenue);
	OnRevenuePaidRoas(ad);
}

}
