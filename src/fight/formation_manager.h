#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryGame {

class Hero;
class StageFight;

// Before the battle: heroes are put on the five places, taken off by a tap and dragged from one place to another. The
// player's formation and the models always agree.
class FormationManager : public Component
{
public:
	Event<int> heroChanged; // he came, left or changed places

	void ClickHero(Object& model); // a finger goes down on him
	void LetGo(); // whom a finger still holds stands at his place again
	void UpFormationHero(int heroID);
	void DownFormationHero(int heroID);
	void DownFormationAllHero();

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	StageFight* Fight() const; // none once the battle has begun
	void Drag(Hero& hero, vec2 finger) const;
	void UpHero(Hero& hero, vec2 finger);
	int PlaceFor(const Hero& hero, vec2 finger) const; // -1: he goes back to his own
	void TakePlaces() const;
	int moveHero = 0; // held by the finger
	vec2 moseDownPoint{0};
	bool isMove = false;
};

}
