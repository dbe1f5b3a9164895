#pragma once
// The page in which a browser runs the game. Elsewhere there is none, and what it does has been done already.

#include "host/base.h"

namespace host {

#ifdef __EMSCRIPTEN__
void RunInPage(function<int()> turn); // until that is below 0; never returns
void KeepFile(const string& path); // files are in memory: the page stores this one, or forgets it when it is gone
bool KeepsFiles(); // not when the browser refuses and the player plays on without saving
void WhenThere(function<bool()> isThere, Action action); // sounds and some fonts come after the start
void LeaveWithNextBack(); // the page, as nothing is open that the back key could close
float LoadedShare(); // of the bar that shows how far the start has come: the page has filled it so far
float Notch(); // how much of the upper edge it covers as the phone is held now, in canvas units
#else
inline void KeepFile(const string&) {}
inline bool KeepsFiles() { return true; }
inline void WhenThere(const function<bool()>&, const Action& action) { action(); }
inline void LeaveWithNextBack() {}
inline float LoadedShare() { return 0; }
inline float Notch() { return 0; }
#endif

}
