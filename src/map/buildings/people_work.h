#pragma once
#include "map/buildings/map_tag.h"
#include "map/buildings/show_get.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

// What happens at one workplace, seen while the roof is off. It looks again once a second.
class PeopleWork : public MapTag
{
public:
	Ref<Object> working, notEnough, showGetTrans;
	Ref<Image> proImg, productItem, typeImg, itemImg, rewardIcon;
	Ref<Text> rewardTxt;

	void OnInit(int buildID, int index, bool isShow);
	void IsShowType(bool show);
	void RefreshType();
	void SetWorked(bool isWorked); // somebody begins or stops: the bar stands only over whoever works
	void ShowReward(int itemID, double itemNum);

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowOnly(BuildShowType_Enum type);

	int buildID = 0, workIndex = 0;
	BuildShowType_Enum showType = BuildShowType_Enum::BT_No;
	bool isShow = false, isWorked = false;
	float sinceLook = 0;
};

}
