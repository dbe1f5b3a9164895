/*
 * Shows a hero whose bonus comes in three steps, with a bar for the level and a mark on each step
 * that is reached or still locked. OnShow takes the hero from the panel's data, works out the
 * level and the bar, and then lets the type of the hero's building choose the layer of the canteen
 * or of the guard tower. Both layers end in ShowSteps, which holds the level against the same
 * three thresholds.
 */
#include "heroes/hero_skill_info.h"
#include "config/building_tables.h"
#include "config/fight_const.h"
#include "config/json_manager.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/hero_icons.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/build_type.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(HeroSkillInfo, UIBase, maskPanel, proImg, heroNode, needIcon, lvNode, layer1, layer2, lvTxt1, lvTxt2,
    titleTxt, desTxt)

namespace {

// The level that each step needs, in rising order of the steps. The last one is also the level at
// which the bar is full.
constexpr std::array heroLevels{1, AppConst::HeroSkillLv[0], AppConst::HeroSkillLv[1]};

Picture Icon(const string& set, const string& name) { return AssetManager::Instance().LoadTexture(set, name); }

}

void HeroSkillInfo::OnInit()
{
	closeButton->onPress = maskPanel->onPress = [this] { CloseUI(); };
}

void HeroSkillInfo::CloseUI() { UIMgr::HideUI<HeroSkillInfo>(); }

void HeroSkillInfo::OnShow(UIDataBase*)
{
	const auto* const data = Data<HeroSkillInfoPanelData>();
	if(!data) return;
	const int hero = data->heroID;
	const bool isThere = GlobeFunction::IsHaveHero(hero);
	// A hero whom the player lacks counts as level 0, which is below the first threshold of 1, so
	// the bar is empty and the first step stays locked.
	const int level = isThere ? GlobeFunction::GetActiveAndMainHeroLevel(hero) : 0;
	heroNode->picture = GlobeFunction::GetActiveAndMainHeroIcon("type02heroicon", hero);
	heroNode->grey = !isThere;
	for(const Ref<Text>& text : {lvTxt1, lvTxt2}) text->Set(Words("general.level", level));
	// The level can pass the last threshold, hence the clamp. Were that threshold 50, level 25
	// would fill half of the bar and level 60 all of it.
	proImg->fill = std::clamp(float(level) / float(heroLevels.back()), 0.f, 1.f);
	constexpr float barStart = -181, barLength = 666;
	// The marker rides on the end of the fill: x is -181 when empty, -181 + 333 = 152 at half and
	// 485 when full. Its height stays as it was.
	lvNode->SetPosition(vec3(barStart + proImg->fill * barLength, lvNode->Position().y, 0));

	const auto& buildings = JsonManager::Get().heroBuildDic;
	const auto building = buildings.find(hero);
	// A hero without a building has no entry to read, so the type falls back to 0.
	const int type = building == buildings.end() ? 0 : PlayerDataManager::GetBuildType(building->second);
	if(type == B_Canteen) ShowCook(building->second, level);
	if(type == B_guardtower) ShowWatch(level);
}

void HeroSkillInfo::ShowCook(int buildID, int heroLevel)
{
	const Chapter_Data* const chapter = Chapter_Manage::GetDataByID(PlayerDataManager::GetCurChapterID());
	const vector<double>& uses = BuildChapter_Manage::GetDataByID(buildID)->WorkResourcesNum;
	layer2->Hide();
	layer1->Show();
	titleTxt->Set(Words("canteen_hero.title"));
	needIcon->object.Show();
	if(chapter) ShowItemIcon(*needIcon, chapter->KitchenConsume);
	// A building row may list no uses, and then the text names 0.
	desTxt->Set(Words("canteen_hero.needs", uses.empty() ? 0. : uses.front()));
	for(int step = 0; step < 3; ++step)
	{
		Object& row = *layer1->Child(step);
		row.Child("food")->Get<Image>()->picture = Icon("icon", "icon_2002");
		row.Child("name")->Get<Text>()->Set(LanguageManager::GetTranstion(61, 3 + step));
		constexpr std::array satiety{20, 25, 30};
		row.Child("num")->Get<Text>()->Set("+" + std::to_string(satiety[size_t(step)]));
	}
	ShowSteps(*layer1, heroLevel);
}

void HeroSkillInfo::ShowWatch(int heroLevel)
{
	layer1->Hide();
	layer2->Show();
	titleTxt->Set(Words("watch_hero.title"));
	needIcon->object.Hide();
	desTxt->Set(Words("watch_hero.text"));
	// These are the endings of the picture names, one for each step: the second step loads
	// strikeicon_5.
	constexpr std::array talks{3, 5, 8};
	for(int step = 0; step < 3; ++step)
		layer2->Child(step)->Child("icon")->Get<Image>()->picture =
		    Icon("strikeicon", "strikeicon_" + std::to_string(talks[size_t(step)]));
	ShowSteps(*layer2, heroLevel);
}

void HeroSkillInfo::ShowSteps(Object& layer, int heroLevel)
{
	for(int step = 0; step < 3; ++step)
	{
		Object& row = *layer.Child(step);
		const int needed = heroLevels[size_t(step)];
		row.Child("tipslayer/needlv")->Get<Text>()->Set(Words("hero.needs_level", needed));
		// A level equal to the threshold already opens the step, and of the two marks exactly one
		// shows.
		row.Child("ok")->Show(heroLevel >= needed);
		row.Child("lock")->Show(heroLevel < needed);
	}
}

}
