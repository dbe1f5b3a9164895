/*
 * Shows a parcel according to its state and moves it along its belt. SetState swaps the visible
 * parts, and Frame shifts the parcel only in the two moving states.
 */
#include "modes/logistic/parcels.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/logistic/storehouse.h"

namespace TessaryGame {

HOST_COMPONENT(LogisticPackage, itemMoveSpeed, unpackedCargo, uackagedGoods, completeAni)

// Letters, or tops in the Toy Works.
void LogisticPackage::Created()
{
	unpackedCargo->picture = ItemIcon(Storehouse::GetItem(0));
	SetState(PackageState::UnpackedMoving);
}

void LogisticPackage::SetState(PackageState state)
{
	constexpr float shine = .4f;
	// The state isn't stored either in this case, so a parcel has to be live before its state is
	// set.
	if(!object.IsLive()) return;
	currentState = state;
	unpackedCargo->object.Show(state == PackageState::UnpackedMoving);
	uackagedGoods->Show(state == PackageState::PackedMoving);
	// Hidden first in each state, so that a shine still running doesn't outlast the change.
	completeAni->Hide();
	if(state != PackageState::PackedMoving) return;
	completeAni->Show();
	completeAni->SetScale(vec3(.3f));
	To(*completeAni, property::Scale, vec3(1.6f), shine).Done([this] { completeAni->Hide(); });
}

void LogisticPackage::Frame(float dt)
{
	const bool isMoving = currentState == PackageState::UnpackedMoving || currentState == PackageState::PackedMoving;
	// Scaled by dt to keep the pace at any frame rate: 150 a second and a frame of 0.02 give a
	// step of 3.
	if(isMoving) object.SetPosition(object.Position() + vec3(itemMoveSpeed * dt, 0, 0));
}

}
