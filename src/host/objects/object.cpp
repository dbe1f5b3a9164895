/*
 * Keeps each object's place, its spot in the tree and its components. World matrices are cached: a
 * change marks the object and all below it stale and raises their version, and World works them
 * out again from the parent down when asked. Joining, leaving and destroying go through the Tree
 * module, which Show also tells of what it changes. A component learns its object from making
 * while it is constructed, so it has to be made under a MakingComponent.
 */
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/ui/rect.h"
#include <algorithm>
#include <cxxabi.h>
#include <glm/gtc/matrix_transform.hpp>

namespace host {

namespace {

// Each turn is multiplied on the right, so a point is turned about z first, then x, then y.
// AnglesOf undoes exactly this order.
mat4 Rotation(vec3 angles)
{
	const vec3 turn = glm::radians(angles);
	mat4 matrix(1);
	if(turn.y != 0) matrix = glm::rotate(matrix, turn.y, {0, 1, 0});
	if(turn.x != 0) matrix = glm::rotate(matrix, turn.x, {1, 0, 0});
	if(turn.z != 0) matrix = glm::rotate(matrix, turn.z, {0, 0, 1});
	return matrix;
}

}

// Takes pitch and yaw from the forward axis, then roll from where the right axis points once those
// two are undone. The lengths of the axes drop out by normalizing. For angles 30, 90, 0 forward is
// (.87, -.5, 0): asin(.5) gives 30 and atan2(.87, 0) gives 90.
vec3 AnglesOf(const mat4& matrix)
{
	const vec3 forward = glm::normalize(vec3(matrix[2]));
	const float pitch = std::asin(std::clamp(-forward.y, -1.f, 1.f));
	// Looking straight up or down, yaw and roll turn about the same line, so yaw takes it all and
	// roll is 0.
	if(std::abs(forward.y) > .99999f)
	{
		const vec3 right = glm::normalize(vec3(matrix[0]));
		return glm::degrees(vec3(pitch, std::atan2(-right.z, right.x), 0));
	}
	const float yaw = std::atan2(forward.x, forward.z);
	const mat4 unrolled = Rotation(glm::degrees(vec3(pitch, yaw, 0)));
	const vec3 right = glm::transpose(glm::mat3(unrolled)) * glm::normalize(vec3(matrix[0]));
	return glm::degrees(vec3(pitch, yaw, std::atan2(right.y, right.x)));
}

namespace {

// The shortest turn that brings one direction to another.
mat4 TurnBetween(vec3 from, vec3 to)
{
	const float cosine = std::clamp(glm::dot(from, to), -1.f, 1.f);
	if(cosine > .999999f) return mat4(1);
	vec3 axis = glm::cross(from, to);
	// Opposite directions have no usable cross product; from up to down this makes half a turn
	// about z.
	if(cosine < -.999999f) axis = std::abs(from.z) < .9f ? vec3(0, 0, 1) : vec3(1, 0, 0);
	return glm::rotate(mat4(1), std::acos(cosine), glm::normalize(axis));
}

}

void Tracked::Drop(Mark* mark)
{
	if(--mark->holders == 0) delete mark;
}

// --- Place ----------------------------------------------------------------------

vec3 Object::Position() const
{
	if(rect) rect->Settle();
	return position;
}

void Object::SetPosition(vec3 to)
{
	if(rect)
	{
		rect->Settle();
		rect->Shift(vec2(to - position));
	}
	position = to;
	Moved();
}

void Object::SetAngles(vec3 to)
{
	angles = to;
	Moved();
}

void Object::SetScale(vec3 to)
{
	scale = to;
	Moved();
}

// Where an object is stale, everything below it is too.
void Object::Moved() const
{
	// A stale object's children are stale already, as World refreshes parents before children. So
	// several moves between two readings go through the branch once and raise the version by one.
	if(worldStale) return;
	worldStale = true;
	++worldVersion;
	for(const Object* child : children) child->Moved();
}

const mat4& Object::World() const
{
	if(rect) rect->Settle();
	if(!worldStale) return world;
	mat4 local = Rotation(angles);
	// Scaling the columns applies the size before the turn, along the object's own axes.
	for(int axis = 0; axis < 3; ++axis) local[axis] *= scale[axis];
	local[3] = vec4(position, 1);
	world = parent ? parent->World() * local : local;
	worldStale = false;
	return world;
}

unsigned Object::WorldVersion() const
{
	// Clears the stale mark, without which the next move would not raise the version and a caller
	// comparing versions would miss it.
	World();
	return worldVersion;
}

vec3 Object::WorldPosition() const { return vec3(World()[3]); }

void Object::SetWorldPosition(vec3 to) { SetPosition(parent ? parent->ToLocal(to) : to); }

vec3 Object::WorldAngles() const { return AnglesOf(World()); }

void Object::SetWorldAngles(vec3 to)
{
	if(!parent) return SetAngles(to);
	// A rotation's transpose is its inverse: below a parent turned 90 about y, a wanted 120
	// becomes 30 of its own.
	const mat4 above = Rotation(parent->WorldAngles());
	SetAngles(AnglesOf(glm::transpose(above) * Rotation(to)));
}

vec3 Object::Right() const { return glm::normalize(vec3(World()[0])); }
vec3 Object::Up() const { return glm::normalize(vec3(World()[1])); }
vec3 Object::Forward() const { return glm::normalize(vec3(World()[2])); }

void Object::SetUp(vec3 direction)
{
	if(glm::length(direction) < 1e-6f) return;
	SetWorldAngles(AnglesOf(TurnBetween({0, 1, 0}, glm::normalize(direction))));
}

void Object::SetForward(vec3 direction)
{
	if(glm::length(direction) < 1e-6f) return;
	const vec3 to = glm::normalize(direction);
	SetWorldAngles(glm::degrees(vec3(std::asin(std::clamp(-to.y, -1.f, 1.f)), std::atan2(to.x, to.z), 0)));
}

void Object::LookAt(vec3 worldPoint) { SetForward(worldPoint - WorldPosition()); }

void Object::TurnBy(vec3 ownAxis, float degrees)
{
	if(glm::length(ownAxis) < 1e-6f) return;
	SetAngles(AnglesOf(glm::rotate(Rotation(angles), glm::radians(degrees), glm::normalize(ownAxis))));
}

vec3 Object::ToWorld(vec3 local) const { return vec3(World() * vec4(local, 1)); }
vec3 Object::ToLocal(vec3 worldPoint) const { return vec3(glm::inverse(World()) * vec4(worldPoint, 1)); }

// --- Tree -----------------------------------------------------------------------

Object::~Object() = default;

void Object::SetParent(Object* to)
{
	if(to == parent && to) return;
	Tree& tree = Module<Tree>();
	tree.Detach(*this);
	tree.Attach(*this, to);
}

int Object::Index() const
{
	const auto& siblings = parent ? parent->children : Module<Tree>().roots;
	return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetIndex(int index)
{
	auto& siblings = parent ? parent->children : Module<Tree>().roots;
	const auto own = std::find(siblings.begin(), siblings.end(), this);
	if(own == siblings.end()) return;
	const int last = int(siblings.size()) - 1;
	// An index out of range, -1 for example, means the last place.
	if(index < 0 || index > last) index = last;
	const auto goal = siblings.begin() + index;
	// The others keep their order: with A B C D, moving A to index 2 gives B C A D.
	if(own < goal)
		std::rotate(own, own + 1, goal + 1);
	else if(own > goal)
		std::rotate(goal, own, own + 1);
	else
		return;
	Module<Tree>().changed = true;
	if(parent && parent->rect) parent->rect->Invalidate();
}

Object* Object::Child(int index) const { return index >= 0 && index < ChildCount() ? children[index] : nullptr; }

Object* Object::Child(string_view path) const
{
	// An empty path gives the object itself, "." stays where it is, and of several children with
	// one name the first is taken.
	const Object* at = this;
	while(!path.empty() && at)
	{
		const size_t slash = path.find('/');
		const string_view step = path.substr(0, slash);
		path = slash == string_view::npos ? string_view() : path.substr(slash + 1);
		if(step == ".") continue;
		const auto found = std::ranges::find(at->children, step, &Object::name);
		at = found == at->children.end() ? nullptr : *found;
	}
	return const_cast<Object*>(at);
}

Object* Object::FindBelow(string_view wanted) const
{
	// Searches a child's whole branch before its next sibling, so a deep match in an earlier
	// branch wins over a near one in a later branch. The object's own name does not count.
	for(Object* child : children)
	{
		if(child->name == wanted) return child;
		if(Object* found = child->FindBelow(wanted)) return found;
	}
	return nullptr;
}

void Object::Visit(const function<void(const Object&)>& visit, bool onlyLive) const
{
	if(onlyLive && !live) return;
	visit(*this);
	for(const Object* child : children) child->Visit(visit, onlyLive);
}

void Object::Show(bool show)
{
	if(show == shown || destroyed) return;
	shown = show;
	if(parent && parent->rect) parent->rect->Invalidate();
	Module<Tree>().SetLive(*this, show);
}

Component& Object::Add(const ComponentType& type)
{
	Component* const added = type.make(*this).release();
	components.emplace_back(added);
	added->type = &type;
	hooks |= type.hooks;
	if(auto* own = dynamic_cast<Rect*>(added)) rect = own;
	if(live) Module<Tree>().AddComponent(*this, *added);
	return *added;
}

void Object::Remove(Component& component)
{
	if(&component == static_cast<Component*>(rect)) rect = nullptr;
	Module<Tree>().RemoveComponent(*this, component);
}

Object& New(string_view name, Object* parent)
{
	Object& object = Tree::NewDetached(name);
	if(parent && parent->GetRect()) object.Add<Rect>();
	Module<Tree>().Attach(object, parent);
	return object;
}

void Destroy(Object& object, float after)
{
	Tree& tree = Module<Tree>();
	if(after <= 0) return tree.Destroy(object);
	struct Doomed : Component
	{
	};
	// The timer belongs to a component on the object itself, and the reference is tested because
	// the object may be gone by then.
	object.Add<Doomed>().After(after, [ref = Ref<Object>(object)] {
		if(ref) Destroy(*ref);
	});
}

void DestroyChildren(Object& object)
{
	// A copy is walked, because destroying changes the object's own list.
	const vector<Object*> children(object.Children().begin(), object.Children().end());
	for(size_t i = children.size(); i-- > 0;)
		if(children[i]->Parent() == &object) Destroy(*children[i]); // a hook may have taken it elsewhere
}

Object* FindObject(string_view name)
{
	for(Object* root : Roots())
	{
		if(root->name == name) return root;
		if(Object* found = root->FindBelow(name)) return found;
	}
	return nullptr;
}

const vector<Object*>& Roots() { return Module<Tree>().roots; }

// --- Components -----------------------------------------------------------------

namespace {
thread_local Object* making = nullptr; // the object whose component is being constructed
}

// Remembers the object before, since a component's constructor may itself make components for
// another; the destructor puts it back.
MakingComponent::MakingComponent(Object& object) : before(making) { making = &object; }
MakingComponent::~MakingComponent() { making = before; }

Component::Component() : object(*making) {}
Component::~Component() = default;

string TypeName(const char* mangled)
{
	// "host::Clips" becomes "Clips"; a name that cannot be demangled is used as it stands. The
	// demangled text comes from malloc, hence std::free.
	int status = 0;
	const std::unique_ptr<char, void (*)(void*)> text(
	    abi::__cxa_demangle(mangled, nullptr, nullptr, &status), std::free);
	const string name = status == 0 ? text.get() : mangled;
	const size_t colon = name.rfind(':');
	return colon == string::npos ? name : name.substr(colon + 1);
}

namespace {
auto& ComponentTypes()
{
	// Made on first use, so registering also works during static initialization. Types are held by
	// pointer, because components keep their address while the map grows.
	static std::unordered_map<string, std::unique_ptr<ComponentType>> types;
	return types;
}
}

const ComponentType* FindComponentType(string_view name)
{
	const auto found = ComponentTypes().find(string(name));
	return found == ComponentTypes().end() ? nullptr : found->second.get();
}

const ComponentType& RegisterComponent(ComponentType type)
{
	auto& slot = ComponentTypes()[type.name];
	auto made = std::make_unique<ComponentType>(std::move(type));
	// Classes of the same name in unnamed scopes get a type each; files know the first.
	if(!slot) return *(slot = std::move(made));
	static vector<std::unique_ptr<ComponentType>> others;
	return *others.emplace_back(std::move(made));
}

}
