#pragma once
#include "host/objects/time.h"
#include <concepts>
#include <coroutine>
#include <exception>
#include <utility>

namespace host {

// Stops or asks after something that runs: a routine, a delayed call or a repeating timer.
class Handle
{
public:
	struct Task;
	Handle() = default;
	explicit Handle(std::weak_ptr<Task> task) : task(std::move(task)) {}

	void Stop();
	bool Running() const;

private:
	std::weak_ptr<Task> task;
};

// What a routine waits for.
struct Seconds
{
	float seconds;
	Clock clock = Clock::Game;
};
struct NextFrame
{
};
// A test that keeps more than references needs a name, since the compiler destroys it twice when it has none:
//   const auto closed = [panel] { return !panel; };
//   co_await Until(closed);
struct Until
{
	function<bool()> test;

	template<std::predicate Test>
	Until(Test&& test) : test(std::forward<Test>(test))
	{
		static_assert(std::is_lvalue_reference_v<Test> || std::is_trivially_copyable_v<Test>, "give this test a name");
	}
};

// The body of a timed routine: a coroutine that waits with co_await Seconds(2), NextFrame(), Until(test) or for
// another routine. It runs up to its first wait when it is started and goes on in later frames.
class [[nodiscard]] Routine
{
public:
	struct promise_type;
	using Frame = std::coroutine_handle<promise_type>;

	struct promise_type
	{
		Frame caller; // the routine that waits for this one
		Frame* top = nullptr; // where the running task keeps its innermost routine
		function<bool()> ready; // empty: the next frame will do

		Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
		std::suspend_always initial_suspend() noexcept { return {}; }
		struct Return
		{
			bool await_ready() noexcept { return false; }
			std::coroutine_handle<> await_suspend(Frame done) noexcept
			{
				promise_type& promise = done.promise();
				if(!promise.caller) return std::noop_coroutine();
				*promise.top = promise.caller;
				return promise.caller;
			}
			void await_resume() noexcept {}
		};
		Return final_suspend() noexcept { return {}; }
		void return_void() {}
		void unhandled_exception() { std::terminate(); }

		std::suspend_always await_transform(Seconds wait);
		std::suspend_always await_transform(NextFrame)
		{
			ready = nullptr;
			return {};
		}
		std::suspend_always await_transform(Until wait)
		{
			ready = std::move(wait.test);
			return {};
		}
		struct Call
		{
			Frame callee;
			bool await_ready() noexcept { return !callee; }
			std::coroutine_handle<> await_suspend(Frame caller) noexcept
			{
				callee.promise().caller = caller;
				callee.promise().top = caller.promise().top;
				*caller.promise().top = callee;
				return callee;
			}
			void await_resume() noexcept {}
		};
		Call await_transform(const Routine& callee) { return {callee.frame}; }
	};

	Routine() = default;
	explicit Routine(Frame frame) : frame(frame) {}
	Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}
	Routine& operator=(Routine&& other) noexcept
	{
		std::swap(frame, other.frame);
		return *this;
	}
	~Routine()
	{
		if(frame) frame.destroy();
	}

	Frame frame;
};

}
