#include "host/fields.h"
#include <typeindex>

namespace host {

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
