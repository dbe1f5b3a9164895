#include "camp/people/produce_panel.h"
#include "camp/people/produce_map.h"
#include "config/building_tables.h"
#include "config/item_tables.h"
#include "engine/asset_manager.h"
#include "engine/language_manager.h"
#include "game/number_text.h"
#include "game/ui/widgets.h"
#include "host/fields.h"
#include "rules/camp/chapter_base.h"
#include "rules/player_data_manager.h"

namespace TessaryGame {

HOST_COMPONENT(ProduceItem, openProduce, closeProduce, product, itemName, consumeText, buildIcon)
HOST_COMPONENT(ProduceLine, openLine, closeLine, moveObj, informationtxt)
HOST_COMPONENT(ProducePanel, produceItems, produceLines)

namespace {

string Rate(double eachMinute)
{
	return GlobeFunction::NumberExtension(eachMinute, 1) + "/" + LanguageManager::GetTranstion(1, 3);
}
bool IsBuilt(int buildId) { return PlayerDataManager::GetCurChapter().IsHaveBuild(buildId); }

}

void ProduceItem::Show(int buildId)
{
	const BuildChapter_Data& row = *BuildChapter_Manage::GetDataByID(buildId);
	openProduce->Show(IsBuilt(buildId));
	closeProduce->Show(!IsBuilt(buildId));
	product->object.Show(row.OutputResources != 0);
	buildIcon->object.Show(row.OutputResources == 0);
	buildIcon->picture = AssetManager::Instance().LoadTexture("buildicon", row.BuildIcon);
	const double makes = PlayerDataManager::BuildProductNum(buildId, false, false);
	const double isUsed = PlayerDataManager::ProductConsumeNum(buildId, 0);
	product->ShowItem(row.OutputResources, "+" + Rate(makes));
	if(const Item_Data* const item = Item_Manage::GetDataByID(row.OutputResources))
		itemName->Set(LanguageManager::GetTranstion(item->Name));
	const bool isEnough = PlayerDataManager::ItemConsumeNum(row.OutputResources) <=
	    PlayerDataManager::ItemProduct(row.OutputResources, false, false);
	consumeText->Set(isUsed > 0 ? Coloured("-" + Rate(isUsed), isEnough) : "");
}

void ProduceLine::Show(int fromBuildID, int toBuildID, vec2 from, vec2 to)
{
	const vec2 path = to - from;
	const float angle = glm::degrees(std::atan2(path.y, path.x));
	length = glm::length(path);
	object.GetRect()->SetSize({length, 8});
	object.SetPosition(vec3((from + to) / 2.f, 0));
	object.SetAngles({0, 0, angle});
	const bool isOpen = IsBuilt(fromBuildID) && IsBuilt(toBuildID);
	openLine->Show(isOpen);
	closeLine->Show(!isOpen);
	const double rate = PlayerDataManager::ProductConsumeNum(fromBuildID, toBuildID);
	informationtxt->Set(rate > 0 ? Rate(rate) : "");
	informationtxt->object.SetAngles({0, 0, -angle});
}

// All marks run evenly spaced from one end to the other.
void ProduceLine::Frame(float dt)
{
	constexpr float Speed = 50;
	if(length <= 0 || !openLine->IsShown()) return;
	way = std::fmod(way + dt * Speed, length);
	for(size_t i = 0; i < moveObj.size(); ++i)
		moveObj[i]->SetPosition(
		    {std::fmod(way + length * float(i) / float(moveObj.size()), length) - length / 2, 0, 0});
}

void ProducePanel::Refresh()
{
	const ProduceMap map = ProduceMap::Arrange();
	const vec2 room = object.GetRect()->Size();
	int widest = 1;
	for(const ProduceMap::Place& place : map.places) widest = std::max(widest, int(2 * std::abs(place.across)) + 1);
	const vec2 step(std::min(230.f, room.x / float(widest)), std::min(430.f, room.y / float(std::max(1, map.lines))));
	const float size = std::min({1.4f, step.x / 156, step.y / 265}); // of the places
	const auto at = [&](const ProduceMap::Place& place) {
		return vec2(place.across, float(map.lines - 1) / 2 - float(place.line)) * step;
	};
	FillRows(*produceItems, int(map.places.size()), [&](Object& item, int index) {
		const ProduceMap::Place& place = map.places[size_t(index)];
		item.SetPosition(vec3(at(place), 0));
		item.SetScale(vec3(size));
		item.Get<ProduceItem>()->Show(place.buildId);
	});
	FillRows(*produceLines, int(map.links.size()), [&](Object& line, int index) {
		const ProduceMap::Link& link = map.links[size_t(index)];
		const ProduceMap::Place &from = map.places[size_t(link.from)], &to = map.places[size_t(link.to)];
		const vec2 edge(0, 95 * size);
		line.Get<ProduceLine>()->Show(from.buildId, to.buildId, at(from) - edge, at(to) + edge);
	});
}

}
