#pragma once
#include "host/objects/tween.h"
#include "shop/boxes/shop_boxes.h"

namespace TessaryGame {

// A supply box on sale. It has two looks: the box alone, or with three heroes looking out of it, who take turns.
class ShopSupplyBox : public ShopBoxCell
{
public:
	static bool& HasShowcase(); // which look new cells have

	void OnInit(int id); // alone
	void OnInit(const Box_Data& box); // with heroes
	void Shown() override { BringToLife(); }
	void Fields(FieldList&) override;

private:
	struct Place // of a portrait
	{
		const char* side;
		int quality;
		Ref<Image> role;
		vector<int*> shown; // heroes who are not to come next
		int* hero;
	};
	vector<Place> Places();
	void BringToLife(); // the heroes take turns, their cards hover
	Routine TakeTurns(Place place);

	static constexpr float changeRoleMinTime = 6, changeRoleMaxTime = 12, fadeTime = .6f;
	Ref<Object> CardsTrans, showcase, plain;
	Ref<Image> showcaseBox, leftCardBg, midCardBg, rightCardBg, leftRoleImg, midRoleImg, rightRoleImg, glow;
	int curLeftRoleId = 0, curMidRoleId = 0, curRightRoleId = 0;
};

}
