#pragma once
#include "rules/tutorial.h"

namespace TessaryGame { namespace GlobeFunction {

bool IsCanShowNewbie(GuideID_Enum guideID, bool checkUI); // with checkUI only when no panel is open
bool GetPoisonCloudGuide(); // the poison cloud comes within a minute

}}
