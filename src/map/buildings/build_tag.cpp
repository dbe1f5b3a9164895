/*
 * Writes the plate above a building: its level, or for the food tag the meals and the stock they
 * are made from. OnInit settles which of the two a tag is, and the calls meant for the other kind
 * return without effect. A level is looked up when the tag is shown, while the food numbers are
 * worked out anew each frame.
 */
#include "map/buildings/build_tag.h"
#include "config/building_tables.h"
#include "config/items.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "game/globe_function.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "host/ui/rect.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(BuildTag, foodObj, plate, iconImg, foodImg, lvText, foodText)

void BuildTag::OnInit(int buildID, bool isFood)
{
	this->buildID = buildID;
	this->isFood = isFood;
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return;
	foodObj->Show(isFood);
	// A fade still running would overwrite the alpha set next. That is 1 for the food tag and 0
	// for the level tag, which waits for ShowOrHideTag.
	KillTweens(object);
	if(Group* const group = object.Get<Group>()) group->alpha = isFood;
	iconImg->picture = KindIcon(isFood ? "typeicon_food" : "typeicon_" + std::to_string(row->BuildType));
	if(!isFood) return;
	foodID = row->ConsumeResources.empty() ? 0 : row->ConsumeResources.front();
	foodImg->picture = ItemIcon(foodID);
	food.Reset();
	ShowFoodNum(0);
}

// Names are longer than levels, and the plate with them.
void BuildTag::SetText(const string& text)
{
	constexpr float least = 200, besideText = 88;
	if(lvText->Get() == text) return;
	lvText->Set(text);
	// A text 150 wide makes the plate 238 wide; one of 100 would give 188 and is held at 200.
	plate->GetRect()->SetSize({std::max(least, lvText->Wanted().x + besideText), plate->GetRect()->Size().y});
}

string BuildTag::LevelText() const
{
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	if(!row) return {};
	// These carry their translated name in place of a level.
	if(row->Specbuild == 1) return LanguageManager::GetTranstion(row->Name);
	const int level = BuildRules::GetBuildLvByID(buildID);
	return level < row->BuildMaxLv ? Words("building.level", level) : Words("general.max");
}

void BuildTag::ShowOrHideTag(bool isShow)
{
	if(isFood) return;
	KillTweens(object);
	if(!isShow)
	{
		To(object, property::Alpha, 0, .2f);
		return;
	}
	// Appears at once, since only the way out is faded.
	if(Group* const group = object.Get<Group>()) group->alpha = 1;
	SetText(LevelText());
}

void BuildTag::SetFoodShow(bool isShow)
{
	if(!isFood) return;
	object.Show(isShow);
	if(isShow) ShowFoodNum(0);
}

void BuildTag::ShowFoodNum(float dt)
{
	SetText(Numeral(PlayerDataManager::GetItemNum(Item::Meals)) + "/" +
	    std::to_string(PlayerDataManager::GetCurChapter().toolPeople));
	const string stock = GlobeFunction::NumberExtension(std::floor(food.Step(foodID, dt)), 2);
	// This runs every frame, so the text is set only when it differs.
	if(foodText->Get() != stock) foodText->Set(stock);
}

void BuildTag::Frame(float dt)
{
	if(isFood) ShowFoodNum(dt);
}

}
