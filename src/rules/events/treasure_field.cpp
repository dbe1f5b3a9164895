/*
 * Keeps a digging game in which tickets open the cells of three rings, and chests reward the
 * number of tickets spent. Begin starts a season, and Dig then picks the ring, opens cells, draws
 * a prize for each and takes the tickets. Dig does not move on by itself: when GetNowCircleIndex
 * gives 0, the caller has to ask for NextCheckPoint. The spent tickets run on across fields until
 * End clears them. Prizes are returned and not added to the player's items here.
 */
#include "rules/events/treasure_field.h"
#include "config/app_const.h"
#include "config/season_tables.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

void VidudodIdadeData::Fields(FieldList& list)
{
	// Each ring is saved under its own keys, innermost first. Both lists need one name for each
	// ring.
	static constexpr const char* cores[]{"circleCoreIndex1", "circleCoreIndex2", "circleCoreIndex3"};
	static constexpr const char* opens[]{"circleCoreOpenIndex1", "circleCoreOpenIndex2", "circleCoreOpenIndex3"};
	list.Add("checkID", checkID);
	list.Add("UIcheckID", UIcheckID);
	for(size_t i = 0; i < rings.size(); ++i) list.Add(cores[i], rings[i].core);
	for(size_t i = 0; i < rings.size(); ++i) list.Add(opens[i], rings[i].open);
	list.Add("useTickets", useTickets);
	list.Add("ticketsTreasureDic", ticketsTreasureDic);
}

// --- Fields ---------------------------------------------------------------------------

namespace {

constexpr int FirstField = 1001;

}

void VidudodIdadeData::Init()
{
	// A loaded core must lie on its ring. A core of 25 on the ring of 20 becomes 19; left as it
	// was, opening it would mark a place that does not exist and the count of open cells would be
	// wrong.
	for(size_t i = 0; i < rings.size(); ++i) rings[i].core = std::clamp(rings[i].core, 0, RingSizes[i] - 1);
}

void VidudodIdadeData::Begin()
{
	// End clears the tickets, the chests and the row but not the rings or the number shown, so
	// those are set afterwards.
	End();
	UIcheckID = 1;
	BeginCheckPoint();
}

void VidudodIdadeData::End()
{
	useTickets = 0;
	checkID = FirstField;
	ticketsTreasureDic.Clear();
}

void VidudodIdadeData::BeginCheckPoint()
{
	// This replaces the whole ring, so the places that were open in the last field are forgotten
	// along with the old core.
	for(size_t i = 0; i < rings.size(); ++i) rings[i] = {Random::Int(0, RingSizes[i])};
}

void VidudodIdadeData::NextCheckPoint()
{
	if(!Row())
		checkID = FirstField; // the tables had another one when this was saved
	else if(VidudodIdadeCheck_Manage::GetDataByID(checkID + 1))
		++checkID;
	++UIcheckID;
	BeginCheckPoint();
}

const VidudodIdadeCheck_Data* VidudodIdadeData::Row() const { return VidudodIdadeCheck_Manage::GetDataByID(checkID); }

int VidudodIdadeData::GetNowCircleIndex() const
{
	const VidudodIdadeCheck_Data* const row = Row();
	// The list is read from its end. With Circle {1, 2, 3}, ring 3 is dug until its 20 places are
	// open, then ring 2 with 12, then ring 1 with 4. A missing row also gives 0, just like a
	// finished field.
	for(size_t i = row ? row->Circle.size() : 0; i-- > 0;)
	{
		const int ring = row->Circle[i];
		if(ring < 1 || ring > int(rings.size())) continue;
		if(int(rings[size_t(ring) - 1].open.Size()) < RingSizes[size_t(ring) - 1]) return ring;
	}
	return 0;
}

// --- Digging --------------------------------------------------------------------------

bool VidudodIdadeData::CanDig() const { return Row() && PlayerDataManager::GetItemNum(Ticket) >= Row()->Tickets; }

vector<VidudodIdadeData::Find> VidudodIdadeData::Dig()
{
	if(!CanDig()) return {};
	vector<Find> finds;
	for(const Cell& cell : RandomGrid()) finds.push_back({cell, GetRewardByGrid(cell.ring)});
	// Tickets are taken only after something was found, so a finished field costs nothing. The
	// price is for the dig and not for the cell: a core that opens six cells costs the same as a
	// single one.
	if(finds.empty()) return {};
	PlayerDataManager::AddItemNum(Ticket, -Row()->Tickets);
	useTickets += Row()->Tickets;
	return finds;
}

