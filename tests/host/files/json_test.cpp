// Saves and tables are JSON: what is written comes back the same, and what cannot be read says where it is wrong.
#include "host/basics/datetime.h"
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/basics/random.h"
#include "host/files/json.h"
#include "host/host.h"
#include <gtest/gtest.h>

using namespace host;

namespace {

// The values have a gap and do not start at 0, so an index in place of the value would show: Angry
// is written as 7. In the text of files it goes by its name.
enum class Mood
{
	Calm = 1,
	Angry = 7
};

// Holds itself through friends, which gives the errors below a path of several steps. The name has
// a default that is not empty, so a missing name ("nobody") differs from an empty one ("").
struct Person
{
	int id = 0;
	string name = "nobody";
	optional<double> wage;
	vector<Person> friends;
	void Fields(FieldList&);
};

struct Base
{
	int version = 3;
	void Fields(FieldList&);
};

// Each member stands for another kind of value that has to survive the trip. The version inherited
// from Base comes first in the text.
struct Save : Base
{
	int64_t coins = 0;
	uint8_t small = 0;
	float speed = 1;
	double amount = 0;
	bool open = true;
	Mood mood = Mood::Calm;
	DateTime saved;
	vector<Person> people;
	vector<bool> flags;
	OrderedMap<int, int> stock;
	OrderedMap<string, Person> heroes;
	array<int, 2> range{};
	vec3 place{0};
	void Fields(FieldList&);
};

}

HOST_FIELDS(Person, id, name, wage, friends)
HOST_FIELDS(Base, version)
HOST_FIELDS_OF(Save, Base, coins, small, speed, amount, open, mood, saved, people, flags, stock, heroes, range, place)

static Save FullSave()
{
	Save save;
	save.coins = std::numeric_limits<int64_t>::min();
	save.small = 255;
	save.speed = .1f;
	save.amount = 1.7976931348623157e308;
	save.open = false;
	save.mood = Mood::Angry;
	save.saved = DateTime(2024, 2, 29, 23, 59, 58);
	// The space after \x01 ends the escape, which would otherwise take in any hex digits that
	// follow. {{8}} is a single friend with only the id set, so the rest of it shows the defaults.
	save.people = {{7, "Zoë \"the\\fox\"\n\t\x01 露营", 12.5, {{8}}}, {9, "", {}, {}}};
	save.flags = {true, false, true};
	// The keys are neither rising nor falling, so the expected text proves that the map keeps the
	// order of insertion.
	for(const int key : {30, -1, 200, 4}) save.stock[key] = key * 2;
	save.heroes["z z"].id = 1;
	// A key with quotes has to be escaped like any other string.
	save.heroes["\"a\""].id = 2;
	save.range = {3, 4};
	save.place = {1, -2.5f, 1e-7f};
	return save;
}

TEST(Json, WhatIsWrittenComesBack)
{
	const string text = ToJson(FullSave());
	// Compared with a literal, because a fault that reading and writing share would pass a mere
	// round trip. The float .1f has to appear as 0.1 and not with the digits it has as a double.
	EXPECT_EQ(text,
	    R"({"version":3,"coins":-9223372036854775808,"small":255,"speed":0.1,"amount":1.7976931348623157e+308,)"
	    R"("open":false,"mood":7,"saved":638448479980000000,"people":[{"id":7,)"
	    R"("name":"Zoë \"the\\fox\"\n\u0009\u0001 露营","wage":12.5,)"
	    R"("friends":[{"id":8,"name":"nobody","wage":null,"friends":[]}]},{"id":9,"name":"","wage":null,"friends":[]}],)"
	    R"("flags":[true,false,true],"stock":{"30":60,"-1":-2,"200":400,"4":8},)"
	    R"("heroes":{"z z":{"id":1,"name":"nobody","wage":null,"friends":[]},)"
	    R"("\"a\"":{"id":2,"name":"nobody","wage":null,"friends":[]}},"range":[3,4],"place":[1,-2.5,1e-07]})");
	Save read;
	string error;
	ASSERT_TRUE(FromJson(text, read, &error)) << error;
	// Writing the read save again compares all listed members without an operator== for each type.
	EXPECT_EQ(ToJson(read), text);
	EXPECT_EQ(read.people[0].name, FullSave().people[0].name);
}

