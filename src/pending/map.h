#pragma once
// Chapter map and buildings: what others need of them until src/map is there.
#include "engine/data_base.h"
#include "engine/singleton.h"
#include "host/ordered_map.h"
#include "pending/events.h"
#include "pending/survivors.h"

namespace TessaryGame {

// One building of a chapter, as it is saved.
struct BuildSaveBase
{
	int buildID = 0, buildLv = 0, workLv = 0, designLv = 0, artifactLv = 0, carNum = 0;
	bool isOpened = false, isUpIng = false, isBuildOk = false, isOpenMustWork = false;
	vector<int> workPeopleList; // who works or lives there, 0: free

	double GetAllWorkEf() const { return 0; }
	double GetMaxWorkEff() const { return 0; }
	int GetWorkPeopleNum(bool noSick = false) const;
	int GetUnlockWorkerNum() const { return int(workPeopleList.size()); }
	double GetWorkHaveTime(int) const { return 0; }
	void Fields(FieldList&);
};

// One chapter or activity, as it is saved.
struct ChapterBase
{
	OrderedMap<int, BuildSaveBase> buildDic;
	OrderedMap<int, WorkerSaveBase> peopleDic;
	OrderedMap<int, int> newbieDic;
	OrderedMap<int, double> itemDic;
	int curNewbieID = 1, toolPeople = 0;
	bool radIsOpenMin = false, radIsOpenMax = false, poisonCloud = false;
	double poisonOpenTime = 0, satisfaction = -1;
	TimeChallengeData timeChallengeData;

	double GetItemNum(int itemID) const;
	double AddItemNum(int itemID, double itemNum); // what was applied
	void SetItemNum(int itemID, double itemNum);
	bool IsHaveBuild(int buildID) const; // built, not only begun
	void CompleteNewbie(int newbieID) { newbieDic.Set(newbieID, 1); }
	TimeChallengeData& GetTimeChallengeData() { return timeChallengeData; }
	void ChangePoisonTime() {}
	void ResetFarmland(bool) {}
	bool WasteIsCleared(int) const { return false; }
	bool WasteIsRepaired(int, int) const { return false; }
	void Fields(FieldList&);
};

struct ChapterSaveData : DataBase
{
	OrderedMap<int, ChapterBase> chapterDic;
	int activityChapterID = 0;

	void AddChapter(int chapterID);
	void LateInit(); // completes the current chapter once the tables are loaded
	void Fields(FieldList&);
};

// What buildings make and use at their present levels.
struct buildDataHandle : CSingleton<buildDataHandle>
{
	void InitData() {}
	double GetBuildProduction(int, bool) const { return 0; }
	double GetBuildWorkCd(int) const { return 1; }
	vector<double> GetBuildConsume(int) const { return {}; }
	double GetArtifactValue(int, int) const { return 0; }
	double GetBuildAddSleep(int) const { return 0; }
	double GetBuildDesignAdd(int) const { return 0; }
};
struct buildUpManager : CSingleton<buildUpManager>
{
	void LoadData() {}
};

enum class UpGrade_Enum
{
	U_NoHave,
	U_CanUp,
	U_LvMax,
	U_WorkNo,
	U_OtherBuild,
	U_NoResource
};

// The managers of a chapter scene. There is none of them before src/map comes.
struct BuildManager : Singleton<BuildManager>
{
	int radarCarCustomID = 0;
	float radarCarCustomNum = 0;

	int GetBuildLvByType(int) const { return 0; }
	int GetBuildLvByID(int buildID) const;
	vector<double> GetBuildUnlockNum(int) const { return {}; }
	int GetCanteenAddHungry() const { return 0; }
	UpGrade_Enum IsCanUpLv(int) const { return UpGrade_Enum::U_NoHave; }
	void OpenOrCloseRad(int) {}
	void HideAll() { object.Hide(); }
};
struct MapManager : Singleton<MapManager>
{
	float hazeValue = 0;

	void CalculateHaze(bool, bool) {}
	void HideAll() { object.Hide(); }
};
struct CameraPos : Singleton<CameraPos>
{
	Ref<Object> cheerCamPos;

	void LookAtRepair(int) {}
};
struct CapterCameraSet : Singleton<CapterCameraSet>
{
	bool isStopUpdate = false;

	void SetInitCamera() {}
	void CameraMoveToBuild(int, Action afterAction) { afterAction(); }
	void CameraMoveToPos(vec3, float, Action afterAction, float, float) { afterAction(); }
	void CameraSetPos(const vector<double>&, float) {}
};
struct PointManager : Singleton<PointManager>
{
	Ref<Object> cheer;

	static vec3 GetAngleByName(string_view name);
};

// Tells which building, piece of the wasteland or box a tap on this object means.
struct ClickBuildID : Component
{
	int BuildID = 0;

	void Fields(FieldList&) override;
};

// Shows what was gained over a point of the map.
struct ShowGet : Component
{
	void OnInit(int, double, vec3) { Discard(object); }
	void Fields(FieldList&) override;
};

}
