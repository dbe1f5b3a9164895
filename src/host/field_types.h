#pragma once
// How values of each C++ type are written as JSON, read, set from the text of a file, and copied.

#include "host/ordered_map.h"
#include "host/ref.h"
#include <concepts>
#include <map>
#include <type_traits>

namespace host {

class DateTime;
class JsonReader;
class JsonWriter;

// Finds the copy of an object or component when a tree is copied; anything else stays what it is.
struct CopyMap
{
	virtual ~CopyMap() = default;
	virtual Object* Find(Object* original) const = 0;
	virtual Component* Find(Component* original) const = 0;
};

struct FieldType
{
	enum Kind
	{
		Value,
		Reference, // a Ref: files name its target by path
		ReferenceList // a list of Ref: files name the object whose children it takes
	};
	Kind kind = Value;
	void (*write)(const void* value, JsonWriter& json) = nullptr;
	bool (*read)(void* value, JsonReader& json) = nullptr; // on failure the reader knows the place
	bool (*parse)(void* value, string_view text) = nullptr; // from an attribute of a scene or panel file
	void (*copy)(const void* from, void* to) = nullptr;
	bool (*bind)(void* reference, Object& target) = nullptr; // false: the object has no such component
	void (*remap)(void* reference, const CopyMap& copies) = nullptr;
};

template<class T>
const FieldType& TypeOf();

}

#include "host/field_types.inl"
