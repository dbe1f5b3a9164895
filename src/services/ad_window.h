#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/services.h"
#include "host/ui/ui.h"

namespace TessaryGame {

// The entry on the home page that carries some glints for a film. It shows while there is such an offer.
class AdNode : public Component
{
public:
	void Created() override;
	void Fields(FieldList&) override;

private:
	void updateNode();
	Ref<Image> itemicon;
	Ref<Text> itemnum;
	Ref<Button> bgbtn;
};

// Gives them after the film, or at once to owners of the card against films, which it offers too.
class AdWindowPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void Refresh() override;
	void Fields(FieldList&) override;

private:
	void Watch();
	Ref<Button> buybtn, watchbtn;
	Ref<Text> numtxt, watchtxt, buytxt;
	Ref<Image> adIcon, itemIcon;
};

}
