#include "host/files/folder_lock.h"
#include <cerrno>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <unistd.h>

namespace host {

// The system frees the lock however a run ends. Where no file can be made, nothing can be torn either.
FolderLock::FolderLock(const string& folder)
{
	std::error_code ignored;
	std::filesystem::create_directories(folder, ignored);
	file = open((folder + "running").c_str(), O_RDWR | O_CREAT | O_CLOEXEC | O_NOFOLLOW, 0644);
	taken = file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock()
{
	if(file >= 0) close(file);
}

}
