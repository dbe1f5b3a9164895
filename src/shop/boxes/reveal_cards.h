#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"
#include "rules/shop/box_rewards.h"

namespace TessaryGame {

class HeroFace;

// What rises out of a box: a picture in the middle that makes room for the rest. The layout holds both where they end.
class RevealedHalves : public Component
{
public:
	void ShowAni(Action done);
	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> leftObj, rightObj;
	float leftEnd = 0, rightEnd = 0;
};

// The card that shows one find: an item, a hero whom the player knows, or a fragment of the diary.
class ShopPopBoxItem : public Component
{
public:
	void OnInitItem(const OpenedBox::Item& item);
	void OnInitCard(int heroID, int count);
	void OnInitDiary(int item, int count);
	void OnShow(); // it rises
	void OnHide() { object.SetScale(vec3(0)); }
	void Fields(FieldList&) override;

private:
	void Choose(const Ref<RevealedHalves>& kind, const char* ground, const string& name);
	void ShowCards(int heroID, int count);
	Ref<RevealedHalves> itemCell, cardCell, diaryCell, chosen;
	Ref<Object> tipIconObj;
	Ref<Image> tipBg;
	Ref<Text> nameMs;
	Ref<Image> icon, minIcon; // of an item
	Ref<Text> countMs, numText; // how many there were, and how many the player has now
	double amount = 0;
	Ref<HeroFace> heroFace;
	Ref<Text> countMs2, levelTxt; // cards, and the way to the next star
	Ref<Image> heroUpIcon;
	Ref<Object> soonTxt; // heroes have not joined yet
	Ref<Image> fragmentIcon;
	Ref<Object> staringBg;
	Ref<Text> nameTxt, dayTxt, fragmentNum;
	Tween filling;
};

}
