/*
 * Shows the relic of one building, sells it, and lets its picture float once it is owned. OnShow
 * writes the texts that stay the same, then Refresh sets what depends on ownership. A purchase
 * runs through Construction and comes back to Refresh, so the saved artifactLv alone decides which
 * side is seen. The building comes from the panel's data at each call and is not kept in a member.
 */
#include "camp/buildings/artifact_panel.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/numerals.h"
#include "engine/texts/span_text.h"
#include "game/gift_moments.h"
#include "game/ui/common_popups.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/camp/build_save_base.h"
#include "rules/camp/build_status.h"
#include "rules/camp/construction.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(ArtifactPanel, UIBase, lockBtn, lockedNode, lineObj, content2Obj, unlockAni, priceTxt, titleTxt,
    desTxt, content1, numTxt1, content2, numTxt2, artifactImg)

void ArtifactPanel::OnInit()
{
	lockBtn->onPress = [this] { onLockCallback(); };
}

const BuildChapter_Data& ArtifactPanel::Building() const
{
	// Needs the panel's data and a table row for its building, for neither is checked here.
	return *BuildChapter_Manage::GetDataByID(Data<ArtifactPanelData>()->buildId);
}

void ArtifactPanel::OnShow(UIDataBase*)
{
	// Stands before the test for an artifact, so the notice goes out even if the building has
	// none.
	Offers::Notice(Moment::RelicOpens);
	const Artifact_Data* const artifact = Artifact_Manage::GetDataByID(Building().ArtifactId);
	if(!artifact) return;
	priceTxt->Set(std::to_string(Building().ArtifactCost));
	titleTxt->Set(LanguageManager::GetTranstion(artifact->ArtifactName));
	desTxt->Set(LanguageManager::GetTranstion(artifact->ArtifactDes));
	ShowEffects(*artifact);
	unlockAni->Hide();
	Refresh();
}

void ArtifactPanel::ShowEffects(const Artifact_Data& artifact)
{
	constexpr struct
	{
		const char *name, *sign;
		bool isShare = true;
	} effects[]{{"artifact.production", "+"}, {"artifact.consumption", "-"}, {"artifact.healing", "+"},
	    {"artifact.walking", "+"}, {"artifact.satiety", "+", false}};
	// ArtifactFunc counts from 1. A 0 becomes -1 and, as size_t, a huge number, so the one
	// comparison below rules out values on both sides of the array.
	const size_t kind = size_t(artifact.ArtifactFunc - 1);
	const bool isKnown = kind < std::size(effects);
	content1->Set(isKnown ? Words(effects[kind].name) : "");
	const string output = Numeral(artifact.Output);
	// A kind of 2 gives a minus sign and a percentage; 5, satiety, gives a plus sign and the bare
	// number.
	numTxt1->Set(isKnown ? effects[kind].sign + (effects[kind].isShare ? Percent(output) : output) : "");

	// A relic has one second effect at most on show: a shorter time goes before a workplace when
	// the row has both.
	const bool isShorter = artifact.ShortenTime > 0;
	const bool hasSecond = isShorter || artifact.ArtiWork > 0;
	lineObj->Show(hasSecond);
	content2Obj->Show(hasSecond);
	content2->Set(Words(isShorter ? "artifact.quicker_work" : "artifact.workplace"));
	numTxt2->Set(isShorter ? "-" + Numeral(artifact.ShortenTime) + AfterNumber("general.seconds") : WaitsForLevel());
}

// Its workplace can be one that the building still has to grow for.
string ArtifactPanel::WaitsForLevel() const
{
	const vector<int>& locks = Building().WorkHeroUnlock;
	// The position of the ByArtifact entry is the number of the workplace: as third entry of the
	// list it gives 2.
	const int place = int(std::ranges::find(locks, BuildChapter_Data::ByArtifact) - locks.begin());
	const int level = GlobeFunction::LevelOfWorkplace(Building().ID, place);
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(Building().ID);
	// Empty when the building has no saved data or has already reached the level, so no condition
	// is shown then.
	return build && build->workLv < level ? Words("building.from_level", level) : "";
}

void ArtifactPanel::Refresh()
{
	const BuildSaveBase* const build = PlayerDataManager::GetBuildDataByID(Building().ID);
	const Artifact_Data& artifact = *Artifact_Manage::GetDataByID(Building().ArtifactId);
	// A building without saved data counts as one whose relic isn't owned.
	const bool isOwned = build && build->artifactLv >= 1;
	lockBtn->object.Show(!isOwned);
	lockedNode->Show(isOwned);
	artifactImg->picture =
	    AssetManager::Instance().LoadTexture("artifact", artifact.ArtifactIcon + (isOwned ? "_l" : "_g"));
	if(isOwned) IconActionOpen();
}

// It rises, then floats.
void ArtifactPanel::IconActionOpen()
{
	Object& icon = artifactImg->object;
	const auto to = [&icon](float height, float seconds) {
		return To(icon, property::Position, {0, height, 0}, seconds).Eased(Ease::Linear);
	};
	// Refresh can come again while the icon floats. Both the loop and a rise still under way must
	// end first, or two movements would pull at the same icon.
	floating.Kill();
	KillTweens(icon);
	icon.SetPosition({0, 50, 0});
	// Rises from 50 to 80 once, then sinks to 20 and comes back to 80 in a loop of 2.4 seconds.
	// The loop is stored in floating so that it can be stopped.
	to(80, .6f).Done([this, to] { floating = Sequence(*this).Then(to(20, 1.2f)).Then(to(80, 1.2f)).Repeat(Forever); });
}

void ArtifactPanel::onLockCallback()
{
	const Construction::Answer answer = Construction::BuyArtifact(Building().ID);
	if(answer == Construction::Answer::Short) return UICommonPopup::Show(Words("general.not_enough_glints"));
	if(answer != Construction::Answer::Done) return;
	Refresh();
	// Shown here and not in Refresh, so the unlocking plays after a purchase and not whenever the
	// panel opens.
	unlockAni->Show();
}

}
