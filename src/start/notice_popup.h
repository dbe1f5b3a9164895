#pragma once
#include "host/ui/ui.h"

namespace TessaryGame {

using namespace host;

// Two questions with a yes and a no each. Both must be answered; the answers themselves are not kept.
class GDRPopup : public Component
{
public:
	void Show(Action completed = {});
	void Hide() { object.Hide(); }
	void ClearUpToggles();

	void Created() override;
	void Shown() override { ClearUpToggles(); }
	void Fields(FieldList&) override;

private:
	void Confirm();
	Ref<Switch> ToggleA1_Toggle, ToggleA2_Toggle, ToggleB1_Toggle, ToggleB2_Toggle;
	Ref<Button> Yes_Btn;
	Action HandleCanvas;
};

// The privacy notice of the first start. Nobody enters the game before he has accepted it; who declines reads why, and
// can accept then.
class NoticePopup : public Component
{
public:
	enum EPopupType
	{
		Notice_1,
		Notice_2
	};
	void SwitchPopupType(EPopupType type);
	void showDRPopup();

	void Created() override;
	void Fields(FieldList&) override;

private:
	void yesCallFun();
	Ref<Object> bg1, bg2;
	Ref<Button> Yes_Btn, No_Btn, Yes_Btn2;
	Ref<GDRPopup> dRPopup;
};

}
