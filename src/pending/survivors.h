#pragma once
// Survivors and the wasteland: what others need of them until src/survivors is there.
#include "engine/singleton.h"
#include <unordered_map>

namespace TessaryGame {

// One survivor, as saved in the chapter.
struct WorkerSaveBase
{
	int workerId = 0;
	double hungryValue = 0, tiredValue = 0;
	int buildID = 0, buildPos = 0, bedPos = 0, bedRoomId = 0;
	bool isSick = false, isStrike = false, isHaveEat = false;
	int modelID = 0;
	double healthValue = 0, hungryCD = 0, tiredCD = 0;
	int illID = 0, clinicIndex = 0;

	void Init(int id, int bedID, int index, int model);
	void WorkerToBuild(int buildID, int workIndex);
	void AddHungryValue(double add);
	void AddTiredValue(double addTired);
	void Fields(FieldList&);
};

enum class WorkerState
{
	UnWork = 3,
	illInCure = 12
};
struct Worker : Component
{
	WorkerState GetState() const { return WorkerState::UnWork; }
	void StartWork() {}
	void StartSleep(bool) {}
	void DoEndAnim() {}
};

struct WorkerManager : Singleton<WorkerManager>
{
	std::unordered_map<int, Ref<Worker>> m_workerDic;
	vector<Ref<Worker>> m_freeWorkerList;
	vector<int> survivorList; // who waits for a bed
	bool havePeopleDeath = false;

	void AddSurvivor(bool) {}
	void SetWorkerSick() {}
	int GetSubWorkerFromBuild(int) const { return 0; }
	int GetTooHungryWorker() const { return 0; }
	int GetTooTiredWorker() const { return 0; }
	void HideAll() { object.Hide(); }
	void Fields(FieldList&) override;
};

struct WasteManager : Singleton<WasteManager>
{
	std::unordered_map<int, Ref<Object>> heroList; // by the type of building that the hero manages
	std::unordered_map<int, bool> mistDic; // open areas

	void CheckUnlockMistByBuild(int) {}
	void ChooseWaste(int) {}
	void ClickWaste(int) {}
	void ClickClean(int, bool) {}
	int GetCanCleanID(int curWaste) const { return curWaste; }
	bool IsCanClear(int) const { return false; }
	void PlaySurvivor(int) {}
	void UnlockMist(int, bool) {}
	void HideAll() { object.Hide(); }
	void Fields(FieldList&) override;
};

}
