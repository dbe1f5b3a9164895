#pragma once
#include "host/host.h"
#include <unordered_map>

namespace TessaryGame {

using std::string, std::string_view, std::vector;

// The rows of one configuration table in file order, found by the key in their first column. Rows are shared and never
// change after the table is set.
template<class Row>
struct Table
{
	vector<Row> rows;
	std::unordered_map<int, const Row*> byKey;
};

// How the game reads a table: `Item_Manage::GetDataByID(1001)`. Each running host has its own rows.
template<class Row>
struct Manage
{
	static const vector<Row>& DataArray() { return host::Module<Table<Row>>().rows; }

	// None when no row has this key.
	static const Row* GetDataByID(int id)
	{
		const auto& byKey = host::Module<Table<Row>>().byKey;
		const auto found = byKey.find(id);
		return found == byKey.end() ? nullptr : found->second;
	}

	static void SetData(vector<Row> rows);
	// Reads the rows of one text and returns what sets them; empty with an error that names the place when the text is
	// at fault. Made in the source file of the row's type.
	static host::Action Parse(string_view text, string& error);
	static int KeyOf(const Row& row) { return *reinterpret_cast<const int*>(&row); }
};

// An amount from its two columns. The power of ten is computed in single precision, which costs shown and paid follow.
double Widen(double mantissa, double exponent);

}
