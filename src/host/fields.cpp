/*
 * Notes where each field lies as a distance from the start of its component, so that the one list
 * made per dynamic type serves every instance of that type.
 */
#include "host/fields.h"
#include <typeindex>

namespace host {

void FieldList::Add(const char* name, const void* field, const FieldType& type, bool optional)
{
	const size_t offset = size_t(static_cast<const char*>(field) - record);
	// The key is kept ready to write, comma included: x becomes ,"x":
	entries.push_back({name, offset, &type, string(",\"") + name + "\":", optional});
}

const vector<FieldEntry>& FieldsOf(Component& component)
{
	// Like the types themselves, the same in every host.
	static std::unordered_map<std::type_index, vector<FieldEntry>> known;
	const auto [place, isNew] = known.try_emplace(typeid(component));
	if(isNew)
	{
		FieldList list(&component);
		component.Fields(list);
		place->second = std::move(list.entries);
	}
	return place->second;
}

}
