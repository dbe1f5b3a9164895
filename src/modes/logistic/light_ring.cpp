/*
 * Runs lights round a ring of prize cells. Init collects the cells and has to come before Play,
 * which starts one routine for each light; Steps sets the length of its way so that it ends on the
 * wanted cell. A routine just touches cells as it passes, and each cell fades by itself in Frame.
 * The count in running tells when the last light has stopped.
 */
#include "modes/logistic/light_ring.h"
#include "config/logistic_shop_tables.h"
#include "engine/assets/music_manager.h"
#include "game/ui/widgets.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "modes/logistic/panels.h"

namespace TessaryGame {

HOST_COMPONENT(GameShowItem, icon, lightIcon, numTxt, selectIcon, selectEffect)
HOST_COMPONENT(LightRing)

constexpr int Dark = 4, SlowSteps = 8;

// --- A cell -----------------------------------------------------------------------------

void GameShowItem::InitUI(const GameConsole_Data& row)
{
	icon->picture = BigItemIcon(row.ItemGameConsole);
	icon->NativeSize();
	numTxt->Set(WonAmount(row));
}

void GameShowItem::Light(float interval)
{
	// A cell that still glows starts again at its first picture, at the pace of the newest light.
	intervalTime = interval;
	lightIndex = 0;
	lightTime = 0;
	ShowLight();
}

void GameShowItem::ShowLight()
{
	lightIcon->object.Show(lightIndex < Dark);
	if(lightIndex < Dark) SetStyle(lightIcon->object, "light" + std::to_string(lightIndex + 1));
}

void GameShowItem::Frame(float dt)
{
	// Moves on by one picture a frame at most; time left over is dropped.
	if(lightIndex >= Dark || (lightTime += dt) < intervalTime) return;
	lightTime = 0;
	++lightIndex;
	ShowLight();
}

void GameShowItem::Select(bool isSelected)
{
	selectIcon->Show(isSelected);
	selectEffect->Show(isSelected);
	// The pulse of an earlier win would go on changing the scale set below.
	KillTweens(object);
	object.SetScale(vec3(isSelected ? 1.3f : 1));
	if(!isSelected) return;
	const auto scale = [this](float size, float seconds) {
		return To(object, property::Scale, vec3(size), seconds).Eased(Ease::QuadIn);
	};
	Sequence(*this)
	    .Then(scale(1, .35f))
	    .Then(scale(1.05f, .1f))
	    .Then(scale(1, .1f))
	    .Then(scale(1.05f, .1f))
	    .Then(scale(1, .1f));
}

// --- The lights -------------------------------------------------------------------------

void LightRing::Init()
{
	gameShowItemList.clear();
	for(GameShowItem* const cell : object.FindAll<GameShowItem>()) gameShowItemList.push_back(cell);
	const auto& table = GameConsole_Manage::DataArray();
	for(size_t i = 0; i < std::min(table.size(), gameShowItemList.size()); ++i)
	{
		gameShowItemList[i]->InitUI(table[i]);
		gameShowItemList[i]->Select(false);
	}
}

// All lights run a fixed way, later ones two laps more each, and then on to their cell.
int LightRing::Steps(int from, int target, int light, int cells)
{
	constexpr int fixedSteps = 32;
	const int run = fixedSteps + 2 * light * cells;
	// With from 3, target 10, light 1 and 14 cells, run is 60 and rest is -61 % 14 = -5, which the
	// next line lifts to 9. The way has 60 + 9 + 8 = 77 steps, and (3 + 77) % 14 is 10 again.
	const int rest = (target - SlowSteps - from - run) % cells;
	return run + (rest + cells) % cells + SlowSteps;
}

void LightRing::Play(const vector<int>& rows)
{
	constexpr int distance = 5;
	const int cells = int(gameShowItemList.size());
	if(cells == 0) return;
	for(const Ref<GameShowItem>& cell : gameShowItemList) cell->Select(false);
	const int first = Random::Int(0, cells);
	for(int light = 0; light < int(rows.size()); ++light)
	{
		// Each light starts five cells behind the one before. In C++ the remainder of a negative
		// number is negative, hence the second step: with 14 cells and first at 2, light 1 gets -3
		// and then 11.
		const int from = ((first - distance * light) % cells + cells) % cells;
		// Rows count from 1, cells from 0.
		const int steps = Steps(from, rows[size_t(light)] - 1, light, cells);
		++running;
		Component::Run([this, from, steps] { return Run(from, steps); });
	}
}

// Every second cell ticks, the last ones ever later: so one hears the light come to rest.
static bool Ticks(int left)
{
	constexpr int last[]{0, 5, 9, 12, 15};
	// Near the end ticks fall at 17, 15, 12, 9, 5 and 0 steps left, so the gaps widen from two
	// cells to five.
	return left > 15 ? left % 2 == 1 : std::ranges::find(last, left) != std::end(last);
}

Routine LightRing::Run(int from, int steps)
{
	constexpr float fast = .02f, slower = .003f;
	float interval = fast;
	size_t at = size_t(from);
	gameShowItemList[at]->Light(interval);
	for(int step = 1; step <= steps; ++step)
	{
		co_await Seconds(interval);
		at = (at + 1) % gameShowItemList.size();
		// Nine raises take the interval from .02 to .047. The last one comes after the final wait
		// and just slows the glow of the winning cell.
		if(step >= steps - SlowSteps) interval += slower;
		gameShowItemList[at]->Light(interval);
		if(Ticks(steps - step)) MusicManager::PlayOften("tick");
	}
	gameShowItemList[at]->Select(true);
	--running;
}

}
