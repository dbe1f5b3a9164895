#include "game/ui/why_not.h"
#include "engine/assets/music_manager.h"
#include "host/files/fields.h"
#include "host/objects/time.h"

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

// The second of two quick taps was meant for what the first has done.
void WhyNot::Tapped(const Touch&)
{
	constexpr double moment = .5; // real seconds
	if(wasUsable) worked = Time::RealNow();
	if(Time::RealNow() - worked < moment) return;
	MusicManager::PlayMusicEff("click");
	const Action tell = why;
	tell();
}

}
