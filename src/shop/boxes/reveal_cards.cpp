/*
 * Fills and animates the card that presents one find from a box. One of the three OnInit methods
 * comes first: through Choose it shows one of three cells and remembers it. OnShow then makes the
 * card grow and has that cell's two halves move apart, after which the tip icon appears. For a
 * hero, a bar also grows by the cards just won.
 */
#include "shop/boxes/reveal_cards.h"
#include "config/diary_tables.h"
#include "config/fight_const.h"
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
#include "host/objects/tween.h"
#include "rules/features.h"
#include "rules/heroes/hero_save_data.h"
#include "rules/player_data_manager.h"
#include "shop/boxes/reward_cells.h"

namespace TessaryGame {

// --- Coming apart -----------------------------------------------------------------

HOST_COMPONENT(RevealedHalves, leftObj, rightObj)

void RevealedHalves::Created()
{
	// The layout's own places are read once, before ShowAni moves the halves to the middle. Read
	// any later, they could be places from halfway through a move.
	leftEnd = leftObj->Position().x;
	rightEnd = rightObj->Position().x;
}

void RevealedHalves::ShowAni(Action done)
{
	const auto at = [](Object& half, float x) { return vec3(x, half.Position().y, 0); };
	// Both halves start at x = 0 with the right one hidden. After 0.5 seconds they move together,
	// the left for 0.2 and the right for 0.35, so done is called after about 0.85 seconds.
	leftObj->SetPosition(at(*leftObj, 0));
	rightObj->SetPosition(at(*rightObj, 0));
	rightObj->Hide();
	Sequence(*this)
	    .Wait(0.5f)
	    .Call([this] { rightObj->Show(); })
	    .Then(To(*leftObj, property::Position, at(*leftObj, leftEnd), 0.2f))
	    .With(To(*rightObj, property::Position, at(*rightObj, rightEnd), 0.35f).Eased(Ease::BackOut))
	    .Done(std::move(done));
}

// --- Cards ------------------------------------------------------------------------

HOST_COMPONENT(ShopPopBoxItem, itemCell, cardCell, diaryCell, tipIconObj, tipBg, nameMs, icon, minIcon, countMs,
    numText, heroFace, countMs2, levelTxt, heroUpIcon, fragmentIcon, staringBg, nameTxt, dayTxt, fragmentNum, soonTxt)

void ShopPopBoxItem::Choose(const Ref<RevealedHalves>& kind, const char* ground, const string& name)
{
	// Kept for OnShow, which plays the halves of this cell.
	chosen = kind;
	for(const Ref<RevealedHalves>& cell : {itemCell, cardCell, diaryCell}) cell->object.Show(cell == kind);
	tipBg->picture = StylePicture(ground);
	nameMs->Set(name);
}

void ShopPopBoxItem::OnInitItem(const OpenedBox::Item& item)
{
	const Item_Data* const row = Item_Manage::GetDataByID(item.id);
	Choose(itemCell, "find", row ? LanguageManager::GetTranstion(row->Name) : "");
	icon->picture = BigItemIcon(item.id);
	minIcon->picture = ItemIcon(item.id);
	// Only stored here; OnShow counts the number up to it.
	amount = item.amount;
	numText->Set(GlobeFunction::StockNumber(PlayerDataManager::GetItemNum(item.id)));
}

void ShopPopBoxItem::OnInitCard(int heroID, int count)
{
	constexpr int epic = 4;
	const HeroInfo_Data* const row = HeroInfo_Manage::GetDataByID(heroID);
	// Must come before ShowCards, which reads the same row without a test of its own.
	if(!row) return;
	Choose(cardCell, row->Quality == epic ? "findEpic" : "findRare", LanguageManager::GetTranstion(row->Name));
	countMs2->Set(Times(count));
	soonTxt->Show(!IsOpen(Feature::Heroes));
	ShowCards(heroID, count);
}

// The way to the next star: the bar grows by what was just won.
void ShopPopBoxItem::ShowCards(int heroID, int count)
{
	// A card can be filled again while its last bar still grows, and the old tween would go on
	// writing to the new bar.
	filling.Kill();
	const HeroData* const hero = PlayerDataManager::heroSaveData().heroDic.Find(heroID);
	heroUpIcon->fill = 1;
	levelTxt->Set(Words("general.level", AppConst::HeroLevelMax));
	// A hero without an entry in heroDic has no count of cards to show: the bar stays full and the
	// text keeps the highest level.
	if(!hero) return heroFace->Show(heroID);
	heroFace->Show(*hero);
	const double have = PlayerDataManager::GetItemNum(HeroInfo_Manage::GetDataByID(heroID)->Card);
	const int need = hero->NeedUpStartCardCount();
	levelTxt->Set(GlobeFunction::NumberExtension(have, 0) + "/" + std::to_string(need));
	// Keeps the bar full and avoids a division by zero when no cards are needed.
	if(need <= 0) return;
	// The stock must already hold the new cards. With 12 in stock, 5 of them new, and 20 needed,
	// the bar starts at 7 / 20 = 0.35 and grows to 0.6. It starts at 0 if fewer are left than were
	// won.
	heroUpIcon->fill = float(std::max(have - count, 0.) / need);
	filling = Sequence(*this).Wait(1.5f).Then(To(heroUpIcon->object, property::Fill, float(have / need), 1));
}

void ShopPopBoxItem::OnInitDiary(int item, int count)
{
	const Item_Data* const row = Item_Manage::GetDataByID(item);
	if(!row) return;
	constexpr int pageOf = 100, diaryOf = 10000;
	// DiaryFragment packs several numbers into its digits. From 120345, dividing by 100 gives
	// 1203, whose last two digits make page 3, and dividing by 10000 gives diary 12.
	const int page = row->DiaryFragment / pageOf % pageOf;
	const DiaryData_Data* const diary = DiaryData_Manage::GetDataByID(row->DiaryFragment / diaryOf);
	Choose(diaryCell, "find", LanguageManager::GetTranstion(row->Name));
	fragmentIcon->picture = AssetManager::Instance().LoadTexture("diarydisplayicon", "d_icon_" + std::to_string(item));
	ShowFragmentStars(*staringBg, item);
	nameTxt->Set(diary ? LanguageManager::GetTranstion(diary->Name) : "");
	dayTxt->Set(Words("diary.page", page));
	fragmentNum->Set(Times(count));
}

void ShopPopBoxItem::OnShow()
{
	object.SetScale(vec3(0.3f, 0.3f, 1));
	To(object, property::Scale, vec3(1), 0.3f).Eased(Ease::BackOut);
	tipIconObj->Hide();
	// The tip icon waits until the halves have come to rest. If no OnInit method has chosen a
	// cell, it stays hidden.
	if(chosen) chosen->ShowAni([this] { tipIconObj->Show(); });
	CountUp(*countMs, "×", amount);
}

}
