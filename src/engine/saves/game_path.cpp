/*
 * Builds the paths of saves and assets from the two folders that the host names.
 */
#include "engine/saves/game_path.h"
#include "host/device/device.h"

namespace TessaryEngine {

string GamePath::PlayerDataSavePath() { return Files::DataFolder(); }

string GamePath::NoskSDkDataSavePath() { return PlayerDataSavePath() + "NoskSdkinfo.data"; }

string GamePath::GetStreamingAssetPath()
{
	// Callers append their own slash, so those at the end go; a lone "/" stays.
	string folder = Files::AssetFolder();
	while(folder.size() > 1 && folder.back() == '/') folder.pop_back();
	return folder;
}

string GamePath::GetAssetBundleDirPath()
{
	return GetStreamingAssetPath() + "/AllAssetBundles/" + GetRunTimePlatformName() + "/";
}

string GamePath::Authoring(string_view folder)
{
	const string assets = GetStreamingAssetPath();
	// Swaps the last part of the path: "/app/assets" and "Data" give "/app/Data/". Without any
	// slash, npos + 1 is 0 and only the folder remains.
	string path = assets.substr(0, assets.rfind('/') + 1) + string(folder);
	if(!path.ends_with('/')) path += '/';
	return path;
}

}
