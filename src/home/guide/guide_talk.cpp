/*
 * Shows one line of a talk: the speaker's face and name on his side, and his words character by
 * character. Say lays out the whole text once to learn where its lines end, then leaves it to
 * Frame to reveal it. `printText` tells a tap what to do: finish the words while it is set, call
 * onNext after that.
 */
#include "home/guide/guide_talk.h"
#include "config/building_tables.h"
#include "config/tutorial_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/hero_icons.h"
#include "host/basics/random.h"
#include "host/files/fields.h"
#include "host/ui/text_shape.h"
#include "rules/camp/build_type.h"
#include "rules/heroes/hero_lookup.h"

namespace TessaryGame {

HOST_COMPONENT(GuideTalk, talkBgButton, nameBg_l, nameBg_r, nameTxt_l, nameTxt_r, talkTxt, heroHead_l, heroHead_r)

namespace {

constexpr int Strike = 1001; // its stories have this type

// In talks about a strike the keeper of the tower speaks for all heroes.
int KeeperOfTower()
{
	// The hero of the first such row; 0 if there is none, and FaceOf then takes the line's own
	// hero.
	for(const BuildChapter_Data& row : BuildChapter_Manage::DataArray())
		if(row.BuildType == B_guardtower) return row.HeroId;
	return 0;
}

Picture FaceOf(const Plot_Data& line)
{
	// For HeroId 7 this loads "workerhead_7", or "workerhead_7_1" in a strike.
	if(line.IsWork == 1)
		return AssetManager::Instance().LoadTexture(
		    "workerhead", "workerhead_" + std::to_string(line.HeroId) + (line.Type == Strike ? "_1" : ""));
	const int keeper = line.Type == Strike && line.Avatar == 1 ? KeeperOfTower() : 0;
	return GlobeFunction::GetActiveAndMainHeroIcon("type03heroicon", keeper ? keeper : line.HeroId);
}

string WordsOf(const Plot_Data& line, bool isFirst)
{
	if(line.ConsumeId.size() < 2) return {};
	// The opening line of a strike draws its text entry from `Object`; other lines, and strikes
	// without such a list, use the second number of `ConsumeId`.
	const bool isDrawn = line.Type == Strike && isFirst && !line.Object.empty();
	const int entry = isDrawn ? line.Object[size_t(Random::Int(0, int(line.Object.size())))] : line.ConsumeId[1];
	return LanguageManager::GetTranstion(line.ConsumeId[0], entry);
}

// Its words with the ends of its lines, so that they stay where they are while the words come one by one.
string InLines(const TextShape& shape)
{
	string text;
	for(const TextShape::Line& line : shape.lines)
	{
		if(!text.empty()) text += '\n';
		for(size_t i = line.begin; i < line.end; ++i) text += shape.runs[i].word->text;
	}
	return text;
}

}

void GuideTalk::Created()
{
	talkBgButton->onPress = [this] {
		if(printText)
			StopPrintText();
		else if(onNext)
			onNext();
	};
}

void GuideTalk::ShowSpeaker(const Plot_Data& line)
{
	const bool isLeft = line.Avatar == 1;
	// Both sides are set each time, so that the one who spoke before on the other side disappears.
	for(const auto& [plate, face, side] : {std::tuple(nameBg_l, heroHead_l, true), {nameBg_r, heroHead_r, false}})
	{
		plate->Show(side == isLeft);
		face->object.Show(side == isLeft);
	}
	Image& face = isLeft ? *heroHead_l : *heroHead_r;
	face.picture = FaceOf(line);
	face.NativeSize();
	const string name = line.IsWork == 1 ? Words("building.neighbour") : GlobeFunction::GetHeroName(line.HeroId);
	(isLeft ? nameTxt_l : nameTxt_r)->Set(name);
}

void GuideTalk::Say(const Plot_Data& line, bool isFirst)
{
	object.Show();
	ShowSpeaker(line);
	talkTxt->Set(WordsOf(line, isFirst));
	// The shape can only be read while the full text is set, so the text is emptied after this and
	// not before.
	descText = InLines(talkTxt->Shape());
	talkIndex = 0;
	printText = true;
	talkTxt->Set("");
}

void GuideTalk::Frame(float)
{
	if(!printText) return;
	const string now = FirstCharacters(descText, ++talkIndex);
	talkTxt->Set(now);
	// Sizes are compared because `talkIndex` counts characters and not the length of the string.
	// An empty line is through after one frame.
	printText = now.size() < descText.size();
}

void GuideTalk::StopPrintText()
{
	printText = false;
	talkTxt->Set(descText);
}

}
