#pragma once
// How values of each C++ type are written as JSON, read, set from the text of a file, and copied.
// A type of its own needs one of these:
//   void Fields(FieldList&)                      a record, see fields.h
//   bool ParseField(string_view, YourType&)      beside the type: files can set it, JSON does not know it
//   template<> struct FieldTraits<YourType>      anything else, see field_types.inl

#include "host/basics/ordered_map.h"
#include "host/objects/object.h"
#include <concepts>
#include <map>
#include <type_traits>

namespace host {

class DateTime;
class JsonReader;
class JsonWriter;
struct TimeSpan;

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
	bool (*bind)(void* reference, Object& target) = nullptr; // references only; false: no such component there
	void (*remap)(void* value, const CopyMap& copies) = nullptr; // none when there is no reference inside
};

struct FieldEntry
{
	string name;
	size_t offset;
	const FieldType* type;
	string key; // as it stands in JSON, from the comma before it to the colon
	bool optional = false; // a reference that files may leave out
};

template<class T>
const FieldType& TypeOf();

// The fields of a record, collected once.
template<class T>
const vector<FieldEntry>& FieldsOfRecord();

}

#include "host/files/field_types.inl"
