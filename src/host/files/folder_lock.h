#pragma once
#include "host/base.h"

namespace host {

// Keeps other runs of the game away from a folder while it lives: two of them would tear each other's saves.
class FolderLock
{
public:
	explicit FolderLock(const string& folder); // with a slash at its end
	~FolderLock();
	FolderLock(const FolderLock&) = delete;

	bool IsTaken() const { return taken; } // by another run

private:
	int file;
	bool taken;
};

}
