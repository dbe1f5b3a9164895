#pragma once
// Services outside the game. The only build has in-process fakes, which tests can direct.
#include "host/basics/event.h"
#include <variant>

namespace host {

using Parameters = vector<std::pair<string, std::variant<string, int64_t, double>>>;

struct AdNotice
{
	enum Kind
	{
		Loaded,
		LoadFailed,
		Displayed,
		Clicked,
		RevenuePaid,
		Hidden,
		DisplayFailed,
		RewardEarned
	};
	Kind kind = Loaded;
	string unit, network, format;
	double revenue = 0; // in USD
};

// A service that has films for a reward. All that the game relies on:
// - It is called from the game's thread. Its notices may come on any thread, but one after the other, and late; whoever
//   listens takes them to the game's thread.
// - Each Load ends with Loaded or LoadFailed. A film that is there may expire: Ready says so, no notice does.
// - Show is only asked for a film that is ready. It ends with Hidden or DisplayFailed, once. For one that was watched
//   RewardEarned comes, before or after that. The other notices may come or not.
// What a service never tells, or tells twice, costs at most the film in question.
struct Ads
{
	string rewardedUnit = "5c0e7a91d3b2f846"; // under which it keeps the game's films
	virtual ~Ads() = default;
	virtual void Start(Action done) = 0;
	virtual void Load(const string& unit) = 0;
	virtual bool Ready(const string& unit) = 0;
	virtual void Show(const string& unit) = 0;
	Event<const AdNotice&> notices;
};

struct Analytics
{
	virtual ~Analytics() = default;
	virtual void Start(function<void(bool)> done) = 0;
	virtual void Send(const string& event, const Parameters& parameters) = 0;
};

struct AppEvents
{
	virtual ~AppEvents() = default;
	virtual bool Started() = 0;
	virtual void Start(Action done, function<void(bool)> visibility) = 0;
	virtual void Activate() = 0;
	virtual void Send(const string& event, optional<double> value, const Parameters& parameters) = 0;
};

struct Attribution
{
	virtual ~Attribution() = default;
	virtual void InstallId(function<void(const string&)> handler) = 0;
	virtual void Purchase(const Parameters& parameters) = 0;
};

struct RevenueBridge
{
	virtual ~RevenueBridge() = default;
	virtual void Track(const string& platform, const string& user, const AdNotice& ad) = 0;
};

struct Kits
{
	std::shared_ptr<Ads> ads;
	std::shared_ptr<Analytics> analytics;
	std::shared_ptr<AppEvents> appEvents;
	std::shared_ptr<Attribution> attribution;
	std::shared_ptr<RevenueBridge> revenue;
};
Kits& OutsideKits(); // of the running host

// What a fake ad does when it is shown, and what the fakes were told.
struct FakeAds : Ads
{
	enum Outcome
	{
		Ask, // covers the screen with a film that ends by itself; buttons leave it early and break it
		Finish,
		CloseEarly,
		Fail
	};
	Outcome outcome = Ask;
	bool hasAds = true; // without a network there are none either
	float seconds = 6;
	double revenue = 0.01;

	void Start(Action done) override;
	void Load(const string& unit) override;
	bool Ready(const string& unit) override;
	void Show(const string& unit) override;

private:
	void CoverScreen(const string& unit);
	void Play(const string& unit, Outcome outcome);
	vector<string> ready;
};

struct SentEvent
{
	string kit, name;
	Parameters parameters;
	optional<double> value;
};
Kits FakeKits(std::shared_ptr<vector<SentEvent>> sent = {});

}
