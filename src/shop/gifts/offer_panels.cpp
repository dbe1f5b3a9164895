/*
 * Runs two timed offers, a choice among three packs and a chain of gifts taken in order. Both
 * panels mark their offer as seen when shown, and hide themselves if the player's data does not
 * hold it, then or in a later frame. A choice is taken and its panel hidden at once. In the chain
 * a press moves the data on first; once the reward is done, an animation drops the front card,
 * adds one at the end and moves the rest up. The queue of cards has to follow the first id in the
 * data.
 */
#include "shop/gifts/offer_panels.h"
#include "config/gift_tables.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "engine/texts/span_text.h"
#include "engine/time_help.h"
#include "game/gift_triggers.h"
#include "game/panels/shop.h"
#include "game/price_tag.h"
#include "game/reward_grant.h"
#include "game/ui/common_popups.h"
#include "game/ui/why_not.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "rules/player_data_manager.h"
#include "rules/reward.h"
#include "rules/shop/gift_packs.h"
#include "rules/shop/products.h"
#include "shop/gifts/gift_reward_item.h"

namespace TessaryGame {

namespace {

enum Offer // as the triggers know them
{
	OneOfThree = 1001001,
	GiftChain = 10001001
};

PayGiftPackData& Gifts() { return PlayerDataManager::payGiftPackData(); }

string Left(DateTime end) { return SpanUntil(end); }

}

// --- Three packs ------------------------------------------------------------------

HOST_COMPONENT_OF(MultipleChoicePanel, UIBase, mcGiftPackList, buyAllBtn, timeTxt, offTxt)

void MultipleChoicePanel::OnInit()
{
	constexpr int firstChoice = 1001;
	vector<int> all;
	for(const Ref<Object>& card : mcGiftPackList)
	{
		// The ids follow the order of the cards: the first is 1001, the second 1002, the third
		// 1003. OnShow counts the same way for contents and prices, so the list in the layout must
		// keep this order.
		const int choice = firstChoice + int(all.size());
		all.push_back(choice);
		card->FindBelow("buyBtn")->Get<Button>()->onPress = [this, choice] { BuyMultipleChoice({choice}); };
	}
	// The list is copied into the handler, as it ends with OnInit.
	buyAllBtn->onPress = [this, all] { BuyMultipleChoice(all); };
}

void MultipleChoicePanel::OnShow(UIDataBase*)
{
	ShownGiftPacks().isFirstShowMultipleChoiceGiftPack = true;
	GlobeFunction::GiftsAreSeen({OneOfThree});
	const auto& offer = Gifts().multipleChoiceGiftPackData;
	if(!offer) return UIMgr::HideUI<MultipleChoicePanel>();
	offTxt->Set(Words("offers.off", Percent(std::to_string(offer->multipleChoice_Data.Reduced)) + "\n"));
	const MultipleChoice_Data& row = offer->multipleChoice_Data;
	buyAllBtn->object.Find<Text>()->Set(Words("offers.all_three") + "  " + PriceTag(row.Price));
	const double prices[]{row.Price1001, row.Price1002, row.Price1003};
	// Goes no further than the shorter list, so a layout with more or fewer than three cards stays
	// within both.
	for(size_t i = 0; i < std::min(mcGiftPackList.size(), std::size(prices)); ++i)
	{
		ShowGifts(*mcGiftPackList[i]->FindBelow("rewardContent"), ChoiceContents(1001 + int(i)));
		mcGiftPackList[i]->FindBelow("buyBtn")->Find<Text>()->Set(PriceTag(prices[i]));
	}
}

void MultipleChoicePanel::Frame(float)
{
	// Has to come first: the line below reads the end time straight from the offer.
	if(!Gifts().HasMultipleChoice()) return UIMgr::HideUI<MultipleChoicePanel>();
	timeTxt->Set(Left(Gifts().multipleChoiceGiftPackData->endTime));
}

void MultipleChoicePanel::BuyMultipleChoice(const vector<int>& choices)
{
	// The offer may run out between the last frame and the press. Then nothing is given, and Frame
	// hides the panel.
	if(!Gifts().HasMultipleChoice()) return;
	GlobeFunction::OpenReward(TakeChoices(choices), OpenType::DataAndView);
	UIMgr::HideUI<MultipleChoicePanel>();
}

// --- A step of the chain ----------------------------------------------------------

HOST_COMPONENT(AstralGiftPack, buyBtn, content, lockObj, priceText)

void AstralGiftPack::Init(int id)
{
	ID = id;
	const AstralAccumulateReward_Data* const row = AstralAccumulateReward_Manage::GetDataByID(id);
	if(!row) return;
	buyBtn->Renew(); // a free gift may be followed by one that costs money
	ShowGifts(*content, RewardOf(row->Rewards, row->RewardNums));
	// Zero is the free case, and any other value costs money; RefreshButton goes by the same rule.
	const bool isFree = row->Freeornot == 0;
	priceText->Set(isFree ? Words("boxes.free") : PriceTag(row->Price));
	// A card behind the first is not usable, and a tap on it gets this answer.
	WhyNot::Tell(*buyBtn, [] { UICommonPopup::Show(Words("offers.one_after_another")); });
}

void AstralGiftPack::RefreshButton(bool isFirst)
{
	buyBtn->usable = isFirst;
	lockObj->Show(!isFirst);
	const AstralAccumulateReward_Data* const row = AstralAccumulateReward_Manage::GetDataByID(ID);
	// Whoever goes on tapping after a free gift does not mean to pay for the next one.
	if(isFirst && row && row->Freeornot != 0) AwaitsPause(buyBtn->object);
}

void AstralGiftPack::RemoveLockAni() { lockObj->Get<Clips>()->Play("lockAni", Loop::Once); }

// --- The chain --------------------------------------------------------------------

HOST_COMPONENT_OF(AstralAccumulatePanel, UIBase, positionsList, arrowObjList, giftPackContent, astralGiftPackPrefab,
    timeTxt, discountTxt)

void AstralAccumulatePanel::OnShow(UIDataBase*)
{
	ShownGiftPacks().isFirstShowAstralAccumulateGiftPack = true;
	GlobeFunction::GiftsAreSeen({GiftChain});
	const auto& chain = Gifts().astralAccumulateGiftPackData;
	if(!chain) return UIMgr::HideUI<AstralAccumulatePanel>();
	discountTxt->Set(Words("offers.off", Percent(std::to_string(chain->accumulateGiftPack_Data.Discount)) + " "));
	// Each showing builds the cards anew from the data. The queue goes with them, since it refers
	// to the old ones.
	DestroyChildren(*giftPackContent);
	astralGiftPackQueue.clear();
	for(int place = 0; place < int(positionsList.size()); ++place) AddCard(place);
	SetPos();
	ShowArrows(true);
}

void AstralAccumulatePanel::Frame(float)
{
	if(!Gifts().HasAstralAccumulate()) return UIMgr::HideUI<AstralAccumulatePanel>();
	timeTxt->Set(Left(Gifts().astralAccumulateGiftPackData->endTime));
}

AstralGiftPack& AstralAccumulatePanel::AddCard(int place)
{
	Object& card = Copy(*astralGiftPackPrefab, giftPackContent.Get());
	AstralGiftPack& gift = *card.Get<AstralGiftPack>();
	card.SetPosition(positionsList[size_t(place)]->Position());
	// Steps are counted from the chain's present first one. When UpdateGiftAni adds a card the
	// data has already moved on, so with five places the new card is four steps after the new
	// first one.
	gift.Init(Gifts().astralAccumulateGiftPackData->StepAfter(place));
	gift.buyBtn->onPress = [this] { Take(); };
	card.Show();
	astralGiftPackQueue.push_back(&gift);
	return gift;
}

void AstralAccumulatePanel::SetPos()
{
	for(size_t i = 0; i < astralGiftPackQueue.size(); ++i) astralGiftPackQueue[i]->RefreshButton(i == 0);
}

void AstralAccumulatePanel::ShowArrows(bool shown)
{
	for(const Ref<Object>& arrow : arrowObjList) To(*arrow, property::Scale, vec3(shown ? 1.f : 0.f), 0.3f);
}

// The chain has moved on before anything is seen of it.
void AstralAccumulatePanel::Take()
{
	// Stays off until the animation has brought up the next card; another press would take a
	// further step while the old card still stands in front.
	astralGiftPackQueue.front()->buyBtn->usable = false;
	// The panel may be gone or closed by the time the reward is done. It is then left alone, as
	// OnShow builds the cards anew.
	GlobeFunction::OpenReward(TakeNextOfChain(), OpenType::DataAndView, [panel = Ref(this)] {
		if(panel && panel->object.IsLive()) panel->Run([panel] { return panel->UpdateGiftAni(); });
	});
}

Routine AstralAccumulatePanel::UpdateGiftAni()
{
	// Say the front card is step 11 and was just taken: the data then says 12, and the cards move.
	// If the front card is 12 already, a move would drop a gift that nobody has taken.
	const int first = Gifts().astralAccumulateGiftPackData->curFirstId;
	if(astralGiftPackQueue.front()->ID == first) co_return; // the panel was closed and opened meanwhile
	ShowArrows(false);
	Object& taken = astralGiftPackQueue.front()->object;
	// Leaves the queue at once, though it is destroyed only after it has shrunk, so the moves
	// below pass it by.
	astralGiftPackQueue.pop_front();
	To(taken, property::Scale, vec3(0), 0.2f);
	Destroy(taken, 0.2f);
	AstralGiftPack& next = AddCard(int(positionsList.size()) - 1);
	// Waits locked and at no size in the last place, and grows only when the others have moved up.
	next.RefreshButton(false);
	next.object.SetScale(vec3(0));
	// With the front card gone, the index is the new place: the card from place 1 flies to place
	// 0. Moves take 0.3 seconds and start 0.2 apart, so each overlaps the next.
	for(size_t i = 0; i < astralGiftPackQueue.size(); ++i)
	{
		Object& card = astralGiftPackQueue[i]->object;
		To(card, property::Position, positionsList[i]->Position(), 0.3f).Eased(Ease::BackOut);
		co_await Seconds(0.2f);
	}
	astralGiftPackQueue.front()->RemoveLockAni();
	To(next.object, property::Scale, vec3(1), 0.3f).Eased(Ease::BackOut);
	co_await Seconds(0.5f);
	ShowArrows(true);
	// Comes last, so that the new front card can be pressed only once it stands in its place.
	SetPos();
}

}
