#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct DirectGiftPack_Data;

// One offer of the carousel: a card as wide as the screen. Its row names the parts of the layout that show.
class GiftPack : public Component
{
public:
	int ID = 0;
	Action onClose; // closed by the player, or bought

	void Init(int id);
	void CloseCard(); // and its light flies to the button that opens it again
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void SetUI(const DirectGiftPack_Data& row);
	void ShowHeroBuilding(const DirectGiftPack_Data& row);
	void ShowRewards(const DirectGiftPack_Data& row);
	void RefreshTxt(const DirectGiftPack_Data& row);
	void BuySuccess();

	Ref<Image> topBg, role;
	Ref<Object> Title, TimeTrans, RewardBgs, ItemAddImg, reducedTrans;
	Ref<Object> rewardsTop, rewardsBottom;
	Ref<Text> reducedTxt, restrictTxt;
	Ref<Text> timeTxt; // of the clock that shows
	Ref<Image> itemIconImg;
	Ref<Object> addStationLevels;
	Ref<Button> buyBtn, closeBtn, maskBtn;
	Ref<Object> effectStart;
};

}
