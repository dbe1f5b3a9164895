#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"
#include "rules/fight/fight_scene_data.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// One prize on the victory panel.
class FightItem : public Component
{
public:
	void Init(int itemID, double count);
	void Fields(FieldList&) override;

private:
	Ref<Image> itemIcon;
	Ref<Text> itemCount;
};

struct FightWinData : UIDataBase
{
	int checkPointID;
	FightSceneType fightSceneType;
	vector<RewardInfo> prizes;

	FightWinData(int checkPointID, FightSceneType type, vector<RewardInfo> prizes)
	    : checkPointID(checkPointID),
	      fightSceneType(type),
	      prizes(std::move(prizes))
	{
	}
};

// The prizes of a won fight, which the player has already, and the way on.
class FightWin : public UIBase
{
public:
	static bool& AutoNextLevel(); // the next stage begins by itself, until the game ends

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override { StopRoutines(); }
	void Fields(FieldList&) override;

private:
	void ShowPrizes(const vector<RewardInfo>& prizes);
	void Refresh() override;
	Routine CountDown();
	void Next();
	Ref<Button> backbtn, backbtn2, nextbtn, autobtn, choose, noChoose;
	Ref<Object> choosetxt, fighttype1, fighttype2;
	Ref<Clips> winAni;
	vector<Ref<FightItem>> itemList;
	Ref<Text> title, secondsNextTxt, noChoosetxt;
	int checkPointID = 0;
	FightSceneType fightSceneType = FightSceneType::checkpoint;
	Handle countdown;
};

class FightLose : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> backbtn, backbtn2, tryagainbtn;
	Ref<Object> fighttype1, fighttype2;
	Ref<Text> advice;
	Ref<Clips> loseAni;
};

// Opens while time stands still.
class FightPause : public UIBase
{
public:
	void OnInit() override;
	void Fields(FieldList&) override;

private:
	Ref<Button> backbtn, closebtn, closebgbtn, againbtn;
};

}
