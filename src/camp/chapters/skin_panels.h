#pragma once
#include "engine/panels/ui_base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct GetRaderSkinPanelData : UIDataBase
{
	int curID;

	explicit GetRaderSkinPanelData(int curID) : curID(curID) {}
};

// Presents a new look of the Lampwagon that the player has won.
class GetRaderSkinPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Image> iconImage;
	Ref<Text> nameTxt;
	Ref<Button> putOnBtn;
};

// A look among the others. One that nobody has thought of yet cannot be chosen.
class RaderSelectSkinItem : public Component
{
public:
	Action onChoose;

	void initItem(int id);
	void refreshView(int id) { selectObg->Show(skinID == id); }
	void Created() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> lockObj, selectObg;
	Ref<Text> nameText, locknameText;
	Ref<Image> icon;
	Ref<Button> clickBtn;
	int skinID = 0;
};

// The Lampwagon's wardrobe: every look can be viewed, those that were won can be worn.
class RaderSelectSkinPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void selectSkinFun(int skin);
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	Ref<Image> raderBigIcon;
	Ref<Text> nameText;
	Ref<Button> selectButton;
	Ref<Object> inUseObj, noUseObj;
	vector<Ref<Object>> list;
	int selectSkin = 1;
};

}
