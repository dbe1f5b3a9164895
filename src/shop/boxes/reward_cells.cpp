/*
 * Fills the small cells that show what a box or gift holds, and brings them in. ShopItemCell is
 * filled by one of its OnInit methods, and ShowAni later fades it in. ShopDiaryCell does both in
 * one call; if its fragment has been exchanged, it plays a clip whose event swaps the picture and
 * number for the new ones.
 */
#include "shop/boxes/reward_cells.h"
#include "config/diary_tables.h"
#include "config/hero_tables.h"
#include "config/item_tables.h"
#include "engine/assets/asset_manager.h"
#include "engine/texts/language_manager.h"
#include "game/amount_text.h"
#include "game/number_text.h"
#include "game/ui/arrivals.h"
#include "game/ui/hero_widgets.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include "host/objects/clips.h"
#include "host/objects/tween.h"
#include "rules/shop/box_draw.h"

namespace TessaryGame {

namespace {

Picture FromShop(const string& name, int number)
{
	return AssetManager::Instance().LoadTexture("shop", name + std::to_string(number));
}

}

void FadeIn(Object& cell)
{
	constexpr float seconds = 0.3f;
	// The cell is made transparent and enlarged at once, then both tweens bring it to full view
	// and normal size in the same 0.3 seconds.
	property::Alpha.set(cell, 0);
	cell.SetScale(vec3(1.3f, 1.3f, 1));
	To(cell, property::Alpha, 1, seconds);
	To(cell, property::Scale, vec3(1), seconds).Eased(Ease::BackOut);
}

// --- Items and heroes -------------------------------------------------------------

void ShopItemCell::Fields(FieldList& fields)
{
	fields.Add("icon", icon);
	fields.Add("numText", numText);
	fields.Add("bg", bg, true);
	fields.Add("hero", hero, true);
}
HOST_REGISTER(ShopItemCell)

void ShopItemCell::Show(const Picture& picture, const string& number)
{
	icon->picture = picture;
	icon->object.Show();
	numText->Set(number);
	// Not every layout has a hero face, so it is tested first.
	if(hero) hero->object.Hide();
}

void ShopItemCell::OnInit(int item, double amount)
{
	// Kept for ShowAni, which counts up to it.
	this->amount = amount;
	Show(BigItemIcon(item), GlobeFunction::GoodsNumber(amount));
}

void ShopItemCell::OnInitPromise(int item, double amount) { Show(BigItemIcon(item), AmountOf({item, amount})); }

void ShopItemCell::OnInitQuality(int quality, int count) { Show(FromShop("img_quality_", quality), Times(count)); }

void ShopItemCell::OnInitDiaryCell(int stars, int count)
{
	// Any value below 0 uses picture 0, the same as 0 itself.
	Show(FromShop("img_scrap_", std::max(stars, 0)), Times(count));
}

// Uses hero and bg without a test, so it needs a layout that has both.
void ShopItemCell::OnInitQualityCard(int heroID, int count)
{
	constexpr int rare = 3;
	icon->object.Hide();
	hero->object.Show();
	hero->Show(heroID);
	numText->Set(Times(count));
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	// Only quality 3 gets the rare ground. Every other quality, and a hero without a row, gets the
	// epic one.
	bg->picture = StylePicture(row && row->Quality == rare ? "findRare" : "findEpic");
}

void ShopItemCell::ShowAni()
{
	FadeIn(object);
	// Only plain items count up. A hero's card has its icon hidden, and a cell that never went
	// through OnInit has amount 0, so their texts stay as they were set.
	if(icon->object.IsShown() && amount > 0) CountUp(*numText, "", amount);
}

// --- Fragments of the diary -------------------------------------------------------

HOST_COMPONENT(ShopDiaryCell, icon, numText, starBg, fragmentsChangeAni)

void ShowFragmentStars(Object& row, int item)
{
	const Item_Data* const fragment = Item_Manage::GetDataByID(item);
	const auto* const data = fragment ? DiaryFragmentData_Manage::GetDataByID(fragment->DiaryFragment) : nullptr;
	// A fragment with 3 stars shows children 0 to 2 of the row and hides the rest. Without data
	// all are hidden.
	for(int star = 0; star < row.ChildCount(); ++star) row.Child(star)->Show(data && star < data->Star);
}

void ShopDiaryCell::OnInitDiaryCell(const DiaryBoxInfo& fragment)
{
	ShowFragmentStars(*starBg, fragment.beforeId);
	icon->picture = BigItemIcon(fragment.beforeId);
	numText->Set(std::to_string(fragment.beforeNum));
	FadeIn(object);
	// Equal ids mean that nothing was exchanged, and the cell stays as it is.
	if(fragment.afterId == fragment.beforeId) return;
	constexpr int colours = 10;
	// The last digit names one of ten skins: 120345 takes number 5.
	const int colour = Item_Manage::GetDataByID(fragment.beforeId)->DiaryFragment % colours;
	fragmentsChangeAni->SetSkin("Diarypuzzle_eff_light" + std::to_string(colour));
	// Waits out the 0.3 seconds of FadeIn, so that the two do not overlap. The fragment is
	// captured by value because the reference may be gone by then.
	After(0.3f, [this, fragment] {
		fragmentsChangeAni->object.Show();
		// Set before Play, so that no event of the clip is missed.
		fragmentsChangeAni->onEvent = [this, fragment](const string&) {
			Run([this, fragment] { return Change(fragment.afterId, fragment.afterNum); });
		};
		fragmentsChangeAni->Play("idle", Loop::Once);
	});
}

Routine ShopDiaryCell::Change(int afterId, int afterNum)
{
	// Picture and number change while the cell is shrunk to nothing, so the swap is not seen. The
	// stars go too, as they were counted for the old fragment.
	To(object, property::Scale, vec3(0, 0, 1), 0.1f);
	co_await Seconds(0.1f);
	starBg->Hide();
	icon->picture = BigItemIcon(afterId);
	numText->Set(std::to_string(afterNum));
	To(object, property::Scale, vec3(1), 0.5f).Eased(Ease::BackOut);
}

}
