#pragma once
#include "engine/base.h"

namespace TessaryEngine {

// Where the framework reads and writes.
struct GamePath
{
	static string PlayerDataSavePath(); // folder of the save files, with a slash at its end
	static string NoskSDkDataSavePath(); // the file with the player's consent
	static string GetStreamingAssetPath();
	static string GetAssetBundleDirPath();
	static string GetRunTimePlatformName() { return "Andriod"; }

	// The load mode for authors reads tables and texts from these folders, one file each.
	static constexpr string_view jsonGameDatasRootDir = "Assets/AssetBundleRes/JsonDatas/GameDatas";
	static constexpr string_view jsonLanguageDatasRootDir = "Assets/AssetBundleRes/JsonDatas/LanguageDatas/";
	static constexpr string_view LanguageSuffix = ".txt";
	static string Authoring(string_view folder); // such a folder beside the program, with a slash at its end
};

}
