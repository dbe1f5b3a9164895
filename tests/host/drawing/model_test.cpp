// Authors write models, clips and pictures by hand: a slip gives one line that says where it is, and the rest is there.
#include "host/basics/log.h"
#include "host/drawing/drawing.h"
#include "host/files/assets.h"
#include "host/objects/clip_file.h"
#include "host/objects/tree_file.h"
#include "tests/host/bundles.h"

using namespace host;

namespace {

// Feeds hand-written XML with a slip in it to the readers and compares the lines they log, word
// for word, with those expected. FaultsOf listens to the log only while it runs one read, since
// its subscription ends with the function, and gathers lines of every level. The texts are built
// so that the slip stands on a known line, mostly the second. Beside the faults the tests check
// what was built nevertheless: models and most panels keep their sound parts, but a panel that
// lacks a needed part is not given at all. Rows, ids and the camera are checked by their results.
vector<string> FaultsOf(const Action& read)
{
	vector<string> faults;
	const auto listening = Logged().Listen([&faults](Level, const string& line) { faults.push_back(line); });
	read();
	return faults;
}

// One element to be read between the model's opening tag and a sound ball. A null fault means that
// nothing may be logged.
struct FaultCase
{
	const char* text;
	const char* fault; // without its place, which is line 2
	size_t shapes; // what is built nevertheless
};

}

TEST(Models, ASlipGivesOneLineWithFileLineAndName)
{
	const BundleFolder bundles;
	bundles.Write("palette.xml", "<palette><color name='red' value='#a02010'/></palette>");
	Host host(bundles.With());
	ShowLog(false);
	// A wrong colour, field or size still leaves the shape standing, so two are counted. An
	// unknown element or model adds nothing, and only the ball remains.
	const FaultCase cases[] = {
	    {"<box color='red'/>", nullptr, 2},
	    {"<box color='redd'/>", "no colour redd", 2},
	    {"<box/>", "box has no color", 2},
	    {"<bocks color='red'/>", "no element bocks", 1},
	    {"<box color='red' siz='2'/>", "box has no siz", 2},
	    {"<box color='red' size='two'/>", "size needs one or three numbers, not \"two\"", 2},
	    {"<use model='nowhere'/>", "no model nowhere", 1},
	};
	for(const FaultCase& one : cases)
	{
		Asset<Object> model;
		const string text = "<model>\n" + string(one.text) + "\n<ball color='red'/></model>";
		const auto faults = FaultsOf([&] { model = TreeReader::Read("models/thing.xml", text); });
		const string wanted = one.fault ? "models/thing.xml:2: " + string(one.fault) : string();
		// The whole list is compared, so a second line about the same slip fails as well.
		EXPECT_EQ(faults, one.fault ? vector<string>{wanted} : vector<string>()) << one.text;
		ASSERT_TRUE(model) << one.text;
		EXPECT_EQ(model->Get<Shapes>()->list.size(), one.shapes) << one.text;
	}
}

TEST(Models, ACountWithoutMeasureIsToldAndEnds)
{
	Host host;
	ShowLog(false);
	// Three of these inside one another would make 100000 times 100000 times 100000 elements,
	// though no single count is as absurd as the others here.
	const string many = "<repeat count='100000'>", end = "</repeat>";
	// Nests 100000 objects without any repeat, so depth alone must also come to an end.
	string deep;
	for(int i = 0; i < 100000; ++i) deep += "<object name='a'>";
	for(int i = 0; i < 100000; ++i) deep += "</object>";
	// Adding string() turns the literals into strings, as the list needs a single type. The first
	// repeat is empty, so its rounds must be limited even when they build nothing.
	for(const string& text : {"<repeat count='2000000000'/>" + string(), many + many + many + end + end + end,
	        "<scatter count='2000000000'><object name='a'/></scatter>" + string(), deep})
	{
		const auto faults = FaultsOf([&] { TreeReader::Read("models/thing.xml", "<model>\n" + text + "</model>"); });
		// Exactly one line, although the limit is met inside several nested elements.
		EXPECT_EQ(faults, vector<string>{"models/thing.xml:2: too many elements, the rest is left out"});
	}
}

