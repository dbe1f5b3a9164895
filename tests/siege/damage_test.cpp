// Files of a player are damaged in any way that a disk, a crash or a curious hand can think of. The game starts all the
// same, plays and saves.
#include "host/objects/scene.h"
#include "tests/siege/siege.h"
#include "tests/survivors/full_camp.h"
#include <filesystem>
#include <fstream>

using namespace TessaryGame;

namespace {

// Makes one whole save, spoils copies of it by chance and plays each copy in a child process,
// where a crash becomes an exit status instead of the end of the test. Rich writes the save,
// Damage spoils the text of a file, StartAndPlay is the run that has to survive, and Apart forks
// and waits. The draws come from one generator seeded by siege::Luck, so a seed repeats its
// choices.
struct Rich : FullCamp // for its ways; nothing of it runs
{
	void TestBody() override {}
	void SaveTo(const string& folder, int chapter)
	{
		game.Start();
		GoTo(chapter);
		Data::SaveBackUpData();
		game.Close();
		std::filesystem::copy(game.folder, folder, std::filesystem::copy_options::recursive);
	}
};

// In a process of its own, since it may crash.
int Apart(const function<void()>& act)
{
	// The child inherits earlier failures, so it reports one only if there was none before the
	// fork.
	const bool hadFailure = testing::Test::HasFailure();
	const pid_t child = fork();
	if(child == 0)
	{
		// A start that hangs is ended by a signal after two minutes and counts as a fault.
		alarm(120);
		act();
		// _Exit flushes nothing and runs no exit handlers, which belong to the parent.
		std::fflush(nullptr);
		std::_Exit(testing::Test::HasFailure() && !hadFailure);
	}
	int status = 0;
	waitpid(child, &status, 0);
	return status;
}

using Draw = std::mt19937;

// An empty text, as an earlier clear may leave it, gives 0 instead of a division by zero.
size_t Place(const string& text, Draw& draw) { return text.empty() ? 0 : draw() % text.size(); }

void ChangeNumber(string& text, Draw& draw)
{
	constexpr const char* strange[]{"0", "-1", "7", "2147483647", "-9223372036854775808", "1e308", "99999999999",
	    "null", "\"x\"", "[]", "{}", "0.5"};
	// Starting at a colon mostly finds a value and not a key. A minus sign stays: of -12 only 12
	// is replaced. Without a later colon nothing is found and the text stays whole.
	const size_t begin = text.find_first_of("0123456789", text.find(':', Place(text, draw)));
	if(begin == string::npos) return;
	const size_t end = text.find_first_not_of("0123456789.", begin);
	text.replace(begin, std::min(end, text.size()) - begin, strange[draw() % std::size(strange)]);
}

void Damage(string& text, Draw& draw)
{
	// Draws 6 to 8 change a number, so that happens three times in nine.
	switch(draw() % 9)
	{
	case 0: text.resize(Place(text, draw)); break;
	case 1: text.clear(); break;
	case 2: text.insert(Place(text, draw), 1, char(draw())); break;
	case 3: text.erase(Place(text, draw), 1 + draw() % 60); break;
	case 4: std::ranges::fill(text.begin() + long(Place(text, draw)), text.end(), '\0'); break;
	case 5: text += text.substr(Place(text, draw)); break;
	default: ChangeNumber(text, draw);
	}
}

void StartAndPlay(const string& folder)
{
	Game game;
	std::filesystem::remove_all(game.folder);
	std::filesystem::copy(folder, game.folder, std::filesystem::copy_options::recursive);
	game.Start();
	game.Wait(1);
	// Longer than five minutes, so the damaged files are also loaded again.
	game.Leave(1000);
	game.Wait(1);
	game.Close();
}

}

TEST(Siege, DamagedFilesBlockNoStart)
{
	const string whole = Camp::NewFolder(), folder = Camp::NewFolder(), kept = "siege_damaged_";
	Draw draw(siege::Luck());
	int faults = 0;
	const int times = siege::Times(12);
	for(int round = 0; round < times; ++round)
	{
		if(round % 1000 == 0)
		{
			constexpr int modes[]{1, 2, 3, 4, 5, 1002, 1003};
			std::filesystem::remove_all(whole);
			// Drawn in the child, so the parent's generator does not advance.
			ASSERT_EQ(Apart([&] { Rich().SaveTo(whole, modes[draw() % std::size(modes)]); }), 0);
		}
		std::filesystem::remove_all(folder);
		std::filesystem::copy(whole, folder, std::filesystem::copy_options::recursive);
		vector<string> files;
		for(const auto& file : std::filesystem::directory_iterator(folder)) files.push_back(file.path());
		// A folder is listed in no fixed order; sorted, a draw means the same file in each run.
		std::ranges::sort(files);
		string told;
		for(unsigned count = 1 + draw() % 3; count > 0; --count)
		{
			const string& file = files[draw() % files.size()];
			std::stringstream text;
			text << std::ifstream(file).rdbuf();
			string content = text.str();
			Damage(content, draw);
			std::ofstream(file) << content;
			told += " " + file.substr(file.rfind('/') + 1);
		}
		const int status = Apart([&] { StartAndPlay(folder); });
		if(status == 0) continue;
		const string place = testing::TempDir() + kept + std::to_string(siege::Luck()) + "_" + std::to_string(round);
		std::filesystem::remove_all(place);
		std::filesystem::rename(folder, place);
		// Signal 0 means that the child ended by itself with a failed expectation.
		ADD_FAILURE() << "damaged:" << told << "; ended with signal " << WTERMSIG(status) << ", see " << place;
		if(++faults == 10) break;
	}
	std::printf("%d starts with damaged files\n", times);
	for(const string& path : {whole, folder}) std::filesystem::remove_all(path);
}
