#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct BonfireTipsData : UIDataBase
{
	string showContent;
	Ref<Object> targetG;
	bool isMid; // centred text

	BonfireTipsData(string showContent, Object& targetG, bool isMid)
	    : showContent(std::move(showContent)),
	      targetG(targetG),
	      isMid(isMid)
	{
	}
};

// A bubble that explains what the player has touched. It closes at the next touch, which still reaches what lies
// below.
class BonfireTips : public UIBase
{
public:
	static void Show(const string& content, Object& target, bool isMid);
	static void ShowItem(int item, Object& target); // what it is called and good for

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Resized() override;
	void Fields(FieldList&) override;

private:
	Ref<Text> tipText;
	Ref<Object> tipObj, tipsDown;
};

}
