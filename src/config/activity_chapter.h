#pragma once

namespace TessaryGame {

// Chapters above 1000 are the activities' places.
constexpr bool IsActivityChapter(int chapter) { return chapter > 1000; }

}
