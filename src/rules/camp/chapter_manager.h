#pragma once
#include "engine/singleton.h"

namespace TessaryGame {

// Counts the time until the poison cloud comes over the camp, or goes.
class ChapterManager : public Singleton<ChapterManager>
{
public:
	void Frame(float dt) override;
	void Fields(FieldList&) override;
};

}
