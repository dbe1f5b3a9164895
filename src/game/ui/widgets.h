#pragma once
// What nearly every panel shows in the same way.
#include "engine/base.h"
#include "host/basics/datetime.h"
#include "host/ui/ui.h"
#include "rules/reward_info.h"

namespace TessaryGame {

vec3 MiddleOf(const Object& element); // in the world of the UI: where a finger means it

Picture ItemIcon(int itemID); // in the size of lists
Picture BigItemIcon(int itemID);
Picture BigRewardIcon(int rewardID); // of an item or a box
Picture PeriodIcon(int period); // of the day: sleep, work or meal
void ShowItemIcon(Image& image, int itemID); // for what is refreshed all the time: it loads only another picture

// "12/40": what the player has is green when it is enough and red when it is not.
string HaveAndNeed(double have, double need);
string AgainstPrice(double have, double price); // for dark places: only what is too little has a colour
string Coloured(string_view text, bool good);

// An item or box with its amount on a cell with the parts "icon" and "numTxt". What stands for minutes of production
// says so.
void ShowReward(Object& cell, const RewardInfo& reward);
void ShowBigReward(Object& cell, const RewardInfo& reward); // the same with the large icon

// Gives a list as many rows as there are things to show. The list's first child is the template: it stays hidden, and
// rows that were there before are used again.
void FillRows(Object& list, int count, const function<void(Object& row, int index)>& fill);

// The time that is left until a moment, told anew each second.
class Countdown : public Component
{
public:
	Action onEnd; // once, when the time is up

	void Until(DateTime end);
	void Shown() override;
	void Fields(FieldList&) override;

private:
	void Tell();
	DateTime end;
	bool colons = false; // 01:30 in place of 1m30s
};

// Whether a touch is on an element or on something below it.
bool IsOn(const Touch& touch, const Object& element);

// A mark that something waits to be looked at. It asks again twice a second.
class RedDot : public Component
{
public:
	void Show(function<bool()> waits);
	void Ask(); // at once, as when its tab was chosen
	void Fields(FieldList&) override;

private:
	function<bool()> waits;
	bool asking = false;
};

// A row of switches of which one is on, and the page that belongs to each.
class TabRow : public Component
{
public:
	function<void(int)> onChange;

	int Chosen() const { return chosen; }
	void Choose(int index);
	void Created() override;
	void Fields(FieldList&) override;

private:
	vector<Ref<Switch>> tabs;
	vector<Ref<Object>> pages; // may be fewer than tabs, or none
	int chosen = -1;
};

// A card that is no taller than its page needs. Its upper edge stays where it is.
class SnugCard : public Component
{
public:
	void Shown() override;
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	float Spare() const; // room below what the page shows
	Ref<Object> pages;
	float tallest = 0, top = 0;
	bool isFresh = true;
};

// A reward that is still locked, can be taken, or was taken.
enum class ClaimState
{
	Locked,
	Open,
	Taken
};
void ShowClaim(Button& button, ClaimState state); // with the words of that state on its label

}