TEST(Json, DoublesComeBackExactlyInShortText)
{
	// The pairs fix where the notation changes: 1e14 + .5 is still written out, 1e15 takes an
	// exponent, which has at least two digits (1e-09). The product .3 * 3 is not .9 as a double,
	// and its text must not pretend it is.
	const std::pair<double, const char*> cases[] = {{0, "0"}, {100000, "100000"}, {-3, "-3"}, {.1, "0.1"}, {2.5, "2.5"},
	    {-.007, "-0.007"}, {.3 * 3, "0.8999999999999999"}, {123456789.125, "123456789.125"},
	    {1e14 + .5, "100000000000000.5"}, {1e15, "1e+15"}, {5e-324, "5e-324"}, {.00012, "0.00012"}, {1e-9, "1e-09"}};
	for(const auto& [value, text] : cases)
	{
		EXPECT_EQ(ToJson(value), text);
		// None of the cases is -1, so a reader that leaves the value alone cannot pass.
		double read = -1;
		EXPECT_TRUE(FromJson(text, read));
		EXPECT_EQ(read, value);
	}
	Host host;
	Random::Seed(5);
	for(int i = 0; i < 20000; ++i)
	{
		// Float alone would rarely give tiny numbers. The power of ten spreads them from about
		// 1e-30 to 1e30, and the fixed seed makes a failure repeatable.
		const double value = Random::Float(-1, 1) * std::pow(10, Random::Int(-30, 30)), rounded = Round(value, 3);
		double read = 0;
		ASSERT_TRUE(FromJson(ToJson(value), read) && read == value) << value;
		ASSERT_TRUE(FromJson(ToJson(rounded), read) && read == rounded) << rounded;
	}
}

TEST(Json, MembersMayBeUnknownMissingOrInAnotherOrder)
{
	Save save = FullSave();
	ASSERT_TRUE(
	    FromJson(R"( { "later" : {"a":[1,{"b":"}"}]}, "open":false, "coins" : 5 , "versio\u006e":8,"x":null} )", save));
	EXPECT_EQ(save.coins, 5);
	EXPECT_FALSE(save.open);
	EXPECT_EQ(save.version, 8);
	// The save came in with range {3, 4}. Reading replaces the whole object and does not merge
	// into it, so the 4 becomes 0.
	EXPECT_EQ(save.range[1], 0) << "missing members have their default";
}

TEST(Json, ErrorsNameThePlaceAndChangeNothing)
{
	// Each text comes with the path its error must start with; it is empty where no member is to
	// blame. The numbers lie just outside their type, such as 256 for a uint8_t. An array of two
	// fails at range[2], the first element too many. An object whose members are all unknown is
	// refused, while the empty one at people[0] passes: the error there comes from people[1].
	const std::pair<const char*, const char*> cases[] = {{R"({"coins":1.5})", "coins: "},
	    {R"({"small":256})", "small: "}, {R"({"small":-1})", "small: "}, {R"({"version":3000000000})", "version: "},
	    {R"({"coins":9223372036854775808})", "coins: "}, {R"({"version":"3"})", "version: "},
	    {R"({"people":[{},{"friends":[{"id":true}]}]})", "people[1].friends[0].id: "},
	    {R"({"heroes":{"ann":{"name":5}}})", "heroes.ann.name: "}, {R"({"stock":{"x":5}})", "stock.x: "},
	    {R"({"range":[1,2,3]})", "range[2]: "}, {R"({"people":{}})", "people: "}, {R"({"open":1})", "open: "},
	    {"[]", ""}, {R"({"name":"a person"})", ""}, {"", ""}, {"{} {}", ""}, {"{},{}", ""}, {R"({"coins":1}])", ""},
	    {"{\"x\":\"\xff\"}", ""}};
	for(const auto& [text, place] : cases)
	{
		Save save = FullSave();
		string error;
		EXPECT_FALSE(FromJson(text, save, &error)) << text;
		// The error has to be longer than the path, so a bare place without a reason fails too.
		EXPECT_TRUE(error.starts_with(place) && error.size() > strlen(place)) << text << " says " << error;
		// The target was full before the failed read and must still be, also when the fault lies
		// deep inside a list.
		EXPECT_EQ(ToJson(save), ToJson(FullSave()));
	}
	Save save;
	string error;
	EXPECT_FALSE(FromJson("{\"people\":[{\"id\":1},\n{\"id\":2,,\"name\":\"\"}]}", save, &error));
	EXPECT_TRUE(error.find("line 2") != string::npos) << error;
	// With 100000 levels, a reader that recurses without a limit would run out of stack. Person
	// has no member "people", so the second kind also nests inside something unknown. The \xff
	// adds a byte that UTF-8 does not allow.
	for(const string_view bracket : {"[", R"({"people":[)"}) // a text that nests without end, broken or not
	{
		string deep = R"({"people":)";
		for(int i = 0; i < 100000; ++i) deep += bracket;
		EXPECT_FALSE(FromJson(deep, save)) << bracket;
		EXPECT_FALSE(FromJson(deep + "\xff", save)) << bracket;
	}
	const string text = ToJson(FullSave());
	// The text ends with the brace that closes the save, so each shorter piece is incomplete, the
	// empty one included.
	for(size_t length = 0; length < text.size(); ++length)
	{
		Save save;
		EXPECT_FALSE(FromJson(string_view(text).substr(0, length), save)) << "cut after " << length;
	}
}

