#pragma once
// How others open the panels of the shop, of boxes and of gift packs.
#include "engine/panels/ui_base.h"

namespace TessaryGame {

class AccumulatePanel;
class ActivtyBuffGift;
class AstralAccumulatePanel;
class DirectGiftPackPanel;
class EncounterGiftPackPanel;
class MultipleChoicePanel;
struct ActivityGiftPackPanel;
struct ShopAdMedalPanel;
struct ShopCityMedalPanel;
struct ShopDiamondMedalPanel;
class ShopPanel;
class ShopPopHopelPanel;
struct ShopQuestionDetailsPanel;
class ShopSupplyCratelBoxPanel;
class ShopPopSummaryPanel;

struct ActivtyBuffGiftViewData : UIDataBase
{
	int activeId;

	explicit ActivtyBuffGiftViewData(int activeId) : activeId(activeId) {}
};
struct DirectGiftPackPanelData : UIDataBase
{
	int openId; // the pack to begin with, -1: the most important one

	explicit DirectGiftPackPanelData(int openId = -1) : openId(openId) {}
};
enum class ShopOpenType // where the shop is opened
{
	Box,
	Diary,
	Medal,
	Supply,
	Diamond,
	Resource // where it was left
};
struct ShopPanelData : UIDataBase
{
	ShopOpenType shopOpenType;

	explicit ShopPanelData(ShopOpenType type = ShopOpenType::Box) : shopOpenType(type) {}
	explicit ShopPanelData(bool isDiamond) : ShopPanelData(isDiamond ? ShopOpenType::Diamond : ShopOpenType::Box) {}
};
struct ShopPopBoxData : UIDataBase
{
	int id;

	explicit ShopPopBoxData(int id) : id(id) {}
};
struct ShopSupplyCratelBoxData : UIDataBase
{
	int id;

	explicit ShopSupplyCratelBoxData(int id) : id(id) {}
};
struct ShopPopMedalData : UIDataBase
{
	int medalId;

	explicit ShopPopMedalData(int medalId) : medalId(medalId) {}
};

}
