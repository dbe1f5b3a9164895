/*
 * Forward declarations name the panels, and plain ids and flags wrapped in UIDataBase objects
 * carry what a panel is opened with, so a caller depends on no panel header.
 */
#pragma once
// How others open the panels of the delivery mode.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class ActiveHeroCardInfo;
class GamingConsoleView;
class LogisticBuffView;
class LogisticMainUI;
class LogisticSlotView;
class StoreHousePanel;

struct ActiveHeroCardInfoData : UIDataBase
{
	int heroID, activeID;
	bool isShowPage;

	ActiveHeroCardInfoData(int heroID, int activeID, bool isShowPage)
	    : heroID(heroID),
	      activeID(activeID),
	      isShowPage(isShowPage)
	{
	}
};
// Holds just the kind of buff, so whoever handles it must look up the rest.
struct LogisticBuffViewData : UIDataBase
{
	int buffType;

	explicit LogisticBuffViewData(int buffType) : buffType(buffType) {}
};
struct StoreHousePanelData : UIDataBase
{
	int pos;
	bool isOpenYunshukouFinger;

	StoreHousePanelData(int pos, bool isOpenYunshukouFinger) : pos(pos), isOpenYunshukouFinger(isOpenYunshukouFinger) {}
};

}
