#pragma once
// What a device does to a game, over and over: `./test --siege` does it ten thousand times, all tests together a
// little.
#include "tests/rules/camp.h"
#include <csignal>
#include <random>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>

namespace siege {

inline int Times(int inSuite)
{
	const char* const times = std::getenv("SIEGE");
	return times ? std::atoi(times) : inSuite;
}
inline unsigned Luck()
{
	const char* const luck = std::getenv("SIEGE_LUCK");
	return luck ? unsigned(std::atoi(luck)) : 1;
}

// Memory that a process shares with those that it starts.
template<class T>
T& Shared()
{
	void* const memory = mmap(nullptr, sizeof(T), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
	return *new(memory) T();
}

// No file can become longer than that; what is written beyond fails, as on a full disk.
inline void FillDisk(rlim_t room)
{
	signal(SIGXFSZ, SIG_IGN);
	const rlimit full{room, RLIM_INFINITY};
	setrlimit(RLIMIT_FSIZE, &full);
}

}
