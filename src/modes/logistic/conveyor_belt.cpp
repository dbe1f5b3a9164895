/*
 * Runs one packer's belt as a small animation. Init ties it to an entry of the contest's list, and
 * UpdateData turns that packer's place into two times, one between parcels and one at the press.
 * Frame launches parcels by the first and watches how far they have come; CheckPacking holds each
 * at the press for the second. A parcel's state tells which point it has to reach next, so it is
 * handled once at each.
 */
#include "modes/logistic/conveyor_belt.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/logistic/panels.h"
#include "modes/logistic/parcels.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ConveyorBelt, beltImg, boxImg, avatarBg, avatarIcon, rankImg, nameTxt, scoreTxt, BeltObj, startPos,
    packPos, endPos, roleAnisTrans, packAni, endAni)

namespace {

ActivePackContestData& Contest() { return PlayerDataManager::logisticsBaseData().activePackContestData; }

}

void ConveyorBelt::Init(int packer)
{
	constexpr int playersFigure = 6;
	pos = packer;
	time = 0;
	const PackContestData& data = Contest().packContestDataList[size_t(pos)];
	// The figure is chosen by the end of its name: 6 for the player, the gear for others. Only the
	// matching one is shown, and its clips are kept for idling and working.
	const string figure = std::to_string(data.isPlayer ? playersFigure : data.gear);
	for(Object* const role : roleAnisTrans->Children())
	{
		role->Show(role->name.ends_with(figure));
		if(role->IsShown()) roleAni = role->Get<Clips>();
	}
	if(roleAni) roleAni->Play("idle", Loop::Always);
	SetStyle(beltImg->object, data.isPlayer ? "beltYou" : "belt");
	SetStyle(boxImg->object, data.isPlayer ? "pressYou" : "press");
	SetStyle(avatarBg->object, data.isPlayer ? "faceRingYou" : "faceRing");
	UpdateUI(data);
	UpdateData();
}

void ConveyorBelt::UpdateUI(const PackContestData& data)
{
	avatarIcon->picture = RivalPicture(data.avatar);
	nameTxt->Set(data.name);
	scoreTxt->Set(std::to_string(data.score));
}

// The first two places run alike, so that the player sees his belt at its best before he has won.
void ConveyorBelt::UpdateData()
{
	// Each shipping time is longer than the packing time beside it, .3 against 1.2 and 1.8 against
	// 3.2 seconds.
	static constexpr array<float, 5> packingTimes{.3f, .5f, .8f, 1.3f, 1.8f},
	    shippingTimes{1.2f, 1.8f, 2.1f, 2.5f, 3.2f};
	constexpr int medals = 3;
	const auto& packers = Contest().packContestDataList;
	// The list may have become shorter than this belt's index. The belt then keeps its last times
	// and texts.
	if(size_t(pos) >= packers.size()) return;
	const PackContestData& data = packers[size_t(pos)];
	const int place = Contest().GetPackContestRank(pos);
	const bool isBehindPlayer = !data.isPlayer && Contest().PlayerRank() < place;
	// With the player third, rivals one and two get steps 0 and 1, he gets 3 - 2 = 1, and the
	// fourth gets 4 - 2 = 2. If he leads, 1 - 2 = -1 becomes 0. The clamp works on the signed
	// number, before the cast, and keeps the index within the five times.
	const size_t speed = size_t(std::clamp(place - (data.isPlayer || isBehindPlayer ? 2 : 1), 0, 4));
	packingTime = packingTimes[speed];
	ShippingTime = shippingTimes[speed];
	rankImg->object.Show(place <= medals);
	if(place <= medals) rankImg->picture = PlacePicture(place);
	UpdateUI(data);
}

void ConveyorBelt::Frame(float dt)
{
	time += dt;
	if(time >= ShippingTime)
	{
		time = 0;
		// The first child is the pattern for every parcel, so it has to stay in the belt.
		Object& parcel = Copy(*BeltObj->Child(0), BeltObj.Get());
		parcel.SetPosition(startPos->Position() - BeltObj->Position());
		parcel.Show();
		parcel.Get<LogisticPackage>()->SetState(PackageState::UnpackedMoving);
	}
	for(LogisticPackage* const parcel : BeltObj->FindAll<LogisticPackage>(true))
	{
		const float at = parcel->object.WorldPosition().x;
		// A parcel may step past the point between two frames, hence at or beyond it rather than
		// exactly on it.
		if(parcel->GetState() == PackageState::UnpackedMoving && at >= packPos->WorldPosition().x)
			CheckPacking(*parcel);
		else if(parcel->GetState() == PackageState::PackedMoving && at >= endPos->WorldPosition().x)
		{
			Destroy(parcel->object);
			PlayAgain(*endAni);
			After(.3f, [this] { endAni->Hide(); });
		}
	}
}

void ConveyorBelt::CheckPacking(LogisticPackage& parcel)
{
	// There is one timer and one place at the press, so the wait for an earlier parcel ends when
	// the next arrives.
	packing.Stop();
	packed = parcel;
	parcel.SetState(PackageState::Packing);
	packAni->Show();
	if(roleAni) roleAni->Play("work", Loop::Always);
	packing = After(packingTime, [this] {
		packAni->Hide();
		if(roleAni) roleAni->Play("idle", Loop::Always);
		// The parcel may be gone by the time the wait is over.
		if(packed) packed->SetState(PackageState::PackedMoving);
	});
}

// The belt is empty when somebody looks again.
void ConveyorBelt::Hidden()
{
	packing.Stop();
	packAni->Hide();
	// Spares the hidden pattern, from which Frame makes the next parcels.
	for(LogisticPackage* const parcel : BeltObj->FindAll<LogisticPackage>())
		if(parcel->object.IsShown()) Destroy(parcel->object);
}

}
