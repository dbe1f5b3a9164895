/*
 * Draws a table row by its chance first and then picks symbols that fit it, so the reels only
 * illustrate a result that already stands. The table needs at least one row.
 */
#include "rules/slots.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"

namespace TessaryGame {

vector<int> SlotSymbols(span<const SlotRow> rows)
{
	vector<int> symbols;
	for(const SlotRow& row : rows)
		if(row.ItemCombination != 0 && !Contains(symbols, row.ItemCombination)) symbols.push_back(row.ItemCombination);
	return symbols;
}

namespace {

size_t DrawRow(span<const SlotRow> rows)
{
	float left = Random::Float(0, 100);
	Log("奖励 rand = " + Shortest(left));
	// With chances of 20, 30 and 50, a draw of 45 leaves 25 after the first row and -5 after the
	// second, which wins.
	for(size_t i = 0; i < rows.size(); ++i)
		if((left -= float(rows[i].Probability)) <= 0) return i;
	return rows.size() - 1; // of chances that add up to less than all
}

int DrawOne(const vector<int>& symbols) { return symbols[size_t(Random::Int(0, int(symbols.size())))]; }

}

Spin DrawSlot(span<const SlotRow> rows)
{
	constexpr int different = 0, two = 2;
	vector<int> symbols = SlotSymbols(rows);
	Spin spin{DrawRow(rows)};
	const SlotRow& row = rows[spin.row];
	if(row.ItemNum == different)
	{
		Random::Shuffle(symbols);
		std::copy_n(symbols.begin(), std::min(symbols.size(), spin.symbols.size()), spin.symbols.begin());
		return spin;
	}
	spin.symbols.fill(row.ItemCombination);
	// Without this the odd reel of a pair could draw the same symbol and show three of a kind.
	std::erase(symbols, row.ItemCombination);
	if(row.ItemNum == two && !symbols.empty()) spin.symbols[size_t(Random::Int(0, 3))] = DrawOne(symbols);
	return spin;
}

}
