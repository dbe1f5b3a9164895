/*
 * Fills the badges of the privilege cards, the entry of a running activity and the links to the
 * terms. Badge and entry read the player's data on a timer and set their parts anew, so nobody has
 * to tell them of a change. A press on the badge's button acts on the state last read, then reads
 * it again.
 */
#include "game/ui/home_widgets.h"
#include "config/items.h"
#include "config/logistic_rank_tables.h"
#include "config/shop_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/panels/ui_base.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/panels/shop.h"
#include "game/ui/reward_panel.h"
#include "game/ui/widgets.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "host/device/device.h"
#include "host/files/fields.h"
#include "host/ui/text_shape.h"
#include "rules/logistic/save_data.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"
#include "rules/shop/medal_data.h"
#include "rules/shop/products.h"

namespace TessaryGame {

// --- Privilege cards --------------------------------------------------------------

HOST_COMPONENT(HomeMedal, medalType, iconBtn, getBtn, getBtnTxt, showBtnObjTxt, desTxt, tipTxt, expiredTxt, timeTxt,
    iconImg, BgObj, showBtnObj, redObj)

namespace {

struct MedalKind
{
	int card;
	const char *description, *tip;
};
// Indexed by `MedalType`, so the rows must keep the order of its values: AD, City, Diamond.
constexpr MedalKind kinds[]{{ShopMedalData::NoAds, "cards.without_ads", "cards.watch_turns_free"},
    {ShopMedalData::CampManager, "cards.somebody_to_mind_the_camp", "cards.what_the_manager_does"},
    {ShopMedalData::Month, "cards.glints_every_day", "cards.come_by_each_day"}};

}

void HomeMedal::Created()
{
	ID = kinds[int(medalType)].card;
	iconBtn->onPress = [this] { BgObj->IsShown() ? BgObj->Hide() : ShowBubble(); };
	getBtn->onPress = [this] { Act(); };
	// A press on the badge is left out, because its icon button toggles the bubble: closed here as
	// well, the bubble could be opened again by the same press.
	Keep(AnyPress().Listen([this](const Touch& touch) {
		if(BgObj->IsLive() && !IsOn(touch, object) && !IsOn(touch, *BgObj)) BgObj->Hide();
	}));
}

// Over everything else on the page: it hangs on the badge, but is the page's last part.
void HomeMedal::ShowBubble()
{
	Object& hook = *BgObj->Parent();
	const vec3 place = hook.WorldPosition() - object.WorldPosition();
	Object* page = &object;
	while(page->Parent() && !page->Get<UIBase>()) page = page->Parent();
	// Measured only until the hook hangs on the page. After that the badge may move without it, so
	// the first offset counts: with 30 from the badge, a badge that went from 100 to 60 gets its
	// hook at 90.
	if(hook.Parent() != page) bubblePlace = place;
	hook.SetParent(page);
	hook.SetWorldPosition(object.WorldPosition() + bubblePlace);
	hook.SetIndex(-1);
	BgObj->Show();
}

void HomeMedal::Shown()
{
	Init();
	Run([this]() -> Routine {
		for(;; co_await Seconds(0.5f)) UpdateData();
	});
}

void HomeMedal::Init()
{
	// The remainder names the picture: an ID of 300002 would give 2.
	const string number = std::to_string(ID % 300000);
	iconImg->picture = AssetManager::Instance().LoadTexture("shop", "img_shop_privilege_" + number);
	desTxt->Set(Words(kinds[int(medalType)].description));
	tipTxt->Set(Words(kinds[int(medalType)].tip));
}

// `waits`: today's glints have not been taken yet.
void HomeMedal::ShowActive(bool waits)
{
	timeTxt->object.Show();
	expiredTxt->object.Hide();
	getBtn->object.Show(waits);
	showBtnObj->Show(!waits);
	if(waits)
		getBtnTxt->Set(Words("claim.claim"));
	else
		showBtnObjTxt->Set(medalType == MedalType::Diamond ? Words("claim.claimed") : Words("general.active"));
}

void HomeMedal::UpdateData()
{
	ShopMedalData& cards = PlayerDataManager::shopMedalData();
	isBuyMedal = cards.isBuyMedal(ID);
	isRenew = cards.IsRenew(ID);
	iconImg->grey = !isBuyMedal;
	// Only the `Diamond` card can wait; an active card of another type gets the plain state from
	// `ShowActive`.
	const bool waits = isBuyMedal && medalType == MedalType::Diamond && !cards.isGiveDiamondMedal();
	redObj->Show(waits);
	if(isBuyMedal)
		ShowActive(waits);
	else if(isRenew)
	{
		timeTxt->object.Hide();
		expiredTxt->object.Show();
		showBtnObj->Hide();
		getBtn->object.Show();
		getBtnTxt->Set(Words("cards.renew"));
	}
	else
		BgObj->Hide();
	// Comes last, as the branches above decide whether the time shows.
	if(timeTxt->object.IsLive()) timeTxt->Set(cards.GetMedalTime(ID));
}

void HomeMedal::TakeDailyDiamonds()
{
	// The qualified name reaches the free function, where the bare one would find this method. A
	// result of 0 opens no panel.
	const double glints = ::TessaryGame::TakeDailyDiamonds();
	RewardPanel* const panel = glints > 0 ? UIMgr::OpenUIAndReturnThis<RewardPanel>() : nullptr;
	if(panel) panel->ShowReward(vector<RewardInfo>{{Item::Glints, glints}}, false);
}

void HomeMedal::Act()
{
	const ShopPopMedalData data(ID);
	if(medalType == MedalType::City)
		UIMgr::ShowPanel<ShopCityMedalPanel>(data);
	else if(medalType == MedalType::AD)
		UIMgr::ShowPanel<ShopAdMedalPanel>(data);
	else if(isBuyMedal && !PlayerDataManager::shopMedalData().isGiveDiamondMedal())
		TakeDailyDiamonds();
	else if(!isBuyMedal && isRenew)
		UIMgr::ShowPanel<ShopDiamondMedalPanel>(data);
	// Shows a claim at once and not only at the next tick.
	UpdateData();
}

// --- Activities -------------------------------------------------------------------

HOST_COMPONENT(HomeActiveButton, activitiesID, goObj, scoreObj, freeObj, scoreIcon, freeCoinImg, scoreTxt)

void HomeActiveButton::Created()
{
	// Reads `activitiesID` at each tick, so an `UpdateData` with another one holds for later ticks
	// too.
	const auto update = [this] { UpdateData(activitiesID); };
	Every(0, 1, update, Clock::Real);
}

void HomeActiveButton::UpdateData(int activeId)
{
	activitiesID = activeId;
	const LogisticsBaseData& mode = PlayerDataManager::logisticsBaseData();
	goObj->Show(!mode.isInit);
	scoreObj->Show(mode.isInit);
	freeObj->Show(mode.isInit && mode.IsFreeCoin());
	if(!mode.isInit) return;
	// An ID other than 1003 counts by the table of 1002. At level 3 of 20 rows the score reads
	// "3/20".
	const bool toys = activeId == 1003;
	freeCoinImg->picture = ItemIcon(toys ? 7015 : 7004);
	const size_t steps =
	    toys ? ActivityHomepage1003_Manage::DataArray().size() : ActivityHomepage1002_Manage::DataArray().size();
	scoreTxt->Set(std::to_string(mode.integralData.curLevel) + "/" + std::to_string(steps));
	scoreIcon->picture = AssetManager::Instance().LoadTexture("activityui", "IntegralIcon_" + std::to_string(activeId));
}

// --- Presses ----------------------------------------------------------------------

HOST_COMPONENT(RichTextClick, privacyUrl, termsUrl, _showTestBound)

void RichTextClick::Created()
{
	// An address set in the layout goes before the one of the build.
	if(termsUrl.empty()) termsUrl = TERMS_URL;
	if(privacyUrl.empty()) privacyUrl = PRIVACY_URL;
	object.Get<Text>()->onLink = [this](const string& link) {
		if(link.find("url1") != string::npos)
			OpenAddress(termsUrl);
		else if(link.find("url2") != string::npos)
			OpenAddress(privacyUrl);
	};
}

void RichTextClick::Started()
{
	if(_showTestBound) AddVisibleBound();
}

void RichTextClick::AddVisibleBound()
{
	const Text& text = *object.Get<Text>();
	const Rect& rect = *object.GetRect();
	// One colour for each link, so that the boxes of a link broken over several lines match.
	vector<vec4> colours(text.Shape().links.size());
	for(vec4& colour : colours) colour = {Random::Float(0, 1), Random::Float(0, 1), Random::Float(0, 1), 0.2f};
	for(const LinkBox& box : LinkBoxes(text.Shape(), rect.Size(), Share(text.GetAlign())))
	{
		Object& bound = New("GOBoundBox[" + text.Shape().links[size_t(box.link)] + "]", &object);
		bound.GetRect()->SetSize(box.high - box.low);
		// Boxes are measured from the low corner: with that at -50, one from 10 to 30 has its
		// middle at -30.
		bound.SetPosition(vec3(rect.LowCorner() + (box.low + box.high) / 2.f, 0));
		Image& image = bound.Add<Image>();
		SetStyle(bound, "fill");
		image.colour = colours[size_t(box.link)];
		// Otherwise the boxes would catch the presses meant for the links.
		image.catches = false;
	}
}

}
