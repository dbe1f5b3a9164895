// What weapons give and cost, from bands of levels.
#include "config/godguns_hero_tables.h"
#include "rules/godguns/save_data.h"

namespace TessaryGame {

namespace {

using Level = GodGunsWeaponsLevel_Data;

struct Columns
{
	int Level::*attack, Level::*defense, Level::*hp;
};
constexpr Columns columns[]{
    {&Level::WeaponsAttack1, &Level::WeaponsDefense1, &Level::WeaponsHp1},
    {&Level::WeaponsAttack2, &Level::WeaponsDefense2, &Level::WeaponsHp2},
    {&Level::WeaponsAttack3, &Level::WeaponsDefense3, &Level::WeaponsHp3},
    {&Level::WeaponsAttack4, &Level::WeaponsDefense4, &Level::WeaponsHp4},
    {&Level::WeaponsAttack5, &Level::WeaponsDefense5, &Level::WeaponsHp5},
};

// The band that holds a level; else the open one, which has no end.
const Level* BandOf(int level)
{
	const auto& rows = GodGunsWeaponsLevel_Manage::DataArray();
	// Starting from the first row leaves an empty table as the only case that answers null.
	const Level* open = rows.empty() ? nullptr : &rows.front();
	for(const Level& row : rows)
	{
		if(row.MaxWeaponsLv == 0) open = &row;
		// Both ends belong to the band. A row with MaxWeaponsLv 0 cannot match a level above 0
		// here, so it counts only after every other band was tried.
		if(row.WeaponsLv <= level && level <= row.MaxWeaponsLv) return &row;
	}
	return open;
}

// A weapon's rows begin at rising levels; below the first one the last counts.
const GodGunsWeaponsInfo_Data* InfoOf(int weapon, int level)
{
	const GodGunsWeaponsInfo_Data* last = nullptr;
	for(const GodGunsWeaponsInfo_Data& row : GodGunsWeaponsInfo_Manage::DataArray())
	{
		if(row.WeaponsId != weapon) continue;
		// With rows at levels 1, 20 and 40, level 25 stops at the row of 40 and answers the one of
		// 20; level 50 runs through and gets 40. This needs the table sorted by level within a
		// weapon.
		if(last && last->WeaponsLv <= level && level < row.WeaponsLv) return last;
		last = &row;
	}
	return last;
}

}

GodGunsWeaponsDataInfo GodGunsSaveData::GetWeaponLevelData(int weaponId, int weaponLevel)
{
	GodGunsWeaponsDataInfo info;
	// An id below firstWeapon wraps round to a huge number, so the one comparison with the size of
	// columns rejects ids on both sides.
	const size_t column = size_t(weaponId - firstWeapon);
	if(const Level* const band = BandOf(weaponLevel); band && column < std::size(columns))
	{
		// Levels above the start of the band: level 15 in a band from 11 gives 4, hence the
		// weapon's base plus four times the growth.
		const int64_t above = weaponLevel - band->WeaponsLv;
		info.HP = band->AddHp * above + band->*columns[column].hp;
		info.Attack = band->AddAttack * above + band->*columns[column].attack;
		info.Defense = band->AddDefense * above + band->*columns[column].defense;
	}
	const GodGunsWeaponsInfo_Data* const row = InfoOf(weaponId, weaponLevel);
	// Without a row the attack, defense and HP found above still go back, and the other fields
	// keep their defaults.
	if(!row) return info;
	info.CritRate = float(row->CritRate);
	info.CritValue = float(row->CritValue);
	info.AttackSpeed = float(row->AttackSpeed);
	info.SkillID = row->SkillID;
	info.SkillType = row->SkillType;
	info.SkillVaule = row->SkillVaule;
	info.MondelIndex = row->MondelIndex;
	return info;
}

int64_t GodGunsSaveData::GetWeaponUpGold(int weaponLevel)
{
	const auto& rows = GodGunsWeaponsGold_Manage::DataArray();
	if(rows.empty()) return 0;
	auto band = std::ranges::find_if(rows, [=](const GodGunsWeaponsGold_Data& row) {
		// MaxLv 0 matches whatever the level is, so rows behind an open one are never reached.
		return row.MaxLv == 0 || (row.Lv <= weaponLevel && weaponLevel <= row.MaxLv);
	});
	if(band == rows.end()) band = rows.begin();
	return band->StarGold + int64_t(band->Add) * (weaponLevel - band->Lv);
}

}
