#pragma once
#include "host/basics/parse.h"
#include "host/files/json_stream.h"

namespace host {

// Each specialisation offers what its type can do: Write, Read, Parse, Bind, Remap.
// A type without one is left alone by files and JSON, and copied.
template<class T>
struct FieldTraits
{
};

template<class T>
concept HasFields = requires(T& record, FieldList& list)
{
	record.Fields(list);
};
template<class T>
concept HasParser = requires(T& value, string_view text)
{
	{
		ParseField(text, value)
		} -> std::same_as<bool>;
};

template<>
struct FieldTraits<bool>
{
	static void Write(bool value, JsonWriter& json) { json.Truth(value); }
	static bool Read(bool& value, JsonReader& json) { return json.Truth(value); }
	static bool Parse(bool& value, string_view text) { return ParseTruth(text, value); }
};

template<std::integral T>
struct FieldTraits<T>
{
	using Wide = std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>;

	static void Write(T value, JsonWriter& json)
	{
		if constexpr(std::is_signed_v<T>)
			json.Integer(value);
		else
			json.Unsigned(value);
	}
	static bool Read(T& value, JsonReader& json)
	{
		Wide wide = 0;
		if constexpr(std::is_signed_v<T>)
		{
			if(!json.Integer(wide)) return false;
		}
		else if(!json.Unsigned(wide))
			return false;
		if(!std::in_range<T>(wide)) return json.Fail("the number is too large");
		value = T(wide);
		return true;
	}
	static bool Parse(T& value, string_view text)
	{
		Wide wide = 0;
		if(!ParseNumber(text, wide) || !std::in_range<T>(wide)) return false;
		value = T(wide);
		return true;
	}
};

template<std::floating_point T>
struct FieldTraits<T>
{
	static void Write(T value, JsonWriter& json) { json.Number(value); }
	static bool Read(T& value, JsonReader& json)
	{
		double wide = 0;
		if(!json.Number(wide)) return false;
		value = Narrow(wide);
		return true;
	}
	static bool Parse(T& value, string_view text)
	{
		double wide = 0;
		if(!ParseNumber(text, wide)) return false;
		value = Narrow(wide);
		return true;
	}
	static T Narrow(double value)
	{
		constexpr double most = std::numeric_limits<T>::max();
		return T(value > most ? most : value < -most ? -most : value);
	}
};

// Enumerations are numbers in JSON; files may also use the enumerator's name.
template<class T>
requires std::is_enum_v<T>
struct FieldTraits<T>
{
	using Number = std::underlying_type_t<T>;

	static void Write(T value, JsonWriter& json) { FieldTraits<Number>::Write(Number(value), json); }
	static bool Read(T& value, JsonReader& json)
	{
		Number number = 0;
		if(!FieldTraits<Number>::Read(number, json)) return false;
		value = T(number);
		return true;
	}
	static bool Parse(T& value, string_view text)
	{
		Number number = 0;
		const int named = FindEnumerator(text, EnumNames<T>::names);
		if(named >= 0)
			number = Number(named);
		else if(!FieldTraits<Number>::Parse(number, text))
			return false;
		value = T(number);
		return true;
	}
};

template<>
struct FieldTraits<string>
{
	static void Write(const string& value, JsonWriter& json) { json.Text(value); }
	static bool Read(string& value, JsonReader& json) { return json.Text(value); }
	static bool Parse(string& value, string_view text)
	{
		value = text;
		return true;
	}
};

// DateTime and TimeSpan are their ticks.
template<class T>
requires std::same_as<T, DateTime> || std::same_as<T, TimeSpan>
struct FieldTraits<T>
{
	static void Write(const T& value, JsonWriter& json) { json.Integer(value.ticks); }
	static bool Read(T& value, JsonReader& json) { return json.Integer(value.ticks); }
	static bool Parse(T& value, string_view text) { return ParseNumber(text, value.ticks); }
};

template<HasFields T>
struct FieldTraits<T>
{
	static void Write(const T& value, JsonWriter& json) { json.Record(&value, FieldsOfRecord<T>()); }
	static bool Read(T& value, JsonReader& json) { return json.Record(&value, FieldsOfRecord<T>()); }
	static void Remap(T& value, const CopyMap& copies)
	{
		for(const FieldEntry& field : FieldsOfRecord<T>())
			if(field.type->remap) field.type->remap(reinterpret_cast<char*>(&value) + field.offset, copies);
	}
};

template<HasParser T>
struct FieldTraits<T>
{
	static bool Parse(T& value, string_view text) { return ParseField(text, value); }
};

// Several values in a row: lists, arrays, vectors.

template<class T>
void WriteItems(const T& items, JsonWriter& json)
{
	json.Raw('[');
	bool first = true;
	for(const auto& item : items)
	{
		if(!first) json.Raw(',');
		first = false;
		TypeOf<typename T::value_type>().write(&item, json);
	}
	json.Raw(']');
}

template<class Item>
struct FieldTraits<vector<Item>>
{
	using List = vector<Item>;

