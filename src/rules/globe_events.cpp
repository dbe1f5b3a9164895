/*
 * Gives access to the events module and clears listeners in bulk at quitting.
 */
#include "rules/globe_events.h"
#include "host/host.h"

namespace TessaryGame {

GlobeEvents& GlobeFunction::Events() { return Module<GlobeEvents>(); }

void GlobeEvents::EndAtQuit()
{
	// Calls Clear on each argument in turn. Only events named in the list below lose their
	// listeners, so a new one stays untouched until it is added there.
	const auto end = [](auto&... events) { (events.Clear(), ...); };
	end(AddItemNumEvent, ConsumeDiamondEvent, AddDiamondEvent, ChangeDayNight, ChangeTimeType, RadChangeMin,
	    RemoveTaskItem, BuildAddWorker, BuildSubWorker, BuildUpEvent, BuildStaffUpdateEvent, BuildCreateEnd,
	    BonfireOpen, OpenEmergency, GameTopPlane, HideFightUIEffectEvent, VidudodIdadeUIEffectEvent, LimitedTaskEvent,
	    HazeChangeEvent, AddHeroEvent, ClickWasteEvent, ShopBuyMedelEvent, ChapterMapEvent, BeamCameraEvent,
	    GodGunsEvent, CheckChapterGiftPackEvent, PlayGiftPackCloseEffect, AddScienceEvent, OpenShopBoxEvent,
	    PoisonCloudEvent, sevenDayRefreshDay);
}

}
