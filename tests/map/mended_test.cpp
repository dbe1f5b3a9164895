// What people put up where a ruin was stands in nobody's way: Odo walks straight from the ruin that he has just cleared
// to the next one, and back to the Lampwagon.
#include "config/map_tables.h"
#include "host/files/assets.h"
#include "rules/camp/wasteland.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

namespace {

struct MendedTest : testing::TestWithParam<int>
{
	// Declared before the scene, so it is made first and goes last: the asset is let go while the
	// camp still exists.
	Camp camp{GetParam()};
	host::Asset<Object> scene;

	void SetUp() override
	{
		const string name = "capter_" + std::to_string(GetParam());
		scene = host::Load<Object>(name, name);
		ASSERT_TRUE(scene);
	}

	static vec2 OnGround(const Object& thing) { return {thing.Position().x, thing.Position().z}; }
	vec2 DigsAt(const WasteChapter_Data& ruin) const
	{
		// The numbers lie as on a keypad: 2 is towards smaller z, 8 towards larger, 4 and 6 to the
		// sides. A ruin at (10, 5) with Lookto 6 is dug at from (11, 5). Other values make at()
		// throw.
		const std::map<int, vec2> sides{{2, {0, -1}}, {4, {-1, 0}}, {6, {1, 0}}, {8, {0, 1}}};
		return OnGround(*scene->Child("WasteManager/wasteTrans/" + std::to_string(ruin.ID))) + sides.at(ruin.Lookto);
	}
	static float Distance(vec2 point, vec2 from, vec2 to)
	{
		// How far along the way the nearest point lies, from 0 to 1. For (2, 3) beside the way
		// from (0, 0) to (4, 0) it is 8 / 16 = .5, so the distance is 3. Beyond the ends the clamp
		// takes the end itself. Both ends must differ.
		const float along = glm::dot(point - from, to - from) / glm::dot(to - from, to - from);
		return glm::distance(point, glm::mix(from, to, glm::clamp(along, 0.f, 1.f)));
	}
};

}

TEST_P(MendedTest, StandsBesideAllWays)
{
	constexpr float room = .95f; // half of such a thing, and he
	vector<WasteChapter_Data> ruins = WasteChapter_Manage::DataArray();
	std::erase_if(ruins, [](const WasteChapter_Data& piece) { return WasteType(piece.Type) != WasteType::Ruin; });
	const auto& things = scene->Child("WasteManager/mended")->Children();
	EXPECT_GE(things.size(), 5u);
	for(const Object* const thing : things)
	{
		const auto isIts = [&](const WasteChapter_Data& ruin) { return std::to_string(ruin.ID) == thing->name; };
		const auto expectRoom = [&](vec2 from, vec2 to, int ruin) {
			EXPECT_GT(Distance(OnGround(*thing), from, to), room)
			    << "what stands for ruin " << thing->name << ", beside " << ruin;
		};
		EXPECT_TRUE(std::ranges::any_of(ruins, isIts)) << "there is no ruin " << thing->name;
		for(const WasteChapter_Data& ruin : ruins)
		{
			expectRoom(DigsAt(ruin), vec2(0), ruin.ID);
			// A thing stands only once its own ruin is cleared, so ways to that ruin are left out,
			// but those from it count.
			for(const WasteChapter_Data& next : ruins)
				if(next.ID != ruin.ID && next.Area == ruin.Area && !isIts(next))
					expectRoom(DigsAt(ruin), DigsAt(next), ruin.ID);
		}
	}
}
INSTANTIATE_TEST_SUITE_P(Chapters, MendedTest, testing::Range(1, 6));
