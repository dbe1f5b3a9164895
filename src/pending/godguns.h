#pragma once
// The shooter mode: what others need of it until src/modes/godguns is there.
#include "engine/data_base.h"

namespace TessaryGame {

struct GodGunsSaveData : DataBase
{
	int64_t outTime = 0;

	void SaveGodGunTimeOut(); // the offline income counts from now
	void Fields(FieldList&);
};

}
