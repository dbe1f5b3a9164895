/*
 * Brings a started game into a chapter whose camp is complete. GoTo first prepares the saved
 * record, then changes the scene through Enter, and only after that builds, opens and staffs the
 * buildings through the managers. People are added before the places are filled, because only free
 * ones can be sent to work.
 */
#pragma once
// The camp of any chapter or activity in the running game: all buildings stand, all beds are taken, and everybody who
// finds a place works.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "game/game_scene_manager.h"
#include "host/objects/scene.h"
#include "rules/camp/fuel.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/survivors/living_camp.h"

struct FullCamp : LivingCamp
{
	// Buildings where somebody works already are passed over, so a second call does not crowd
	// them.
	static void FillPlaces() // one in each building
	{
		for(const auto& row : TessaryGame::BuildChapter_Manage::DataArray())
			if(row.IsWork == 1 && Data::GetBuildDataByID(row.ID)->GetWorkPeopleNum() == 0)
				People().AddWorkerToBuild(row.ID, People().GetOneFreeWorkerId());
	}

	void Enter(int chapter)
	{
		host::FindFirst<TessaryEngine::GameSceneManager>()->JumpToChapter(chapter);
		// Without this wait, going to the chapter that is already open would satisfy the next one
		// at once, before the scene has changed.
		ASSERT_TRUE(game.WaitFor([] { return host::ActiveScene() == "JumpScene"; }));
		ASSERT_TRUE(game.WaitFor([&] { return host::ActiveScene() == "Capter_" + std::to_string(chapter); }));
		game.Wait(1);
	}

	void GoTo(int chapter)
	{
		using namespace TessaryGame;
		ChapterSaveData& chapters = Data::chapterSaveData();
		if(!chapters.chapterDic.Has(chapter)) chapters.AddChapter(chapter);
		ChapterBase& record = chapters.chapterDic[chapter];
		record.curNewbieID = -1;
		record.satisfaction = AppConst::Satisfaction;
		for(int guide = 1001; guide < 1100; ++guide) record.newbieDic.Set(guide, 1);
		for(const int hero : {1004, 1005}) Data::heroSaveData().GainHero(hero, false, 1);
		Enter(chapter);
		BuildManager& builds = *BuildManager::Instance();
		for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		{
			if(!record.IsHaveBuild(row.ID)) builds.CreateNewBuild(row.ID);
			builds.BuildUpGradeSpeed(row.ID, 0);
			Data::GetBuildDataByID(row.ID)->isOpened = true;
			builds.GetBuild(row.ID)->ShowOrHideRoof(true);
		}
		for(int i = 0; i < 16; ++i) People().AddNewSurvivor(0);
		FillPlaces();
		Data::AddItemNum(TessaryGame::BurningFuel().item, 1e9);
		Data::AddItemNum(1, 100);
	}
};
