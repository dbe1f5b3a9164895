#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace host {
struct Camera;
}

namespace TessaryGame {

struct Chapter_Data;
class LocalNavigate;

// One place on the map: where the camp is, has been or can go, or land that nobody knows yet.
class ChapterMapCell : public Component
{
public:
	void OnInit(int id);
	void UpdateUI();
	void Leave(); // the camp is on its way
	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> iconNode, tipsNode; // children: known land, land beyond the story; the second also the camp's own place
	Ref<Text> chapterName;
	Ref<Button> touchBtn;
	const Chapter_Data* chapterData = nullptr; // none while it is locked
	int id = 0;
};

// The roads between the places: each child is one, its children are its points.
class ChapterRadaarCatPosition : public Component
{
public:
	vector<vec3> GetPaht(int start, int end) const; // always one road, from one of the two chapters
	void Created() override;
	void Fields(FieldList&) override;

private:
	vector<vector<vec3>> pathList;
};

// The map of all chapters. The Lampwagon drives over it to the chapter that was chosen, which then begins. Every
// chapter ends here.
class ChapterMapPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	static void Create3R2(Camera& camera, Image& rawImage);
	void joinCallback();
	void CellCallBack(int id);
	void RadarCarCallback();

	Ref<Object> mapNode, mapRed;
	Ref<Button> joinhBtn;
	Ref<ChapterRadaarCatPosition> radaarCat;
	Ref<LocalNavigate> radarcar;
	Ref<Image> texture; // what the Lampwagon's own camera sees
	vector<ChapterMapCell*> mapCells;
	Subscription choosing;
	int chapterId = 0; // where it drives
};

}
