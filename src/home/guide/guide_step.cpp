/*
 * Looks up the entry for a guide step and supplies the ready-made actions, conditions and scenes
 * that such entries can use. FindGuideStep goes through four separate lists first and the controls
 * announced by areas last; GuideStep::Button then asks the areas again. The builders return
 * closures that fetch managers and player data when called, so an entry can be made before any of
 * these exist.
 */
#include "home/guide/guide_step.h"
#include "camp/buildings/build_panel.h"
#include "camp/buildings/build_up_panel.h"
#include "config/map_tables.h"
#include "engine/area.h"
#include "engine/panels/ui_mgr.h"
#include "home/guide/guide_panel.h"
#include "map/buildings/build_manager.h"
#include "map/world/cloud_manager.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

// Controls that areas announce. A step with an entry of its own only takes its control from there.
static const vector<GuideStep>& AreaSteps()
{
	// Gathered once, at the first call, and kept: FindGuideStep hands out pointers into it.
	static const vector<GuideStep> steps = [] {
		vector<GuideStep> all;
		for(const GameArea& area : Areas())
			for(const GameArea::FingerTarget& finger : area.fingers)
				all.push_back({.step = finger.step, .button = finger.control});
		return all;
	}();
	return steps;
}

function<Object*()> GuideStep::Button() const
{
	// A control announced by an area goes before the entry's own `button`; if several areas name
	// the step, the first counts.
	const auto announced = std::ranges::find(AreaSteps(), step, &GuideStep::step);
	return announced != AreaSteps().end() ? announced->button : button;
}

const GuideStep* FindGuideStep(int step)
{
	const int chapter = PlayerDataManager::GetCurChapterID();
	// The first match wins, so the bare area entries come last, or they would hide a scene written
	// for the same step. Both ends of the chapter range belong to it.
	for(const auto& part : {FirstChapterSteps, LaterChapterSteps, ActivitySteps, EventSteps, AreaSteps})
		for(const GuideStep& entry : part())
			if(entry.step == step && entry.in.first <= chapter && chapter <= entry.in.last) return &entry;
	return nullptr;
}

Action Steps::Build(int building)
{
	return [=] {
		BuildManager* const builds = BuildManager::Instance();
		// Asked when the action runs, so a second call while the site stands begins nothing new.
		// The panel closes either way.
		if(builds && !HasSite(building)()) builds->CreateNewBuild(building);
		UIMgr::HideUI<BuildPanel>();
	};
}

Action Steps::AddWorker()
{
	return [] {
		const Object* const button = FindControl("BuildUpPanel/btnAdd");
		if(Button* const add = button ? button->Get<Button>() : nullptr) add->Press();
	};
}

function<bool()> Steps::HasSite(int building)
{
	return [=] { return PlayerDataManager::GetBuildDataByID(building) != nullptr; };
}

function<bool()> Steps::IsBuilt(int building)
{
	return [=] { return PlayerDataManager::GetCurChapter().IsHaveBuild(building); };
}

function<bool()> Steps::HasWorkers(int building, int count)
{
	return [=] {
		const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(building);
		const WorkerManager* const people = WorkerManager::Instance();
		// An id of 0 means that nobody is free. With a count of 3, two at work and nobody free,
		// this is true, so the step does not wait for people who cannot come.
		return build && build->isBuildOk &&
		    (build->GetWorkPeopleNum() >= count || (people && people->GetOneFreeWorkerId() == 0));
	};
}

Routine Steps::ShowSite(GuidePanel& guide) { co_await Stage::FlyTo(guide.Guide(), 0, 1.2f); }

void Steps::OpenCloudOf(int guide, float seconds)
{
	constexpr int byGuide = 2;
	CloudManager* const clouds = CloudManager::Instance();
	for(const CloudUnlock_Data& row : CloudUnlock_Manage::DataArray())
		if(clouds && row.UnlockType == byGuide && row.GuideId == guide) clouds->ChangeToSize(row.ID, seconds);
}

Routine Steps::OpenCloud(GuidePanel& guide)
{
	co_await Stage::FlyTo(guide.Guide(), 0, 1.2f);
	OpenCloudOf(guide.Guide());
	co_await Seconds(.5f);
}

}
