/*
 * Holds at most one scene request and carries it out in ChangeScene, which destroys the old roots,
 * raises unloaded with the old name, copies in the new scene and raises loaded.
 */
#include "host/objects/scene.h"
#include "host/files/assets.h"
#include "host/host.h"
#include "host/objects/tree.h"
#include "host/steps.h"
#include <algorithm>

namespace host {

namespace {

struct Scenes
{
	string active;
	optional<string> wanted;
	vector<Ref<Object>> kept;
	Event<const string&> unloaded, loaded;
};

}

void LoadScene(string_view name) { Module<Scenes>().wanted = string(name); }
const string& ActiveScene() { return Module<Scenes>().active; }
Event<const string&>& SceneUnloaded() { return Module<Scenes>().unloaded; }
Event<const string&>& SceneLoaded() { return Module<Scenes>().loaded; }

void KeepAcrossScenes(Object& root)
{
	// Moved to the top level because ChangeScene spares only whole roots.
	root.SetParent(nullptr);
	Module<Scenes>().kept.push_back(root);
}

// A scene is one tree below a root of its name.
void ChangeScene()
{
	Scenes& scenes = Module<Scenes>();
	if(!scenes.wanted) return;
	// Taken out before any hook runs, so that a request made during the change stays for the next
	// call.
	const string name = *std::exchange(scenes.wanted, std::nullopt);
	std::erase_if(scenes.kept, [](const auto& root) { return !root; });
	// Walks a copy, since Destroy alters the list; a root that a hook has already destroyed is no
	// longer found and is skipped.
	for(Object* root : vector(Roots()))
		if(std::ranges::find(Roots(), root) != Roots().end() &&
		    std::ranges::find(scenes.kept, root, &Ref<Object>::Get) == scenes.kept.end())
			Destroy(*root);
	if(!scenes.active.empty()) scenes.unloaded.Raise(scenes.active);
	scenes.active = name;
	if(const Asset<Object> scene = Load<Object>(name, name)) Copy(*scene).name = name;
	scenes.loaded.Raise(scenes.active);
}

}
