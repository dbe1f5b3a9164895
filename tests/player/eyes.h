#pragma once
// What somebody sees who holds the phone. Nothing here asks the game: only what shows and can be touched.
#include "host/host.h"
#include "host/objects/object.h"
#include <string>
#include <vector>

namespace player {

// An amount beside its picture, as "12/40": what there is, and what is asked for.
struct Price
{
	std::string item; // its icon
	double have = 0, need = 0;
	bool CanPay() const { return have >= need; }
};

struct Thing
{
	std::string name; // of the element, with its panel: "BuildUpPanel/btnAdd"
	std::string words; // on it
	host::vec2 at{0}; // where a thumb would press
	bool isInviting = false; // in the colours of what leads on
	std::vector<Price> prices; // on it
};

// The panel in front, by its name; empty while none covers the map.
std::string FrontPanel();
bool IsChapterOver(); // its summary waits for an answer
// All that can be read and seen on it, to notice a change.
std::string WhatShows();
// All buttons that a thumb reaches now, those of the front panel only.
std::vector<Thing> Buttons();
std::vector<std::string> Silent(); // grey ones in front that give no answer to a press
// Places of the map that can be touched and lie free on the screen.
std::vector<Thing> Places();

double AmountIn(const std::string& words); // the first number, as in "+1.2K"
std::string WordsOn(const host::Object& element); // all texts that show on it
std::string WordsOf(std::string_view path); // of something that shows, empty when it does not
std::vector<Price> PricesOn(const host::Object& element);
std::vector<Price> PricesOf(std::string_view path);
std::vector<std::string> IconsOf(std::string_view path); // all pictures that show there
std::string IconOf(std::string_view path); // the first one

// Lines of a list, with whatever lies further down.
std::vector<host::Object*> Lines(std::string_view list);
host::vec2 MiddleOf(const host::Object& element); // on the screen
bool IsInReach(const host::Object& element);

}
