#include "game/ui/why_not.h"
#include "engine/assets/music_manager.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(WhyNot)

void WhyNot::Tell(Button& button, Action why)
{
	WhyNot* const old = button.object.Get<WhyNot>();
	(old ? *old : button.object.Add<WhyNot>()).why = std::move(why);
}

void WhyNot::Pressed(const Touch&)
{
	const Button* const button = object.Get<Button>();
	wasUsable = !button || button->usable;
}

void WhyNot::Tapped(const Touch&)
{
	if(wasUsable) return;
	MusicManager::PlayMusicEff("click");
	const Action tell = why;
	tell();
}

}
