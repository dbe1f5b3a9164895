#pragma once
// Field lists: one list for each record serves JSON, saves, defaults, scene and panel files, and copies.
// Headers only declare `void Fields(host::FieldList&)`; this file is for the sources that define it.
//
//   HOST_FIELDS(TaskInfo, id, progress)              a record
//   HOST_FIELDS_OF(ChapterTask, TaskInfo, target)    a record with a base, whose fields come first
//   HOST_COMPONENT(HomePagePanel, closeBtn, titleTxt)  a component, which files then know by its name
//   HOST_COMPONENT_OF(HomePagePanel, UIBase, ...)

#include "host/files/field_types.h"
#include "host/objects/object.h"

namespace host {

class FieldList
{
public:
	using Entry = FieldEntry;

	explicit FieldList(const void* record) : record(static_cast<const char*>(record)) {}

	template<class T>
	void Add(const char* name, const T& field, bool optional = false)
	{
		Add(name, &field, TypeOf<T>(), optional);
	}

	vector<Entry> entries;

private:
	void Add(const char* name, const void* field, const FieldType& type, bool optional);
	const char* record;
};

template<class T>
const vector<FieldEntry>& FieldsOfRecord()
{
	static const vector<FieldEntry> fields = [] {
		T record{};
		FieldList list(&record);
		record.Fields(list);
		return std::move(list.entries);
	}();
	return fields;
}

// The fields of a component's class, collected once.
const vector<FieldEntry>& FieldsOf(Component& component);

}

#define HOST_FIELD_1(a) hostFields.Add(#a, a);
#define HOST_FIELD_EACH(...) __VA_OPT__(HOST_EXPAND(HOST_FIELD_NEXT(__VA_ARGS__)))
#define HOST_FIELD_NEXT(a, ...) HOST_FIELD_1(a) __VA_OPT__(HOST_FIELD_AGAIN HOST_PARENS(__VA_ARGS__))
#define HOST_FIELD_AGAIN() HOST_FIELD_NEXT
#define HOST_PARENS ()
#define HOST_EXPAND(...) HOST_EXPAND4(HOST_EXPAND4(HOST_EXPAND4(HOST_EXPAND4(__VA_ARGS__))))
#define HOST_EXPAND4(...) HOST_EXPAND3(HOST_EXPAND3(HOST_EXPAND3(HOST_EXPAND3(__VA_ARGS__))))
#define HOST_EXPAND3(...) HOST_EXPAND2(HOST_EXPAND2(HOST_EXPAND2(HOST_EXPAND2(__VA_ARGS__))))
#define HOST_EXPAND2(...) HOST_EXPAND1(HOST_EXPAND1(HOST_EXPAND1(HOST_EXPAND1(__VA_ARGS__))))
#define HOST_EXPAND1(...) __VA_ARGS__

#define HOST_FIELDS(Type, ...) \
	void Type::Fields([[maybe_unused]] host::FieldList& hostFields) { HOST_FIELD_EACH(__VA_ARGS__) }
#define HOST_FIELDS_OF(Type, Base, ...) \
	void Type::Fields(host::FieldList& hostFields) \
	{ \
		Base::Fields(hostFields); \
		HOST_FIELD_EACH(__VA_ARGS__) \
	}
#define HOST_REGISTER_NAME2(line) hostRegistered##line
#define HOST_REGISTER_NAME(line) HOST_REGISTER_NAME2(line)
#define HOST_REGISTER(Type) \
	[[maybe_unused]] static const host::ComponentType& HOST_REGISTER_NAME(__COUNTER__) = host::TypeOfComponent<Type>();
#define HOST_COMPONENT(Type, ...) \
	HOST_FIELDS(Type, __VA_ARGS__) \
	HOST_REGISTER(Type)
#define HOST_COMPONENT_OF(Type, Base, ...) \
	HOST_FIELDS_OF(Type, Base, __VA_ARGS__) \
	HOST_REGISTER(Type)
