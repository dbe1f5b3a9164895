/*
 * Writes a thousand lines into a log book and checks that its text stays short, keeps the newest
 * lines in the colour of their level and drops old ones.
 */
#include "home/authors/log_book.h"
#include <gtest/gtest.h>

using namespace TessaryGame;

TEST(LogBookTest, KeepsTheNewestLinesInTheirColours)
{
	LogBook book;
	// Odd lines are warnings, even ones notes: 999 turns yellow, 998 white.
	for(int i = 0; i < 1000; ++i) book.Append(i % 2 ? Level::Warning : Level::Note, "line " + std::to_string(i));
	const string text = book.Text();
	EXPECT_LT(text.size(), 5400u);
	EXPECT_NE(text.find("<color=yellow>line 999</color>"), string::npos);
	EXPECT_NE(text.find("<color=white>line 998</color>"), string::npos);
	EXPECT_EQ(text.find("line 500<"), string::npos);
	book.Append(Level::Exception, "oh");
	EXPECT_NE(book.Text().find("<color=red>oh"), string::npos);
}
