/*
 * Keeps the walkable mesh in step with the grounds that are shown. Adding, hiding, moving or
 * changing a ground sets flags; FindChanges then gathers the shapes of flagged places anew and
 * puts the tiles they touch, before and after, into stale, which BuildTiles works off. Mesh does
 * all of this at once for a caller that needs an answer, StepGround a few tiles at a time.
 */
#include "host/files/fields.h"
#include "host/ground/navigation_state.h"
#include "host/host.h"

namespace host {

HOST_COMPONENT(Ground, blocked)

void Ground::Shown() { Module<Navigation>().Add(*this); }
void Ground::Hidden() { Module<Navigation>().Remove(*this); }

void Navigation::Add(Ground& ground)
{
	if(byObject.contains(&ground.object)) return;
	// Each place has its own allocation, because byObject points to it while the vector grows and
	// shrinks.
	places.push_back(std::make_unique<Place>(Place{&ground}));
	byObject[&ground.object] = places.back().get();
	changed = true;
}

void Navigation::Remove(Ground& ground)
{
	const auto place = std::ranges::find(places, &ground, [](const auto& place) { return place->ground; });
	if(place == places.end()) return;
	// The tiles must be marked while the pieces are still known, or the old floor would stay in
	// the mesh.
	MarkTiles((*place)->pieces);
	byObject.erase(&ground.object);
	places.erase(place);
	changed = true;
}

// Shapes belong to the nearest ground above them.
void Navigation::ShapesChanged(const Object& object)
{
	if(places.empty()) return;
	for(const Object* above = &object; above; above = above->Parent())
		if(const auto found = byObject.find(above); found != byObject.end())
		{
			// The place's flag says what to gather, the shared one that there is anything to look
			// at.
			found->second->changed = changed = true;
			return;
		}
}

// One that moves, a building that pops up for instance, counts when it has come to rest.
void Navigation::WatchGrounds()
{
	for(const auto& place : places)
	{
		const unsigned version = place->ground->object.WorldVersion();
		const bool moves = version != place->version, blocked = place->ground->blocked;
		// With versions 4, 5, 6, 6 the ground moves in the second and third step and is flagged in
		// the fourth.
		if((place->moving && !moves) || blocked != place->blocked) place->changed = changed = true;
		place->moving = moves;
		place->version = version;
	}
}

void Navigation::Gather(Place& place, const Object& object)
{
	// An object with a ground of its own gathers its shapes itself, so the walk down stops there,
	// as it does at objects that are not live.
	if(!object.IsLive() || (&object != &place.ground->object && byObject.contains(&object))) return;
	if(const Shapes* shapes = object.Get<Shapes>())
		for(const Shape& shape : shapes->list)
			if(shape.form != Form::Patch && !shape.look.light)
				place.pieces.push_back(MakeGroundPiece(shape, object.World(), place.blocked));
	for(const Object* child : object.Children()) Gather(place, *child);
}

// Neighbours look a little over their border, so that they join.
static constexpr float Margin = 1;

void Navigation::MarkTiles(const vector<GroundPiece>& pieces)
{
	for(const GroundPiece& piece : pieces)
	{
		// A piece from 3 to 9.5 reaches 10.5 with the margin, so it marks tiles 0 and 1.
		const vec3 low = glm::floor((piece.low - Margin) / TileSize),
		           high = glm::floor((piece.high + Margin) / TileSize);
		for(int x = int(low.x); x <= int(high.x); ++x)
			for(int z = int(low.z); z <= int(high.z); ++z) stale.emplace(x, z);
	}
}

// What comes to rest where it was costs nothing more.
void Navigation::FindChanges()
{
	if(!std::exchange(changed, false)) return;
	for(const auto& place : places)
	{
		if(!std::exchange(place->changed, false)) continue;
		const vector<GroundPiece> before = std::exchange(place->pieces, {});
		place->blocked = place->ground->blocked;
		place->version = place->ground->object.WorldVersion();
		Gather(*place, place->ground->object);
		// Pieces compare by form, place, blocked and bounds, so a switch between floor and
		// obstacle counts as a change.
		if(place->pieces == before) continue;
		MarkTiles(before);
		MarkTiles(place->pieces);
	}
}

void Navigation::BuildTiles(int most)
{
	if(stale.empty()) return;
	for(auto tile = stale.begin(); tile != stale.end() && most > 0; tile = stale.erase(tile))
	{
		const auto [x, z] = *tile;
		const vec2 low = vec2(x, z) * TileSize - Margin, high = low + TileSize + 2 * Margin;
		vector<const GroundPiece*> pieces;
		for(const auto& place : places)
			for(const GroundPiece& piece : place->pieces)
				if(piece.low.x < high.x && piece.high.x > low.x && piece.low.z < high.y && piece.high.z > low.y)
					pieces.push_back(&piece);
		mesh.Build({x, z}, pieces);
		// Tiles without pieces are only cleared, which costs little, so they do not use up the
		// allowance.
		if(!pieces.empty()) --most;
	}
	// Walkers look for a new way only when no tile is stale, or they would plan over ground that
	// is half old.
	if(!stale.empty()) return;
	for(Walker* walker : walkers)
		if(walker->Left() > 0) walker->FindWay();
}

// Does not call WatchGrounds, so a ground that has moved counts here only after StepGround has
// seen it rest.
const GroundMesh& Navigation::Mesh()
{
	FindChanges();
	BuildTiles(AllTiles);
	return mesh;
}

// A new place is built whole, while the bar still covers it; later changes must not hold up a frame.
void Navigation::StepGround()
{
	constexpr int few = 2;
	WatchGrounds();
	FindChanges();
	BuildTiles(mesh.Empty() ? AllTiles : few);
}

}
