#pragma once
// How a hero looks wherever one appears: in lists, on cards, in the archive, in fights and in boxes.
#include "engine/base.h"
#include "host/objects/tween.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct HeroData;

// What a hero does for his or her building: "x1.2", "+5" or "-30%". Some bonuses have no number.
string HeroBonusText(int functionType, double value);

// Large pictures are kept only while a panel shows them. What is still on screen stays as it is.
void ReleaseHeroPictures(const string& iconSet, const vector<int>& heroes);

// Panels of one hero turn to the next of their list, which is a ring. Who isn't in it stays.
int Neighbour(const vector<int>& heroes, int hero, int step);

// Fifteen stars in five places: the sixth takes the place of the first. A star that can be had blinks.
class HeroStars : public Component
{
public:
	void Show(int stars, bool nextIsReady = false);
	void Fields(FieldList&) override;

private:
	vector<Ref<Image>> places;
	Ref<Image> next;
	Tween blink;
};

// All that tells who a hero is and how strong. A layout has only the parts that it needs.
class HeroFace : public Component
{
public:
	void Show(int heroID); // as the player's hero looks, else as every hero does
	void Show(const HeroData& hero); // with the numbers of this level and star
	void Fields(FieldList&) override;

private:
	string heroIconSet = "type02heroicon"; // 01 is the head, 02 the figure on cards, 03 the large one
	Ref<Image> heroIcon, ground, quality, heroCampIcon, heroPositioningIcon, functionTypeIcon, skillIcon;
	Ref<Object> quality3, quality4; // the one of the hero's quality shows
	Ref<Text> heroName, functionTypeTxt;
	Ref<Text> functionTypeNumTxt, skillLv, attackTxt, defenseTxt, MaxHPTxt; // numbers
	Ref<HeroStars> starFrameList;
};

}
