/*
 * Finds out when a strike is due, who takes part, and how talks end it early. Talk checks an
 * offer, takes its price from the stores, uses up the offer and hands the number from WinsBack to
 * GoBack, which sends people to work. The strike itself is closed in GoBack, as soon as no striker
 * is left.
 */
#include "rules/camp/strike.h"
#include "config/building_tables.h"
#include "config/survivor_tables.h"
#include "host/basics/numbers.h"
#include "rules/camp/build_status.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

namespace {

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

}

// Below 0 it was never set.
bool Strike::IsDue() { return Chapter().satisfaction == 0 && !Chapter().isStrike; }

vector<int> Strike::Strikers()
{
	vector<int> strikers;
	for(const auto& [id, worker] : Chapter().peopleDic)
		if(worker.isStrike) strikers.push_back(id);
	return strikers;
}

vector<int> Strike::GoBack(int count)
{
	vector<int> strikers = Strikers(), back;
	for(; count > 0 && !strikers.empty(); --count)
	{
		back.push_back(strikers.back());
		strikers.pop_back();
		// The id has just come from peopleDic, so the worker is there.
		PlayerDataManager::GetWorkerDataByID(back.back())->SetStrike(false);
	}
	// Also closes a strike that has no strikers left when the call begins, even with a count of 0.
	if(strikers.empty()) Chapter().CloseStrike();
	return back;
}

// --- Talks --------------------------------------------------------------------------

int Strike::HeroID()
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto tower = std::ranges::find(rows, int(B_guardtower), &BuildChapter_Data::BuildType);
	return tower == rows.end() ? 0 : tower->HeroId;
}

int Strike::WinsBack(const Strike_Data& offer)
{
	const int share = ToInt(offer.ReduceStrikesNum * double(Strikers().size()) / 100);
	// The least of one person is applied last and so wins over the offer's own maximum. 20 percent
	// of 30 strikers are 6, a maximum of 4 leaves 4, and a share that comes to 0 still wins back
	// one.
	return std::max(std::min(share, offer.MaxReduceStrikesNum), 1);
}

int Strike::PaysWith() { return GlobeFunction::GetMaxProductId(); }

double Strike::Price(const Strike_Data& offer)
{
	// Rounded up, so a price of 2.1 becomes 3.
	return std::ceil(offer.Consume * PlayerDataManager::ItemProduct(PaysWith(), true, false));
}

bool Strike::IsHeroFit(const Strike_Data& offer)
{
	return GlobeFunction::GetActiveAndMainHeroLevel(HeroID()) >= offer.NeedHeroLv;
}

Strike::Answer Strike::Talk(int index, vector<int>& back)
{
	ChapterBase& chapter = Chapter();
	const Strike_Data* const offer = index >= 0 && index < int(chapter.TalkIDList.size())
	    ? Strike_Manage::GetDataByID(chapter.TalkIDList[size_t(index)])
	    : nullptr;
	// Asked first, so without talks left this is the answer even for an index that does not exist.
	if(chapter.strikeTalkNum < 1) return Answer::NoTalksLeft;
	if(!offer || Strikers().empty() || !IsHeroFit(*offer)) return Answer::Ignored;
	const double price = Price(*offer);
	if(PlayerDataManager::GetItemNum(PaysWith()) < price) return Answer::Short;
	// Everything that can refuse lies above. Up to here nothing is paid or used up, and back is
	// left as the caller gave it.
	PlayerDataManager::AddItemNum(PaysWith(), -price);
	chapter.StrikeAdvise(index);
	chapter.strikeTalkList.push_back(offer->ID);
	back = GoBack(WinsBack(*offer));
	return Answer::Agreed;
}

}
