#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class HeroFace;

// A new hero, as large as life. Boxes bring the parts in one after the other; elsewhere everything is there at once.
class ShopHeroCell : public Component
{
public:
	Action onHeroCallback; // the player has seen enough, or ten seconds have passed

	void OnInit(int heroId);
	void SetActive(bool isShow); // comes in from above and presents itself, or leaves
	void ShowHero();
	void PlayNext(); // the ten seconds begin anew

	void Created() override;
	void Fields(FieldList&) override;

private:
	Routine ShowParts();
	Ref<HeroFace> face;
	Ref<Text> levelTxt, functionTypeTxt;
	Ref<Image> functionTypeIcon, heroCampIcon, heroPositioningIcon;
	Ref<Object> heroimg, up, bottom, right;
	vector<Ref<Object>> infoCanvasGroups;
	Ref<Button> touchBtn;
	vec3 upPlace{0};
	Handle waiting;
};

}
