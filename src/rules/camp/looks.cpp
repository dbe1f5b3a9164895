/*
 * Decides which look a person gets, so that people who share a figure differ as far as possible.
 * Newcomers lists the figures that can come by themselves, and Rarest then picks a look for one of
 * them by counting what the current people wear. Look 0 is kept for the person the player has met,
 * as long as the chapter lets him speak.
 */
#include "rules/camp/looks.h"
#include "config/tutorial_tables.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

constexpr int Most = 4;
constexpr int First = 1001, Last = 1006; // who comes by himself; the others were rescued and are one of a kind

// Figures outside the range have a single look, so Rarest answers at once for them and Newcomers
// leaves them out.
int CountOf(int modelID) { return modelID >= First && modelID <= Last ? Most : 1; }

// The chapter's guides or stories let him speak, so that he has to be there himself.
bool Speaks(int modelID)
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	const auto isHis = [=](const Plot_Data* line) { return line && line->IsWork == 1 && line->HeroId == modelID; };
	const auto tells = [=](const Plot_Data& line) { return line.Type == chapter && isHis(&line); };
	const auto guides = [=](const BeginnerGuidance_Data& row) {
		return row.GuideChpater == chapter && row.GuidePlot > 0 && isHis(Plot_Manage::GetDataByID(row.GuidePlot));
	};
	// A line counts either because it belongs to this chapter itself or because one of the
	// chapter's guides shows it.
	return std::ranges::any_of(Plot_Manage::DataArray(), tells) ||
	    std::ranges::any_of(BeginnerGuidance_Manage::DataArray(), guides);
}

}

bool Looks::Exists(int modelID, int look) { return look >= 0 && look < CountOf(modelID); }

vector<int> Looks::Newcomers()
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	vector<int> figures;
	const auto add = [&](int figure) {
		if(CountOf(figure) > 1 && !Contains(figures, figure)) figures.push_back(figure);
	};
	for(const BeginnerGuidance_Data& row : BeginnerGuidance_Manage::DataArray())
		if(row.GuideChpater == chapter && row.BigStep == OpeningGuide && row.GuidePlot > 0)
			if(const Plot_Data* const line = Plot_Manage::GetDataByID(row.GuidePlot); line && line->IsWork == 1)
				add(line->HeroId);
	// Those the guides have already added keep their place in front, since add skips a figure that
	// is in the list.
	for(int figure = First; figure <= Last; ++figure) add(figure);
	return figures;
}

int Looks::Rarest(const ChapterBase& chapter, int modelID)
{
	const int count = CountOf(modelID);
	// Also keeps the count - 1 below from being a division by zero.
	if(count == 1) return Known;
	const bool isHere = Speaks(modelID);
	array<int, Most> worn{};
	// Counts as one wearer who is not here, so look 0 is taken only when the others are worn more
	// often.
	worn[Known] = !isHere; // he has stayed in another camp
	for(const auto& [id, worker] : chapter.peopleDic)
		if(worker.modelID == modelID && Exists(modelID, worker.look)) ++worn[size_t(worker.look)];
	// Each camp begins with others.
	int rarest = isHere ? Known : 1 + PlayerDataManager::GetCurChapterID() % (count - 1);
	// Goes once round the other looks, and a tie keeps the earlier one. In chapter 4 with four
	// looks it starts at 1 + 4 % 3 = 2 and then tries 3, 0 and 1; if one person wears 2 and nobody
	// wears 3, it settles on 3.
	for(int step = 1, look = rarest; step < count; ++step)
	{
		look = (look + 1) % count;
		if(worn[size_t(look)] < worn[size_t(rarest)]) rarest = look;
	}
	return rarest;
}

}
