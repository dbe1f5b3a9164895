/*
 * Builds a button for each command that the areas announce, shows the log, and can clear the
 * screen for pictures. HidePanels makes the layers invisible and deaf to input and leaves one
 * button, which calls BringBack. Showing or hiding this panel calls BringBack too, so the layers
 * return however the panel is left.
 */
#include "home/authors/debug_manager.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/screen_to_world_manager.h"
#include "game/ui/widgets.h"
#include "home/authors/log_book.h"
#include "host/basics/parse.h"
#include "host/device/input.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(DebugManager, UIBase, debugPanel, commands, debugLogView, fps, logScroll, logText, itemInput,
    itemNumInput, openDebugBtn)
HOST_COMPONENT(AuthorsKey)

void DebugManager::OnInit()
{
	vector<const GameArea::Command*> all;
	for(const GameArea& area : Areas())
		for(const GameArea::Command& command : area.commands) all.push_back(&command);
	FillRows(*commands, int(all.size()), [&](Object& row, int index) {
		const GameArea::Command& command = *all[size_t(index)];
		row.name = command.name;
		row.Find<Text>()->Set(command.name);
		row.Get<Button>()->onPress = [this, run = command.run] {
			// The typed numbers are stored before the command runs, so that it can read them from
			// Typed.
			Typed() = {.id = ItemID(), .amount = Amount()};
			run();
		};
	});
	openDebugBtn->onPress = [this] { BringBack(); };
}

void DebugManager::OnShow(UIDataBase*)
{
	BringBack();
	// With the count at 0, the next Frame that finds lines in the log sets the text and scrolls to
	// its end.
	shownLines = 0;
}

optional<double> DebugManager::NumberIn(const Entry& entry)
{
	double number = 0;
	return ParseNumber(entry.Get(), number) ? optional(number) : std::nullopt;
}

// All that lies over the world. It goes on unseen.
static void ShowPanels(bool isShown)
{
	for(const UILevel level :
	    {UILevel::WorldToScreen, UILevel::Bottom, UILevel::View, UILevel::Dialog, UILevel::Front, UILevel::Guide})
	{
		Object& layer = *UIPanelManager::Instance()->GetPanelParen(level);
		Group& group = layer.Get<Group>() ? *layer.Get<Group>() : layer.Add<Group>();
		group.alpha = isShown;
		group.input = isShown;
	}
	if(ScreenToWorldManager* const marks = ScreenToWorldManager::Instance()) marks->object.Show(isShown);
}

// The object passed in becomes a child of this panel and is destroyed by BringBack; with null the
// layers are just hidden.
void DebugManager::HidePanels(Object* other)
{
	ShowPanels(false);
	debugPanel->Hide();
	openDebugBtn->object.Show();
	instead = other;
	if(other) other->SetParent(&object);
	if(other) other->SetIndex(0);
}

void DebugManager::BringBack()
{
	ShowPanels(true);
	debugPanel->Show();
	openDebugBtn->object.Hide();
	if(instead) Destroy(*instead);
}

void DebugManager::Frame(float)
{
	const size_t before = std::exchange(shownLines, LogBook::Get().Lines());
	if(before == shownLines) return;
	// Asked before the text is set, since longer text can shift the position.
	const bool isAtEnd = before == 0 || logScroll->At().y < .01f; // who reads older lines is left alone
	logText->Set(LogBook::Get().Text());
	if(isAtEnd) logScroll->SetAt(vec2(0));
}

void AuthorsKey::Frame(float)
{
	if(!KeyDown(Key::F1)) return;
	UIMgr::GetShowUI<DebugManager>() ? UIMgr::HideUI<DebugManager>() : UIMgr::ShowPanel<DebugManager>();
}

}
