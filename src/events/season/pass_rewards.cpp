/*
 * Draws the tracks of the season pass and hands out their prizes. Created makes one item for each
 * level of each track; Show and Refresh later bring these items up to date from WarOrderData. A
 * press on a waiting prize or on the button for all ends in Claim, and Give hands over what was
 * collected and redraws. Meanwhile Frame watches the scrolling and changes the preview of the next
 * milestone. maskLevel and previewLevel remember what is drawn, so that veil and preview move only
 * on a change.
 */
#include "events/season/pass_rewards.h"
#include "engine/assets/asset_manager.h"
#include "events/season/pass_offer.h"
#include "game/price_tag.h"
#include "game/reward_grant.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "rules/player_data_manager.h"
#include "rules/services/event_logger.h"

namespace TessaryGame {

HOST_COMPONENT(WoRewardItem, getBtn, bg, icon, lockObj, getImgObj, getAniObj, animator)
HOST_COMPONENT(WarOrderRewards, view, tracks, levelTips, rewardMask, progressImg, bottomInfo1, bottomInfo2, bottomInfo3,
    previews, previewLevelTxt, previewExtra, extra, getExtraRewardBtn, getAllRewardsBtn, heads, offers)

namespace {

// The scroll position, the veil and the count of levels in view all reckon with this height, so it
// has to match the rows of the layout.
constexpr float rowHeight = 216;
constexpr int lastLevel = WarOrderData::LastLevel;

WarOrderData& Pass() { return PlayerDataManager::warOrderData(); }

void ShowLevelTip(Object& tip, int level, bool isReached)
{
	tip.Find<Image>()->picture =
	    AssetManager::Instance().LoadTexture("warordericons", isReached ? "leveltip1" : "leveltip0");
	tip.Find<Text>()->Set(std::to_string(level));
}

}

// --- A prize ------------------------------------------------------------------------

void WoRewardItem::Init(PassType type, int ofLevel, Action claim)
{
	// In the order of PassType, which is the index.
	static constexpr const char* grounds[]{"find", "findRare", "findEpic"};
	passType = type;
	level = ofLevel;
	// Read once while the icon is at rest. PlayIconAni multiplies this value; a scale read during
	// the animation would make the icon drift in size.
	iconScale = icon->Scale().x;
	bg->picture = StylePicture(grounds[size_t(type)]);
	getBtn->onPress = std::move(claim);
}

void WoRewardItem::Refresh()
{
	const auto [reward, state] = Pass().PrizeOf(passType, level);
	const bool waits = state == WarOrderData::Claimable;
	ShowBigReward(object, reward);
	getBtn->usable = waits;
	getAniObj->Show(waits);
	getImgObj->Show(state == WarOrderData::Claimed);
	if(state == WarOrderData::Locked)
		lockObj->Show();
	else
		OpenLock();
	if(waits) PlayIconAni();
}

// The player sees each lock open once.
void WoRewardItem::OpenLock()
{
	// Despite its name the list holds the levels whose lock has already opened. The level is
	// entered before the animation starts, so a Refresh meanwhile hides the lock at once and does
	// not play it again.
	vector<int>& seen = Pass().tracks[size_t(passType)].lockedList;
	if(Contains(seen, level)) return lockObj->Hide();
	seen.push_back(level);
	animator->Play("WoRewardItemLockAni", Loop::Once, [this] { lockObj->Hide(); });
}

void WoRewardItem::PlayIconAni()
{
	// Swings for 0.4 seconds, then pulses for 0.6. The last steps are angle 0 and the resting
	// scale, so it can be played again without leaving a trace.
	Tween shake = Sequence(*this);
	for(const auto& [angle, seconds] : {std::pair{8.f, .05f}, {-8.f, .1f}, {8.f, .1f}, {-8.f, .1f}, {0.f, .05f}})
		shake.Then(To(*icon, property::Angles, vec3(0, 0, angle), seconds).Eased(Ease::Linear));
	for(const float scale : {1.25f, 1.13f, 1.f})
		shake.Then(To(*icon, property::Scale, vec3(iconScale * scale), .2f).Eased(Ease::Linear));
}

// --- The tracks -----------------------------------------------------------------------

void WarOrderRewards::Created()
{
	MakeLevels();
	getAllRewardsBtn->onPress = [this] { Claim(); };
	getExtraRewardBtn->onPress = [this] { ClaimExtra(); };
	// The offers leave out the free track: offer 0 belongs to PassType 1, and so on. heads and
	// ShowButtons count in the same way.
	for(size_t i = 0; i < offers.size(); ++i)
	{
		offers[i]->onPress = [this, i] { onOffer(PassType(i + 1)); };
		offers[i]->object.FindBelow("price")->Get<Text>()->Set(PriceTag(PriceOf(PassType(i + 1))));
	}
}

void WarOrderRewards::MakeLevels()
{
	// Rows count from 0 and levels from 1, hence index + 1. Each item gets the same claim, which
	// takes everything that waits.
	for(size_t type = 0; type < tracks.size(); ++type)
		FillRows(*tracks[type], lastLevel, [&](Object& row, int index) {
			WoRewardItem* const item = row.Get<WoRewardItem>();
			item->Init(PassType(type), index + 1, [this] { Claim(); });
			items.push_back(item);
		});
}

float WarOrderRewards::Hidden() const { return view->content->GetRect()->Size().y - view->object.GetRect()->Size().y; }

// Whoever has risen watches the way to his new level; the locks there open when he has arrived.
void WarOrderRewards::Show()
{
	constexpr float way = 1;
	const int level = Pass().curLevel;
	// A maskLevel of 0 means that the veil has not been drawn yet, so the first Show jumps to its
	// place without a ride.
	const bool hasRisen = maskLevel > 0 && maskLevel < level;
	// Must come before the place is reckoned: the button for all changes the height of the window,
	// and Hidden() depends on it.
	ShowButtons();
	// Scroll 1 is the top and 0 the bottom. Three levels stay in view above the present one: at
	// level 10 with 6000 hidden, 7 rows are 1512, which gives 0.748. The min stops at the bottom
	// for the last levels.
	const vec2 place{0, 1 - std::min(rowHeight * float(std::max(0, level - 3)) / Hidden(), 1.f)};
	// Stops a ride that is still under way from an earlier Show, or both would pull at the same
	// scroll.
	KillTweens(view->object);
	if(!hasRisen)
	{
		view->SetAt(place);
		return Refresh();
	}
	// The veil draws back during the ride and takes as long. The Refresh at the end finds
	// maskLevel up to date and leaves it alone.
	MoveMask();
	To(view->object, property::Scroll, place, way).Done([this] { Refresh(); });
}

void WarOrderRewards::Refresh()
{
	const WarOrderData& pass = Pass();
	for(const Ref<WoRewardItem>& item : items) item->Refresh();
	FillRows(
	    *levelTips, lastLevel, [&](Object& tip, int index) { ShowLevelTip(tip, index + 1, index < pass.curLevel); });
	progressImg->fill = float(pass.curLevel) / lastLevel;
	ShowButtons();
	MoveMask();
	ShowExtra();
	// ShowExtra has just set the bottom parts without regard to the scrolling. No milestone is 0,
	// so the next Frame draws the preview again.
	previewLevel = 0;
}

void WarOrderRewards::ShowButtons()
{
	const auto& tracks = Pass().tracks;
	for(size_t i = 0; i < offers.size(); ++i)
	{
		heads[i]->Show(tracks[i + 1].isHeld);
		offers[i]->object.Show(!tracks[i + 1].isHeld);
	}
	int waiting = 0;
	for(const WarOrderData::Track& track : tracks)
		waiting += int(std::ranges::count(track.rewardInfoList, WarOrderData::Claimable));
	// A single prize is taken by pressing it; the button is worth its room only from two on.
	ShowClaimAll(waiting > 1);
}

// The prizes end above the button, not under it.
void WarOrderRewards::ShowClaimAll(bool isShown)
{
	constexpr float bottomBar = 144, button = 136;
	getAllRewardsBtn->object.Show(isShown);
	// Lifts only the lower edge, to 144 without the button and to 280 with it.
	Rect& window = *view->object.GetRect();
	window.SetOffsets({0, bottomBar + (isShown ? button : 0)}, window.High());
}

// What is still ahead lies behind a veil, which draws back as the player rises.
void WarOrderRewards::MoveMask()
{
	const int level = Pass().curLevel;
	if(maskLevel == level) return;
	// Covers the rows still ahead: with 50 levels in all and 10 reached, 40 rows or 8640. At the
	// last level nothing is left.
	const vec2 size{rewardMask->GetRect()->Size().x, rowHeight * float(lastLevel - level)};
	// The first time the size is set at once; later changes glide for a second.
	if(std::exchange(maskLevel, level) == 0)
		rewardMask->GetRect()->SetSize(size);
	else
		To(*rewardMask, property::Size, size, 1);
}

// --- Below the tracks -------------------------------------------------------------------

// The next multiple of five above the levels in view.
void WarOrderRewards::Frame(float)
{
	// At the last level the bottom belongs to the extra reward, which ShowExtra has set up.
	if(Pass().curLevel >= lastLevel) return;
	// Counts the rows that lie wholly above the lower edge of the window. With 7 in view the next
	// milestone is 10, and with exactly 10 it is 15. The player's own level is the least it
	// reckons from, however far up he scrolls.
	const int inView = int(((1 - view->At().y) * Hidden() + view->object.GetRect()->Size().y) / rowHeight);
	const int next = std::max(inView, Pass().curLevel) / 5 * 5 + 5;
	if(next != previewLevel) ShowPreview(next);
}

void WarOrderRewards::ShowPreview(int level)
{
	previewLevel = level;
	const bool isBeyond = level > lastLevel;
	bottomInfo1->Show(!isBeyond);
	bottomInfo2->Show(isBeyond);
	previewLevelTxt->Set(std::to_string(level));
	// Past the end the prizes of the last level stand in, so PrizeOf is not asked for a level
	// beyond the table.
	for(size_t type = 0; type < previews.size(); ++type)
		ShowBigReward(*previews[type], Pass().PrizeOf(PassType(type), std::min(level, lastLevel)).reward);
}

void WarOrderRewards::ShowExtra()
{
	const WarOrderData& pass = Pass();
	// Before the last level the milestone shows. At the last level bottomInfo2 shows without the
	// deluxe pass, and bottomInfo3, with the button to claim, once it is held.
	const bool isLast = pass.curLevel >= lastLevel, isHeld = pass.tracks[size_t(PassType::Deluxe)].isHeld;
	bottomInfo1->Show(!isLast);
	bottomInfo2->Show(isLast && !isHeld);
	bottomInfo3->Show(isLast && isHeld);
	ShowBigReward(*previewExtra, pass.ExtraReward());
	ShowBigReward(*extra, pass.ExtraReward());
	ShowClaim(*getExtraRewardBtn, pass.isGetExtraReward ? ClaimState::Taken : ClaimState::Open);
}

// --- Claims -------------------------------------------------------------------------------

void WarOrderRewards::Give(const OrderedMap<int, double>& rewards)
{
	// With nothing to give there is no log entry, no reward window and no redraw.
	if(rewards.Empty()) return;
	NoskLogManager::Instance().LogGemsIn(rewards, GlintsFrom::SeasonPass);
	GlobeFunction::OpenReward(rewards, OpenType::DataAndView);
	Refresh();
}

void WarOrderRewards::Claim() { Give(Pass().ClaimAll()); }

void WarOrderRewards::ClaimExtra()
{
	// Without the extra prize nothing else is claimed either. With it, all other waiting prizes
	// come along, and equal ids are added up, so the player sees one window.
	const optional<RewardInfo> extra = Pass().ClaimExtra();
	if(!extra) return;
	OrderedMap<int, double> rewards = Pass().ClaimAll();
	rewards[extra->rewardId] += extra->rewardNum;
	Give(rewards);
}

}
