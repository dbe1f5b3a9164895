// Nothing of the land stands between the camera and what the player has to see: workplaces, people who wait for a bed,
// crates, ruins and Murks.
#include "config/building_tables.h"
#include "engine/world/tag_manager.h"
#include "host/drawing/drawing.h"
#include "host/ground/physics.h"
#include "host/objects/scene.h"
#include "map/buildings/click_build_id.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "survivors/wasteland/waste_manager.h"
#include "tests/survivors/full_camp.h"

using namespace TessaryGame;

namespace {

// Whether a point in the space of a form, which is one unit wide and stands on its ground, lies within it.
bool IsWithin(host::Form form, vec3 at)
{
	using host::Form;
	// Distance from the upright axis, for the forms with a circular plan.
	const float round = glm::length(vec2(at.x, at.z));
	// The box around all forms: half a unit to each side and one unit up. The cases below only
	// have to cut away what their form leaves free of it.
	if(at.y < 0 || at.y > 1 || std::max(std::abs(at.x), std::abs(at.z)) > .5f) return false;
	switch(form)
	{
	case Form::Cylinder: return round < .5f;
	// The radius shrinks evenly towards the tip: .5 on the ground, .25 at half height, 0 at the
	// top.
	case Form::Cone: return round < .5f * (1 - at.y);
	// The ridge runs along x, so only z narrows with the height. At y = .75 the roof reaches .125
	// to each side.
	case Form::Gable: return std::abs(at.z) < .5f * (1 - at.y);
	case Form::Ball: return glm::distance(at, vec3(0, .5f, 0)) < .5f;
	// A patch contains no point, so it can't hide anything.
	case Form::Patch: return false;
	default: return true;
	}
}

struct ViewTest : FullCamp, testing::WithParamInterface<int>
{
	// One opaque shape of the land. The matrix takes a point of the world into the unit space that
	// IsWithin understands, and the name serves only the failure message.
	struct Thing
	{
		host::Form form;
		mat4 toForm;
		string name;
	};
	vector<Thing> things;

	// Goes down the tree depth first. A part that is not live ends its branch, so its children are
	// not collected either. Shapes that can be seen through are left out, as they hide nothing.
	void Collect(const Object& part)
	{
		if(!part.IsLive()) return;
		if(const host::Shapes* const shapes = part.Get<host::Shapes>())
			for(const host::Shape& shape : shapes->list)
				if(!shape.look.SeenThrough())
				{
					const mat4 place = part.World() * shape.place;
					// Column 3 of the matrix holds the position. The rounded x and z in the name
					// tell apart the many parts of the land that are called the same.
					const auto at = [&](int axis) { return " " + std::to_string(int(std::lround(place[3][axis]))); };
					things.push_back({shape.form, glm::inverse(place), part.name + at(0) + at(2)});
				}
		for(const Object* const child : part.Children()) Collect(*child);
	}

	// What stands before it, nothing when it is seen.
	string Before(vec3 place) const
	{
		// Looks 12 units towards the camera in steps of .08, which makes about 150 samples for
		// each thing that is near enough. A wall thinner than a step along this line can slip
		// between two samples.
		constexpr float far = 12, step = .08f;
		// One direction serves for every place, so only the angle of the camera matters here, not
		// where it stands.
		const vec3 toCamera = -host::MainCamera()->object.Forward();
		for(const Thing& thing : things)
		{
			// The 1 lets the matrix move the point, the 0 keeps it from moving the direction. The
			// direction is not normalised afterwards, so a step along it is still measured in
			// units of the world.
			const vec3 from(thing.toForm * vec4(place, 1)), way(thing.toForm * vec4(toCamera, 0));
			const vec3 middle(0, .5f, 0); // most things are nowhere near
			// How far along the line its closest point to the middle of the form lies.
			const float nearest = glm::dot(middle - from, way) / glm::dot(way, way);
			// The farthest corner of the unit box is √3/2, about .866, from its middle. A line
			// that stays farther away than .87 can't touch any form.
			if(glm::distance(from + way * nearest, middle) > .87f) continue;
			// Begins at the place itself, so a place that lies inside a thing counts as hidden,
			// too.
			for(float along = 0; along < far; along += step)
				if(IsWithin(thing.form, from + way * along)) return thing.name;
		}
		return "";
	}
	// Adds a failure and goes on, so one run lists everything that is hidden in a camp.
	void ExpectSeen(vec3 place, const string& what) const
	{
		if(const string thing = Before(place); !thing.empty())
			ADD_FAILURE() << what << " at " << place.x << " " << place.z << " is behind " << thing;
	}
};

}

