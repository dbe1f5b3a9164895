/*
 * Draws the game clock as a dial. OnShow fills one TimeLoad for each period of the table, and
 * UpdateTime then turns the pointer and lets the current period stand out, once at the opening and
 * again each frame. SetLoad has to come before ShowTime, which compares the hour with the times
 * stored there.
 */
#include "camp/people/time_panel.h"
#include "config/map_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/ui/styles.h"
#include "rules/time_data.h"
#include "rules/time_manager.h"

namespace TessaryGame {

HOST_COMPONENT(TimeLoad, loadImg, icon, line)
HOST_COMPONENT_OF(TimePanel, UIBase, fanLeaf, pointer, sun, moon, timeText, workText)

namespace {

constexpr const char* colours[]{"rare", "main", "yes"}; // of sleep, work and meals

// Positive angles turn to the left, a clock to the right, hence the minus: 6 o'clock is -90
// degrees.
vec3 AngleAt(float hour) { return {0, 0, -hour * 360 / 24}; }

}

// --- Periods ----------------------------------------------------------------------

void TimeLoad::SetLoad(const Time_Data& row)
{
	constexpr float radiusN = 272;
	startTime = HoursOfDay(row.StartTime);
	endTime = HoursOfDay(row.EndTime);
	icon->picture = PeriodIcon(row.BehaviorType);
	// Kinds outside 1 to 3 take the nearest colour, so a 5 is drawn like a 3.
	loadImg->colour = StyleColour(colours[std::clamp(row.BehaviorType, 1, 3) - 1]).value_or(vec4(1));
	// The share of the day, beginning at the start angle: 8 to 18 o'clock fills 10 / 24 of the
	// ring from -120 degrees. The start must come before the end within one day.
	loadImg->fill = (endTime - startTime) / 24;
	loadImg->object.SetAngles(AngleAt(startTime));
	line->SetAngles(AngleAt(endTime));
	// The minus of AngleAt is taken back, since sine and cosine are swapped here to run clockwise
	// from the top. For a middle at 13 o'clock, 195 degrees, the sign stands at about (-70, -263).
	const float middle = glm::radians(-AngleAt((startTime + endTime) / 2).z);
	icon->object.SetPosition(radiusN * vec3(std::sin(middle), std::cos(middle), 0));
}

void TimeLoad::ShowTime(float hour)
{
	// The end belongs to the next period, so two that meet at 18 o'clock aren't both current.
	const bool isNow = startTime <= hour && hour < endTime;
	loadImg->colour.a = isNow ? 1 : .3f;
	icon->colour.a = isNow ? 1 : .6f;
	icon->object.SetScale(vec3(isNow ? 1.25f : 1));
}

// --- Panel ------------------------------------------------------------------------

void TimePanel::OnShow(UIDataBase*)
{
	const auto& periods = Time_Manage::DataArray();
	FillRows(*fanLeaf, int(periods.size()),
	    [&](Object& period, int index) { period.Get<TimeLoad>()->SetLoad(periods[size_t(index)]); });
	UpdateTime();
}

void TimePanel::UpdateTime()
{
	const TimeManager* const time = TimeManager::Instance();
	if(!time) return;
	const float hour = HoursOfDay(time->timeStr);
	timeText->Set(time->timeStr);
	workText->Set(LanguageManager::GetTranstion(84, time->behaviorType));
	sun->Show(time->sumOrMoon == 0);
	moon->Show(time->sumOrMoon == 1);
	pointer->SetAngles(AngleAt(time->GetSystemTimeTotalMinutes() / 60));
	for(TimeLoad* const period : fanLeaf->FindAll<TimeLoad>(true)) period->ShowTime(hour);
}

}
