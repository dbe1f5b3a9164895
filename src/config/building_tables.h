#pragma once
#include "config/table.h"

namespace TessaryGame {

// Buildings, their levels and their work and decoration tracks.

// One row per activity: what its storehouse sells.
struct storehouse_Data
{
	int ID = 0; // activity chapter id
	vector<double> TruckPrice; // mantissas of the price of the next truck
	vector<int> TruckPriceZero; // power-of-ten exponents of TruckPrice
	vector<double> TransportLock;
	vector<int> TransportLockZero; // power-of-ten exponents of TransportLock
	vector<int> CorresItem; // per slot, the item id stored and sold through it
	vector<int> TransportMaxLevel; // per slot, its highest level
	vector<int> CorrSkillId;

	void Fields(host::FieldList&);
};
using storehouse_Manage = Manage<storehouse_Data>;

// One row per level of a storehouse slot; the arrays run over the slots.
struct TransportPort_Data
{
	int ID = 0; // slot level
	vector<double> capacity;
	vector<int> capacityZero; // power-of-ten exponents of capacity
	vector<double> UpgradeCost;
	vector<int> UpgradeCostZero; // power-of-ten exponents of UpgradeCost

	void Fields(host::FieldList&);
};
using TransportPort_Manage = Manage<TransportPort_Data>;

// One row per building and work level.
struct BuildWorkUpgradeChapter_Data
{
	int ID = 0; // building id x 1000 + work level
	int BuildId = 0; // building id
	string BeiZhu; // designer's remark
	vector<int> WorkDes;
	int WorkLevel = 0; // work level
	int WorkUpgradeResources = 0; // item id paid for the upgrade to the next work level
	double WorkUpgradeResourcesNum = 0; // mantissa of that amount (big number with WorkUpgradeZoreNum)
	int WorkUpgradeZoreNum = 0; // power-of-ten exponent of WorkUpgradeResourcesNum
	int WorkUpgradeType = 0; // what the value WorkUpgradeTypeNum of this level is
	double WorkUpgradeTypeNum = 0; // value of this work level for WorkUpgradeType
	double UiShowAdd = 0; // bonus number shown on the upgrade cell
	int WorkLvRate = 0; // stage of the work level
	int RateShow = 0; // read on the last row of a stage
	int WorkAreaNum = 0; // number of workplaces at this work level (for a dormitory, beds = 2 x this)
	int WorkAreaLv = 0; // index of the desk model set shown at this work level (numbered from 0)
	string WorkIcon; // icon in the atlas "workicon"

	void Fields(host::FieldList&);
};
using BuildWorkUpgradeChapter_Manage = Manage<BuildWorkUpgradeChapter_Data>;

// One row per building and level.
struct BuildLevelChapter_Data
{
	int ID = 0; // building id x 1000 + BuildLevel
	int BuildId = 0; // building id (BuildChapter.ID)
	string BeiZhu; // designer's remark
	int BuildLevel = 0; // building level this row describes
	int AppearanceGrade = 0;
	int BuildType = 0; // building's BuildType, repeated
	vector<int> UpgradeResources; // item ids of the cost of the upgrade to the next level
	vector<double> ResourcesNum; // mantissas of those amounts (big number with ResourcesZeroNum)
	vector<double> ResourcesZeroNum; // power-of-ten exponents of ResourcesNum
	double UpgradeTime = 0; // duration of the upgrade to the next level in seconds
	int WorkMaxLv = 0; // highest work level allowed at this building level
	int DecorationMaxLv = 0; // highest decoration level allowed at this building level
	vector<int> UpgradeRestrictions; // prerequisites for the upgrade to the next level
	vector<int> UpgradeRestrictionsLv; // required level per prerequisite, or BuildChapter_Data::Cleared

