#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/home.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Music, sounds and the language. Everything takes effect at once.
class SettingPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowLanguages(bool show);
	static void Choose(int language);

	Ref<Switch> btnSwitchMusic, btnSwitchSound;
	Ref<Text> curLanguageTxt, versionTxt;
	Ref<Button> changeLanguageBtn;
	Ref<Object> scrollView, scrollViewBg; // one button for each language, which ends in its number: "language_4"
	bool scrollViewIsShow = false;
};

}
