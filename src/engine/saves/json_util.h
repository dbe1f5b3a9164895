#pragma once
#include "engine/base.h"
#include "host/files/json.h"

namespace TessaryEngine {

// A single value as JSON: an object with the one member "data". For source files, like all that turns values into JSON.
struct JsonUtil
{
	template<class T>
	struct Data
	{
		T data{};
		void Fields(FieldList& list) { list.Add("data", data); }
	};

	template<class T>
	static string ToJson(const T& obj)
	{
		return host::ToJson(Data<T>{obj});
	}

	// The default of the type for an empty or faulty text.
	template<class T>
	static T FromJson(string_view json)
	{
		Data<T> read;
		if(!json.empty()) host::FromJson(json, read);
		return read.data;
	}
};

}
