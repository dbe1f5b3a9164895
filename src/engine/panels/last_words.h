#pragma once

namespace TessaryEngine {

// Why the game can't go on, by the line of its text.
enum class LastWords
{
	FilesAreDamaged = 1,
	RunsAlready = 2
};

// Tells it in the player's language, then the game ends.
void EndWith(LastWords why);

}
