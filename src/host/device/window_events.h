#pragma once
// What the window hears from the player, passed on to the input module. All points are pixels from the lower left
// corner of the window; the mouse's left button is finger 0.

#include "host/device/input.h"

namespace host {

void WindowTouch(int finger, Touch::Phase phase, vec2 pixels);
void WindowKey(Key key, bool down);
void WindowWheel(float steps, vec2 pixels); // above 0: away from the player
void WindowLeft(); // fingers and keys are lifted where nobody sees it
void WindowText(string_view typed); // "\b" takes the last character away, "\n" ends the entry

void AskForText(bool asked); // shows and hides the keyboard of a phone; only while asked for, text is heard

}