	void Fields(host::FieldList&);
	void Widen(); // once, when the table is set
};
using BuildLevelChapter_Manage = Manage<BuildLevelChapter_Data>;

// One row per building of the chapter.
struct BuildChapter_Data
{
	static constexpr int ByArtifact = 999; // not a level: the building's artifact opens the workplace
	static constexpr int Cleared = 999; // not a level: the prerequisite is a piece of the wasteland

	int ID = 0; // building id within the chapter
	string ModelName; // name of the building's model asset (loaded with the name in lower case)
	string BeiZhu; // designer's remark
	vector<int> Name; // text: building's name
	vector<int> BuildDes; // text: description shown in the build panel
	vector<int> SurvivorName; // text: job title shown for a survivor who works here
	int BuildType = 0;
	int BuildMaxLv = 0; // highest building level
	int HeroId = 0; // hero who manages the building, 0 for none
	vector<int> WorkHeroUnlock; // the hero's level that opens each workplace, or ByArtifact
	vector<int> Unlock; // item ids of the construction cost
	vector<double> UnlockNum; // mantissas of the construction cost amounts
	vector<int> UnlockZeroNum; // power-of-ten exponents of UnlockNum
	double UnlockTime = 0; // construction time in seconds
	int OutputResources = 0;
	int OutputTime = 0; // base duration of one work cycle in seconds
	vector<int> ConsumeResources; // item ids consumed by one work cycle
	vector<double> WorkResourcesNum; // per ConsumeResources entry
	vector<int> UpgradeRestrictions; // prerequisites for construction
	vector<int> UpgradeRestrictionsLv; // required level per prerequisite, or Cleared
	int DataStatistics = 0; // 1 = production building
	vector<int> ConsumeBulid; // ids of the buildings that consume this building's output
	int EmergencyWork = 0; // 1 = the building is listed in the emergency-work panel
	int IsWork = 0; // 1 = the building has workplaces that survivors staff
	double Multiplier = 0;
	vector<double> PosArr; // camera target when the camera moves to the building
	double CamSize = 0; // camera zoom size for that move
	string BuildIcon; // icon in the atlas "buildicon"
	vector<double> smokeScale; // scale x and z (y is 1) of the smoke effect played at the building's centre
	vector<double> createLightScale;
	int BuildingNumber = 0; // number shown in the building's name (several buildings of one kind)
	int ArtifactId = 0; // id of the building's artifact
	int ArtifactCost = 0; // price of the artifact in diamonds (item 1001)
	int ExtraProId = 0; // in activity chapters (id above 1000)
	int64_t ExtraProNum = 0;
	int DecorationMultiplier = 0;
	int Specbuild = 0; // 1 = special building

	void Fields(host::FieldList&);
	void Widen(); // once, when the table is set
};
using BuildChapter_Manage = Manage<BuildChapter_Data>;

// One row per building and decoration level, like the work track.
struct BuildDecoratioChapter_Data
{
	int ID = 0; // building id x 1000 + decoration level
	int BuildId = 0; // building id
	string BeiZhu; // designer's remark
	vector<int> DecorationDes; // text: decoration upgrade's title
	int DecoratioLevel = 0; // decoration level
	int DecoratioUpgradeResources = 0; // item id paid for the upgrade to the next decoration level
	double DecoratioResourcesNum = 0; // mantissa of that amount (big number with DecoratioZeroNum)
	int DecoratioZeroNum = 0; // power-of-ten exponent of DecoratioResourcesNum
	int DecoratioUpgradeType = 0; // as WorkUpgradeType
	double DecoratioUpgradeTypeNum = 0; // value of this decoration level for its type
	double UiShowAdd = 0; // bonus number shown on the upgrade cell
	int WorkLvRate = 0; // stage of the decoration level (as in the work table)
	int RateShow = 0; // as in the work table
	int DecoratioAreaNum = 0; // number of decoration objects shown (the first N)
	int DecoratioAreaLv = 0;
	string DecoratioIcon; // icon in the atlas "decoratioicon"

	void Fields(host::FieldList&);
};
using BuildDecoratioChapter_Manage = Manage<BuildDecoratioChapter_Data>;

}
