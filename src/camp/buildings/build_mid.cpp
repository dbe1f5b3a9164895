/*
 * Fills the middle part of a building's panel, with one class for each way of working, and counts
 * the ill above the sickbay. Created collects the number cells found below the object, OnInit
 * stores the building id, and OnUpdateUI then writes to those cells by index, so this order of
 * calls must hold and the cells must stand in the order the class expects. The figures are mostly
 * read afresh from the economy, the tables and the player's data. What is kept between updates is
 * the starting point of an output that counts up after a leap.
 */
#include "camp/buildings/build_mid.h"
#include "camp/buildings/bonfire_tips.h"
#include "camp/people_status.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "game/number_text.h"
#include "game/panels/camp.h"
#include "game/panels/heroes.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_data_handle.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/worker_save_base.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

HOST_FIELDS(BuildMidState)
HOST_COMPONENT(BuildDormitoryMid, workLayout, staffText, bedsBtn)
HOST_COMPONENT(BuildRiningRoomMid)
HOST_COMPONENT(BuildUpOutputMid)
HOST_COMPONENT(BuildSurvivorMid, workLayout)
HOST_COMPONENT(BuildMedicalRoomMid)
HOST_COMPONENT(BuildSentryTowerMid, skillBtn, heroms, skillIcon)
HOST_COMPONENT(BuildSickbayTop, callbackBtn, sickbayRoomMs, sickBayMs)

namespace {

string Number(double value) { return GlobeFunction::NumberExtension(value, 2); }
const buildDataHandle& Economy() { return buildDataHandle::Instance(); }

}

int HeroBand(int heroLevel) { return heroLevel >= 25 ? 2 : heroLevel >= 15 ? 1 : 0; }

// --- All kinds --------------------------------------------------------------------

void BuildMidState::Created()
{
	// Adds to the list without clearing it, so a second call would double the cells and leave the
	// indices pointing at the first set.
	for(BuildIconNum* const cell : object.FindAll<BuildIconNum>()) bIconNum.push_back(*cell);
}

void BuildMidState::OnInit(int id)
{
	buildId = id;
	OnUpdateUI();
}

const BuildChapter_Data& BuildMidState::GetBuildData() const { return *BuildChapter_Manage::GetDataByID(buildId); }

void BuildMidState::ShowExtraProduct(BuildIconNum& cell) const
{
	const BuildChapter_Data& row = GetBuildData();
	// Needs both an activity and a positive ExtraProNum. The cell's parent is what hides, so its
	// surroundings go with it.
	const bool isThere = PlayerDataManager::IsActivity() && row.ExtraProNum > 0;
	cell.object.Parent()->Show(isThere);
	if(!isThere) return;
	// The extra of one worker times those counted: 0.5 with 4 workers shows 2.
	cell.ShowItem(row.ExtraProId, Number(Economy().GetBuildExtra(buildId) * GlobeFunction::CountWell(buildId)));
}

// --- Bunkhouse, kitchen -----------------------------------------------------------

void BuildDormitoryMid::Created()
{
	// The base collects bIconNum, which OnUpdateUI relies on; an override that left this out would
	// index an empty list.
	BuildMidState::Created();
	bedsBtn->onPress = [this] { BonfireTips::Show(Words("building.beds"), bedsBtn->object, true); };
}

void BuildDormitoryMid::OnUpdateUI()
{
	bIconNum[0]->OnInitTime(Economy().GetBuildWorkCd(buildId), true);
	constexpr int Rest = 2003;
	bIconNum[1]->ShowItem(Rest, Number(Economy().GetBuildAddSleep(buildId)));
	const int beds = PlayerDataManager::GetBedroomMaxWorkerNum(buildId);
	const int sleepers = PlayerDataManager::GetBedroomCurWorkerNum(buildId);
	staffText->Set(std::to_string(sleepers) + "/" + std::to_string(beds));
	// One cell for each bed, the taken ones first: with 3 sleepers in 5 beds, cells 0 to 2 show
	// W_Health and the other two W_Free.
	FillRows(*workLayout, beds, [&](Object& bed, int index) {
		bed.Get<BuildSfaff>()->showImage(index < sleepers ? workerType_Enum::W_Health : workerType_Enum::W_Free);
	});
	constexpr float ofFullSize = 7.6f; // that fit side by side
	// Shrinks the row when there are too many beds: 10 give 7.6 / 10 = 0.76, while 4 would give
	// 1.9 and are held at 1. Counting at least one bed avoids a division by zero.
	workLayout->SetScale(vec3(std::min(1.f, ofFullSize / float(std::max(beds, 1)))));
}

void BuildRiningRoomMid::OnUpdateUI()
{
	const BuildChapter_Data& row = GetBuildData();
	const int cooks = GlobeFunction::CountWell(buildId);
	const vector<double> uses = Economy().GetBuildConsume(buildId);
	// Just the first ingredient is shown, for all cooks together: 1.5 each with 4 cooks makes 6.
	// If either list is empty, the cell keeps what it had.
	if(!row.ConsumeResources.empty() && !uses.empty())
		bIconNum[0]->ShowItem(row.ConsumeResources[0], Number(uses[0] * cooks));
	bIconNum[1]->OnInitTime(Economy().GetBuildWorkCd(buildId), false);
	bIconNum[2]->ShowItem(row.OutputResources, std::to_string(cooks));
	constexpr int Satiety = 2002;
	bIconNum[3]->ShowItem(Satiety, std::to_string(BuildManager::Instance()->GetCanteenAddHungry()));
	const auto* const design =
	    BuildDecoratioChapter_Manage::GetDataByID(PlayerDataManager::GetBuildDesignAreaId(buildId));
	const double rest = Economy().GetBuildAddSleep(buildId); // that a meal gives, in some kitchens
	bIconNum[4]->object.Parent()->Show(rest > 0);
	// A kitchen without a design row passes 0 as the type.
	bIconNum[4]->SetIconRoom(design ? design->DecoratioUpgradeType : 0, row.OutputResources);
	bIconNum[4]->SetNumText(Number(rest));
}

