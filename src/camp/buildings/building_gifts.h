#pragma once

namespace TessaryGame {

// Gift packs that help with a building: what its panel lacks when it opens is offered when it closes.
void ArmBuildingGifts(int buildID);
void OfferBuildingGifts(int buildID);

}
