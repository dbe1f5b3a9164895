#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/heroes.h"
#include "host/ui/ui.h"

namespace TessaryGame {

class ShopHeroCell;

// Presents a new hero. A tap anywhere goes on.
class GainHeroCradlPanel : public UIBase
{
public:
	Action hideAction; // once, when the panel closes

	void closeCallback();

	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	Ref<ShopHeroCell> heroCell;
	Ref<Button> bgBtn;
};

}
