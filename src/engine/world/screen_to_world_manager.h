#pragma once
#include "engine/singleton.h"
#include <map>

namespace TessaryEngine {

enum class FollowParent_Enum // kinds of UI that follow the world; lower ones are drawn over higher ones
{
	F_No,
	F_HpPar, // health bars
	F_Skill,
	F_PeopleProPar, // progress of workers
	F_BuildTag,
	F_BuildTypeTag,
	F_WorkerExp,
	F_wasteTag
};

// Keeps one layer for each kind of UI that follows the world. The layers grow and shrink with the zoom.
class ScreenToWorldManager : public Singleton<ScreenToWorldManager>
{
public:
	Ref<Object> FollowParentRectTrans; // the layer of kind F_No

	void AddChild(Object& childTrans, FollowParent_Enum parentEnum);
	Object* GetParentByEnum(FollowParent_Enum parentEnum); // made when it is first asked for
	vec2 GetUILocalPostion(vec3 wolrdPos); // where FollowParentRectTrans shows a point of the world
	void SetScale();
	void HideAll();
	void ClearAll();

	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	std::map<FollowParent_Enum, Ref<Object>> parentDic;
};

}
