/*
 * Loads a model as it is, or wraps it in a small XML text that uses it with a tint, and sets up
 * the view for icons.
 */
#include "host/drawing/models.h"
#include "host/objects/tree_file.h"

namespace host {

static optional<string> TextOf(const string& name)
{
	if(!HasBundle(name)) return {};
	const auto text = Load<string>(name, name);
	return text ? optional(*text) : std::nullopt;
}

Asset<Object> LoadModel(string_view name, string_view tint)
{
	if(tint.empty()) return HasBundle(name) ? Load<Object>(name, name) : nullptr;
	// Both words stand in single quotes here, so they must be fit for such an XML attribute.
	const string use = "<model><use model='" + string(name) + "' tint='" + string(tint) + "'/></model>";
	return TreeReader::Read(string(name) + " in " + string(tint), use, TextOf);
}

WorldView IconView()
{
	WorldView view;
	view.looksTo = glm::normalize(vec3(-.58f, -.68f, -.82f));
	view.sun = glm::normalize(vec3(.95f, 1.35f, .35f));
	view.sunLight = {1.6f, 1.42f, 1.18f};
	view.skyLight = {.62f, .68f, .76f};
	view.groundLight = {.44f, .40f, .38f};
	view.ground = false;
	return view;
}

}
