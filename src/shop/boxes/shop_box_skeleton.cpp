#include "shop/boxes/shop_box_skeleton.h"
#include "host/fields.h"
#include "host/random.h"

namespace TessaryGame {

namespace {

constexpr int colours = 10, strays = 9;

}

HOST_COMPONENT(ShopBoxSkeleton, popSkeleton)

Routine ShopBoxSkeleton::PlayEnter(int look)
{
	const int looks = object.ChildCount(), chosen = std::clamp(look, 1, looks) - 1;
	popSkeleton->object.Hide();
	for(int i = 0; i < looks; ++i) object.Child(i)->Show(i == chosen);
	box = object.Child(chosen)->Get<Clips>();
	box->Reset();
	box->Play("enter", Loop::Once);
	box->Queue("idle");
	co_await Seconds(box->Length("enter"));
}

void ShopBoxSkeleton::SetDiarySkin(int fragment)
{
	skin = "Diarypuzzle_eff_biglight" + std::to_string(fragment % colours);
}

void ShopBoxSkeleton::SetStray() { skin = "stray" + std::to_string(Random::Int(0, strays)); }

// The first thing bursts the lid open; for the others the box has to gather itself first.
Routine ShopBoxSkeleton::PlayOpen(bool isFirst, Action out)
{
	const auto burst = [this, out = std::move(out)] {
		popSkeleton->object.Show();
		popSkeleton->SetSkin(skin);
		popSkeleton->onEvent = [out](const string&) { out(); };
		popSkeleton->Play("open", Loop::Once, [this] { popSkeleton->object.Hide(); });
	};
	box->onEvent = [isFirst, burst](const string&) {
		if(!isFirst) burst();
	};
	box->Play(isFirst ? "open" : "open_2", Loop::Once);
	box->Queue("idle_open");
	if(isFirst) burst();
	co_await Until([this] { return popSkeleton->object.IsShown(); });
	co_await Until([this] { return !popSkeleton->object.IsShown(); });
}

}
