/*
 * Keeps the tutorial's shared state in one host module and hands out references, through which
 * callers read and write it.
 */
#include "rules/tutorial.h"
#include "host/host.h"

namespace TessaryGame {

namespace {

struct State
{
	int guide = 0;
	bool stopped = false;
	bool hasGuides = true;
};

}

int& ShownGuide() { return host::Module<State>().guide; }

bool& HasGuides() { return host::Module<State>().hasGuides; }

bool& GlobeFunction::isStopChapter() { return host::Module<State>().stopped; }

}
