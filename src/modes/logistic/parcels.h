#pragma once
#include "host/ui/ui.h"

namespace TessaryGame {

using namespace host;

enum class PackageState
{
	UnpackedMoving,
	Packing, // stands still
	PackedMoving,
	Disabled
};

// A parcel on a belt of the packing contest: loose goods until they are packed. The belt says when.
class LogisticPackage : public Component
{
public:
	void SetState(PackageState state); // does nothing while the parcel doesn't show
	PackageState GetState() const { return currentState; }

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	PackageState currentState = PackageState::UnpackedMoving;
	float itemMoveSpeed = 150; // a second
	Ref<Image> unpackedCargo;
	Ref<Object> uackagedGoods, completeAni;
};

}
