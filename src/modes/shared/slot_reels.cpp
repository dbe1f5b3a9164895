/*
 * Rolls three reels to a result that is given beforehand and reports when they have stopped. Init
 * must come first, as it collects the cells and symbols. Roll only sets the reels up; Frame then
 * moves them through Place, and Finish jumps to the end. A set onDone marks a running roll, and
 * Stop clears and calls it. Two helpers for slot panels follow: a pig's idle animation and a row
 * of chances.
 */
#include "modes/shared/slot_reels.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/texts/numerals.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(SlotReels)

namespace {

// Cells count from the lowest, and the result stops on cell 3. That one rests at height 0, as -600
// + 3 * 200 is 0.
constexpr int line = 3, travel = 20; // cells
constexpr float cellHeight = 200, lowest = -600;

}

void SlotReels::Init(vector<int> all, function<Picture(int symbol)> pictures, int first)
{
	symbols = std::move(all);
	picture = std::move(pictures);
	for(size_t i = 0; i < reels.size(); ++i)
	{
		const Object* const strip = object.Child(int(i));
		if(!strip) continue;
		reels[i].cells.clear();
		for(Object* const cell : strip->Children())
			if(Image* const image = cell->Get<Image>()) reels[i].cells.push_back(image);
		for(size_t k = 0; k < reels[i].cells.size(); ++k)
			Show(*reels[i].cells[k], k == size_t(line) ? first : AnySymbol());
		Place(reels[i], 0);
	}
}

int SlotReels::AnySymbol() const { return symbols[size_t(Random::Int(0, int(symbols.size())))]; }

void SlotReels::Show(Image& cell, int symbol) const
{
	cell.picture = picture(symbol);
	cell.NativeSize();
}

void SlotReels::Roll(const array<int, 3>& result, Action done)
{
	constexpr float firstStops = 3;
	Log("id1 = " + std::to_string(result[0]) + " + id2 = " + std::to_string(result[1]) +
	    " + id3 = " + std::to_string(result[2]));
	onDone = std::move(done);
	for(size_t i = 0; i < reels.size(); ++i)
	{
		reels[i].result = result[i];
		reels[i].passed = 0;
		reels[i].time = 0;
		// The reels stop one after the other, after 3, 4 and 5 seconds.
		reels[i].seconds = firstStops + float(i);
	}
}

// The lowest cell comes back above with another symbol. One of them will stop on the line.
void SlotReels::Place(Reel& reel, float way) const
{
	const int left = std::min(int(way), travel);
	if(reel.passed < left) MusicManager::PlayMusicEff("tick");
	// A slow frame may pass several cells; the loop catches up with all of them, for a single
	// tick.
	for(; reel.passed < left; ++reel.passed)
	{
		const int above = int(reel.cells.size()) - 1 - line;
		std::rotate(reel.cells.begin(), reel.cells.begin() + 1, reel.cells.end());
		// The result must enter at the top just early enough to sink to the line. With 7 cells
		// there are 3 above it, so the cell that comes in when 16 have passed gets the result, and
		// the last three shifts take it from index 6 to 3.
		Show(*reel.cells.back(), travel - 1 - reel.passed == above ? reel.result : AnySymbol());
	}
	// What is left of a cell moves the whole strip down: a way of 4.25 puts each cell 50 below its
	// place.
	const float part = way - float(reel.passed);
	for(size_t k = 0; k < reel.cells.size(); ++k)
		reel.cells[k]->object.SetPosition({0, lowest + cellHeight * (float(k) - part), 0});
}

void SlotReels::Frame(float dt)
{
	if(!onDone) return;
	bool rolls = false;
	for(Reel& reel : reels)
	{
		reel.time = std::min(reel.time + dt, reel.seconds);
		const float rest = 1 - reel.time / reel.seconds;
		// The reel starts fast and slows to a halt: after half its time it has gone about 17.3 of
		// the 20 cells. At the end rest is exactly 0, so the way is the full 20.
		Place(reel, travel * std::sqrt(1 - rest * rest));
		rolls = rolls || reel.time < reel.seconds;
	}
	if(!rolls) Stop();
}

void SlotReels::Finish()
{
	if(!onDone) return;
	for(Reel& reel : reels)
	{
		reel.time = reel.seconds;
		// Passes all the cells that are left, so the result lands on the line just as in a roll
		// watched to its end.
		Place(reel, travel);
	}
	Stop();
}

void SlotReels::Stop()
{
	Log("滚动结束");
	// onDone is emptied before it is called, so the callback may start a new roll without having
	// it wiped out afterwards.
	std::exchange(onDone, nullptr)();
	Log("获得奖励");
}

Routine Fidget(Clips& pig)
{
	// Plays first and waits afterwards; when the idle clip ends, its callback puts on the second
	// one. The clips are held by reference and must outlive the routine.
	for(;; co_await Seconds(4)) pig.Play("idle", Loop::Once, [&pig] { pig.Play("jingzhi"); });
}

// --- Chances --------------------------------------------------------------------------

void ShowSlotChance(Object& line, string_view sheet, const vector<string>& icons, const string& prize, double percent)
{
	// The objects count from 1, so icons[0] goes to "icon1". An icon without an object is skipped,
	// but both texts below must exist.
	for(size_t i = 0; i < icons.size(); ++i)
		if(Object* const icon = line.FindBelow("icon" + std::to_string(i + 1)))
		{
			icon->Get<Image>()->picture = AssetManager::Instance().LoadTexture(string(sheet), icons[i]);
			icon->Get<Image>()->NativeSize();
		}
	line.FindBelow("slotRewardNumTxt")->Get<Text>()->Set(prize);
	line.FindBelow("probabilityTxt")->Get<Text>()->Set(Percent(Numeral(percent)));
}

}
