#pragma once
#include "rules/tutorial.h"

namespace TessaryGame { namespace GlobeFunction {

bool IsCanShowNewbie(GuideID_Enum guideID, bool checkUI); // with checkUI only when no panel is open
bool IsPast(int guide); // what it speaks of is over
bool GetPoisonCloudGuide(); // the poison cloud comes within a minute

}}
