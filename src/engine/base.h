#pragma once
// Names that every header of the framework and of the game uses without a prefix.
#include "host/base.h"
#include <algorithm>

namespace TessaryEngine {

using namespace host;

// The name of a class without its namespace. The class need not be defined yet, so a panel can be opened by those who
// know nothing but its name.
template<class T>
constexpr string_view NameOf()
{
	string_view name = __PRETTY_FUNCTION__;
	name.remove_prefix(name.find("T = ") + 4);
	name = name.substr(0, name.find_first_of(";]"));
	return name.substr(name.rfind(':') + 1);
}

string ToLower(string_view name);

template<class List, class T>
bool Contains(const List& list, const T& value)
{
	return std::find(std::begin(list), std::end(list), value) != std::end(list);
}

}

namespace TessaryGame {

using namespace host;
using namespace TessaryEngine;

}
