/*
 * Runs a panel of tabs, where tab 0 is the book of heroes and the other tabs show the honours won
 * in events. The book stands at its cover, its camps or a page; its own Show switches between
 * these, refreshes what is seen and reports the turn to the panel. The honours are drawn from the
 * saved archive, and a press lights one there. The back button lets the book step back first and
 * closes the panel when the book has no step left.
 */
#include "heroes/honor_archive_panel.h"
#include "config/activity_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/heroes.h"
#include "game/ui/ui_effects.h"
#include "game/ui/widgets.h"
#include "heroes/hero_archive_camp.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/heroes/hero_archive_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(TabHeroArchive, mainObj, newIcon, campList, heroArchiveIllustrationpage, openAni, openClips, camps,
    pages, openHeroArchiveIllustrationItemListbtn, openHeroUI)
HOST_COMPONENT(ListHeroHonor, activitieID, trophys, notrophys, redPoints, trophybtns, effect, title)
HOST_COMPONENT_OF(HonorArchivePanel, UIBase, tabHeroArchive, heroHonors, bottom, backBtn, bookRed, honorRed)

// --- The book ---------------------------------------------------------------------

void TabHeroArchive::Created()
{
	openHeroArchiveIllustrationItemListbtn->onPress = [this] { OpenHeroArchiveIllustrationItemList(true); };
	openHeroUI->onPress = [] { UIMgr::ShowPanel<HeroCardPanel>(); };
	// The ID of the camp is copied into the handler here, so it has to be set before this runs.
	for(const Ref<HeroArchiveIllustration>& camp : camps)
		camp->object.Child("openBtn")->Get<Button>()->onPress = [this, id = camp->campID] {
			OpenHeroArchiveIllustrationCamp(id);
		};
	for(const Ref<HeroArchiveIllustrationPage>& page : pages)
		page->onLookedAt = [this](int hero) { LightUpHero(hero); };
}

void TabHeroArchive::Show(Part part)
{
	// OpenBook may be stopped halfway, and then never gets to hide openAni or to finish the
	// scaling, so both are put right here.
	StopRoutines();
	openAni->Hide();
	mainObj->Show(part == Cover);
	campList->Show(part == Camps);
	campList->SetScale(vec3(1));
	heroArchiveIllustrationpage->Show(part == Page);
	Refresh();
	// The panel's handler asks IsOnCover, so this must come after the parts were switched.
	if(onTurn) onTurn();
}

void TabHeroArchive::ShowMainUI() { Show(Cover); }

void TabHeroArchive::Refresh()
{
	newIcon->Show(PlayerDataManager::heroArchiveData().BookWaits());
	for(const Ref<HeroArchiveIllustration>& camp : camps) camp->Refresh();
	for(const Ref<HeroArchiveIllustrationPage>& page : pages)
		if(page->object.IsLive()) page->Refresh();
}

// The page lets its picture come out of the shadow slowly, so it is not refreshed.
void TabHeroArchive::LightUpHero(int heroID)
{
	newIcon->Show(PlayerDataManager::heroArchiveData().BookWaits());
	for(const Ref<HeroArchiveIllustrationPage>& page : pages)
		if(page->object.IsLive()) page->LightUpHero(heroID);
}

void TabHeroArchive::OpenHeroArchiveIllustrationItemList(bool isPlayEffect)
{
	Show(Camps);
	// Show stops the running routines, so the effect can start only after it.
	if(isPlayEffect) Run([this] { return OpenBook(); });
}

Routine TabHeroArchive::OpenBook()
{
	openAni->Show();
	openClips->Play("open", Loop::Once);
	campList->SetScale(vec3(0.5f, 0.5f, 1));
	To(*campList, property::Scale, vec3(1), 0.8f);
	// The list takes 0.8 seconds to grow, and the opening book stays 0.3 seconds longer before it
	// is hidden.
	co_await Seconds(1.1f);
	openAni->Hide();
}

void TabHeroArchive::OpenHeroArchiveIllustrationCamp(int camp)
{
	// The page is chosen before Show, because the refresh in there passes over pages that are not
	// live.
	for(const Ref<HeroArchiveIllustrationPage>& page : pages) page->object.Show(page->campID == camp);
	Show(Page);
}

