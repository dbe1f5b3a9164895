#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/camp.h"
#include "host/ui/ui.h"

namespace TessaryGame {

struct Artifact_Data;
struct BuildChapter_Data;

// The relic of a building: what it does, and its price as long as the player hasn't got it.
class ArtifactPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	const BuildChapter_Data& Building() const;
	void ShowEffects(const Artifact_Data& artifact);
	string WaitsForLevel() const;
	void IconActionOpen();
	void onLockCallback();

	Ref<Button> lockBtn;
	Ref<Object> lockedNode, lineObj, content2Obj, unlockAni;
	Ref<Text> priceTxt, titleTxt, desTxt, content1, numTxt1, content2, numTxt2;
	Ref<Image> artifactImg;
	Tween floating;
};

}
