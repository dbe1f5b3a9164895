/*
 * Plays the light that flies from a closed offer to a button. The shop event raised by
 * GiftPack::CloseCard brings the starting point, and two tweens then run side by side, one for the
 * size of the light and one for its path.
 */
#include "shop/gifts/gift_pack_close_effect.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/shop/shop_events.h"

namespace TessaryGame {

HOST_COMPONENT(GiftPackCloseEffect, target, effTrans, effect)

void GiftPackCloseEffect::Created()
{
	Keep(Module<ShopEvents>().PlayGiftPackCloseEffect.Listen([this](vec3 start) {
		if(target->IsLive()) StartMove(start, MiddleOf(*target));
	}));
}

void GiftPackCloseEffect::StartMove(vec3 startPos, vec3 endPos)
{
	const auto grow = [this](float scale) {
		return To(*effect, property::Scale, vec3(scale, scale, 1), 0.1f).Eased(Ease::Linear);
	};
	const auto fly = [this](vec3 place, float seconds) {
		return To(*effTrans, property::WorldPosition, place, seconds).Eased(Ease::Linear);
	};
	// Left running, an earlier flight would pull the light away and hide it too soon.
	pulse.Kill();
	flight.Kill();
	effTrans->SetWorldPosition(startPos);
	effTrans->Show();
	effect->SetScale(vec3(0));
	// Grows, waits and shrinks in 0.3 seconds, within the 0.4 of the flight.
	pulse = Sequence(*this).Then(grow(1.5f)).Wait(0.1f).Then(grow(0.6f));
	flight = Sequence(*this)
	             .Then(fly(startPos - vec3(0, 0.3f, 0), 0.05f))
	             .Then(fly(startPos - vec3(0.5f, 1.2f, 0), 0.1f))
	             .Then(fly(endPos, 0.25f))
	             .Done([this] { effTrans->Hide(); });
}

}
