#include "camp/people/produce_map.h"
#include "config/building_tables.h"

namespace TessaryGame {

namespace {

using Place = ProduceMap::Place;
using Link = ProduceMap::Link;

int IndexOf(const vector<Place>& places, int buildId)
{
	return int(std::ranges::find(places, buildId, &Place::buildId) - places.begin());
}

void Collect(ProduceMap& map)
{
	const auto& rows = BuildChapter_Manage::DataArray();
	const auto isUser = [&](int id) {
		return std::ranges::any_of(rows, [id](const BuildChapter_Data& row) {
			return row.DataStatistics == 1 && TessaryEngine::Contains(row.ConsumeBulid, id);
		});
	};
	for(const BuildChapter_Data& row : rows)
		if(row.DataStatistics == 1 || isUser(row.ID)) map.places.push_back({.buildId = row.ID});
	for(const BuildChapter_Data& row : rows)
		if(row.DataStatistics == 1)
			for(const int user : row.ConsumeBulid)
				if(const int to = IndexOf(map.places, user); to < int(map.places.size()))
					map.links.push_back({IndexOf(map.places, row.ID), to});
}

// Each as high as its suppliers allow, then those with users as close to them as they can be. As many rounds as there
// are places settle every chain; a ring of deliveries ends there too.
void FindLayers(ProduceMap& map)
{
	auto& places = map.places;
	for(size_t round = 0; round < places.size(); ++round)
		for(const Link& link : map.links)
			places[size_t(link.to)].layer = std::min(
			    int(places.size()), std::max(places[size_t(link.to)].layer, places[size_t(link.from)].layer + 1));
	for(size_t round = 0; round < places.size(); ++round)
		for(size_t i = 0; i < places.size(); ++i)
		{
			int nearest = INT_MAX;
			for(const Link& link : map.links)
				if(link.from == int(i)) nearest = std::min(nearest, places[size_t(link.to)].layer - 1);
			if(nearest != INT_MAX) places[i].layer = std::max(0, nearest);
		}
	for(const Place& place : places) map.layers = std::max(map.layers, place.layer + 1);
}

// Neighbours stand near each other, so that few lines cross: each layer is sorted by the middle of what its buildings
// are linked with, a few times over.
void FindOrder(ProduceMap& map)
{
	constexpr int Rounds = 6;
	for(int round = 0; round <= Rounds; ++round)
		for(int layer = 0; layer < map.layers; ++layer)
		{
			vector<std::pair<float, Place*>> row;
			for(size_t i = 0; i < map.places.size(); ++i)
			{
				if(map.places[i].layer != layer) continue;
				float sum = 0, count = 0;
				for(const Link& link : map.links)
					if(link.from == int(i) || link.to == int(i))
					{
						sum += map.places[size_t(link.from == int(i) ? link.to : link.from)].across;
						++count;
					}
				row.emplace_back(count > 0 ? sum / count : FLT_MAX, &map.places[i]);
			}
			if(round > 0) std::ranges::stable_sort(row, {}, &std::pair<float, Place*>::first);
			for(size_t i = 0; i < row.size(); ++i) row[i].second->across = float(i) - float(row.size() - 1) / 2;
		}
}

// A phone has room for six places side by side.
void BreakWideLayers(ProduceMap& map)
{
	constexpr int Widest = 6;
	int line = 0;
	for(int layer = 0; layer < map.layers; ++layer)
	{
		vector<Place*> row;
		for(Place& place : map.places)
			if(place.layer == layer) row.push_back(&place);
		std::ranges::sort(row, {}, &Place::across);
		const int count = int(row.size()), lines = (count + Widest - 1) / Widest;
		for(int i = 0; i < count; ++i)
		{
			const int own = i * lines / count, first = (own * count + lines - 1) / lines;
			const int next = ((own + 1) * count + lines - 1) / lines;
			row[size_t(i)]->line = line + own;
			row[size_t(i)]->across = float(i - first) - float(next - first - 1) / 2;
		}
		line += lines;
	}
	map.lines = line;
}

}

ProduceMap ProduceMap::Arrange()
{
	ProduceMap map;
	Collect(map);
	FindLayers(map);
	FindOrder(map);
	BreakWideLayers(map);
	return map;
}

}
