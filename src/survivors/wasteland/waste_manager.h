#pragma once
#include "engine/singleton.h"
#include "host/basics/ordered_map.h"
#include "rules/camp/wasteland.h"
#include "survivors/finally.h"
#include <deque>

namespace TessaryGame {

class CleanMark;
class HeroWalk;
class Worker;
struct WasteArrow;
struct RescueRow;
struct WasteChapter_Data;

// The wasteland on a chapter's map: ruins, Murks, heroes and people who call for help. It shows what can be reached and
// clears what the player taps. Each kind of piece has one routine for that, from the tap to the reward. The heroes who
// walk about on the map are here too.
class WasteManager : public Singleton<WasteManager>
{
public:
	Ref<Object> wasteTrans; // marks the place of each piece; its name is the piece's id
	OrderedMap<int, Ref<Object>> wasteDic; // pieces that are still there
	OrderedMap<int, Ref<Object>> heroCleanDic; // the marks over heroes among them
	OrderedMap<int, vec3> posDic, rotationDic; // of every piece, cleared or not
	OrderedMap<int, vec3> walkPosDic; // where one enters and leaves that spot
	bool isCleaning = false; // a ruin is being cleared: nothing else can be chosen

	// Taps.
	void ClickWaste(int wasteID);
	void ClickClean(int wasteID = 0, bool isCheck = true); // clears it; 0: the marked one; isCheck: with its story
	void ChooseWaste(int wasteID); // the camera goes there, a mark shows what can be done
	bool IsCanClear(int wasteID) const { return Wasteland::IsCanClear(wasteID); }
	int GetCanCleanID(int curWaste) const { return Wasteland::GetCanCleanID(curWaste); }
	void PlaySurvivor(int wasteID); // points at somebody who calls for help
	void ShowCanGet(int itemID); // points at ruins that hold it

	// For those who clear.
	Finally BeginCleaning(int wasteID); // until this is gone
	void PlaySmoke(int wasteID);
	void ClearWaste(int wasteID); // it is cleared for good and opens what waited for it

	// Something has come about that may open land: mist lifts, and what lay under it shows itself.
	void ShowOpenLand();
	bool IsLiftingMist() const { return lifting.Running(); } // or about to

	// Heroes on the map.
	OrderedMap<int, Ref<HeroWalk>> heroList; // by the type of building that each looks after
	Ref<HeroWalk> heroWalk; // who clears ruins
	Ref<HeroWalk> needWaste; // in the first chapter: who waits there to be freed
	int heroArea = -1; // where heroWalk is in the wasteland, -1: in the camp
	void AddHeroMode(int heroID);
	HeroWalk* GetHero(int buildType) const; // none: the player has not got him, or the camp has no such building

	OrderedMap<int, Ref<Worker>> rescued; // on their way into the camp, by piece

	void HideAll() { object.Hide(); }

	void Created() override;
	void Started() override;
	void Fields(FieldList&) override;

private:
	void ReadPlaces();
	Object* MendedAt(int wasteID) const; // what people have put up where that ruin was; not all leave something
	void AddPiece(const WasteChapter_Data& piece);
	void Furnish(const WasteChapter_Data& piece, Object& figure);
	void AddStartHeroes();
	void ShowSign(int wasteID, bool isShow);
	void MarkNext();
	void MarkOver(int wasteID);
	void ShowFirst(int wasteID);
	void ShowRepair(int repairID);
	Routine LiftMist();
	Routine ShowHints(vector<int> ruins);

	// One for each kind.
	Routine FightMonster(int wasteID);
	Routine WinFight();
	void LeadBehind(int wasteID); // to the ruin that it lay before
	Routine MeetHero(int wasteID);
	void RunHome(int heroWasteID);
	Routine AnswerCall(int wasteID, bool isCheck);
	Routine Rescue(vector<int> called, const RescueRow* row);
	static void StandAt(int place, Worker& worker);
	void MoveIn(int wasteID, bool isInCamp);
	void Welcome(int heroID); // a hero who was freed and has a place in the camp

	int chooseID = 0, nextID = 0; // 0: none
	Ref<CleanMark> cleanIconTran;
	Ref<WasteArrow> survivorArrow;
	vector<int> openMist;
	std::deque<int> unseenMist; // open, and still to be shown
	Handle lifting;
};

}
