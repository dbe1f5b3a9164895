// Panels, scenes and models can be read to their last word.
#include "engine/panels/ui_base.h"
#include "host/files/assets.h"
#include "tests/harness.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

// A file of <models> has several, all others one that is called like the file.
static std::vector<std::string> ModelsIn(const std::filesystem::path& path)
{
	std::ostringstream text;
	text << std::ifstream(path).rdbuf();
	if(!text.str().starts_with("<models")) return {path.stem().string()};
	std::vector<std::string> names;
	const std::string rows = text.str(), mark = "<model name=\"";
	for(size_t at = 0; (at = rows.find(mark, at)) != std::string::npos;)
	{
		at += mark.size();
		names.push_back(rows.substr(at, rows.find('"', at) - at));
	}
	return names;
}

TEST(AllFiles, AreSound)
{
	Game game;
	game.Start();
	int files = 0;
	for(const char* const kind : {"assets/panels", "assets/models"})
		for(const auto& file : std::filesystem::recursive_directory_iterator(kind))
		{
			const std::string name = file.path().stem().string();
			if(file.is_directory() || name.ends_with(".clips")) continue;
			for(const std::string& model : ModelsIn(file.path()))
				files += host::Load<host::Object>(model, model) != nullptr;
		}
	EXPECT_GT(files, 1000);
	for(const std::string& error : game.Errors()) // some parts find each other only where they belong
		if(error.find(" finds no ") == std::string::npos) ADD_FAILURE() << error;
}

// Else it would close what lies below them.
TEST(AllFiles, PanelsWithACrossHearTheBackKey)
{
	Game game;
	game.Start();
	int panels = 0;
	for(const auto& file : std::filesystem::recursive_directory_iterator("assets/panels"))
	{
		const std::string name = file.path().stem().string();
		const auto asset = file.is_directory() || name.ends_with(".clips") ? host::Asset<host::Object>()
		                                                                   : host::Load<host::Object>(name, name);
		const auto* const panel = asset ? asset->Get<TessaryEngine::UIBase>() : nullptr;
		if(!panel) continue;
		++panels;
		for(const char* const cross : {"closeBtn", "closebtn", "m_closeBtn", "btnClose", "backBtn", "btnBack"})
			if(!panel->closeButton && asset->FindBelow(cross)) ADD_FAILURE() << name << " has " << cross;
	}
	EXPECT_GT(panels, 90);
}
