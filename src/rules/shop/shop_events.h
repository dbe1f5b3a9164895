/*
 * Events that let shop code notify others without knowing who listens.
 */
#pragma once
#include "engine/base.h"
#include "host/basics/event.h"

namespace TessaryGame {

struct ShopEvents
{
	Event<int> ShopBuyMedelEvent, OpenShopBoxEvent;
	Event<int> CheckChapterGiftPackEvent;
	Event<vec3> PlayGiftPackCloseEffect;
};

}
