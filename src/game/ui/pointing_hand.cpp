/*
 * Moves a hand to the middle of whatever element its function names, frame after frame; on null
 * the hand stays where it is.
 */
#include "game/ui/pointing_hand.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(PointingHand)

void PointingHand::Show(Object& hand, const Object& target)
{
	Show(hand, [target = Ref<const Object>(target)] { return target.Get(); });
}

void PointingHand::Show(Object& hand, Wanted target)
{
	hand.Show();
	PointingHand* const old = hand.Get<PointingHand>();
	PointingHand& pointing = old ? *old : hand.Add<PointingHand>();
	pointing.target = std::move(target);
	// Places it now instead of with the next frame.
	pointing.LateFrame(0);
}

void PointingHand::LateFrame(float)
{
	if(const Object* const wanted = target ? target() : nullptr) object.SetWorldPosition(MiddleOf(*wanted));
}

}
