/*
 * Lists the columns of the research branches, items and item levels and instantiates the loading
 * code for each table.
 */
#include "config/science_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(ScienceTypeInfoData, ID, Name, Beizhu, UnlockID, UnlockLevel, IconID)
MAKE_TABLE(
    ScienceItemInfoData, ID, Name, Beizhu, Des, ShuomingBeizhu, ScienceTypeID, AddType, IconID, UnlockScience, MaxLv)
MAKE_TABLE(ScienceItemLevelData, ID, Value, UpCum, IsBreakThrough, UpTime, Beizhu)

}
