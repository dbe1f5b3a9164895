#pragma once
#include "engine/base.h"
#include "rules/reward_info.h"

namespace TessaryGame {

struct WasteChapter_Data;
struct Repair_Data;

enum class WasteType
{
	Ruin = 1,
	Monster,
	Hero,
	Survivor // who calls for help
};

// The wasteland around the current chapter's camp: what lies open, what can be cleared, and what that gives. All of it
// follows from the chapter's record and the tables, and so it is the same after every start.
struct Wasteland
{
	// Mist lies over numbered areas. Each opens after the one before it, once something has come about: buildings have
	// risen or a guide was seen. What the player did for an area, a cleared piece or a repair, opens it by itself.
	static bool IsMistOpen(int mistID);

	// Camp repairs. One that is done may uncover pieces and open mist.
	static bool IsRepairKnown(const Repair_Data& repair); // the player has come across it
	static int MistOver(const Repair_Data& repair); // that hides it; 0: none
	static bool IsRepaired(int repairID); // 0: nothing needs to be repaired
	static RewardInfo PartOf(int repairID, int index); // an item and how many of it
	static bool IsHandedIn(int repairID, int index);
	static void HandIn(int repairID, int index); // takes it from the stores when there is enough
	static bool IsReadyForRepair(int repairID); // all parts are there
	static bool Repair(int repairID); // for good; whether it could be done

	// Pieces.
	static bool IsCleared(int wasteID);
	static bool IsInSight(const WasteChapter_Data& piece); // its mist is open and its repair is done
	static bool IsCanClear(int wasteID); // whatever lay before it is gone
	static int GetCanCleanID(int curWaste); // what can be cleared now on the way there
	// In sight, and nothing lies before it any more, as that piece did; one that a task asks for comes first. 0: none
	static int NextRuin(int behindID = 0);
	static vector<int> InOneFight(int wasteID); // monsters that are beaten together, by id; else only itself
	static vector<int> HeldBy(int wasteID); // heroes and survivors whose way home it blocks
	static vector<int> RuinsWith(int itemID); // in sight, with this in them: those that can be cleared, else all
	static vector<RewardInfo> Clear(int wasteID); // for good; gives what it held and answers what that was
};

}
