// The way of points of the Night Range: its bar on the screen, and the list of all steps.
#include "engine/panels/ui_mgr.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "modes/godguns/panels.h"
#include "modes/shared/points_views.h"
#include "rules/events/activity_rotation.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// Supplies PointsBar with the track to draw and the panel to open. The list below builds on the
// same RangePoints(), so bar and list tell of the same points.
class IntegralProgress : public PointsBar
{
public:
	void Fields(FieldList&) override;

private:
	PointsTrack Track() const override { return RangePoints(); }
	void Open() override { UIMgr::ShowPanel<IntegralRewardIPanel>(); }
};

class IntegralRewardIPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void Claim(int number);
	Ref<Button> tipbtn;
	Ref<Object> IntegralRewardItemlist, IntegralRewardBglist;
	Ref<Countdown> timeTxt;
};

class GodGunIntegralRewardTipPanel : public UIBase
{
public:
	void Fields(FieldList&) override;
};

HOST_COMPONENT_OF(IntegralProgress, PointsBar)
HOST_COMPONENT_OF(IntegralRewardIPanel, UIBase, tipbtn, IntegralRewardItemlist, IntegralRewardBglist, timeTxt)
HOST_COMPONENT_OF(GodGunIntegralRewardTipPanel, UIBase)

void IntegralRewardIPanel::OnInit()
{
	tipbtn->onPress = [] { UIMgr::ShowPanel<GodGunIntegralRewardTipPanel>(); };
}

// Whoever is still there at the end may stay.
void IntegralRewardIPanel::OnShow(UIDataBase*)
{
	// The text sits inside the clock object, and the whole clock is hidden at the end. It has to
	// be shown again here, because an earlier countdown may have hidden it.
	Object& clock = *timeTxt->object.Parent();
	clock.Show();
	// Set before Until starts the countdown, so the handler is in place whenever the end comes.
	timeTxt->onEnd = [&clock] { clock.Hide(); };
	timeTxt->Until(PlayerDataManager::activeGameManageData().EndOf(GodGunsEm));
	Refresh();
}

void IntegralRewardIPanel::Refresh()
{
	PointsTrack track = RangePoints();
	// Reached steps are opened before the rows are drawn, so ShowSteps works from the track as it
	// stands afterwards.
	track.OpenReached();
	ShowSteps(*IntegralRewardItemlist, *IntegralRewardBglist, track, [this](int number) { Claim(number); });
}

void IntegralRewardIPanel::Claim(int number)
{
	// A refused claim leaves the rows as they are; a successful one draws them again from a fresh
	// track.
	if(ClaimStep(RangePoints(), number)) Refresh();
}

}