TEST_P(ViewTest, TheLandHidesNothingOfTheCamp)
{
	// Of the eight corners of a building one may be covered. A second one is a failure.
	constexpr int hiddenCorners = 1;
	GoTo(GetParam());
	for(const Object* const root : host::Roots())
		if(const Object* const land = root->Child("land")) Collect(*land);
	// With nothing collected every place would count as seen, so the test stops here if the land
	// was not found.
	ASSERT_GT(things.size(), 100u);
	const PointManager& points = *PointManager::Instance();
	// All places are raised a little, here by .4, so that the look starts above the ground and not
	// within it.
	for(const auto& [building, places] : points.buildWorkListDic)
		for(const auto& place : places)
			ExpectSeen(place->WorldPosition() + vec3(0, .4f, 0), "workplace of " + std::to_string(building));
	if(points.guideWorkPar)
		for(const Object* const place : points.guideWorkPar->Children())
			ExpectSeen(place->WorldPosition() + vec3(0, .4f, 0), "waiting place " + place->name);
	for(const auto* const places : {&points.scienceBoxPosList, &points.surpriseBoxPosList})
		for(const vec3& place : *places) ExpectSeen(place + vec3(0, .3f, 0), "crate");
	for(const auto& [piece, place] : WasteManager::Instance()->posDic)
		ExpectSeen(place + vec3(0, .4f, 0), "piece " + std::to_string(piece) + " of the wasteland");
	for(const Object* const root : host::Roots())
		for(const ClickBuildID* const click : root->FindAll<ClickBuildID>(true))
		{
			const host::Collider* const body = click->object.Get<host::Collider>();
			if(!body || click->object.tag != TagManager::GetTag(TagType::Build)) continue;
			int hidden = 0;
			string by;
			for(int corner = 0; corner < 8; ++corner)
			{
				// The bits of the number choose the corner, and .8 draws it in to .4 of the size
				// from the centre. The outermost edge of a building may be covered.
				const vec3 at = vec3(corner & 1, corner >> 1 & 1, corner >> 2 & 1) - .5f;
				const string thing = Before(body->object.ToWorld(body->centre + at * body->size * .8f));
				// Counts the covered corners and gathers what covers them, so the message names
				// every culprit.
				hidden += !thing.empty();
				by += thing.empty() ? "" : ", " + thing;
			}
			EXPECT_LE(hidden, hiddenCorners) << "building " << click->BuildID << " is behind" << by;
		}
}

TEST_P(ViewTest, ABuildingStandsAboveItsOpenPanel)
{
	GoTo(GetParam());
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
	{
		// Moves the camera the way the game does for an open panel. The wait lets it arrive before
		// the place is measured.
		CapterCameraSet::Instance()->CameraMoveToBuild(row.ID);
		game.Wait(.6f);
		// In shares of the view: half of its width, and three quarters of its height, where the
		// panel leaves room. Every row of the table needs an entry in buildPosDic, as the result
		// of Find is used unchecked.
		const vec3 shown = host::MainCamera()->ToView(*BuildManager::Instance()->buildPosDic.Find(row.ID));
		EXPECT_NEAR(shown.x, .5f, .05f) << "building " << row.ID;
		EXPECT_NEAR(shown.y, .75f, .05f) << "building " << row.ID;
	}
}
// The five chapters and the camps of two activities.
INSTANTIATE_TEST_SUITE_P(Camps, ViewTest, testing::Values(1, 2, 3, 4, 5, 1002, 1003));
