/*
 * Shows a survivor's state through his model, signs over his head, a tag with his needs and a
 * speech bubble. SetAnimation is where clip, tool and posture change together, and the posture
 * later decides how high a sign floats. Join creates the signs and the tag, and before that the
 * methods that use them do without. Sleep and meals are shown until the returned Finally ends.
 */
#include "survivors/workers/people_look.h"
#include "config/app_const.h"
#include "config/survivor_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "map/world/map_manager.h"
#include "rules/camp/worker_save_base.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/people_clips.h"

namespace TessaryGame {

HOST_COMPONENT(PeopleLook)

namespace {

constexpr vec3 toCamera{45, -45, 0};

Object* AddTo(Object& parent, string_view name)
{
	Object* const made = AssetManager::Instance().LoadGameobj(name);
	if(made) made->SetParent(&parent);
	return made;
}

}

void PeopleLook::Created()
{
	animation = object.Find<Clips>();
	weaponP = object.FindBelow("weaponP");
}

void PeopleLook::Join(int workerId)
{
	if(Object* const noBed = object.Child("noBed")) Destroy(*noBed);
	// Signs are made once, so joining again reuses them.
	if(!expParent) expParent = AddTo(object, "ExpPra");
	ShowSign(Nothing);
	if(!peopleTag) peopleTag = MapTag::Take<PeopleTag>("PeopleTag");
	if(peopleTag) peopleTag->OnInit(workerId);
}

void PeopleLook::Destroyed()
{
	// The bubble hangs in the overlay and not below the survivor, so it would outlast him without
	// this.
	if(peopleTag) Discard(peopleTag->object);
	if(talkTrans) Destroy(*talkTrans);
}

// --- Clips and effects --------------------------------------------------------------

void PeopleLook::SetAnimation(string_view clip)
{
	if(animation) animation->Play(clip);
	playing = clip;
	// UpdateExpShow lowers the sign for these two clips.
	isLying = clip == "sleep" || clip == "cure";
	const string_view tool = PeopleClips::ToolOf(clip);
	// Exactly the tool of this clip is shown; for a clip without one the others are hidden too.
	if(weaponP)
		for(Object* const one : weaponP->Children()) one->Show(one->name == tool);
}

void PeopleLook::Cheer()
{
	if(talkTrans) Destroy(*talkTrans);
	ShowSign(Nothing);
	if(animation) animation->Reset(); // who was asleep stands
	SetAnimation("cheer");
}

void PeopleLook::CheerFor(float seconds)
{
	// Copied, since SetAnimation overwrites the field. If another clip has started by the end,
	// that one stays. Who was cheering already goes on cheering.
	const string before = playing;
	SetAnimation("cheer");
	After(seconds, [this, before] {
		if(playing == "cheer") SetAnimation(before);
	});
}

void PeopleLook::ShowEffect(Effect effect, bool isShow)
{
	constexpr struct
	{
		string_view name;
		vec3 at;
	} looks[]{{"scatter_v", {0, 0, 0}}, {"watering_v", {-.291f, .14f, .58f}}};
	// Made when first shown and only hidden afterwards. Hiding one that was never made does
	// nothing.
	Ref<Object>& shown = effects[effect];
	if(isShow && !shown)
	{
		shown = AddTo(object, looks[effect].name);
		if(shown) shown->SetPosition(looks[effect].at);
	}
	if(shown) shown->Show(isShow);
}

// --- Signs over the head ------------------------------------------------------------

void PeopleLook::ShowSign(Sign sign)
{
	showExpType = sign;
	if(!expParent) return;
	// The sign's number is the index of the child. Nothing is 5, one past the last sign, so it
	// hides them all.
	for(int i = 0; i < expParent->ChildCount(); ++i) expParent->Child(i)->Show(i == sign);
}

void PeopleLook::UpdateExpShow(const WorkerSaveBase& worker)
{
	const MapManager* const map = MapManager::Instance();
	// The first match wins, so the order is the ranking: who is both hungry and tired shows
	// hunger, and illness comes before either.
	const Sign sign = isEating                   ? Nothing // his needs stand there
	    : worker.isSick                          ? Ill
	    : map && map->IsAirBad()                 ? Poisoning
	    : worker.hungryValue <= AppConst::Hunger ? Hungry
	    : worker.tiredValue <= AppConst::Sleep   ? Sleep
	                                             : Nothing;
	if(sign != showExpType) ShowSign(sign);
	if(sign == Nothing || !expParent) return;
	constexpr float overHead = 1.36f, overBed = .8f; // no roof is as low
	// Set again on each update, because the sign hangs on the survivor and turns with him.
	expParent->SetWorldAngles(toCamera);
	expParent->SetPosition({0, isLying ? overBed : overHead, 0});
}

void PeopleLook::ShowDeath(Action end)
{
	if(talkTrans) Destroy(*talkTrans);
	ShowSign(Die);
	Clips* const clips = expParent ? expParent->Child(Die)->Find<Clips>() : nullptr;
	// Without a clip the end is reported at once, so that a caller waiting for it is not left
	// hanging.
	if(!clips) return end();
	expParent->SetWorldAngles(toCamera);
	clips->Play({}, Loop::Once, std::move(end));
}

void PeopleLook::ShowNoBed()
{
	Object* const sign = object.Child("noBed") ? nullptr : AddTo(object, "NoBed");
	if(!sign) return;
	// The asset is called "NoBed". The new name is what the check above and Join look for, so a
	// second sign is not added and Join can remove this one.
	sign->name = "noBed";
	sign->SetWorldAngles(toCamera);
}

// --- Needs and talk -----------------------------------------------------------------

PeopleTag* PeopleLook::TagAt(vec3 place)
{
	if(peopleTag) peopleTag->Attach(FollowParent_Enum::F_PeopleProPar, place);
	if(peopleTag) peopleTag->object.SetIndex(0); // below what people say
	return peopleTag.Get();
}

Finally PeopleLook::ShowSleep(vec3 place)
{
	if(PeopleTag* const tag = TagAt(place)) tag->SetSleep(true);
	// Holds the tag itself, so the display can be ended without this component.
	return Finally([tag = peopleTag] {
		if(tag) tag->SetSleep(false);
	});
}

Finally PeopleLook::ShowMeal()
{
	constexpr float overHead = 1.2f;
	// Set even without a tag, since UpdateExpShow hides the signs by it during the meal.
	isEating = true;
	if(peopleTag)
	{
		peopleTag->Attach(FollowParent_Enum::F_PeopleProPar, object, {0, overHead, 0});
		peopleTag->object.SetIndex(0); // below what people say
		peopleTag->SetEating(true);
	}
	return Finally([look = Ref(*this)] {
		if(!look) return;
		look->isEating = false;
		if(look->peopleTag) look->peopleTag->SetEating(false);
	});
}

void PeopleLook::ShowNewbieHealth(bool isShow)
{
	if(PeopleTag* const tag = TagAt(object.WorldPosition())) tag->ShowHealthUp(isShow);
}

void PeopleLook::OpenTalk(int talkId)
{
	constexpr int chatter = 105;
	constexpr float seconds = 5;
	const Talk_Data* const talk = Talk_Manage::GetDataByID(talkId);
	ScreenToWorldManager* const overlay = ScreenToWorldManager::Instance();
	// He stays silent when the row has no lines, there is no overlay, or IsHaveNewbie reports
	// true.
	if(!talk || talk->TalkContent.empty() || !overlay || PlayerDataManager::IsHaveNewbie(false)) return;
	if(talkTrans) Destroy(*talkTrans);
	talkTrans = AssetManager::Instance().LoadGameobj("TalkIcon");
	Object* const words = talkTrans ? talkTrans->FindBelow("words") : nullptr;
	if(!words) return;
	const int line = talk->TalkContent[Random::Int(0, int(talk->TalkContent.size()))];
	words->Get<Text>()->Set(LanguageManager::GetTranstion(chatter, line));
	overlay->AddChild(*talkTrans, FollowParent_Enum::F_PeopleProPar);
	talkTrans->Add<Follow>().target = object;
	// Run at once instead of at the end of the frame, because the overlap test below needs the
	// final rectangle.
	for(const auto& part : talkTrans->Components()) part->LateFrame(0); // it takes its size and place
	const auto bubble = [](const Object& talk) { return talk.FindBelow("body")->GetRect()->OnScreen(); };
	// Bubbles in the overlay are compared by name and screen area. If this one would cover
	// another, it is the new one that goes.
	const bool isOthersTurn = std::ranges::any_of(talkTrans->Parent()->Children(), [&](const Object* other) {
		return other != talkTrans.Get() && other->name == talkTrans->name && bubble(*other).Meets(bubble(*talkTrans));
	});
	if(isOthersTurn) return Destroy(*talkTrans);
	const auto fallSilent = [this] {
		if(talkTrans) Destroy(*talkTrans);
	};
	// Counted in real time, not in game time.
	After(seconds, fallSilent, Clock::Real);
}

}
