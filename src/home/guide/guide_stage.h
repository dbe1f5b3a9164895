#pragma once
#include "engine/base.h"
#include "host/objects/routine.h"

namespace TessaryGame {

class BuildAnim;
class GuidePanel;
class HeroWalk;
class Worker;

// What the scenes of the tutorial are written with. A scene is a routine that the panel plays when its step begins; the
// step ends with it, unless somebody has gone on before.
using Scene = Routine (*)(GuidePanel&);

namespace Stage {

// Camera marks of a guide, from 0. The first returns when the camera is there.
Routine FlyTo(int guide, int mark, float seconds);
void LookAt(int guide, int mark); // at once

const Object* Place(int index); // guide work points
const Object* Anchor(string_view name); // among the marked places of the map
vec3 HeroPlace(int index); // beside the Lampwagon
void Drive(int clip); // the Lampwagon
HeroWalk* Driver(); // Odo
HeroWalk* HeroOf(int buildType);

// The camera moves over as far as it must for a point of the map to be seen well. `low`: the part of the screen that
// something covers from below.
void BringIntoView(vec3 point, float low = .22f);

void Stand(Worker& worker, int place); // on that guide work point, and does nothing
// Somebody stops whatever he does and runs there, then stands.
void SendTo(Worker& worker, vec3 place, Action arrived = {});

// An action that a routine waits for. Give `Done()` to whoever calls back, then wait: co_await signal.Wait(5).
class Signal
{
public:
	Action Done() const
	{
		return [given = given] { *given = true; };
	}
	Routine Wait(float atMost) const; // seconds; a call that never comes holds nobody up

private:
	std::shared_ptr<bool> given = std::make_shared<bool>(false);
};

}

}
