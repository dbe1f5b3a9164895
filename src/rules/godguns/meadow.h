#pragma once
#include "engine/base.h"

namespace TessaryGame {

// What the rules know of a tile: where a hunt begins on it, where Murks rise, and what stands in the way.
struct GodGunsMapInfo
{
	struct Obstacle
	{
		vec3 place;
		float radius;
	};
	vec3 heroPoint{0};
	vector<vec3> monstersPointList;
	vector<Obstacle> obstacles;

	static const GodGunsMapInfo& Of(const string& name); // read once
};

// Ground without an end: square tiles in a block of three by three around the hero.
class GodGunsMapManager
{
public:
	static constexpr int tileSize = 40;
	struct Tile
	{
		int x = 0, z = 0;
		string name;
		vec3 Place() const { return {x * tileSize, 0, z * tileSize}; }
	};

	explicit GodGunsMapManager(vector<string> tileNames); // nine, for the places of the block

	vec3 heroPoint{0};
	const vector<Tile>& Tiles() const { return mapList; } // in the order in which they were laid
	void SetPoint(vec3 centrePoint);
	vector<vec3> GetMonsterCreatePoint(vec3 hero) const; // near him, but out of his sight
	vec3 Outside(vec3 place) const; // of all that stands in the way

private:
	bool IsExistMap(int x, int z) const;
	vector<string> godgunsMapGridNames;
	vector<Tile> mapList;
};

}
