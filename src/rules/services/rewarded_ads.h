#pragma once
#include "engine/singleton.h"
#include "host/basics/event.h"
#include "host/device/kits.h"

namespace TessaryGame {

enum class EADShowResult
{
	NotLoaded, // no film was there, or another one runs
	Success, // watched to the end
	Fail, // it could not be shown
	Closed // the player left it early; told when he asks for the next one
};

// The way to the service that has films for a reward. It keeps one film ready at all times, and gives up what the
// service never answers.
class AdMediationManager : public CSingletonMono<AdMediationManager>
{
public:
	void Init();
	void ShowRewardedAd(function<void(EADShowResult)> callback); // answers each request once
	bool IsBeginning() const; // a film was asked for, and may not cover the screen yet
	void Sign() override {}

private:
	void LoadRewardedAd();
	void LoadLater();
	void LoadWhenNoneComes();
	void Hear(const AdNotice& notice);
	void Answer(EADShowResult result);

	bool isStarted = false, isRewardedAdLoading = false;
	int retryAttemptRewarded = 0; // loads that failed in a row
	double loadingSince = 0;
	optional<double> shownSince; // the film that covers the screen
	function<void(EADShowResult)> OnRewardedAdCallback; // of the last film, until it is known to have been watched
	Subscription notices;
};

// Plays a film and counts it when it was watched. Panels offer theirs with OfferAd (game/ui/offers.h).
struct PlayAdMgr : CSingletonMono<PlayAdMgr>
{
	void PlayAd(Action success, function<void(EADShowResult)> fail); // one of them runs, once
	void Sign() override {}
};

}
