#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct GameConsole_Data;

// One cell of the ring, with its prize. A light that passes leaves a glow that fades at the light's own pace.
class GameShowItem : public Component
{
public:
	void InitUI(const GameConsole_Data& row);
	void Light(float interval); // seconds for each picture of the fading
	void Select(bool isSelected); // a light has stopped here

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowLight();
	Ref<Image> icon, lightIcon;
	Ref<Text> numTxt;
	Ref<Object> selectIcon, selectEffect;
	int lightIndex = 4; // dark
	float lightTime = 0, intervalTime = 0;
};

// Lights that chase each other round the prizes of the Wishing Wheel, and stop where they have to.
class LightRing : public Component
{
public:
	void Init(); // the prizes of the table
	void Play(const vector<int>& cells); // a light for each, by the rows of the table
	bool IsPlaying() const { return running > 0; }

	static int Steps(int from, int target, int light, int cells); // of that light's way

	void Hidden() override { running = 0; }
	void Fields(FieldList&) override;

private:
	Routine Run(int from, int steps);
	vector<Ref<GameShowItem>> gameShowItemList;
	int running = 0;
};

}
