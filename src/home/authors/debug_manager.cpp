#include "home/authors/debug_manager.h"
#include "engine/area.h"
#include "engine/screen_to_world_manager.h"
#include "engine/ui_mgr.h"
#include "game/panels/home.h"
#include "game/ui/widgets.h"
#include "home/authors/log_book.h"
#include "host/fields.h"
#include "host/parse.h"

namespace TessaryGame {

HOST_COMPONENT_OF(
    DebugManager, UIBase, debugPanel, commands, debugLogView, fps, logText, itemInput, itemNumInput, openDebugBtn)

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
			Typed() = {.id = ItemID(), .amount = Amount()};
			run();
		};
	});
	closeButton->onPress = [] { UIMgr::HideUI<DebugManager>(); };
	openDebugBtn->onPress = [this] {
		debugPanel->Show();
		openDebugBtn->object.Hide();
		if(ScreenToWorldManager* const marks = ScreenToWorldManager::Instance()) marks->object.Show();
		UIMgr::ShowPanel<HomePagePanel>();
	};
	openDebugBtn->object.Hide();
}

optional<double> DebugManager::NumberIn(const Entry& entry)
{
	double number = 0;
	return ParseNumber(entry.Get(), number) ? optional(number) : std::nullopt;
}

void DebugManager::HidePanels()
{
	UIMgr::HideUI<HomePagePanel>();
	if(ScreenToWorldManager* const marks = ScreenToWorldManager::Instance()) marks->object.Hide();
	debugPanel->Hide();
	openDebugBtn->object.Show();
}

void DebugManager::Frame(float)
{
	if(std::exchange(shownLines, LogBook::Get().Lines()) != shownLines) logText->Set(LogBook::Get().Text());
}

}