	static void Write(const List& list, JsonWriter& json) { WriteItems(list, json); }
	static bool Read(List& list, JsonReader& json)
	{
		list.clear();
		list.reserve(json.Count());
		return json.List(&list, [](void* list, JsonReader& json) {
			return TypeOf<Item>().read(&static_cast<List*>(list)->emplace_back(), json);
		});
	}
	static bool Parse(List& list, string_view text)
	{
		List parsed;
		for(string_view word; NextWord(text, word);)
			if(!TypeOf<Item>().parse(&parsed.emplace_back(), word)) return false;
		list = std::move(parsed);
		return true;
	}
	static void Remap(List& list, const CopyMap& copies)
	{
		if(const auto remap = TypeOf<Item>().remap)
			for(Item& item : list) remap(&item, copies);
	}
};

template<>
struct FieldTraits<vector<bool>>
{
	static void Write(const vector<bool>& list, JsonWriter& json) { WriteItems(list, json); }
	static bool Read(vector<bool>& list, JsonReader& json)
	{
		list.clear();
		return json.List(&list, [](void* list, JsonReader& json) {
			bool item = false;
			if(!json.Truth(item)) return false;
			static_cast<vector<bool>*>(list)->push_back(item);
			return true;
		});
	}
};

template<class Item, size_t size>
struct FieldTraits<array<Item, size>>
{
	using List = array<Item, size>;

	static void Write(const List& list, JsonWriter& json) { WriteItems(list, json); }
	static bool Read(List& list, JsonReader& json)
	{
		struct Place
		{
			Item *next, *end;
		} place{list.data(), list.data() + size};
		return json.List(&place, [](void* context, JsonReader& json) {
			Place& place = *static_cast<Place*>(context);
			if(place.next == place.end) return json.Fail("the list is too long");
			return TypeOf<Item>().read(place.next++, json);
		});
	}
	static bool Parse(List& list, string_view text)
	{
		List parsed = list;
		size_t count = 0;
		for(string_view word; NextWord(text, word); ++count)
			if(count == size || !TypeOf<Item>().parse(&parsed[count], word)) return false;
		list = std::move(parsed);
		return count > 0;
	}
	static void Remap(List& list, const CopyMap& copies)
	{
		if(const auto remap = TypeOf<Item>().remap)
			for(Item& item : list) remap(&item, copies);
	}
};

// "1 2 3"; one number stands for all; three and four numbers may also be a colour such as "#ffcc00".
template<int size, class Number>
struct FieldTraits<glm::vec<size, Number>>
{
	using Vector = glm::vec<size, Number>;

	static void Write(const Vector& value, JsonWriter& json)
	{
		for(int i = 0; i < size; ++i)
		{
			json.Raw(i ? ',' : '[');
			FieldTraits<Number>::Write(value[i], json);
		}
		json.Raw(']');
	}
	static bool Read(Vector& value, JsonReader& json)
	{
		array<Number, size> numbers{};
		if(!FieldTraits<array<Number, size>>::Read(numbers, json)) return false;
		for(int i = 0; i < size; ++i) value[i] = numbers[i];
		return true;
	}
	static bool Parse(Vector& value, string_view text)
	{
		double numbers[size];
		if(!ParseNumbers(text, numbers)) return false;
		for(int i = 0; i < size; ++i) value[i] = Number(numbers[i]);
		return true;
	}
};

template<class Value>
struct FieldTraits<optional<Value>>
{
	static void Write(const optional<Value>& value, JsonWriter& json)
	{
		if(value)
			TypeOf<Value>().write(&*value, json);
		else
			json.Null();
	}
	static bool Read(optional<Value>& value, JsonReader& json)
	{
		value.reset();
		return json.IsNull() || TypeOf<Value>().read(&value.emplace(), json);
	}
	static bool Parse(optional<Value>& value, string_view text)
	{
		return TypeOf<Value>().parse(&value.emplace(), text);
	}
	static void Remap(optional<Value>& value, const CopyMap& copies)
	{
		if(const auto remap = TypeOf<Value>().remap; value && remap) remap(&*value, copies);
	}
};

// Maps with numbers or text as keys, which JSON always writes as text.

template<class Key>
void WriteKey(const Key& key, JsonWriter& json)
{
	if constexpr(std::same_as<Key, string>)
		json.Text(key);
	else
	{
		json.Raw('"');
		FieldTraits<Key>::Write(key, json);
		json.Raw('"');
	}
	json.Raw(':');
}

template<class Map>
void WriteMap(const Map& map, JsonWriter& json)
{
	json.Raw('{');
	bool first = true;
	for(const auto& [key, value] : map)
	{
		if(!first) json.Raw(',');
		first = false;
		WriteKey(key, json);
		TypeOf<std::remove_cvref_t<decltype(value)>>().write(&value, json);
	}
	json.Raw('}');
}

template<class Key, class Map>
bool ReadMap(Map& map, JsonReader& json)
{
	return json.Map(&map, [](void* context, string_view text, JsonReader& json) {
		Key key{};
		if(!FieldTraits<Key>::Parse(key, text)) return json.Fail("the key is no number");
		auto& value = (*static_cast<Map*>(context))[key];
		return TypeOf<std::remove_reference_t<decltype(value)>>().read(&value, json);
	});
}

template<class Key, class Value>
struct FieldTraits<OrderedMap<Key, Value>>
{
	using Map = OrderedMap<Key, Value>;

