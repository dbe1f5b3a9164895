#include "rules/points_track.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(ActivtityRewardInfo, ID, rewardID, rewardState, rewardNum)
HOST_FIELDS(IntegralData, allRwardList)

}
