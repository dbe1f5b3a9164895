#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class GiftPack;

// The strip of cards follows the finger.
class ScrollClick : public Component
{
public:
	Action dragEnd;
	bool isDrag = false;

	void Dragged(const Touch& touch) override;
	void DragEnded(const Touch&) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> contentRect;
};

// A carousel of the gift packs that can be had now, one card to a screen.
class DirectGiftPackPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float) override;
	void Resized() override;
	void Fields(FieldList&) override;

private:
	void InitContent();
	void Spread();
	int GetMaxOrderID() const; // the most important pack
	void SetPos(int index, bool isMove);
	void Settle();
	void Close();

	Ref<ScrollClick> scrollClick;
	Ref<Object> contentRect, tabsTrans; // their first children are the templates
	Ref<Button> leftBtn, rightBtn;
	vector<Ref<GiftPack>> giftPackList;
	int curPosIndex = 0; // the card in view
	float gridWeight = 0, targetPosX = 0; // width of a card, and where the strip glides
};

// The same in activities.
struct ActivityGiftPackPanel : DirectGiftPackPanel
{
	void Fields(FieldList&) override;
};

}
