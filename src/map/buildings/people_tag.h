#pragma once
#include "map/buildings/map_tag.h"

namespace TessaryGame {

// The needs of a survivor who sleeps or eats, seen while the roof of that building is off.
class PeopleTag : public MapTag
{
public:
	Ref<Object> canteewTrans, liveTrans, healthTrans;
	Ref<Image> hungryPro_c, sleepPro_c, sleepPro_l, healthPro_l;

	void OnInit(int workID);
	void HideAll();
	void SetSleep(bool sleep);
	void SetEating(bool eat);
	void ShowHealthUp(bool isShow); // fills up in about a second

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	enum Showing
	{
		Nothing,
		Sleeping,
		Eating
	};
	void ShowNeeds(Showing what);

	int workerID = 0;
	Showing showNum = Nothing;
};

}
