/*
 * Carries out one use of a skill: it places the effects from the skill's data on the field, works
 * out blows and healing, and hands out buffs. Each effect holds a shared pointer to its skill and
 * calls back into it when it strikes, so the skill lives as long as its last effect. Sender and
 * target may be gone by then, which is why both are asked for anew and checked.
 */
#include "rules/fight/skill_base.h"
#include "rules/fight/fight_field.h"

namespace TessaryGame {

namespace {

enum HitTarget
{
	Enemies = 1,
	Friends,
	Himself
};

}

// send is emptied by the first line, so the rest reads skillInfo. There must be a sender; his side
// is noted here and still known after he is gone.
SkillBase::SkillBase(SkillSendData send, FightField& field)
    : skillInfo(std::move(send)),
      field(field),
      side(skillInfo.attackSender->animalType),
      targetInfo(skillInfo.attackTarget ? skillInfo.attackTarget->info : nullptr)
{
}

std::shared_ptr<SkillBase> SkillBase::CreateSkill(SkillSendData send, FightField& field)
{
	// It has to live in a shared pointer from the start, because placing effects uses
	// shared_from_this.
	return std::make_shared<SkillBase>(std::move(send), field);
}

// True if the present target is on the wrong side for this skill, so that another must be found.
bool SkillBase::NeedFindTaget(const SkillData& skill, const BaseAnimal& sender, const BaseAnimal& target)
{
	switch(skill.hitTargetType)
	{
	case Enemies: return sender.animalType == target.animalType;
	case Friends: return sender.animalType != target.animalType;
	default: return true; // who aims at himself looks for himself anew
	}
}

// --- Effects ----------------------------------------------------------------------

const BaseAnimal* SkillBase::Whose(const SkillEffect& entry, const BaseAnimal* target) const
{
	return entry.effectPointTargeter == SkillEffect::Sender ? Sender() : target;
}

vec3 SkillBase::GetEffectPoint(const SkillEffect& entry, const BaseAnimal* target) const
{
	const BaseAnimal* const who = Whose(entry, target);
	return who ? who->Point(entry.effectPointName) : vec3(0);
}

void SkillBase::Arrange(FightEffect& effect, const SkillEffect& entry, BaseAnimal* target, optional<vec3> own) const
{
	BaseAnimal* const sender = Sender();
	// The caller's place is used if the entry asks for it, or if the fighter whose point was meant
	// is gone. With neither, the effect lands at zero.
	const bool isOwn = own && (entry.effectPointTargeter == SkillEffect::Own || !Whose(entry, target));
	effect.position = isOwn ? *own : GetEffectPoint(entry, target);
	if(entry.effectDir == 1 && sender) effect.forward = sender->Forward();
	BaseAnimal* const carrier = entry.effectAdd == SkillEffect::OnSender ? sender
	    : entry.effectAdd == SkillEffect::OnTarget                       ? target
	                                                                     : nullptr;
	// Comes last, because SetCarrier records the position and heading as they are now.
	if(carrier) effect.SetCarrier(*carrier);
}

// Null means that the entry has no effect, which callers use to strike directly instead.
FightEffect* SkillBase::Place(const SkillEffect& entry, BaseAnimal* target, optional<vec3> own, bool isKept)
{
	if(entry.effectPath.id == 0) return nullptr;
	std::unique_ptr<FightEffect> effect = FightEffect::Make(entry.effectPath, shared_from_this(), isKept);
	// Target and place have to be set before field.Add, which begins the effect and shows it to
	// the watcher.
	effect->target = target;
	Arrange(*effect, entry, target, own);
	return &field.Add(std::move(effect));
}

void SkillBase::Show(const SkillEffect& entry)
{
	if(entry.effectPath.id == 0) return;
	// Lives only for this call and never joins the field, so it is not stepped and strikes nobody.
	// The watcher must take what it needs before returning.
	FightEffect effect(entry.effectPath, shared_from_this());
	Arrange(effect, entry, Target(), {});
	field.watcher->WasPlaced(effect);
}

void SkillBase::PlaceAll(SkillEffect::Time time, optional<vec3> own)
{
	for(const SkillEffect& entry : Data().effects)
		if(entry.effectTime == time) Place(entry, Target(), own);
}

// For a place and heading that are already known: the effect gets neither target nor carrier.
FightEffect* SkillBase::Put(const EffectInfo& info, vec3 position, vec3 forward)
{
	std::unique_ptr<FightEffect> effect = FightEffect::Make(info, shared_from_this(), false);
	effect->position = position;
	effect->forward = forward;
	return &field.Add(std::move(effect));
}

// --- Blows ------------------------------------------------------------------------

HitInfo SkillBase::Amount(const BaseAnimal& who) const
{
	// The info of the target chosen at the start counts for everybody who is struck; only a skill
	// without one takes the info of whoever is hit.
	return (targetInfo ? *targetInfo : *who.info).HitPlayer(skillInfo);
}

void SkillBase::Strike(BaseAnimal& who, int type) const
{
	constexpr int damage = 1, healing = 2;
	// Any other type leaves him untouched.
	if(type == damage) who.Hit(Amount(who));
	if(type == healing) who.AddHP(Amount(who));
}

void SkillBase::StrikeTarget() const
{
	if(BaseAnimal* const target = Target()) target->Hit(Amount(*target));
}

// --- Buffs ------------------------------------------------------------------------

void SkillBase::CreateBuff(BaseAnimal* target)
{
	enum
	{
		StruckFriend = 1,
		AllFriends = 3,
		StruckEnemy = 5
	};
	for(const int id : Data().buff)
	{
		BuffData buff;
		// The sender's side picks the table, and only hero buffs depend on the skill's level.
		if(const HeroBuff_Data* const row = side == AnimalType::hero ? HeroBuff_Manage::GetDataByID(id) : nullptr)
			buff.InitHeroBuff(*row, skillInfo.sendInfo->skillLevel);
		if(const MonsterBuff_Data* const row =
		        side == AnimalType::monster ? MonsterBuff_Manage::GetDataByID(id) : nullptr)
			buff.InitMonsetrBuff(*row);
		const auto give = [&](BaseAnimal& who) {
			who.AddBuff(std::make_unique<BuffInfo>(buff, who, skillInfo.sendInfo, field.now));
		};
		const bool isFriend = target && target->animalType == side;
		// This kind goes to the whole side, even without a target. The two others depend on who
		// was struck: type 5 does nothing to a friend, type 1 nothing to an enemy.
		if(buff.buffHitType == AllFriends) field.SideOf(side).Each(give);
		if(target && buff.buffHitType == (isFriend ? StruckFriend : StruckEnemy)) give(*target);
	}
}

void SkillBase::CreateBuff(const BuffData& buff, BaseAnimal& who)
{
	// He counts as the sender of his own buff. The time comes from his field, so he must have been
	// added to one before.
	who.AddBuff(std::make_unique<BuffInfo>(buff, who, who.info, who.field->now));
}

}
