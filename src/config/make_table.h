#pragma once
// For the sources that define row types: makes the table of a row type from its columns.
#include "config/table.h"
#include "host/json.h"
#include <unordered_set>

namespace TessaryGame {

template<class Row>
void Manage<Row>::SetData(vector<Row> rows)
{
	Table<Row>& table = host::Module<Table<Row>>();
	table.byKey.clear();
	table.rows = std::move(rows);
	table.byKey.reserve(table.rows.size());
	for(const Row& row : table.rows) table.byKey.emplace(KeyOf(row), &row);
}

template<class Row>
host::Action Manage<Row>::Parse(string_view text, string& error)
{
	auto rows = std::make_shared<vector<Row>>();
	if(!host::FromJson(text, *rows, &error)) return {};
	std::unordered_set<int> keys;
	for(Row& row : *rows)
	{
		if(!keys.insert(KeyOf(row)).second)
		{
			error = "row " + std::to_string(KeyOf(row)) + " is there twice";
			return {};
		}
		if constexpr(requires { row.Widen(); }) row.Widen();
	}
	return [rows] { SetData(std::move(*rows)); };
}

}

#define MAKE_TABLE(name, ...) \
	HOST_FIELDS(name##_Data, __VA_ARGS__) \
	template struct Manage<name##_Data>;
// A table with the columns of another one.
#define MAKE_TWIN_TABLE(name) template struct Manage<name##_Data>;
