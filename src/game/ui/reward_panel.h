#pragma once
#include "engine/panels/ui_base.h"
#include "game/reward_grant.h"
#include "host/ui/ui.h"
#include "rules/reward_info.h"

namespace TessaryGame {

// One icon of a burst: it stands for a moment, then flies to the place where such items are counted.
class LittleRewardNode : public Component
{
public:
	void InitNode(int id, double num, vec3 targetPos, float after = 0); // flies off so much later than the first
	void FlyOff(); // at once
	void Fields(FieldList&) override;

private:
	Tween Flight();
	void Land();

	Ref<Image> m_icon;
	Ref<Text> m_numText;
	Ref<Object> m_baseNode; // shrinks in flight
	RewardInfo reward{0, 0};
	vec3 target{0};
	Tween course;
};

// Shows what the player gains: a burst of icons, one big reward, or a privilege card. It closes by itself.
class RewardPanel : public UIBase
{
public:
	Action onHideAction; // once, when the panel hides

	void ShowReward(const vector<RewardInfo>& infoList, bool isAddItem);
	void ShowReward(const RewardInfo& info, bool isAddItem);
	void ShowReward(int medalID);
	void NewShowReward(const vector<GrantedReward>& rewards, OpenType openType, const string& why); // only shows
	void ComeFrom(const vector<vec3>& places); // where the player has seen the same things until now

	void OnHide() override;
	void Fields(FieldList&) override;

private:
	void ShowBurst();
	void ShowBig(const Picture& picture, const string& amount);
	void AddIcon(const RewardInfo& reward, int place, int index, int count, float longer = 0);
	void CloseLater(float longer = 0);

	Ref<Image> m_mask;
	Ref<Object> m_littleRewardNode, m_littleRewardContent, m_baseNode;
	Ref<Text> whyTxt; // above the icons
	Ref<Object> m_pos_1, m_pos_2, m_pos_3, m_pos_4, m_pos_5, fuelPlace;
	Ref<Object> m_bigRewardNode;
	Ref<Image> m_rewardIcon;
	Ref<Text> m_rewardNum, m_titleText;
	Handle closing;
};

// What a box holds. It closes at the next press beside it.
class BoxRewardView : public Component
{
public:
	void ShowReward(int boxId);
	static void Preview(const Object& beside, int boxId); // opens one beside what was pressed

	void Created() override;
	void Shown() override;
	void Hidden() override { press.End(); }
	void Resized() override { object.Hide(); } // what it belongs to has moved
	void Fields(FieldList&) override;

private:
	void AddCell(const Picture& picture, const string& amount);
	void PlaceBeside(const Object& target);
	Ref<Object> rewardObj, content;
	Ref<Button> closeBtn;
	Subscription press;
};

}
