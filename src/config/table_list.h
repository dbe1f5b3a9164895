#pragma once
#include "host/base.h"

namespace TessaryGame {

using std::span, std::string, std::string_view, std::vector;

// One table as text: shared by all chapters, or one text for each chapter and activity.
struct TableText
{
	const char* name;
	bool perId;
	// Returns what sets the table's rows; empty with an error that names the place when the text is at fault.
	host::Action (*parse)(string_view text, string& error);
	bool camp = false; // the saves of a camp follow its rows, so that no camp can be opened without it
};

span<const TableText> TablesInLoadOrder();

}
