#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The developer panel: everything that saves an author an hour of play, and the log. It opens only when the game was
// started for authors, in every scene and over everything else. Each area announces commands of its own.
class DebugManager : public UIBase
{
public:
	// What was typed; none when it is no number.
	optional<double> ItemID() const { return NumberIn(*itemInput); }
	optional<double> Amount() const { return NumberIn(*itemNumInput); }
	void HidePanels(Object* instead); // for pictures; one button stays and brings them back
	void SwitchLog() { debugLogView->Show(!debugLogView->IsShown()); }
	void SwitchFps() { fps->Show(!fps->IsShown()); }

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override { BringBack(); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	static optional<double> NumberIn(const Entry& entry);
	void BringBack();
	Ref<Object> debugPanel, commands, debugLogView, fps, instead;
	Ref<Scroll> logScroll;
	Ref<Text> logText;
	Ref<Entry> itemInput, itemNumInput;
	Ref<Button> openDebugBtn;
	size_t shownLines = 0;
};

// F1 opens and closes the panel.
class AuthorsKey : public Component
{
public:
	void Frame(float dt) override;
	void Fields(FieldList&) override;
};

}
