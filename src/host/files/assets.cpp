/*
 * Reads zip bundles into memory and turns their files into texts, object trees, pictures and
 * sounds on demand. Load and LoadAll go through Open, which keeps each bundle that could be read
 * under its lower-case name, and then ask the bundle's Shelf of the wanted kind, which calls the
 * matching Make once per file and keeps the result. A tree may draw on other bundles: its reader
 * is given TextOf, which comes back to Open. They share the open bundles until Release drops one.
 */
#include "host/files/assets.h"
#include "host/basics/log.h"
#include "host/host.h"
#include "host/objects/tree_file.h"
#include "host/sound/audio.h"
#include <algorithm>
#include <filesystem>
#include <map>
#include <zip.h>

namespace host {

namespace {

string Lower(string_view text)
{
	string lower(text);
	// The parameter type matters: std::tolower is undefined for negative values, which a plain
	// char can hold beyond ASCII.
	std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return char(std::tolower(c)); });
	return lower;
}

bool Same(string_view a, string_view b)
{
	return std::ranges::equal(
	    a, b, {}, [](unsigned char c) { return std::tolower(c); }, [](unsigned char c) { return std::tolower(c); });
}

struct File
{
	string name;
	string path; // where authors find it
	std::shared_ptr<const string> content;
};

optional<string> TextOf(const string& name);

// How the files of a bundle become assets of each kind.
template<class T>
using Named = vector<std::pair<string, Asset<T>>>;

template<class T>
Named<T> Make(const File& file);

template<>
Named<string> Make(const File& file)
{
	return {{file.name, std::make_shared<string>(*file.content)}};
}

template<>
Named<Object> Make(const File& file)
{
	// An entry "a.clips.xml" has the name "a.clips", whose dot keeps it from being read as a tree.
	const bool isTree = file.path.ends_with(".xml") && file.name.find('.') == string::npos;
	if(!isTree) return {};
	return {{file.name, TreeReader::Read(file.path, *file.content, TextOf)}};
}

template<>
Named<Picture> Make(const File& file)
{
	if(!file.path.ends_with(".xml")) return {};
	Named<Picture> pictures;
	for(const Picture& picture : ReadPictures(file.path, *file.content))
		pictures.emplace_back(picture.Name(), std::make_shared<Picture>(picture));
	return pictures;
}

template<>
Named<SoundData> Make(const File& file)
{
	if(!file.path.ends_with(".ogg") && !file.path.ends_with(".wav")) return {};
	return {{file.name, NewSound(file.path, file.content)}};
}

// The assets of one kind in a bundle, each file read when it is first needed.
template<class T>
class Shelf
{
public:
	const Named<T>& Of(const File& file)
	{
		// A std::map does not move its nodes, so this reference holds even if Make adds other
		// files here. The keys are addresses, so the bundle's list of files must not change once a
		// shelf is used.
		const auto [place, isNew] = made.try_emplace(&file); // there before it is read: a file may name itself
		if(isNew) place->second = Make<T>(file);
		return place->second;
	}

private:
	std::map<const File*, Named<T>> made;
};

struct Bundle : Shelf<string>, Shelf<Object>, Shelf<Picture>, Shelf<SoundData>
{
	vector<File> files;
};

using BundlePointer = std::shared_ptr<Bundle>;

struct Bundles
{
	std::map<string, BundlePointer> open;
};

string PathOf(const string& bundle)
{
	const string& folder = Host::Current().GetOptions().bundleFolder;
	return (folder.empty() ? Files::AssetFolder() + "AllAssetBundles/Andriod/" : folder + "/") + bundle;
}

string ErrorText(zip_error_t& error)
{
	const string text = zip_error_strerror(&error);
	zip_error_fini(&error);
	return text;
}

// Reads one file of a bundle. Gives what is wrong with it, or nothing.
string ReadFile(zip_t* archive, zip_uint64_t number, const zip_stat_t& entry, zip_uint64_t room, string& content)
{
	if(entry.size > room) return "is too large";
	content.resize(entry.size);
	zip_file_t* const file = zip_fopen_index(archive, number, 0);
	if(file && zip_fread(file, content.data(), entry.size) == zip_int64_t(entry.size) && zip_fclose(file) == 0)
		return {};
	return string("is broken: ") + zip_strerror(archive);
}

