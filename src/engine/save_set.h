#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// Saves that belong together: while one lives, what SerializHelp saves is collected; Write puts all of it in place, or
// nothing. Whatever stops the game halfway, the next start finishes it.
class SaveSet
{
public:
	SaveSet();
	~SaveSet();
	SaveSet(const SaveSet&) = delete;

	void Add(const string& filePath, string json);
	void Write();

	static SaveSet* Current(); // none: each file is written by itself
	static void Finish();

private:
	vector<std::pair<string, string>> files; // names in the folder of the saves, and one line for each
};

}
