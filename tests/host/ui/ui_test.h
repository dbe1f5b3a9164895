#pragma once
// A host with a canvas that shows panels written in the test.
#include "host/device/device.h"
#include "host/host.h"
#include "host/objects/tree_file.h"
#include "host/ui/rect.h"
#include "host/ui/ui.h"
#include <gtest/gtest.h>

struct UiTest : testing::Test
{
	host::Host host;
	host::Object& canvas = host::New("canvas");

	UiTest() { canvas.Add<host::Canvas>(); }

	host::Object& Open(const std::string& elements)
	{
		const auto panel = host::TreeReader::Read("panels/test.xml", "<group>" + elements + "</group>");
		return host::Copy(*panel, &canvas);
	}
	host::Object& Find(const char* name) { return *canvas.FindBelow(name); }
};

// The lower left corner and the size of an element on the screen.
inline std::array<float, 4> PlaceOf(const host::Object& element)
{
	const glm::vec2 low = element.GetRect()->OnScreen().low, size = element.GetRect()->Size();
	return {std::round(low.x), std::round(low.y), std::round(size.x), std::round(size.y)};
}
