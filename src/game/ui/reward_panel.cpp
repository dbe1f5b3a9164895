/*
 * Shows rewards as a burst of flying icons or as one big picture, and previews a box's contents
 * beside the pressed element. An icon is announced to Arrivals when it is made and landed there
 * when its flight ends, which also raises the event that redraws the glint counters. The panel's
 * timer leaves the last icon time to land; hiding then destroys leftovers, clears Arrivals and
 * runs the caller's action. Showing and crediting are separate: items enter the player's data here
 * only where isAddItem asks for it.
 */
#include "game/ui/reward_panel.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/music_manager.h"
#include "engine/panels/safe_area.h"
#include "engine/panels/ui_mgr.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/arrivals.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/tween.h"
#include "rules/camp/fuel.h"
#include "rules/item_events.h"
#include "rules/player_data_manager.h"
#include "rules/shop/box_draw.h"

namespace TessaryGame {

HOST_COMPONENT(LittleRewardNode, m_icon, m_numText, m_baseNode)
HOST_COMPONENT_OF(RewardPanel, UIBase, m_mask, m_littleRewardNode, m_littleRewardContent, m_baseNode, whyTxt, m_pos_1,
    m_pos_2, m_pos_3, m_pos_4, m_pos_5, fuelPlace, m_bigRewardNode, m_rewardIcon, m_rewardNum, m_titleText)
HOST_COMPONENT(BoxRewardView, rewardObj, content, closeBtn)

// --- Burst of icons ---------------------------------------------------------------

void LittleRewardNode::InitNode(int id, double num, vec3 targetPos, float after)
{
	// Both are set before the sequence is built, since Flight reads target at that moment and not
	// at take-off.
	reward = {id, num};
	target = targetPos;
	m_icon->picture = ItemIcon(id);
	m_numText->Set(Gained(num));
	object.SetScale(vec3(0.4f));
	// Growing takes 0.25 s, standing 0.75 s and flying 0.3 s, so an icon without delay lands after
	// 1.3 s, within the panel's 1.6 s.
	course = Sequence(*this)
	             .Then(To(object, property::Scale, vec3(1), 0.25f).Eased(Ease::BackOut))
	             .Wait(0.75f + after)
	             .Then(Flight());
}

Tween LittleRewardNode::Flight()
{
	constexpr float seconds = 0.3f;
	return Sequence(*this)
	    .With(To(object, property::WorldPosition, target, seconds).Eased(Ease::QuadIn))
	    .With(To(*m_baseNode, property::Scale, vec3(0.2f), seconds))
	    .Done([this] { Land(); });
}

void LittleRewardNode::FlyOff()
{
	// The inner node shrinks in flight, while growing scales the outer object, so a scale below 1
	// here means that the flight has begun.
	if(m_baseNode->Scale().x < 1) return; // it does already
	course.Kill();
	course = Flight();
}

void LittleRewardNode::Land()
{
	Arrivals::Land(reward.rewardId, reward.rewardNum);
	MusicManager::PlayMusicEff("kept");
	Module<ItemEvents>().AddDiamondEvent.Raise();
	Destroy(object);
}

// The icons stand in even rows around the middle and fly off one after the other.
void RewardPanel::AddIcon(const RewardInfo& reward, int place, int index, int count, float longer)
{
	MusicManager::PlayMusicEff("reward"); // once for all icons of a frame
	constexpr int most = 4;
	constexpr float across = 240, down = 210, between = .06f, untilLast = .25f;
	// Count must be at least 1. Five icons give 2 rows of up to 3: index 3 starts row 1, which
	// holds 2, so it stands at x -120 and y -105.
	const int rows = (count + most - 1) / most, inRow = (count + rows - 1) / rows, row = index / inRow;
	const int here = std::min(inRow, count - row * inRow);
	Object& icon = Copy(*m_baseNode, m_littleRewardContent.Get());
	icon.SetPosition({(index % inRow - (here - 1) / 2.f) * across, ((rows - 1) / 2.f - row) * down, 0});
	icon.Show();
	const Ref<Object>* const places[]{&m_pos_1, &m_pos_2, &m_pos_3, &m_pos_4, &m_pos_5};
	const bool isFuel = reward.rewardId == BurningFuel().item;
	const Object* target = Arrivals::PlaceOf(reward.rewardId);
	// A place known to Arrivals goes first, then fuelPlace for fuel, then the numbered ones; a
	// number outside 1 to 5 falls back to m_pos_2.
	if(!target) target = (isFuel ? fuelPlace : *places[place >= 1 && place <= 5 ? place - 1 : 1]).Get();
	// The delays between icons stay below 0.25 s in total: 10 icons leave 0.025 s apart, so the
	// last is 0.225 s late and lands at 1.525 s. What longer adds, the panel's timer gets too.
	icon.Find<LittleRewardNode>()->InitNode(reward.rewardId, reward.rewardNum, target->WorldPosition(),
	    longer + float(index) * std::min(between, untilLast / float(count)));
	Arrivals::Expect(reward.rewardId, reward.rewardNum);
}

void RewardPanel::ShowBurst()
{
	m_mask->colour = vec4(1, 1, 1, 0);
	m_bigRewardNode->Hide();
	m_littleRewardNode->Show();
	whyTxt->Set("");
	for(Object* const icon : m_littleRewardContent->Children()) icon->Find<LittleRewardNode>()->FlyOff(); // make room
}

void RewardPanel::ShowReward(const vector<RewardInfo>& infoList, bool isAddItem)
{
	ShowBurst();
	const int count = int(infoList.size());
	for(int i = 0; i < count; ++i)
	{
		const RewardInfo& info = infoList[size_t(i)];
		const Item_Data* const item = Item_Manage::GetDataByID(info.rewardId);
		AddIcon(info, item && item->RewardPos > 1 ? item->RewardPos : 2, i, count);
		if(isAddItem) PlayerDataManager::AddItemNum(info.rewardId, info.rewardNum);
	}
	CloseLater();
}

void RewardPanel::ComeFrom(const vector<vec3>& places)
{
	constexpr float seconds = .3f;
	// The newest icons are the last children, so this must follow the call that made them, with no
	// more places than icons. The move of 0.3 s ends before the first flight, which starts after 1
	// s.
	const int first = m_littleRewardContent->ChildCount() - int(places.size());
	for(size_t i = 0; i < places.size(); ++i)
	{
		Object& icon = *m_littleRewardContent->Child(first + int(i));
		const vec3 stands = icon.WorldPosition();
		icon.SetWorldPosition(places[i]);
		icon.SetScale(vec3(1));
		To(icon, property::WorldPosition, stands, seconds);
	}
}

void RewardPanel::NewShowReward(const vector<GrantedReward>& rewards, OpenType openType, const string& why)
{
	constexpr float above = 150, toRead = 1.5f, forEachMore = .2f;
	constexpr int atAGlance = 3;
	ShowBurst();
	const int count = openType == OpenType::OnlyData ? 0 : int(rewards.size());
	// Five rewards with a reason give 1.5 + 0.2 × 2 = 1.9 s more, for the standing icons and the
	// panel alike; up to three without a reason give nothing.
	const float longer = (why.empty() ? 0 : toRead) + forEachMore * float(std::max(count - atAGlance, 0));
	for(int i = 0; i < count; ++i)
	{
		const GrantedReward& granted = rewards[size_t(i)];
		AddIcon(
		    granted.reward, granted.rewardPos == 1 || granted.rewardPos == 3 ? granted.rewardPos : 2, i, count, longer);
	}
	if(count > 0)
	{
		// Icons of an earlier burst may still be flying, so the first of this one is counted from
		// the end.
		const Object& first = *m_littleRewardContent->Child(m_littleRewardContent->ChildCount() - count);
		whyTxt->object.SetPosition(m_littleRewardContent->Position() + vec3(0, first.Position().y + above, 0));
		whyTxt->Set(why);
	}
	CloseLater(longer);
}

// --- One big reward ---------------------------------------------------------------

void RewardPanel::ShowBig(const Picture& picture, const string& amount)
{
	MusicManager::PlayMusicEff("reward");
	m_mask->colour = vec4(0, 0, 0, 0.6f);
	m_littleRewardNode->Hide();
	m_bigRewardNode->Show();
	m_rewardIcon->picture = picture;
	m_rewardIcon->NativeSize();
	m_rewardNum->Set(amount);
}

void RewardPanel::ShowReward(const RewardInfo& info, bool isAddItem)
{
	ShowBig(BigItemIcon(info.rewardId), "×" + GlobeFunction::GoodsNumber(info.rewardNum));
	if(isAddItem) PlayerDataManager::AddItemNum(info.rewardId, info.rewardNum);
	// No icon calls Arrivals::Land for a big reward; Forget in OnHide ends the matter instead.
	Arrivals::Expect(info.rewardId, info.rewardNum);
	CloseLater();
}

// The cards' pictures are numbered from 1, their rows from 300001.
void RewardPanel::ShowReward(int medalID)
{
	ShowBig(AssetManager::Instance().LoadTexture("shop", "img_shop_privilege_" + std::to_string(medalID % 300000)), "");
	CloseLater();
}

// --- Closing ----------------------------------------------------------------------

// What is shown anew has its whole time.
void RewardPanel::CloseLater(float longer)
{
	constexpr float showTime = 1.6f;
	// Without this the timer of an earlier reward would close the panel under the new one.
	closing.Stop();
	closing = After(showTime + longer, [] {
		UIMgr::HideUI<RewardPanel>();
		Module<ItemEvents>().AddDiamondEvent.Raise();
	});
}

void RewardPanel::OnHide()
{
	DestroyChildren(*m_littleRewardContent);
	Arrivals::Forget();
	for(const char* sheet : {"shop", "bicon"})
		if(AssetManager::Instance().GetRefenceCount(sheet)) AssetManager::Instance().UnloadAsset(sheet, false, false);
	// Taken out before it runs, so the action can show the panel again and set a new action
	// without losing it.
	if(const Action action = std::exchange(onHideAction, nullptr)) action();
}

// --- What a box holds -------------------------------------------------------------

void BoxRewardView::AddCell(const Picture& picture, const string& amount)
{
	Object& cell = Copy(*rewardObj, content.Get());
	cell.Child("icon")->Get<Image>()->picture = picture;
	cell.Child("Text")->Get<Text>()->Set(amount);
	cell.Show();
}

void BoxRewardView::ShowReward(int boxId)
{
	DestroyChildren(*content);
	ShopBoxAnalysis box;
	box.OnInit(boxId, 0);
	AssetManager& assets = AssetManager::Instance();
	for(const auto& [id, count] : box.mRewardDic) AddCell(BigItemIcon(id), AmountOf({id, double(count)}));
	for(const auto& [quality, count] : box.mHeroRewardDic)
		AddCell(assets.LoadTexture("shop", "img_quality_" + std::to_string(quality)), std::to_string(count));
	for(const auto& [stars, count] : box.mShowDiaryDic)
		AddCell(assets.LoadTexture("shop", "img_scrap_" + std::to_string(std::max(stars, 0))), std::to_string(count));
}

void BoxRewardView::Preview(const Object& beside, int boxId)
{
	// Climbs to the nearest panel, or to the root if there is none. A view found there is used
	// again; a newly loaded one is first made known to the panel as its window.
	Object* panel = beside.Parent();
	while(panel->Parent() && !panel->Get<UIBase>()) panel = panel->Parent();
	const auto views = panel->FindAll<BoxRewardView>();
	Object* const loaded = views.empty() ? AssetManager::Instance().LoadGameobj("BoxRewardView") : &views[0]->object;
	if(!loaded) return;
	loaded->SetParent(panel);
	loaded->SetIndex(-1);
	BoxRewardView& view = *loaded->Get<BoxRewardView>();
	if(UIBase* const base = panel->Get<UIBase>(); base && views.empty()) base->HasWindow(*loaded, *view.closeBtn);
	view.object.Hide();
	view.ShowReward(boxId);
	view.object.Show();
	// Comes last, because the size is read from the filled content.
	view.PlaceBeside(beside);
}

// Above it, or below where there is no room, and never over the edge of the screen.
void BoxRewardView::PlaceBeside(const Object& target)
{
	constexpr float edge = 0.28f; // in units of the world, which are 100 on the screen
	// Half the screen less the edge, measured from the middle: a width of 1080 gives 5.12.
	const vec2 screen = ScreenSize() / 200.f - edge;
	const array<vec3, 4> own = content->GetRect()->WorldCorners(), around = target.GetRect()->WorldCorners();
	const vec2 size = own[2] - own[0], middle = (around[0] + around[2]) / 2.f;
	const bool isAbove = around[2].y + edge + size.y < screen.y - OffHeight() / 100;
	// A view wider than the screen keeps its left side at the edge; the inner max stops clamp from
	// getting a lower bound above the upper one.
	const float left = std::clamp(middle.x - size.x / 2, -screen.x, std::max(-screen.x, screen.x - size.x));
	const float low = isAbove ? around[2].y + edge : around[0].y - edge - size.y;
	object.SetWorldPosition(object.WorldPosition() + vec3(left - own[0].x, low - own[0].y, 0));
}

void BoxRewardView::Created()
{
	closeBtn->onPress = [this] { object.Hide(); };
}

void BoxRewardView::Shown()
{
	press = AnyPress().Listen([this](const Touch& touch) {
		if(!IsOn(touch, object)) object.Hide();
	});
}

}
