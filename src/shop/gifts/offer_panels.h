#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"
#include <deque>

namespace TessaryGame {

// Three packs side by side. Who takes one ends the offer; who takes all gets all.
class MultipleChoicePanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	void BuyMultipleChoice(const vector<int>& choices);
	vector<Ref<Object>> mcGiftPackList;
	Ref<Button> buyAllBtn;
	Ref<Text> timeTxt, offTxt;
};

// A step of the chain.
class AstralGiftPack : public Component
{
public:
	int ID = 0;
	Ref<Button> buyBtn;

	void Init(int id);
	void RefreshButton(bool isFirst); // only the first one can be taken
	void RemoveLockAni();
	void Fields(FieldList&) override;

private:
	Ref<Object> content, lockObj;
	Ref<Text> priceText;
};

// A chain of gifts. The first one is taken, then the others move up.
class AstralAccumulatePanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	AstralGiftPack& AddCard(int place); // shows the gift that many steps away
	void Take();
	Routine UpdateGiftAni();
	void SetPos();
	void ShowArrows(bool shown);

	vector<Ref<Object>> positionsList, arrowObjList;
	Ref<Object> giftPackContent, astralGiftPackPrefab;
	Ref<Text> timeTxt, discountTxt;
	std::deque<Ref<AstralGiftPack>> astralGiftPackQueue;
};

}
