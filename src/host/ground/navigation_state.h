#pragma once
// The ground and the walkers of the running host.

#include "host/ground/crowd.h"
#include "host/ground/ground_mesh.h"
#include "host/ground/navigation.h"
#include <set>
#include <unordered_map>

namespace host {

class Navigation
{
public:
	void Add(Ground& ground);
	void Remove(Ground& ground);
	void ShapesChanged(const Object& object); // its shapes have been shown or hidden
	const GroundMesh& Mesh(); // up to date
	void StepGround(); // builds a little of what has changed

	void Join(Walker& walker);
	void Leave(Walker& walker);
	void StepWalkers(float dt);

private:
	struct Place
	{
		Ground* ground;
		vector<GroundPiece> pieces;
		unsigned version = 0; // of the object's place in the world
		bool blocked = false, moving = false, changed = true;
	};
	using Tile = std::pair<int, int>;
	static constexpr int AllTiles = std::numeric_limits<int>::max();
	void WatchGrounds(); // notices those that have moved
	void Gather(Place& place, const Object& object);
	void FindChanges();
	void MarkTiles(const vector<GroundPiece>& pieces);
	void BuildTiles(int most);
	void StepSolid(float dt);
	vec3 AwayFromOthers(const Walker& walker) const;
	void Yield(Walker& walker, float dt);

	vector<std::unique_ptr<Place>> places;
	std::unordered_map<const Object*, Place*> byObject;
	std::set<Tile> stale;
	bool changed = false;
	GroundMesh mesh;
	vector<Walker*> walkers;
	Crowd crowd{mesh.Mesh()};
};

}
