/*
 * Draws the chapter's production map inside the panel's rectangle. ProducePanel::Refresh has a
 * Board arrange and scale the map, fills one ProduceItem for each place, then cuts every delivery
 * into straight pieces and fills one ProduceLine for each. The amounts are read from
 * PlayerDataManager during Refresh and stand until the next one. Between refreshes Frame moves the
 * marks along the open lines, using the length that ProduceLine::Show has stored.
 */
#include "camp/people/produce_panel.h"
#include "camp/buildings/bonfire_tips.h"
#include "camp/people/produce_map.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ProduceItem, nameBtn, openProduce, closeProduce, product, itemName, consumeText, getsText, buildIcon)
HOST_COMPONENT(ProduceLine, openLine, closeLine, moveObj)
HOST_COMPONENT(ProducePanel, produceItems, produceLines)

namespace {

string Rate(double eachMinute)
{
	return GlobeFunction::NumberExtension(eachMinute, 1) + "/" + Words("general.minutes");
}
bool IsBuilt(int buildId) { return PlayerDataManager::GetCurChapter().IsHaveBuild(buildId); }

}

// The table row is used without a test, so buildId must be one that BuildChapter_Manage knows.
void ProduceItem::Show(int buildId, const string& gets)
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(buildId);
	openProduce->Show(IsBuilt(buildId));
	closeProduce->Show(!IsBuilt(buildId));
	// An output of 0 means that the building makes nothing, and its own picture then takes the
	// place of the product.
	product->object.Show(row.OutputResources != 0);
	buildIcon->object.Show(row.OutputResources == 0);
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
	// The handler keeps the id by value and asks IsBuilt at the press, so the hint is right even
	// if the building was finished after the last refresh.
	nameBtn->onPress = [this, buildId] {
		BonfireTips::Show(
		    BuildingName(buildId) + (IsBuilt(buildId) ? "" : "\n" + Words("site.not_built")), object, true);
	};
	const double makes = PlayerDataManager::BuildProductNum(buildId, false, false);
	// With 0 as the second argument the amount is that of all takers together; SharesOf compares
	// single takers with it.
	const double isUsed = PlayerDataManager::ProductConsumeNum(buildId, 0);
	product->ShowItem(row.OutputResources, "+" + Rate(makes));
	if(const Item_Data* const item = Item_Manage::GetDataByID(row.OutputResources))
		itemName->Set(LanguageManager::GetTranstion(item->Name));
	// Compared for the item as a whole and not for this building, so all makers of one item get
	// the same colour. Using exactly as much as is made still counts as enough.
	const bool isEnough = PlayerDataManager::ItemConsumeNum(row.OutputResources) <=
	    PlayerDataManager::ItemProduct(row.OutputResources, false, false);
	consumeText->Set(isUsed > 0 ? Coloured("-" + Rate(isUsed), isEnough) : "");
	getsText->Set(gets);
	// The parent goes with the text, so nothing is left standing around an empty one.
	getsText->object.Parent()->Show(!gets.empty());
}

// The line is a flat strip laid along the x axis, centred between both ends and then turned. From
// (0, 0) to (0, -200) it becomes 200 long, stands at (0, -100) and is turned by -90 degrees.
void ProduceLine::Show(vec2 from, vec2 to, bool isOpen)
{
	const vec2 path = to - from;
	const float angle = glm::degrees(std::atan2(path.y, path.x));
	length = glm::length(path);
	object.GetRect()->SetSize({length, 8});
	object.SetPosition(vec3((from + to) / 2.f, 0));
	object.SetAngles({0, 0, angle});
	openLine->Show(isOpen);
	closeLine->Show(!isOpen);
}

// All marks run evenly spaced from one end to the other.
void ProduceLine::Frame(float dt)
{
	constexpr float Speed = 50;
	// A length of 0 would make fmod return NaN; closed lines have no visible marks to move.
	if(length <= 0 || !openLine->IsShown()) return;
	way = std::fmod(way + dt * Speed, length);
	// The marks share one offset and differ by equal parts of the length. With a length of 200,
	// four marks and a way of 30 they are at 30, 80, 130 and 180, which is -70, -20, 30 and 80
	// from the middle.
	for(size_t i = 0; i < moveObj.size(); ++i)
		moveObj[i]->SetPosition(
		    {std::fmod(way + length * float(i) / float(moveObj.size()), length) - length / 2, 0, 0});
}

namespace {

// Where the places of the map stand.
struct Board
{
	const ProduceMap map = ProduceMap::Arrange();
	vec2 step;
	float size; // of the places

