/*
 * Times the refilling of a scrolling list whose rows live on between passes. The panel is read
 * from text, copied onto a canvas and its one row copied until there are enough; the measured loop
 * then goes through pointers gathered beforehand, so neither building nor searching counts.
 */
#include "host/host.h"
#include "host/objects/tree_file.h"
#include "host/ui/ui.h"
#include <benchmark/benchmark.h>

using namespace host;

// A list of 100 rows with icon, text and button, filled again and measured: at most 0.8 ms, a twentieth of a frame.
static void RefillList(benchmark::State& state)
{
	Host host;
	Object& canvas = New("canvas");
	canvas.Add<Canvas>();
	const auto panel = TreeReader::Read("panels/bench.xml", R"(<group><scroll name="list" stretch="0" spacing="0 10">
		<box name="row" style="inset" wide="0" size="0 150">
			<image name="icon" style="slot" anchor="left"/>
			<text name="title" style="heading" anchor="left" at="150 0"/>
			<button name="buy" style="rowMain" text="0" anchor="right"/>
		</box></scroll></group>)");
	Object& content = *Copy(*panel, &canvas).Find<Scroll>()->content;
	Object& row = *content.Child(0);
	while(content.ChildCount() < 100) Copy(row, &content);
	struct Parts
	{
		Image* icon;
		Text *title, *price;
		Button* buy;
	};
	vector<Parts> rows;
	for(Object* one : content.Children())
		rows.push_back({one->Child("icon")->Get<Image>(), one->Child("title")->Get<Text>(),
		    one->Child("buy/label")->Get<Text>(), one->Child("buy")->Get<Button>()});
	const Picture looks[] = {StylePicture("slot"), StylePicture("slotAdd")};
	int pass = 0;
	for(auto _ : state)
	{
		++pass;
		for(size_t i = 0; i < rows.size(); ++i)
		{
			// Moving on by 31 changes what each row shows in every pass: row 0 gets 31 and
			// "slotAdd", then 62 and "slot". Ten rows are hidden at a time, in pass 1 rows 9, 19
			// and so on, in pass 2 rows 8, 18.
			const int number = pass * 31 + int(i);
			rows[i].icon->picture = looks[number % 2];
			rows[i].title->Set("Stoves Lv. " + std::to_string(number));
			rows[i].price->Set(std::to_string(number * 10));
			rows[i].buy->usable = number % 3;
			content.Child(int(i))->Show(number % 10 > 0);
		}
		benchmark::DoNotOptimize(content.GetRect()->Size());
	}
}
BENCHMARK(RefillList)->Unit(benchmark::kMillisecond);
