#pragma once
#include "engine/singleton.h"
#include "host/drawing/drawing.h"

namespace TessaryGame {

// Stands beside the sun of the last city, which is dim at every hour until the end of the story: then it shines as this
// says, and air, land and roofs take on the colours of a morning.
class Sunrise : public Singleton<Sunrise>
{
public:
	vec4 colour{1};
	float strength = 1, sky = 1; // the second: how much more light it gives
	vec3 hazeTint{1};
	vec4 land{0}, roofs{0}; // colours that they take on; alpha: how much

	void Rise(float seconds); // out of any night and cloud

	void Created() override;
	void Fields(FieldList&) override;

private:
	void SetRisen(float part, float night);

	struct Look
	{
		vec4 colour;
		float strength;
		vec3 hazeTint;
		float lamps; // by day
	};
	Look before;
	float risen = 0; // up to 1
};

}
