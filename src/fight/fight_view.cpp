/*
 * Shows a FightField with objects from a pool. Each fighter has a figure, kept by animalID, and
 * each effect that does not end by itself has a flight, kept by its address. Update creates
 * missing figures and then copies place, action, health and buffs from the rules, while hits,
 * healing and effects arrive as single calls. Figures remember what was last shown, so clips and
 * bars are touched only on a change. Objects go back to the pool when a fighter leaves or an
 * effect is over.
 */
#include "fight/fight_view.h"
#include "engine/assets/music_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/world/ai_hp_bind.h"
#include "engine/world/screen_to_world_manager.h"
#include "fight/fight_marks.h"
#include "game/number_text.h"
#include "host/objects/clips.h"
#include "rules/fight/hit_effects.h"
#include "rules/fight/skill_base.h"

namespace TessaryGame {

FightView::FightView(FightField& field, Object& parent, PoolManager& pool) : field(field), parent(parent), pool(pool)
{
	// The field has room for one watcher, so a second view of the same field would take this one's
	// place.
	field.watcher = this;
}

FightView::~FightView() = default;

// --- Fighters ---------------------------------------------------------------------

FightView::Figure FightView::Enter(const BaseAnimal& who)
{
	Figure figure;
	// Health and direction start at the fighter's own values, so he neither sends a change to his
	// bar nor turns round as he appears.
	figure.HP = who.info->HP;
	figure.yaw = who.yaw;
	Object* const model = pool.LoadGameobjFromPool(who.info->modelPath);
	// The figure is stored even without a model, so the pool is not asked again in every frame.
	if(!model) return figure;
	figure.model = model;
	model->SetParent(&parent);
	model->SetScale(vec3(who.scale));
	if((figure.clips = model->Get<Clips>()))
	{
		figure.clips->Set("who", who.model.who);
		figure.clips->Set("normal", who.info->normalPlaySeep);
		figure.clips->Set("big", float(who.info->bigSkillPlaySeep));
		if(AnimalEventEffect* const effects = model->Find<AnimalEventEffect>())
			figure.clips->onEvent = [effects](const string& event) { effects->Play(event); };
	}
	const bool isHero = who.animalType == AnimalType::hero;
	Object* const bar = pool.LoadGameobjFromPool(isHero ? heroBar : "FightHP", PoolPolicy::Much);
	Object* const skill =
	    isHero && who.info->bigSkillData ? pool.LoadGameobjFromPool("FightSkill", PoolPolicy::Much) : nullptr;
	AIHpBind* const bind = model->Get<AIHpBind>();
	// A model from the pool may still carry the bind of an earlier fighter, which is then used
	// again instead of adding a second.
	if(bar) (bind ? *bind : model->Add<AIHpBind>()).Init(*bar, skill);
	if(bar && !isHero) bar->SetIndex(0); // below the heroes' and all numbers
	if(bar && (figure.bar = bar->Get<UIFightHP>())) figure.bar->Init(who.animalType, who.info->modelHigh);
	if(skill && (figure.skill = skill->Get<FightSkillEffect>())) figure.skill->Init(who.info->bigSkillData->skillID);
	return figure;
}

void FightView::Update(float dt)
{
	for(const Fighters* const side : {&field.heroes, &field.monsters})
		side->Each([&](const BaseAnimal& one) {
			// try_emplace leaves a known figure alone and makes an empty one for a newcomer, who
			// is filled in and updated in the same pass.
			const auto [known, isNew] = figures.try_emplace(one.animalID);
			if(isNew) known->second = Enter(one);
			Update(one, known->second, dt);
		});
	constexpr float shakeSeconds = 0.35f;
	// A shake fades from 1 to 0 in 0.35 seconds; a frame of 0.07 takes off 0.2.
	shake = std::max(shake - dt / shakeSeconds, 0.f);
	for(const auto& [effect, flight] : flying)
		if(flight.object) Update(*effect, flight);
}

void FightView::Update(const FightEffect& effect, const Flight& flight) const
{
	Object& object = *flight.object;
	// The part of the way already flown drives half a sine wave. With 3 gone and 3 left the sine
	// is about 1 and the shot is at its full swing, while at the start and at the target it is
	// near 0. The added .01 keeps the divisor above zero at the very start.
	const float gone = glm::distance(effect.position, flight.begun);
	const float left = effect.target ? glm::distance(effect.target->position, effect.position) : 0;
	// This is the flight direction turned by a right angle on the ground and lifted a little:
	// forward (0, 0, 1) gives (1, .3, 0) before it is normalized.
	const vec3 aside = glm::normalize(vec3(effect.forward.z, .3f, -effect.forward.x));
	object.Show(effect.isShown);
	object.SetWorldPosition(
	    effect.position + aside * flight.swing * std::sin(glm::pi<float>() * gone / (gone + left + .01f)));
	object.SetForward(effect.forward);
	if(effect.info.kind == EffectShape::ChainLightningBullet) object.SetScale({1 / 6.f, 1 / 6.f, effect.stretch});
	if(effect.info.kind != EffectShape::AxeEffect) return;
	// The check of the kind above is what makes this cast valid. The right axe mirrors the left
	// one across x.
	const vec3 axes = static_cast<const AxeEffect&>(effect).LeftAxe();
	if(Object* const axe = object.Child("leftAxeObj")) axe->SetPosition(axes);
	if(Object* const axe = object.Child("rightAxeObj")) axe->SetPosition({-axes.x, axes.y, axes.z});
}

float FightView::SwingOf(const FightEffect& effect) const
{
	constexpr array swings{0.f, 1.1f, -1.1f};
	if(effect.info.kind != EffectShape::BulletStraightLine) return 0;
	const auto isSibling = [&](const auto& other) { return other.first->skill == effect.skill; };
	// Shots of one skill spread out by how many are already flying: none gives 0, one gives 1.1,
	// two give -1.1, and three begin again at 0.
	return swings[size_t(std::ranges::count_if(flying, isSibling)) % swings.size()];
}

// He turns quickly, not at once, cheers to the player, and gives way under a blow. Heroes fall half aside: seen from
// behind, those who only sink down seem to stand.
void FightView::Place(const BaseAnimal& who, Figure& figure, float dt) const
{
	constexpr float toPlayer = 135, aside = 75, hurtSeconds = 0.2f;
	const bool hasFallen = who.animalType == AnimalType::hero && who.IsDead();
	const float goal = hasFallen ? aside : who.Action() == AnimalActionStateType::cheer ? toPlayer : who.yaw;
	// The remainder picks the shorter way round: from 10 to 350 degrees it gives -20, not 340. The
	// clamp then limits the turn to what this frame allows.
	const float turn = std::remainder(goal - figure.yaw, 360.f), most = turnsEachSecond * 360 * dt;
	figure.yaw += std::clamp(turn, -most, most);
	figure.hurt = std::max(figure.hurt - dt / hurtSeconds, 0.f);
	figure.model->SetPosition(who.position);
	figure.model->SetAngles({0, figure.yaw, 0});
	// At a hurt of 1 the figure is 1.13 times as wide and .84 times as high, and it returns to its
	// shape as hurt fades.
	figure.model->SetScale(who.scale * (vec3(1) + vec3(.13f, -.16f, .13f) * figure.hurt));
}

void FightView::Update(const BaseAnimal& who, Figure& figure, float dt)
{
	if(!figure.model) return;
	Place(who, figure, dt);

	// The number tells two actions of the same kind apart. Such a repeat has to restart the clip,
	// because setting "state" to the value it already has would be no change.
	if(figure.clips && std::exchange(figure.actionNumber, who.ActionNumber()) != who.ActionNumber())
	{
		if(std::exchange(figure.action, who.Action()) == who.Action())
			figure.clips->Restart();
		else
			figure.clips->Set("state", float(who.Action()));
		if(figure.skill && figure.action == AnimalActionStateType::bigSkill) figure.skill->PlaySkill();
	}
	if(figure.bar)
	{
		const BaseAnimalInfo& info = *who.info;
		// The division is done in double, since whole numbers would give 0 for any health below
		// the maximum.
		if(std::exchange(figure.HP, info.HP) != info.HP) figure.bar->SetHP(float(double(info.HP) / double(info.maxHP)));
		const bool isShielded = who.HasBuff(BuffType::Shields);
		if(std::exchange(figure.isShielded, isShielded) != isShielded) figure.bar->SetShields(isShielded);
	}
	ShowBuffs(who, figure);
}

void FightView::ShowBuffs(const BaseAnimal& who, Figure& figure)
{
	if(who.buffList.empty() && figure.buffs.empty()) return;
	// A sign stays as long as some running buff has its ID, so a buff that is replaced by another
	// of the same ID keeps its sign.
	std::erase_if(figure.buffs, [&](const auto& shown) {
		const bool isOver = std::ranges::none_of(
		    who.buffList, [&](const auto& buff) { return buff->ID == shown.first && !buff->IsOver(); });
		if(isOver && shown.second) Discard(*shown.second);
		return isOver;
	});
	for(const auto& buff : who.buffList)
	{
		if(buff->IsOver() || buff->buffData.effectPath.empty() || figure.buffs.contains(buff->ID)) continue;
		Object* const sign = pool.LoadGameobjFromPool(buff->buffData.effectPath);
		// A failed load is remembered too, which keeps it from being tried again in every frame.
		// Several buffs with one ID share one sign.
		figure.buffs[buff->ID] = sign;
		if(!sign) continue;
		sign->SetParent(figure.model.Get());
		sign->SetPosition(who.model.Point(buff->buffData.effectPointName));
		sign->SetAngles(vec3(0));
	}
}

void FightView::HasLeft(const BaseAnimal& who)
{
	// Taking the figure out of the map first means that later calls about this fighter find
	// nothing.
	const auto left = figures.extract(who.animalID);
	if(!left) return;
	const Figure& figure = left.mapped();
	if(figure.bar) Discard(figure.bar->object);
	if(figure.skill) Discard(figure.skill->object);
	if(!figure.model) return;
	const auto parts = figure.model->Children();
	// The list is copied because giving effects back can change the children during the loop. They
	// go before the model, or they would come along when the pool hands it out again.
	for(Object* const effect : vector(parts.begin(), parts.end())) pool.DespawnOne(*effect); // his own parts stay
	Discard(*figure.model);
}

Object* FightView::ModelOf(const BaseAnimal& one) const
{
	const auto found = figures.find(one.animalID);
	return found == figures.end() ? nullptr : found->second.model.Get();
}

const BaseAnimal* FightView::FighterOf(const Object& model) const
{
	for(const auto& [id, figure] : figures)
		if(figure.model == &model) return field.heroes.Find(id) ? field.heroes.Find(id) : field.monsters.Find(id);
	return nullptr;
}

// --- Effects ----------------------------------------------------------------------

void FightView::WasPlaced(const FightEffect& effect)
{
	Sound(effect.info.sound);
	if(effect.info.isRepulse) shake = 1;
	Object* const object = pool.LoadGameobjFromPool(effect.info.name);
	if(!object) return;
	// An effect that ends by itself may hang on its carrier's model and is not followed further.
	// The others are moved by Update until IsOver is called.
	const bool fades = effect.end == FightEffect::End::ByItself;
	Object* const carrier = fades && effect.Carrier() ? ModelOf(*effect.Carrier()) : nullptr;
	object->SetParent(carrier ? carrier : &parent);
	object->SetWorldPosition(effect.position);
	object->SetForward(effect.forward);
	// The key is the address of the effect, and Update reads through it, so IsOver has to come
	// before the effect is destroyed.
	if(!fades) flying[&effect] = {object, effect.position, SwingOf(effect)};
}

void FightView::IsOver(const FightEffect& effect)
{
	const auto over = flying.extract(&effect);
	if(over && over.mapped().object) Discard(*over.mapped().object);
}

Object* FightView::Play(string_view effect, vec3 place)
{
	Object* const object = pool.LoadGameobjFromPool(effect);
	if(object) object->SetPosition(place);
	return object;
}

void FightView::Play(string_view effect, const BaseAnimal& who)
{
	Object* const model = ModelOf(who);
	// Without a model nothing is taken from the pool.
	if(Object* const object = model ? Play(effect, vec3(0)) : nullptr) object->SetParent(model);
}

void FightView::Sound(const string& name)
{
	if(!name.empty() && !isSilent) MusicManager::PlayOften(name);
}

// --- Numbers ----------------------------------------------------------------------

FightHitText* FightView::ShowNumber(const BaseAnimal& who, const string& text, vec4 colour)
{
	constexpr float overBar = 32;
	ScreenToWorldManager* const layers = ScreenToWorldManager::Instance();
	// Both are checked before the pool is asked, so no number is taken out that could not be
	// placed.
	if(!figures.contains(who.animalID) || !layers) return nullptr;
	Object* const number = pool.LoadGameobjFromPool("FightHitText", PoolPolicy::Much);
	FightHitText* const shown = number ? number->Get<FightHitText>() : nullptr;
	if(!shown) return nullptr;
	layers->AddChild(*number, FollowParent_Enum::F_HpPar);
	shown->SetTxt(text, colour);
	shown->RiseFrom(layers->GetUILocalPostion(who.position) + vec2(0, float(who.info->modelHigh) + overBar));
	return shown;
}

void FightView::ShowAmount(const BaseAnimal& who, int64_t num, vec4 colour, const string& sign)
{
	constexpr double together = 0.3;
	const auto figure = figures.find(who.animalID);
	if(figure == figures.end()) return;
	Amount& amount = figure->second.amount;
	// Amounts of one colour are added up within 0.3 seconds of the first, and joining does not
	// extend that time. Blows of 40 at 1.0, 25 at 1.2 and 10 at 1.35 show 40, then 65 in the same
	// number, then a new 10.
	const bool joins = amount.number && amount.colour == colour && field.now - amount.since < together;
	const int64_t sum = num + (joins ? amount.sum : 0);
	const string text = sign + GlobeFunction::NumberExtension(double(sum), 1);
	if(joins)
		amount.number->Change(text);
	else
		amount = {ShowNumber(who, text, colour), colour, field.now};
	amount.sum = sum;
}

void FightView::WasHit(const BaseAnimal& who, const HitInfo& hit)
{
	const bool isOurs = who.animalType == AnimalType::hero;
	// Place turns this into the squeeze of the figure and lets it fade in 0.2 seconds.
	if(const auto figure = figures.find(who.animalID); figure != figures.end()) figure->second.hurt = 1;
	constexpr int critical = 2;
	// The colour also keeps sums apart: a critical blow on a monster starts a number of its own
	// after a normal one. For heroes both kinds look alike and are added together.
	const vec4 colour = isOurs ? vec4(1, .45f, .36f, 1)
	    : hit.type == critical ? vec4(1, .76f, .24f, 1)
	                           : vec4(1, .97f, .88f, 1);
	ShowAmount(who, hit.num, colour);
}

void FightView::WasHealed(const BaseAnimal& who, const HitInfo& hit)
{
	// A colour of its own keeps healing from being added to the damage of the same moment.
	ShowAmount(who, hit.num, {.55f, .9f, .42f, 1}, "+");
}

}