bool TabHeroArchive::BackBtn()
{
	// From a page this leads to the camps, without the opening effect, and from the camps to the
	// cover. On the cover it returns false, which tells the panel to close.
	if(mainObj->IsShown()) return false;
	campList->IsShown() ? ShowMainUI() : OpenHeroArchiveIllustrationItemList(false);
	return true;
}

// --- Honours ----------------------------------------------------------------------

void ListHeroHonor::Created()
{
	const string activity = std::to_string(activitieID);
	const auto picture = [](const string& name) { return AssetManager::Instance().LoadTexture("honorarchive", name); };
	for(size_t i = 0; i < trophybtns.size(); ++i)
	{
		trophybtns[i]->onPress = [this, i] { ClicktRophy(int(i)); };
		// Pictures count from 1 and honours from 0: for event 7, index 0 takes h7_1 as the faded
		// picture and l7_1 as the lit one. The lists of pictures must be at least as long as the
		// list of buttons.
		const string place = "_" + std::to_string(i + 1);
		notrophys[i]->picture = picture("h" + activity + place);
		trophys[i]->picture = picture("l" + activity + place);
	}
	if(const auto* const row = ActiveGameData_Manage::GetDataByID(activitieID))
		title->Set(LanguageManager::GetTranstion(row->ActiveName));
}

void ListHeroHonor::Show()
{
	using enum HeroArchiveData::Honor;
	for(size_t i = 0; i < trophys.size(); ++i)
	{
		const HeroArchiveData::Honor honor = PlayerDataManager::heroArchiveData().GetHonor(activitieID, int(i));
		trophys[i]->object.Show(honor == Lit);
		// An honour that waits still looks faded and only adds the red point; it turns to the lit
		// picture after the press.
		notrophys[i]->object.Show(honor != Lit);
		redPoints[i]->Show(honor == Waits);
	}
}

void ListHeroHonor::ClicktRophy(int index)
{
	Log("点亮索引" + std::to_string(index));
	// When nothing was lit, the press ends here with no effect and no redraw.
	if(!PlayerDataManager::heroArchiveData().LightHonor(activitieID, index)) return;
	PlayAt(*effect, trophybtns[size_t(index)]->object);
	Show();
}

// --- The panel --------------------------------------------------------------------

void HonorArchivePanel::OnInit()
{
	backBtn->onPress = [this] { BackBtn(); };
	bottom->onChange = [this](int tab) { ChangeTab(tab); };
	// Each dot points to a tab that is not open: the book's shows only away from tab 0, the
	// honours' only on it.
	bookRed->Show([this] { return bottom->Chosen() != 0 && PlayerDataManager::heroArchiveData().BookWaits(); });
	honorRed->Show([this] { return bottom->Chosen() == 0 && PlayerDataManager::heroArchiveData().HonorWaits(); });
	// The row of tabs is there only while the book is on its cover, so further inside the player
	// leaves by the back button.
	tabHeroArchive->onTurn = [this] { bottom->object.Show(tabHeroArchive->IsOnCover()); };
}

void HonorArchivePanel::OnShow(UIDataBase*)
{
	// A choice below 0 becomes tab 0; otherwise the last tab opens again. ChangeTab is called
	// directly as well, so the content is drawn anew even if the tab is the same.
	const int last = std::max(bottom->Chosen(), 0);
	bottom->Choose(last);
	ChangeTab(last);
}

// The book is refreshed in place, since ChangeTab(0) would throw the player back to the cover.
void HonorArchivePanel::Refresh() { bottom->Chosen() == 0 ? tabHeroArchive->Refresh() : ChangeTab(bottom->Chosen()); }

void HonorArchivePanel::ChangeTab(int tab)
{
	if(tab == 0) return tabHeroArchive->ShowMainUI();
	for(const Ref<ListHeroHonor>& honor : heroHonors) honor->Show();
}

void HonorArchivePanel::BackBtn()
{
	// On a tab of honours the book isn't asked at all, so it can't step back unseen and the panel
	// closes at once.
	if(bottom->Chosen() != 0 || !tabHeroArchive->BackBtn()) UIMgr::HideUI<HonorArchivePanel>();
}

}
