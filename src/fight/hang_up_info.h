#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The idle income in full: how much has piled up, how fast it grows, and the buttons that pay it out.
class HangUPInfo : public Component
{
public:
	Action onClose;

	void Created() override;
	void Shown() override;
	void Fields(FieldList&) override;

private:
	void Refresh();
	void ShowTime(int seconds, int cap);
	Ref<Button> closeBtn, getHangUPExp, adGetHangUPExp, adDoubleGetHangUPExp;
	Ref<Text> hangUPTimeExpText, hangUPTimeText, hangUPMaxTimeText, productionSpeedText, nextlevelproductionSpeedText;
	Ref<Image> hangUPTimeIamge;
	Ref<Object> timetip, nextlevel, AD, NoAD, ADbtnObj, noADbtnObj;
};

}
