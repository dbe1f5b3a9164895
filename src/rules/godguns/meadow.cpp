/*
 * Lays tiles around a moving centre and answers where Murks can rise and how far a place must
 * shift to clear an obstacle. What a tile's model holds is read once for each name and shared by
 * all tiles of that name, in the tile's own coordinates; Place() is added at each use. Both
 * questions look only at tiles that lie there now, so SetPoint has to follow the hero before they
 * are asked.
 */
#include "rules/godguns/meadow.h"
#include "host/files/assets.h"
#include "host/ground/ground_tile.h"
#include "host/ground/navigation.h"
#include "host/host.h"
#include <map>

namespace TessaryGame {

namespace {

// Each of its shapes is passed as if it were round; what hangs above heads is no obstacle.
void AddObstacles(GodGunsMapInfo& tile, const Object& above)
{
	constexpr float head = 1;
	above.Visit([&tile](const Object& part) {
		const Shapes* const shapes = part.Get<Shapes>();
		if(!shapes) return;
		for(const Shape& shape : shapes->list)
		{
			const GroundPiece piece = MakeGroundPiece(shape, part.World(), true);
			const vec3 size = piece.high - piece.low, middle = (piece.high + piece.low) / 2.f;
			// The radius is half the mean of both widths: a piece of 4 by 2 gets (4 + 2) / 4 =
			// 1.5. A piece whose lower edge is at 1 or above is left out.
			if(piece.low.y < head) tile.obstacles.push_back({{middle.x, 0, middle.z}, (size.x + size.z) / 4});
		}
	});
}

}

const GodGunsMapInfo& GodGunsMapInfo::Of(const string& name)
{
	struct Known
	{
		std::map<string, GodGunsMapInfo> tiles;
	};
	// The entry is made before the model is loaded, so a model that fails to load leaves an empty
	// tile and isn't tried again. Entries of a std::map stay where they are, which keeps returned
	// references valid as more names come in.
	const auto [known, isNew] = Module<Known>().tiles.try_emplace(name);
	GodGunsMapInfo& tile = known->second;
	const Asset<Object> model = isNew ? Load<Object>(name, name) : Asset<Object>();
	if(!model) return tile;
	if(const Object* const hero = model->FindBelow("heroPoint")) tile.heroPoint = hero->WorldPosition();
	if(const Object* const points = model->FindBelow("monster"))
		for(const Object* const point : points->Children()) tile.monstersPointList.push_back(point->WorldPosition());
	model->Visit([&tile](const Object& part) {
		const Ground* const ground = part.Get<Ground>();
		if(ground && ground->blocked) AddObstacles(tile, part);
	});
	return tile;
}

GodGunsMapManager::GodGunsMapManager(vector<string> tileNames) : godgunsMapGridNames(std::move(tileNames))
{
	// The first block has to lie before the hero's point can be looked up. Its middle tile takes
	// the fifth name; with fewer names there is none, and the point stays at zero.
	SetPoint(vec3(0));
	for(const Tile& tile : mapList)
		if(tile.x == 0 && tile.z == 0) heroPoint = tile.Place() + GodGunsMapInfo::Of(tile.name).heroPoint;
}

bool GodGunsMapManager::IsExistMap(int x, int z) const
{
	return std::ranges::any_of(mapList, [=](const Tile& tile) { return tile.x == x && tile.z == z; });
}

void GodGunsMapManager::SetPoint(vec3 centrePoint)
{
	// The cast cuts towards zero, so 39 still gives 0 and 40 gives 1. The block reaches one tile
	// further each way, so the tile under the centre is in it even then.
	const int cx = int(centrePoint.x / tileSize), cz = int(centrePoint.z / tileSize);
	size_t place = 0;
	// The place is counted on even where a tile already lies, because a name belongs to a place in
	// the block. Tiles that stay keep the name they were laid with.
	for(int x = cx - 1; x <= cx + 1; ++x)
		for(int z = cz - 1; z <= cz + 1; ++z, ++place)
			if(place < godgunsMapGridNames.size() && !IsExistMap(x, z))
				mapList.push_back({x, z, godgunsMapGridNames[place]});
	std::erase_if(mapList, [=](const Tile& tile) { return std::abs(tile.x - cx) > 1 || std::abs(tile.z - cz) > 1; });
}

// Points from 7 to 10 away from the hero, both ends included. The list is empty when none lies in
// that ring.
vector<vec3> GodGunsMapManager::GetMonsterCreatePoint(vec3 hero) const
{
	constexpr float nearest = 7, farthest = 10;
	vector<vec3> near;
	for(const Tile& tile : mapList)
		for(const vec3 place : GodGunsMapInfo::Of(tile.name).monstersPointList)
		{
			const vec3 point = tile.Place() + place;
			const float distance = glm::distance(point, hero);
			if(distance >= nearest && distance <= farthest) near.push_back(point);
		}
	return near;
}

vec3 GodGunsMapManager::Outside(vec3 place) const
{
	constexpr float apart = 0.3f;
	// Tiles are centred on their Place(), so this rounds to the nearest one: 19 gives 0 and 20
	// gives 1.
	const auto cell = [](float along) { return int(std::floor(along / tileSize + 0.5f)); };
	const int x = cell(place.x), z = cell(place.z);
	for(const Tile& tile : mapList)
	{
		if(tile.x != x || tile.z != z) continue;
		for(const GodGunsMapInfo::Obstacle& obstacle : GodGunsMapInfo::Of(tile.name).obstacles)
		{
			const vec3 middle = tile.Place() + obstacle.place, from(place.x - middle.x, 0, place.z - middle.z);
			const float distance = glm::length(from), room = obstacle.radius + apart;
			// Moves the place straight out to the rim: with room for 1.8 and a distance of 0.9 the
			// factor is 1, which doubles the distance. At the very middle there is no direction to
			// go, so the place stays. Later obstacles see the place as already moved.
			if(distance < room && distance > 1e-4f) place += from * (room / distance - 1);
		}
	}
	return place;
}

}
