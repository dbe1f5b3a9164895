#include "tests/player/ledger.h"
#include "config/items.h"
#include "rules/camp/chapter_base.h"
#include "rules/heroes/science_save_data.h"
#include "rules/player_data_manager.h"
#include <utility>

using Data = TessaryGame::PlayerDataManager;

namespace player {

void Ledger::Look()
{
	const double now = Data::GetItemNum(TessaryGame::Item::Glints), change = now - std::exchange(glints, now);
	(change > 0 ? sums.won : sums.spent) += std::abs(change);
	if(Data::IsActivity()) return;
	const TessaryGame::ChapterBase& camp = Data::GetCurChapter();
	if(std::exchange(chapter, Data::GetCurChapterID()) != chapter) ill.clear(), lost = camp.deathNum;
	const int losses = camp.deathNum - std::exchange(lost, camp.deathNum);
	sums.lost += losses;
	const std::set<int> before = std::exchange(ill, {camp.illList.begin(), camp.illList.end()});
	for(const int id : ill) sums.ill += !before.contains(id);
	int died = 0;
	for(const int id : before)
		if(!ill.contains(id)) ++(camp.peopleDic.Has(id) ? sums.healed : died);
	hasLeft = losses > died;
}

Ledger::Sums Ledger::Take()
{
	for(const auto& [branch, items] : Data::scienceSaveData().scienceDic)
		sums.research += Data::scienceSaveData().GetScienceLevel(branch);
	return std::exchange(sums, {});
}

}
