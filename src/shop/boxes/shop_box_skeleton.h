#pragma once
#include "engine/base.h"
#include "host/objects/clips.h"

namespace TessaryGame {

// The box of the reveal. It lands, cannot keep still, and lets one thing after another out in a burst of light. Its
// children are the boxes, called like their icons.
class ShopBoxSkeleton : public Component
{
public:
	Routine PlayEnter(string icon); // until it has landed
	Routine PlayOpen(bool isFirst, Action out); // until the light is gone; `out` when the thing can be seen
	void SetDiarySkin(int fragment); // the next light has the fragment's colour
	void SetStray(); // the next light brings something that nobody has asked for

	void Fields(FieldList&) override;

private:
	Ref<Clips> box, popSkeleton;
	string skin;
};

// Many boxes of one kind, opened in a row: it lands once, then lets something out for each of them.
class ShopBoxSkeletonList : public Component
{
public:
	enum Report
	{
		Landed,
		ThingIsOut,
		NextIsOver,
		FirstIsOver
	};
	void OnInit(string_view icon, int maxNum, function<void(int)> complete);
	void PlayIdle();
	void PlayAminitOpen(); // it lands
	void PlayAminit(); // and opens, until everything is out
	bool GetPlayEnd() const { return isEnd; } // it still plays

	void Fields(FieldList&) override;

private:
	void Open(const char* clip, Report atEnd);
	Ref<Clips> box;
	function<void(int)> callback;
	int playId = 0, playMax = 0; // things that are out, of how many
	bool isEnd = false;
};

}
