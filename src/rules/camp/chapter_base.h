#pragma once
#include "host/basics/ordered_map.h"
#include "rules/camp/build_save_base.h"
#include "rules/tasks/chapter_lists.h"

namespace TessaryGame {

struct WorkerSaveBase; // only who asks for people compiles with their record

// Everything of one chapter or activity that outlives its scene.
struct ChapterBase
{
	OrderedMap<int, BuildSaveBase> buildDic;
	OrderedMap<int, WorkerSaveBase> peopleDic;
	OrderedMap<int, double> ItemDic; // items that belong to this chapter
	TimeChallengeData timeChallengeData;
	int curNewbieID = 1; // step of the chapter's tutorial
	OrderedMap<int, int> newbieDic; // steps that are done
	int begunLesson = 0; // of them, but not to its end; below 0: it was broken off and comes again
	bool radMaxLv = false; // the radar car can rise no further: no more poison clouds come
	int toolPeople = 0, addAllPeople = 0, deathNum = 0; // living here, ever added, lost
	int eatFoodNum = 0;
	bool radIsOpenMin = false, radIsOpenMax = false; // the radar car's defence
	int curPeopleID = 1; // of the next survivor
	double satisfaction = -1; // below 0: not yet set
	bool isStrike = false;
	int strikeNum = 0;
	DateTime strikeTime = TimeHelp::GetNowTime();
	int strikeTalkNum = 0; // chances to negotiate
	DateTime strikeTalkTime = TimeHelp::GetNowTime(); // the next one
	vector<int> strikeTalkList, TalkIDList; // talks that were held, and the one on offer in each group
	OrderedMap<int, int> farmalandWorkerd; // plots that were worked in this period
	int wasteSaveNum = 0; // rescued heroes and survivors
	OrderedMap<int, int> wasteDic; // cleared pieces of the wasteland
	OrderedMap<int, vector<int>> repairDic; // parts delivered for each repair, with -1 when it is done
	vector<int> survivorList; // who waits on the map for a bed
	vector<int> illList; // who is ill, in the order in which they fell ill
	bool poisonCloud = false;
	int poisonIndex = 0;
	double poisonOpenTime = -1; // seconds until the cloud comes or goes; its clock stands at or below 0
	bool isFrist = true; // the starting items were not given yet
	int taskRewardNum = 0;
	optional<ChapterTaskData> chapterTaskData;
	DateTime chapterOpenTime = TimeHelp::GetNowTime();
	optional<HeroChallengeTaskData> heroChallengeTaskData;

	ChapterBase();
	ChapterBase(const ChapterBase&);
	ChapterBase(ChapterBase&&) noexcept;
	ChapterBase& operator=(const ChapterBase&);
	ChapterBase& operator=(ChapterBase&&) noexcept;
	~ChapterBase();

	void LateInit(); // completes the current chapter's record and ends the timers that ran out meanwhile

	bool IsHaveBuild(int buildID) const; // finished, not only begun
	BuildSaveBase& AddNewBuildSave(int buildID, bool isBuildOK);

	// In the first free bed; none without one. Without a look he gets one that is rare here.
	WorkerSaveBase* AddNewPeople(int modelId, int look = -1);
	void AddAllPeople(); // gives work to everybody without any
	void DeletePeople(int peopleID);
	vector<int> GetNoIllWorkIDList(bool haveWork) const;

	double AddItemNum(int itemID, double itemNum); // what was applied: no count falls below 0
	void SetItemNum(int itemID, double itemNum);
	double GetItemNum(int itemID) const;

	void PutOutLamp() { radIsOpenMin = radIsOpenMax = false; }

	void SubSatisfaction(double subNum) { satisfaction = std::max(satisfaction - subNum, 0.); }
	double GetSatisfaction() const { return satisfaction; }
	void SetSatisfaction(double number) { satisfaction = number; }
	bool OpenStrike(); // whether somebody strikes
	bool LayDownTools(); // all who are well; whether there is anybody
	void StrikeAdvise(int index);
	void CheckAdviseRes(); // chances to negotiate come back
	bool CheckStrike(); // whether its time has just run out
	void CloseStrike();

	void SetFarmland(int workIndex) { farmalandWorkerd.Set(workIndex, 1); }
	bool FarmIsWorked(int workIndex) const { return farmalandWorkerd.Has(workIndex); }
	void ResetFarmland(bool isResetCd);
	void WasteClear(int wasteID);
	bool WasteIsCleared(int wasteID) const { return wasteDic.Has(wasteID); }
	void WasteRepair(int repairID, int index);
	bool WasteIsCanRepair(int repairID) const;
	bool WasteIsRepaired(int repairID, int index) const;
	void CompleteNewbie(int newbieID);

	// Lessons that come at their moment are done when they begin. One that ends with the game comes again, once.
	void BeginLesson(int guide);
	void EndLesson(int guide);
	void RepeatLesson(); // when the game starts

	void ChangePoisonTime(int chapterID = 0); // until the poison cloud comes or goes next; 0: in the current chapter
	int GetNextOpenTime(int chapterID) const; // minutes that it stays away

	void Fields(FieldList&);

private:
	void SettlePeople();
	void CheckIllList();
	void FoundCamp();
	void SkipGuides();
	void GiveStartItems();
	void CatchUpStrike();
};

struct ChapterSaveData : DataBase
{
	int activityChapterID = 0; // whose tasks are counted
	OrderedMap<int, ChapterBase> chapterDic;

	ChapterSaveData();
	void AddChapter(int chapterID);
	void DeleteChapter(int chapterID) { chapterDic.Remove(chapterID); }
	void LateInit(); // completes the current chapter once the tables are loaded
	void Fields(FieldList&);
};

}
