/*
 * Picks names from the name table and gives numbers to those that have a place for one. GetAIName
 * sets aside some numbered names when the list is long, draws the rest from the table, and passes
 * all of them through one Numbers object, so that no number comes twice in a list.
 */
#include "rules/logistic/rival_names.h"
#include "config/survivor_tables.h"
#include "host/basics/random.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

constexpr size_t templates = 2; // the first rows have a place for a number

// The numbers that names end in. The player's own is not among them.
class Numbers
{
public:
	string Fill(string name)
	{
		constexpr string_view place = "{0}";
		if(const size_t at = name.find(place); at != string::npos)
			name.replace(at, place.size(), std::to_string(Take()));
		return name;
	}

private:
	int Take()
	{
		constexpr int first = 100, last = 9999;
		int number;
		// Draws again while the number is the player's own or already used in this list.
		do number = Random::IntTo(first, last);
		while(number == PlayerDataManager::g_playerData().playerNameNum || Contains(taken, number));
		taken.push_back(number);
		return number;
	}
	vector<int> taken;
};

// So many of the rows from `first` on, in any order.
vector<string> Draw(size_t first, int count)
{
	vector<string> names;
	const auto& rows = AiName_Manage::DataArray();
	for(size_t i = first; i < rows.size(); ++i) names.push_back(rows[i].AiNames);
	Random::Shuffle(names);
	// A negative count gives no names, and a table with too few rows gives a shorter list instead
	// of repeats.
	names.resize(std::min(names.size(), size_t(std::max(count, 0))));
	return names;
}

}

vector<string> GetAIName(int nameCount)
{
	constexpr int longList = 50, veryLongList = 150;
	Numbers numbers;
	vector<string> names;
	if(nameCount >= longList)
	{
		const auto& rows = AiName_Manage::DataArray();
		const bool isVeryLong = nameCount >= veryLongList;
		for(size_t row = 0; row < std::min(templates, rows.size()); ++row)
			for(int left = isVeryLong ? Random::IntTo(15, 25) : Random::IntTo(5, 10); left > 0; --left)
				names.push_back(rows[row].AiNames);
	}
	// A short list draws from all rows; a long one skips the templates, which already have their
	// share.
	const vector<string> others = Draw(names.empty() ? 0 : templates, nameCount - int(names.size()));
	names.insert(names.end(), others.begin(), others.end());
	for(string& name : names) name = numbers.Fill(std::move(name));
	if(nameCount >= longList) Random::Shuffle(names);
	return names;
}

}
