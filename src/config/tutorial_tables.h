#pragma once
#include "config/table.h"

namespace TessaryGame {

// Tutorial steps and dialogue.

// One row per line of a dialogue.
struct Plot_Data
{
	int ID = 0;
	int Type = 0; // context of the dialogue
	vector<int> Object; // objects the line belongs to
	int Plot = 0;
	int PlotLength = 0;
	string Beizhu; // designer's remark
	int HeroId = 0;
	int IsWork = 0; // 1 = the speaker is a survivor
	vector<int> ConsumeId; // text: spoken line
	int Avatar = 0; // 1 = the speaker's portrait stands on the left
	int IsCanStep = 0; // 1 = the dialogue shows the skip button

	void Fields(host::FieldList&);
};
using Plot_Manage = Manage<Plot_Data>;

// One row per step of a guide.
struct BeginnerGuidance_Data
{
	int ID = 0;
	int GuideChpater = 0; // chapter the row belongs to
	int BigStep = 0; // guide id
	int SmallStep = 0;
	int NextGuideID = 0; // guide that follows when this guide ends (main chain)
	int GuideType = 0; // 0 = skipped
	vector<string> timeStr; // empty, or two game times "hh:mm" (a window, either order)
	int CarLevel = 0; // of the Lampwagon, from which the guide comes; 0: it has nothing to do with new land
	int WasteId = 0; // piece of the wasteland that the guide speaks of, as something that is still there
	int GuidePlot = 0;
	int ShowFinger = 0;
	int CameraMove = 0;
	double MoveTime = 0; // duration of that camera move in seconds
	vector<int> Tips; // text: tip text shown at this step
	string beizhu; // designer's remark
	string Dot;

	void Fields(host::FieldList&);
};
using BeginnerGuidance_Manage = Manage<BeginnerGuidance_Data>;

}
