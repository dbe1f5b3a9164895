#include "game/ui/pointing_hand.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(PointingHand)

void PointingHand::Show(Object& hand, const Object& target)
{
	hand.Show();
	PointingHand* const old = hand.Get<PointingHand>();
	PointingHand& pointing = old ? *old : hand.Add<PointingHand>();
	pointing.target = target;
	pointing.LateFrame(0);
}

void PointingHand::LateFrame(float)
{
	if(target) object.SetWorldPosition(MiddleOf(*target));
}

}
