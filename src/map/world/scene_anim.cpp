/*
 * Drives the scenery of a chapter: at the start it listens for radar changes, sets lamps and mist,
 * and collects the trees' clips. Afterwards others call in to switch lamps, play a tree, or lift
 * the mist. Mist IDs count from 1, while children and markers count from 0.
 */
#include "map/world/scene_anim.h"
#include "game/globe_function.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/wasteland.h"
#include "rules/player_data_manager.h"
#include "rules/time_manager.h"

namespace TessaryGame {

void SceneAnim::Fields(FieldList& fields)
{
	fields.Add("duWuObj", duWuObj, true);
	fields.Add("luDengObj", luDengObj, true);
	fields.Add("treeTrans", treeTrans, true);
	fields.Add("mistTrans", mistTrans, true);
	fields.Add("slotAnim", slotAnim, true);
}
HOST_REGISTER(SceneAnim)

void SceneAnim::Started()
{
	Keep(Module<CampEvents>().RadChangeMin.Listen([this] { ChangRadMin(); }));
	// The listener hears later changes; this call sets the state that holds now.
	ChangRadMin();
	MistInit();
	const TimeManager* const time = TimeManager::Instance();
	// Without a time manager it counts as day, and the lamps stay dark.
	SetLightShowOrHide(!time || time->sumOrMoon == 0);
	if(!treeTrans) return;
	for(Object* const tree : treeTrans->Children()) treeAnimDic.emplace_back(tree->Find<Clips>());
	for(int i = 0; i < int(treeAnimDic.size()); ++i) PlayOrStopTree(false, i);
}

void SceneAnim::ChangRadMin()
{
	if(duWuObj) duWuObj->Show(!PlayerDataManager::GetCurChapter().radIsOpenMin);
}

void SceneAnim::SetLightShowOrHide(bool isDay)
{
	if(luDengObj) luDengObj->Show(!isDay);
}

void SceneAnim::PlayOrStopTree(bool isPlay, int index)
{
	// A tree without clips keeps its empty entry, so an index still matches the child's place;
	// such an entry is passed over here.
	if(index < 0 || index >= int(treeAnimDic.size()) || !treeAnimDic[index]) return;
	if(isPlay)
		treeAnimDic[index]->Play();
	else
		treeAnimDic[index]->Freeze("idle");
}

// --- Mist ---------------------------------------------------------------------------

void SceneAnim::MistInit()
{
	for(int i = 0; mistTrans && i < mistTrans->ChildCount(); ++i)
		mistTrans->Child(i)->Show(!Wasteland::IsMistOpen(i + 1));
}

void SceneAnim::MoveToMist(int mistID, Action myAction)
{
	const CameraPos* const places = CameraPos::Instance();
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	const Ref<Object>* const marker = places ? places->mistTransDic.Find(mistID - 1) : nullptr;
	if(marker && *marker && camera)
		camera->CameraMoveToPos((*marker)->WorldPosition(), CameraPos::SizeOf(**marker), std::move(myAction));
	else if(myAction)
		myAction();
}

void SceneAnim::HideMist(int mistID, Action myAction)
{
	Object* const mist = mistTrans ? mistTrans->Child(mistID - 1) : nullptr;
	if(!mist) return;
	// The start value is a fixed 1: the fade runs from full to 0 within a second.
	const auto opacity = Custom<float>([] { return 1.f; },
	    [mist = Ref<Object>(mist)](const float& value) { SetMaterial(*mist, "mist", "opacity", vec4(value)); });
	To(*mist, opacity, 0, 1).Eased(Ease::Linear).Done([mist = Ref<Object>(mist), myAction = std::move(myAction)] {
		mist->Hide();
		if(myAction) myAction();
	});
}

}
