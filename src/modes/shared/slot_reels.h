#pragma once
#include "engine/base.h"
#include "host/objects/clips.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// Three reels that play a result which is known already. Each has eight cells, of which the fourth pays.
class SlotReels : public Component
{
public:
	void Init(vector<int> symbols, function<Picture(int symbol)> picture, int first); // `first` stands on the line
	void Roll(const array<int, 3>& result, Action done);
	void Finish(); // at once
	bool IsRolling() const { return bool(onDone); }

	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	struct Reel
	{
		vector<Ref<Image>> cells; // from below
		int result = 0, passed = 0; // cells that have left at the bottom
		float time = 0, seconds = 0;
	};
	void Place(Reel& reel, float way) const;
	void Stop();
	void Show(Image& cell, int symbol) const;
	int AnySymbol() const;
	vector<int> symbols;
	function<Picture(int)> picture;
	array<Reel, 3> reels;
	Action onDone;
};

Routine Fidget(Clips& pig); // the piggy bank beside a machine cannot keep still

// A line of a machine's help: what the reels show, what that pays, and how often it comes.
void ShowSlotChance(Object& line, string_view sheet, const vector<string>& icons, const string& prize, double percent);

}
