/*
 * Draws one direct gift pack as a card and sells it. Init looks up the table row by id and fills
 * the card from it, while the count and the end of time come from the offer in the player's data.
 * Frame asks for that offer again on every call, keeps the clock going and closes the card once
 * the offer is gone. A press on the buy button checks the offer once more, takes the pack, closes
 * the card and only then opens the reward. Closing itself is left to the owner, through onClose.
 */
#include "shop/gifts/gift_pack.h"
#include "config/building_tables.h"
#include "config/gift_tables.h"
#include "config/json_manager.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/price_tag.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/products.h"
#include "rules/shop/shop_events.h"
#include "shop/gifts/gift_reward_item.h"
#include "shop/restore_shop.h"

namespace TessaryGame {

HOST_COMPONENT(GiftPack, topBg, role, Title, TimeTrans, RewardBgs, ItemAddImg, reducedTrans, rewardsTop, rewardsBottom,
    reducedTxt, restrictTxt, itemIconImg, addStationLevels, buyBtn, closeBtn, maskBtn, effectStart)

namespace {

constexpr int HeroPack = 5; // Type

// Null when the player has no such offer at present, which the callers take as over or not to be
// had.
const DirectGiftPackInfo* OfferOf(int id) { return PlayerDataManager::payGiftPackData().directGiftPackData.Find(id); }

// Of some variants the one of this name.
Object* ShowOnly(Object& variants, const string& name)
{
	// Each child is set, so a variant left from an earlier pack goes dark. A name that fits none
	// hides them all and gives null, which the callers must allow for.
	for(int i = 0; i < variants.ChildCount(); ++i) variants.Child(i)->Show(variants.Child(i)->name == name);
	return variants.Child(name);
}

void Write(Object* part, const char* text, const string& words)
{
	// Neither the variant nor its text need exist; without them nothing is written.
	if(Object* const found = part ? part->Child(text) : nullptr) found->Get<Text>()->Set(words);
}

}

// --- The look ---------------------------------------------------------------------

void GiftPack::Init(int id)
{
	// Set even when the row is missing, since Frame looks up the offer by it.
	ID = id;
	const DirectGiftPack_Data* const row = DirectGiftPack_Manage::GetDataByID(id);
	if(!row) return;
	buyBtn->object.Find<Text>()->Set(PriceTag(row->Price));
	buyBtn->onPress = [this] { BuySuccess(); };
	closeBtn->onPress = maskBtn->onPress = [this] { CloseCard(); };
	SetUI(*row);
	ShowRewards(*row);
	RefreshTxt(*row);
}

void GiftPack::SetUI(const DirectGiftPack_Data& row)
{
	topBg->picture = AssetManager::Instance().LoadTexture("giftpacktopbg", row.TopBg);
	role->object.Show(!row.RoleImg.empty());
	if(!row.RoleImg.empty()) role->picture = AssetManager::Instance().LoadTexture("giftpackrole", row.RoleImg);
	Object* const title = ShowOnly(*Title, row.Title);
	Write(title, "up", LanguageManager::GetTranstion(row.Name));
	// An empty second name is written rather than skipped, so that nothing from an earlier pack
	// stays there.
	Write(title, "down", row.Name2.empty() ? "" : LanguageManager::GetTranstion(row.Name2));
	ShowOnly(*RewardBgs, row.RewardBg);
	Object* const clock = ShowOnly(*TimeTrans, row.TimeBg);
	// Kept for Frame to write to. A TimeBg that names no variant leaves it null, and Frame then
	// skips the text.
	timeTxt = clock ? clock->Child("timeTxt")->Get<Text>() : nullptr;
	ItemAddImg->Show(row.Type == HeroPack);
	if(row.Type == HeroPack) ShowHeroBuilding(row);
}

// What the hero's building makes, and from which levels on more people find work there.
void GiftPack::ShowHeroBuilding(const DirectGiftPack_Data& row)
{
	const auto& builds = JsonManager::Get().heroBuildDic;
	const auto build = builds.find(row.HeroId);
	if(build == builds.end()) return;
	Log("HeroId = " + std::to_string(row.HeroId) + "   buildId = " + std::to_string(build->second));
	const BuildChapter_Data* const data = BuildChapter_Manage::GetDataByID(build->second);
	if(!data) return;
	itemIconImg->picture = BigItemIcon(data->OutputResources);
	vector<int> levels = data->WorkHeroUnlock;
	// Zeroes and the artifact mark are no levels to show. They go before the places are filled, so
	// that the rest close up: two zeroes among four levels leave two, in the first two places.
	std::erase_if(levels, [](int level) { return level == 0 || level == BuildChapter_Data::ByArtifact; });
	const int places = addStationLevels->ChildCount();
	for(int i = 0; i < places; ++i)
	{
		Object& text = *addStationLevels->Child(i);
		// Places to spare are hidden; levels beyond the last place are not shown.
		text.Show(size_t(i) < levels.size());
		if(text.IsShown()) text.Get<Text>()->Set(Words("general.level", levels[size_t(i)]));
	}
}

// More than four stand in two rows of smaller ones.
void GiftPack::ShowRewards(const DirectGiftPack_Data& row)
{
	// Four gifts all stay on top; of six, three go to the top and three below. The split goes by
	// table entry, not by id: an id that comes twice in one row is added up, but one that falls
	// into both rows keeps a cell in each.
	constexpr size_t inOneRow = 4, above = 3;
	const bool inTwoRows = row.ItemId.size() > inOneRow;
	OrderedMap<int, double> top, bottom;
	for(size_t i = 0; i < row.ItemId.size(); ++i)
		(inTwoRows && i >= above ? bottom : top)[row.ItemId[i]] += row.ItemNum[i];
	ShowGifts(*rewardsTop, top);
	ShowGifts(*rewardsBottom, bottom);
	// Two rows stand 69 above and below the middle, at -41 and -179 for a middle of -110. A single
	// row stands on the middle itself.
	const float middle = row.Type == HeroPack ? -200.f : -110.f, half = inTwoRows ? 69.f : 0.f;
	for(const Ref<Object>& rewards : {rewardsTop, rewardsBottom})
	{
		rewards->SetPosition({0, middle + (rewards == rewardsTop ? half : -half), 0});
		rewards->SetScale(vec3(inTwoRows ? 0.56f : row.Type == HeroPack ? 0.9f : 1));
	}
}

void GiftPack::RefreshTxt(const DirectGiftPack_Data& row)
{
	reducedTxt->Set(Words("offers.off", Percent(std::to_string(row.Reduced)) + "\n"));
	if(const DirectGiftPackInfo* const offer = OfferOf(ID)) restrictTxt->Set(Words("offers.left", offer->count));
}

// --- Time and presses -------------------------------------------------------------

void GiftPack::Frame(float)
{
	const DirectGiftPackInfo* const offer = OfferOf(ID);
	// Nothing below may run without an offer, as it is read there unchecked.
	if(!offer) return onClose(); // its time is over
	TimeTrans->Show(!offer->IsNotCount);
	if(timeTxt) timeTxt->Set(SpanUntil(offer->endTime));
}

void GiftPack::CloseCard()
{
	// The place is read while the card still stands; after onClose it need not.
	const vec3 start = effectStart->WorldPosition();
	onClose();
	Module<ShopEvents>().PlayGiftPackCloseEffect.Raise(start);
}

void GiftPack::BuySuccess()
{
	// Asked again at the press: the pack must still be on offer to this player and also have a
	// place in the shop's catalogue. Otherwise the card stays open behind the popup.
	if(!OfferOf(ID) || !IsSold(ID)) return UICommonPopup::Show(Words("general.cannot_buy_now"));
	const OrderedMap<int, double> contents = BuyGiftPack(ID);
	// The owner may end the card here, so what follows uses only the local contents and no member.
	onClose();
	GlobeFunction::OpenReward(contents, OpenType::DataAndView);
}

}