	// Each place gets an equal cell of the room, up to a limit. A place 1.5 widths from the middle
	// asks for 4 columns; in a room of 800 by 900 with 3 lines the step is 200 by 300, and the
	// size is the least of 1.4, 200 / 156 and 300 / 265, about 1.13. The lower bounds of 1 keep an
	// empty map from dividing by 0.
	explicit Board(vec2 room)
	{
		int widest = 1;
		for(const ProduceMap::Place& place : map.places) widest = std::max(widest, int(2 * std::abs(place.across)) + 1);
		step = {std::min(230.f, room.x / float(widest)), std::min(430.f, room.y / float(std::max(1, map.lines)))};
		size = std::min({1.4f, step.x / 156, step.y / 265});
	}
	vec2 At(const ProduceMap::Place& place) const
	{
		return vec2(place.across, float(map.lines - 1) / 2 - float(place.line)) * step;
	}
	vector<vec2> Way(const ProduceMap::Link& link) const;
};

// From the lower edge of one to the upper edge of the other, through the gaps beside those that stand between them.
vector<vec2> Board::Way(const ProduceMap::Link& link) const
{
	const ProduceMap::Place &from = map.places[size_t(link.from)], &to = map.places[size_t(link.to)];
	const vec2 edge(0, 95 * size), end = At(to) + edge;
	vector<vec2> way{At(from) - edge};
	// Each line in between is tested against the straight way from the last point to the end, so a
	// detour on one line changes where the next is crossed. With a step of 200 by 300 and a size
	// of 1, a way from (0, 300) to (0, -300) past a place at (0, 0) runs through (0, 205), (100,
	// 95), (100, -95) and (0, -205).
	for(int line = from.line + 1; line < to.line; ++line)
		for(const ProduceMap::Place& other : map.places)
		{
			const vec2 place = At(other), last = way.back();
			if(other.line != line) continue;
			// Where the straight way crosses the height of this place. The end lies below every
			// line that the loop visits, so the divisor isn't 0.
			const float x = glm::mix(last.x, end.x, (last.y - place.y) / (last.y - end.y));
			if(std::abs(x - place.x) >= step.x / 2) continue;
			// The gap is the border of the cell on the side where the way crosses already; a way
			// through the exact middle goes right.
			const float gap = place.x + (x < place.x ? -step.x : step.x) / 2;
			way.push_back(vec2(gap, place.y) + edge);
			way.push_back(vec2(gap, place.y) - edge);
			break;
		}
	way.push_back(end);
	return way;
}

// What a place gives away stands on it; who takes only a part of that has a number of his own. Mostly it is the same
// for everything that he takes.
string SharesOf(const ProduceMap& map, int place)
{
	vector<string> shares;
	for(const ProduceMap::Link& link : map.links)
	{
		if(link.to != place) continue;
		const int from = map.places[size_t(link.from)].buildId, to = map.places[size_t(place)].buildId;
		const double part = PlayerDataManager::ProductConsumeNum(from, to);
		const string share = Rate(part);
		// Who takes everything needs no number. If 12 are used in all, a taker of 4 gets one and a
		// taker of 12 gets none. Equal shares are merged by their text, so amounts that round to
		// the same words appear once.
		const bool isPart = part > 0 && part < PlayerDataManager::ProductConsumeNum(from, 0);
		if(isPart && std::ranges::find(shares, share) == shares.end()) shares.push_back(share);
	}
	string words;
	for(const string& share : shares) words += (words.empty() ? "" : "\n") + share;
	return words;
}

}

void ProducePanel::Refresh()
{
	const Board board(object.GetRect()->Size());
	// Refers into the board, which has to outlive both calls of FillRows.
	const auto& places = board.map.places;
	FillRows(*produceItems, int(places.size()), [&](Object& item, int index) {
		item.SetPosition(vec3(board.At(places[size_t(index)]), 0));
		item.SetScale(vec3(board.size));
		item.Get<ProduceItem>()->Show(places[size_t(index)].buildId, SharesOf(board.map, index));
	});
	struct Piece
	{
		vec2 from, to;
		bool isOpen;
	};
	// Collected before any line is filled, because FillRows needs the number of rows first and a
	// way may have several pieces.
	vector<Piece> pieces;
	for(const ProduceMap::Link& link : board.map.links)
	{
		const int from = places[size_t(link.from)].buildId, to = places[size_t(link.to)].buildId;
		const vector<vec2> way = board.Way(link);
		// A way of four points gives three pieces. They are open only when both ends of the
		// delivery are built.
		for(size_t i = 1; i < way.size(); ++i) pieces.push_back({way[i - 1], way[i], IsBuilt(from) && IsBuilt(to)});
	}
	FillRows(*produceLines, int(pieces.size()), [&](Object& line, int index) {
		const Piece& piece = pieces[size_t(index)];
		line.Get<ProduceLine>()->Show(piece.from, piece.to, piece.isOpen);
	});
}

}
