/*
 * Shows a short text in a bubble that points at an object and closes at the next press. The static
 * functions pack text and target into the panel's data, and OnShow measures the text and places
 * the bubble from them.
 */
#include "camp/buildings/bonfire_tips.h"
#include "config/item_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/ui/bubble.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(BonfireTips, UIBase, tipText, tipObj, tipsDown)

void BonfireTips::Show(const string& content, Object& target, bool isMid)
{
	UIMgr::ShowPanel<BonfireTips>(BonfireTipsData(content, target, isMid));
}

void BonfireTips::ShowItem(int item, Object& target)
{
	const Item_Data* const row = Item_Manage::GetDataByID(item);
	// An unknown item opens no bubble at all.
	if(!row) return;
	const string name = LanguageManager::GetTranstion(row->Name);
	Show(name + "\n" + LanguageManager::GetTranstion(row->Describe), target, false);
}

void BonfireTips::OnInit() { CloseAtNextPress(*this); }

void BonfireTips::OnShow(UIDataBase*)
{
	const auto* const data = Data<BonfireTipsData>();
	if(!data || !data->targetG) return;
	tipText->SetAlign(data->isMid ? Align::Centre : Align::Left);
	tipText->Set(data->showContent);
	// Measured after the text is set, at the width it has to wrap in. The 70 is added for the rest
	// of the bubble: a text 40 high makes it 110.
	const float height = tipText->Wanted(tipText->object.GetRect()->Size().x).y + 70;
	PlaceBubble(*tipObj, *tipsDown, *data->targetG, height);
}

// What it points at has moved.
void BonfireTips::Resized()
{
	// Null will do, since OnShow ignores its argument and reads the stored data.
	if(object.IsLive()) OnShow(nullptr);
}

}
