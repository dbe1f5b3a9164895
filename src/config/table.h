#pragma once
#include "host/host.h"
#include <unordered_map>
#include <vector>

namespace TessaryGame {

using std::string, std::string_view, std::vector;

// Finds rows by their key. Tables are made at once and never change, so this needs one block of memory and no more.
class KeyIndex
{
public:
	void Make(size_t count)
	{
		size = 16;
		while(size < count * 2) size *= 2;
		places.assign(size, {0, -1});
	}
	// False when the key is there already.
	bool Add(int key, int row)
	{
		Place* place = Start(key);
		for(; place->row >= 0; place = Next(place))
			if(place->key == key) return false;
		*place = {key, row};
		return true;
	}
	int Find(int key) const // -1: none
	{
		if(places.empty()) return -1;
		for(const Place* place = Start(key);; place = Next(place))
			if(place->row < 0 || place->key == key) return place->row;
	}

private:
	struct Place
	{
		int key, row;
	};
	Place* Start(int key) const { return At(uint32_t(key) * 2654435761u >> 8); }
	Place* Next(const Place* place) const { return At(size_t(place - places.data()) + 1); }
	Place* At(size_t index) const { return const_cast<Place*>(places.data()) + (index & (size - 1)); }
	vector<Place> places;
	size_t size = 0; // a power of two
};

// The rows of one configuration table in file order, found by the key in their first column. Rows are shared and never
// change after the table is set.
template<class Row>
struct Table
{
	vector<Row> rows;
	KeyIndex index;
	size_t text = 0; // what it was read from, in short
};

// How the game reads a table: `Item_Manage::GetDataByID(1001)`. Each running host has its own rows.
template<class Row>
struct Manage
{
	static const vector<Row>& DataArray() { return host::Module<Table<Row>>().rows; }

	// None when no row has this key.
	static const Row* GetDataByID(int id)
	{
		const Table<Row>& table = host::Module<Table<Row>>();
		const int row = table.index.Find(id);
		return row < 0 ? nullptr : &table.rows[size_t(row)];
	}

	static void SetData(vector<Row> rows);
	// Reads the rows of one text and returns what sets them, which leaves them where they are when the text is the same
	// as last time: panels know rows that outlast a journey. Empty with an error that names the place when the text is
	// at fault. Made in the source file of the row's type.
	static host::Action Parse(string_view text, string& error);
	static int KeyOf(const Row& row) { return *reinterpret_cast<const int*>(&row); }
};

// An amount from its two columns. The power of ten is computed in single precision, which costs shown and paid follow.
double Widen(double mantissa, double exponent);

}
