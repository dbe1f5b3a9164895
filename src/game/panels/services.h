#pragma once
// How others open the panels of ads.
#include "engine/ui_base.h"

namespace TessaryGame {

class ScenceADBoxPanel;
struct ScenceADBoxPanelData : UIDataBase
{
	int boxID;

	explicit ScenceADBoxPanelData(int boxID) : boxID(boxID) {}
};

}
