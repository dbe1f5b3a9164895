// The scene of a chapter: people get to every place that its markers name, with all buildings standing.
#include "config/building_tables.h"
#include "host/drawing/drawing.h"
#include "host/files/assets.h"
#include "host/ground/navigation.h"
#include "tests/rules/camp.h"

using namespace host;
using namespace TessaryGame;

namespace {

constexpr float Near = .45f; // steps aside that nobody notices

// The constructor loads the scene, and SetUp checks it, as ASSERT_TRUE cannot be used in a
// constructor. The world gets copies of the ground, of what stands on it and of every building,
// before anybody walks.
struct SceneTest : testing::Test
{
	Camp camp;
	Asset<Object> scene;
	Walker* walker = nullptr;

	explicit SceneTest(int chapter = 1) : camp(chapter)
	{
		const string name = "capter_" + std::to_string(chapter);
		scene = Load<Object>(name, name);
	}

	void SetUp() override
	{
		ASSERT_TRUE(scene);
		for(const char* part : {"ground", "land", "MapManager/repair"}) Copy(*scene->Child(part));
		const auto& sites = scene->Child("BuildManager")->Children();
		for(const BuildChapter_Data& building : BuildChapter_Manage::DataArray())
		{
			const Asset<Object> model = Load<Object>(building.ModelName, building.ModelName);
			ASSERT_TRUE(model) << building.ModelName;
			// IDs count from 1 and the sites stand in their order: building 2 goes to sites[1].
			Copy(*model).SetPosition(sites[building.ID - 1]->Position());
		}
		walker = &New("walker").Add<Walker>();
		// So fast that the .2 seconds in Walk() are enough for 200 units, farther than any way in
		// the camp needs.
		walker->speed = 1000;
	}

	// Where somebody who sets out from the middle of the camp ends up.
	vec3 Walk(vec3 goal)
	{
		walker->object.SetPosition({0, 0, -3});
		walker->GoTo(goal);
		camp.host.RunFor(.2f);
		return walker->object.Position();
	}

	// Goes down to the marks without children and walks to those; the ones above them merely
	// group. The names on the way are joined for the message, and a failure does not end the
	// search, so one run lists every place that cannot be reached.
	void ExpectReached(const Object& marks, const string& what)
	{
		for(const Object* mark : marks.Children()) ExpectReached(*mark, what + "/" + mark->name);
		if(!marks.Children().empty()) return;
		const vec3 at = marks.WorldPosition(), end = Walk(at);
		if(glm::distance(vec2(at.x, at.z), {end.x, end.z}) > Near)
			ADD_FAILURE() << what << " at " << at.x << " " << at.z << " ends at " << end.x << " " << end.z;
	}
};

// Takes the chapter from the parameter and shares the rest with SceneTest, whose own tests stay
// with chapter 1.
struct EveryCamp : SceneTest, testing::WithParamInterface<int>
{
	EveryCamp() : SceneTest(GetParam()) {}
};

}

TEST_F(SceneTest, PeopleEnterByTheDoor)
{
	const vec3 bed = scene->Child("PointManager/build/2/workFree")->Children()[0]->Position();
	const vec3 house = scene->Child("BuildManager")->Children()[1]->Position();
	// Starts in front of the house at the same x as the bed, so that the straight line leads
	// through the wall. The way round by the door is longer, yet no great detour.
	walker->object.SetPosition(house + vec3(bed.x, 0, 3));
	walker->GoTo(house + bed);
	EXPECT_GT(walker->Left(), 8) << "through the wall";
	EXPECT_LT(walker->Left(), 14);
}

TEST_P(EveryCamp, PeopleReachEveryPlace)
{
	const Object& marks = Copy(*scene->Child("PointManager"));
	for(const char* name : {"build", "eatGet", "canteenDoorIn", "canteenDoorOut", "eatFoorPar", "eatWaitPar",
	        "canteenWait", "canteenOut", "cheer", "guideWorkPar", "guideLeave", "heroAnfu"})
		ExpectReached(*marks.FindBelow(name), name);
}

// Trees, towers and houses that are no buildings of the player's stand between those.
TEST_P(EveryCamp, NobodyWalksThroughWhatStandsInTheWay)
{
	vector<mat4> solids; // from the world into each form that is as large as a person
	for(const char* const part : {"land", "repair"})
		for(const Shapes* const shapes : FindObject(part)->FindAll<Shapes>())
			for(const Shape& shape : shapes->list)
			{
				// The columns of the matrix are the form's axes in the world, so their lengths are
				// its size. Forms that are thin along one axis are left out, and so are patches.
				const mat4 place = shapes->object.World() * shape.place;
				const auto isWide = [&](int axis) { return glm::length(vec3(place[axis])) > .7f; };
				if(shape.form != Form::Patch && isWide(0) && isWide(1) && isWide(2))
					solids.push_back(glm::inverse(place));
			}
	// Looks from the form's own space, where it is one unit high and its middle axis is at zero.
	// The circle of .4 forgives grazing: with a form 2 wide, whoever stays .8 from the axis
	// passes.
	const auto isInside = [](const mat4& solid, vec3 breast) {
		const vec3 at = vec3(solid * vec4(breast, 1));
		return glm::length(vec2(at.x, at.z)) < .4f && at.y > 0 && at.y < 1;
	};
	const auto& buildings = Copy(*scene->Child("PointManager")).Child("build")->Children();
	// At this speed a step of .05 seconds covers .4 units. The smallest form kept is .7 wide and
	// counts as .56, so nobody crosses its middle between two looks.
	walker->speed = 8;
	for(const Object* const from : buildings)
		for(const Object* const to : buildings)
		{
			walker->object.SetPosition(from->Child("door1")->WorldPosition());
			walker->GoTo(to->Child("door1")->WorldPosition());
			while(walker->Left() > 0)
			{
				camp.host.RunFor(.05f);
				const vec3 at = walker->object.Position();
				if(std::ranges::none_of(
				       solids, [&](const mat4& solid) { return isInside(solid, at + vec3(0, .8f, 0)); }))
					continue;
				ADD_FAILURE() << "from " << from->name << " to " << to->name << " through what stands at " << at.x
				              << " " << at.z;
				// One failure for each way is enough; the next pair follows.
				break;
			}
		}
}
INSTANTIATE_TEST_SUITE_P(Scene, EveryCamp, testing::Range(1, 6));

TEST_F(SceneTest, TheHeroReachesEveryPieceAroundTheCampButNotTheGorge)
{
	// The goal lies beyond the edge, and the walker has to stop before z -43.
	EXPECT_GT(Walk({20, 0, -46}).z, -43);
	for(const Object* piece : Copy(*scene->Child("WasteManager/wasteTrans")).Children())
		ExpectReached(*piece->Child("start"), piece->name);
}
