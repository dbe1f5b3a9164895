#pragma once
#include "map/movers/simple_navigate.h"

namespace TessaryGame {

// Goes along points in the space of its parent. By time it carries a picture: that turns its upper side to where it
// goes and faces the way it drives.
class LocalNavigate : public SimpleNavigate
{
public:
	void Fields(FieldList&) override;

protected:
	vec3 Place() const override { return object.Position(); }
	void SetPlace(vec3 place) override { object.SetPosition(place); }
	void Turn(vec3 way, float share) override;
};

}
