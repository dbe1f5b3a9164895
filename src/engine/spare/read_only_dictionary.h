#pragma once
// Spare: it works and is tested, but nothing in the game uses it yet.
#include <ranges>
#include <stdexcept>

namespace TessaryEngine {

// A view of a map that only reads. Changes are refused.
template<class Map>
class ReadOnlyDictionary
{
public:
	using Key = typename Map::key_type;
	using Value = typename Map::mapped_type;

	explicit ReadOnlyDictionary(const Map& dictionary) : _dictionary(dictionary) {}

	const Value* TryGetValue(const Key& key) const
	{
		const auto found = _dictionary.find(key);
		return found == _dictionary.end() ? nullptr : &found->second;
	}
	const Value& operator[](const Key& key) const { return _dictionary.at(key); }
	bool Contains(const Key& key, const Value& value) const
	{
		const Value* const found = TryGetValue(key);
		return found && *found == value;
	}
	auto Keys() const { return std::views::keys(_dictionary); }
	auto Values() const { return std::views::values(_dictionary); }
	size_t Count() const { return _dictionary.size(); }
	auto begin() const { return _dictionary.begin(); }
	auto end() const { return _dictionary.end(); }

	static constexpr bool IsReadOnly = true;
	void Add(const Key&, const Value&) { Refuse(); }
	void Remove(const Key&) { Refuse(); }
	void Clear() { Refuse(); }

private:
	[[noreturn]] static void Refuse() { throw std::logic_error("This dictionary is read-only"); }
	const Map& _dictionary;
};

}