// --- Workshops --------------------------------------------------------------------

double BuildUpOutputMid::Output() const
{
	// The production of one worker times those counted, so it is 0 when nobody is counted.
	return Economy().GetBuildProduction(buildId, false) * GlobeFunction::CountWell(buildId);
}

// Must be called before the upgrade takes effect, since the output of this moment is kept as the
// value to count from. The counting starts once the given seconds have passed.
void BuildUpOutputMid::AwaitLeap(float seconds) { leap = {buildId, Output(), Time::Now() + seconds}; }

void BuildUpOutputMid::OnUpdateUI()
{
	constexpr double seconds = .5;
	const BuildChapter_Data& row = GetBuildData();
	// Before leap.at the quotient is negative and clamps to 0, so the old output stays; half a
	// second after it the share is 1. Going from 10 to 20, a quarter of a second in shows 15. A
	// leap kept for another building is ignored, because the same component can be given a new id.
	const double counted = leap.building == buildId ? std::clamp((Time::Now() - leap.at) / seconds, 0., 1.) : 1;
	bIconNum[0]->ShowSign("img_time",
	    row.BuildType == B_Farmland ? Words("building.per_shift")
	                                : Number(Economy().GetBuildWorkCd(buildId)) + AfterNumber("general.seconds"));
	bIconNum[1]->ShowItem(row.OutputResources, Number(std::lerp(leap.from, Output(), counted)));
	ShowExtraProduct(*bIconNum[2]);
}

void BuildSurvivorMid::OnUpdateUI()
{
	// The base fills the first three cells; the ingredients have their own row.
	BuildUpOutputMid::OnUpdateUI();
	const BuildChapter_Data& row = GetBuildData();
	const vector<double> uses = Economy().GetBuildConsume(buildId);
	const int people = GlobeFunction::CountWell(buildId);
	// The shorter list decides, so neither is read past its end: three ingredients with two
	// amounts give two cells.
	FillRows(*workLayout, int(std::min(row.ConsumeResources.size(), uses.size())), [&](Object& cell, int index) {
		const size_t i = size_t(index);
		cell.Get<BuildIconNum>()->ShowItem(row.ConsumeResources[i], Number(uses[i] * people));
	});
}

// --- Sickbay, tower ---------------------------------------------------------------

void BuildMedicalRoomMid::OnUpdateUI()
{
	constexpr int Cure = 3;
	const int room = BuildManager::Instance()->cureID;
	// The room comes from cureID and not from this component's buildId.
	const double rate = Economy().GetBuildProduction(room, false) + Economy().GetArtifactValue(room, Cure);
	// Capped before it is rounded: 96 plus 7 shows 100 percent.
	bIconNum[0]->ShowSign("img_treatment", Percent(GlobeFunction::ResourcesNumberExtension(std::min(rate, 100.), 2)));
}

void BuildSentryTowerMid::Created()
{
	BuildMidState::Created();
	skillIcon->picture = AssetManager::Instance().LoadTexture("strikeicon", "strikeicon_3");
	skillBtn->onPress = [this] { UIMgr::ShowPanel<HeroSkillInfo>(HeroSkillInfoPanelData(GetBuildData().HeroId)); };
}

void BuildSentryTowerMid::OnUpdateUI()
{
	// The bonus is a fraction: 0.15 shows as 15 percent.
	bIconNum[0]->ShowSign(
	    "img_speed", Percent(GlobeFunction::ResourcesNumberExtension(GlobeFunction::GetBuildAddMoveSpeed() * 100, 2)));
	const int hero = GetBuildData().HeroId;
	// Bands 0 to 2 select entries 2 to 4: a hero of level 15 is in band 1 and gets entry 3.
	// Without the hero the text is left as it was.
	if(GlobeFunction::IsHaveHero(hero))
		heroms->Set(LanguageManager::GetTranstion(72, 2 + HeroBand(GlobeFunction::GetActiveAndMainHeroLevel(hero))));
}

namespace {

struct IllPeople
{
	int inSickbay = 0, elsewhere = 0;
};

IllPeople CountIll()
{
	IllPeople ill;
	// Healthy people are skipped. A clinicIndex of 0 or more puts a sick person in the sickbay,
	// and a negative one elsewhere; the conditional picks which counter goes up.
	for(const auto& [id, person] : PlayerDataManager::GetCurChapter().peopleDic)
		if(person.isSick) ++(person.clinicIndex >= 0 ? ill.inSickbay : ill.elsewhere);
	return ill;
}

}

void BuildSickbayTop::Created()
{
	callbackBtn->onPress = [] {
		// Counted again at the press, so the choice of panel doesn't depend on the texts of the
		// last frame.
		const IllPeople ill = CountIll();
		if(ill.inSickbay + ill.elsewhere == 0)
			UIMgr::ShowPanel<PatientNoPanel>();
		else
			UIMgr::ShowPanel<PatientListPanel>();
	};
}

void BuildSickbayTop::Frame(float)
{
	const IllPeople ill = CountIll();
	sickbayRoomMs->Set(std::to_string(ill.inSickbay));
	sickBayMs->Set(std::to_string(ill.elsewhere));
}

}
