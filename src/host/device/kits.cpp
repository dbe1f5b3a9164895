/*
 * Gives the host its kits: those of its options, with a fake in each gap. The four fakes made by
 * Make get copies of one Recorder, so what they are told ends up in one list in the order of the
 * calls. Answers go through Post, so a caller of Start or InstallId gets its own call back before
 * the answer comes.
 */
#include "host/device/kits.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/host.h"

namespace host {

namespace {

// "Tolu_room id=5 chapter=1"
string Plain(const string& name, const Parameters& parameters)
{
	string line = name;
	for(const auto& [key, value] : parameters)
	{
		// Both branches have to return a string, as std::visit wants one type for all
		// alternatives. An int64_t goes through double, which is exact up to 2^53.
		const auto plain = [](const auto& one) {
			if constexpr(std::is_same_v<std::remove_cvref_t<decltype(one)>, string>)
				return one;
			else
				return Shortest(double(one));
		};
		line += " " + key + "=" + std::visit(plain, value);
	}
	return line;
}

// The fakes write down and log what they are told, and answer in the next frame as a real service would.
struct Recorder
{
	// Null when nobody wants the list; then the log alone tells what was sent.
	std::shared_ptr<vector<SentEvent>> sent;

	void Add(const char* kit, string name, Parameters parameters, optional<double> value = {}) const
	{
		// The log line comes first, as the next line moves the name and the parameters away.
		Log(string("to ") + kit + ": " + Plain(name, parameters));
		if(sent) sent->push_back({kit, std::move(name), std::move(parameters), value});
	}
};

struct FakeAnalytics : Analytics
{
	Recorder recorder;
	void Start(function<void(bool)> done) override
	{
		Post([done] { done(true); });
	}
	void Send(const string& event, const Parameters& parameters) override
	{
		recorder.Add("analytics", event, parameters);
	}
};

struct FakeAppEvents : AppEvents
{
	Recorder recorder;
	bool started = false;
	bool Started() override { return started; }
	void Start(Action done, function<void(bool)>) override
	{
		// It holds the bare pointer, so the kit must live until the call has run. The flag is set
		// before done, so that done already finds Started() true.
		Post([this, done] {
			started = true;
			done();
		});
	}
	void Activate() override { recorder.Add("app events", "activate", {}); }
	void Send(const string& event, optional<double> value, const Parameters& parameters) override
	{
		recorder.Add("app events", event, parameters, value);
	}
};

struct FakeAttribution : Attribution
{
	Recorder recorder;
	void InstallId(function<void(const string&)> handler) override
	{
		Post([handler] { handler("local-install"); });
	}
	void Purchase(const Parameters& parameters) override { recorder.Add("attribution", "purchase", parameters); }
};

struct FakeRevenueBridge : RevenueBridge
{
	Recorder recorder;
	void Track(const string& platform, const string& user, const AdNotice& ad) override
	{
		// The platform takes the place of the event's name and the revenue that of the value. The
		// ad's format is not written down.
		recorder.Add("revenue", platform, {{"user", user}, {"unit", ad.unit}, {"network", ad.network}}, ad.revenue);
	}
};

template<class Fake>
std::shared_ptr<Fake> Make(const Recorder& recorder)
{
	auto fake = std::make_shared<Fake>();
	fake->recorder = recorder;
	return fake;
}

}

Kits FakeKits(std::shared_ptr<vector<SentEvent>> sent)
{
	// The initialisers below follow the order of the fields in Kits. FakeAds gets no recorder, so
	// this list learns nothing from it.
	const Recorder recorder{std::move(sent)};
	return {std::make_shared<FakeAds>(), Make<FakeAnalytics>(recorder), Make<FakeAppEvents>(recorder),
	    Make<FakeAttribution>(recorder), Make<FakeRevenueBridge>(recorder)};
}

// The kits of the options; a fake stands in for each that is missing.
struct RunningKits : Kits
{
	RunningKits() : Kits(Host::Current().GetOptions().kits)
	{
		// Made without a list, these fakes only log. Those that are not needed go when the
		// constructor ends.
		const Kits fakes = FakeKits();
		if(!ads) ads = fakes.ads;
		if(!analytics) analytics = fakes.analytics;
		if(!appEvents) appEvents = fakes.appEvents;
		if(!attribution) attribution = fakes.attribution;
		if(!revenue) revenue = fakes.revenue;
	}
};

Kits& OutsideKits() { return Module<RunningKits>(); }

}
