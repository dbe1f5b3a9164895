#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryEngine {

struct SaveEvents
{
	Event<bool> written; // a whole set, or not
};

// Saves that belong together: while one lives, what SerializHelp saves is collected. Write puts all of it in place
// beside the frames. Whatever stops it halfway, a full disk or the end of the game: what is read afterwards is from one
// set, never half from another.
class SaveSet
{
public:
	SaveSet();
	~SaveSet();
	SaveSet(const SaveSet&) = delete;

	void Add(const string& filePath, string json);
	void Write();

	static SaveSet* Current(); // none: each file is written by itself
	static void Finish(); // what the last run could not
	static optional<string> Read(const string& filePath); // as the last set has it

	using Contents = vector<std::pair<string, string>>; // names in the folder of the saves, and one line for each

private:
	Contents files;
};

}
