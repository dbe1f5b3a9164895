/*
 * Runs an illness from the draw of a victim to its ending. Befall draws somebody and an illness
 * that fits him, and Begin enters him in the chapter's illList and looks for a bed. While he is
 * ill, a caller passes the Care of his own bed or of the sickbay to Heal, which answers how it
 * ends; End then undoes what Begin did. A clinicIndex below 0 means that he has no bed in the
 * sickbay.
 */
#include "rules/camp/illness.h"
#include "config/app_const.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "config/survivor_tables.h"
#include "host/basics/random.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_needs.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

BuildSaveBase* Sickbay() { return PlayerDataManager::GetBuildDataByID(PlayerDataManager::GetBuildIDByType(B_medical)); }

bool IsTooMany()
{
	const Radarcar_Data* const row = Radarcar_Manage::GetDataByID(1000 + BuildRules::GetBuildLvByID(Lampwagon));
	const auto works =
	    std::ranges::count_if(Chapter().peopleDic, [](const auto& one) { return one.second.buildID > 0; });
	// IllNum is a percentage of those who have work. With 25 at work and 10 percent the limit is
	// 2.5, so a third may still fall ill but no fourth. With nobody at work 0 <= 0 holds, and
	// nobody falls ill.
	return !row || double(works) * row->IllNum / 100 <= double(Chapter().illList.size());
}

void TakeBed(WorkerSaveBase& worker)
{
	worker.clinicIndex = PlayerDataManager::GetEmptyCure();
	BuildSaveBase* const sickbay = Sickbay();
	if(worker.clinicIndex >= 0 && sickbay) sickbay->AddWorker(worker.workerId, worker.clinicIndex, true);
}

}

// --- Falling ill --------------------------------------------------------------------

int Illness::Befall()
{
	WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(DrawVictim());
	const int illness = worker ? DrawIllness(*worker) : 0;
	// Nothing has been changed up to here, so a draw that finds nobody or no fitting illness
	// leaves no trace.
	if(illness == 0) return 0;
	Begin(*worker, illness);
	return worker->workerId;
}

int Illness::DrawVictim()
{
	if(PlayerDataManager::GetCurChapterID() == 1 || PlayerDataManager::IsDoNewbie(OpeningGuide) || IsTooMany())
		return 0;
	vector<int> well = Chapter().GetNoIllWorkIDList(true);
	if(well.empty()) well = Chapter().GetNoIllWorkIDList(false);
	return well.empty() ? 0 : well[size_t(Random::Int(0, int(well.size())))];
}

int Illness::DrawIllness(const WorkerSaveBase& worker)
{
	const auto digit = [](bool lacks) { return lacks ? "1" : "0"; };
	const auto& kinds = JsonManager::Get().illDic;
	// The key joins two digits, hungry first and tired second: "1|0" is somebody hungry who is not
	// tired.
	const auto fitting =
	    kinds.find(string(digit(WorkerNeeds::IsHungry(worker))) + "|" + digit(WorkerNeeds::IsTired(worker)));
	if(fitting == kinds.end()) return 0;
	return fitting->second[size_t(Random::Int(0, int(fitting->second.size())))];
}

void Illness::Begin(WorkerSaveBase& worker, int illID)
{
	// Keeps an id from entering illList twice, which would count him double in IsTooMany.
	if(worker.isSick) return;
	worker.SetSick(true, illID);
	// Added at the end, so the list stays in the order in which people fell ill; GiveBed relies on
	// that.
	Chapter().illList.push_back(worker.workerId);
	TakeBed(worker);
}

void Illness::End(WorkerSaveBase& worker)
{
	if(!worker.isSick) return;
	worker.SetSick(false, 0);
	std::erase(Chapter().illList, worker.workerId);
	BuildSaveBase* const sickbay = Sickbay();
	// The bed has to be given back before clinicIndex is reset, since the index tells whether he
	// had one.
	if(worker.clinicIndex >= 0 && sickbay) sickbay->SubWorker(worker.workerId, true);
	worker.clinicIndex = -1;
}

int Illness::GiveBed()
{
	if(PlayerDataManager::GetEmptyCure() < 0) return 0;
	for(const int id : Chapter().illList)
		if(WorkerSaveBase* const worker = PlayerDataManager::GetWorkerDataByID(id); worker && worker->clinicIndex < 0)
		{
			TakeBed(*worker);
			return id;
		}
	return 0;
}

// --- Getting well -------------------------------------------------------------------

Illness::Care Illness::InOwnBed()
{
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	return chapter ? Care{float(chapter->Treatment), float(chapter->BasicCure)} : Care();
}

Illness::Care Illness::InSickbay(bool isTended)
{
	constexpr int cureOfHero = 3;
	const int sickbay = PlayerDataManager::GetBuildIDByType(B_medical);
	const buildDataHandle& data = buildDataHandle::Instance();
	const float chance = float(data.GetBuildProduction(sickbay, false)) +
	    float(data.GetArtifactValue(sickbay, int(ArtifactFunc_Enum::Cure)));
	// Health returns no faster here than in his own bed unless he is tended; what the sickbay
	// changes is the chance. 70 from the building and 40 from the artifact make 110, cut to 100.
	Care care{InOwnBed().recoSp, std::min(chance, 100.f)};
	if(isTended) care.recoSp += float(PlayerDataManager::GetHeroAdd(sickbay, cureOfHero) / AppConst::TreatmentTime);
	return care;
}

float Illness::HealthNeeded(const WorkerSaveBase& worker)
{
	const ChapterIll_Data* const illness = ChapterIll_Manage::GetDataByID(worker.illID);
	return illness ? float(illness->HealingValue) : 0;
}

Illness::Ending Illness::Heal(WorkerSaveBase& worker, const Care& care, float seconds)
{
	worker.healthValue += care.recoSp * seconds;
	// Health adds up over the calls, and the ending is drawn only once there is enough. The caller
	// has to act on that answer, because another call would draw again.
	if(worker.healthValue < HealthNeeded(worker)) return Ending::None;
	// With a chance of 30 a draw of 29 cures him and a draw of 30 does not.
	return care.recoPro > float(Random::Int(0, 100)) ? Ending::Cure : Ending::Death;
}

}
