/*
 * Reads, maps, replaces and sets aside files through the system's own calls, and finds the folders
 * for data and assets. Writing goes to a temporary file beside the target, which takes its place
 * by a rename once the contents are flushed, so a run that breaks off leaves either the old text
 * or the new one. Descriptors are held by File, which closes them on each way out.
 */
#include "host/basics/log.h"
#include "host/device/page.h"
#include "host/host.h"
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace host {

namespace {

struct File
{
	int number;
	explicit File(int number) : number(number) {}
	~File() { Close(); }
	File(const File&) = delete;
	File& operator=(const File&) = delete;
	explicit operator bool() const { return number >= 0; }
	// The number is given up before closing, so the destructor does not close it a second time. A
	// file that was never opened counts as closed.
	bool Close() { return number < 0 || close(std::exchange(number, -1)) == 0; }
};

bool WriteAll(int file, string_view text)
{
	while(!text.empty())
	{
		const ssize_t written = write(file, text.data(), text.size());
		if(written < 0 && errno == EINTR) continue;
		if(written <= 0) return false;
		// One call may take less than it was given; the loop goes on with the rest.
		text.remove_prefix(size_t(written));
	}
	return true;
}

// The new name in the folder survives a power cut only when the folder is flushed as well.
bool Replace(const string& temporary, const string& path)
{
	if(rename(temporary.c_str(), path.c_str()) != 0) return false;
	const File folder(open(std::filesystem::path(path).parent_path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
	// The rename has already taken place here, so a folder that cannot be opened or flushed does
	// not turn the result into a failure.
	if(folder) fsync(folder.number);
	return true;
}

string WithSlash(string folder)
{
	if(!folder.empty() && folder.back() != '/') folder += '/';
	return folder;
}

string TakeText(char* text)
{
	const string taken = text ? text : "";
	SDL_free(text);
	return taken;
}

}

optional<string> Files::Read(const string& path)
{
	constexpr off_t most = 200 << 20; // nothing that the game reads is larger
	const File file(open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK)); // a pipe would never open
	struct stat about;
	// Folders and devices are refused as well: their size would say nothing about what can be
	// read.
	if(!file || fstat(file.number, &about) != 0 || !S_ISREG(about.st_mode) || about.st_size > most) return {};
	string text(size_t(about.st_size), '\0');
	size_t done = 0;
	while(done < text.size())
	{
		const ssize_t count = read(file.number, text.data() + done, text.size() - done);
		if(count < 0 && errno == EINTR) continue;
		if(count < 0) return {};
		// The file became shorter since its size was asked; the text is then cut to what was read.
		if(count == 0) break;
		done += size_t(count);
	}
	text.resize(done);
	return text;
}

std::shared_ptr<const string_view> Files::Map(const string& path)
{
	// A file that cannot be opened has no size and cannot be mapped, and an empty one cannot be
	// mapped either: both end as an empty view, never as a null pointer. The mapping outlives the
	// descriptor, which closes on return, and goes with the last shared pointer.
	const File file(open(path.c_str(), O_RDONLY | O_CLOEXEC));
	const auto size = size_t(lseek(file.number, 0, SEEK_END));
	void* const start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file.number, 0);
	if(start == MAP_FAILED) return std::make_shared<string_view>();
	const auto unmap = [start, size](const string_view* all) {
		delete all;
		munmap(start, size);
	};
	return {new string_view(static_cast<const char*>(start), size), unmap};
}

bool Files::Write(const string& path, string_view text)
{
	std::error_code ignored;
	std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
	const string temporary = path + ".new";
	unlink(temporary.c_str()); // what somebody has put there may lead to any other file
	File file(open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0644));
	// The order matters: the contents must be flushed and closed without an error before the
	// rename makes them the file at this path.
	if(file && WriteAll(file.number, text) && fsync(file.number) == 0 && file.Close() && Replace(temporary, path))
	{
		KeepFile(path);
		return true;
	}
	Log(Level::Error, path + ": cannot write, " + std::strerror(errno));
	unlink(temporary.c_str());
	return false;
}

bool Files::Exists(const string& path) { return access(path.c_str(), F_OK) == 0; }

bool Files::Remove(const string& path)
{
	const bool removed = unlink(path.c_str()) == 0;
	KeepFile(path);
	return removed;
}

void Files::KeepUnreadable(const string& path)
{
	if(!Exists(path)) return;
	int number = 1;
	// The lambda reads the number anew at each call: if save.json.unreadable1 exists, the next try
	// is save.json.unreadable2, so earlier ones are kept.
	const auto name = [&] { return path + ".unreadable" + std::to_string(number); };
	while(Exists(name())) ++number;
	const string to = name();
	rename(path.c_str(), to.c_str());
	KeepFile(path);
	KeepFile(to);
}

string Files::DataFolder()
{
	const Options& options = Host::Current().GetOptions();
	if(!options.dataFolder.empty()) return WithSlash(options.dataFolder);
	return WithSlash(TakeText(SDL_GetPrefPath("", options.title.c_str())));
}

string Files::AssetFolder()
{
	const Options& options = Host::Current().GetOptions();
	if(!options.assetFolder.empty()) return WithSlash(options.assetFolder);
	return TakeText(SDL_GetBasePath()) + "assets/";
}

}
