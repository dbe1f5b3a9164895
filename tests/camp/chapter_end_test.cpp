#include "camp/chapter_end.h"
#include "host/scene.h"
#include "rules/globe_events.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(ChapterEnd, TheChapterStandsStillUntilTheMapShowsTheNextOne)
{
	for(const int chapter : {1, 2})
	{
		Camp camp(chapter);
		int next = 0;
		const host::Subscription shown = GlobeFunction::Events().ChapterMapEvent.Listen([&](int id) { next = id; });
		GlobeFunction::ChapterOverAnim();
		camp.host.RunFor(4.5f);
		EXPECT_TRUE(GlobeFunction::isStopChapter());
		EXPECT_EQ(next, 0);
		camp.host.RunFor(1);
		EXPECT_FALSE(GlobeFunction::isStopChapter());
		EXPECT_EQ(next, chapter + 1);
	}
}

TEST(ChapterEnd, WhoLeavesTheSceneEndsIt)
{
	Camp camp;
	GlobeFunction::ChapterOverAnim();
	camp.host.RunFor(1);
	EXPECT_TRUE(GlobeFunction::isStopChapter());
	host::LoadScene("JumpScene");
	camp.host.RunFor(0.1f);
	EXPECT_FALSE(GlobeFunction::isStopChapter());
}
