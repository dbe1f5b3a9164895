#pragma once
// For the sources that define row types: makes the table of a row type from its columns.
#include "config/table.h"
#include "host/files/json.h"

namespace TessaryGame {

// Indexes the rows of a table; false with an error when a key is there twice.
template<class Row>
bool MakeIndex(Table<Row>& table, string& error)
{
	table.index.Make(table.rows.size());
	for(size_t i = 0; i < table.rows.size(); ++i)
		if(const int key = Manage<Row>::KeyOf(table.rows[i]); !table.index.Add(key, int(i)))
		{
			error = "row " + std::to_string(key) + " is there twice";
			return false;
		}
	return true;
}

template<class Row>
void Manage<Row>::SetData(vector<Row> rows)
{
	string error;
	Table<Row> table{std::move(rows)};
	if(MakeIndex(table, error)) host::Module<Table<Row>>() = std::move(table);
}

template<class Row>
host::Action Manage<Row>::Parse(string_view text, string& error)
{
	const auto table = std::make_shared<Table<Row>>();
	if(!host::FromJson(text, table->rows, &error) || !MakeIndex(*table, error)) return {};
	if constexpr(requires { &Row::Widen; })
		for(Row& row : table->rows) row.Widen();
	table->text = std::hash<string_view>()(text);
	return [table] {
		Table<Row>& known = host::Module<Table<Row>>();
		if(known.text != table->text) known = std::move(*table);
	};
}

}

#define MAKE_TABLE(name, ...) \
	HOST_FIELDS(name##_Data, __VA_ARGS__) \
	template struct Manage<name##_Data>;
// A table with all columns of another struct and more.
#define MAKE_TABLE_OF(name, Base, ...) \
	HOST_FIELDS_OF(name##_Data, Base, __VA_ARGS__) \
	template struct Manage<name##_Data>;
// A table with the columns of another one.
#define MAKE_TWIN_TABLE(name) template struct Manage<name##_Data>;
