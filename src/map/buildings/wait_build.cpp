/*
 * Runs the sign of a building that can be placed next: Init picks a model for the building's type,
 * and Frame keeps the light in step with what the player can pay.
 */
#include "map/buildings/wait_build.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "map/buildings/circle_tag.h"
#include "map/buildings/click_build_id.h"
#include "rules/camp/build_rules.h"

namespace TessaryGame {

HOST_COMPONENT(ClickBuildID, BuildID)
HOST_COMPONENT(WaitBuild, lightObj, kindTrans, hammer, kinds)
HOST_COMPONENT(CircleTag, proImg, showObj)

void WaitBuild::Init(int buildID)
{
	this->buildID = buildID;
	// Sets the light at once instead of a frame later.
	Frame(0);
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	ShowKind(row ? row->BuildType : 0);
}

void WaitBuild::ShowKind(int buildType)
{
	DestroyChildren(*kindTrans);
	const string type = std::to_string(buildType) + ":";
	Object* thing = nullptr;
	// With "2:bunk 3:logs", type 3 looks for "3:" and loads "logs". The colon keeps type 1 from
	// matching "12:". If a model fails to load, the search goes on.
	for(string_view words = kinds, word; !thing && NextWord(words, word);)
		if(word.starts_with(type)) thing = AssetManager::Instance().LoadGameobj(word.substr(type.size()));
	hammer->Show(!thing);
	if(!thing) return;
	thing->SetParent(&*kindTrans);
	thing->SetPosition(vec3(0));
}

// Skills of the player can make it cheaper while the sign stands.
void WaitBuild::Frame(float) { SetLightShow(BuildRules::CanPay(BuildRules::BuildCosts(buildID))); }

}
