#pragma once
#include "host/objects/object.h"
#include "host/objects/tween.h"

namespace TessaryGame {

using namespace host;

struct BuildChapter_Data;
struct BuildSaveBase;
class BuildAnim;
class BuildTag;
class BuildTypeTag;
class PeopleWork;

// One building on the map with everything that the player sees of it: its models, scaffold, roof, lights and the tags
// above it. It follows its saved record.
class BuildBase : public Component
{
public:
	int buildID = 0;
	const BuildChapter_Data* buildChapterData = nullptr;
	BuildSaveBase* buildSaveBase() const; // none while nothing was built here

	void OnInit(int id);
	void StartBuild(); // construction was paid for
	void BuildEnd(); // the record says that it is finished
	void ShowUpGradeEff(); // a level-up has begun
	void UpGradeEnd();

	// What its levels change.
	void ShowLvModel();
	void ShowDesign();
	void ShowWorkModel();
	void AddPeopleWork();
	void buildLight(int type); // flashes what is new: 1 work, 2 decoration
	void RefreshPayShow();

	// Roofs hide the inside from afar. Buildings that the player has never opened keep theirs.
	void ShowOrHideRoof(bool isShow);
	bool GetRoofShow() const { return isShowRoof; }

	void CloseUpShow(); // the camera flies here; an empty place shows what would stand on it
	void CloseUpShowEnd();

	void OpenOrCloseRad();
	void Flare(); // the lamp has become brighter
	void SetLightShowOrHide(bool isDay);
	void ShowLight(bool isShow);

	// For its workers, by the index of their place.
	void PlayWorkAnim(int workPos, bool play);
	void PlayFarmLandAnim(int workPos, int playIndex, bool isChange);
	void SetCanPanShow(int index, bool isShow); // a tray on a seat of the canteen
	void UpdateWorkTag(int index);
	void RefreshBuildTypeTag();
	void ShowReward(int index, int itemId, double itemNum);

	void ShowOrHideTag(bool isShow); // its level, while a finger is held on the map
	string GetBuildName() const;

	const vector<Ref<Object>>& DeskGroups() const { return deskObjList; } // one for each stage of its workplaces
	Object* Model() const { return model.Get(); }

	void Destroyed() override;
	void Fields(FieldList&) override;

private:
	void FindParts();
	void ShowScaffold();
	void EndEffect();
	void Furnish(); // what only a finished building has
	void AddLights();
	void AddTags();
	void SetRoof(bool isShow);
	void PlaySmoke();
	void PlaySmokeEff(vec3 position);
	void ShowPreview(bool isShow);
	Routine Pulse();
	void Tint(Object& tree, float strength, optional<vec4> colour = {});
	// Shows the first `count` of them; `before` is how many were shown, below 0 at the first time: then without a puff.
	void ShowFirst(span<const Ref<Object>> parts, int count, int& before);
	void OpenLand();
	void PlaceRadar(int look);
	Object* AddEffect(string_view name, Object& parent);
	PeopleWork* WorkTag(int index) const;

	Ref<Object> model; // the asset itself
	Ref<Object> buildTran; // whose children are the levels, desks and decorations
	vector<Ref<Object>> roofObjList, lvObjList, designObjList, deskObjList, canpanObjList;
	vec3 centerPos{0};
	Ref<BuildAnim> myAnim;
	Ref<Object> buildIngTran; // the scaffold, or the effect of a level-up
	Ref<Object> lightObj, radMinTran, radBigTran;
	Ref<BuildTypeTag> buildTypeTag;
	Ref<BuildTag> buildTag, foodTag;
	vector<Ref<PeopleWork>> peopleWorkList;
	bool isShowRoof = false;
	int showBuildLv = -1, oldDesignNum = -1, oldWorkNum = -1;
	Handle buildCreateCoro;
};

}
