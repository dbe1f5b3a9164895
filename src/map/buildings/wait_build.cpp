#include "map/buildings/wait_build.h"
#include "config/building_tables.h"
#include "engine/assets/asset_manager.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "map/buildings/circle_tag.h"
#include "map/buildings/click_build_id.h"

namespace TessaryGame {

HOST_COMPONENT(ClickBuildID, BuildID)
HOST_COMPONENT(WaitBuild, lightObj, kindTrans, hammer, kinds)
HOST_COMPONENT(CircleTag, proImg, showObj)

void WaitBuild::Init(int buildID)
{
	costs = BuildRules::BuildCosts(buildID);
	SetLightShow(BuildRules::CanPay(costs));
	const BuildChapter_Data* const row = BuildChapter_Manage::GetDataByID(buildID);
	ShowKind(row ? row->BuildType : 0);
}

void WaitBuild::ShowKind(int buildType)
{
	DestroyChildren(*kindTrans);
	const string type = std::to_string(buildType) + ":";
	Object* thing = nullptr;
	for(string_view words = kinds, word; !thing && NextWord(words, word);)
		if(word.starts_with(type)) thing = AssetManager::Instance().LoadGameobj(word.substr(type.size()));
	hammer->Show(!thing);
	if(!thing) return;
	thing->SetParent(&*kindTrans);
	thing->SetPosition(vec3(0));
}

void WaitBuild::Frame(float) { SetLightShow(BuildRules::CanPay(costs)); }

}