TEST(Models, ARowOfAnotherFileFillsItsCopy)
{
	Host host;
	ShowLog(false);
	// Stands in for the file lookup: it is handed to Read and gives the same two rows whatever
	// name is asked. Only the second row has wild and tall.
	const auto sites = [](const string&) {
		return optional<string>(
		    "<sites><site id='1' at='4 0 0'/><site id='2' at='6 0 0' wild='logs' tall='3'/></sites>");
	};
	const string text = R"(<model>
<each of="sites"><object name="site_{id}" at="{at}"><object name="top" at="0 {tall:1} 0"/></object></each>
<each of="sites" if="wild"><object name="{wild}_{id}"/><bocks/></each></model>)";
	Asset<Object> model;
	const auto faults = FaultsOf([&] { model = TreeReader::Read("models/thing.xml", text, sites); });
	EXPECT_EQ(faults, vector<string>{"models/thing.xml:3: no element bocks"});
	ASSERT_TRUE(model);
	vector<string> names;
	for(const Object* const child : model->Children()) names.push_back(child->name);
	// All copies of the first each come before those of the second, in the order of the rows.
	EXPECT_EQ(names, (vector<string>{"site_1", "site_2", "logs_2"}));
	// Site 1 stands at 4 0 0 and its top 1 above it, by the fallback; site 2 at 6 0 0 has a top at
	// its own height of 3.
	EXPECT_EQ(model->Child("site_1/top")->WorldPosition(), vec3(4, 1, 0));
	EXPECT_EQ(model->Child("site_2/top")->WorldPosition(), vec3(6, 3, 0));
}

// Its code would stumble over what is missing.
TEST(Models, APanelWithoutAPartThatItNeedsDoesNotLoad)
{
	Host host;
	ShowLog(false);
	const std::pair<const char*, const char*> cases[] = {
	    {"<Scroll/><group name='content'/>", nullptr},
	    {"<Scroll/>", "Scroll finds no content"},
	    {"<HomePagePanle/>", "no component HomePagePanle"},
	    {"<use panel='rowe'/>", "no model rowe"},
	};
	for(const auto& [part, fault] : cases)
	{
		Asset<Object> panel;
		const string text = "<group>\n" + string(part) + "</group>";
		const auto faults = FaultsOf([&] { panel = TreeReader::Read("panels/thing.xml", text); });
		EXPECT_EQ(faults, fault ? vector<string>{"panels/thing.xml:2: " + string(fault)} : vector<string>());
		// Here a fault means no panel at all, unlike a model with an unknown element, which loads
		// without it.
		EXPECT_EQ(panel != nullptr, fault == nullptr) << part;
	}
}

TEST(Models, SlipsInPanelsHaveAPlaceToo)
{
	Host host;
	ShowLog(false);
	// These slips cost only the element or the field. A style is looked up by the kind of element:
	// main is known for boxes and still a fault on a text.
	const std::pair<const char*, const char*> cases[] = {
	    {"<box style='main' text='ok'/>", nullptr},
	    {"<box style='mian'/>", "no style mian"},
	    {"<button style='mian'/>", "no style mian"},
	    {"<text style='main' text='a box is no look of texts'/>", "no style main for texts"},
	    {"<text color='redd'/>", "no colour redd"},
	    {"<box colour='red'/>", "box has no field colour"},
	    {"<button at='left'/>", "button at: cannot be \"left\""},
	    {"<image icon='nowhere hut'/>", "no icon nowhere hut"},
	    {"<bocks/>", "no element bocks"},
	    {"<Follow target='house'/>", "Follow finds no house"},
	};
	for(const auto& [element, fault] : cases)
	{
		Asset<Object> panel;
		const string text = "<group>\n" + string(element) + "\n<box name='rest'/></group>";
		const auto faults = FaultsOf([&] { panel = TreeReader::Read("panels/thing.xml", text); });
		EXPECT_EQ(faults, fault ? vector<string>{"panels/thing.xml:2: " + string(fault)} : vector<string>()) << element;
		// The box named rest follows the slip, so finding it proves that the panel was read to its
		// end.
		ASSERT_TRUE(panel && panel->Child("rest")) << element;
	}
}

