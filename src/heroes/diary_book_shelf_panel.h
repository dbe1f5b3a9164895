#pragma once
#include "engine/panels/ui_base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class Countdown;

// A diary on the shelf. The one that runs now moves, and tells how long it still does.
class DiaryBookItem : public Component
{
public:
	void Init(int diaryid); // none: the place after the last one
	void Refresh();

	void Fields(FieldList&) override;

private:
	static constexpr int none = -1;
	friend class DiaryBookShelfPanel;
	int diaryID = none;
	Ref<Object> lockObj, unlockObj, nowDiary;
	Ref<Image> icon;
	Ref<Text> diaryName, fragmentCount;
	Ref<Countdown> timetxt;
	Ref<Button> openDiaryBtn;
	Ref<Clips> bookAni;
};

// All diaries, two on each board, and one place for what is to come.
class DiaryBookShelfPanel : public UIBase
{
public:
	void OnShow(UIDataBase*) override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	int running = 0; // the diary that does, 0: none
	Ref<Object> bookitemlists;
};

}
