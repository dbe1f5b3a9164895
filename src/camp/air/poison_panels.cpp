/*
 * Turns the haze of the map and the great cloud of the chapter into what the player sees: two
 * veils over the screen, two panels with advice, and a short alarm. The veils and both advice
 * panels poll: Frame reads the haze value and the chapter's flags afresh and writes the result
 * out, so they need no event when something changes. One limit, DangerousHealthHaze, decides
 * wherever good and bad air are told apart. The buttons of both advice panels lead to the
 * lampwagon.
 */
#include "camp/air/poison_panels.h"
#include "camp/build_panels.h"
#include "config/building_tables.h"
#include "config/haze_const.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/time_help.h"
#include "game/number_text.h"
#include "host/files/fields.h"
#include "host/ui/styles.h"
#include "map/world/map_manager.h"
#include "rules/camp/build_rules.h"
#include "rules/camp/build_type.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(UIPoisonCloud, UIBase, cloudTrans, soot)
HOST_COMPONENT_OF(PoisonHighPanel, UIBase, titleTxt, saveNum, nowNum, adviceTxt, iconImg, gotoBtn)
HOST_COMPONENT_OF(PoisonCloudPanel, UIBase, gotoBtn, desTxt, timeTxt, radLvTxt, talkTxt, timeObj, bg1, bg2)
HOST_COMPONENT_OF(PoisonCloudTipsPanel, UIBase, showTrans)

namespace {

double Haze()
{
	// Without a map the haze counts as 0, so callers need no check of their own.
	const MapManager* const map = MapManager::Instance();
	return map ? map->hazeValue : 0;
}

// It thickens and thins out; nothing that covers the edges of the screen comes or goes at once.
void Drift(Group& air, bool isThick, float dt)
{
	// A full change takes 1.5 seconds at any frame rate: a frame of 0.03 seconds moves alpha by
	// 0.02. A change of direction halfway goes on from the present alpha, so nothing jumps.
	constexpr float seconds = 1.5f;
	air.alpha = std::clamp(air.alpha + (isThick ? dt : -dt) / seconds, 0.f, 1.f);
	// The object stays shown until alpha has come down to 0, or the fading out would be cut off.
	const bool isSeen = air.alpha > 0;
	if(air.object.IsShown() != isSeen) air.object.Show(isSeen);
}

bool IsBadAir() { return Haze() >= AppConst::DangerousHealthHaze; }

// At night a little of the cloud may come through even then.
const char* UnderFullFlame() { return IsBadAir() ? "soot_cloud.seeps_in" : "soot_cloud.held"; }

template<class Panel>
void LeadToLampwagon(Button& button)
{
	button.onPress = [] {
		UIMgr::HideUI<Panel>();
		GlobeFunction::ClickBuild(Lampwagon);
	};
}

}

void UIPoisonCloud::OnInit()
{
	// Both veils start clear and hidden, which is the state that Drift would leave behind at alpha
	// 0.
	for(Group* const air : {cloudTrans.Get(), soot.Get()})
	{
		air->alpha = 0;
		air->object.Hide();
	}
}

// It lasts, or comes for some seconds in each period when there is one.
void UIPoisonCloud::Frame(float dt)
{
	const auto [shown, period] = AppConst::RampantHazeTime;
	const bool isBad = IsBadAir();
	// Good air sets the clock back, so the next bad spell begins with the cloud showing.
	time = isBad ? time + dt : 0;
	// A period of 0 means that the cloud stays; it is tested first because fmod by 0 gives no
	// number. With 5 seconds shown in a period of 20, time 23 leaves 3 and the cloud thickens,
	// time 27 leaves 7 and it thins out.
	const bool isNow = period == 0 || std::fmod(time, float(period)) < float(shown);
	Drift(*cloudTrans, isBad && isNow, dt);
	Drift(*soot, PlayerDataManager::GetCurChapter().poisonCloud, dt);
}

// --- Haze ---------------------------------------------------------------------------

void PoisonHighPanel::OnInit() { LeadToLampwagon<PoisonHighPanel>(*gotoBtn); }

void PoisonHighPanel::Frame(float)
{
	const bool isBad = IsBadAir();
	titleTxt->Set(isBad ? Words("haze.thick") : Words("wellbeing.good_air"));
	nowNum->colour = StyleColour(isBad ? "no" : "gain").value_or(nowNum->colour);
	saveNum->Set(std::to_string(AppConst::DangerousHealthHaze));
	nowNum->Set(GlobeFunction::NumberExtension(Haze(), 1));
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	if(chapter.radIsOpenMax && (chapter.poisonCloud || !isBad)) // nobody can turn it up any further
		adviceTxt->Set(Words(chapter.poisonCloud ? UnderFullFlame() : "people.air_is_harmless"));
	else
		adviceTxt->Set(Words("haze.feed_the_lampwagon"));
}

// --- The great cloud ----------------------------------------------------------------

void PoisonCloudPanel::OnInit() { LeadToLampwagon<PoisonCloudPanel>(*gotoBtn); }

void PoisonCloudPanel::Frame(float)
{
	const int next = BuildRules::GetBuildLvByID(Lampwagon) + 1;
	radLvTxt->Set(Words("soot_cloud.lampwagon_to_level", next));
	// The whole row goes, not just its text, when there is no next level: with a maximum of 8,
	// level 8 gives 9 and hides it.
	radLvTxt->object.Parent()->Show(next <= BuildChapter_Manage::GetDataByID(Lampwagon)->BuildMaxLv);
	const ChapterBase& chapter = PlayerDataManager::GetCurChapter();
	// A countdown that has run out counts as the cloud being here even while the flag is still
	// unset, so the clock can't show a negative time.
	const bool isHere = chapter.poisonCloud || chapter.poisonOpenTime <= 0;
	timeTxt->Set(isHere ? "00:00" : TimeHelp::CoverNumberToTimerColon(float(chapter.poisonOpenTime)));
	const auto say = [&](const char* advice, const char* talk) {
		desTxt->Set(Words(advice));
		talkTxt->Set(Words(talk));
	};
	if(!isHere)
		say("soot_cloud.before", "soot_cloud.coming");
	else if(chapter.radIsOpenMax)
		say(UnderFullFlame(), IsBadAir() ? "soot_cloud.does_its_best" : "soot_cloud.phew");
	else
		say("soot_cloud.here", "soot_cloud.cough");
	timeObj->Show(!isHere);
	bg1->Show(!isHere);
	bg2->Show(isHere);
}

void PoisonCloudTipsPanel::OnShow(UIDataBase*)
{
	constexpr float fade = .8f;
	Object& alarm = showTrans->object;
	showTrans->alpha = 0;
	// One flash takes 1.6 seconds, up and down, so three take 4.8 before the panel hides itself.
	Sequence(*this)
	    .Then(To(alarm, property::Alpha, 1, fade).Eased(Ease::Linear))
	    .Then(To(alarm, property::Alpha, 0, fade).Eased(Ease::Linear))
	    .Repeat(3)
	    .Done([] { UIMgr::HideUI<PoisonCloudTipsPanel>(); });
}

}
