#pragma once
#include "engine/singleton.h"

namespace TessaryEngine {

// Leads from scene to scene after start-up: it clears the one that is left, shows the bar of "JumpScene", and loads the
// tables again when the target is another chapter or activity.
class GameSceneManager : public Singleton<GameSceneManager>
{
public:
	string targetSceneName; // where "JumpScene" leads
	string lastSceneName; // where the last jump began

	static string GetCurSceneName(); // of the current chapter: "Capter_3"
	bool IsChapter() const; // whether a chapter or activity scene is active
	static bool IsChapter(string_view scene);
	static int ChapterOf(string_view scene); // the 3 of "Capter_3"

	void JumpScene(const string& tName); // "GameFightScene" or "GodGuns"
	void JumpToChapter(int chapterID); // 0: the player's main chapter
	static void GoHome(); // to his main chapter
	void ToTargetScene(); // when the bar is full
	void ChangeSceneClear();
	void ReloadGame(); // everything through "Loading"
	static void StartClock(int chapterID); // of the chapter that comes next

	void Created() override;
	void Fields(FieldList&) override;

private:
	void PrepareChapter(int chapterID);
	void SceneLoaded(const string& scene);
	void SceneUnloaded(const string& scene);
};

}
