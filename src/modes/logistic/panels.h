#pragma once
// The panels of the delivery mode that only the mode itself opens, and what several of them show alike.
#include "game/panels/logistic.h"
#include "game/panels/shop.h"
#include "host/basics/datetime.h"
#include "host/basics/ordered_map.h"
#include "host/ui/picture.h"
#include "shop/gifts/mode_gifts.h"

namespace host {
struct Image;
class Text;
}

namespace TessaryGame {

struct GameConsole_Data;
class ActiveHeroCardPanel;
class ActivityEndPanel;
class FlyHigherView;
class LogisticHomeTipView;
class LogisticPiggyBankView;
class LogisticRankView;
class LogisticShopPanel;
class LogisticSkillView;
class LogisticSlotViewHelp;
class LogisticsBaseTaskPanel;
class PackContestRewardsView;
class PackContestStartView;
class PackContestView;
class RewardPanel;

struct LogisticRankViewData : UIDataBase
{
	bool showRank; // else the way of points

	explicit LogisticRankViewData(bool showRank) : showRank(showRank) {}
};
struct LogisticShopPanelDdata : UIDataBase
{
	ShopOpenType shopOpenType;

	explicit LogisticShopPanelDdata(ShopOpenType type) : shopOpenType(type) {}
};
struct LogisticSkillViewData : UIDataBase
{
	int pos; // 1: a hand points at the skills

	explicit LogisticSkillViewData(int pos) : pos(pos) {}
};

Picture PlacePicture(int place); // a medal, or the place's number
void ShowPlaceOn(Image& back, Image& medal, Text& number, int place); // 0: "--"

Picture RivalPicture(int avatar);

// A picture of this activity: "skillIcon_" gives "skillIcon_1002".
Picture ActivityPicture(const char* name, int activity);

void ShowWon(const OrderedMap<int, double>& rewards); // the player has them already

string WonAmount(const GameConsole_Data& prize); // "x10", or minutes of production
void ShowTasksToClaim(Object& badge, Text& count); // hidden when there are none

void OpenMachine(); // the drum or the wheel of this activity
void LeaveBuilding(int building, bool keepsCamera); // when its panel closes
void AskForCoins(); // there are too few for a spin: leads to the shop

}
