#include "config/local_json_data_loader.h"
#include "config/table_list.h"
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

}
