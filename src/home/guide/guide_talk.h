#pragma once
#include "host/ui/ui.h"

namespace TessaryGame {

using namespace host;

struct Plot_Data;

// Somebody who speaks: his face, his name, and his words as they come. The first tap shows all of them, the next one
// asks to go on.
class GuideTalk : public Component
{
public:
	Action onNext;

	void Say(const Plot_Data& line, bool isFirst = true);
	void Hide() { object.Hide(); }
	void StopPrintText(); // all words are there

	void Created() override;
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowSpeaker(const Plot_Data& line);

	Ref<Button> talkBgButton;
	Ref<Object> nameBg_l, nameBg_r;
	Ref<Text> nameTxt_l, nameTxt_r, talkTxt;
	Ref<Image> heroHead_l, heroHead_r;
	string descText; // the whole line
	int talkIndex = 0; // characters that have come
	bool printText = false;
};

}
