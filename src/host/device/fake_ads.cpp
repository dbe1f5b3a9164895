/*
 * Stands in for an ad service: units are loaded, shown once and reported through `notices`. Each
 * notice is raised from a posted action, so the caller has returned before it hears the answer.
 * With the outcome Ask a panel covers the screen and its buttons, the back key or the running time
 * choose; otherwise the set outcome is played at once.
 */
#include "host/device/device.h"
#include "host/device/input_state.h"
#include "host/device/kits.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace host {

void FakeAds::Start(Action done) { Post(std::move(done)); }

void FakeAds::Load(const string& unit)
{
	Post([this, unit] {
		// Looked up when the action runs, so a network lost since the call still counts.
		const bool hasOne = hasAds && HasNetwork();
		// Loading a unit twice keeps one entry.
		if(hasOne && !Ready(unit)) ready.push_back(unit);
		notices.Raise({hasOne ? AdNotice::Loaded : AdNotice::LoadFailed, unit, "fake", "REWARDED"});
	});
}

bool FakeAds::Ready(const string& unit) { return std::ranges::find(ready, unit) != ready.end(); }

void FakeAds::Show(const string& unit)
{
	if(!Ready(unit)) return;
	// An ad is used up by showing it, even if that fails; the next needs another Load.
	std::erase(ready, unit);
	if(outcome == Ask)
		CoverScreen(unit);
	else
		Play(unit, outcome);
}

void FakeAds::CoverScreen(const string& unit)
{
	const Asset<Object> panel = host::Load<Object>("fakeAd", "fakeAd");
	if(!panel) return Play(unit, Fail);
	Object& screen = New("fakeAd");
	screen.Add<Canvas>();
	KeepAcrossScenes(screen);
	Object& shown = Copy(*panel, &screen);
	shown.Show();
	const auto end = [this, unit, cover = Ref<Object>(screen)](Outcome chosen) {
		// Several ways lead here, and the first one wins: once the cover is gone, the others do
		// nothing, so one ad gives one outcome.
		if(!cover) return;
		Destroy(*cover);
		Module<InputState>().backKeyTaker = nullptr;
		Play(unit, chosen);
	};
	shown.FindBelow("closeBtn")->Get<Button>()->onPress = [end] { end(CloseEarly); };
	// StepKeys calls a copy of this, so `end` may clear it while it runs.
	Module<InputState>().backKeyTaker = [end] { end(CloseEarly); };
	shown.FindBelow("failBtn")->Get<Button>()->onPress = [end] { end(Fail); };
	To(*shown.FindBelow("played"), property::Fill, 1, seconds).Eased(Ease::Linear).On(Clock::Real).Done([end] {
		end(Finish);
	});
}

// The notices come in the order of a real service: the reward before the ad is closed.
void FakeAds::Play(const string& unit, Outcome outcome)
{
	Post([this, unit, outcome] {
		const auto tell = [&](AdNotice::Kind kind) { notices.Raise({kind, unit, "fake", "REWARDED", revenue}); };
		if(outcome == Fail) return tell(AdNotice::DisplayFailed);
		tell(AdNotice::Displayed);
		tell(AdNotice::RevenuePaid);
		// Closing early still pays revenue but earns no reward.
		if(outcome == Finish) tell(AdNotice::RewardEarned);
		tell(AdNotice::Hidden);
	});
}

}
