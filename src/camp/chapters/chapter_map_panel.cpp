/*
 * Numbers the places on the map from 1, opens those the camp can reach, and sends a small wagon
 * along a road before the chapter changes. A press on an open place shows its card, and the panel
 * hears the choice through ChapterMapEvent, to which it listens from OnShow until OnHide.
 * CellCallBack keeps the chosen id and starts the drive. RadarCarCallback then jumps to that
 * chapter, either as the wagon's callback or at once if there is no road.
 */
#include "camp/chapters/chapter_map_panel.h"
#include "camp/chapters/chapter_map_tips.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/color_extension.h"
#include "engine/texts/language_manager.h"
#include "game/game_scene_manager.h"
#include "game/ui/common_popups.h"
#include "game/ui/why_not.h"
#include "game/ui/widgets.h"
#include "host/drawing/drawing.h"
#include "host/files/fields.h"
#include "map/movers/local_navigate.h"
#include "map/world/beam_camera_manager.h"
#include "rules/camp/camp_events.h"
#include "rules/features.h"
#include "rules/fight/check_point_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/tasks/chapter_tasks.h"
#include "rules/tutorial.h"

namespace TessaryGame {

HOST_COMPONENT(ChapterMapCell, iconNode, tipsNode, chapterName, touchBtn)
HOST_COMPONENT(ChapterRadaarCatPosition)
HOST_COMPONENT_OF(ChapterMapPanel, UIBase, mapNode, mapRed, joinhBtn, radaarCat, radarcar, texture)

namespace {

// As far as the player has come, and one further once everything here is done.
bool CanDriveTo(int id)
{
	// With 3 as both the current and the furthest chapter, 1 to 3 are open and 4 opens once the
	// tasks are done. Back in chapter 2, finished tasks add nothing, as 3 is open already.
	if(id <= PlayerDataManager::GetMaxChapterID()) return true;
	const ChapterTaskDataManager* const tasks = ChapterTaskDataManager::Instance();
	return id == PlayerDataManager::GetCurChapterID() + 1 && tasks && tasks->IsAllTaskCom();
}

// UpdateUI compares ids with this count, which works only while the story's chapters are numbered
// from 1 without gaps.
int ChaptersOfStory() { return int(std::ranges::count(Chapter_Manage::DataArray(), 0, &Chapter_Data::IsActivity)); }

void ShowOnly(Object& states, int index)
{
	// An index without a child hides them all.
	for(int i = 0; i < states.ChildCount(); ++i) states.Child(i)->Show(i == index);
}

}

// --- Places ---------------------------------------------------------------------------

void ChapterMapCell::Created()
{
	// Both handlers read the cell's fields when they are pressed, so they stay right when OnInit
	// gives it new ones.
	WhyNot::Tell(*touchBtn, [this] {
		const bool isNext = id == PlayerDataManager::GetCurChapterID() + 1;
		UICommonPopup::Show(Words(isNext ? "chapter_end.tasks_first" : "map.unknown_land"));
	});
	touchBtn->onPress = [this] {
		if(chapterData) ChapterMapTips::Show(chapterData->ID, object, false);
	};
}

void ChapterMapCell::OnInit(int id)
{
	this->id = id;
	// A null here is also the lock: it turns the button off and the name into unknown land.
	chapterData = CanDriveTo(id) ? Chapter_Manage::GetDataByID(id) : nullptr;
	touchBtn->usable = chapterData != nullptr;
	UpdateUI();
}

void ChapterMapCell::UpdateUI()
{
	static constexpr const char* colorArr[]{"#2e3234", "#ffffff", "2e3234"};
	const bool isHere = id == PlayerDataManager::GetCurChapterID(), isBeyond = id > ChaptersOfStory();
	chapterName->Set(chapterData ? LanguageManager::GetTranstion(chapterData->ChapterName) : Words("map.unknown_land"));
	chapterName->colour = ColorExtension::HtmlStringToColor(colorArr[isHere ? 1 : isBeyond ? 2 : 0]);
	ShowOnly(*iconNode, isBeyond);
	// The camp's own place comes first: it gets child 2 even where the id lies beyond the story.
	ShowOnly(*tipsNode, isHere ? 2 : isBeyond);
}

void ChapterMapCell::Leave()
{
	// The current chapter changes only after the drive, so UpdateUI would still mark this place as
	// the camp's own.
	ShowOnly(*tipsNode, 0);
	chapterName->colour = ColorExtension::HtmlStringToColor("#2e3234");
}

void ChapterRadaarCatPosition::Created()
{
	for(const Object* const road : object.Children())
	{
		vector<vec3>& points = pathList.emplace_back();
		for(const Object* const point : road->Children()) points.push_back(point->Position());
	}
}

vector<vec3> ChapterRadaarCatPosition::GetPaht(int start, int end) const
{
	// Road n - 1 joins chapters n and n + 1, and its points run upwards. From 4 to 3 the lower id
	// gives index 2, and the points are reversed.
	const int road = std::min(start, end) - 1;
	if(road < 0 || road >= int(pathList.size())) return {};
	vector<vec3> points = pathList[size_t(road)];
	if(start > end) std::ranges::reverse(points);
	return points;
}

// --- The map --------------------------------------------------------------------------

void ChapterMapPanel::OnInit()
{
	joinhBtn->onPress = [this] { joinCallback(); };
	mapCells = mapNode->FindAll<ChapterMapCell>();
	const BeamCameraManager* const wagon = BeamCameraManager::Instance();
	if(wagon && wagon->BeamCamera) Create3R2(*wagon->BeamCamera, *texture);
	radarcar->object.Hide();
	radarcar->callback = [this] { RadarCarCallback(); };
}

void ChapterMapPanel::Create3R2(Camera& camera, Image& rawImage)
{
	camera.target = NewTarget(BeamCameraManager::targetSize, BeamCameraManager::targetSize);
	camera.enabled = true;
	// Camera and image share one target, so the panel shows what the camera draws.
	rawImage.picture = camera.target;
	rawImage.colour = vec4(1);
}

void ChapterMapPanel::OnShow(UIDataBase*)
{
	// The order of the cells under mapNode gives their chapters: the first is chapter 1.
	for(size_t i = 0; i < mapCells.size(); ++i) mapCells[i]->OnInit(int(i) + 1);
	const bool isOver = GlobeFunction::isStopChapter(); // the camp is deserted: there is only the way on
	closeButton->object.Show(!isOver);
	joinhBtn->object.Show(!isOver && IsOpen(Feature::Fights));
	choosing = Module<CampEvents>().ChapterMapEvent.Listen([this](int id) { CellCallBack(id); });
	radarcar->EnableRotation = true;
}

void ChapterMapPanel::joinCallback()
{
	UIMgr::Show("CheckPointUI", {});
	UIMgr::HideUI<ChapterMapPanel>();
}

void ChapterMapPanel::Frame(float)
{
	const CheckPointSaveData& stages = PlayerDataManager::checkPointSaveData();
	mapRed->Show(stages.hangUPTime != 0 && stages.IsMaxHangUPTime());
}

// Whoever closes the map stays where he is.
void ChapterMapPanel::OnHide()
{
	// A drive that is cut short must not reach its callback, which would change the chapter.
	radarcar->Halt();
	radarcar->object.Hide();
	Module<CampEvents>().BeamCameraEvent.Raise(-1);
	choosing = {};
}

// --- The drive ------------------------------------------------------------------------

void ChapterMapPanel::CellCallBack(int id)
{
	constexpr int back = 0, onwards = 180;
	constexpr float seconds = 2;
	// Kept before the road is looked up, because RadarCarCallback needs it on both ways.
	chapterId = id;
	const int from = PlayerDataManager::GetCurChapterID();
	const vector<vec3> road = radaarCat->GetPaht(from, id);
	if(road.empty()) return RadarCarCallback();
	Module<CampEvents>().BeamCameraEvent.Raise(id < from ? back : onwards);
	// A road was found, so from is at least 1 and the index cannot fall below 0. Only the upper
	// end needs a test.
	if(from <= int(mapCells.size())) mapCells[size_t(from) - 1]->Leave();
	radarcar->object.SetPosition(road.front());
	radarcar->object.Show();
	radarcar->MoveToPointListByTime(road, seconds);
}

void ChapterMapPanel::RadarCarCallback()
{
	radarcar->object.Hide();
	Module<CampEvents>().BeamCameraEvent.Raise(-1);
	if(GameSceneManager* const scenes = GameSceneManager::Instance()) scenes->JumpToChapter(chapterId);
}

}
