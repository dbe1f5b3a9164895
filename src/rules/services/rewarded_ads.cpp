/*
 * Keeps one rewarded film loaded ahead and tells whoever shows it how it ended. Notices from the
 * ad kit are posted to Hear, which loads the next film, retries failed loads and answers the
 * waiting callback. A film that is closed unwatched gets no answer from Hear: its callback stays
 * until a late reward arrives or the next ShowRewardedAd answers it with Closed. PlayAd wraps this
 * and counts watched films.
 */
#include "rules/services/rewarded_ads.h"
#include "host/basics/log.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/ad_revenue.h"

namespace TessaryGame {

namespace {

const string& RewardedAdId() { return OutsideKits().ads->rewardedUnit; }
void Tell(const string& text) { Log("## AdMediation==>" + text); }

}

void AdMediationManager::Init()
{
	if(std::exchange(isStarted, true)) return;
	Tell("InitializeSdk!");
	// The notice is copied into the posted work, as the reference may be gone when that runs.
	notices =
	    OutsideKits().ads->notices.Listen([](const AdNotice& notice) { Post([notice] { Instance().Hear(notice); }); });
	OutsideKits().ads->Start([] { Post([] { Instance().LoadRewardedAd(); }); });
}

void AdMediationManager::LoadRewardedAd()
{
	if(std::exchange(isRewardedAdLoading, true)) return Tell("RewardedAd is Loading!");
	loadingSince = Time::RealNow();
	OutsideKits().ads->Load(RewardedAdId());
}

// The last film may have expired, or its end or loading was never told.
void AdMediationManager::LoadWhenNoneComes()
{
	constexpr double patience = 60;
	if(isRewardedAdLoading && Time::RealNow() - loadingSince > patience) isRewardedAdLoading = false;
	// Only a successful load sets this back to 0, so during a row of failures no extra load is
	// begun here.
	const bool isWaiting = retryAttemptRewarded > 0; // for the next attempt
	if(isStarted && !isRewardedAdLoading && !isWaiting) LoadRewardedAd();
}

// Each failure in a row doubles the wait, up to a minute.
void AdMediationManager::LoadLater()
{
	constexpr int longest = 6;
	retryAttemptRewarded = std::min(retryAttemptRewarded + 1, longest);
	// Waits 2 seconds after the first failure, then 4, 8, 16, 32 and 64, where it stays.
	After(float(1 << retryAttemptRewarded), [this] { LoadRewardedAd(); });
}

bool AdMediationManager::IsBeginning() const
{
	constexpr double untilItCovers = 2;
	return OnRewardedAdCallback && shownSince && Time::RealNow() - *shownSince < untilItCovers;
}

// Nobody can press anything while a film covers the screen, so at the next press the one before has ended.
void AdMediationManager::ShowRewardedAd(function<void(EADShowResult)> callback)
{
	Ads& kit = *OutsideKits().ads;
	const bool hasJustBegun = IsBeginning();
	if(hasJustBegun || !kit.Ready(RewardedAdId()))
	{
		Tell("RewardedAd is not ready!");
		if(!hasJustBegun) LoadWhenNoneComes();
		return callback(EADShowResult::NotLoaded);
	}
	// The earlier callback must get its answer before the new one takes its place.
	Answer(EADShowResult::Closed);
	Tell("ShowRewardedAd!");
	OnRewardedAdCallback = std::move(callback);
	shownSince = Time::RealNow();
	kit.Show(RewardedAdId());
}

void AdMediationManager::Answer(EADShowResult result)
{
	// Emptied before the call, so each callback is answered at most once and may itself show
	// another film.
	if(const auto answer = std::exchange(OnRewardedAdCallback, nullptr)) answer(result);
}

void AdMediationManager::Hear(const AdNotice& notice)
{
	const string what = "! adUnitId:" + notice.unit + ";adInfo:" + notice.network;
	switch(notice.kind)
	{
	case AdNotice::Loaded:
		retryAttemptRewarded = 0;
		isRewardedAdLoading = false;
		break;
	case AdNotice::LoadFailed:
		Tell("OnRewardedAdLoadFailed" + what);
		// A failure that comes when no load is marked as running, such as a repeated notice,
		// starts no second retry.
		if(std::exchange(isRewardedAdLoading, false)) LoadLater();
		break;
	case AdNotice::Displayed: Tell("OnRewardedAdDisplayed" + what); break;
	case AdNotice::Clicked: Tell("OnRewardedAdClicked" + what); break;
	case AdNotice::RevenuePaid:
		Tell("OnRewardedAdRevenuePaid" + what);
		ReportAdRevenue(notice);
		break;
	case AdNotice::RewardEarned:
		Tell("OnRewardedAdReceivedReward" + what);
		Answer(EADShowResult::Success);
		break;
	case AdNotice::Hidden:
		Tell("OnRewardedAdHidden" + what);
		shownSince.reset(); // some services tell only later that it was watched
		LoadRewardedAd();
		break;
	case AdNotice::DisplayFailed:
		Tell("OnRewardedAdFailedToDisplay" + what);
		LoadRewardedAd();
		Answer(EADShowResult::Fail);
		break;
	}
}

void PlayAdMgr::PlayAd(Action success, function<void(EADShowResult)> fail)
{
	AdMediationManager::Instance().ShowRewardedAd(
	    [success = std::move(success), fail = std::move(fail)](EADShowResult result) {
		    // Every other result goes to fail, including NotLoaded; the film is counted only after
		    // success has run.
		    if(result != EADShowResult::Success) return fail(result);
		    success();
		    PlayerDataManager::g_playerData().addWatchNum();
	    });
}

}
