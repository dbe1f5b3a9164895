/*
 * Turns the command line into options, starts the host on the player's folder, and then either
 * hands control to the host's loop or plays a list of moves without a window and ends. The options
 * have to be complete before the host is made from them, the folder is locked before a new camp is
 * written into it, and the game's switches are set before the scene loads. The exit code is 2 for
 * words that cannot be read, 1 for a folder in use or moves that did not get through.
 */
#include "config/app_const.h"
#include "engine/game_manager.h"
#include "engine/panels/last_words.h"
#include "home/authors/log_book.h"
#include "host/basics/datetime.h"
#include "host/basics/log.h"
#include "host/files/folder_lock.h"
#include "host/host.h"
#include "host/objects/scene.h"
#include "rules/tutorial.h"
#include "start/new_camp.h"
#include "start/script.h"
#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

constexpr const char* Usage = R"(lampwagon [words]
  --data FOLDER       where the player's files are, in place of the usual folder
  --size 1080x2400    pixels of the screen
  --notch 90          how much of the upper edge a camera covers, of 1920
  --language de       of the device
  --authoring         reads tables and texts as files, so that they need not be packed
  --notice            begins with the privacy notice when it is played
  --no-tutorial       for a player who knows everything already
  --chapter 2         begins there, past its tutorial, when the folder has no game yet
  --log               goes on writing the log after the start
  --play "MOVES"      plays without a window and ends; the moves are:)";

struct Arguments
{
	host::Options options;
	std::string moves;
	int chapter = 0; // 0: where the player is
	bool log = false, authoring = false, tutorial = true, notice = false, valid = true;
};

// A wrong word makes the whole line invalid but reading goes on; valid is only and-ed or cleared,
// so no later word can mend it.
Arguments Read(int count, char** words)
{
	Arguments arguments;
	for(int i = 1; i < count; ++i)
	{
		const std::string_view word = words[i];
		// Moves i past the value, so that the loop does not take it for an option. An option at
		// the end of the line gets an empty text.
		const auto next = [&] { return i + 1 < count ? words[++i] : ""; };
		host::Options& options = arguments.options;
		if(word == "--data")
			options.dataFolder = next();
		else if(word == "--size")
			arguments.valid &= std::sscanf(next(), "%dx%d", &options.pixels.x, &options.pixels.y) == 2;
		else if(word == "--notch")
			options.safeArea.high.y = std::strtof(next(), nullptr);
		else if(word == "--language")
			options.language = next();
		else if(word == "--play")
			arguments.moves = next();
		else if(word == "--notice")
			arguments.notice = true;
		else if(word == "--no-tutorial")
			arguments.tutorial = false;
		else if(word == "--chapter")
		{
			arguments.chapter = std::atoi(next());
			// Words that are no number read as 0 and are refused here, which keeps 0 for a line
			// without the option.
			arguments.valid &= arguments.chapter >= 1 && arguments.chapter <= TessaryGame::AppConst::MaxChapter;
		}
		else if(word == "--log")
			arguments.log = true;
		else if(word == "--authoring")
			arguments.authoring = true;
		else
			arguments.valid = false;
	}
	return arguments;
}

// The game's own clock for played moves: the same pictures on every run.
int64_t FirstMorning() { return host::DateTime(2027, 3, 1, 9).ticks; }

void WriteLog(host::Level level, const std::string& text)
{
	// Indexed by the level's number, so the order must follow the enum. The fourth level is
	// written without a prefix.
	constexpr const char* names[]{"error: ", "assert: ", "warning: ", "", "exception: "};
	std::fprintf(stderr, "%s%s\n", names[size_t(level)], text.c_str());
}

}

int main(int count, char** words)
{
	Arguments arguments = Read(count, words);
	if(!arguments.valid) return std::fprintf(stderr, "%s%s", Usage, Script::Words), 2;
	const bool isPlayed = !arguments.moves.empty();
	arguments.options.window = !isPlayed;
	arguments.options.drawing = isPlayed;
	if(isPlayed) arguments.options.now = FirstMorning();

	host::Host host(arguments.options);
	// Declared outside of the block below so that it lives until main ends, and goes before the
	// host does.
	host::Subscription log;
	if(arguments.log)
	{
		host::ShowLog(false);
		log = host::Logged().Listen(WriteLog);
	}
	const host::FolderLock lock(host::Files::DataFolder());
	if(lock.IsTaken()) return EndWith(TessaryEngine::LastWords::RunsAlready), 1;
	const std::string& folder = host::Files::DataFolder();
	// A game that is there already is left alone, whatever chapter was asked for.
	if(arguments.chapter && !host::Files::Exists(folder + "PlayerData.json"))
		TessaryGame::WriteNewCamp(folder, arguments.chapter);
	TessaryEngine::GameManager::IsAuthoring() = arguments.authoring;
	TessaryGame::HasGuides() = arguments.tutorial;
	if(arguments.authoring) TessaryGame::LogBook::Get().Begin();
	host::LoadScene("Loading");
	if(!isPlayed) return host.Run();
	if(!arguments.notice) AcceptNotice(host);
	const bool isThrough = Script(arguments.moves).Run(host);
	host.SetFocus(false); // players leave like this, and the game saves
	return !isThrough;
}
