/*
 * Draws the hero archive of a camp: a group picture with shadows, a reward box and, on the full
 * page, a row for each hero. The stored isNew flag drives it all: a hero counts as known only when
 * owned and no longer new. Tapping a new hero clears the flag, redraws the item and reports
 * upwards through onLookedAt; LightUpHero then fades in the figure and redraws the page. The page
 * builds on the plain illustration and turns its box from a preview into a claim.
 */
#include "heroes/hero_archive_camp.h"
#include "config/hero_tables.h"
#include "engine/panels/ui_mgr.h"
#include "game/hero_icons.h"
#include "game/panels/heroes.h"
#include "game/reward_grant.h"
#include "game/ui/reward_panel.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"

namespace TessaryGame {

HOST_COMPONENT(HeroArchiveIconItem, heroIcon, lightImg, info, unlock, nounlock, red, item, infobtn, newBtn)
HOST_COMPONENT(
    HeroArchiveIllustration, campID, heroList, red, boxImg, heroNoNewImage, boxbtn, boxCountTxt, heroNoNewCounttxt)
HOST_COMPONENT_OF(
    HeroArchiveIllustrationPage, HeroArchiveIllustration, heroArchiveIconItemContent, claimAni, lightEffect, openHeroUI)

namespace {

// Points into the saved data, so a change made through it changes the save. It is null for a hero
// whom the player lacks.
HeroData* Owned(int heroID) { return PlayerDataManager::heroSaveData().heroDic.Find(heroID); }
const vec4 shadow(0, 0, 0, .6f);

bool IsKnown(int heroID) { return Owned(heroID) && !Owned(heroID)->isNew; }

}

// --- One hero ---------------------------------------------------------------------

void HeroArchiveIconItem::Created()
{
	newBtn->onPress = [this] { NewHeroClick(); };
	infobtn->onPress = [this] { GlobeFunction::OpenHeroUI(heroID); };
}

void HeroArchiveIconItem::Init(int hero)
{
	heroID = hero;
	heroIcon->picture = GlobeFunction::GetHeroIcon("type01heroicon", heroID);
	Refresh();
}

void HeroArchiveIconItem::Refresh()
{
	const HeroData* const hero = Owned(heroID);
	const bool isNew = hero && hero->isNew;
	// The loops repeat forever, so they must be killed and not just dropped from the list. The
	// scale is then reset because a loop can stop at any size.
	for(Tween& loop : sequence) loop.Kill();
	sequence.clear();
	item->SetScale(vec3(1));
	heroIcon->grey = !hero;
	unlock->Show(hero);
	for(const Ref<Object>& part : {nounlock, info}) part->Show(!hero);
	red->Show(isNew);
	lightImg->object.Show(isNew);
	// Owned heroes already looked at, and missing ones, stay still.
	if(!isNew) return;
	lightImg->colour.a = 1;
	const auto fade = [this](float alpha) {
		return To(lightImg->object, property::Alpha, alpha, 0.5f).Eased(Ease::Linear);
	};
	const auto grow = [this](float size) {
		return To(*item, property::Scale, vec3(size, size, 1), 0.2f).Eased(Ease::Linear);
	};
	// Two independent loops: the light fades out and in within 1 second, while the item grows and
	// shrinks in 0.4 seconds and then rests for 1.5.
	sequence = {Sequence(*this).Then(fade(0)).Then(fade(1)).Repeat(Forever),
	    Sequence(*this).Then(grow(1.03f)).Then(grow(1)).Wait(1.5f).Repeat(Forever)};
}

void HeroArchiveIconItem::NewHeroClick()
{
	HeroData* const hero = Owned(heroID);
	if(!hero) return;
	// The flag is cleared first, so that Refresh stops the loops and whoever listens already finds
	// the hero known. The listener must be set before a tap can come.
	hero->isNew = false;
	Refresh();
	onLookedAt(heroID);
}

// --- The picture of a camp --------------------------------------------------------

void HeroArchiveIllustration::Created()
{
	boxbtn->onPress = [this] { PressBox(); };
	// campID has to be set before this runs, since the box picture and amount are filled only
	// here.
	if(const HeroArchiveReward_Data* const reward = HeroArchiveReward_Manage::GetDataByID(campID))
	{
		boxImg->picture = BigRewardIcon(reward->RewardId);
		boxCountTxt->Set(std::to_string(reward->RewarNum));
	}
	Refresh();
}

void HeroArchiveIllustration::Refresh()
{
	int known = 0;
	bool hasNew = false;
	for(const Ref<Image>& picture : heroList)
	{
		// Skips the leading letter of the object's name: "h12" gives hero 12. Renaming a picture
		// therefore changes which hero it stands for.
		const int hero = std::atoi(picture->object.name.c_str() + 1);
		picture->colour = IsKnown(hero) ? vec4(1) : shadow;
		known += IsKnown(hero);
		// An owned hero who is still new raises the red mark but stays a shadow and isn't counted:
		// with 4 pictures, 2 known and 1 new, the text is "2/4".
		hasNew = hasNew || (Owned(hero) && !IsKnown(hero));
	}
	const int all = int(heroList.size());
	red->Show(hasNew || PlayerDataManager::heroArchiveData().RewardWaits(campID));
	heroNoNewCounttxt->Set(std::to_string(known) + "/" + std::to_string(all));
	// An empty list would divide by zero, so it gives an empty bar.
	heroNoNewImage->fill = all ? float(known) / float(all) : 0;
	boxImg->object.Show(!PlayerDataManager::heroArchiveData().IsReceived(campID));
}

Image* HeroArchiveIllustration::PictureOf(int heroID) const
{
	const auto picture = std::ranges::find_if(
	    heroList, [=](const Ref<Image>& one) { return std::atoi(one->object.name.c_str() + 1) == heroID; });
	return picture == heroList.end() ? nullptr : picture->Get();
}

// The plain illustration only previews its box; the page overrides this to pay out.
void HeroArchiveIllustration::PressBox() { PreviewBox(); }

void HeroArchiveIllustration::PreviewBox()
{
	const HeroArchiveReward_Data* const reward = HeroArchiveReward_Manage::GetDataByID(campID);
	// Rewards with IDs below firstBox aren't boxes, so there is nothing to preview.
	if(reward && reward->RewardId >= GlobeFunction::firstBox) BoxRewardView::Preview(boxbtn->object, reward->RewardId);
}

// --- The page ---------------------------------------------------------------------

void HeroArchiveIllustrationPage::Created()
{
	openHeroUI->onPress = [] { UIMgr::ShowPanel<HeroCardPanel>(); };
	// The base calls Refresh, which is virtual, so the page's own version runs and the hero rows
	// are filled already here.
	HeroArchiveIllustration::Created();
}

void HeroArchiveIllustrationPage::Refresh()
{
	HeroArchiveIllustration::Refresh();
	// The rows come from the hero table by camp, whereas the picture takes its heroes from object
	// names. The two lists must agree for the count to match the rows.
	vector<int> members;
	for(const HeroInfo_Data& row : HeroInfo_Manage::DataArray())
		if(row.Camp == campID) members.push_back(row.ID);
	FillRows(*heroArchiveIconItemContent, int(members.size()), [&](Object& cell, int index) {
		HeroArchiveIconItem& hero = *cell.Get<HeroArchiveIconItem>();
		hero.Init(members[size_t(index)]);
		// Looks up the page's own listener only when a tap comes, so that one may be set after the
		// rows are filled.
		hero.onLookedAt = [this](int id) { onLookedAt(id); };
	});
	claimAni->Show(PlayerDataManager::heroArchiveData().RewardWaits(campID));
}

void HeroArchiveIllustrationPage::PressBox()
{
	const OrderedMap<int, double> reward = PlayerDataManager::heroArchiveData().Receive(campID);
	// Nothing to receive, either too early or already taken, turns the press into a preview.
	if(reward.Empty()) return PreviewBox();
	GlobeFunction::OpenReward(reward, OpenType::DataAndView);
	Refresh();
}

void HeroArchiveIllustrationPage::LightUpHero(int heroID)
{
	Image* const picture = PictureOf(heroID);
	if(!picture) return;
	PlayAt(*lightEffect, picture->object);
	// The redraw waits for the fade to end, since it would set the final colour at once. The
	// hero's isNew must be cleared by then, or that redraw puts the shadow back.
	To(picture->object, property::Colour, vec4(1), 0.5f).Eased(Ease::Linear).Done([this] { Refresh(); });
}

}
