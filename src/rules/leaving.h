#pragma once
#include "engine/time_help.h"

namespace TessaryGame {

// Whoever leaves a side mode is asked first, until he does without it for the rest of the day. Saved among the mode's
// fields.
struct LeavingQuestion
{
	bool isTipGoHome = true;
	DateTime noTipHomeTime; // the day on which the player switched it off

	bool AsksBeforeLeaving() const { return isTipGoHome || noTipHomeTime.Date() != TimeHelp::GetNowTime().Date(); }
	void AskBeforeLeaving(bool isAsked)
	{
		isTipGoHome = isAsked;
		noTipHomeTime = isAsked ? DateTime() : TimeHelp::GetNowTime().Date();
	}
};

}
