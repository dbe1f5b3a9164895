/*
 * Introduces one or two people from the panel's data, and both buttons lead to Close, which hides
 * the panel before it runs the action that came with it.
 */
#include "camp/land/survivor_come_panel.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(SurvivorComePanel, UIBase, okBtn, desTxt, heroHead_1, heroHead_2)

void SurvivorComePanel::OnInit()
{
	closeButton->onPress = okBtn->onPress = [this] { Close(); };
}

void SurvivorComePanel::OnShow(UIDataBase*)
{
	constexpr int words = 92;
	const SurvivorComePanelData* const data = Data<SurvivorComePanelData>();
	if(!data) return;
	desTxt->Set(LanguageManager::GetTranstion(words, data->id + 1));
	for(const auto& [image, head] : {std::pair{heroHead_1, data->headID_1}, {heroHead_2, data->headID_2}})
	{
		// Head 0 stands for nobody, so its image is hidden.
		image->object.Show(head != 0);
		if(head)
			image->picture =
			    AssetManager::Instance().LoadTexture("workersmallhead", "workersmallhead_" + std::to_string(head));
	}
}

void SurvivorComePanel::Close()
{
	const SurvivorComePanelData* const data = Data<SurvivorComePanelData>();
	// Copied before the panel is hidden, so that it does not depend on the data afterwards.
	const Action after = data ? data->closeAction : Action();
	UIMgr::HideUI<SurvivorComePanel>();
	if(after) after();
}

}
