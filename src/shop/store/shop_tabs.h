#pragma once
#include "engine/base.h"

namespace TessaryGame {

bool HasSupplyBoxes(); // they are sold by now
bool HasDiaryBoxes();

// One shelf of the shop: a title and a cell for each thing that is sold. Each opening of a shop fills it anew. The
// shops of activities have some of these shelves too.
class ShopTabViewBase : public Component
{
public:
	void OnInit();
	void Fields(FieldList&) override;

protected:
	virtual bool SetIsShowView() const { return true; } // there is something to sell
	virtual int Count() const = 0;
	virtual void AddCellNode(Object& cell, int index) = 0;

private:
	Ref<Object> layGb; // its first child is the template
};

struct ShopSupplyBoxTab : ShopTabViewBase
{
	bool SetIsShowView() const override { return HasSupplyBoxes(); }
	int Count() const override { return 3; } // the first rows of the table
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};
struct ShopDiaryBoxTab : ShopTabViewBase // of the diary that runs
{
	bool SetIsShowView() const override { return HasDiaryBoxes(); }
	int Count() const override;
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};
struct ShopMedalTab : ShopTabViewBase
{
	int Count() const override;
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};
struct ShopSupplyCrateTab : ShopTabViewBase
{
	int Count() const override;
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};
struct ShopLimitedGiftTab : ShopTabViewBase
{
	bool SetIsShowView() const override;
	int Count() const override;
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};
struct ShopDiamondGirdTab : ShopTabViewBase
{
	int Count() const override;
	void AddCellNode(Object& cell, int index) override;
	void Fields(FieldList&) override;
};

}
