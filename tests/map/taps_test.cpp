// A tap means what one sees under the finger: every place of a crate, every piece of the wasteland, every building and
// everything that is broken in all chapters is looked at from above and tapped.
#include "engine/assets/asset_manager.h"
#include "engine/world/raycast_manager.h"
#include "engine/world/tag_manager.h"
#include "host/drawing/drawing.h"
#include "host/ground/physics.h"
#include "map/buildings/click_build_id.h"
#include "map/world/point_manager.h"
#include "rules/camp/scene_ad_box.h"
#include "survivors/wasteland/waste_manager.h"
#include "tests/harness.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

namespace {

// Each chapter gets a fresh game and two seconds to settle. The test then hands things one by one
// to Answers, which moves the real camera and sends real screen points through the raycast.
struct TapsTest : testing::TestWithParam<int>
{
	Game game;

	void SetUp() override
	{
		game.StartIn(GetParam());
		game.Wait(2);
	}

	// How many of nine points within its body mean the thing itself.
	static int Answers(const Object& thing)
	{
		// Both the collider and the ClickBuildID are used unchecked, so whoever calls this has to
		// pass a thing that has them.
		const Collider& body = *thing.Find<Collider>();
		const Camera& camera = *MainCamera();
		Object& eye = camera.object;
		const vec3 middle = body.object.ToWorld(body.centre);
		// Stepping back 50 units along its own line of sight puts the middle of the body in the
		// centre of the view without turning the camera. It stays there until the next thing is
		// looked at.
		eye.SetWorldPosition(middle - eye.Forward() * 50.f);
		int answers = 0;
		for(int point = 0; point < 9; ++point)
		{
			// The three bits of the number choose a corner: 5 is binary 101 and gives (.5, -.5,
			// .5). Point 8 is the centre itself. With the factor .6 the corners lie .3 of the size
			// from the centre, well inside the body.
			const vec3 corner = point == 8 ? vec3(0) : vec3(point & 1, point >> 1 & 1, point >> 2 & 1) - .5f;
			const vec3 at = camera.ToScreen(body.object.ToWorld(body.centre + corner * body.size * .6f));
			const Object* const hit = RaycastManager::Instance()->HitAt(vec2(at));
			// Tag and number are compared, not the object, so another part that means the same
			// building counts as a right answer.
			answers +=
			    hit && hit->tag == thing.tag && hit->Get<ClickBuildID>()->BuildID == thing.Get<ClickBuildID>()->BuildID;
		}
		return answers;
	}
};

}

TEST_P(TapsTest, WhatOneSeesAnswers)
{
	int crates = 0, ruins = 0, buildings = 0, repairs = 0;
	const PointManager& points = *PointManager::Instance();
	for(const auto* const places : {&points.scienceBoxPosList, &points.surpriseBoxPosList})
		for(const vec3& place : *places)
		{
			Object& crate = *AssetManager::Instance().LoadGameobj(SceneADBox::GetAdBoxName(2, 0));
			crate.tag = TagManager::GetTag(TagType::AdBox);
			// Answers reads this component, and a crate may be loaded without it.
			if(!crate.Get<ClickBuildID>()) crate.Add<ClickBuildID>();
			crate.SetWorldPosition(place);
			EXPECT_EQ(Answers(crate), 9) << "crate at " << place.x << " " << place.z;
			Destroy(crate);
			++crates;
		}
	for(const auto& [id, piece] : WasteManager::Instance()->wasteDic)
	{
		if(!piece || !piece->IsLive()) continue;
		// Ruins and buildings may be partly covered by neighbours, so more than half of the nine
		// points is enough. Crates have to answer at all nine.
		EXPECT_GE(Answers(*piece), 5) << "piece " << id;
		++ruins;
	}
	for(const Object* const root : Roots())
		for(const ClickBuildID* const click : root->FindAll<ClickBuildID>(true))
		{
			const Object& shape = click->object;
			if(shape.tag == TagManager::GetTag(TagType::RepairBuild))
			{
				EXPECT_GE(Answers(shape), 5) << "repair " << click->BuildID;
				++repairs;
			}
			if(shape.tag != TagManager::GetTag(TagType::Build) || !shape.Get<Collider>()) continue;
			EXPECT_GE(Answers(shape), 5) << "building " << click->BuildID;
			++buildings;
		}
	// Without these lower bounds a chapter with empty lists would pass without one tap.
	EXPECT_GT(crates, 3);
	EXPECT_GT(ruins, 3);
	EXPECT_GT(buildings, 5);
	EXPECT_EQ(repairs, 2);
}
// The end of the range is left out: chapters 1 to 5.
INSTANTIATE_TEST_SUITE_P(Chapters, TapsTest, testing::Range(1, 6));
