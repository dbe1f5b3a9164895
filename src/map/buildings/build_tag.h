#pragma once
#include "game/ui/arrivals.h"
#include "map/buildings/map_tag.h"

namespace TessaryGame {

// Kind and level of a building, which show while a finger is held on the map. The canteen has a second one that counts
// its meals.
class BuildTag : public MapTag
{
public:
	Ref<Object> foodObj, plate;
	Ref<Image> iconImg, foodImg;
	Ref<Text> lvText, foodText;

	void OnInit(int buildID, bool isFood);
	void ShowOrHideTag(bool isShow);
	void SetFoodShow(bool isShow);

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowFoodNum(float dt);
	void SetText(const string& text);
	string LevelText() const;

	Arrivals::Counter food;
	int buildID = 0, foodID = 0;
	bool isFood = false;
};

}
