#pragma once
#include "host/basics/datetime.h"
#include "host/ui/ui.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

// Plays a film, then gives what it pays for and reports both. When there is no film a toast says so and nothing is
// given. The card against films spares the player the film.
void OfferAd(AdPlace place, Action grant);
void ReportAdTap(AdPlace place); // the player looks at such an offer
string FilmWords(); // on the button of one: "Watch", with the card "Free"
void ShowFilmSign(const Object& offer); // its part of that name, not with the card

// How something can be had at this moment.
struct Offer
{
	enum State
	{
		Free,
		Film,
		Wait,
		Price
	};
	State state = Free;
	DateTime until; // Wait
	double price = 0; // Price, in glints
};

// A button that says how something can be had. Its faces "free", "film", "wait" and "price" stand in the panel file
// OfferFace; a wait counts down and ends by itself.
class OfferButton : public Component
{
public:
	void Show(function<Offer()> offer); // asked again twice a second
	Offer::State State() const { return state; }
	void Fields(FieldList&) override;

private:
	void Refresh();
	function<Offer()> offer;
	Offer::State state = Offer::Free;
	bool row = false; // the smaller look of rows
	bool asking = false;
};

}