TEST(Models, SlipsInClipsAndPicturesHaveAPlaceToo)
{
	Host host;
	ShowLog(false);
	// Track times are shares of the clip, from 0 to 1. That is why 1.5 is refused although the
	// clip has a length of 2.
	const std::pair<const char*, const char*> clips[] = {
	    {"<clip name='a'><track object='arm' turn='0 1 2'/></clip>",
	        "a: arm turn needs \"time: value; ...\" in rising order from 0 to 1"},
	    {"<clip name='a' length='2'><track object='arm' show='0: 1; 1.5: 0'/></clip>",
	        "a: arm show needs \"time: value; ...\" in rising order from 0 to 1"},
	    {"<clip name='a'><trak/></clip>", "a clip has no trak"},
	    {"<when state='1' clip='b'/>", "no clip b"},
	    {"<clip name='a' lenght='2'/>", "clip has no lenght"},
	};
	// The lambda takes its own copy of text, because before C++20 a name from a structured binding
	// cannot be captured directly.
	for(const auto& [text, fault] : clips)
		EXPECT_EQ(FaultsOf([&, text = text] { ClipFile("figure.clips.xml", "<clips>\n" + string(text) + "</clips>"); }),
		    vector<string>{"figure.clips.xml:2: " + string(fault)});

	vector<Picture> pictures;
	const char* set = "<pictures>\n<picture/>\n<picture name='a'/><each id='1 2' with='x'/></pictures>";
	const vector<string> slips{
	    "icons.xml:2: a set holds pictures with names, not picture", "icons.xml:3: with needs a word for each id"};
	EXPECT_EQ(FaultsOf([&] { pictures = ReadPictures("icons.xml", set); }), slips);
	EXPECT_EQ(pictures.size(), 1u);
}

TEST(Models, ASetNamesAPictureForEachId)
{
	Host host;
	// A range counts up and keeps its leading zero: 09-11 gives 09, 10 and 11. An id that is no
	// range, such as star, is taken as it is.
	const char* set = "<pictures><each id='7 09-11 star'><picture name='a{id}'/></each><picture name='b'/></pictures>";
	string names;
	for(const Picture& picture : ReadPictures("icons.xml", set)) names += picture.Name() + " ";
	EXPECT_EQ(names, "a7 a09 a10 a11 astar b ");
}

TEST(Cameras, APointOfTheScreenLeadsBackToItself)
{
	Host host;
	Object& object = New("camera");
	object.SetAngles({42, -45, 0});
	object.SetPosition({30, 40, -30});
	Camera& camera = object.Add<Camera>();
	EXPECT_EQ(MainCamera(), &camera);
	for(const vec2 screen : {vec2(0), vec2(540, 960), vec2(1000, 300)})
	{
		const Ray ray = camera.ScreenRay(screen);
		// Follows the ray to height 0. From y 40 with a direction of -0.5 the quotient is -80, and
		// 40 - (-0.5 * -80) is 0. Going back through ToScreen must then give the point that the
		// ray came from.
		const vec3 ground = ray.from - ray.direction * (ray.from.y / ray.direction.y);
		EXPECT_LT(glm::distance(vec2(camera.ToScreen(ground)), screen), .01f);
	}
	// Turned by -45 degrees, the camera looks towards -x and +z, so its right hand points along
	// (1, 0, 1). In a right-handed world that point would lie to the left.
	const vec3 ahead = camera.ToScreen({0, 0, 0}), right = camera.ToScreen({1, 0, 1});
	EXPECT_GT(right.x, ahead.x) << "the world is left-handed";
	object.Hide();
	// A hidden camera no longer counts, and there is no other to take its place.
	EXPECT_EQ(MainCamera(), nullptr);
}
