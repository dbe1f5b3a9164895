/*
 * Moves upper edges by the height outside the safe area. Resized takes back the last shift before
 * it applies the new one, so repeated calls do not add up.
 */
#include "engine/panels/safe_area.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

HOST_COMPONENT(SafeAreaCutRect)

float OffHeight()
{
	const Area safe = SafeArea();
	return ScreenSize().y - (safe.high.y - safe.low.y);
}

namespace {

vec2 Notch() { return {0, std::trunc(OffHeight())}; }

// Over the whole width, and up to the upper edge.
bool IsAtTop(const Rect& rect)
{
	return rect.From().x == 0 && rect.To() == vec2(1) && rect.Low().x == 0 && rect.High() == vec2(0);
}

}

void SafeAreaCutRect::Resized()
{
	const vec2 before = std::exchange(cut, spreads ? -Notch() : Notch());
	// When the notch grows from 40 to 60, the upper offset changes by 40 - 60 = -20.
	if(Rect* const rect = object.GetRect()) rect->SetOffsets(rect->Low(), rect->High() + before - cut);
}

void SpreadBehindNotch(Object& panel)
{
	for(Object* const part : panel.Children())
	{
		Rect* const rect = part->GetRect();
		if(!rect || !IsAtTop(*rect) || part->Get<List>() || part->Get<Scroll>()) continue;
		if(!part->Get<Image>())
			SpreadBehindNotch(*part);
		else if(part->ChildCount() == 0)
		{
			SafeAreaCutRect& behind = part->Add<SafeAreaCutRect>();
			behind.spreads = true;
			// Started calls this again later; with the same notch the difference is then 0.
			behind.Resized();
		}
	}
}

}
