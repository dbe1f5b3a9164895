#pragma once
#include "host/objects/object.h"
#include "host/ui/picture.h"

namespace host {

// An asset lives while someone holds it; an empty one tests false.
template<class T>
using Asset = std::shared_ptr<T>;

struct SoundData;

// Loads from the bundle file of that name in the bundle folder; names ignore case. What is missing is logged and empty.
// An asset is named like its file without the last ending: "survivor" is in the bundle "survivor", and so is the text
// "survivor.clips". Kinds: Object (a template to Copy, read from XML), Picture (of the set that the bundle holds),
// string (the text of any file), SoundData.
template<class T>
Asset<T> Load(string_view bundle, string_view name);
template<class T>
vector<std::pair<string, Asset<T>>> LoadAll(string_view bundle);
bool HasBundle(string_view bundle);
void Release(string_view bundle); // forgets the bundle; what is in use stays

// Objects that come and go often are taken from here and returned instead of being made and destroyed.
class Pool : public Component
{
public:
	bool Knows(string_view name) const;
	void AddTemplate(string_view name, Asset<Object> original);
	Object* Take(string_view name); // shown, below the pool; none when the template is unknown
	void Return(Object& object, float after = 0); // a delayed return counts only for the stay it was asked in
	void ReturnAll(string_view name = {});
	bool Owns(const Object& object) const; // taken from here and not yet returned
	vector<Object*> Taken(string_view name) const;

	void Fields(FieldList&) override;

private:
	struct Kind;
	Kind* Find(string_view name) const;
	vector<std::shared_ptr<Kind>> kinds;
};

}
