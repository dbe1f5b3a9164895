#pragma once
#include "engine/time_help.h"
#include "rules/camp/work_rate.h"

namespace TessaryGame {

// One building of a chapter, as it is saved: its levels, the timer of its construction or level-up, and its places for
// people. Each place of a workshop has a work cycle, each place of a dormitory is a bed.
struct BuildSaveBase
{
	int buildID = 0, buildLv = 1;
	DateTime buildingTime = TimeHelp::GetNowTime(); // when the construction or level-up ends
	int workLv = 1, designLv = 1;
	bool isOpened = false; // the player has looked inside since it was finished
	bool isUpIng = false, isBuildOk = false; // a level-up is running; construction is finished
	vector<int> workPeopleList; // who has each place, 0: free
	vector<double> workHaveTimeList, workNeedTimeList; // seconds left of each work cycle, and its length
	bool isOpenMustWork = false;
	int artifactLv = 0;
	vector<int> storeLvList; // only the storehouse: the level of each line, 0: locked
	vector<bool> storeOpenList; // whether it sells
	int carNum = 0;

	void Init(int id, bool BuildOK); // finished, or construction begins
	void GetWorkList(bool checkLog = false); // adds places up to the number that its work level gives
	void RefreshWorkNum() { GetWorkList(); }

	// The end of a timer; each does nothing when no such timer runs.
	void BuildComplete();
	void StartUpGradeLv();
	void UpGradeLvEnd(int addLv);
	void UpGradeSpeedUp(int refreshType); // 1: its construction, else its level-up
	bool IsTimeOver() const { return TimeHelp::GetNowTime() >= buildingTime; }
	double WholeTime() const; // seconds that its construction or level-up takes
	void UpGradeWork();
	void UpGradeDesign();

	// People. The survivor's own record follows unless `noWork`.
	void AddWorker(int workerId, int index, bool noWork);
	void SubWorker(int workId, bool noWork);
	vector<const WorkerSaveBase*> Workers() const; // who is there and well
	int GetWorkPeopleNum(bool noSick = false) const; // noSick: only those
	int GetUnlockWorkerNum() const;
	bool IsFree(int index) const; // nobody has the place and it is open
	void ChangeMustWork(bool isOpen) { isOpenMustWork = isOpen; }

	// Work cycles.
	void SetWorkNeedTime(int index, double needTime); // begins one
	void SetWorkHaveTime(int index, double haveTime);
	double GetWorkHaveTime(int index) const;
	double GetWorkPro(int index) const; // the share that is done
	void ResetAllWorkTime();
	double GetAllWorkEf() const { return WorkRate::CyclesEachMinute(*this); }
	double GetMaxWorkEff() const { return WorkRate::CyclesEachMinute(*this, WorkRate::Full); }

	void AddArtifact() { ++artifactLv; }
	void AddCarNum() { ++carNum; }
	void UpGradeStore(int index);
	void SetStoreIsSell(int index, bool isOpne);

	void Fields(FieldList&);

private:
	bool HasPlace(int index) const { return index >= 0 && index < int(workPeopleList.size()); }
	void LevelDone();
};

}
