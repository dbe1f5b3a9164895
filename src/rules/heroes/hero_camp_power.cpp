/*
 * Suggests a team of at most five heroes. Each camp yields groups of its strongest members with a
 * bonus for size; groups without common heroes are then joined, and the one with the highest total
 * wins. The answer points into the given HeroSaveData, which must outlive it.
 */
#include "rules/heroes/hero_camp_power.h"
#include "config/hero_tables.h"
#include "rules/heroes/hero_save_data.h"

namespace TessaryGame {

namespace {

constexpr size_t most = 5;

// The strongest of a camp: one alone, the best two, the best three ...
void AddGroupsOf(int camp, vector<const HeroData*> heroes, vector<HeroCampPower>& groups)
{
	// Indexed by group size less one: five heroes of 100 each make 500 * 1.2 = 600.
	constexpr std::array bonus{1., 1.15, 1.15, 1.18, 1.2};
	std::ranges::stable_sort(heroes, std::greater(), &HeroData::GetPower);
	HeroCampPower::Power sum = 0;
	for(size_t count = 1; count <= std::min(most, heroes.size()); ++count)
	{
		sum += heroes[count - 1]->GetPower();
		const auto power = count == 1 ? sum : HeroCampPower::Power(double(sum) * bonus[count - 1]);
		// The list is shared by all camps, so its size gives each group a unique index, by which
		// AddHero recognises itself.
		groups.push_back({{heroes.begin(), heroes.begin() + long(count)}, power, camp, int(groups.size()) + 1});
	}
}

}

bool HeroCampPower::IsOwnerHero(const vector<const HeroData*>& addhero) const
{
	return std::ranges::any_of(hero, [&](const HeroData* one) {
		return std::ranges::any_of(addhero, [=](const HeroData* other) { return other->ID == one->ID; });
	});
}

void HeroCampPower::AddHero(const vector<HeroCampPower>& heroCampPowerArr)
{
	for(const HeroCampPower& other : heroCampPowerArr)
	{
		// Skipping itself also keeps the insert from reading the vector that it enlarges. Groups
		// of one camp share its strongest hero, so they never join.
		if(other.index == index || hero.size() + other.hero.size() > most || IsOwnerHero(other.hero)) continue;
		hero.insert(hero.end(), other.hero.begin(), other.hero.end());
		// The other group's bonus is already in its power; joining adds no further one.
		power += other.power;
	}
}

vector<const HeroData*> HeroCampPower::Suggest(const HeroSaveData& heroes)
{
	vector<HeroCampPower> groups;
	for(int camp = 1; camp <= 3; ++camp)
	{
		vector<const HeroData*> members;
		for(const auto& [id, hero] : heroes.heroDic)
			if(const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(id); row && row->Camp == camp)
				members.push_back(&hero);
		AddGroupsOf(camp, std::move(members), groups);
	}
	if(groups.empty()) return {};
	// Strongest first, because AddHero takes whatever fits in list order and does not go back on a
	// choice.
	std::ranges::stable_sort(groups, std::greater(), &HeroCampPower::power);
	for(HeroCampPower& group : groups) group.AddHero(groups); // sees the groups that have grown before it
	vector<const HeroData*> best = std::ranges::max_element(groups, {}, &HeroCampPower::power)->hero;
	std::ranges::stable_sort(best, [](const HeroData* a, const HeroData* b) { return a->SkillDicSort(*b); });
	return best;
}

}
