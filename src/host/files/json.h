#pragma once
#include "host/files/fields.h"

namespace host {

string WriteJson(const void* value, const FieldType& type);
bool ReadJson(string_view text, void* value, const FieldType& type, string* error);

// The value as one line: members in field order, doubles in their shortest exact form.
template<class T>
string ToJson(const T& value)
{
	return WriteJson(&value, TypeOf<T>());
}

// Unknown members are ignored, missing ones keep their default; a text without one known member is another record's.
// After an error the target is unchanged and `error` names the place.
template<class T>
bool FromJson(string_view text, T& value, string* error = nullptr)
{
	T read{};
	if(!ReadJson(text, &read, TypeOf<T>(), error)) return false;
	value = std::move(read);
	return true;
}

}
