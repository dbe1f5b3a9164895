#pragma once
#include "map/buildings/map_tag.h"
#include "map/buildings/show_get.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

// What happens at one workplace, seen while the roof is off.
class PeopleWork : public MapTag
{
public:
	Ref<Object> working, notEnough, showGetTrans;
	Ref<Image> proImg, productItem, typeImg, itemImg, rewardIcon;
	Ref<Text> rewardTxt;

	void OnInit(int buildID, int index, bool isShow);
	void IsShowType(bool show);
	void RefreshType();
	void ShowWorkFree();
	void SetWorked(bool isWorked); // somebody begins or stops: the bar stands only over whoever works
	void ShowItemNotEnough(int itemID);
	void ShowReward(int itemID, double itemNum);

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowOnly(BuildShowType_Enum type);

	int buildID = 0, workIndex = 0;
	BuildShowType_Enum showType = BuildShowType_Enum::BT_No;
	bool isShow = false, isWorked = false;
};

}
