/*
 * Gives dialogue lines and guide steps the column lists that their tables are read by.
 */
#include "config/tutorial_tables.h"
#include "config/make_table.h"

namespace TessaryGame {

MAKE_TABLE(Plot, ID, Type, Object, Plot, PlotLength, Beizhu, HeroId, IsWork, ConsumeId, Avatar, IsCanStep)
MAKE_TABLE(BeginnerGuidance, ID, GuideChpater, BigStep, SmallStep, NextGuideID, GuideType, timeStr, CarLevel, WasteId,
    GuidePlot, ShowFinger, CameraMove, MoveTime, Tips, beizhu, Dot)

}
