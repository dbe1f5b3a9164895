#pragma once
#include "host/device/device.h"
#include "host/device/input.h"
#include "host/device/kits.h"
#include "host/objects/object.h"
#include <mutex>

namespace host {

// Where a host gets its surroundings. The defaults are the real ones; tests give scripted ones.
struct Options
{
	string title = "Lampwagon Camp";
	bool window = false; // a visible window; without one everything works but sound
	bool drawing = false; // pictures can be saved, off screen without a window
	ivec2 pixels{1080, 1920};
	Area safeArea; // as margins in canvas units: low = left, bottom; high = right, top
	string dataFolder; // of the player's files; empty: the system's place for them
	string assetFolder; // empty: "assets" beside the program
	string bundleFolder; // empty: below the asset folder
	int bundleOffset = BUNDLE_OFFSET; // foreign bytes at the start of each bundle file
	string version = "1.0.0";
	string language; // empty: the device's
	bool network = true;
	optional<uint64_t> seed; // of the random source
	optional<int64_t> now; // ticks: a scripted clock that runs with the frames
	int boot = 0; // names the last restart of the scripted device; 0: just now
	double sinceBoot = 0; // seconds
	Kits kits; // empty ones become fakes
};

// The running game engine. Several can live in one process, each with its own state; the one that was entered last
// answers the free functions of the other headers.
class Host
{
public:
	explicit Host(Options options = {});
	~Host();

	void Enter(); // makes this the current host
	static Host& Current();
	static bool IsRunning(); // false in tools that only use files, JSON and the like

	int Run(); // the window loop; returns when the player closes the game
	void Close(); // asks the loop to end
	void Frame(); // one frame of 1/60 s
	void RunFor(float seconds);
	bool RunUntil(const function<bool()>& test, float atMost);

	// What a player would do, each with the frames it takes.
	void Tap(vec2 point);
	void Tap(Object& element);
	void Drag(vec2 from, vec2 to, float seconds);
	void Press(Key key);
	void TouchDown(int finger, vec2 point);
	void TouchMove(int finger, vec2 point);
	void TouchUp(int finger);
	void Pinch(float factor);
	void SetFocus(bool focus);
	void Resize(ivec2 pixels);
	void PassTime(double seconds); // on the scripted clock, without frames
	void TurnDate(double seconds); // of the scripted device; no time passes

	bool SavePicture(const string& path);

	const Options& GetOptions() const;

	// State of the host's modules. Each module keeps its own struct here, made on first use and destroyed with the
	// host.
	template<class T>
	T& State()
	{
		static const size_t slot = NewSlot();
		if(slot >= states.size()) states.resize(slot + 1);
		if(!states[slot]) states[slot] = std::make_shared<T>();
		return *static_cast<T*>(states[slot].get());
	}

	// Calls for the start of the next frame; other threads may add some.
	class Mailbox
	{
	public:
		void Add(Action action);
		void Run();

	private:
		std::mutex lock;
		vector<Action> actions;
	};
	Mailbox mailbox;

private:
	int Turn();
	void NoticeSleep();
	static size_t NewSlot();
	vector<std::shared_ptr<void>> states;
	struct Loop;
	std::unique_ptr<Loop> loop;
};

// The state of a module in the running host.
template<class T>
T& Module()
{
	return Host::Current().State<T>();
}

}
