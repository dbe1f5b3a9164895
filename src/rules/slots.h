#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What a machine with three reels can show: a symbol two or three times, or three different ones.
struct SlotRow
{
	int ItemCombination = 0, ItemNum = 0;
	double Probability = 0; // percent
};

struct Spin
{
	size_t row = 0; // of the table
	array<int, 3> symbols{}; // by reel
};

vector<int> SlotSymbols(span<const SlotRow> rows); // each once
Spin DrawSlot(span<const SlotRow> rows); // always finds a row

template<class Row>
vector<SlotRow> SlotRows(const vector<Row>& table)
{
	vector<SlotRow> rows;
	for(const Row& row : table) rows.push_back({row.ItemCombination, row.ItemNum, row.Probability});
	return rows;
}

}
