/*
 * Puts a task into words. A table picks by task type the function that gathers up to three texts,
 * and these fill the places of the translated sentence; a type without an entry gives its target
 * alone. Where a config row is looked up here, a missing one gives an empty text.
 */
#include "game/ui/task_face.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/names.h"
#include "game/number_text.h"
#include "rules/heroes/hero_lookup.h"

namespace TessaryGame {

namespace {

using Places = std::array<string, 3>;

// "Sharper axes": what the level of that track is called.
string TrackName(const TaskRow& task)
{
	// Rows are keyed by building and level together: building 12 at level 3 is 12003. This holds
	// for levels below 1000.
	const int level = task.building * 1000 + int(task.target);
	if(task.track == 1)
	{
		const BuildWorkUpgradeChapter_Data* const row = BuildWorkUpgradeChapter_Manage::GetDataByID(level);
		return row ? LanguageManager::GetTranstion(row->WorkDes) : "";
	}
	// Any track but 1 ends here; RiseWords has already dealt with 0.
	const BuildDecoratioChapter_Data* const row = BuildDecoratioChapter_Manage::GetDataByID(level);
	return row ? LanguageManager::GetTranstion(row->DecorationDes) : "";
}

Places RiseWords(const TaskRow& task)
{
	const string target = Numeral(task.target);
	// Track 0 has no name of its own, so its sentence gets two places; the others name the track
	// between building and level.
	if(task.track == 0) return {BuildingName(task.building), target};
	return {BuildingName(task.building), TrackName(task), target};
}

Places CollectWords(const TaskRow& task) { return {GlobeFunction::PriceNumber(task.target), ItemName(task.item)}; }

Places RepairWords(const TaskRow& task)
{
	const Repair_Data* const row = Repair_Manage::GetDataByID(task.building);
	return {row ? LanguageManager::GetTranstion(row->Name) : ""};
}

Places WorkWords(const TaskRow& task) { return {Numeral(task.target), BuildingName(task.building)}; }

Places HeroWords(const TaskRow& task) { return {GlobeFunction::GetHeroName(task.hero), Numeral(task.target)}; }

// What fills the places of a task's text. All others have only their target.
const struct
{
	ChapterTaskType type;
	Places (*fill)(const TaskRow&);
} texts[]{
    {ChapterTaskType::UpBuild, RiseWords},
    {ChapterTaskType::Collect, CollectWords},
    {ChapterTaskType::collectScore, CollectWords},
    {ChapterTaskType::collectResource, CollectWords},
    {ChapterTaskType::collectHeroExp, CollectWords},
    {ChapterTaskType::Build, [](const TaskRow& task) -> Places { return {BuildingName(task.building)}; }},
    {ChapterTaskType::SurvivorWork, WorkWords},
    {ChapterTaskType::upHeroLv, HeroWords},
    {ChapterTaskType::rescueHero,
        [](const TaskRow& task) -> Places { return {task.hero > 0 ? GlobeFunction::GetHeroName(task.hero) : ""}; }},
    {ChapterTaskType::repairBuild, RepairWords},
};

}

string TaskWords(const TaskRow& task)
{
	if(!task.words) return {};
	// Starts with the target alone; a matching entry replaces all three, and the places it leaves
	// out are empty.
	Places words{Numeral(task.target)};
	for(const auto& [type, fill] : texts)
		if(type == task.type) words = fill(task);
	return LanguageManager::GetTranstion(*task.words, words[0], words[1], words[2]);
}

string TaskCount(const TaskRow& task, double value) { return GlobeFunction::StockOfPrice(value, task.target); }

}
