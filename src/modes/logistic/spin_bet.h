#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// How much the player bets on a spin, and what it costs him.
class SpinBet : public Component
{
public:
	int Bet() const { return curBet; }
	void ShowCoins(double hidden = 0); // without those that a running spin has won

	void Created() override;
	void Shown() override;
	void Fields(FieldList&) override;

private:
	void Choose(int bet);
	int curBet = 1;
	Ref<Button> bet1Btn, bet3Btn;
	Ref<Object> bet1BtnSelect, bet3BtnSelect;
	Ref<Image> turnIcon;
	Ref<Text> turnCoinTxt;
};

}
