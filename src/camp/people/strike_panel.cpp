/*
 * Leads the talks of a strike. Every button stands for a position in the chapter's TalkIDList;
 * RealTalk hands that position to Strike::Talk and either explains a refusal or redraws the panel
 * and sends people back to work. Refresh draws what was said and what is on offer, while Frame
 * keeps the clocks and counts up to date. Frame also calls Refresh when the goods that pay for the
 * offers change, which it notices by comparing them with those of the last drawing.
 */
#include "camp/people/strike_panel.h"
#include "config/app_const.h"
#include "config/hero_tables.h"
#include "config/survivor_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "game/hero_icons.h"
#include "game/names.h"
#include "game/number_text.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/camp/strike.h"
#include "rules/heroes/hero_lookup.h"
#include "rules/player_data_manager.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(StrikeOption, button, subnum, itemname, price, needLv, icon, itemicon, canbg, nobg, needNode, lockNode)
HOST_COMPONENT_OF(StrikePanel, UIBase, timeTxt, numTxt, cdTimeTxt, talkTxt, talkCdTxt, heroNameTxt, heroIcon, chat,
    talks, reasonTxt, scrollView, cdNode, talkNode, cdTalkNode, options)

namespace {

Picture HeadOfHero() { return GlobeFunction::GetActiveAndMainHeroIcon("type02heroicon", Strike::HeroID()); }

void TellWhoIsMissing(int index)
{
	const vector<int>& offers = PlayerDataManager::GetCurChapter().TalkIDList;
	// There may be more buttons than offers, so the position is checked before the list is read.
	const Strike_Data* const offer =
	    index < int(offers.size()) ? Strike_Manage::GetDataByID(offers[size_t(index)]) : nullptr;
	// When the hero would do, the refusal had another cause and there is nothing to tell.
	if(!offer || Strike::IsHeroFit(*offer)) return;
	const int hero = Strike::HeroID();
	// A level of 0 means that the hero isn't owned yet. If level 5 is needed, a hero of level 3 is
	// told about the level, one of level 0 that he has still to be found.
	UICommonPopup::Show(GlobeFunction::GetActiveAndMainHeroLevel(hero) > 0
	        ? Words("hero.needs_level", offer->NeedHeroLv)
	        : Words("general.labelled", GlobeFunction::GetHeroName(hero), Words("hero.still_to_be_found")));
}

}

// --- Offers -------------------------------------------------------------------------

void StrikeOption::Show(int talkID)
{
	const Strike_Data* const offer = Strike_Manage::GetDataByID(talkID);
	// An unknown offer leaves the option as it was drawn.
	if(!offer) return;
	const bool isFit = Strike::IsHeroFit(*offer);
	const double costs = Strike::Price(*offer);
	subnum->Set("-" + std::to_string(Strike::WinsBack(*offer)));
	itemname->Set(LanguageManager::GetTranstion(offer->AdviseName));
	icon->picture = AssetManager::Instance().LoadTexture("strikeicon", offer->StrikeIcon);
	// Exactly one of the two backgrounds is visible, depending on whether the hero fits.
	for(const Ref<Object>& part : {lockNode, nobg}) part->Show(!isFit);
	canbg->Show(isFit);
	needNode->Show(isFit);
	needLv->Set(Words("general.level", offer->NeedHeroLv));
	ShowItemIcon(*itemicon, Strike::PaysWith());
	// An offer without a price shows the word for free, so the sign of the goods would be out of
	// place.
	itemicon->object.Show(costs > 0);
	price->Set(costs > 0 ? "-" + GlobeFunction::NumberExtension(costs, 2) : Words("pass.free"));
}

// --- The panel ----------------------------------------------------------------------

void StrikePanel::OnInit()
{
	// The position is captured, not the offer: the list may change after a talk, and a button then
	// means whatever stands at its place.
	for(int i = 0; i < int(options.size()); ++i) options[size_t(i)]->button->onPress = [this, i] { RealTalk(i); };
}

void StrikePanel::OnShow(UIDataBase*)
{
	heroIcon->picture = HeadOfHero();
	heroNameTxt->Set(GlobeFunction::GetHeroName(Strike::HeroID()));
	Refresh();
	// Fills the clocks and counts right away instead of leaving them for the next frame.
	Frame(0);
}

