/*
 * Holds the player back until he has accepted the privacy notice, and remembers that for later
 * starts. NoticePopup loads the consent record when it is created and copies it into the loading
 * manager's flag; accepting sets both and then calls EnterGame, which waits for a full bar by
 * itself. GDRPopup pairs its switches so that a yes and a no exclude each other, and runs the
 * action it was shown with before it calls EnterGame too.
 */
#include "start/notice_popup.h"
#include "engine/texts/language_manager.h"
#include "host/files/fields.h"
#include "rules/player_data.h"
#include "rules/player_data_manager.h"
#include "start/consent_data.h"
#include "start/scene_loading_manager.h"

namespace TessaryGame {

HOST_COMPONENT(GDRPopup, ToggleA1_Toggle, ToggleA2_Toggle, ToggleB1_Toggle, ToggleB2_Toggle, Yes_Btn)
HOST_COMPONENT(NoticePopup, bg1, bg2, Yes_Btn, No_Btn, Yes_Btn2, dRPopup)

// --- Questions ------------------------------------------------------------------------

void GDRPopup::Created()
{
	const std::pair<Ref<Switch>, Ref<Switch>> answers[]{
	    {ToggleA1_Toggle, ToggleA2_Toggle}, {ToggleB1_Toggle, ToggleB2_Toggle}};
	for(const auto& [yes, no] : answers)
	{
		// The handler keeps its own copy of the partner, since the array is gone when Created
		// returns. Switching off triggers nothing further, so the two handlers don't call each
		// other in circles.
		yes->onChange = [no = no](bool isOn) {
			if(isOn) no->Set(false);
		};
		no->onChange = [yes = yes](bool isOn) {
			if(isOn) yes->Set(false);
		};
	}
	Yes_Btn->onPress = [this] { Confirm(); };
}

void GDRPopup::ClearUpToggles()
{
	for(const Ref<Switch>& answer : {ToggleA1_Toggle, ToggleA2_Toggle, ToggleB1_Toggle, ToggleB2_Toggle})
		answer->Set(false);
}

void GDRPopup::Show(Action completed)
{
	HandleCanvas = std::move(completed);
	object.Show();
}

void GDRPopup::Confirm()
{
	// Exactly one switch of each pair has to be on. With both off, as ClearUpToggles leaves them,
	// the press does nothing and the popup stays.
	const bool isComplete =
	    ToggleA1_Toggle->On() != ToggleA2_Toggle->On() && ToggleB1_Toggle->On() != ToggleB2_Toggle->On();
	if(!isComplete) return;
	Hide();
	if(HandleCanvas) HandleCanvas();
	if(SceneLoadingManager* const loading = SceneLoadingManager::Instance()) loading->EnterGame();
}

// --- Notice ---------------------------------------------------------------------------

// A new player reads it in the language of his device, and goes on in it.
void NoticePopup::Created()
{
	NoskSDKData::Load();
	SceneLoadingManager::IsNoticeAccepted() = NoskSDKData::Get().hasNotice;
	No_Btn->onPress = [this] { SwitchPopupType(Notice_2); };
	Yes_Btn->onPress = Yes_Btn2->onPress = [this] { yesCallFun(); };
	SwitchPopupType(Notice_1);
	// Whoever accepted earlier keeps the language of his record; only a new player gets that of
	// the device.
	if(NoskSDKData::Get().hasNotice) return object.Hide();
	PlayerDataManager::g_playerData().gameLauguage = LanguageManager::GetDefauleLaugaueIndex();
	LanguageManager::LoadLanguage(LanguageManager::GetPlayerLauguage());
}

void NoticePopup::SwitchPopupType(EPopupType type)
{
	bg1->Show(type == Notice_1);
	bg2->Show(type == Notice_2);
}

void NoticePopup::yesCallFun()
{
	object.Hide();
	NoskSDKData::Accept();
	PlayerDataManager::SaveData(); // his language; the notice doesn't ask for it again
	SceneLoadingManager::IsNoticeAccepted() = true;
	if(SceneLoadingManager* const loading = SceneLoadingManager::Instance()) loading->EnterGame();
}

void NoticePopup::showDRPopup()
{
	dRPopup->Show([this] {
		object.Hide();
		NoskSDKData::Get().hasGDRP = true;
		NoskSDKData::Save();
	});
}

}
