/*
 * Maps speeds, building types and farm progress to clip names, and a clip name to the tool shown
 * with it. These are plain lookups that keep no state.
 */
#include "survivors/workers/people_clips.h"
#include "rules/camp/build_type.h"

namespace TessaryGame {

string_view PeopleClips::ToolOf(string_view clip)
{
	constexpr std::pair<string_view, string_view> tools[]{{"run_zy", "canpan"}, {"walk_zy", "guanzi"},
	    {"clean", "saozhou"}, {"clear", "tieqiao"}, {"beat", "chuizi"}, {"spell", "tong"}, {"fell", "futou"},
	    {"build", "muban"}, {"watering", "shuihu"}, {"sos", "paizi_sos"}, {"protest_1", "paizi_sos"},
	    {"mow", "liandao"}, {"cook", "shaozi"}};
	for(const auto& [name, tool] : tools)
		if(name == clip) return tool;
	// Clips without an entry, such as "walk", need no tool.
	return {};
}

string_view PeopleClips::Walking(MoveSpeed_Enum speed)
{
	// Indexed by the enum's value, so the order must follow MoveSpeed_Enum and a new speed needs
	// an entry here.
	constexpr string_view clips[]{"weak_walk", "walk", "run", "walk_zy", "run_zy", "run"};
	return clips[size_t(speed)];
}

string_view PeopleClips::Working(int buildType)
{
	switch(buildType)
	{
	case B_Cutting: return "fell";
	case B_Canteen: return "cook";
	case B_Wood: return "build";
	case B_Oil: return "oil";
	case B_collection:
	case B_collection2:
	case B_event2_collection:
	case B_event2_collection2: return "clear";
	case B_greenhouse: return "watering";
	case B_machineshop:
	case B_event2_machineShop:
	case B_event3_cube1:
	case B_event3_cube2:
	case B_event3_intelligence1:
	case B_event3_intelligence2: return "machine";
	default: return "beat";
	}
}

const PeopleClips::FarmStage& PeopleClips::Farming(double progress)
{
	// Sorted from the highest share down, because the first match wins: .6 misses .75 and gives
	// stage 3. A progress below 0 ends at stage 1.
	static constexpr FarmStage stages[]{{4, .75f, "mow"}, {3, .5f, "gain"}, {2, .25f, "watering"}, {1, 0, "spell"}};
	for(const FarmStage& stage : stages)
		if(progress >= stage.from) return stage;
	return stages[3];
}

}
