#include "config/local_json_data_loader.h"
#include "config/json_manager.h"
#include "config/table_list.h"
#include "engine/game_manager.h"
#include "engine/game_path.h"
#include "engine/player_data_manager.h"
#include "host/device.h"
#include "host/log.h"

namespace TessaryGame {

bool LocalJsonDataLoader::Load(int id, const Texts& texts)
{
	vector<host::Action> changes;
	bool whole = true;
	for(const TableText& table : TablesInLoadOrder())
	{
		const string name = table.perId ? table.name + ("_" + std::to_string(id)) : table.name;
		const std::optional<string> text = texts(name);
		if(!text && table.perId) continue;
		string error = "no text";
		if(host::Action change = text ? table.parse(*text, error) : host::Action())
			changes.push_back(std::move(change));
		else
		{
			host::Log(host::Level::Error, "table " + name + ": " + error);
			whole = false;
		}
	}
	if(whole)
		for(const host::Action& change : changes) change();
	return whole;
}

void LocalJsonDataLoader::LoadInAssetBundle()
{
	Load(PlayerDataManager::GetCurChapterID(), [](const string& name) -> std::optional<string> {
		if(!host::HasBundle(name)) return {};
		AssetManager& assets = AssetManager::Instance();
		const host::Asset<string> text = assets.LoadAsset<string>(name, name);
		assets.UnloadAsset(name, true, true);
		return text ? std::optional(*text) : std::nullopt;
	});
}

void LocalJsonDataLoader::LoadInEditor()
{
	const string folder = GamePath::Authoring(GamePath::jsonGameDatasRootDir);
	Load(PlayerDataManager::GetCurChapterID(),
	    [&](const string& name) { return host::Files::Read(folder + name + ".txt"); });
}

void LocalJsonDataLoader::LoadTables()
{
	const GameManager* const manager = GameManager::Instance();
	if(manager && manager->LoadMode == AssetLoadMode::EditorMode)
		LocalJsonDataLoader().LoadInEditor();
	else
		LocalJsonDataLoader().LoadInAssetBundle();
	JsonManager::JsonLoadedHandle();
}

}
