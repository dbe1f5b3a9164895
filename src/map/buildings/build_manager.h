#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"
#include "rules/camp/construction.h"

namespace TessaryGame {

struct BuildChapter_Data;
class BuildBase;
class WaitBuild;

// The buildings of a chapter's scene: it sets them up at their places, shows signs where something can be built, and
// carries out what the player decides. It also burns the radar car's fuel.
class BuildManager : public Singleton<BuildManager>
{
public:
	OrderedMap<int, Ref<BuildBase>> buildDic;
	OrderedMap<int, vec3> buildPosDic;
	OrderedMap<int, Ref<WaitBuild>> waitDic;
	bool isShowRoof = false;
	int canteenID = 0, cureID = 0; // finished ones, 0: none

	UpGrade_Enum IsCanBuild(int buildID) const { return BuildRules::IsCanBuild(buildID); }
	UpGrade_Enum IsCanUpLv(int buildID) const { return BuildRules::IsCanUp(BuildTrack::Level, buildID); }
	UpGrade_Enum IsCanUpWork(int buildID) const { return BuildRules::IsCanUp(BuildTrack::Work, buildID); }
	UpGrade_Enum IsCanUpDesign(int buildID) const { return BuildRules::IsCanUp(BuildTrack::Design, buildID); }
	vector<double> GetBuildUnlockNum(int buildID) const;
	int GetBuildLvByType(int buildType) const { return BuildRules::GetBuildLvByType(buildType); }
	int GetBuildLvByID(int buildID) const { return BuildRules::GetBuildLvByID(buildID); }
	int GetCanteenAddHungry() const { return BuildRules::GetCanteenAddHungry(); }
	BuildBase* GetBuild(int buildID) const; // none when the chapter has no such building

	// Each shows what Construction has answered. isLed: by the tutorial or a developer.
	Construction::Answer CreateNewBuild(int buildID, bool isLed = true);
	Construction::Answer BuildUpGrade(int buildID, bool isLed = false);
	Construction::Answer BuildUpWork(int buildID, bool isLed = false);
	Construction::Answer BuildUpDesign(int buildID);
	void BuildUpGradeSpeed(int buildID, int type); // 0: done at once, else one step; the caller has been paid

	void AddBuild(int buildID); // the construction site
	void AddWaitBuild(); // signs wherever something can be built next
	void AddWaitBuildSingle(int curBuildId);
	void ShowBuildWait(); // once the clouds have parted
	void IsShowWait(int buildId, bool isShow);

	void CheckRadarcarType();
	void OpenOrCloseRad(int changeID); // after a change of the radar car's defence: SmallFlame or LargeFlame
	void OpenMustWork(int buildID, bool isOpen);
	void ChangeLight(bool isDay);
	void RefreshPayBuild();
	void HideAll() { object.Hide(); }

	void Created() override;
	void Started() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ReadSlots();
	void AddBuildObject(const BuildChapter_Data& row, vec3 place);
	void CheckRoofs();
	void CheckHeldFinger();
	Routine BurnFuel();

	int burning = 0; // the defence for which fuel is paid: 0 none, 1 small, 2 large
	Handle radarcarIE;
	bool isShowBuildTag = false;
};

}
