#pragma once
#include "engine/panels/ui_base.h"
#include "game/panels/shop.h"
#include "host/ui/ui.h"
#include "rules/shop/box_rewards.h"

namespace TessaryGame {

class ShopBoxSkeleton;
class ShopHeroCell;
class ShopPopBoxItem;

// Opens a box before the player's eyes, one find with each tap. Whoever does not tap sees the next one after a while,
// and whoever has seen enough skips to the summary. It only shows: the player has everything already.
class ShopPopHopelPanel : public UIBase
{
public:
	void OnInit() override;
	void OnShow(UIDataBase*) override;
	void OnHide() override;
	void Fields(FieldList&) override;

private:
	struct Find
	{
		enum
		{
			Item,
			Cards,
			NewHero,
			Fragment
		} kind;
		int id = 0, count = 0;
		OpenedBox::Item item;
	};
	static vector<Find> Finds(const OpenedBox& box);
	Routine Reveal(const OpenedBox& box);
	Routine NextTap();
	void Prepare(const Find& find);
	void Present(const Find& find);
	void ShowSummary();

	Ref<Button> BtnTouch, btnSkip;
	Ref<ShopBoxSkeleton> diaryBoxNode, boxNode;
	Ref<Object> count;
	Ref<Text> rewardNumTxt; // how many finds are left
	Ref<ShopPopBoxItem> boxItem;
	Ref<ShopHeroCell> heroCell;
	Ref<Object> tipsTxt; // tap to open
	Ref<Text> whyTxt;
	bool tapped = false;
};

}
