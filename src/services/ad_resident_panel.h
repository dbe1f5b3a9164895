#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/services.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The standing boost of all production: each film climbs one of six steps and adds time.
class AdResidentPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Frame(float) override { Refresh(); }
	void Fields(FieldList&) override;

private:
	void Refresh() override;
	void Watch();

	Ref<Button> privilegeBtn, openAdbtn;
	Ref<Text> privilegeBtnTxt, adResidentTimeTxt, adResidentShowEffTxt, playADTimeCDtxt;
	Ref<Image> adResidentProgress;
	Ref<Object> openAdobj, AdCDbtn; // to watch now, and the wait for the next film
	Ref<Object> openADbtnObj, openNoADbtnObj, ADbtnObj, noADbtnObj; // looks without and with the card against films
	vector<Ref<Object>> showEffImg; // by step
	vector<Ref<Text>> showEfftxt;
	DateTime playADTimeCD;
	Handle leaving;
};

}
