#pragma once
#include "host/base.h"

namespace TessaryGame {

// Reads all configuration tables, at start-up and whenever the chapter or activity changes.
class LocalJsonDataLoader
{
public:
	// In the game's load mode, then everything that is derived from them. False when a table is missing that every camp
	// stands on: whoever opened a camp then would spoil its saves.
	static bool LoadTables(int chapter);
	static void LoadAlso(int id, std::initializer_list<std::string_view> names); // some tables of another place
	bool LoadInAssetBundle(int chapter);
	bool LoadInEditor(int chapter); // from text files in the folders that authors work in

	// The text of a table by its name ("Task_3"), none when it does not exist.
	using Texts = std::function<std::optional<std::string>(const std::string& name)>;
	// A table without a text for this id keeps its rows, and so does one whose text is at fault, which is logged.
	static bool Load(int id, const Texts& texts);
};

}
