/*
 * Puts the JSON together as text, so `folder` has to end with a separator and `more` has to be
 * finished fields without a leading comma.
 */
#include "start/new_camp.h"
#include <fstream>

namespace TessaryGame {

void WriteNewCamp(const string& folder, int chapter, string_view more)
{
	std::ofstream(folder + "PlayerData.json") << R"({"curChapterID":)" << chapter << R"(,"maxChapterID":)" << chapter
	                                          << (more.empty() ? "" : ",") << more << "}";
	std::ofstream(folder + "ChapterSaveData.json") << R"({"chapterDic":{")" << chapter << R"(":{"curNewbieID":15}}})";
}

}
