#pragma once
#include "camp/people/worker_rows.h"
#include "engine/panels/ui_base.h"
#include "game/ui/widgets.h"

namespace TessaryGame {

// One need of the camp: how well it is met, in a word, and for how many it is not.
class WorkerAttrRow : public Component
{
public:
	void ShowHaze(double haze);
	void ShowNeed(double value, double low, double full, int affected);
	void ShowShare(double share);
	void Fields(FieldList&) override;

private:
	void ShowWord(bool isBad, string_view badWord);
	Ref<Image> slider;
	Ref<Text> word, lowNumText;
};

// The page that tells how people are.
class WorkerAttrPanel : public Component
{
public:
	void UpdatePanel();
	void ClickSurivorBtn(bool isCheck); // isCheck: only while the air is dangerous
	void Created() override;
	void Frame(float) override { ShowNeeds(); }
	void Fields(FieldList&) override;

private:
	void ShowNeeds();
	Ref<Text> titleText, desText;
	Ref<WorkerAttrRow> healthObj, hungerObj, sleepObj, satisfactionNode;
	Ref<Button> survivorBtn;
};

// The page that gives work to people, building by building.
class WorkerSetPanel : public Component
{
public:
	void UpdatePanel();
	void PutFirst(int building); // the one that wants hands, above the others; 0: none
	Object* ShowAddButton() const; // of a workshop that stands empty; none when there is no such
	void Created() override;
	void Fields(FieldList&) override;

private:
	int first = 0;
	Ref<Scroll> rows;
	Ref<Object> noWork; // in place of rows
};

// The page that keeps people at work overnight.
class EmergencyPanel : public Component
{
public:
	void UpdatePanel();
	void Fields(FieldList&) override;

private:
	Ref<Scroll> rows;
};

struct WorkerManagerPanelData : UIDataBase
{
	int wantsHands; // a building

	explicit WorkerManagerPanelData(int building) : wantsHands(building) {}
};

// All about the people of the camp, on three pages.
class WorkerManagerPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

	WorkerAttrPanel& AttrPanel() const { return *attrPanel; }
	WorkerSetPanel& SetPanel() const { return *setPanel; }

private:
	enum Page
	{
		Attributes,
		Work,
		Emergency
	};
	void ShowPage(int page);

	int page = Work;
	Ref<TabRow> tabRow;
	Ref<Object> attrTab, m_buyAiObj, m_nobuyAIBtn;
	Ref<Button> m_buyAIBtn;
	Ref<RedDot> workerRed, workerTip2;
	Ref<WorkerAttrPanel> attrPanel;
	Ref<WorkerSetPanel> setPanel;
	Ref<EmergencyPanel> emergencyPanel;
};

}