void StrikePanel::Refresh()
{
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	reasonTxt->Set(
	    chapter.deathNum > 0 ? Words("strike.reason_with_losses", chapter.deathNum) : Words("strike.reason"));
	FillRows(*talks, int(chapter.strikeTalkList.size()), [&](Object& talk, int index) {
		const Strike_Data* const held = Strike_Manage::GetDataByID(chapter.strikeTalkList[size_t(index)]);
		if(!held) return;
		// The children are used without a test, so the row must have heroNode with headicon,
		// nametxt and destxt below it, and survivorNode with a destxt.
		Object& hero = *talk.Child("heroNode");
		hero.FindBelow("headicon")->Get<Image>()->picture = HeadOfHero();
		hero.FindBelow("nametxt")->Get<Text>()->Set(GlobeFunction::GetHeroName(Strike::HeroID()));
		hero.FindBelow("destxt")->Get<Text>()->Set(LanguageManager::GetTranstion(held->HeroSay));
		talk.Child("survivorNode")
		    ->FindBelow("destxt")
		    ->Get<Text>()
		    ->Set(LanguageManager::GetTranstion(held->SurvivorsSay));
	});
	// Zero is the lower end, where the last talk stands. This comes after the rows are filled,
	// because they decide where that end is.
	scrollView->SetAt(vec2(0));
	// Remembered so that Frame redraws the prices once when the goods change, and not in every
	// frame.
	goods = Strike::PaysWith();
	// The shorter of the two lists sets the limit, so neither is read past its end.
	for(size_t i = 0; i < std::min(options.size(), chapter.TalkIDList.size()); ++i)
		options[i]->Show(chapter.TalkIDList[i]);
}

void StrikePanel::Frame(float)
{
	constexpr int last = 10; // seconds in which there is nothing left to say
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(!chapter.isStrike) return; // the panel is closing
	if(goods != Strike::PaysWith()) Refresh(); // a new workshop has made its first
	const int left = TimeHelp::SecondsUntil(chapter.strikeTime);
	timeTxt->Set(SpanText(left));
	cdTimeTxt->Set(std::to_string(left));
	numTxt->Set(std::to_string(Strike::Strikers().size()));
	// With 10 seconds left only the clock remains, with 11 the talks are still there.
	for(const Ref<Object>& part : {cdNode, cdTalkNode}) part->Show(left <= last);
	for(const Ref<Object>& part : {chat, talkNode}) part->Show(left > last);
	talkTxt->Set(std::to_string(chapter.strikeTalkNum) + "/" + std::to_string(AppConst::NegotiationsTimes));
	// At the full number of talks there is no next one to wait for.
	talkCdTxt->object.Show(chapter.strikeTalkNum < AppConst::NegotiationsTimes);
	talkCdTxt->Set(Words("strike.next_talk_in", TimeHelp::SecondsUntil(chapter.strikeTalkTime)));
}

void StrikePanel::RealTalk(int index)
{
	constexpr double rest = .5;
	if(Time::Now() < nextTalk) return;
	vector<int> back;
	// Fills `back` with those who return to work; they are sent off at the end, once the talk has
	// been agreed.
	switch(Strike::Talk(index, back))
	{
	case Strike::Answer::NoTalksLeft: return UICommonPopup::Show(Words("strike.all_said"));
	case Strike::Answer::Short: return UICommonPopup::Show(Words("lampwagon.not_enough", ItemName(Strike::PaysWith())));
	case Strike::Answer::Ignored: return TellWhoIsMissing(index);
	case Strike::Answer::Agreed: break;
	}
	// Set only after an agreed talk, so a refused press can be repeated at once.
	nextTalk = Time::Now() + rest;
	// This talk may have ended the strike, and then there is nothing to redraw. The workers are
	// sent back in either case, provided that there is a manager for them.
	if(PlayerDataManager::GetCurChapter().isStrike) Refresh();
	if(WorkerManager* const workers = WorkerManager::Instance()) workers->BackToWork(back);
}

}
