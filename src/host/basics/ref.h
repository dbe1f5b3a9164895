#pragma once
#include "host/base.h"
#include <cassert>
#include <type_traits>
#include <utility>

namespace host {

// Something that others may refer to beyond its life. Its references turn empty when it is destroyed.
class Tracked
{
public:
	Tracked() = default;
	Tracked(const Tracked&) = delete;
	Tracked& operator=(const Tracked&) = delete;

protected:
	~Tracked() { Forget(); }

	// Empties all references at once, before the memory is freed.
	void Forget()
	{
		forgotten = true;
		if(!mark) return;
		mark->alive = false;
		Drop(mark);
		mark = nullptr;
	}

private:
	friend class RefBase;
	struct Mark
	{
		bool alive = true;
		int holders = 1;
	};
	static void Drop(Mark* mark); // one holder less
	mutable Mark* mark = nullptr;
	bool forgotten = false;
};

class RefBase
{
public:
	RefBase() = default;
	RefBase(const RefBase& other) : mark(other.mark)
	{
		if(mark) ++mark->holders;
	}
	RefBase(RefBase&& other) noexcept : mark(std::exchange(other.mark, nullptr)) {}
	RefBase& operator=(RefBase other) noexcept
	{
		std::swap(mark, other.mark);
		return *this;
	}
	~RefBase()
	{
		if(mark) Tracked::Drop(mark);
	}

protected:
	explicit RefBase(const Tracked* target)
	{
		if(!target || target->forgotten) return;
		if(!target->mark) target->mark = new Tracked::Mark;
		mark = target->mark;
		++mark->holders;
	}
	bool IsSet() const { return mark; }
	bool Alive() const { return mark && mark->alive; }

private:
	Tracked::Mark* mark = nullptr;
};

template<class From, class To>
concept PointsTo = std::is_convertible_v<From*, To*>;

// A reference to an object or component that tests false once the target is destroyed.
template<class T>
class Ref : public RefBase
{
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* to) : RefBase(static_cast<const Tracked*>(to)), target(to) {}
	Ref(T& to) : Ref(&to) {}
	template<PointsTo<T> U>
	Ref(const Ref<U>& other) : Ref(other.Get())
	{
	}

	T* Get() const { return Alive() ? target : nullptr; }
	bool IsLost() const { return IsSet() && !Alive(); } // its target was destroyed
	explicit operator bool() const { return Alive(); }
	T* operator->() const
	{
		assert(Alive());
		return target;
	}
	T& operator*() const
	{
		assert(Alive());
		return *target;
	}
	friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
	friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

private:
	T* target = nullptr;
};

}
