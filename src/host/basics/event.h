#pragma once
#include "host/base.h"

namespace host {

// Keeps one listener subscribed; the listener is gone with it.
class [[nodiscard]] Subscription
{
public:
	Subscription() = default;
	explicit Subscription(std::shared_ptr<bool> active) : active(std::move(active)) {}
	Subscription(Subscription&&) = default;
	Subscription& operator=(Subscription&& other) noexcept
	{
		End();
		active = std::move(other.active);
		return *this;
	}
	~Subscription() { End(); }

	void End()
	{
		if(active) *active = false;
		active = nullptr;
	}

private:
	std::shared_ptr<bool> active;
};

// Calls its listeners at once, in the order in which they subscribed. Listeners that end during a raise
// are not called any more, new ones are called from the next raise on.
template<class... Args>
class Event
{
public:
	Subscription Listen(function<void(Args...)> listener)
	{
		auto slot = std::make_shared<Slot>(Slot{true, std::move(listener)});
		slots.push_back(slot);
		return Subscription(std::shared_ptr<bool>(slot, &slot->active));
	}

	void Raise(Args... args)
	{
		std::erase_if(slots, [](const auto& slot) { return !slot->active; });
		const vector<std::shared_ptr<Slot>> now = slots;
		for(const auto& slot : now)
			if(slot->active) slot->listener(args...);
	}

	// Ends all subscriptions.
	void Clear()
	{
		for(const auto& slot : slots) slot->active = false;
		slots.clear();
	}

private:
	struct Slot
	{
		bool active;
		function<void(Args...)> listener;
	};
	vector<std::shared_ptr<Slot>> slots;
};

}
