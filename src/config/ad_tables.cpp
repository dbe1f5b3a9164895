/*
 * Lists, through the table macro, the fields of the two tables of advertisement offers.
 */
#include "config/ad_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(AdResident, ID, beiz, Duration, CumulativeTime, IncWorkEff, NoAddIncWorkEff, ShowEff)
MAKE_TABLE(IntervalAds, ID, BeiZhu, Condition, BtnShowTime, IntervalCd, IntervalNoAdsCd, EffectTime, ObtainNum,
    ObtainNoAdsNum, Title, Des, EffectDes)

}
