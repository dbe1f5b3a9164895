/*
 * Stores whether to ask again and then goes home, in that order, so that the choice is kept before
 * the scene changes; the question itself comes from HomeQuestion.
 */
#include "game/game_scene_manager.h"
#include "host/files/fields.h"
#include "modes/shared/home_question.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

// Asks before the player leaves the activity for the camp.
class LogisticHomeTipView : public HomeQuestion
{
public:
	void Fields(FieldList&) override;

private:
	void Leave(bool askAgain) override
	{
		PlayerDataManager::logisticsBaseData().AskBeforeLeaving(askAgain);
		GameSceneManager::GoHome();
	}
};
HOST_COMPONENT_OF(LogisticHomeTipView, HomeQuestion)

}
