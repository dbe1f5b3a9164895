#pragma once
#include "config/table.h"

namespace TessaryGame {

// Chapters, the radar car, the land and what covers it.

// One row per stage in which the cloud around the camp draws back.
struct CloudUnlock_Data
{
	int ID = 0; // cloud stage, counted upward
	int UnlockType = 0; // how the stage is reached
	int GuideId = 0;
	vector<int> BuildId;
	vector<int> BuildLv;
	vector<int> ObstacleId;
	int Index = 0;

	void Fields(host::FieldList&);
};
using CloudUnlock_Manage = Manage<CloudUnlock_Data>;

// One row per repair site of the camp.
struct Repair_Data
{
	int ID = 0; // repair id
	vector<int> ItemId; // item id of each part of the repair
	vector<int> ItemNum; // amount of that item the part takes (paid at once when the part is repaired)
	vector<int> Name; // text: repair's name (repair panel title, task texts)
	string BuildIcon;
	int RepairType = 0; // what makes the repair site appear
	int RepairTypeId = 0; // step, mist or wasteland id of that trigger

	void Fields(host::FieldList&);
};
using Repair_Manage = Manage<Repair_Data>;

// One row per kind of ad box on the map.
struct MaterialBox_Data
{
	int ID = 0; // box kind
	string BeiZhu; // designer's remark
	int ChestType = 0;
	int ChestCD = 0; // cool-down in seconds started when the box is opened
	int ChestNoAdsCD = 0; // same for a player who owns the no-ads privilege
	vector<int> ChestWeight; // weights of the reward variants
	int EffTime = 0;
	int Title1 = 0; // language group of the box's title
	vector<int> Title2; // language entry of the title, per variant
	int Des1 = 0; // language group of the box's description
	vector<int> Des2; // language entry of the description, per variant
	vector<double> BoxAdsNum;
	vector<double> BoxNoAdsNum; // same for a player who owns the no-ads privilege

	void Fields(host::FieldList&);
};
using MaterialBox_Manage = Manage<MaterialBox_Data>;

// One row per period of the game day.
struct Time_Data
{
	int TimeID = 0; // period id
	int BehaviorType = 0; // what survivors do in the period
	string StartTime; // beginning of the period in game time, "hh:mm" (read as hours + minutes / 60)
	string EndTime; // end of the period, same form

	void Fields(host::FieldList&);
};
using Time_Manage = Manage<Time_Data>;

// One row per chapter, the activity chapters included.
struct Chapter_Data
{
	int ID = 0; // chapter id (the activity chapters have their activity ids)
	int Chapter = 0;
	int IsActivity = 0; // 1 = activity chapter
	vector<int> InitialResources; // item ids granted once, at the chapter's first entry
	vector<int> InitialNum; // amounts of those items, one per entry of InitialResources
	int KitchenConsume = 0; // item id of the chapter's food
	int CanteenId = 0; // building id of the chapter's canteen
	vector<int> ChapterName; // text: chapter's name
	vector<int> ChapterDes; // text: chapter's description (chapter map tip)
	vector<int> ChapterClearDes;
	vector<int> UnlimitedResources; // item ids that are unlimited in this chapter
	string StartTime; // game time of day at which the chapter's clock starts, "hh:mm"
	int ClearResources = 0; // item id shown with the chapter's clearing
	int Treatment = 0; // healing speed of a sick survivor, both lying in bed and in the medical room
	int BasicCure = 0;
	int SurvivorCome = 0;

	void Fields(host::FieldList&);
};
using Chapter_Manage = Manage<Chapter_Data>;

// One row per object of the wasteland.
struct WasteChapter_Data
{
	int ID = 0; // wasteland id
	int Type = 0; // 1 = debris
	int Model = 0; // model number appended to the prefix of Type
	vector<int> RewardID; // item ids granted when the object is cleared
	vector<double> RewardNum; // amounts of those items
	int Direction = 0; // sector of the wasteland the object lies in
	int Layer = 0; // ring of that sector
	vector<string> UnLock;
	int CheckID = 0;
	vector<double> PosArr; // camera target x, y, z when the object is chosen
	int CamSize = 0; // camera zoom size for that move
	int unlockNum = 0;
	int Lookto = 0; // side from which the hero works on the object
	int Area = 0; // area of the wasteland
	int repairlock = 0; // repair id that must be done before the object can be chosen

	void Fields(host::FieldList&);
};
using WasteChapter_Manage = Manage<WasteChapter_Data>;

// One row per radar-car skin.
struct RadarCarSkin_Data
{
	int RadarSkinId = 0;
	string Beizhu; // designer's remark
	vector<int> RadarSkinName; // text: skin's name
	vector<int> RadarSkinDes;
	int RadarSkinFunc = 0;
	int RadarSkinIcon = 0;

	void Fields(host::FieldList&);
};
using RadarCarSkin_Manage = Manage<RadarCarSkin_Data>;

// One row per radar-car level.
struct Radarcar_Data
{
	int ID = 0; // 1000 + level
	int RadarcarLv = 0;
	int ConsumeId = 0; // item id of the radar car's fuel
	int DefenseLv = 0; // defence level shown in the radar-car panel (up to 5 marks, a number above 5)
	int ConsumeMinNum = 0;
	int ConsumeMaxNum = 0; // fuel used per minute in the high defence mode
	vector<double> DaytimeHaze; // haze by day with the radar car off
	vector<double> DaytimeHazeDefenseMin; // haze by day in the low defence mode, same index
	vector<double> DaytimeHazeDefenseMax; // haze by day in the high defence mode, same index
	vector<double> NightHaze; // haze by night with the radar car off
	vector<double> NightHazeDefenseMin; // haze by night in the low defence mode
	vector<double> NightHazeDefenseMax; // haze by night in the high defence mode
	vector<double> RampantDaytimeHaze; // haze by day while the poison cloud is active
	vector<double> RampantDaytimeHazeDefenseMin; // same in the low defence mode
	vector<double> RampantDaytimeHazeDefenseMax; // same in the high defence mode
	vector<double> RampantNightHaze; // haze by night while the poison cloud is active
	vector<double> RampantNightHazeDefenseMin; // same in the low defence mode
	vector<double> RampantNightHazeDefenseMax; // same in the high defence mode
	double DaySurvivor = 0; // haze added per survivor of the camp by day
	double NightSurvivor = 0; // haze added per survivor by night
	int IllNum = 0; // percentage of the survivors with a building who may be sick at once

	void Fields(host::FieldList&);
};
using Radarcar_Manage = Manage<Radarcar_Data>;

// One row per mist area of the wasteland.
struct MistUnlock_Data
{
	int ID = 0;
	int UnlockType = 0; // what opens it
	vector<int> BuildId;
	vector<int> BuildLv;
	int Plot = 0;
	vector<int> ObstacleId;
	int Repair = 0;

	void Fields(host::FieldList&);
};
using MistUnlock_Manage = Manage<MistUnlock_Data>;

}
