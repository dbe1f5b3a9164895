#pragma once
#include "config/table.h"

namespace TessaryGame {

// The day of the survivors, their illnesses and their talk.

// One row per name of a computer-controlled rival of the Logistic mode's rank list.
struct AiName_Data
{
	int ID = 0;
	string AiNames; // rival's name

	void Fields(host::FieldList&);
};
using AiName_Manage = Manage<AiName_Data>;

// One row per situation in which a survivor speaks.
struct Talk_Data
{
	int ID = 0; // situation id
	int SurvivorStatus = 0;
	vector<int> TalkContent; // language entries of language group 105

	void Fields(host::FieldList&);
};
using Talk_Manage = Manage<Talk_Data>;

// One row per illness that a survivor can catch.
struct ChapterIll_Data
{
	int ID = 0; // illness id
	int IsHungry = 0; // 1 = the illness strikes a survivor whose hunger value is below AppConst.Hunger
	int IsSleep = 0;
	vector<int> EtiologyDes; // text: illness's description
	int HealingValue = 0; // amount of healing the sick survivor needs to recover

	void Fields(host::FieldList&);
};
using ChapterIll_Manage = Manage<ChapterIll_Data>;

// One row per negotiation option offered when survivors strike.
struct Strike_Data
{
	int ID = 0; // option id
	int AdviseType = 0; // slot of the option, counted from 1
	vector<int> AdviseName; // text: option's name
	vector<int> HeroSay;
	vector<int> SurvivorsSay; // text: survivors' answer
	double ReduceStrikesNum = 0;
	int MaxReduceStrikesNum = 0; // most survivors one use of the option brings back
	double Consume = 0; // cost of the option
	int NeedHeroLv = 0; // level the negotiating hero must have before the option can be used
	string StrikeIcon; // icon in the atlas "strikeicon"

	void Fields(host::FieldList&);
};
using Strike_Manage = Manage<Strike_Data>;

}
