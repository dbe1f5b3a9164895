#pragma once
#include "config/table.h"

namespace TessaryGame {

// Research.

// One row per branch.
struct ScienceTypeInfoData_Data
{
	int ID = 0; // branch id
	vector<int> Name;
	string Beizhu; // designer's remark
	int UnlockID = 0; // branch whose level opens this branch
	int UnlockLevel = 0;
	string IconID; // branch icon in bundle "science"

	void Fields(host::FieldList&);
};
using ScienceTypeInfoData_Manage = Manage<ScienceTypeInfoData_Data>;

// One row per science item.
struct ScienceItemInfoData_Data
{
	int ID = 0;
	vector<int> Name;
	string Beizhu; // designer's remark
	vector<int> Des;
	string ShuomingBeizhu; // designer's remark
	int ScienceTypeID = 0; // branch of the item (ScienceTypeInfoData id)
	int AddType = 0;
	string IconID; // item icon in bundle "science"
	int64_t UnlockScience = 0; // science points (item 1008) paid to unlock the item
	int MaxLv = 0; // highest level of the item

	void Fields(host::FieldList&);
};
using ScienceItemInfoData_Manage = Manage<ScienceItemInfoData_Data>;

// One row per item and level.
struct ScienceItemLevelData_Data
{
	int ID = 0; // composite key
	double Value = 0; // item's bonus at this level
	int64_t UpCum = 0; // price of the upgrade from this level to the next
	int IsBreakThrough = 0;
	int UpTime = 0; // duration in seconds of the upgrade from this level
	string Beizhu; // designer's remark

	void Fields(host::FieldList&);
};
using ScienceItemLevelData_Manage = Manage<ScienceItemLevelData_Data>;

}
