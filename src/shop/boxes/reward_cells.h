#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroFace;
struct DiaryBoxInfo;

// One thing that a box or gift holds, with its number: an item, a hero, or what is promised of either.
class ShopItemCell : public Component
{
public:
	void OnInit(int item, double amount);
	void OnInitPromise(int item, double amount); // what stands for minutes of production says so
	void OnInitQuality(int quality, int count); // some heroes of that quality
	void OnInitQualityCard(int heroID, int count);
	void OnInitDiaryCell(int stars, int count); // some fragments with so many stars, below 1: any
	void ShowAni(); // comes in, and counts what it has
	void Fields(FieldList&) override;

private:
	void Show(const Picture& picture, const string& number);
	Ref<Image> icon, bg;
	Ref<Text> numText;
	Ref<HeroFace> hero;
	double amount = 0; // of an item
};

// A fragment of the diary. One that the player has already turns into what it can be changed for.
class ShopDiaryCell : public Component
{
public:
	void OnInitDiaryCell(const DiaryBoxInfo& fragment);
	void Fields(FieldList&) override;

private:
	Routine Change(int afterId, int afterNum);
	Ref<Image> icon;
	Ref<Text> numText;
	Ref<Object> starBg;
	Ref<Clips> fragmentsChangeAni;
};

void ShowFragmentStars(Object& row, int item); // as many of the row's stars as the fragment has
void FadeIn(Object& cell); // grows small out of the light

}
