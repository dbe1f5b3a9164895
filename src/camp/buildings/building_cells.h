#pragma once
#include "camp/people_status.h"
#include "engine/base.h"
#include "game/ui/ui_effects.h"
#include "host/ui/ui.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_status.h"

namespace TessaryGame {

// An icon with a number, a cost or a duration. A touch explains the item where the file allows it.
class BuildIconNum : public Component
{
public:
	void ShowItem(int itemId, const string& text);
	void ShowSign(string_view picture, const string& text); // a value that is no item
	void OnInitNum(int itemId, double count); // what the player has of it against what is needed
	void OnInitTime(double time, bool isToMid); // isToMid: in minutes and hours
	void SetIconSp(int itemId);
	void SetIconRoom(int workType, int OutputResources); // what a level of that kind gives
	void SetNumText(const string& text) { numText->Set(text); }

	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Image> icon;
	Ref<Text> numText;
	bool isTouch = false, isShort = false;
	int itemId = 0;
	string_view sign;
};

// A bar whose end runs ahead a moment before the rest follows.
class BuildLoad : public Component
{
public:
	void InitfillAmount(float endValue);
	void SetfillAmount(float endValue, float seconds);
	float fillAmount() const { return loadCount; }
	void Fields(FieldList&) override;

private:
	Ref<Image> LoadImg, LoadAct;
	float loadCount = 0;
};

// One workplace or bed: who has it, or what opens it.
class BuildSfaff : public Component
{
public:
	void showImage(int buildid, int workId, workerType_Enum state); // the place as the panel orders them
	void showImage(workerType_Enum state);
	void ShowBtnGlow(); // where somebody could be put
	bool IsLocked() const { return id == workerType_Enum::W_NoHero; }
	string Explain() const;

	Action onFree; // what a press on its plus does while it is free

	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Image> icon;
	Ref<Button> touchBtn;
	Ref<ImageGlow> imgGlow;
	Ref<Text> lockText;
	Ref<Object> lockGB, artbg;
	workerType_Enum id = workerType_Enum::W_Null;
	int unlock = 0; // hero level, or 999 for the building's artifact
};

// One line of what a construction costs.
class BuildCell : public Component
{
public:
	void Init(const BuildCost& cost);
	void Init(double seconds);
	void Fields(FieldList&) override;

private:
	Ref<Image> icon;
	Ref<Text> localText;
	Ref<Button> makerBtn;
};

// Keeps people at work outside their hours.
class BuildAllWorkCell : public Component
{
public:
	void InitItem(int buildId);
	void Created() override;
	void Fields(FieldList&) override;

private:
	void updateDes();
	void ShowAt(int period);
	Ref<Text> m_desText;
	Ref<Switch> m_openBtn;
	int m_buildId = 0;
};

}