	static void Write(const Map& map, JsonWriter& json) { WriteMap(map, json); }
	static bool Read(Map& map, JsonReader& json)
	{
		map.Clear();
		map.Reserve(json.Count());
		return ReadMap<Key>(map, json);
	}
	static void Remap(Map& map, const CopyMap& copies)
	{
		if(const auto remap = TypeOf<Value>().remap)
			for(auto& item : map) remap(&item.second, copies);
	}
};

template<class Key, class Value>
struct FieldTraits<std::map<Key, Value>>
{
	using Map = std::map<Key, Value>;

	static void Write(const Map& map, JsonWriter& json) { WriteMap(map, json); }
	static bool Read(Map& map, JsonReader& json)
	{
		map.clear();
		return ReadMap<Key>(map, json);
	}
};

// References are bound when the whole tree is there; JSON has none.
template<class T>
struct FieldTraits<Ref<T>>
{
	static bool Bind(Ref<T>& reference, Object& target)
	{
		if constexpr(std::same_as<T, Object>)
			reference = target;
		else
			reference = target.template Get<T>();
		return bool(reference);
	}
	static void Remap(Ref<T>& reference, const CopyMap& copies)
	{
		if(reference) reference = static_cast<T*>(copies.Find(reference.Get()));
	}
};

// Takes the children that have such a component.
template<class T>
struct FieldTraits<vector<Ref<T>>>
{
	static bool Bind(vector<Ref<T>>& list, Object& target)
	{
		list.clear();
		for(int i = 0; i < target.ChildCount(); ++i)
		{
			Ref<T> reference;
			if(FieldTraits<Ref<T>>::Bind(reference, *target.Child(i))) list.push_back(reference);
		}
		return !list.empty() || target.ChildCount() == 0;
	}
	static void Remap(vector<Ref<T>>& list, const CopyMap& copies)
	{
		for(Ref<T>& reference : list) FieldTraits<Ref<T>>::Remap(reference, copies);
	}
};

template<class T>
constexpr FieldType MakeFieldType()
{
	using Traits = FieldTraits<T>;
	FieldType type;
	type.write = [](const void* value, JsonWriter& json) {
		if constexpr(requires { &Traits::Write; })
			Traits::Write(*static_cast<const T*>(value), json);
		else
			json.Unsupported(typeid(T).name());
	};
	type.read = [](void* value, JsonReader& json) {
		if constexpr(requires { &Traits::Read; })
			return Traits::Read(*static_cast<T*>(value), json);
		else
			return json.Fail("this field cannot be read from JSON");
	};
	type.parse = [](void* value, string_view text) {
		if constexpr(requires { &Traits::Parse; })
			return Traits::Parse(*static_cast<T*>(value), text);
		else
			return false;
	};
	type.copy = [](const void* from, void* to) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
	if constexpr(requires { &Traits::Bind; })
	{
		type.kind = std::derived_from<T, RefBase> ? FieldType::Reference : FieldType::ReferenceList;
		type.bind = [](void* value, Object& target) { return Traits::Bind(*static_cast<T*>(value), target); };
	}
	if constexpr(requires { &Traits::Remap; })
		type.remap = [](void* value, const CopyMap& copies) { Traits::Remap(*static_cast<T*>(value), copies); };
	return type;
}

template<class T>
const FieldType& TypeOf()
{
	static constexpr FieldType type = MakeFieldType<T>();
	return type;
}

// The usual types are made once, in fields.cpp.
extern template const FieldType& TypeOf<bool>();
extern template const FieldType& TypeOf<int>();
extern template const FieldType& TypeOf<int64_t>();
extern template const FieldType& TypeOf<float>();
extern template const FieldType& TypeOf<double>();
extern template const FieldType& TypeOf<string>();
extern template const FieldType& TypeOf<vec2>();
extern template const FieldType& TypeOf<vec3>();
extern template const FieldType& TypeOf<vec4>();
extern template const FieldType& TypeOf<vector<int>>();
extern template const FieldType& TypeOf<vector<float>>();
extern template const FieldType& TypeOf<vector<double>>();
extern template const FieldType& TypeOf<vector<string>>();
extern template const FieldType& TypeOf<vector<vector<int>>>();

}
