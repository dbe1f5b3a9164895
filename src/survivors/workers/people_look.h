#pragma once
#include "host/objects/clips.h"
#include "map/buildings/people_tag.h"
#include "survivors/finally.h"

namespace TessaryGame {

struct WorkerSaveBase;

// What one sees of a survivor: his clips with the tool for each, a sign over his head when something ails him, his
// needs while he sleeps or eats, and what he says.
class PeopleLook : public Component
{
public:
	enum Sign // children of ExpPra
	{
		Poisoning,
		Hungry,
		Sleep,
		Ill,
		Die,
		Nothing
	};
	enum Effect
	{
		Sowing,
		Watering
	};

	void Join(int workerId); // he lives here now: his needs show
	void SetAnimation(string_view clip);
	void Cheer(); // at once, whatever he was at
	void CheerFor(float seconds); // and goes on
	void ShowSign(Sign sign);
	void UpdateExpShow(const WorkerSaveBase& worker);
	void ShowDeath(Action end);
	void ShowNoBed(); // until he joins
	void ShowEffect(Effect effect, bool isShow);

	Finally ShowSleep(vec3 place); // his needs, over that place
	Finally ShowMeal();
	void ShowNewbieHealth(bool isShow);
	void OpenTalk(int talkId); // a line of that row of Talk, drawn by chance

	void Created() override;
	void Destroyed() override;
	void Fields(FieldList&) override;

private:
	PeopleTag* TagAt(vec3 place);

	Ref<Clips> animation;
	Ref<Object> weaponP, expParent, talkTrans;
	Ref<Object> effects[2];
	Ref<PeopleTag> peopleTag;
	Sign showExpType = Nothing;
	bool isLying = false, isEating = false;
	string playing; // the clip
};

}
