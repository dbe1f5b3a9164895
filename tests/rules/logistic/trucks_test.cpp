/*
 * Plays the truck rules without a scene. Roads is their Driver: it turns each order to drive into
 * a countdown, and when that has run out it reports back through Arrived, from which the next
 * order may come. The tests fill the stocks, let time go by with Run, and then compare where the
 * trucks stand, which doors sold and what was earned. The activity's data must have gone through
 * Begin and InitData before trucks are added.
 */
#include "rules/camp/chapter_base.h"
#include "rules/logistic/save_data.h"
#include "rules/logistic/storehouse.h"
#include "rules/logistic/trucks.h"
#include "tests/rules/camp.h"

using namespace TessaryGame;
using Data = PlayerDataManager;

namespace {

// Drives take a second for each leg.
struct Roads : Trucks::Driver
{
	struct Journey
	{
		float left = 0;
		Trucks::Spot to;
	};
	// The trucks get a reference to this object while the maps below are not built yet, so their
	// constructor may keep it but must not call it.
	Trucks trucks{*this};
	std::map<int, Journey> drives;
	std::map<int, Trucks::Spot> at;
	int gates = 0;
	double earned = 0;
	vector<int> sold; // doors, in this order

	// A way of three spots takes three seconds and ends at its last one, so a way must not be
	// empty. A new order replaces the one a truck is still following.
	void Drive(int truck, const vector<Trucks::Spot>& way) override { drives[truck] = {float(way.size()), way.back()}; }
	void PutAt(int truck, Trucks::Spot spot) override { at[truck] = spot; }
	void OpenGate() override { ++gates; }
	void Sold(int, int door, int, double amount) override
	{
		earned += amount;
		sold.push_back(door);
	}
	void HasLeft(int) override {}

	void Run(float seconds)
	{
		constexpr float step = .1f;
		for(; seconds > 0; seconds -= step)
		{
			trucks.Frame(step);
			// Arrivals are collected first, because Arrived may order another drive and so change
			// the map this loop walks through.
			vector<int> there;
			for(auto& [truck, drive] : drives)
				if((drive.left -= step) <= 0) there.push_back(truck);
			for(const int truck : there)
			{
				at[truck] = drives[truck].to;
				// Erased before Arrived is called; the other way round a drive ordered by Arrived
				// would be lost.
				drives.erase(truck);
				trucks.Arrived(truck);
			}
			// Checked after each step, not just at the end, since two trucks may share a goal for
			// a moment only. Sorting brings equal doors side by side for adjacent_find.
			vector<int> doors;
			for(const auto& [truck, drive] : drives)
				if(drive.to.place == Trucks::Spot::Door) doors.push_back(drive.to.index);
			std::ranges::sort(doors);
			EXPECT_EQ(std::ranges::adjacent_find(doors), doors.end()) << "two trucks for one door";
		}
	}
};

}

TEST(Trucks, WaitForGoodsThenSellTheBestFirst)
{
	constexpr int Letters = 101, Jam = 102, Merit = 7005;
	Camp yard(1002);
	Data::logisticsBaseData().Begin(1002);
	Data::logisticsBaseData().InitData();
	BuildSaveBase& store = *Storehouse::GetStoreBuildData();
	store.storeLvList[1] = 1;
	yard.Chapter().SetItemNum(Letters, 0);
	Roads roads;
	for(int truck = 0; truck < 3; ++truck) roads.trucks.AddCar();
	roads.Run(30);
	EXPECT_EQ(roads.gates, 3) << "one every three seconds";
	for(int truck = 0; truck < 3; ++truck) EXPECT_EQ(roads.at[truck], (Trucks::Spot{Trucks::Spot::Wait, truck}));

	const double load = Storehouse::GetCapacity(0, true), jam = Storehouse::GetCapacity(1, true);
	// Two full loads and a half: the last truck has to leave with less than it can carry, or the
	// stock would not come down to zero.
	Data::AddItemNum(Letters, load * 2.5);
	Data::AddItemNum(Jam, jam);
	const double worth = load * 2.5 * Storehouse::GetStoreUnitPrice(0) + jam * Storehouse::GetStoreUnitPrice(1);
	roads.Run(4);
	EXPECT_EQ(roads.at[2], (Trucks::Spot{Trucks::Spot::Wait, 0})) << "the last one has moved up";
	roads.Run(120);
	EXPECT_EQ(Data::GetItemNum(Letters) + Data::GetItemNum(Jam), 0);
	EXPECT_DOUBLE_EQ(roads.earned, worth);
	// Only the total is rounded down. Sales of 1.5 and 1.5 must give 3, not 1 for each.
	EXPECT_DOUBLE_EQ(Data::GetItemNum(Merit), std::floor(worth));
	EXPECT_EQ(roads.sold.front(), 1) << "jam is dearer";

	// Who is off the market sells nothing.
	store.SetStoreIsSell(0, false);
	Data::AddItemNum(Letters, load);
	roads.Run(60);
	EXPECT_DOUBLE_EQ(roads.earned, worth);
}

TEST(Trucks, AnAuthorSendsOneBackFromAnywhere)
{
	constexpr int Letters = 101;
	Camp yard(1002);
	Data::logisticsBaseData().Begin(1002);
	Data::logisticsBaseData().InitData();
	Roads roads;
	roads.trucks.AddCar();
	for(const float seconds : {1.f, 7.f, 13.f, 24.f})
	{
		Data::AddItemNum(Letters, Storehouse::GetCapacity(0, true));
		roads.Run(seconds);
		// Without this the old drive would still end in the next Run, and would move a truck that
		// has just begun anew.
		roads.drives.clear();
		roads.trucks.StartAnew(0);
		EXPECT_EQ(roads.at[0], Trucks::Spot{}) << seconds;
	}
	const double before = roads.earned;
	roads.Run(120);
	EXPECT_GT(roads.earned, before) << "its door was never given back";
}
