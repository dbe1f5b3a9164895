/*
 * Plays the clips of boxes that open. ShopBoxSkeleton handles one box step by step: PlayEnter, a
 * skin from SetDiarySkin or SetStray, then PlayOpen, each routine ending when its part is over.
 * ShopBoxSkeletonList lets many things out of one box and reports each stage through a callback
 * given to OnInit, which has to come first.
 */
#include "shop/boxes/shop_box_skeleton.h"
#include "host/basics/log.h"
#include "host/basics/random.h"
#include "host/files/fields.h"

namespace TessaryGame {

namespace {

constexpr int colours = 10, strays = 9;

// One of the children, in its rest pose.
Clips& ShowLook(Object& looks, string_view icon)
{
	const Object* const own = looks.Child(icon);
	// An unknown name falls back to the first child, so looks needs at least one.
	const Object& chosen = own ? *own : *looks.Child(0);
	for(Object* const look : looks.Children()) look->Show(look == &chosen);
	Clips& box = *chosen.Get<Clips>();
	box.Reset();
	return box;
}

}

// --- One box ------------------------------------------------------------------------

HOST_COMPONENT(ShopBoxSkeleton, popSkeleton)

Routine ShopBoxSkeleton::PlayEnter(string icon)
{
	// PlayOpen takes the visibility of popSkeleton as its signal, so it has to start hidden.
	popSkeleton->object.Hide();
	box = ShowLook(object, icon);
	box->Play("enter", Loop::Once);
	box->Queue("idle");
	co_await Seconds(box->Length("enter"));
}

void ShopBoxSkeleton::SetDiarySkin(int fragment)
{
	// The last digit picks the colour: 120345 gives 5. The skin is only stored here, and takes
	// effect when PlayOpen bursts.
	const string colour = std::to_string(fragment % colours);
	skin = "Diarypuzzle_eff_biglight" + colour;
	Log("皮肤名字" + skin + "    fragmentId = " + std::to_string(fragment) + "   count = " + colour);
}

void ShopBoxSkeleton::SetStray() { skin = "stray" + std::to_string(Random::Int(0, strays)); }

// The first thing bursts the lid open; for the others the box has to gather itself first.
Routine ShopBoxSkeleton::PlayOpen(bool isFirst, Action out)
{
	const auto burst = [this, out = std::move(out)] {
		popSkeleton->object.Show();
		popSkeleton->SetSkin(skin);
		popSkeleton->onEvent = [out](const string&) { out(); };
		popSkeleton->Play("open", Loop::Once, [this] {
			Log("popSkeletonEndpopSkeletonEndpopSkeletonEndpopSkeletonEnd");
			popSkeleton->object.Hide();
		});
	};
	// Later things burst at the event of open_2. The first bursts directly below, so the event of
	// its clip must not set it off again.
	box->onEvent = [isFirst, burst](const string&) {
		if(!isFirst) burst();
	};
	box->Play(isFirst ? "open" : "open_2", Loop::Once);
	box->Queue("idle_open");
	if(isFirst) burst();
	// For later things the burst comes only partway through the clip. Waiting just for popSkeleton
	// to be hidden would then end at once, so it has to be seen first.
	co_await Until([this] { return popSkeleton->object.IsShown(); });
	co_await Until([this] { return !popSkeleton->object.IsShown(); });
}

// --- Many in a row --------------------------------------------------------------------

HOST_COMPONENT(ShopBoxSkeletonList)

void ShopBoxSkeletonList::OnInit(string_view icon, int maxNum, function<void(int)> complete)
{
	playMax = maxNum;
	playId = 0;
	isEnd = false;
	callback = std::move(complete);
	box = ShowLook(object, icon);
	box->onEvent = [this](const string&) {
		// Ignores events beyond the number asked for, so playId never passes playMax.
		if(playId == playMax) return;
		++playId;
		callback(ThingIsOut);
	};
}

void ShopBoxSkeletonList::PlayIdle() { box->Play("idle", Loop::Once); }

void ShopBoxSkeletonList::PlayAminitOpen()
{
	isEnd = true;
	box->Play("enter", Loop::Once, [this] {
		box->Play("idle", Loop::Always);
		callback(Landed);
	});
}

void ShopBoxSkeletonList::PlayAminit()
{
	isEnd = true;
	playId = 0;
	Open("open", FirstIsOver);
}

void ShopBoxSkeletonList::Open(const char* clip, Report atEnd)
{
	box->Play(clip, Loop::Once, [this, atEnd] {
		// Here isEnd is true while things are still to come. With playMax 3 and one event in each
		// clip, playId is 1 after open and 2 after the next, so open_2 follows twice; at 3 nothing
		// more starts.
		isEnd = playId != playMax;
		if(isEnd) Open("open_2", NextIsOver);
		// The next clip has already started when the callback hears that this one is over.
		callback(atEnd);
	});
}

}