// The core is hit early once in a hundred digs, else it is the last of its ring.
vector<VidudodIdadeData::Cell> VidudodIdadeData::RandomGrid()
{
	const int index = GetNowCircleIndex();
	if(index == 0) return {};
	Ring& ring = rings[size_t(index) - 1];
	vector<int> closed;
	// The core is left out of the list, so that an ordinary hit can never land on it.
	for(int place = 0; place < RingSizes[size_t(index) - 1]; ++place)
		if(place != ring.core && !ring.open.Has(place)) closed.push_back(place);
	// The comparison includes equality, so even a quotient of 0 leaves the draw of 0 as a lucky
	// one.
	const bool isLucky = Random::Int(0, 100) <= AppConst::WarOrderBoxProbability / 100;
	const bool hitsCore = !ring.open.Has(ring.core) && (isLucky || closed.empty());
	if(!hitsCore) closed = {closed[size_t(Random::Int(0, int(closed.size())))]};
	// The core goes to the front because the first cell is shown as the one that was hit. On the
	// ring of 4 with core 2 and place 0 open, the list is {1, 3}: a lucky dig gives 2, 1, 3, any
	// other gives 1 or 3.
	if(hitsCore) closed.insert(closed.begin(), ring.core);
	vector<Cell> cells;
	for(const int place : closed)
	{
		ring.open.Set(place, true);
		cells.push_back({index, place});
	}
	return cells;
}

vector<VidudodIdadeData::Chance> VidudodIdadeData::Chances(int ring) const
{
	using Row = VidudodIdadeCheck_Data;
	static constexpr struct
	{
		Member<Row, vector<int>> rewards;
		Member<Row, vector<double>> weights;
		Member<Row, vector<int>> counts;
	} columns[]{{&Row::CircleReward1, &Row::CircleRewardWeight1, &Row::CircleRewardCount1},
	    {&Row::CircleReward2, &Row::CircleRewardWeight2, &Row::CircleRewardCount2},
	    {&Row::CircleReward3, &Row::CircleRewardWeight3, &Row::CircleRewardCount3}};
	// The ring must be 1 to 3. The three columns are read side by side, so the weights and counts
	// need an entry for each reward.
	const auto& column = columns[ring - 1];
	const Row* const row = this->Row();
	vector<Chance> chances;
	for(size_t i = 0; row && i < (row->*column.rewards).size(); ++i)
		chances.push_back({{(row->*column.rewards)[i], double((row->*column.counts)[i])}, (row->*column.weights)[i]});
	return chances;
}

// A draw between two prizes is the later one's.
RewardInfo VidudodIdadeData::GetRewardByGrid(int circleIndex) const
{
	const float drawn = Random::Float(0, 100);
	RewardInfo reward;
	double bound = 0;
	for(const Chance& chance : Chances(circleIndex))
	{
		// The bound is tested before the next prize is taken. With 60, 30 and 10 percent, a draw
		// of 75 passes 0 and 60, takes the second prize, and stops at 90. If the percentages sum
		// to less than 100, the last prize gets the rest.
		if(drawn < bound) break;
		reward = chance.reward;
		bound += chance.percent;
	}
	return reward;
}

// --- Chests ---------------------------------------------------------------------------

int VidudodIdadeData::NextChest() const
{
	for(const VidudodIdadeTicketsTreasure_Data& chest : VidudodIdadeTicketsTreasure_Manage::DataArray())
		if(!ticketsTreasureDic.Has(chest.ID)) return chest.ID;
	return 0;
}

bool VidudodIdadeData::CanOpenChest(int id) const
{
	const auto* const chest = VidudodIdadeTicketsTreasure_Manage::GetDataByID(id);
	// The tickets are compared as a running total and opening a chest takes none away, so chests
	// at 10 and 30 are both open after 30 tickets.
	return chest && !ticketsTreasureDic.Has(id) && useTickets >= chest->Tickets;
}

OrderedMap<int, double> VidudodIdadeData::OpenChest(int id)
{
	if(!CanOpenChest(id)) return {};
	// The chest is marked before its contents are gathered, so a second call for it gives nothing.
	// Box and RewarNum belong together by position, and an item listed twice is summed.
	ticketsTreasureDic.Set(id, true);
	const auto& chest = *VidudodIdadeTicketsTreasure_Manage::GetDataByID(id);
	OrderedMap<int, double> rewards;
	for(size_t i = 0; i < chest.Box.size(); ++i) rewards[chest.Box[i]] += chest.RewarNum[i];
	NoskLogManager::Instance().LogGemsIn(rewards, GlintsFrom::TreasureField);
	return rewards;
}

bool VidudodIdadeData::IsRedPoint() const { return CanDig() || CanOpenChest(NextChest()); }

}
