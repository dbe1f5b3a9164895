#pragma once
// The wasteland: what others need of it until src/survivors has it.
#include "engine/singleton.h"
#include <unordered_map>

namespace TessaryGame {

struct WasteManager : Singleton<WasteManager>
{
	std::unordered_map<int, Ref<Object>> heroList; // by the type of building that the hero manages
	std::unordered_map<int, bool> mistDic; // open areas

	void CheckUnlockMistByBuild(int) {}
	void ChooseWaste(int) {}
	void ClickWaste(int) {}
	int GetCanCleanID(int curWaste) const { return curWaste; }
	bool IsCanClear(int) const { return false; }
	void PlaySurvivor(int) {}
	void UnlockMist(int, bool) {}
	void HideAll() { object.Hide(); }
	void Fields(FieldList&) override;
};

}