TEST(Json, NumbersThatJsonLacksAreReplacedAndLogged)
{
	Host host;
	ShowLog(false);
	int logged = 0;
	// Declared after logged, so it is destroyed first and its callback never holds a reference to
	// a dead counter.
	const auto listening = Logged().Listen([&](Level, const string&) { ++logged; });
	const double infinite = std::numeric_limits<double>::infinity();
	// NaN becomes 0, and the infinities become the largest finite doubles with their sign. That
	// makes three replacements and three log entries.
	EXPECT_EQ(ToJson(vector<double>{std::nan(""), infinite, -infinite}),
	    "[0,1.7976931348623157e+308,-1.7976931348623157e+308]");
	EXPECT_EQ(logged, 3);
}

TEST(Json, BrokenTextStillGivesAReadableSave)
{
	Person person;
	// \xc3 opens a two-byte UTF-8 character whose second byte is missing. Reading refuses broken
	// bytes, as the \xff case above shows, so writing has to put the "?" in.
	person.name = "caf\xc3";
	ASSERT_TRUE(FromJson(ToJson(person), person));
	EXPECT_EQ(person.name, "caf?");
}

TEST(Fields, AreSetFromTheTextOfFiles)
{
	vec4 colour;
	vec3 place;
	Mood mood;
	vector<float> list;
	// decltype of a reference parameter is itself a reference, which has to be stripped to find
	// the type's entry.
	const auto parse = [](auto& value, string_view text) {
		return TypeOf<std::remove_reference_t<decltype(value)>>().parse(&value, text);
	};
	// 80 in hex is 128, hence the alpha of 128 / 255. Six digits leave alpha at 1, while a single
	// number fills all four parts, alpha too.
	EXPECT_TRUE(parse(colour, "#ff000080") && colour == vec4(1, 0, 0, 128 / 255.f));
	EXPECT_TRUE(parse(colour, "#00ff00") && colour == vec4(0, 1, 0, 1));
	EXPECT_TRUE(parse(colour, ".5") && colour == vec4(.5f));
	EXPECT_TRUE(parse(place, " 1 -2 .5 ") && place == vec3(1, -2, .5f));
	EXPECT_TRUE(parse(mood, "angry") && mood == Mood::Angry);
	EXPECT_TRUE(parse(mood, "1") && mood == Mood::Calm);
	EXPECT_TRUE(parse(list, "1, 2 3") && list == vector<float>({1, 2, 3}));
	// Two or five numbers do not make a colour, nor do four hex digits. Anything left over after
	// the numbers spoils the whole text.
	for(const char* wrong : {"1 2", "1 2 3 4 5", "#ff00", "a", "", "1 2 3 x", "nan"})
		EXPECT_FALSE(parse(colour, wrong)) << wrong;
	// Starts with a valid name, but the whole word has to match.
	EXPECT_FALSE(parse(mood, "calmer"));
	EXPECT_EQ(place, vec3(1, -2, .5f));
}
