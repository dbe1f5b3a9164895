#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct ActivitySkillinfo_Data;

// A skill: what it does, and what its next level costs.
class LogisticSkillItem : public Component
{
public:
	void Init(const ActivitySkillinfo_Data& row);
	void UpdateUI();

	void Created() override;
	void Shown() override;
	void Fields(FieldList&) override;

private:
	void OnBtnClick();
	int skillID = 0;
	Ref<Image> icon, useItemIcon;
	Ref<Text> nameTxt, levelTxt, desTxt, skillNumTxt, btnTxt;
	Ref<Button> itemBtn;
	Ref<Object> effect;
};

// What the player can learn in this activity.
class LogisticSkillView : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	void ShowSkills();
	void OfferCards() const;
	Ref<Text> skillNumTxt;
	Ref<Object> cards, skills, finger;
};

}
