#pragma once
// How others open the panels of the shop, of boxes and of gift packs.
#include "engine/ui_base.h"
#include <map>

namespace TessaryGame {

class ActivityGiftPackPanel;
class ActivtyBuffGift;
class AstralAccumulatePanel;
class DirectGiftPackPanel;
class MultipleChoicePanel;
class ShopAdMedalPanel;
class ShopCityMedalPanel;
class ShopDiamondMedalPanel;
class ShopPanel;
class ShopPopHopelPanel;

struct ActivtyBuffGiftViewData : UIDataBase
{
	int activeId;

	explicit ActivtyBuffGiftViewData(int activeId) : activeId(activeId) {}
};
struct DirectGiftPackPanelData : UIDataBase
{
	int openId = -1;
	bool isOpen;

	explicit DirectGiftPackPanelData(bool isOpen) : isOpen(isOpen) {}
};
struct MultipleChoicePanelData : UIDataBase
{
	int isOpen;

	explicit MultipleChoicePanelData(int open) : isOpen(open) {}
};
struct ShopPanelData : UIDataBase
{
	bool isDiamond;

	explicit ShopPanelData(bool isDiamond) : isDiamond(isDiamond) {}
};
struct ShopPopMedalData : UIDataBase
{
	int medalId;

	explicit ShopPopMedalData(int medalId) : medalId(medalId) {}
};
struct ShopPopSummaryData : UIDataBase
{
	int boxType;
	std::map<int, int> items, heroes;
	vector<int> newHeroes;

	ShopPopSummaryData(int boxType, std::map<int, int> items, std::map<int, int> heroes, vector<int> newHeroes)
	    : boxType(boxType),
	      items(std::move(items)),
	      heroes(std::move(heroes)),
	      newHeroes(std::move(newHeroes))
	{
	}
};

}
