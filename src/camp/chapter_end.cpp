#include "camp/chapter_end.h"
#include "config/app_const.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/world/screen_to_world_manager.h"
#include "game/game_scene_manager.h"
#include "game/gift_moments.h"
#include "game/panels/camp.h"
#include "game/panels/home.h"
#include "game/ui/mask_panel.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "map/movers/monster_move.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"
#include "map/world/point_manager.h"
#include "map/world/sunrise.h"
#include "rules/camp/camp_events.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/time_data.h"
#include "rules/tutorial.h"
#include "survivors/heroes/hero_walk.h"
#include "survivors/wasteland/waste_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

namespace {

// The chapter stands still as long as this lives.
struct Standstill
{
	Standstill() { GlobeFunction::isStopChapter() = true; }
	~Standstill() { GlobeFunction::isStopChapter() = false; }
};

void MoveCameraToCheer()
{
	const CameraPos* const places = CameraPos::Instance();
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(!places || !places->cheerCamPos || !camera) return;
	const Object& place = *places->cheerCamPos;
	camera->CameraMoveToPos(place.WorldPosition(), CapterCameraSet::AsWide(CameraPos::SizeOf(place)), {}, 1, 45);
}

// Who finds no place there cheers where he stands.
void Cheer()
{
	const PointManager* const points = PointManager::Instance();
	const Object* const cheer = points ? points->cheer.Get() : nullptr;
	int index = 0;
	if(const WorkerManager* const workers = WorkerManager::Instance())
		for(const auto& [id, worker] : workers->m_workerDic)
		{
			if(!worker) continue;
			if(const Object* const place = cheer ? cheer->Child(index++) : nullptr)
			{
				worker->object.SetWorldPosition(place->WorldPosition());
				worker->object.SetWorldAngles(place->WorldAngles() + PointManager::GetAngleByName(place->name));
			}
			worker->DoEndAnim();
		}
	if(const WasteManager* const waste = WasteManager::Instance())
		for(const auto& [type, hero] : waste->heroList)
			if(hero) hero->object.Hide();
}

void LightFireworks()
{
	MusicManager::PlayOver("win", 3);
	const CapterCameraSet* const camera = CapterCameraSet::Instance();
	if(!camera || !camera->touchCamera) return;
	Object* const effect = AssetManager::Instance().LoadGameobj("fx_chapterend");
	if(!effect) return;
	effect->SetParent(&camera->touchCamera->object);
	effect->SetPosition(vec3(0));
}

void ShowBlack(float alpha)
{
	if(MaskPanel* const mask = UIMgr::OpenUIAndReturnThis<MaskPanel>()) mask->ShowBlack(alpha);
}

// The last story sends them home: they stand between the great lamp and the bridge, and go with the scene.
void BringStokers()
{
	constexpr int count = 6;
	constexpr vec3 first(-7.9f, 0, 2.4f), toTheNext(1.1f, 0, 1.1f);
	for(int i = 0; i < count; ++i)
	{
		Object* const murk = LoadStoker(i);
		if(!murk) continue;
		murk->SetWorldPosition(first + toTheNext * float(i));
		murk->LookAt(vec3(0)); // to everybody around the Lampwagon
	}
}

// While the last story is told.
void BringMorning()
{
	constexpr float reading = 18;
	if(Sunrise* const sunrise = Sunrise::Instance()) sunrise->Rise(reading);
}

Routine Fade(float from, float to)
{
	constexpr float seconds = .3f;
	ShowBlack(from);
	const Ref<MaskPanel> mask = UIMgr::GetUI<MaskPanel>();
	for(float time = 0; time < seconds; time += Time::frame)
	{
		if(mask) mask->ShowBlack(glm::mix(from, to, time / seconds));
		co_await NextFrame();
	}
	if(mask) mask->ShowBlack(to);
}

}

// Plays a chapter's end. It belongs to the scene: who leaves it ends it. After the last one life goes on where it was.
struct ChapterEnd : Component
{
	Routine Play()
	{
		const Standstill standstill;
		const int chapter = PlayerDataManager::GetCurChapterID();
		UIMgr::HideUI<HomePagePanel>();
		FinishTweens();
		if(ScreenToWorldManager* const tags = ScreenToWorldManager::Instance()) tags->HideAll();
		Cheer(); // nobody has seen yet where they were: the card has just closed
		if(chapter == AppConst::MaxChapter) BringStokers();
		MoveCameraToCheer();
		co_await Seconds(1);
		LightFireworks();
		co_await Seconds(3);
		UIMgr::HideUI<MaskPanel>();
		if(chapter == AppConst::MaxChapter) BringMorning();
		if(chapter != 1) co_await Story(chapter);
		if(chapter == AppConst::MaxChapter) co_return StayHere();
		co_await Fade(0, 1);
		UIMgr::ShowPanel<ChapterMapPanel>();
		if(chapter == 1) NoskLogManager::Instance().ChapterStart(3);
		co_await Seconds(.4f);
		co_await Fade(1, 0);
		UIMgr::HideUI<MaskPanel>();
		Module<CampEvents>().ChapterMapEvent.Raise(chapter + 1);
	}

	// The last story is told once. It's morning, and nobody has anything to sell.
	static void StayHere()
	{
		constexpr int64_t sunrise = 6 * 3600;
		ChapterBase& chapter = PlayerDataManager::GetCurChapter();
		chapter.CompleteNewbie(int(GuideID_Enum::GE_ChapterStory));
		PlayerDataManager::timeData().MoveOnTo(sunrise);
		if(std::exchange(chapter.poisonCloud, false)) chapter.ChangePoisonTime(); // until the next cloud
		Offers::HoldBack();
		GameSceneManager::Instance()->JumpToChapter(AppConst::MaxChapter);
	}

	static Routine Story(int chapter)
	{
		const auto told = std::make_shared<bool>(false);
		UIMgr::ShowPanel<GuidePanel>(
		    GuidePanelData(int(GuideID_Enum::GE_ChapterStory), chapter, [told] { *told = true; }));
		const auto over = [told] { return *told || !UIMgr::GetShowUI<GuidePanel>(); };
		co_await Until(over);
	}

	void Fields(FieldList&) override;
};
HOST_COMPONENT(ChapterEnd)

void GlobeFunction::ChapterOverAnim()
{
	UIMgr::ShowPanel<MaskPanel>(); // nobody is to press anything meanwhile
	ChapterEnd& end = New("ChapterEnd").Add<ChapterEnd>();
	end.Run([&end] { return end.Play(); });
}

}
