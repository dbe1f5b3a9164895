/*
 * Answers what lies open around the camp and carries out repairs and clearings. Mist, repairs and
 * pieces depend on each other: a piece is in sight once its mist is open and its repair done,
 * while mist and repairs may in turn wait for a cleared piece. Nothing is stored here; each answer
 * is worked out from the tables and the chapter's record, and HandIn, Repair and Clear change that
 * record. Pieces that lie together form a group, named by direction and layer, and groups are what
 * block the way to others.
 */
#include "rules/camp/wasteland.h"
#include "config/items.h"
#include "config/map_tables.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

namespace {

// Parts are listed by their index from 0 up, so -1 cannot be mistaken for one of them.
constexpr int Whole = -1; // what a repair lists beside its parts when it is done

ChapterBase& Chapter() { return PlayerDataManager::GetCurChapter(); }

string GroupOf(const WasteChapter_Data& piece)
{
	// Written the way the UnLock lists name a group: direction 2 and layer 3 give "2|3".
	return std::to_string(piece.Direction) + "|" + std::to_string(piece.Layer);
}

bool IsGroupOpen(const string& group)
{
	// One cleared piece is enough to open its group; the rest may still lie there.
	return std::ranges::any_of(WasteChapter_Manage::DataArray(),
	    [&](const WasteChapter_Data& piece) { return Wasteland::IsCleared(piece.ID) && GroupOf(piece) == group; });
}

vector<const WasteChapter_Data*> LeftOf(const string& group)
{
	vector<const WasteChapter_Data*> left;
	for(const WasteChapter_Data& piece : WasteChapter_Manage::DataArray())
		if(!Wasteland::IsCleared(piece.ID) && GroupOf(piece) == group) left.push_back(&piece);
	return left;
}

}

// --- Mist ---------------------------------------------------------------------------

namespace {

enum MistType
{
	ByBuildings = 1,
	ByGuide,
	ByPiece,
	ByRepair
};

bool HaveRisen(const MistUnlock_Data& row)
{
	// Buildings and levels are paired by position, and what one list has beyond the other is left
	// out. With no pairs at all the condition holds.
	for(size_t i = 0; i < std::min(row.BuildId.size(), row.BuildLv.size()); ++i)
		if(!Chapter().IsHaveBuild(row.BuildId[i]) || BuildRules::GetBuildLvByID(row.BuildId[i]) < row.BuildLv[i])
			return false;
	return true;
}

}

bool Wasteland::IsMistOpen(int mistID)
{
	constexpr int firstRuins = int(GuideID_Enum::GE_Repair);
	// Area 0 is where the chain of areas ends. In the first chapter it waits for a guide,
	// elsewhere it is open from the start.
	if(mistID == 0) return PlayerDataManager::GetCurChapterID() != 1 || Chapter().newbieDic.Has(firstRuins);
	const MistUnlock_Data* const row = MistUnlock_Manage::GetDataByID(mistID);
	if(!row) return false;
	switch(row->UnlockType)
	{
	// Its own condition is not enough, the area before it must be open as well. Area 3 asks 2,
	// which may ask 1 and then 0, and a number without a table row ends the chain with no.
	case ByBuildings: return HaveRisen(*row) && IsMistOpen(mistID - 1);
	case ByGuide: return Chapter().newbieDic.Has(row->Plot) && IsMistOpen(mistID - 1);
	// What the player did for this very area opens it without a look at the areas before it.
	case ByPiece: return std::ranges::any_of(row->ObstacleId, IsCleared);
	case ByRepair: return IsRepaired(row->Repair);
	default: return false;
	}
}

// --- Repairs ------------------------------------------------------------------------

enum RepairType
{
	OfGuide = 1,
	OfMist,
	OfPiece
};

int Wasteland::MistOver(const Repair_Data& repair)
{
	return repair.RepairType == OfMist && !IsMistOpen(repair.RepairTypeId) ? repair.RepairTypeId : 0;
}

bool Wasteland::IsRepairKnown(const Repair_Data& repair)
{
	switch(repair.RepairType)
	{
	case OfGuide: return Chapter().newbieDic.Has(repair.RepairTypeId);
	case OfMist: return IsMistOpen(repair.RepairTypeId);
	case OfPiece: return IsCleared(repair.RepairTypeId);
	// Other types wait for nothing and are known from the start.
	default: return true;
	}
}

// Handing in all parts does not make it repaired; only the mark that Repair sets does. An id of 0
// or below counts as done, so pieces without a repair are not held back.
bool Wasteland::IsRepaired(int repairID) { return repairID <= 0 || Chapter().WasteIsRepaired(repairID, Whole); }

RewardInfo Wasteland::PartOf(int repairID, int index)
{
	const Repair_Data* const repair = Repair_Manage::GetDataByID(repairID);
	// Items and amounts are paired by position, so an index has to lie within both lists. The
	// empty answer is what HandIn recognises by its item 0.
	if(!repair || index < 0 || index >= int(std::min(repair->ItemId.size(), repair->ItemNum.size()))) return {};
	return {repair->ItemId[size_t(index)], double(repair->ItemNum[size_t(index)])};
}

bool Wasteland::IsHandedIn(int repairID, int index) { return Chapter().WasteIsRepaired(repairID, index); }

void Wasteland::HandIn(int repairID, int index)
{
	const RewardInfo part = PartOf(repairID, index);
	const bool isOpen = part.rewardId != 0 && !IsHandedIn(repairID, index);
	// A part is handed in whole or not at all, and one that is already there is not paid for
	// again.
	if(!isOpen || PlayerDataManager::GetItemNum(part.rewardId) < part.rewardNum) return;
	Chapter().WasteRepair(repairID, index);
	PlayerDataManager::AddItemNum(part.rewardId, -part.rewardNum);
}

