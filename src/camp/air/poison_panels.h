#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Thick air at the edges of the screen, as long as it makes people ill.
class UIPoisonCloud : public UIBase
{
public:
	void OnInit() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<Group> cloudTrans, soot; // of the haze, and of the great cloud
	float time = 0; // since the air is so bad
};

// How thick the haze is, and from when on it makes people ill.
class PoisonHighPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Frame(0); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<Text> titleTxt, saveNum, nowNum, adviceTxt;
	Ref<Image> iconImg;
	Ref<Button> gotoBtn;
};

// When the great cloud comes, or that it is here, and what helps against it.
class PoisonCloudPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override { Frame(0); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> gotoBtn;
	Ref<Text> desTxt, timeTxt, radLvTxt, talkTxt;
	Ref<Object> timeObj, bg1, bg2; // the cloud on its way, and over the camp
};

// An alarm that flashes three times in the tutorial, which then goes on.
class PoisonCloudTipsPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Fields(FieldList&) override;

private:
	Ref<Group> showTrans;
};

}
