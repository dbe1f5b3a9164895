/*
 * Holds the item numbers and text names of each delivery activity in one fixed table.
 */
#include "rules/logistic/profile.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

const ActivityProfile& ProfileOf(int activity)
{
	// Static, so the references given out stay valid. An unknown activity gets the empty profile,
	// whose zeros callers can test for.
	static const ActivityProfile none,
	    profiles[]{
	        {ParcelYard, 7004, 7005, 7006, 7007, "parcel_yard.tokens", "parcel_yard.name"},
	        {ToyWorks, 7015, 7016, 7017, 7034, "toy_token.tokens", "toy_works.name"},
	    };
	const auto found = std::ranges::find(profiles, activity, &ActivityProfile::activity);
	return found == std::end(profiles) ? none : *found;
}

const ActivityProfile& CurrentProfile() { return ProfileOf(PlayerDataManager::GetCurChapterID()); }

}
