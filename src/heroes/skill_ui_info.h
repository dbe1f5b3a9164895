#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// A hero's great skill: what it does now, and what its next level will do.
class SkillUIInfo : public Component
{
public:
	void Show(int skillID, int level, bool isMax);

	void Fields(FieldList&) override;

private:
	Ref<Text> skillNameTxt, skillLvTxt, skillDesTxt, nowSkillValueTxt, nextSkillValueTxt, needheroleveltxt;
	Ref<Object> jtobj, nextleveltxtobj; // shown while there is a next level
};

}
