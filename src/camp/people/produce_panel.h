#pragma once
#include "camp/buildings/building_cells.h"
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A building on the production map: what it makes, how much of that others use, and what it gets itself.
class ProduceItem : public Component
{
public:
	void Show(int buildId, const string& gets);
	void Fields(FieldList&) override;

private:
	Ref<Button> nameBtn; // where no product explains itself
	Ref<Object> openProduce, closeProduce; // finished or not
	Ref<BuildIconNum> product;
	Ref<Text> itemName, consumeText, getsText;
	Ref<Image> buildIcon; // of what makes nothing
};

// A piece of the way of a delivery, with marks that move along it.
class ProduceLine : public Component
{
public:
	void Show(vec2 from, vec2 to, bool isOpen);
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	float length = 0, way = 0;
	Ref<Object> openLine, closeLine;
	vector<Ref<Object>> moveObj;
};

// The production map of the chapter.
class ProducePanel : public Component
{
public:
	void Refresh();
	void Fields(FieldList&) override;

private:
	Ref<Object> produceItems, produceLines;
};

}
