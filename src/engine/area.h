#pragma once
#include "engine/saves/records.h"
#include "engine/world/tag_manager.h"

namespace TessaryEngine {

// What the frame of the game must know of one of its areas. Each area's folder has a file area.cpp that announces it;
// nobody keeps a list of areas. What an area does not fill in, it has no part in.
struct GameArea
{
	vector<SavedRecord> records; // of the player's state

	Action tablesLoaded; // at start-up, and whenever the player goes to another chapter
	Action gameStarts; // records, tables and panels are there; once a run
	function<void(const string& scene)> sceneBegins; // "Capter_3", "GodGuns": all of its objects are there
	Action sceneEnds; // the player leaves it; its objects are still there
	function<void(const string& scene)> sceneIsGone;
	function<void(const string& scene)> beforeSave; // all records go to disk, with the time until which one has played
	Action everyFrame; // of a chapter's scene

	struct Touch
	{
		TagType tag;
		function<void(Object& thing)> act;
	};
	vector<Touch> presses, taps; // what a finger on things with this tag does, at once or when it is lifted

	// A button of the home page that leads into this area. It stands in HomePagePanel.xml.
	struct HomeEntry
	{
		string_view button;
		function<bool()> shows;
		Action press;
		function<string()> tells; // below it, in a text of that name: the time that is left, for instance
		function<bool()> locked; // shows the button's part "lock": it only tells what is missing still
	};
	vector<HomeEntry> home;
	struct RedDot // shows the button's part "red"
	{
		string_view entry; // of the home page, by the name of its button
		function<bool()> waits;
	};
	vector<RedDot> redDots;

	// Controls that the tutorial points at. Those with a name of their own need not be listed: its steps name them by
	// panel and control.
	struct FingerTarget
	{
		int step;
		function<Object*()> control; // none while it does not show
	};
	vector<FingerTarget> fingers;

	struct Command // for authors, on the developer panel
	{
		string_view name;
		Action run;
	};
	vector<Command> commands;
};

// The two numbers beside the commands; none where nothing, or no number, is typed.
struct TypedNumbers
{
	optional<double> id, amount;
};
TypedNumbers& Typed();

// const Announced wasteland{{.records = {Record<...>()}, .taps = {...}}};
struct Announced
{
	explicit Announced(GameArea area);
};
const vector<GameArea>& Areas();

}
