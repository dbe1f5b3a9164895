/*
 * Holds the items in a vector, which gives the order, and the index of each key in a hash map,
 * which gives the quick lookup. Both must hold the same keys, and each index must lead to the item
 * with that key, so whatever changes one has to change the other. Lookups by key for a value go
 * through Find, and new items enter through Add.
 */
#pragma once
#include "host/base.h"
#include <unordered_map>

namespace host {

// A map that is walked in order of insertion, also after saving and loading. Game rules depend on that order.
template<class Key, class Value>
class OrderedMap
{
public:
	using Item = std::pair<const Key, Value>;

	OrderedMap() = default;
	OrderedMap(std::initializer_list<Item> list)
	{
		// A key listed twice keeps its first place and takes the last value.
		for(const Item& item : list) Set(item.first, item.second);
	}
	OrderedMap(const OrderedMap& other)
	{
		// The items are owned by unique pointers, so a copy has to build its own; setting them in
		// order gives the same indexes.
		for(const Item& item : other) Set(item.first, item.second);
	}
	OrderedMap(OrderedMap&&) = default;
	// Taken by value, so this one operator serves copying and moving, and the old content goes
	// with the parameter.
	OrderedMap& operator=(OrderedMap other)
	{
		items.swap(other.items);
		places.swap(other.places);
		return *this;
	}

	// Inserts a default value for an absent key; use Find to look without adding.
	Value& operator[](const Key& key)
	{
		if(Value* found = Find(key)) return *found;
		return Add(key, Value());
	}
	void Set(const Key& key, Value value)
	{
		if(Value* found = Find(key))
			*found = std::move(value);
		else
			Add(key, std::move(value));
	}
	// None when the key is absent. Valid until that key is removed.
	Value* Find(const Key& key)
	{
		const auto place = places.find(key);
		return place == places.end() ? nullptr : &items[place->second]->second;
	}
	// The cast is sound because the other Find changes nothing.
	const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
	bool Has(const Key& key) const { return places.contains(key); }
	bool Remove(const Key& key)
	{
		const auto place = places.find(key);
		if(place == places.end()) return false;
		// Read before the erase below, which ends the iterator.
		const size_t index = place->second;
		places.erase(place);
		items.erase(items.begin() + index);
		// Items behind the gap have moved down by one: after removing index 1 of four, 2 and 3
		// become 1 and 2. Removal therefore takes time in proportion to the size.
		for(auto& other : places)
			if(other.second > index) --other.second;
		return true;
	}
	void Clear()
	{
		items.clear();
		places.clear();
	}
	void Reserve(size_t size)
	{
		items.reserve(size);
		places.reserve(size);
	}
	size_t Size() const { return items.size(); }
	bool Empty() const { return items.empty(); }
	// The index is not checked and must be below Size().
	Item& At(size_t index) { return *items[index]; } // in order of insertion
	const Item& At(size_t index) const { return *items[index]; }

	// Walks the items; adding and removing while walking is allowed only after the walk has ended.
	template<class Inner, class Reference>
	struct Iterator
	{
		using iterator_category = std::forward_iterator_tag;
		using value_type = Item;
		using difference_type = std::ptrdiff_t;
		using pointer = Reference*;
		using reference = Reference&;

		Inner inner;
		// Goes through the owning pointer as well, so that a walk sees items.
		Reference& operator*() const { return **inner; }
		Reference* operator->() const { return inner->get(); }
		Iterator& operator++()
		{
			++inner;
			return *this;
		}
		Iterator operator++(int) { return {inner++}; }
		bool operator==(const Iterator&) const = default;
	};
	auto begin() { return Iterator<typename Items::iterator, Item>{items.begin()}; }
	auto end() { return Iterator<typename Items::iterator, Item>{items.end()}; }
	auto begin() const { return Iterator<typename Items::const_iterator, const Item>{items.begin()}; }
	auto end() const { return Iterator<typename Items::const_iterator, const Item>{items.end()}; }

private:
	using Items = vector<std::unique_ptr<Item>>;

	Value& Add(const Key& key, Value value)
	{
		// The size before appending is the index of the new item. The key must be absent, since
		// emplace would keep an old index.
		places.emplace(key, items.size());
		return items.emplace_back(std::make_unique<Item>(key, std::move(value)))->second;
	}

	// Each item has its own allocation: growth and removal move only the pointers, so addresses
	// from Find stay valid.
	Items items;
	std::unordered_map<Key, size_t> places;
};

}
