/*
 * Plays a camp in steps of ten seconds and adds up what happens to its people. The constructor
 * builds and staffs everything the care allows and fills the camp with people. Run() then repeats
 * one step: set lamp and food, let the camp's life and the host's clock pass, compare the sick
 * lists, take away the lost, deal with strikes and let newcomers in. The results gather in one
 * story, which Run() returns.
 */
#pragma once
// A month of camp life in a second, with everything that a player can lose in it.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "engine/time_help.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/camp_life.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/fuel.h"
#include "rules/camp/losses.h"
#include "rules/camp/strike.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

struct CampMonth
{
	// How the player looks after the camp.
	struct Care
	{
		const char* name;
		int flame = 2; // of the Lampwagon: 0 none, 1 only the small one, 2 the large one at night and under the cloud
		bool hasSickbay = true; // and its doctor
		double meals = 1; // for this part of the people
		bool talks = true; // to those who strike
	};
	struct Story
	{
		int ill = 0, cured = 0, died = 0, starved = 0, left = 0, strikes = 0, came = 0, people = 0;
		double onStrike = 0; // minutes
	};

	// An hour of the camp lasts 30 of these seconds.
	static constexpr int Day = 720; // seconds

	CampMonth(int number, int carLevel, const Care& care) : camp(number), care(care), chapter(camp.Chapter())
	{
		camp.EndTutorial();
		chapter.satisfaction = TessaryGame::AppConst::Satisfaction;
		chapter.buildDic.Find(1)->buildLv = carLevel;
		for(const auto& row : TessaryGame::BuildChapter_Manage::DataArray())
		{
			if(row.BuildType == TessaryGame::B_medical && !care.hasSickbay) continue;
			TessaryGame::BuildSaveBase& build = camp.Build(row.ID);
			// Levels rise with the Lampwagon: at level 2 this makes 19 upgrades, at level 1 nine.
			if(row.BuildType == TessaryGame::B_Live || row.BuildType == TessaryGame::B_medical)
				for(int level = 1; level < 10 * carLevel; ++level) build.UpGradeWork();
			if(care.hasSickbay && row.HeroId > 0) Camp::Data::heroSaveData().GainHero(row.HeroId, false, 1);
		}
		// People come until the chapter refuses one. The first crowd is no news, so the count
		// starts again from zero.
		while(Arrive()) {}
		story.came = 0;
		Camp::Data::AddItemNum(TessaryGame::BurningFuel().item, 1e12);
	}

	Story Run(int days)
	{
		TessaryGame::CampLife life(TessaryEngine::TimeHelp::GetNowTime(), StartHour);
		for(int time = 0; time < days * Day; time += Moment) Live(life, time);
		story.people = chapter.toolPeople;
		return story;
	}

	// Must stay above the chapter, which is a reference taken from this camp while the members are
	// set up.
	Camp camp;
	Care care;
	TessaryGame::ChapterBase& chapter;
	Story story;

private:
	static constexpr int Moment = 10; // seconds between two looks at the camp
	static constexpr double StartHour = 6.5;
	using Needs = TessaryGame::WorkerNeeds;

	bool Arrive()
	{
		if(!chapter.AddNewPeople(1001)) return false;
		chapter.AddAllPeople(); // everybody works
		++story.came;
		return true;
	}

	void Live(TessaryGame::CampLife& life, int time)
	{
		CountCloud();
		chapter.radIsOpenMin = care.flame > 0;
		// Time 0 is 6:30, and 540 seconds later it is 0:30 of the next day, since 24.5 wraps
		// around to .5.
		const auto hour = float(std::fmod(StartHour + double(time) * 24 / Day, 24));
		chapter.radIsOpenMax = care.flame > 1 && (chapter.poisonCloud || !TessaryGame::CampDay::IsLight(hour));
		// Food is set anew outside of meals only, so a meal has to do with what lies there. The
		// small addition saves a portion from rounding: .29 times 100 people gives 28.999...,
		// which would be cut to 28.
		if(TessaryGame::CampDay::Instance().At(hour).behaviorType != int(TessaryGame::DayPeriod::Meal))
			chapter.ItemDic.Set(1, std::floor(care.meals * chapter.toolPeople + .001));

		// A copy, because the step below changes the list. Who is new in it fell ill, and who is
		// missing from it was cured; this is counted before the dying are taken away.
		const std::vector<int> before = chapter.illList;
		life.Pass(Moment);
		life.Book();
		camp.host.PassTime(Moment);
		for(const int id : chapter.illList) story.ill += !TessaryEngine::Contains(before, id);
		for(const int id : before) story.cured += !TessaryEngine::Contains(chapter.illList, id);
		// The exchange leaves an empty list behind, so nobody is lost twice.
		for(const int id : std::exchange(life.dying, {})) Lose(id, Needs::Illness, story.died);
		for(const int id : chapter.GetNoIllWorkIDList(false))
		{
			TessaryGame::WorkerSaveBase& worker = *chapter.peopleDic.Find(id);
			// Both needs are always advanced, but a worker is lost to one of them only, and hunger
			// goes first.
			const Needs::Loss hunger = Needs::Starve(worker, Moment), escape = Needs::Exhaust(worker, Moment);
			if(hunger != Needs::None)
				Lose(id, hunger, story.starved);
			else if(escape != Needs::None)
				Lose(id, escape, story.left);
		}
		Negotiate(time);
		// The wait grows only while there is room. In steps of ten it first exceeds 45 at 50
		// seconds, and then one newcomer is let in.
		if(chapter.toolPeople < TessaryGame::buildDataHandle::Instance().peopleMax() && (empty += Moment) > 45)
			empty = 0, Arrive();
	}

	static void Lose(int id, Needs::Loss how, int& count)
	{
		++count;
		TessaryGame::Losses::Lose(id, how);
	}

	void CountCloud()
	{
		if(chapter.poisonOpenTime <= 0) chapter.ChangePoisonTime();
		// If no time could be set above, the cloud stays as it is. Otherwise the countdown runs,
		// and at zero the cloud comes or goes and gets a new time.
		if(chapter.poisonOpenTime <= 0 || (chapter.poisonOpenTime -= Moment) > 0) return;
		chapter.poisonCloud = !chapter.poisonCloud;
		chapter.ChangePoisonTime();
	}

	void Negotiate(int time)
	{
		if(TessaryGame::Strike::IsDue() && chapter.OpenStrike())
		{
			++story.strikes;
			strikeBegan = time;
		}
		if(!chapter.isStrike) return;
		story.onStrike += Moment / 60.;
		// For a strike that began at 100 this is true at 110, 140, 170 and so on, never in the
		// step in which it began.
		if(care.talks && (time - strikeBegan) % 30 == 10) TessaryGame::Strike::GoBack(2); // somebody listens to them
	}

	int empty = 0, strikeBegan = 0;
};