// Reads all files of a bundle, so that no file stays open.
BundlePointer Read(const string& path)
{
	if(!std::filesystem::is_regular_file(path))
	{
		Log(Level::Error, path + ": there is no such bundle");
		return nullptr;
	}
	zip_error_t error;
	zip_error_init(&error);
	zip_source_t* source = zip_source_file_create(path.c_str(), Host::Current().GetOptions().bundleOffset, -1, &error);
	zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr;
	if(!archive)
	{
		// An archive that opened owns its source; only after a failure is it still ours to free.
		if(source) zip_source_free(source);
		Log(Level::Error, path + ": no bundle: " + ErrorText(error));
		return nullptr;
	}

	auto bundle = std::make_shared<Bundle>();
	zip_uint64_t room = 100'000'000; // the game's largest has 5 MB, a broken or foreign one may claim anything
	zip_stat_t entry;
	for(zip_uint64_t i = 0; zip_stat_index(archive, i, 0, &entry) == 0; ++i)
	{
		const string name = entry.name;
		string content;
		if(const string fault = ReadFile(archive, i, entry, room, content); !fault.empty())
		{
			Log(Level::Error, path + ": " + name + " " + fault);
			continue;
		}
		// The room is for all files together: after 60 MB, one of 50 MB is skipped, while a later
		// one of 30 MB still fits.
		room -= content.size();
		zip_uint32_t length = 0;
		const char* origin = zip_file_get_comment(archive, i, &length, 0);
		// Only the last ending goes: "survivor.clips.txt" becomes "survivor.clips", and a name
		// without a dot stays whole, since substr then runs to the end.
		bundle->files.push_back({name.substr(0, name.rfind('.')), length ? string(origin, length) : name,
		    std::make_shared<string>(std::move(content))});
	}
	zip_discard(archive);
	return bundle;
}

BundlePointer Open(string_view name)
{
	const string key = Lower(name);
	auto& open = Module<Bundles>().open;
	if(const auto place = open.find(key); place != open.end()) return place->second;
	const BundlePointer bundle = Read(PathOf(key));
	// A failure is not remembered, so the next call tries the disk and logs again.
	if(bundle) open[key] = bundle;
	return bundle;
}

// The text of a model that another one uses.
optional<string> TextOf(const string& name)
{
	// Asked first because Open would log an error for a bundle that is not there.
	if(!HasBundle(name)) return {};
	if(const BundlePointer bundle = Open(name))
		for(const File& file : bundle->files)
			if(Same(file.name, name)) return *file.content;
	return {};
}

}

template<class T>
Asset<T> Load(string_view bundle, string_view name)
{
	const BundlePointer from = Open(bundle);
	if(!from) return nullptr;
	// A picture is named inside its file, so the files are read in turn until one has it; the
	// other kinds read only files whose own name matches.
	const bool isInSet = std::is_same_v<T, Picture>;
	for(const File& file : from->files)
		if(isInSet || Same(file.name, name))
			for(const auto& [assetName, asset] : from->Shelf<T>::Of(file))
				if(Same(assetName, name)) return asset;
	Log(Level::Error, PathOf(Lower(bundle)) + ": has no " + string(name));
	return nullptr;
}

template<class T>
vector<std::pair<string, Asset<T>>> LoadAll(string_view bundle)
{
	Named<T> all;
	if(const BundlePointer from = Open(bundle))
		for(const File& file : from->files)
			for(const auto& one : from->Shelf<T>::Of(file))
				if(one.second) all.push_back(one);
	return all;
}

// The templates are defined in this file, so a further kind needs its Make, a Shelf in Bundle and
// both lines here.
template Asset<string> Load(string_view, string_view);
template Asset<Object> Load(string_view, string_view);
template Asset<Picture> Load(string_view, string_view);
template Asset<SoundData> Load(string_view, string_view);
template Named<string> LoadAll(string_view);
template Named<Object> LoadAll(string_view);
template Named<Picture> LoadAll(string_view);
template Named<SoundData> LoadAll(string_view);

bool HasBundle(string_view bundle)
{
	const string name = Lower(bundle);
	return Module<Bundles>().open.contains(name) || std::filesystem::is_regular_file(PathOf(name));
}

// Shared pointers keep assets already handed out; a later Load reads the bundle anew and gives
// different objects.
void Release(string_view bundle) { Module<Bundles>().open.erase(Lower(bundle)); }

}
