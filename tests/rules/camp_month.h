#pragma once
// A month of camp life in a second: the rules of needs, air, illness, loss and strike, with people who go where the
// clock sends them. Only their walks are left out.
#include "config/app_const.h"
#include "config/building_tables.h"
#include "config/map_tables.h"
#include "rules/camp/bad_air.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/haze.h"
#include "rules/camp/illness.h"
#include "rules/camp/losses.h"
#include "rules/camp/strike.h"
#include "rules/heroes/hero_save_data.h"
#include "tests/rules/camp.h"

struct CampMonth
{
	// How the player looks after the camp.
	struct Care
	{
		const char* name;
		int flame = 2; // of the Lampwagon: 0 none, 1 only the small one, 2 also the large one under the cloud
		bool hasSickbay = true; // and its doctor
		double meals = 1; // for this part of the people
		bool talks = true; // to those who strike
	};
	struct Story
	{
		int ill = 0, cured = 0, died = 0, starved = 0, left = 0, strikes = 0, came = 0, people = 0;
		double onStrike = 0; // minutes
	};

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
			if(row.BuildType == TessaryGame::B_Live || row.BuildType == TessaryGame::B_medical)
				for(int level = 1; level < 10 * carLevel; ++level) build.UpGradeWork();
			if(care.hasSickbay && row.HeroId > 0) Camp::Data::heroSaveData().GainHero(row.HeroId, false, 1);
		}
		while(Arrive()) {}
		story.came = 0;
	}

	Story Run(int days)
	{
		for(int second = 0; second < days * Day; ++second) Step(second);
		story.people = chapter.toolPeople;
		return story;
	}

	Camp camp;
	Care care;
	TessaryGame::ChapterBase& chapter;
	Story story;

private:
	enum Doing
	{
		Sleep = 1,
		Work,
		Meal
	};
	using Needs = TessaryGame::WorkerNeeds;

	bool Arrive()
	{
		TessaryGame::WorkerSaveBase* const worker = chapter.AddNewPeople(1001);
		if(!worker) return false;
		worker->buildID = 1 + chapter.curPeopleID % 3; // everybody has some work
		++story.came;
		return true;
	}

	void Step(int second)
	{
		const double hour = std::fmod(6.5 + double(second) * 24 / Day, 24);
		const auto& periods = TessaryGame::Time_Manage::DataArray();
		const auto now = std::ranges::find_if(periods, [&](const auto& row) {
			return hour >= TessaryGame::HoursOfDay(row.StartTime) && hour < TessaryGame::HoursOfDay(row.EndTime);
		});
		const int before = std::exchange(doing, now->BehaviorType);
		if(doing == Meal && before != Meal) Serve();
		CountCloud(second);
		Breathe(hour);
		const std::vector<int> everybody = chapter.GetNoIllWorkIDList(false), ill = chapter.illList;
		for(const int id : everybody) Live(*chapter.peopleDic.Find(id));
		for(const int id : ill) Heal(id, second);
		TessaryGame::Illness::GiveBed();
		Negotiate(second);
		if(chapter.toolPeople < TessaryGame::buildDataHandle::Instance().peopleMax() && ++empty > 45)
			empty = 0, Arrive();
	}

	// Whoever is in need runs to the canteen and is there first.
	void Serve()
	{
		std::vector<TessaryGame::WorkerSaveBase*> queue;
		for(auto& [id, worker] : chapter.peopleDic)
			if(!worker.isSick && !worker.isStrike) queue.push_back(&worker);
		std::ranges::sort(queue, {}, &TessaryGame::WorkerSaveBase::hungryValue);
		const size_t portions = size_t(care.meals * chapter.toolPeople + .001);
		for(size_t i = 0; i < queue.size(); ++i) queue[i]->SetHaveEat(i < portions);
	}

	void CountCloud(int)
	{
		if(chapter.poisonOpenTime <= 0) chapter.ChangePoisonTime();
		if(chapter.poisonOpenTime <= 0 || --chapter.poisonOpenTime > 0) return;
		chapter.poisonCloud = !chapter.poisonCloud;
		chapter.ChangePoisonTime();
	}

	void Breathe(double hour)
	{
		const bool isDay = hour >= 5 && hour < 19;
		const TessaryGame::HazeState state{chapter.buildDic.Find(1)->buildLv, isDay, care.flame > 0,
		    care.flame > 1 && chapter.poisonCloud, int(hour), chapter.poisonCloud, chapter.poisonIndex,
		    chapter.poisonOpenTime, chapter.toolPeople};
		const double haze = TessaryGame::HazeRules::ComputeHaze(state).value();
		const bool isNews = isDay != wasDay || chapter.poisonCloud != wasCloud || people != chapter.toolPeople;
		wasDay = isDay, wasCloud = chapter.poisonCloud, people = chapter.toolPeople;
		if(isNews) air.HazeIs(haze);
		if((air.illNeedTime > 0 && doing == Meal) || !air.Pass(1)) return;
		const int id = TessaryGame::Illness::DrawVictim();
		if(id == 0) return;
		TessaryGame::WorkerSaveBase& worker = *chapter.peopleDic.Find(id);
		TessaryGame::Illness::Begin(worker, TessaryGame::Illness::DrawIllness(worker));
		++story.ill;
	}

	void Live(TessaryGame::WorkerSaveBase& worker)
	{
		const bool eats = doing == Meal && worker.eatTime > 0;
		Needs::Pass(worker, eats ? Needs::Eating : doing == Sleep ? Needs::Asleep : Needs::Awake, 1);
		for(const Needs::Loss loss : {Needs::Starve(worker, 1), Needs::Exhaust(worker, 1)})
			if(loss != Needs::None)
			{
				++(loss == Needs::Hunger ? story.starved : story.left);
				return TessaryGame::Losses::Lose(worker.workerId, loss);
			}
	}

	void Heal(int id, int second)
	{
		using TessaryGame::Illness;
		TessaryGame::WorkerSaveBase& worker = *chapter.peopleDic.Find(id);
		Needs::Pass(worker, Needs::Awake, 1);
		const bool isTended = second / 10 % 2 == worker.clinicIndex % 2;
		switch(Illness::Heal(worker, worker.clinicIndex < 0 ? Illness::InOwnBed() : Illness::InSickbay(isTended), 1))
		{
		case Illness::Ending::None: return;
		case Illness::Ending::Cure: ++story.cured; return Illness::End(worker);
		case Illness::Ending::Death: ++story.died; return TessaryGame::Losses::Lose(id, Needs::Illness);
		}
	}

	void Negotiate(int second)
	{
		if(TessaryGame::Strike::IsDue() && chapter.OpenStrike())
		{
			++story.strikes;
			strikeBegan = second;
		}
		if(!chapter.isStrike) return;
		story.onStrike += 1 / 60.;
		if(care.talks && (second - strikeBegan) % 30 == 10) TessaryGame::Strike::GoBack(2); // somebody listens to them
		if(second - strikeBegan >= TessaryGame::AppConst::StrikeTime * 60) chapter.CloseStrike();
	}

	int doing = 0, empty = 0, strikeBegan = 0, people = 0;
	bool wasDay = false, wasCloud = false;
	TessaryGame::BadAir air;
};
