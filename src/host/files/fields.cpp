/*
 * Notes where each field lies within its record, so that one list fits any object of the class. A
 * component goes through its own Fields once for each dynamic type, and the finished list is kept
 * for later calls.
 */
#include "host/files/fields.h"
#include <typeindex>

namespace host {

template const FieldType& TypeOf<bool>();
template const FieldType& TypeOf<int>();
template const FieldType& TypeOf<int64_t>();
template const FieldType& TypeOf<float>();
template const FieldType& TypeOf<double>();
template const FieldType& TypeOf<string>();
template const FieldType& TypeOf<vec2>();
template const FieldType& TypeOf<vec3>();
template const FieldType& TypeOf<vec4>();
template const FieldType& TypeOf<vector<int>>();
template const FieldType& TypeOf<vector<float>>();
template const FieldType& TypeOf<vector<double>>();
template const FieldType& TypeOf<vector<string>>();
template const FieldType& TypeOf<vector<vector<int>>>();

void FieldList::Add(const char* name, const void* field, const FieldType& type, bool optional)
{
	const size_t offset = size_t(static_cast<const char*>(field) - record);
	entries.push_back({name, offset, &type, string(",\"") + name + "\":", optional});
}

const vector<FieldEntry>& FieldsOf(Component& component)
{
	// Like the types themselves, the same in every host.
	static std::unordered_map<std::type_index, vector<FieldEntry>> known;
	// An unordered_map does not move its elements as it grows, so references returned earlier stay
	// good.
	const auto [place, isNew] = known.try_emplace(typeid(component));
	if(isNew)
	{
		// The cast to void* yields the start of the complete object, not of its Component part;
		// offsets count from there.
		FieldList list(dynamic_cast<void*>(&component));
		component.Fields(list);
		place->second = std::move(list.entries);
	}
	return place->second;
}

}
