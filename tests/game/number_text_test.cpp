/*
 * Checks how numbers become the short texts that a player reads. Amounts are rounded to the
 * nearest, what he has is cut and what he must pay is rounded up, so the texts do not promise more
 * than he can afford. The last test shows that decimal point, percent and price follow the
 * language loaded at the time of the call.
 */
#include "config/items.h"
#include "engine/texts/language_manager.h"
#include "game/number_text.h"
#include "game/ui/task_face.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;

TEST(NumberText, Amounts)
{
	const host::Host host;
	constexpr double most = std::numeric_limits<double>::max();
	const struct
	{
		double amount;
		int digits;
		// The first text rounds and the second goes down: 12.349 becomes 12.35 or 12.34, and
		// -12.341 becomes -12.34 or -12.35. Halves go to the even number, so 12.5 without digits
		// is 12 but 13.5 is 14. The second text takes no notice of the digits asked for. Letters
		// begin at 100000, after rounding: 99999.6 is already 100K.
		const char *text, *resource;
	} cases[]{
	    {0, 2, "0", "0"},
	    {0.5, 2, "0.5", "0.5"},
	    {0.999, 2, "1", "0.99"},
	    {12.349, 2, "12.35", "12.34"},
	    {-12.341, 2, "-12.34", "-12.35"},
	    {12.5, 0, "12", "12.5"},
	    {13.5, 0, "14", "13.5"},
	    {1234.5, 2, "1234", "1234"},
	    {99999.4, 0, "99999", "99999"},
	    {99999.6, 0, "100K", "100K"},
	    {150000, 1, "150K", "150K"},
	    {-150000, 1, "-150K", "-150K"},
	    {999999, 2, "1M", "1M"},
	    {999994, 2, "999.99K", "999.99K"},
	    {2500000, 2, "2.5M", "2.5M"},
	    {1.2345e13, 2, "12.34T", "12.34T"},
	    {3e27, 0, "3aa", "3aa"},
	    {1.5e104, 1, "150az", "150az"},
	    {1e105, 2, "1e+105", "1e+105"},
	    {-1e300, 2, "-1e+300", "-1e+300"},
	    {most, 2, "多语言错误!", "1.7976931348623157e+308"},
	    {std::numeric_limits<double>::infinity(), 2, "多语言错误!", "1.7976931348623157e+308"},
	};
	for(const auto& each : cases)
	{
		EXPECT_EQ(GlobeFunction::NumberExtension(each.amount, each.digits), each.text) << each.amount;
		EXPECT_EQ(GlobeFunction::ResourcesNumberExtension(each.amount, each.digits), each.resource) << each.amount;
	}
}

// Whoever reads that he has enough can pay.
TEST(NumberText, StocksAndPricesAreCountedWhole)
{
	const host::Host host;
	constexpr std::pair<double, const char*> stocks[]{
	    {0.8, "0"}, {9.99, "9"}, {328.95, "328"}, {99999.9, "99999"}, {149999, "149K"}, {2.999e9, "2.99B"}};
	for(const auto& [have, text] : stocks) EXPECT_EQ(GlobeFunction::StockNumber(have), text) << have;
	// Goods lose their fraction towards zero, so -33.25 is -33. What is a hair below a whole
	// number counts as that number, and less than one keeps its fraction, as 0 would look like
	// nothing.
	constexpr std::pair<double, const char*> goods[]{
	    {573.98, "573"}, {-33.25, "-33"}, {29.9999999, "30"}, {0.4, "0.4"}, {2.5e6, "2.5M"}};
	for(const auto& [given, text] : goods) EXPECT_EQ(GlobeFunction::GoodsNumber(given), text) << given;
	constexpr std::pair<double, const char*> prices[]{{60, "60"}, {41.67, "42"}, {150000, "150K"}, {4.5e9, "4.5B"}};
	for(const auto& [need, text] : prices) EXPECT_EQ(GlobeFunction::PriceNumber(need), text) << need;
}

TEST(NumberText, WhoHasEnoughReadsNoLessThanHeNeeds)
{
	const host::Host host;
	for(const double need : {41.67, 1963.4, 149500., 1e6, 2.194e6, 9.5361e6})
	{
		// With the need given, a stock that just suffices reads like the price: 41.67 of 41.67 is
		// 42 on both sides, although a stock alone would be cut to 41.
		EXPECT_EQ(GlobeFunction::StockNumber(need, need), GlobeFunction::PriceNumber(need));
		// The next smaller double is the closest case of too little, and even there the two texts
		// must differ.
		EXPECT_NE(GlobeFunction::StockNumber(std::nextafter(need, 0), need), GlobeFunction::PriceNumber(need));
	}
	EXPECT_EQ(GlobeFunction::StockNumber(328.95, 60), "328");
	EXPECT_EQ(GlobeFunction::StockNumber(std::numeric_limits<double>::max(), 60), "60") << "there is no end of it";
}

TEST(NumberText, ATaskTellsOneGoal)
{
	const host::Host host;
	LanguageManager::LoadLanguage("EN");
	// The task keeps just the address of these words, so they have to outlive it.
	const vector<int> collect{140, 3};
	const TaskRow task{
	    .type = ChapterTaskType::collectHeroExp, .target = 2193.4, .item = Item::Greens, .words = &collect};
	EXPECT_TRUE(TaskWords(task).starts_with("Collect 2194 ")) << TaskWords(task);
	// The goal of 2193.4 is rounded up in the sentence and in both halves of the count, so a
	// finished task does not read 2193/2194.
	EXPECT_EQ(TaskCount(task, 0), "0/2194");
	EXPECT_EQ(TaskCount(task, task.target), "2194/2194");
}

TEST(NumberText, FollowsTheLanguage)
{
	const host::Host host;
	// The no-break space in German and French keeps a number and its sign on one line.
	const struct
	{
		const char *language, *amount, *share, *price;
	} cases[]{{"EN", "2.5M", "0.5%", "$4.99"}, {"DE", "2,5M", "0,5\u00a0%", "4,99\u00a0$"},
	    {"FR", "2,5M", "0,5\u00a0%", "4,99\u00a0$"}, {"PT", "2,5M", "0,5%", "$4,99"}, {"JP", "2.5M", "0.5%", "$4.99"}};
	for(const auto& [language, amount, share, price] : cases)
	{
		LanguageManager::LoadLanguage(language);
		EXPECT_EQ(GlobeFunction::NumberExtension(2.5e6, 2), amount);
		EXPECT_EQ(Percent(Numeral(.5)), share);
		EXPECT_EQ(PriceTag(4.99), price);
	}
}
