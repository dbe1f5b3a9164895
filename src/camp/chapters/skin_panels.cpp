/*
 * Shows the looks of the Lampwagon in two panels, one for a single look and one for the whole
 * list. Both put a look on through PutOn, which changes the player's record and then the model on
 * the map. In the wardrobe selectSkin is the look being viewed and curUseRadarSkin the one being
 * worn. Refresh compares the two, so it has to follow a change of either.
 */
#include "camp/chapters/skin_panels.h"
#include "config/map_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/files/fields.h"
#include "map/buildings/build_base.h"
#include "map/buildings/build_manager.h"
#include "rules/camp/build_type.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT_OF(GetRaderSkinPanel, UIBase, iconImage, nameTxt, putOnBtn)
HOST_COMPONENT(RaderSelectSkinItem, lockObj, selectObg, nameText, locknameText, icon, clickBtn)
HOST_COMPONENT_OF(RaderSelectSkinPanel, UIBase, raderBigIcon, nameText, selectButton, inUseObj, noUseObj, list)

namespace {

string NameOfSkin(const RadarCarSkin_Data& skin) { return LanguageManager::GetTranstion(skin.RadarSkinName); }

Picture Portrait(const RadarCarSkin_Data& skin, const char* size)
{
	// The picture goes by the look's icon number, not its id: icon 3 in size "b" is radericon_b_3.
	return AssetManager::Instance().LoadTexture(
	    "radericon", string("radericon_") + size + "_" + std::to_string(skin.RadarSkinIcon));
}

void PutOn(int skin)
{
	PlayerDataManager::g_playerData().curUseRadarSkin = skin;
	const BuildManager* const builds = BuildManager::Instance();
	// Without a wagon on the map only the record changes.
	if(BuildBase* const car = builds ? builds->GetBuild(Lampwagon) : nullptr) car->ShowLvModel();
}

}

void GetRaderSkinPanel::OnInit()
{
	putOnBtn->onPress = [this] {
		if(const auto* const data = Data<GetRaderSkinPanelData>()) PutOn(data->curID);
		UIMgr::HideUI<GetRaderSkinPanel>();
	};
}

void GetRaderSkinPanel::OnShow(UIDataBase*)
{
	const auto* const data = Data<GetRaderSkinPanelData>();
	const RadarCarSkin_Data* const skin = data ? RadarCarSkin_Manage::GetDataByID(data->curID) : nullptr;
	if(!skin) return;
	nameTxt->Set(NameOfSkin(*skin));
	iconImage->picture = Portrait(*skin, "b");
}

// --- Wardrobe -------------------------------------------------------------------------

void RaderSelectSkinItem::Created()
{
	clickBtn->onPress = [this] {
		if(onChoose) onChoose();
	};
}

void RaderSelectSkinItem::initItem(int id)
{
	skinID = id;
	const RadarCarSkin_Data* const skin = RadarCarSkin_Manage::GetDataByID(id);
	const string name = skin ? NameOfSkin(*skin) : Words("look.unknown");
	locknameText->Set(name);
	nameText->object.Show(skin != nullptr);
	if(!skin) return;
	nameText->Set(name);
	icon->picture = Portrait(*skin, "s");
	// The lock is for looks that are missing from the table. Whether the player owns this one is
	// told by the panel's Refresh.
	lockObj->Hide();
}

void RaderSelectSkinPanel::OnInit()
{
	selectButton->onPress = [this] {
		PutOn(selectSkin);
		Refresh();
	};
}

void RaderSelectSkinPanel::OnShow(UIDataBase*)
{
	for(size_t i = 0; i < list.size(); ++i)
		if(RaderSelectSkinItem* const item = list[i]->Find<RaderSelectSkinItem>())
		{
			// The place in the list gives the id, so the first item is look 1.
			const int id = int(i) + 1;
			item->initItem(id);
			item->onChoose = [this, id] {
				if(RadarCarSkin_Manage::GetDataByID(id)) selectSkinFun(id);
			};
		}
	// Comes after the items have their ids, since refreshView compares them with the selection.
	selectSkinFun(PlayerDataManager::g_playerData().curUseRadarSkin);
}

void RaderSelectSkinPanel::selectSkinFun(int skin)
{
	selectSkin = skin;
	Refresh();
}

void RaderSelectSkinPanel::Refresh()
{
	const PlayerData& player = PlayerDataManager::g_playerData();
	const bool isWorn = selectSkin == player.curUseRadarSkin, isOwned = player.radarSkinDic.Has(selectSkin);
	if(const RadarCarSkin_Data* const skin = RadarCarSkin_Manage::GetDataByID(selectSkin))
	{
		nameText->Set(NameOfSkin(*skin));
		raderBigIcon->picture = Portrait(*skin, "b");
	}
	// While look 1 is worn, an owned look 2 gets the button, and a look 3 that is not owned gets
	// only noUseObj.
	selectButton->object.Show(isOwned && !isWorn);
	inUseObj->Show(isWorn);
	noUseObj->Show(!isOwned);
	for(const Ref<Object>& one : list)
		if(RaderSelectSkinItem* const item = one->Find<RaderSelectSkinItem>()) item->refreshView(selectSkin);
}

}
