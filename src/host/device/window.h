#pragma once
// The window of a host and its drawing context.

#include "host/drawing/gl.h"

struct SDL_Window;

namespace host {

struct Window
{
	SDL_Window* window = nullptr;
	void* context = nullptr;
	bool visible = false; // the picture goes to the window, else into `picture`
	Target picture;
	Target screen; // where this frame's picture goes
	int worldCalls = 0; // of the last picture that showed it
	std::shared_ptr<vector<GLuint>> garbage = std::make_shared<vector<GLuint>>();
	vector<int64_t> fingers; // the system's numbers of the fingers that are down

	~Window();
	void Close();
};

}