bool Wasteland::IsReadyForRepair(int repairID) { return Chapter().WasteIsCanRepair(repairID); }

bool Wasteland::Repair(int repairID)
{
	if(!IsReadyForRepair(repairID)) return false;
	Chapter().WasteRepair(repairID, Whole);
	return true;
}

// --- Pieces -------------------------------------------------------------------------

bool Wasteland::IsCleared(int wasteID) { return Chapter().WasteIsCleared(wasteID); }

bool Wasteland::IsInSight(const WasteChapter_Data& piece)
{
	return IsMistOpen(piece.unlockNum) && IsRepaired(piece.repairlock);
}

bool Wasteland::IsCanClear(int wasteID)
{
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	// One open group is enough, even when several are named. A piece that names none can be
	// cleared from the start.
	return piece && (piece->UnLock.empty() || std::ranges::any_of(piece->UnLock, IsGroupOpen));
}

int Wasteland::NextRuin(int behindID)
{
	const WasteChapter_Data* const before = WasteChapter_Manage::GetDataByID(behindID);
	vector<int> next;
	for(const WasteChapter_Data& piece : WasteChapter_Manage::DataArray())
		if(WasteType(piece.Type) == WasteType::Ruin && !IsCleared(piece.ID) && IsInSight(piece) &&
		    IsCanClear(piece.ID) && (!before || Contains(piece.UnLock, GroupOf(*before))))
			next.push_back(piece.ID);
	if(const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance())
		for(const int task : tasks->GetCurTaskList())
			if(const int asked = tasks->GetTaskRow(task).piece; Contains(next, asked)) return asked;
	return next.empty() ? 0 : next.front();
}

int Wasteland::GetCanCleanID(int curWaste)
{
	// Each round goes back by one group, and a way without loops has no more groups than there are
	// pieces.
	size_t steps = WasteChapter_Manage::DataArray().size(); // groups that wait for each other end here
	for(; steps > 0; --steps)
	{
		const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(curWaste);
		if(!piece || piece->UnLock.empty()) break;
		for(const string& group : piece->UnLock)
			for(const WasteChapter_Data* const before : LeftOf(group))
				if(IsCanClear(before->ID)) return before->ID;
		const vector<const WasteChapter_Data*> first = LeftOf(piece->UnLock.front());
		if(first.empty()) break;
		// When nothing before it can be cleared, the search goes on behind the first group the
		// piece names, not behind the others.
		curWaste = first.front()->ID;
	}
	return curWaste;
}

vector<int> Wasteland::InOneFight(int wasteID)
{
	const WasteChapter_Data* const one = WasteChapter_Manage::GetDataByID(wasteID);
	vector<int> together;
	// Only a CheckID above 0 ties pieces together. Cleared ones are listed as well, so the answer
	// stays the same during and after the fight.
	for(const WasteChapter_Data& piece : WasteChapter_Manage::DataArray())
		if(one && one->CheckID > 0 && piece.CheckID == one->CheckID) together.push_back(piece.ID);
	if(together.empty()) together.push_back(wasteID);
	std::ranges::sort(together);
	return together;
}

vector<int> Wasteland::HeldBy(int wasteID)
{
	const WasteChapter_Data* const guard = WasteChapter_Manage::GetDataByID(wasteID);
	vector<int> held;
	for(const WasteChapter_Data& piece : WasteChapter_Manage::DataArray())
	{
		const bool isSomebody =
		    WasteType(piece.Type) == WasteType::Hero || WasteType(piece.Type) == WasteType::Survivor;
		// Looks at the group of the guard, not at the guard alone, so other pieces of that group
		// answer with the same people.
		if(guard && isSomebody && !IsCleared(piece.ID) && Contains(piece.UnLock, GroupOf(*guard)))
			held.push_back(piece.ID);
	}
	return held;
}

vector<int> Wasteland::RuinsWith(int itemID)
{
	vector<int> all, ready;
	for(const WasteChapter_Data& piece : WasteChapter_Manage::DataArray())
	{
		const bool isRuin = WasteType(piece.Type) == WasteType::Ruin && !IsCleared(piece.ID) && IsInSight(piece);
		if(!isRuin || !Contains(piece.RewardID, itemID)) continue;
		all.push_back(piece.ID);
		if(IsCanClear(piece.ID)) ready.push_back(piece.ID);
	}
	// Ruins that are still blocked are named only when none can be cleared, so that the caller has
	// somewhere to point to.
	return ready.empty() ? all : ready;
}

vector<RewardInfo> Wasteland::Clear(int wasteID)
{
	const WasteChapter_Data* const piece = WasteChapter_Manage::GetDataByID(wasteID);
	if(!piece || IsCleared(wasteID)) return {};
	// Together with the check above, this mark keeps a piece from paying out twice.
	Chapter().WasteClear(wasteID);
	vector<RewardInfo> found;
	for(size_t i = 0; i < std::min(piece->RewardID.size(), piece->RewardNum.size()); ++i)
	{
		const RewardInfo reward = GlobeFunction::GetItemNum(piece->RewardID[i], piece->RewardNum[i]);
		PlayerDataManager::AddItemNum(reward.rewardId, reward.rewardNum);
		// Lists what GetItemNum made of the table's entry, which is also what went into the
		// stores.
		found.push_back(reward);
	}
	return found;
}

}
