#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"
#include "rules/camp/illness.h"
#include "survivors/workers/canteen.h"
#include "survivors/workers/worker.h"

namespace TessaryGame {

// The survivors on a chapter's map. It brings newcomers into free beds, gives work and takes it away, and tells
// everybody when the time of day changes.
class WorkerManager : public Singleton<WorkerManager>
{
public:
	Ref<Object> createPeopleTran; // where newcomers appear
	OrderedMap<int, Ref<Worker>> m_workerDic;
	vector<Ref<Worker>> survivorList; // who waits for a bed: a figure for each of the chapter's list
	Canteen canteen;
	bool havePeopleDeath = false; // since the scene was loaded
	bool isStopWork = false; // the tutorial holds everybody
	int eatTalkId = 0; // who will speak after his meal

	Worker* GetWorker(int id) const; // none: not on the map
	bool IsHeld() const; // the tutorial or the chapter's end

	// Newcomers.
	void AddSurvivor(bool isAll); // isAll: soon, as after a dormitory has grown; else in the place of somebody lost
	void AddNewSurvivor(int modelID); // 0: anybody
	void SurvivorToWork(int modelID, Worker& worker); // who waited or was rescued gets a bed
	void WaitForBed(int modelID, Worker& worker);
	int GetSurvivorPos() const; // a place to do so

	// Work. The player asks for one more or one less, the camp chooses who it is.
	static bool IsFree(const WorkerSaveBase& record); // is well and has no work
	int GetOneFreeWorkerId() const; // 0: nobody
	void AddWorkerToBuild(int buildId, int workerId);
	int GetSubWorkerFromBuild(int buildId) const; // 0: nobody works there
	void SubWorkerFromBuild(int buildId, int workerId);

	// What panels tell about the camp.
	int GetFreeWorkerNum() const;
	int GetHaveBuildNum() const; // have work
	int GetUnWorkingNum() const; // cannot work
	int GetTooHungryWorker() const; // of those who have work and are well
	int GetTooTiredWorker() const;
	double GetAveHungerValue() const;
	double GetAveTireValue() const;
	string GetWorkerName(int workID) const; // by his work

	// Illness, death and strike.
	void SetWorkerSick(); // perhaps somebody falls ill
	void AddHealth(int workerId, float seconds); // while he lies in bed
	Illness::Care GetCare(const WorkerSaveBase& record) const; // what he gets where he is now
	void Death(int workerId, int deathType);
	void BackToWork(const vector<int>& strikers); // their records say so already

	void HideAll() { object.Hide(); }
	void AddTestPeople(int type); // for developers: a crowd of 50
	void ClearTestPeople();

	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Routine Open();
	void InitWorkerList();
	void GetWell(WorkerSaveBase& record);
	void BedIsFree(int bed); // of the sickbay; -1: none
	void CheckIllGotoCure();
	Routine OpenStrike();
	Routine WatchStrike();
	void strikeTimeEnd();
	void ShowWorkerModel(int id, bool isInit);
	void GetWaitEatList();
	void ChangeWorkerStateByTime(int nextValue);
	void ChangeOvertime(int buildID, bool isOpen);
	Routine QueueTalk(bool isOpening);
	Worker* TakeFigure(int modelID, int look);
	void MoveWaitingIn();
	Routine FillBeds();
	Routine ReplaceLost();

	vector<int> FreeWorkers() const; // in the order in which they became free
	vector<int> m_freeWorkerList; // as it was a frame ago
	Handle arrival; // of newcomers
	vector<Ref<Object>> testPeopleList;
};

}
