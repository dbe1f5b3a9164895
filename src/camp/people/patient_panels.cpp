/*
 * Lists the ill of the current chapter and keeps their progress up to date. OnShow fills the rows
 * at once and starts UpdateCellData, which fills them again every second. Once illList is empty,
 * that routine closes the list and opens PatientNoPanel instead. The cells keep no numbers of
 * their own but work them out from the patient's record each time.
 */
#include "camp/people/patient_panels.h"
#include "config/survivor_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/illness.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(EtiologyCell, nameMs, cureMs, timeMs, treatMs, etiologyMs, treatCountMs, loadImg, care, notInBed)
HOST_COMPONENT_OF(PatientListPanel, UIBase, scroll, vGrop, noPatieent)
HOST_COMPONENT_OF(PatientNoPanel, UIBase)

// --- One patient --------------------------------------------------------------------

void EtiologyCell::OnUpdateUI(const WorkerSaveBase& patient)
{
	const WorkerManager* const workers = WorkerManager::Instance();
	const ChapterIll_Data* const illness = ChapterIll_Manage::GetDataByID(patient.illID);
	if(!workers || !illness) return;
	nameMs->Set(workers->GetWorkerName(patient.workerId));
	etiologyMs->Set(LanguageManager::GetTranstion(illness->EtiologyDes));
	// Health may pass what is needed; the time left then stays at 0.
	const double needed = Illness::HealthNeeded(patient), left = std::max(needed - patient.healthValue, 0.);
	treatCountMs->Set(
	    GlobeFunction::NumberExtension(patient.healthValue, 0) + "/" + GlobeFunction::NumberExtension(needed, 0));
	// With 30 of 120 the bar is a quarter full. A need of 0 would divide by zero, so it leaves the
	// bar empty.
	loadImg->fill = needed > 0 ? float(patient.healthValue / needed) : 0;
	const auto [speed, chance] = workers->GetCare(patient);
	const bool isTreated = speed > 0;
	care->Show(isTreated);
	notInBed->Show(!isTreated);
	// Without care the speed is 0, and the time below could not be divided by it. At 0.5 a second,
	// 90 missing points take 180 seconds.
	if(!isTreated) return;
	timeMs->Set(SpanText(left / speed));
	cureMs->Set(GlobeFunction::NumberExtension(speed, 2) + "/" + Words("general.seconds"));
	treatMs->Set(Percent(GlobeFunction::NumberExtension(chance, 2)));
}

// --- The panels ---------------------------------------------------------------------

void PatientListPanel::OnShow(UIDataBase*)
{
	UpdateData();
	Run([this] { return UpdateCellData(); });
}

void PatientListPanel::UpdateData()
{
	const vector<int>& patients = PlayerDataManager::GetCurChapter().illList;
	FillRows(*vGrop, int(patients.size()), [&](Object& row, int index) {
		const WorkerSaveBase* const patient = PlayerDataManager::GetWorkerDataByID(patients[size_t(index)]);
		if(patient) row.Get<EtiologyCell>()->OnUpdateUI(*patient);
	});
	scroll->Show(!patients.empty());
	noPatieent->Show(patients.empty());
}

Routine PatientListPanel::UpdateCellData()
{
	// The list is fetched anew each round, so those who leave it lose their row within about a
	// second.
	while(!PlayerDataManager::GetCurChapter().illList.empty())
	{
		co_await Seconds(1);
		UpdateData();
	}
	UIMgr::HideUI<PatientListPanel>();
	UIMgr::ShowPanel<PatientNoPanel>();
}

}
