#pragma once
#include "engine/base.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class LogisticPackage;
struct PackContestData;

// A packer at work. How fast the belt runs tells his place.
class ConveyorBelt : public Component
{
public:
	void Init(int packer); // of the contest's list
	void UpdateData();

	void Frame(float dt) override;
	void Hidden() override;
	void Fields(FieldList&) override;

private:
	void UpdateUI(const PackContestData& data);
	void CheckPacking(LogisticPackage& parcel);
	int pos = 0;
	float packingTime = 1, ShippingTime = 3, time = 0; // seconds
	Ref<LogisticPackage> packed; // at the press
	Handle packing;
	Ref<Image> beltImg, boxImg, avatarBg, avatarIcon, rankImg;
	Ref<Text> nameTxt, scoreTxt;
	Ref<Object> BeltObj, startPos, packPos, endPos, roleAnisTrans, packAni, endAni;
	Ref<Clips> roleAni;
};

}
