#pragma once
// Clips of a model, as their file describes them:
//   <clips blend=".15">   seconds in which a clip takes over from the pose before it; none: at once
//     <clip name="shoot" length=".8" loop="false">
//       <track object="armL" turn="0: 0 0 0; .5: -90 0 0; 1: 0 0 0" ease="Linear"/>   added to the rest pose
//       <track object="flash" show="0: 0; .5: 1; .6: 0" move=... scale=.../>
//       <event at=".5" name="AttackHit"/>
//     </clip>
//     <when state="4" attackType="2" clip="shoot" speed="normal"/>
//   </clips>
// All times are parts of the clip's length.

#include "host/base.h"

namespace host {

struct ClipTrack
{
	enum Kind
	{
		Turn,
		Move,
		Scale,
		Show
	};
	struct Key
	{
		float time;
		vec3 value;
	};
	int part = 0; // index in ClipFile::parts
	Kind kind = Turn;
	bool linear = false;
	vector<Key> keys;

	vec3 At(float time) const;
};

struct ClipEvent
{
	float time;
	string name;
};

struct Clip
{
	string name;
	float length = 1; // seconds
	bool loop = false;
	vector<ClipTrack> tracks;
	vector<ClipEvent> events; // in time order
};

struct ClipRow // which clip shows a state
{
	vector<std::pair<string, float>> conditions;
	const Clip* clip = nullptr;
	string speed; // the parameter that holds it
};

struct ClipFile
{
	vector<Clip> clips;
	vector<ClipRow> rows;
	vector<string> parts; // names of the objects that the clips move
	float blend = 0; // seconds

	ClipFile(string_view name, string_view text);
	ClipFile(const ClipFile&) = delete;
	const Clip* Find(string_view name) const; // no name: the first
};

std::shared_ptr<const ClipFile> LoadClips(const string& name); // "survivor"; empty when there is no such file

}
