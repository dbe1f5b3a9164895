// Nothing of the land stands between the camera and what the player has to see: workplaces, people who wait for a bed,
// crates.
#include "config/building_tables.h"
#include "host/drawing.h"
#include "host/scene.h"
#include "map/world/point_manager.h"
#include "tests/survivors/full_camp.h"

using namespace TessaryGame;

namespace {

// Whether a point in the space of a form, which is one unit wide and stands on its ground, lies within it.
bool IsWithin(host::Form form, vec3 at)
{
	using host::Form;
	const float round = glm::length(vec2(at.x, at.z));
	if(at.y < 0 || at.y > 1 || std::max(std::abs(at.x), std::abs(at.z)) > .5f) return false;
	switch(form)
	{
	case Form::Cylinder: return round < .5f;
	case Form::Cone: return round < .5f * (1 - at.y);
	case Form::Gable: return std::abs(at.z) < .5f * (1 - at.y);
	case Form::Ball: return glm::distance(at, vec3(0, .5f, 0)) < .5f;
	case Form::Patch: return false;
	default: return true;
	}
}

struct ViewTest : FullCamp, testing::WithParamInterface<int>
{
	struct Thing
	{
		host::Form form;
		mat4 toForm;
		string name;
	};
	vector<Thing> things;

	void Collect(const Object& part)
	{
		if(!part.IsLive()) return;
		if(const host::Shapes* const shapes = part.Get<host::Shapes>())
			for(const host::Shape& shape : shapes->list)
				if(!shape.look.SeenThrough())
					things.push_back({shape.form, glm::inverse(part.World() * shape.place), part.name});
		for(const Object* const child : part.Children()) Collect(*child);
	}

	void ExpectSeen(vec3 place, const string& what)
	{
		constexpr float far = 12, step = .08f;
		const vec3 toCamera = -host::MainCamera()->object.Forward();
		for(const Thing& thing : things)
		{
			const vec3 from(thing.toForm * vec4(place, 1)), way(thing.toForm * vec4(toCamera, 0));
			const vec3 middle(0, .5f, 0); // most things are nowhere near
			const float nearest = glm::dot(middle - from, way) / glm::dot(way, way);
			if(glm::distance(from + way * nearest, middle) > .87f) continue;
			for(float along = 0; along < far; along += step)
				if(IsWithin(thing.form, from + way * along))
				{
					ADD_FAILURE() << what << " at " << place.x << " " << place.z << " is behind " << thing.name << " "
					              << along << " before it";
					return;
				}
		}
	}
};

}

TEST_P(ViewTest, TheLandHidesNothingOfTheCamp)
{
	GoTo(GetParam());
	for(const Object* const root : host::Roots())
		if(const Object* const land = root->Child("land")) Collect(*land);
	ASSERT_GT(things.size(), 100u);
	const PointManager& points = *PointManager::Instance();
	for(const auto& [building, places] : points.buildWorkListDic)
		for(const auto& place : places)
			ExpectSeen(place->WorldPosition() + vec3(0, .4f, 0), "workplace of " + std::to_string(building));
	if(points.guideWorkPar)
		for(const Object* const place : points.guideWorkPar->Children())
			ExpectSeen(place->WorldPosition() + vec3(0, .4f, 0), "waiting place " + place->name);
	for(const auto* const places : {&points.scienceBoxPosList, &points.surpriseBoxPosList})
		for(const vec3& place : *places) ExpectSeen(place + vec3(0, .3f, 0), "crate");
}
INSTANTIATE_TEST_SUITE_P(Camps, ViewTest, testing::Values(1, 2, 3, 4, 5, 1002, 1003));
