#pragma once
#include "host/ui/ui.h"

namespace TessaryGame {

using namespace host;

// What a panel shows under this name: "BuildUpPanel/btnAdd", or the second one of several: "BonfirePanel/btnSwitch:2".
// None while the panel is closed.
Object* FindControl(string_view path);
void PressControl(Object& control); // as a finger would

// The hand that shows what to press, the ring around it, the words beside it, and a button over it that takes the
// press: nothing else on the screen answers. It comes when what it shows has come to rest, and stays in its middle.
class GuideFinger : public Component
{
public:
	struct Spot
	{
		vec3 at; // in the world of the UI
		const Object* control = nullptr; // none: a place on the map
	};
	using Place = function<optional<Spot>()>; // none: it isn't there

	Action onPress;

	static Place On(function<Object*()> control);
	static Place On(string control);
	static Place OnMap(function<optional<vec3>()> place);

	void PointAt(Place place); // the words come with the hand
	void ShowRings(const vector<string>& controls); // to be looked at, without the hand
	void Hide() { PointAt({}); }
	bool IsShown() const { return clickBtn->object.IsShown(); }
	float Missing() const { return missing; } // seconds since there was anything to show

	void Say(const string& tip); // empty: nothing. Without a hand the words stand above the middle of the screen.

	void Created() override;
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	void Show(bool show);
	void FollowRings();
	void PlaceTip(vec3 target, const Spot& spot);

	Ref<Object> quanTran, quanTrans2, fingerTran, tipsNode;
	Ref<Button> clickBtn;
	Ref<Text> tipsTxt;
	Place place;
	vector<Place> rings;
	vec3 tipsNodeInitPos{0}, last{0};
	float missing = 0, still = 0; // seconds
};

}
