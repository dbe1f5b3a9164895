/*
 * Reads models and table rows and reduces them to what the rules count with: shapes, points, clip
 * lengths and the moments within them. Models are looked up by name and remembered, including
 * those that could not be loaded, so each name is read once. Missing data gives defaults instead
 * of an error.
 */
#include "rules/fight/fight_models.h"
#include "config/skill_tables.h"
#include "host/files/assets.h"
#include "host/files/fields.h"
#include "host/host.h"
#include "host/objects/clip_file.h"
#include "host/objects/clips.h"
#include <map>

namespace TessaryGame {

HOST_COMPONENT(FighterForm, who, speed, radius)
HOST_COMPONENT(EffectForm, kind, reach, length, moveSpeed, r, seconds, beginTime)

// --- Fighters ---------------------------------------------------------------------

namespace {

constexpr std::pair<string_view, FighterModel::Moment> moments[]{
    {"AttackHit", FighterModel::AttackHit},
    {"AttackGap", FighterModel::AttackGap},
    {"AttackComplete", FighterModel::AttackComplete},
    {"DeadComplete", FighterModel::DeadComplete},
};

// Event times are shares of the clip: 0.5 in a clip of 1.2 seconds becomes 0.6 seconds. Events
// with names not listed above are dropped.
FighterModel::Act ActFrom(const Clip& clip)
{
	FighterModel::Act act{clip.length};
	for(const ClipEvent& event : clip.events)
		for(const auto& [name, moment] : moments)
			if(event.name == name) act.moments.emplace_back(event.time * clip.length, moment);
	return act;
}

// The clip that the model's state machine plays for him.
const Clip* ClipFor(const ClipFile& file, float who, size_t state)
{
	// Conditions other than state and who must ask for 0. The first row that fits wins, and one
	// without conditions fits everybody.
	const auto fits = [&](const std::pair<string, float>& condition) {
		return condition.second == (condition.first == "state" ? float(state) : condition.first == "who" ? who : 0);
	};
	for(const ClipRow& row : file.rows)
		if(std::ranges::all_of(row.conditions, fits)) return row.clip;
	return nullptr;
}

}

FighterModel::FighterModel(const string& name)
{
	const Asset<Object> model = Load<Object>(name, name);
	// Without a model he keeps the default shape, no points, and acts of one second in which no
	// moment comes.
	if(!model) return;
	// The shape has to come before the clips, since ClipFor chooses by who.
	if(const FighterForm* const form = model->Get<FighterForm>()) static_cast<FighterShape&>(*this) = *form;
	model->Visit([this](const Object& part) {
		if(part.name.ends_with("Point")) points.emplace_back(part.name, part.WorldPosition());
	});
	const Clips* const clips = model->Get<Clips>();
	const auto file = LoadClips(clips ? clips->file : string());
	// State 0 is left out, and a state without a clip keeps the default act.
	for(size_t state = 1; state < acts.size(); ++state)
		if(const Clip* const clip = ClipFor(*file, who, state)) acts[state] = ActFrom(*clip);
}

vec3 FighterModel::Point(string_view name) const
{
	const auto found = std::ranges::find(points, name, &std::pair<string, vec3>::first);
	// An unknown point is the fighter's own place.
	return found == points.end() ? vec3(0) : found->second;
}

const FighterModel& FighterModel::Of(const string& name)
{
	// The map owns the model through a pointer, so the returned reference stays good while other
	// names are added.
	auto& known = Module<std::map<string, std::unique_ptr<FighterModel>>>()[name];
	if(!known) known.reset(new FighterModel(name));
	return *known;
}

// --- Effects ----------------------------------------------------------------------

EffectShape EffectInfo::ShapeOf(const string& name)
{
	if(name.empty()) return {}; // some buffs show nothing
	auto& known = Module<std::map<string, EffectShape>>();
	if(const auto found = known.find(name); found != known.end()) return found->second;
	const Asset<Object> model = Load<Object>(name, name);
	const EffectForm* const form = model ? model->Get<EffectForm>() : nullptr;
	// A model without an EffectForm is remembered as one that is only seen, and is not loaded
	// again.
	return known[name] = form ? static_cast<const EffectShape&>(*form) : EffectShape();
}

EffectInfo EffectInfo::Of(int id)
{
	const FightEffect_Data* const row = FightEffect_Manage::GetDataByID(id);
	// Without a row the id stays 0, which SkillBase::Place takes as nothing to place.
	if(!row) return {};
	EffectInfo info{ShapeOf(row->EffectName)};
	info.id = id;
	info.name = row->EffectName;
	info.type = row->type;
	info.isSameCamp = row->IsSameCamp;
	info.loop = row->Loop == 1;
	info.isRepulse = row->IsRepulse == 1;
	info.checkTime.assign(row->CheckTime.begin(), row->CheckTime.end());
	info.sound = row->Sound;
	return info;
}

}
