/*
 * Moves the parts of one building: it collects the clips of the desks by workplace, plays, stops
 * or hides them as work starts and ends, and shows farm plants at their stage of growth. The kind
 * of building, looked up in OnInit, decides which path a call takes, so OnInit has to come before
 * the first frame and the other calls. The radar car and the two slot machines go their own ways,
 * by an animator state and by an effect that is switched each frame.
 */
#include "map/buildings/build_anim.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "game/globe_function.h"
#include "host/files/fields.h"
#include "map/buildings/build_base.h"
#include "map/world/scene_anim.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/logistic/manager.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildAnim)

void BuildAnim::OnInit(int id, BuildBase& buildBase)
{
	buildID = id;
	kind = &KindOf(PlayerDataManager::GetBuildType(id));
	if(kind->type == B_Radarcar && !PlayerDataManager::IsActivity() && buildBase.Model())
	{
		// Listening covers later changes; the present state is set by the direct call below.
		Keep(Module<CampEvents>().RadChangeMin.Listen([this] { ChangRadMin(); }));
		myAnimator = buildBase.Model()->Get<Clips>();
		ChangRadMin();
	}
	if(kind->work == DeskWork::Clips || kind->work == DeskWork::Plots) ReadDesks(buildBase);
	// For plots this hides the plants, so the desks have to be read before it and the growth shown
	// after it.
	StopDeskAll();
	if(kind->work == DeskWork::Plots) ShowGrowth();
	if(kind->screen.empty() || !buildBase.Model()) return;
	animatTrans = AssetManager::Instance().LoadGameobj(kind->screen);
	if(!animatTrans) return;
	animatTrans->SetParent(buildBase.Model());
	animatTrans->SetPosition(kind->screenAt);
}

void BuildAnim::ReadDesks(const BuildBase& buildBase)
{
	// The key is the place within a group, so the desks at place 2 of all groups share one entry,
	// whichever group is shown.
	for(const Ref<Object>& group : buildBase.DeskGroups())
		for(int i = 0; i < group->ChildCount(); ++i)
			for(Clips* const desk : group->Child(i)->FindAll<Clips>()) deskAnimDic[i].emplace_back(desk);
}

// --- Desks --------------------------------------------------------------------------

void BuildAnim::PlayClips(Clips& desk, bool isPlay) const
{
	constexpr int chips = 2; // the part that shows only while somebody works
	if(isPlay)
		desk.Play();
	else
		desk.Stop();
	if(kind->work == DeskWork::Plots)
		desk.object.Show(isPlay);
	else if(Object* const part = desk.object.Child(chips))
		part->Show(isPlay);
}

void BuildAnim::StopDeskAll()
{
	for(const auto& [index, desks] : deskAnimDic)
		for(const Ref<Clips>& desk : desks) PlayClips(*desk, false);
}

void BuildAnim::PlayDeskAnim(bool isPlay, int index)
{
	if(kind->work == DeskWork::Trees)
		if(SceneAnim* const scenery = SceneAnim::Instance()) scenery->PlayOrStopTree(isPlay, index);
	// A stop still passes, and hides the plants.
	if(kind->work == DeskWork::Plots && isPlay) return; // plants show their own growth
	const auto desks = deskAnimDic.find(index);
	if(desks == deskAnimDic.end()) return;
	for(const Ref<Clips>& desk : desks->second) PlayClips(*desk, isPlay);
}

// --- Farm ---------------------------------------------------------------------------

void BuildAnim::ShowGrowth()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(buildID);
	// Progress of .5 gives 1 + 2 = 3, the third stage. Full progress gives 5, for which the plant
	// is shown but no clip is started.
	for(int i = 0; build && i < int(build->workHaveTimeList.size()); ++i)
		if(build->GetWorkHaveTime(i) > 0) PlayFarmLandAnim(i, 1 + int(build->GetWorkPro(i) * 4), false);
}

void BuildAnim::PlayFarmLandAnim(int workPos, int playIndex, bool isChange)
{
	const auto plants = deskAnimDic.find(workPos);
	if(plants == deskAnimDic.end()) return;
	// The names lag two behind the stage: 2 uses _lv0 and 4 uses _lv2, while 1 freezes grow_lv0
	// instead.
	const string stage = "_lv" + std::to_string(playIndex - 2);
	for(const Ref<Clips>& plant : plants->second)
	{
		plant->object.Show();
		if(playIndex == 1)
			plant->Freeze("grow_lv0");
		else if(playIndex < 1 || playIndex > 4)
			continue;
		else if(isChange)
		{
			plant->Play("grow" + stage);
			plant->Queue("idle" + stage);
		}
		else
			plant->Play("idle" + stage);
	}
}

// --- Radar car ----------------------------------------------------------------------

void BuildAnim::SetState(vec3 place, int state)
{
	// Set only for a radar car with a model, and not during an activity.
	if(!myAnimator) return;
	myAnimator->object.SetWorldPosition(place);
	myAnimator->Set("state", float(state));
}

void BuildAnim::ChangRadMin() { SetState(object.WorldPosition(), PlayerDataManager::GetCurChapter().radIsOpenMin); }

void BuildAnim::RadPlayRun(int animState) { SetState(vec3(0), animState); }

// --- Activities ---------------------------------------------------------------------

// Both machines light up while the player has coins for them.
void BuildAnim::Frame(float)
{
	if(kind->type != B_event2_Slot && kind->type != B_event3_Slot) return;
	const SceneAnim* const scenery = SceneAnim::Instance();
	const Ref<Object> lit = kind->type == B_event3_Slot ? animatTrans : scenery ? scenery->slotAnim : nullptr;
	if(lit) lit->Show(LogisticBaseManager::IsEnoughGameCoin());
}

}
